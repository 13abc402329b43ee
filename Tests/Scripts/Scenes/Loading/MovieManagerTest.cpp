/*
 * Plays two tiny movies in a scene written as text and checks what the movie player announces and
 * when its picture can be seen. The fixture lists the movies, writes their files, enters the scene
 * and then subscribes, so that a test can begin with Play and read one string of events. An 'm'
 * stands for a finished movie and a '1' for the finished first round.
 */
#include "Scripts/Scenes/Loading/MovieManager.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Scripts/Player/PlayerData.h"
#include "Tests/Support/GameStage.h"

namespace Morvek {
namespace {

constexpr const char* TITLE = R"(
Object Title
  PlainScene  Scene
  Camera      Camera
  Canvas      Canvas  camera=Camera
    MovieManager  Movie  fill openingTextAnimator=Told videoPlayer=Movie rawImageForVideo=Picture messageSubtitleGoArray=[Subtitle]
      + VideoPlayer  image=Picture
      RawImage  Picture  size=64x64
        Object  Subtitle
    Object  Told  inactive graph=Look/Clips/PlayOnce
      Clip play 2s  scale 1 1
)";

class MovieManagerTest : public testing::Test {
protected:
    MovieManagerTest()
    {
        Resources::SetFolder(PersistentFolder::Path()); // the packed content is shared with the tests that run beside
        for (int number = 1; number <= 2; ++number) {
            PlayerData::Current().OpeningMovie.push_back({.Type = 1, .No = number});
            writeMovie(PlayerData::Current().OpeningMovie.back().MovieFilePath());
        }
        stage.AddScene("Loading", TITLE);
        stage.GoTo(MorvekScene::Loading);
        movies = stage.Find("Movie").GetComponent<MovieManager>();
        movies->OnFinishMovieAsObservable().Subscribe(*movies, [this](const Unit&) { events += 'm'; });
        movies->OnFinishFirstMovieAsObservable().Subscribe(*movies, [this](const Unit&) { events += '1'; });
    }

    // Half a second of grey.
    static void writeMovie(const std::string& inPath)
    {
        // A 16 x 16 frame takes 256 bytes of brightness and 2 x 64 = 128 of colour. Five frames at
        // ten a second make the half second.
        std::string movie = "YUV4MPEG2 W16 H16 F10:1 Ip A1:1 C420jpeg\n";
        for (int i = 0; i < 5; ++i)
            movie += "FRAME\n" + std::string(256 + 128, char(128));
        Files::Write(inPath, movie);
    }

    GameStage stage;
    Ref<MovieManager> movies;
    std::string events;
};

TEST_F(MovieManagerTest, PlaysAllMoviesAgainAndAgain)
{
    movies->Play(true, movies->DestroyToken()).Forget();
    EXPECT_FALSE(stage.CanSee("Picture"));
    ASSERT_TRUE(stage.Until([this] { return events.size() >= 6; }));
    // Two movies end the first round, and three more reach into the third without a second '1'.
    // More events may have come by now, so the first six are compared.
    EXPECT_EQ(events.substr(0, 6), "mm1mmm");
    EXPECT_TRUE(movies->IsFinishFirstMovie);
    EXPECT_FALSE(stage.CanSee("Subtitle")) << "the movies speak Japanese";
}

TEST_F(MovieManagerTest, PlaysNothingMoreOnceItWasStopped)
{
    movies->Play(true, movies->DestroyToken()).Forget();
    ASSERT_TRUE(stage.Until([this] { return stage.CanSee("Picture"); }));
    movies->Stop();
    stage.Pass(3);
    // Three seconds have room for about six half-second movies. The one 'm' belongs to the movie
    // that was stopped.
    EXPECT_EQ(events, "m");
}

TEST_F(MovieManagerTest, WithoutMoviesTheFirstRoundIsOverAtOnce)
{
    PlayerData::Current().OpeningMovie.clear();
    stage.Await(movies->Play(true, movies->DestroyToken()));
    EXPECT_EQ(events, "1");
}

TEST_F(MovieManagerTest, ThePrologueLastsAsLongAsItsText)
{
    const Task<> prologue = movies->PlayPrologue(movies->DestroyToken());
    // The clip in the scene lasts 2 seconds: 1.9 falls just short of it, and 0.2 more goes just
    // past it.
    stage.Pass(1.9);
    EXPECT_FALSE(prologue.IsDone());
    stage.Pass(0.2);
    EXPECT_TRUE(prologue.IsDone());
    EXPECT_FALSE(stage.CanSee("Told"));
}

}
}
