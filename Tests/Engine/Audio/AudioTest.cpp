/*
 * Plays generated tones through the mixer and judges the sound that comes out. In most tests
 * AudioOutput records into a vector instead of using a device, so that time passed on the stage
 * becomes samples that can be measured for loudness, clicks and number of waves. The last two
 * tests open SDL's output instead, and one of them has to wait in real time, because a device
 * takes its sound independently of the frames. The recording has two channels, with left and right
 * values taking turns.
 */
#include "Engine/Audio/AudioOutput.h"
#include "Engine/Audio/AudioSource.h"
#include "Engine/Audio/VorbisFile.h"
#include "Engine/Device/Phone.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Stage.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Tools/Pack/Command.h"

namespace Engine {
namespace {

// A cosine starts at its peak, so any sound that is cut in or out without a fade shows up as a big
// leap. 16384 is half of what 16 bits can hold, which is heard as 0.5. All channels get the same
// value.
AudioSamples makeTone(double inSeconds, int inRate = AudioMixer::RATE, double inFrequency = 441, int inChannels = 2)
{
    AudioSamples samples {.rate = inRate, .channels = inChannels};
    for (size_t i = 0; i < size_t(inSeconds * inRate); ++i) {
        const double value = std::cos(2 * std::numbers::pi * inFrequency * double(i) / inRate);
        samples.values.insert(samples.values.end(), size_t(inChannels), int16_t(std::lround(16384 * value)));
    }
    return samples;
}

AudioSource& play(AudioSamples inSamples, bool inIsLooping = false)
{
    auto& source = GameObject::Create("Sound").AddComponent<AudioSource>();
    const Ref<AudioClip> clip = new AudioClip("Tone", std::move(inSamples));
    source.SetClip(clip);
    source.SetLooping(inIsLooping);
    source.Play();
    DestroyNow(clip); // what plays goes on without it
    return source;
}

class AudioTest : public testing::Test {
protected:
    // The recording lands in m_heard, which grows as the stage passes time, so an index in it
    // stands for a moment of the test.
    AudioTest() { AudioOutput::Record(&m_heard); }

    // Times count from the start of the recording. The checked access throws if a test asks for a
    // stretch that hasn't been played yet.
    float loudest(double inFrom, double inTo, size_t inChannel = 0) const
    {
        float loudest = 0;
        for (size_t i = size_t(inFrom * AudioMixer::RATE); i < size_t(inTo * AudioMixer::RATE); ++i)
            loudest = std::max(loudest, std::abs(m_heard.at(i * 2 + inChannel)));
        return loudest;
    }
    // The greatest leap from one frame to the next: a click.
    float greatestLeap() const
    {
        float leap = 0;
        // Two places back is the same channel one frame earlier; the neighbouring value would
        // belong to the other side.
        for (size_t i = 2; i < m_heard.size(); ++i)
            leap = std::max(leap, std::abs(m_heard[i] - m_heard[i - 2]));
        return leap;
    }
    // Counts the steps from below zero to zero or above on the left channel, which happens once
    // per wave: 441 Hz for one second gives about 441.
    int waves() const
    {
        int waves = 0;
        for (size_t i = 2; i < m_heard.size(); i += 2)
            waves += m_heard[i - 2] < 0 && m_heard[i] >= 0;
        return waves;
    }

