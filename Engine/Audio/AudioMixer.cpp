/*
 * Mixes voices through a tree of buses into stereo frames. Render cuts the output into blocks; for
 * each, Mixer::Mix lets the voices add themselves to their buses, passes the buses on from the
 * last to the first, and copies out bus 0, and the limiter then goes over the whole output. One
 * mutex guards the buses and the voices that play, and the public methods take it, so changes are
 * heard from the next Render on. A voice is shared with whoever started it and leaves the mixer
 * when it is over.
 */
#include "Engine/Audio/AudioMixer.h"

#include "Engine/Audio/Limiter.h"
#include "Engine/Core/Static.h"

namespace Engine {

namespace {

// Everything is mixed in short blocks. Volumes move within a block, from where they were to where they shall be.
constexpr size_t BLOCK = 64;
constexpr float SMOOTHING = 0.25f; // how much of a change of volume one block carries out
constexpr float DUCKED_MOST = 18;  // decibels
constexpr float DUCKING_ATTACK = 0.05f, DUCKING_RELEASE = 0.004f;

using Block = std::array<float, BLOCK * 2>;

// 0 decibels give 1 and -20 give 0.1. At SILENCE and below it is exactly 0, which the power alone
// would never reach.
float toLinear(float inDecibels) { return inDecibels <= AudioMixer::SILENCE ? 0 : std::pow(10.f, inDecibels / 20); }

// A volume that moves in a straight line through a block. The order is MoveTo or Follow, then the
// samples with now + step * i, then Pass, which makes the end of this block the start of the next.
struct Gain {
    float now = 0;
    float step = 0; // for each frame of this block

    void MoveTo(float inTarget, size_t inFrames) { step = (inTarget - now) / float(inFrames); }
    // From 0 towards 1 it reaches 0.25, then 0.4375, and so on. Close to the target it jumps
    // there, as it would otherwise only creep nearer.
    void Follow(float inTarget, size_t inFrames)
    {
        const float next = now + (inTarget - now) * SMOOTHING;
        MoveTo(std::abs(inTarget - next) < 0.0001f ? inTarget : next, inFrames);
    }
    void Pass(size_t inFrames) { now += step * float(inFrames); }
};

struct BusState {
    AudioMixer::Bus into = AudioMixer::OUTPUT;
    float decibels = 0;
    Gain gain {.now = 1};
    // Negative when the bus isn't ducked; otherwise the bus whose loudness pushes this one down.
    AudioMixer::Bus duckedFor = -1;
    float duckingThreshold = 0;
    float ducked = 0;  // decibels
    float loudest = 0; // of the last block, after its own gain
    // Whether anything was added to the block this time. Silent buses are neither cleared nor
    // added up.
    bool hasSound = false;
    Block block {};
};

}

// A sound that is playing. Once it is among the mixer's voices, its fields are read and written
// under the mixer's mutex.
struct AudioMixer::Voice {
    std::shared_ptr<const AudioSamples> samples;
    VoiceSettings settings;
    double position = 0; // in frames
    Gain left, right;
    bool isFresh = true;
    // Set by End. The next block fades to silence, and then the voice is over.
    bool isEnding = false;
    bool isOver = false;
    std::vector<int16_t> near; // the values that this block is made from
    int64_t firstNear = 0;     // their first frame

    // How many frames of the sound pass for one of the output: 0.5 for a sound at half of RATE
    // with a pitch of 1.
    double Step() const { return double(settings.pitch) * samples->rate / RATE; }

    void Advance(size_t inFrames)
    {
        position += Step() * double(inFrames);
        const double length = double(samples->FrameCount());
        if (position < length)
            return;
        // With a length of 100, position 103.5 becomes 3.5. A sound without frames is over even if
        // it loops, which also keeps gather from dividing by a count of zero.
        if (settings.isLooping && length > 0)
            position = std::fmod(position, length);
        else
            isOver = true;
    }

