/*
 * Plays sounds through the manager and judges them mainly by the recorded output, where the last
 * sample should equal the clip's level times the volumes in force. A replaceable clip source makes
 * clips on request and notes their names, so no sound files are needed. A test stores any settings
 * of its own first, then calls start(), which builds the manager from a small view and a scene
 * table. After that, time has to pass on the stage before fades, clean-up and the recording move
 * on.
 */
#include "Engine/Audio/AudioOutput.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Core/Time.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/Views/Views.h"
#include "Scripts/MasterData/MasterTable/Castle/FurnitureMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/Sound/BgmVolumeChangeScope.h"
#include "Scripts/System/Sound/Core/SequentialAudioComponent.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"
#include "Scripts/System/Sound/SceneBgmDataTable.h"
#include "Scripts/System/Sound/SoundClips.h"
#include "Tests/Scripts/Base/Localization/TermShelf.h"
#include "Tests/Support/MasterRows.h"

namespace Morvek {
namespace {

using Manager = MorvekSoundManager;

class SoundManagerTest : public testing::Test {
protected:
    SoundManagerTest()
    {
        AudioOutput::Record(&m_heard);
        // A clip is named after the stem of the path asked for, which is why music() can be
        // compared with names such as "swr_bgm_001". m_loaded keeps the order of the requests.
        SoundClips::SetSource([this](const std::string& path) -> Shared<AudioClip> {
            m_loaded.push_back(std::filesystem::path(path).stem());
            return makeClip(m_loaded.back());
        });
    }

    ~SoundManagerTest() override
    {
        // The test owns the clips and the table; a Ref does not keep its object alive or destroy
        // it. A test may have destroyed one already, which leaves a dead Ref in the list.
        for (const Ref<AudioClip>& clip : m_clips)
            DestroyNow(clip);
        DestroyNow(m_table);
    }
    // A level that can be heard and told from others; it lasts so many seconds.
    AudioClip* makeClip(const std::string& inName, float inLevel = 0.5f, float inSeconds = 1)
    {
        // One channel of constant samples: one second at 44100 per second gives 44100 values, and
        // level 0.5 is stored as 16383. A constant level makes volume and mixing readable from any
        // single sample.
        std::vector<int16_t> values(size_t(inSeconds * 44100), int16_t(inLevel * 32767));
        m_clips.emplace_back(new AudioClip(inName, {.channels = 1, .values = std::move(values)}));
        return m_clips.back().Get();
    }

    // All volumes full, unless the test has stored others.
    void start()
    {
        // Only "MUSIC" decides. A test that stores it beforehand keeps its settings untouched, and
        // so does a second start() within one test, since the first has stored it.
        if (!Preferences::Has("MUSIC")) {
            for (const char* key : {"MUSIC", "SE", "VOICE"})
                Preferences::SetFloat(key, 1);
            for (const char* key : {"MusicEnabled", "SeEnabled", "VoiceEnabled"})
                Preferences::SetInt(std::string("SoundSettings:") + key, 1);
        }
        // What the flags do shows in the tests below: the second silences the scene (Gate), the
        // third leaves the running music alone (Shop), and the first marks scenes where the
        // secretary's music may play (Home, unlike Battle).
        m_table = new SceneBgmDataTable({{"Home", 1, true, false, false},
                                         {"Battle", 2, false, false, false},
                                         {"Gate", 0, false, true, false},
                                         {"Party", 0, true, false, false},
                                         {"Shop", 0, false, false, true}});
        const AssetReferences assets([this](std::string_view, const std::type_info&) { return m_table.Get(); });
        GameObject& view = Views::Read("MorvekSoundManager Sound sceneBgmDataTable=Table", "Sound.view", assets);
        // The view that was read serves only as a template. It is destroyed before the frames run,
        // so just the clone comes to life as the manager.
        Clone(view);
        DestroyNow(&view);
        m_shelf.stage.Frame(2);
    }
    void pass(double inSeconds) { m_shelf.stage.Pass(inSeconds); }
    // The latest sample only, so some sound output must have been recorded since the change that
    // is being checked.
    float level() const { return m_heard.back(); }
    // Of the music that plays now.
    std::vector<std::string> music() const
    {
        std::vector<std::string> names;
        // Looks through the scene instead of asking the manager. Music that is paused or stopping
        // has another status and is left out, so during a change only the incoming piece counts.
        for (const auto* sound : Scenes::FindComponents<SimpleAudioComponent>()) {
            if (sound->GetData()->AudioCategoryType() == AudioCategoryType::Bgm
                && sound->CurrentStatus() == AudioStatusType::Playing)
                names.push_back(sound->GetGameObject().Name());
        }
        return names;
    }
    // Returns once the change of music is complete, including a fade if there is one; the tests
    // measure that wait through Time::Now().
    void enter(const std::string& inScene) { m_shelf.stage.Await(Manager::LoadAndPlayBgmByScene(inScene, {})); }