    Stage m_stage;
    std::vector<float> m_heard;
};
// The steepest step a clean tone takes between two frames: its height 0.5 times the angle it
// advances per frame. Tests allow a little more than this, and a click goes far beyond it.
constexpr float LEAP_OF_THE_TONE = 0.5f * 2 * float(std::numbers::pi) * 441 / AudioMixer::RATE;

Bytes toVorbis(const AudioSamples& inSamples)
{
    const std::filesystem::path raw = PersistentFolder::Path() / "sound.raw",
                                packed = PersistentFolder::Path() / "sound.ogg";
    // The raw file has no header and the command names neither rate nor channels, so the samples
    // must match what oggenc assumes: 16 bits, stereo, 44100 per second. The byte count is twice
    // the number of values. The tool must be installed where the tests run.
    Files::Write(raw,
                 BytesView(reinterpret_cast<const uint8_t*>(inSamples.values.data()), inSamples.values.size() * 2));
    EXPECT_EQ(Pack::RunCommand({"oggenc", "-Q", "-r", "-q", "8", "-o", packed, raw}).code, 0);
    return Files::Read(packed);
}

TEST_F(AudioTest, AFileIsDecodedWhileItPlaysAndFromAnyPlace)
{
    const AudioSamples tone = makeTone(1);
    const Bytes bytes = toVorbis(tone);
    VorbisFile file(bytes);
    ASSERT_EQ(file.FrameCount(), tone.FrameCount());
    // The order makes the decoder jump forwards, far back and forwards again. Vorbis loses detail,
    // hence the tolerance of 500 against a height of 16384.
    for (const size_t frame : {30'025, 50, 12'300})
        EXPECT_NEAR(file.From(frame)[0], tone.values[frame * 2], 500) << frame;
    EXPECT_THROW(VorbisFile(Bytes(bytes.begin(), bytes.begin() + 100)), std::runtime_error);

    play({.file = std::make_shared<VorbisFile>(bytes)}, true);
    // The clip lasts one second, so this goes over its end twice. It holds 441 whole waves, and
    // the joints must not add a leap.
    m_stage.Pass(2.5);
    EXPECT_NEAR(waves(), 441 * 2.5, 10);
    m_heard.erase(m_heard.begin(), m_heard.begin() + 2000); // it sets in at its loudest
    EXPECT_LT(greatestLeap(), LEAP_OF_THE_TONE * 2);
}

TEST_F(AudioTest, StartsPausesAndStopsWithoutAClick)
{
    AudioSource& source = play(makeTone(2));
    m_stage.Pass(0.5);
    EXPECT_NEAR(loudest(0.1, 0.4), 0.5, 0.01);
    source.Pause();
    EXPECT_FALSE(source.IsPlaying());
    m_stage.Pass(0.5);
    // The silence is measured from 0.05 s after the pause, which leaves room for a fade. After it
    // the output must be exactly zero.
    EXPECT_EQ(loudest(0.55, 0.95), 0);
    source.Unpause();
    m_stage.Pass(0.5);
    // The half second of pause doesn't count: 0.5 s before it and 0.5 s after it make 1.
    EXPECT_NEAR(source.Seconds(), 1, 0.03);
    source.SetSeconds(0.3f);
    m_stage.Pass(0.5);
    EXPECT_NEAR(source.Seconds(), 0.8, 0.03);
    source.Stop();
    // A stopped voice needs a moment to fade before the mixer drops it, so the count is taken
    // after this. The leap is measured over the whole recording: start, pause, jump and stop.
    m_stage.Pass(0.1);
    EXPECT_LT(greatestLeap(), LEAP_OF_THE_TONE * 1.5f);
    EXPECT_EQ(AudioMixer::VoiceCount(), 0u);
}

TEST_F(AudioTest, LoopsWithoutAGapAndEndsByItself)
{
    play(makeTone(0.1, AudioMixer::RATE, 440), true); // whole waves: the end fits the beginning
    AudioSource& once = play(makeTone(0.1));
    // A sound that can't be heard must still advance and end, or its voice would stay in the
    // mixer.
    once.SetVolume(0);
    m_stage.Pass(2);
    EXPECT_FALSE(once.IsPlaying());
    EXPECT_EQ(AudioMixer::VoiceCount(), 1u);
    // A window of 10 ms holds more than four waves of 440 Hz, so each must contain a peak near
    // 0.5. Even a short gap at a joint would lower one of them.
    for (double second = 0.2; second < 1.9; second += 0.01)
        EXPECT_GT(loudest(second, second + 0.01), 0.49);
    EXPECT_LT(greatestLeap(), LEAP_OF_THE_TONE * 1.5f);
}

TEST_F(AudioTest, OtherRatesAndPitchesKeepTheTone)
{
    // One channel at 22050 has to come out on both sides at the mixer's rate. If it were played
    // without conversion, the number of waves would be off.
    play(makeTone(1.5, 22050, 200, 1));
    m_stage.Pass(1);
    EXPECT_NEAR(waves(), 200, 4);
    EXPECT_NEAR(loudest(0.1, 0.9), 0.5, 0.01);
    EXPECT_LT(greatestLeap(), LEAP_OF_THE_TONE);
}

TEST_F(AudioTest, BusesSetLevelsAndStepBackForOthers)
{
    const AudioMixer::Bus music = AudioMixer::AddBus(), voices = AudioMixer::AddBus();
    // -6.0206 decibels halve the level, so the tone of 0.5 is heard at 0.25.
    AudioMixer::SetDecibels(music, -6.0206f);
    AudioSource& source = play(makeTone(5), true);
    source.SetOutput(music);
    source.SetPan(-1);
    m_stage.Pass(1);
    EXPECT_NEAR(loudest(0.5, 0.9), 0.25, 0.01);
    EXPECT_EQ(loudest(0.5, 0.9, 1), 0);

    // While the voices sound, the music drops by 40 decibels, to a hundredth. The voice is panned
    // fully to the right, so the left channel, which is measured, has the music alone.
    AudioMixer::SetDucking(music, voices, -40);
    AudioSource& voice = play(makeTone(0.5));
    voice.SetOutput(voices);
    voice.SetPan(1);
    m_stage.Pass(3);
    EXPECT_LT(loudest(1.3, 1.5), 0.05) << "while somebody speaks";
    // The voice ended at about 1.5 s; by now the music must be back at its own level.
    EXPECT_NEAR(loudest(3.5, 3.9), 0.25, 0.02);
    AudioMixer::SetDecibels(music, AudioMixer::SILENCE);
    m_stage.Pass(0.5);
    EXPECT_EQ(loudest(4.2, 4.4), 0);
}

TEST_F(AudioTest, ManySoundsAtOnceStayWithinWhatADeviceCanPlay)
{
    // Six equal tones in step would add up to 3. The sum has to be held down without clipping the
    // waves or changing their number.
    for (int i = 0; i < 6; ++i)
        play(makeTone(1));
    m_stage.Pass(1);
    EXPECT_LE(loudest(0, 0.9), 0.9);
    EXPECT_NEAR(waves(), 441, 5);
    m_heard.erase(m_heard.begin(), m_heard.begin() + 2000); // they set in at their loudest
    EXPECT_LT(greatestLeap(), LEAP_OF_THE_TONE * 2);
}

TEST(AudioOutput, FindsADeviceThatComesLater)
{
    Stage stage;
    // No driver has this name, so opening finds no device. The variable belongs to the whole
    // process and is therefore removed at the end.
    setenv("SDL_AUDIODRIVER", "none of these", 1);
    AudioOutput::Open();
    EXPECT_FALSE(AudioOutput::HasDevice());
    int changes = 0;
    const auto subscription = AudioOutput::DeviceChanged().SubscribeUnowned([&changes](Unit) { ++changes; });
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    // Long enough for the output to look again by itself. The change must be told once, not with
    // each attempt.
    stage.Pass(10.5);
    EXPECT_TRUE(AudioOutput::HasDevice());
    EXPECT_EQ(changes, 1);
    unsetenv("SDL_AUDIODRIVER");
}

TEST(AudioOutput, IsSilentInTheBackgroundWhereSoundsGoOnWithTheFrames)
{
    Stage stage;
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    AudioOutput::Open();
    unsetenv("SDL_AUDIODRIVER");
    const AudioSource& source = play(makeTone(60));
    // Waits in real time without running a frame, so the position can move just because a device
    // asks for sound. It returns at the first movement, or false once the patience is used up.
    const auto hasMovedByItself = [&](std::chrono::milliseconds patience) {
        const float before = source.Seconds();
        const auto end = std::chrono::steady_clock::now() + patience;
        while (source.Seconds() == before && std::chrono::steady_clock::now() < end)
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        return source.Seconds() != before;
    };
    EXPECT_TRUE(hasMovedByItself(std::chrono::seconds(5)));

    Phone::Current().isInBackground = true;
    // Gives the output some frames to notice the background before the position is taken.
    stage.Pass(0.2);
    const float before = source.Seconds();
    EXPECT_FALSE(hasMovedByItself(std::chrono::milliseconds(100)));
    // With the device silent, the position follows the frames instead: 10 s on the stage move the
    // sound by 10 s.
    stage.Pass(10);
    EXPECT_NEAR(source.Seconds(), before + 10, 0.1);

    Phone::Current().isInBackground = false;
    stage.Frame();
    EXPECT_TRUE(hasMovedByItself(std::chrono::seconds(5)));
}

}
}
