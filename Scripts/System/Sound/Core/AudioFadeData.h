#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The value, after `t` of `d` seconds, of a movement that starts at `b` and changes by `c` in all.
using FadeFunction = float (*)(float t, float b, float c, float d);

// clang-format off
enum class AudioFadeType {
    Linear,
    EaseInQuad, EaseOutQuad, EaseInOutQuad,
    EaseInCubic, EaseOutCubic, EaseInOutCubic,
    EaseInQuart, EaseOutQuart, EaseInOutQuart,
    EaseInQuint, EaseOutQuint, EaseInOutQuint,
    EaseInSine, EaseOutSine, EaseInOutSine,
    EaseInExpo, EaseOutExpo, EaseInOutExpo,
    EaseInCirc, EaseOutCirc, EaseInOutCirc,
};
// clang-format on

// The curves of AudioFadeType. Any other function of the kind will do as well.
class AudioFadeAlgorithms {
public:
    // clang-format off
    static const FadeFunction LINEAR,
        EASE_IN_QUAD, EASE_OUT_QUAD, EASE_IN_OUT_QUAD,
        EASE_IN_CUBIC, EASE_OUT_CUBIC, EASE_IN_OUT_CUBIC,
        EASE_IN_QUART, EASE_OUT_QUART, EASE_IN_OUT_QUART,
        EASE_IN_QUINT, EASE_OUT_QUINT, EASE_IN_OUT_QUINT,
        EASE_IN_SINE, EASE_OUT_SINE, EASE_IN_OUT_SINE,
        EASE_IN_EXPO, EASE_OUT_EXPO, EASE_IN_OUT_EXPO,
        EASE_IN_CIRC, EASE_OUT_CIRC, EASE_IN_OUT_CIRC;
    // clang-format on

    static FadeFunction GetAlgorithmByType(AudioFadeType inAudioFadeType); // none for any other number
};

// How a change of what is heard comes about: in how many seconds of game time, and along which curve. Whoever carries
// it out starts a copy of its own. Without a duration the change is instant.
class AudioFadeData {
public:
    static const AudioFadeData ZERO; // instant, as is a new one
    AudioFadeData() : AudioFadeData(0, AudioFadeType::Linear) { }
    AudioFadeData(float inDuration, AudioFadeType inAudioFadeType);
    AudioFadeData(FadeFunction inFadeAlgorithm, float inDuration);

    float Duration() const { return m_duration; }
    bool IsInstant() const { return m_duration == 0; }
    // The last value was the one at the end.
    bool IsFinished() const { return m_isFinished; }

    // The same change, not started.
    AudioFadeData Clone() const { return {m_fadeAlgorithm, m_duration}; }

    void Start(float inFrom, float inTo);
    // For this frame.
    float GetValue();
    // Done when the time of a started one is over. It has to live that long.
    Task<> WaitUntilFinished(CancellationToken inToken) &;

private:
    FadeFunction m_fadeAlgorithm;
    float m_duration;
    double m_startTime = 0;
    float m_from = 0;
    float m_diff = 0;
    bool m_isFinished = false;
};

}