    // From the frames that were gathered.
    float Value(int64_t inFrame, int inChannel) const
    {
        // The remainder makes both sides read the only channel of a mono sound.
        return float(near[size_t((inFrame - firstNear) * samples->channels + inChannel % samples->channels)]);
    }

    // A curve through the four nearest frames.
    float Between(int64_t inFrame, float inPart, int inChannel) const
    {
        const float a = Value(inFrame - 1, inChannel), b = Value(inFrame, inChannel), c = Value(inFrame + 1, inChannel),
                    d = Value(inFrame + 2, inChannel);
        // The curve passes through b at part 0 and c at part 1. Its slope at each is half the
        // difference of the two neighbours, so successive pieces join without a corner.
        const float slope = (c - a) / 2;
        const float bend = a - 2.5f * b + 2 * c - d / 2;
        const float twist = (d - a) / 2 + 1.5f * (b - c);
        return ((twist * inPart + bend) * inPart + slope) * inPart + b;
    }

    void MixInto(Block& ioBlock, size_t inFrames)
    {
        // Dividing by 32768 brings 16-bit values into the range from -1 to 1.
        const float volume = isEnding ? 0 : settings.volume / 32768;
        // Panning lowers the far side and never raises the near one: 0.5 gives the left 0.5 and
        // the right 1.
        const float toLeft = volume * std::min(1.f, 1 - settings.pan);
        const float toRight = volume * std::min(1.f, 1 + settings.pan);
        // A new voice rises from 0 to its full volume within one block, and an ending one has only
        // this block to reach 0. Both ramps avoid a click.
        if (isFresh || isEnding) {
            left.MoveTo(toLeft, inFrames);
            right.MoveTo(toRight, inFrames);
        } else {
            left.Follow(toLeft, inFrames);
            right.Follow(toRight, inFrames);
        }
        gather(inFrames);
        // At the sound's own speed and on a whole frame the curve would give the values
        // themselves, so they are copied.
        if (Step() == 1 && position == std::floor(position))
            copyInto(ioBlock, inFrames);
        else
            resampleInto(ioBlock, inFrames);
        left.Pass(inFrames);
        right.Pass(inFrames);
        isFresh = false;
        // Must come before Advance, which may set isOver at the end of the sound; afterwards it
        // would wipe that out.
        isOver = isEnding;
        Advance(inFrames);
    }

private:
    // With the neighbours that a curve needs. A frame behind the end is the first one again, or silence.
    void gather(size_t inFrames)
    {
        const auto count = int64_t(samples->FrameCount());
        const auto channels = size_t(samples->channels);
        // One frame before the first place and two behind the last are what Between needs. At
        // position 10.5 with step 0.5 and 64 frames, that is frames 9 to 44.
        firstNear = int64_t(position) - 1;
        const int64_t end = int64_t(position + Step() * double(inFrames)) + 3;
        // Filled with zeros, so whatever isn't copied below is silence.
        near.assign(size_t(end - firstNear) * channels, 0);
        for (int64_t frame = settings.isLooping ? firstNear : std::max<int64_t>(firstNear, 0); frame < end;) {
            if (frame >= count && !settings.isLooping)
                return;
            // Wraps on both sides: of 100 frames, -1 is frame 99 and 100 is frame 0. From may give
            // fewer frames than are wanted, hence the loop.
            const std::span<const int16_t> values = samples->From(size_t((frame + count) % count));
            const size_t frames = std::min(values.size() / channels, size_t(end - frame));
            std::copy_n(values.begin(), frames * channels, &near[size_t(frame - firstNear) * channels]);
            frame += int64_t(frames);
        }
    }

    void copyInto(Block& ioBlock, size_t inFrames) const
    {
        const int channels = samples->channels;
        // Skips the one frame that gather puts before the position.
        const int16_t* const from = near.data() + channels;
        for (size_t i = 0; i < inFrames; ++i) {
            ioBlock[i * 2] += float(from[i * size_t(channels)]) * (left.now + left.step * float(i));
            // The last value of the frame: the right one in stereo, the only one in mono.
            ioBlock[i * 2 + 1] +=
                float(from[i * size_t(channels) + size_t(channels) - 1]) * (right.now + right.step * float(i));
        }
    }