    using Names = std::vector<std::string>;

    TermShelf m_shelf;
    std::vector<float> m_heard;
    Names m_loaded;
    Ref<SceneBgmDataTable> m_table;
    std::vector<Ref<AudioClip>> m_clips;
};

TEST_F(SoundManagerTest, EffectsPlayOnceAndGo)
{
    start();
    const Ref<SimpleAudioComponent> sound = Manager::PlaySe(makeClip("Bell"), {}, 0.5f);
    EXPECT_TRUE(Manager::IsPlayingSe());
    const double begin = Time::Now();
    m_shelf.stage.Await(sound->WaitUntilStopped({}));
    EXPECT_NEAR(Time::Now() - begin, 1, 0.05);
    // The clip's level 0.5 times the volume 0.5 given to PlaySe makes 0.25, with all categories at
    // full volume.
    EXPECT_NEAR(m_heard[44100], 0.25, 0.01);
    pass(0.1);
    EXPECT_FALSE(sound) << "the manager clears it away";
    EXPECT_FALSE(Manager::IsPlayingAny());
    EXPECT_EQ(level(), 0);
}

TEST_F(SoundManagerTest, ABlowAtSeveralIsAsLoudAsABlowAtOne)
{
    start();
    AudioClip* const blow = makeClip("Blow", 0.25f);
    const auto first = Manager::PlaySe(blow);
    // The same clip asked for again at once, or one frame later, gives back the sound already
    // playing, so the level stays at 0.25. After 0.1 s a new sound starts and the two add up to
    // 0.5.
    EXPECT_EQ(Manager::PlaySe(blow), first);
    m_shelf.stage.Frame();
    EXPECT_EQ(Manager::PlaySe(blow), first) << "a frame later nobody hears two";
    pass(0.1);
    EXPECT_NEAR(level(), 0.25, 0.01);
    Manager::PlaySe(blow);
    pass(0.1);
    EXPECT_NEAR(level(), 0.5, 0.01) << "the next one is heard over it";
}

TEST_F(SoundManagerTest, ASoundCanKeepOthersFromBeginning)
{
    start();
    // The last argument makes the voice exclusive: while it lasts, new effects and voices come
    // back as null, but music still starts. The clip is one second long, so after 1.1 s effects
    // play again.
    const auto voice = Manager::PlayVoice(makeClip("Oath"), {}, false, true);
    EXPECT_TRUE(voice);
    EXPECT_FALSE(Manager::PlaySe(makeClip("Bell")));
    EXPECT_FALSE(Manager::PlayVoice(makeClip("Greeting")));
    Manager::PlayBgm(makeClip("Song"));
    EXPECT_EQ(music(), Names {"Song"});
    pass(1.1);
    EXPECT_TRUE(Manager::PlaySe(makeClip("Bell")));
}

TEST_F(SoundManagerTest, FadesGoOnFromWhereTheyAre)
{
    start();
    const auto sound = Manager::PlaySe(makeClip("Wind", 0.5f, 9), {1, AudioFadeType::Linear});
    pass(0.5);
    EXPECT_NEAR(level(), 0.25, 0.02);
    // The fade-in is halfway, at 0.5 * 0.5 = 0.25. The fade-out starts from there and not from
    // full volume, so half a second later the level is 0.125; a jump to full would give 0.25.
    sound->Stop({1, AudioFadeType::Linear}, {}).Forget();
    pass(0.5);
    EXPECT_NEAR(level(), 0.125, 0.02);
    EXPECT_EQ(sound->CurrentStatus(), AudioStatusType::Stopping);
    sound->Play();
    EXPECT_EQ(sound->CurrentStatus(), AudioStatusType::Stopping) << "what is stopping can't be started";
    pass(0.6);
    EXPECT_FALSE(sound);
}

TEST_F(SoundManagerTest, ASoundInAScenePlaysItsClipsInTurn)
{
    start();
    auto& steps = GameObject::Create("Steps").AddComponent<SequentialAudioComponent>();
    const SequentialAudioComponent::Data data(AudioCategoryType::Se, {makeClip("Left", 0.5f, 9), makeClip("Right")});
    steps.SetData(data);
    const auto play = [&] {
        steps.Play();
        return steps.GetGameObject().Name();
    };
    EXPECT_EQ(play(), "Left");
    EXPECT_EQ(play(), "Right");
    EXPECT_EQ(play(), "Left");
    // The clips can be set once only; a second call is refused even with the same data.
    EXPECT_THROW(steps.SetData(data), std::logic_error);
    steps.Mute();
    // The next clip in turn would be "Right"; Reset begins again with "Left". It does not lift the
    // mute, so the level stays 0 until UnMute, although the clip is running.
    steps.Reset();
    EXPECT_EQ(play(), "Left");
    pass(0.1);
    EXPECT_EQ(level(), 0);
    steps.UnMute();
    pass(0.1);
    EXPECT_NEAR(level(), 0.5, 0.01);

    steps.Stop();
    pass(0.1);
    EXPECT_EQ(steps.CurrentStatus(), AudioStatusType::Ready) << "it stays, and can play again";
    EXPECT_FALSE(Manager::IsPlayingAny());
}

TEST_F(SoundManagerTest, SettingsAreKept)
{
    start();
    Manager::ResetSettings();
    EXPECT_NEAR(Manager::GetBgmCategoryVolume(), 0.2, 0.001);
    EXPECT_NEAR(Manager::GetVoiceCategoryVolume(), 0.5, 0.001);
    EXPECT_FLOAT_EQ(Preferences::GetFloat("SE"), 0.33f);
    // Nine seconds long, so that it outlasts the fade: muting makes the sound silent without
    // ending it, and after unmuting it is heard at 0.5 * 0.33 = 0.165.
    Manager::PlaySe(makeClip("Bell", 0.5f, 9));
    Manager::MuteSeWithFadeOut();
    EXPECT_FALSE(Manager::IsSeEnabled());
    pass(1.2);
    EXPECT_LT(level(), 0.0001);
    EXPECT_TRUE(Manager::IsPlayingSe());
    Manager::UnmuteSe();
    pass(0.1);
    EXPECT_NEAR(level(), 0.5 * 0.33, 0.005);
}

TEST_F(SoundManagerTest, OlderSettingsAreTakenOver)
{
    Preferences::SetFloat("MUSIC", 0.6f);
    Preferences::SetFloat("SE", 0.4f);
    Preferences::SetFloat("SOUND_SETTING_RETURN_VOL_BGM_", 0.8f);
    // With the mute stored as text, the volume to return to, 0.8, takes precedence over the 0.6
    // under "MUSIC". Both old keys are removed once taken over. Effects have no such keys and stay
    // enabled.
    Preferences::SetString("MUSICMUTE", "True");
    start();
    EXPECT_FALSE(Manager::IsBgmEnabled());
    EXPECT_TRUE(Manager::IsSeEnabled());
    EXPECT_NEAR(Manager::GetBgmCategoryVolume(), 0.8, 0.001);
    EXPECT_FALSE(Preferences::Has("MUSICMUTE"));
    EXPECT_FALSE(Preferences::Has("SOUND_SETTING_RETURN_VOL_BGM_"));
}

TEST_F(SoundManagerTest, EachSceneHasItsMusic)
{
    start();
    enter("Home");
    EXPECT_EQ(music(), Names {"swr_bgm_001"});
    enter("Home");
    EXPECT_EQ(music(), Names {"swr_bgm_001"}) << "the same music goes on";
    enter("Shop");
    EXPECT_EQ(music(), Names {"swr_bgm_001"}) << "this scene leaves it alone";

    const double begin = Time::Now();
    enter("Battle");
    EXPECT_NEAR(Time::Now() - begin, 1, 0.05) << "one fades into the other";
    pass(0.1);
    EXPECT_EQ(music(), Names {"swr_bgm_002"});
    enter("Gate");
    pass(0.1);
    EXPECT_EQ(music(), Names());

    // Replaces the table's row for Gate, which was silent until now. The number is padded to three
    // digits in the clip's name, so 17 becomes "swr_bgm_017".
    Manager::SetSceneBgmData({"Gate", 17, false, false, false});
    enter("Gate");
    EXPECT_EQ(music(), Names {"swr_bgm_017"});
}

TEST_F(SoundManagerTest, TheRoomsMusicGoesOnThroughTheCastle)
{
    start();
    LoadRows<FurnitureMasterTable>({{{"FurnitureId", "7"}, {"BgmId", "3"}}});
    PlayerData::Current().furniture_id = 7;
    Manager::SetSceneBgmData({"Home", 3, true, false, false});
    enter("Home");
    const double begin = Time::Now();
    // Party's own row has number 0, while furniture 7 leads to music 3, which Home is already
    // playing. The same clip goes on, without the one-second fade between different pieces.
    enter("Party");
    EXPECT_EQ(music(), Names {"swr_bgm_003"});
    EXPECT_NEAR(Time::Now() - begin, 0, 0.1) << "there is nothing to wait for";
}

TEST_F(SoundManagerTest, TheSecretarysMusicTakesThePlaceOfTheScenes)
{
    start();
    m_shelf.Load("Japanese");
    PlayerData::Current().secretary_bgm_flg = true;
    PlayerData::Current().secretary_bgm_id = 85;
    enter("Home");
    EXPECT_EQ(music(), Names {"swr_sword_bgm_000085"});
    // Forgets what Home loaded, so the check after Battle proves that the scene's own clip is the
    // only one requested there and the secretary's is not.
    m_loaded.clear();
    enter("Battle");
    EXPECT_EQ(m_loaded, Names {"swr_bgm_002"});
    // The secretary's music is tied to the language here: after the change to English, Home falls
    // back to its own number 1 though the player's flag is still set.
    m_shelf.stage.Await(Localization::ChangeLanguage("English"));
    enter("Home");
    EXPECT_EQ(music(), Names {"swr_bgm_001"});
    m_shelf.TakeReports(); // the sword is in no table here
}

TEST_F(SoundManagerTest, AClipThatWasThrownAwayIsLoadedAgainOrDoneWithout)
{
    start();
    m_shelf.Load("Japanese");
    PlayerData& player = PlayerData::Current();
    enter("Battle");
    // The source appends the clips it makes, so the last one is what the scene has just loaded.
    // Destroying it while it is in use imitates an asset unloaded behind the manager's back.
    DestroyNow(m_clips.back());
    enter("Shop");
    EXPECT_EQ(music(), Names {"swr_bgm_002"});

    player.secretary_bgm_flg = true;
    player.secretary_bgm_id = 85;
    enter("Home");
    DestroyNow(m_clips.back());
    enter("Home");
    EXPECT_EQ(music(), Names {"swr_sword_bgm_000085"});
    m_shelf.TakeReports(); // the sword is in no table here
}

TEST_F(SoundManagerTest, TheManagerOfTheNextGameTakesOverTheMixer)
{
    start();
    Manager::MuteAll({0.4f, AudioFadeType::Linear}, {}).Forget();
    Manager::SetSeDuckingThreshold(-40);
    const AudioMixer::Bus bus = Manager::PlaySe(makeClip("Bell"))->AudioSource()->Output();
    DestroyNow(&Manager::Instance()->GetGameObject());
    // The second start() puts a new table into m_table, so the old one has to go first or the
    // destructor could no longer reach it.
    DestroyNow(m_table);

    start();
    EXPECT_EQ(Manager::PlaySe(makeClip("Bell", 0.25f))->AudioSource()->Output(), bus);
    Manager::PlayVoice(makeClip("Oath", 0.25f));
    pass(0.5);
    // Two clips of 0.25 add up to 0.5. A mute left over from the first manager would lower the
    // sum, and so would ducking of the effect under the voice.
    EXPECT_NEAR(level(), 0.5, 0.01) << "neither is muted or pushed back";
}

TEST_F(SoundManagerTest, MusicGivesWayAndComesBack)
{
    start();
    Manager::PlayBgm(makeClip("Castle", 0.25f, 60));
    pass(5);
    {
        const BgmPriorityChangeRequest request;
        Manager::PlayBgm(makeClip("Story"));
        EXPECT_EQ(Manager::GetBgmPriorityLevel(), 1);
        pass(1.2);
        EXPECT_EQ(music(), Names {"Story"});
    }
    EXPECT_EQ(Manager::GetBgmPriorityLevel(), 0);
    pass(1.2);
    ASSERT_EQ(music(), Names {"Castle"});
    // Castle played 5 s, ran on for about 1 s while fading out, and has had 1.2 s since its
    // return: 7.2 s. Without the pause it would stand at 7.4 s, outside the tolerance.
    for (const auto* sound : Scenes::FindComponents<SimpleAudioComponent>())
        EXPECT_NEAR(sound->AudioSource()->Seconds(), 7.2, 0.1) << "from where it was paused";

    {
        // A request under which no other music is started must leave the current piece playing
        // when it ends.
        const BgmPriorityChangeRequest unused;
    }
    EXPECT_EQ(music(), Names {"Castle"});

    Manager::StopBgmWithFadeOut({}).Forget();
    pass(0.5);
    Manager::PlayBgm(makeClip("Castle"));
    pass(1);
    EXPECT_EQ(music(), Names {"Castle"}) << "what is ending can begin again";
}

TEST_F(SoundManagerTest, ScopesLowerTheMusic)
{
    start();
    Manager::PlayBgm(makeClip("Castle", 0.5f, 60));
    {
        const BgmVolumeChangeScope outer({});
        const BgmVolumeChangeScope inner(0.1f, {});
        EXPECT_EQ(Manager::GetBgmCategoryVolume(), 1) << "the player's own volume";
        pass(0.5);
        EXPECT_GT(level(), 0.2) << "it leaves slowly";
        pass(0.7);
        // The inner scope's 0.1 alone applies: 0.5 * 0.1 = 0.05, with no further lowering by the
        // outer one. Both end at the same brace, and the full 0.5 returns gradually.
        EXPECT_NEAR(level(), 0.05, 0.002);
    }
    pass(0.5);
    EXPECT_GT(level(), 0.2) << "and is soon back";
    pass(0.7);
    EXPECT_NEAR(level(), 0.5, 0.01);
}

TEST(AudioFadeData, CanBeWaitedFor)
{
    Stage stage;
    AudioFadeData fade(2, AudioFadeType::Linear);
    fade.Start(0, 10);
    stage.Pass(1);
    EXPECT_NEAR(fade.GetValue(), 5, 0.2);
    stage.Await(fade.WaitUntilFinished({}));
    EXPECT_TRUE(fade.IsFinished());
    EXPECT_NEAR(Time::Scaled(), 2, 0.1);
    // Exact, unlike the value on the way: a finished fade gives its end value itself and not a
    // computed one close to it.
    EXPECT_EQ(fade.GetValue(), 10);
}

TEST(AudioFadeData, CurvesLeadFromOneValueToTheOther)
{
    for (int type = 0; type < 22; ++type) {
        const FadeFunction curve = AudioFadeAlgorithms::GetAlgorithmByType(AudioFadeType(type));
        // The arguments are time, start, change and duration, so the ends are 3 and 3 + 4 = 7. The
        // tolerance leaves room for exponential curves, which can miss an end by 4 / 1024, about
        // 0.0039.
        EXPECT_NEAR(curve(0, 3, 4, 2), 3, 0.004) << type;
        EXPECT_NEAR(curve(2, 3, 4, 2), 7, 0.004) << type;
        // Types divisible by three are symmetric about the middle: at half the time they have made
        // half the change, 3 + 2 = 5.
        if (type % 3 == 0)
            EXPECT_NEAR(curve(1, 3, 4, 2), 5, 0.001) << type;
    }
    const auto at = [](AudioFadeType type) { return AudioFadeAlgorithms::GetAlgorithmByType(type)(0.25f, 0, 1, 1); };
    // A quarter of the way, ease-out cubic leaves 0.75 cubed = 0.421875 of the change still to go.
    // Ease-in-out quart is in its first half: 0.5 * (2 * 0.25)^4 = 0.03125.
    EXPECT_FLOAT_EQ(at(AudioFadeType::EaseOutCubic), 1 - 0.421875f);
    EXPECT_FLOAT_EQ(at(AudioFadeType::EaseInOutQuart), 0.5f * 0.0625f);
    EXPECT_FLOAT_EQ(at(AudioFadeType::EaseInSine), 0.07612047f);
    EXPECT_FLOAT_EQ(at(AudioFadeType::EaseOutExpo), 0.8232233f);
    EXPECT_NEAR(at(AudioFadeType::EaseInCirc), 0.031754, 0.000001);
    EXPECT_EQ(AudioFadeAlgorithms::GetAlgorithmByType(AudioFadeType(22)), nullptr);
}

}
}
