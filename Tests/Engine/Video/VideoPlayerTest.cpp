/*
 * Plays small movies and sounds that the tests write themselves, byte by byte, and checks picture,
 * time, sound and events. Each test sets the address, then calls Play or Prepare. Preparing takes
 * a while, so most tests run the stage until IsPrepared before they look at anything. From then on
 * the stage's clock decides which picture is due: at ten a second, picture n is shown from n / 10
 * seconds.
 */
#include "Engine/Video/VideoPlayer.h"

#include <fstream>

#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/Texture.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Stage.h"

namespace Engine {
namespace {

class VideoPlayerTest : public testing::Test {
protected:
    // One test writes no movie; remove then merely returns false.
    ~VideoPlayerTest() override { std::filesystem::remove(m_path); }

    // Ten grey pictures a second, each lighter than the last.
    void writeMovie(int inFrames)
    {
        // A picture is 16 * 16 = 256 bytes of brightness, then 128 bytes of colour at the neutral
        // value 128, which makes it grey. The stream closes on return, so the whole movie is on
        // disk before it is played.
        std::ofstream file(m_path, std::ios::binary);
        file << "YUV4MPEG2 W16 H16 F10:1 Ip A1:1 C420jpeg\n";
        for (int i = 0; i < inFrames; ++i)
            file << "FRAME\n" << std::string(256, char(50 + i * 20)) << std::string(128, char(128));
    }