    void resampleInto(Block& ioBlock, size_t inFrames) const
    {
        const double step = Step();
        for (size_t i = 0; i < inFrames; ++i) {
            // Worked out from the start of the block each time, so rounding errors don't add up.
            const double place = position + step * double(i);
            const int64_t frame = int64_t(place);
            const float part = float(place - double(frame));
            ioBlock[i * 2] += Between(frame, part, 0) * (left.now + left.step * float(i));
            ioBlock[i * 2 + 1] += Between(frame, part, 1) * (right.now + right.step * float(i));
        }
    }
};

namespace {

struct Mixer {
    // Bus 0 is there from the start: the loop in Mix stops before it, and its block becomes the
    // output.
    Mixer() { buses.emplace_back(); }

    std::mutex mutex;
    std::vector<BusState> buses; // each after the one that it flows into
    std::vector<std::shared_ptr<AudioMixer::Voice>> voices;
    Limiter limiter;

    void Mix(float* outFrames, size_t inFrames);
    void PassOn(BusState& ioBus, size_t inFrames);
};
Static<Mixer> s_mixer;

// Applies a bus's volume and ducking to its block and measures how loud it came out. For a
// loudness of 0.1, which is -20 decibels, and a threshold of -30, the ducking moves towards 10
// decibels, by 0.5 in the first block.
void Mixer::PassOn(BusState& ioBus, size_t inFrames)
{
    if (ioBus.duckedFor >= 0) {
        // A bus with a higher index was passed on before, so this is its loudness in the current
        // block; one with a lower index gives that of the block before. The lower bound keeps the
        // logarithm finite.
        const float level = 20 * std::log10(std::max(buses[size_t(ioBus.duckedFor)].loudest, 0.0001f));
        const float wanted = std::clamp(level - ioBus.duckingThreshold, 0.f, DUCKED_MOST);
        ioBus.ducked += (wanted - ioBus.ducked) * (wanted > ioBus.ducked ? DUCKING_ATTACK : DUCKING_RELEASE);
    }
    // Moves on in silence too, so that the next sound doesn't start at an old volume.
    ioBus.gain.Follow(toLinear(ioBus.decibels) * toLinear(-ioBus.ducked), inFrames);
    ioBus.loudest = 0;
    if (ioBus.hasSound) {
        for (size_t i = 0; i < inFrames * 2; ++i) {
            // Left and right stand side by side, so i / 2 is the frame and both get the same gain.
            ioBus.block[i] *= ioBus.gain.now + ioBus.gain.step * float(i / 2);
            ioBus.loudest = std::max(ioBus.loudest, std::abs(ioBus.block[i]));
        }
    }
    ioBus.gain.Pass(inFrames);
}

void Mixer::Mix(float* outFrames, size_t inFrames)
{
    for (BusState& bus : buses) {
        if (std::exchange(bus.hasSound, false))
            bus.block.fill(0);
    }
    for (const auto& voice : voices) {
        BusState& bus = buses[size_t(voice->settings.bus)];
        bus.hasSound = true;
        voice->MixInto(bus.block, inFrames);
    }
    // Only now, after the last block of an ending voice has been added.
    std::erase_if(voices, [](const auto& voice) { return voice->isOver; });

    // Backwards, since each bus stands behind the one it flows into: by the time a bus is passed
    // on, everything that flows into it has been added.
    for (size_t i = buses.size() - 1; i > 0; --i) {
        PassOn(buses[i], inFrames);
        BusState& into = buses[size_t(buses[i].into)];
        if (!buses[i].hasSound)
            continue;
        into.hasSound = true;
        for (size_t value = 0; value < inFrames * 2; ++value)
            into.block[value] += buses[i].block[value];
    }
    PassOn(buses[0], inFrames);
    std::copy_n(buses[0].block.begin(), inFrames * 2, outFrames);
}

}

// inInto must be there already. The new bus then gets a higher index than its target, the order on
// which Mix relies.
AudioMixer::Bus AudioMixer::AddBus(Bus inInto)
{
    const std::scoped_lock lock(s_mixer->mutex);
    s_mixer->buses.push_back({.into = inInto});
    return Bus(s_mixer->buses.size() - 1);
}

void AudioMixer::SetDecibels(Bus inBus, float inDecibels)
{
    const std::scoped_lock lock(s_mixer->mutex);
    // Only the target changes; the gain glides there over the next blocks. A bus that doesn't
    // exist is an exception.
    s_mixer->buses.at(size_t(inBus)).decibels = inDecibels;
}

float AudioMixer::Decibels(Bus inBus)
{
    const std::scoped_lock lock(s_mixer->mutex);
    return s_mixer->buses.at(size_t(inBus)).decibels;
}

void AudioMixer::SetDucking(Bus inBus, Bus inFor, float inThresholdDecibels)
{
    const std::scoped_lock lock(s_mixer->mutex);
    BusState& bus = s_mixer->buses.at(size_t(inBus));
    bus.duckedFor = inFor;
    bus.duckingThreshold = inThresholdDecibels;
}

std::shared_ptr<AudioMixer::Voice> AudioMixer::Start(std::shared_ptr<const AudioSamples> inSamples,
                                                     const VoiceSettings& inSettings, double inSeconds)
{
    const auto voice = std::make_shared<Voice>();
    // Reads the rate before the samples are moved away in the next line.
    voice->position = inSeconds * inSamples->rate;
    voice->samples = std::move(inSamples);
    voice->settings = inSettings;
    // Puts the start into range: a looping sound of 2 seconds started at 5 begins at 1. One that
    // starts behind its end is over at once and isn't added, but the caller still gets a voice,
    // and HasEnded is true for it.
    voice->Advance(0);
    const std::scoped_lock lock(s_mixer->mutex);
    if (!voice->isOver)
        s_mixer->voices.push_back(voice);
    return voice;
}

void AudioMixer::Change(Voice& ioVoice, const VoiceSettings& inSettings)
{
    const std::scoped_lock lock(s_mixer->mutex);
    ioVoice.settings = inSettings;
}

void AudioMixer::End(Voice& ioVoice)
{
    const std::scoped_lock lock(s_mixer->mutex);
    ioVoice.isEnding = true;
}

bool AudioMixer::HasEnded(const Voice& inVoice)
{
    const std::scoped_lock lock(s_mixer->mutex);
    // True as soon as End was called, although one more block may still be heard.
    return inVoice.isEnding || inVoice.isOver;
}

double AudioMixer::Seconds(const Voice& inVoice)
{
    const std::scoped_lock lock(s_mixer->mutex);
    return inVoice.position / inVoice.samples->rate;
}

// Takes pairs of left and right, so the size must be even: a single value left over would make
// blocks of no frames, and the loop wouldn't end. 500 frames are seven blocks of 64 and one of 52.
void AudioMixer::Render(std::span<float> outFrames)
{
    const std::scoped_lock lock(s_mixer->mutex);
    for (std::span<float> rest = outFrames; !rest.empty();) {
        const size_t frames = std::min(BLOCK, rest.size() / 2);
        s_mixer->Mix(rest.data(), frames);
        rest = rest.subspan(frames * 2);
    }
    s_mixer->limiter.Pass(outFrames);
}

// Lets time pass for the voices without making sound. Positions move on and voices end as they
// would in Mix, while the gains and the buses stay as they are.
void AudioMixer::Skip(size_t inFrames)
{
    const std::scoped_lock lock(s_mixer->mutex);
    for (const auto& voice : s_mixer->voices) {
        // Before Advance, for the same reason as in MixInto.
        voice->isOver = voice->isEnding;
        voice->Advance(inFrames);
    }
    std::erase_if(s_mixer->voices, [](const auto& voice) { return voice->isOver; });
}

size_t AudioMixer::VoiceCount()
{
    const std::scoped_lock lock(s_mixer->mutex);
    return s_mixer->voices.size();
}

}
