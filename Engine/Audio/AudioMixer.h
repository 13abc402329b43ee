#pragma once

#include "Engine/Audio/AudioClip.h"

namespace Engine {

// Mixes everything that plays. Sounds flow into buses, buses into other buses and at last into the output.
// All of it may be called on any thread.
class AudioMixer {
public:
    static constexpr int RATE = 44100;    // frames a second
    static constexpr float SILENCE = -80; // decibels

    using Bus = int;
    static constexpr Bus OUTPUT = 0;

    static Bus AddBus(Bus inInto = OUTPUT);
    static void SetDecibels(Bus inBus, float inDecibels);
    static float Decibels(Bus inBus);
    // Pushes the bus back while the other one is louder than this. 0: never.
    static void SetDucking(Bus inBus, Bus inFor, float inThresholdDecibels);

    // One sound on its way through the mixer.
    struct Voice;
    struct VoiceSettings {
        Bus bus = OUTPUT;
        float volume = 1;
        float pan = 0; // -1 left, 1 right
        float pitch = 1;
        bool isLooping = false;
    };
    // Starts without a click, also in the midst of the sound.
    static std::shared_ptr<Voice> Start(std::shared_ptr<const AudioSamples> inSamples, const VoiceSettings& inSettings,
                                        double inSeconds = 0);
    static void Change(Voice& ioVoice, const VoiceSettings& inSettings);
    // Fades out within a few milliseconds. From then on it counts as ended.
    static void End(Voice& ioVoice);
    static bool HasEnded(const Voice& inVoice);
    static double Seconds(const Voice& inVoice); // where it is in its sound

    // Mixes the next frames, left and right side by side.
    static void Render(std::span<float> outFrames);
    // Lets time pass as if somebody had listened.
    static void Skip(size_t inFrames);
    static size_t VoiceCount();
};

}