    Stage m_stage;
    // The process id keeps test runs that go on side by side out of each other's files.
    std::string m_path = std::filesystem::temp_directory_path() / Format("movie-{}.y4m", getpid());
    VideoPlayer& m_player = GameObject::Create("Movie").AddComponent<VideoPlayer>();
};

TEST_F(VideoPlayerTest, ShowsEachPictureInItsTime)
{
    writeMovie(5);
    int ended = 0;
    m_player.Ended().Subscribe(m_player, [&](Unit) { ++ended; });
    m_player.SetAddress(m_path);
    m_player.Play();
    EXPECT_FALSE(m_player.IsPrepared());
    ASSERT_TRUE(m_stage.Until([&] { return m_player.IsPrepared(); }));

    m_stage.Pass(0.25);
    EXPECT_EQ(m_player.FrameNumber(), 2);
    const Color grey = m_player.GetTexture()->Read().At(8, 8);
    // Picture 2 has the brightness 50 + 2 * 20 = 90. Video counts black as 16 and white as 235,
    // hence the 16 and the 219.
    EXPECT_NEAR(grey.r, (90 - 16) / 219.f, 0.02);
    m_player.Pause();
    m_stage.Pass(1);
    EXPECT_EQ(m_player.FrameNumber(), 2);
    m_player.Play();
    // 0.25 + 0.4 = 0.65 seconds is past the end at 0.5; the paused second does not count.
    m_stage.Pass(0.4);
    EXPECT_FALSE(m_player.IsPlaying());
    EXPECT_EQ(ended, 1);
}

TEST_F(VideoPlayerTest, ShowsPicturesOfAnyWidthUpToTheirEdges)
{
    constexpr int WIDTH = 24, HEIGHT = 16; // black at the left, white at the right
    std::ofstream file(m_path, std::ios::binary);
    file << Format("YUV4MPEG2 W{} H{} F10:1 Ip A1:1 C420jpeg\nFRAME\n", WIDTH, HEIGHT);
    for (int row = 0; row < HEIGHT; ++row)
        file << std::string(WIDTH / 2, char(16)) << std::string(WIDTH / 2, char(235));
    file << std::string(WIDTH * HEIGHT / 2, char(128));
    // The stream is still in scope, so without this part of the movie could remain in its buffer.
    file.close();

    m_player.SetAddress(m_path);
    m_player.Play();
    ASSERT_TRUE(m_stage.Until([&] { return m_player.IsPrepared(); }));
    m_stage.Frame();
    const Picture picture = m_player.GetTexture()->Read();
    // If rows were read with a wrong length, the border between black and white would wander from
    // row to row, so each one is checked at both ends.
    for (int row = 0; row < HEIGHT; ++row) {
        EXPECT_LT(picture.At(0, row).r, 0.1) << row;
        EXPECT_GT(picture.At(WIDTH - 1, row).r, 0.9) << row;
    }
}

TEST_F(VideoPlayerTest, BeginsAnewWhenLooping)
{
    writeMovie(3);
    int ended = 0;
    m_player.Ended().Subscribe(m_player, [&](Unit) { ++ended; });
    m_player.SetAddress(m_path);
    m_player.SetLooping(true);
    m_player.Play();
    ASSERT_TRUE(m_stage.Until([&] { return m_player.IsPrepared(); }));
    // One round lasts 0.3 seconds: 0.75 is two whole rounds, each reported as an end, and 0.15 of
    // the third, which is picture 1.
    m_stage.Pass(0.75);
    EXPECT_EQ(ended, 2);
    EXPECT_EQ(m_player.FrameNumber(), 1);
    EXPECT_NEAR(m_player.Seconds(), 0.15, 0.03);
}

TEST_F(VideoPlayerTest, WaitsWhileThePhoneSleepsButKeepsUpWithItsSoundInASlowFrame)
{
    writeMovie(9);
    m_player.SetAddress(m_path);
    m_player.Play();
    ASSERT_TRUE(m_stage.Until([&] { return m_player.IsPrepared(); }));
    m_stage.Pass(0.25);
    // The minute-long frame must not move the movie, or it would be over at 0.9 seconds. Of the
    // two frames that follow, only the second moves it on: 0.25 + 0.4 = 0.65, picture 6.
    m_stage.SetFrameSeconds(60);
    m_stage.Frame();
    m_stage.SetFrameSeconds(0.4);
    m_stage.Frame();
    EXPECT_EQ(m_player.FrameNumber(), 2);
    m_stage.Frame();
    EXPECT_EQ(m_player.FrameNumber(), 6);
}

TEST_F(VideoPlayerTest, TellsWhatCantBePlayed)
{
    std::string mistake;
    m_player.Failed().Subscribe(m_player, [&](const std::string& text) { mistake = text; });
    m_player.SetAddress("/nowhere/movie.mp4");
    m_player.Play();
    EXPECT_TRUE(m_stage.Until([&] { return !mistake.empty(); }));
    EXPECT_NE(mistake.find("/nowhere/movie.mp4"), std::string::npos);
    EXPECT_FALSE(m_player.IsPlaying());
}

TEST_F(VideoPlayerTest, HandsOutTheSound)
{
    std::ofstream file(m_path, std::ios::binary);
    // Writes the lowest bytes first, as WAV wants them, which holds on little-endian machines.
    const auto number = [&file](uint32_t value, int size) { file.write(reinterpret_cast<const char*>(&value), size); };
    constexpr uint32_t RATE = 22050;
    file << "RIFF";
    // The size counts what follows it: 36 bytes of headers and one second of sound, at four bytes
    // for each pair of 16-bit values. The path still ends in .y4m, so the player has to go by the
    // content.
    number(36 + RATE * 4, 4);
    file << "WAVEfmt ";
    for (const auto& [value, size] :
         {std::pair {16u, 4}, {1u, 2}, {2u, 2}, {RATE, 4}, {RATE * 4, 4}, {4u, 2}, {16u, 2}})
        number(value, size);
    file << "data";
    number(RATE * 4, 4);
    for (uint32_t i = 0; i < RATE * 2; ++i)
        number(1000, 2);
    file.close();

    m_player.SetAddress(m_path);
    m_player.Prepare();
    ASSERT_TRUE(m_stage.Until([&] { return m_player.IsPrepared(); }));
    ASSERT_TRUE(m_player.GetSound());
    const AudioSamples& sound = *m_player.GetSound()->Samples();
    EXPECT_NEAR(m_player.GetSound()->Length(), 1, 0.01);
    // The file holds 44,100 values, the last at index 44,099, so this index exists only if the
    // sound is handed out with more values than were written.
    EXPECT_NEAR(sound.values[44100], 1000, 5);
}

TEST_F(VideoPlayerTest, HearsAMovieOnWhenItsSoundChangesFromStereoToMono)
{
    // MP3 frames of silence: the header, and nothing in the rest.
    constexpr int FRAMES = 40, SIZE = 417;
    std::ofstream file(m_path, std::ios::binary);
    for (const std::string_view header : {"\xff\xfb\x90\x04", "\xff\xfb\x90\xc4"}) {
        for (int i = 0; i < FRAMES; ++i)
            file << header << std::string(SIZE - header.size(), '\0');
    }
    file.close();

    m_player.SetAddress(m_path);
    m_player.Prepare();
    ASSERT_TRUE(m_stage.Until([&] { return m_player.IsPrepared(); }));
    ASSERT_TRUE(m_player.GetSound());
    // Each of the 80 frames holds 1152 samples, together about 2.09 seconds. Stopping at the
    // change to mono would give half of that.
    EXPECT_NEAR(m_player.GetSound()->Length(), 2 * FRAMES * 1152 / 44100., 0.06);
}

}
}
