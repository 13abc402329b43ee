#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Engine.h"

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

class AudioFadeAlgorithms {
public:
    static FadeFunction GetAlgorithmByType(AudioFadeType inAudioFadeType); // none for any other number
};

// How a change of what is heard comes about: in how many seconds of game time, and along which curve. Whoever carries
// it out starts a copy of its own. Without a duration the change is instant.
class AudioFadeData {
public:
    AudioFadeData() : AudioFadeData(0, AudioFadeType::Linear) { }
    AudioFadeData(float inDuration, AudioFadeType inAudioFadeType);
    AudioFadeData(FadeFunction inFadeAlgorithm, float inDuration);

    float Duration() const { return m_duration; }
    bool IsInstant() const { return m_duration == 0; }
    // The last value was the one at the end.
    bool IsFinished() const { return m_isFinished; }

    void Start(float inFrom, float inTo);
    // For this frame.
    float GetValue();
    // Done when the time of a started one is over.
    Task<> WaitUntilFinished(CancellationToken inToken) const;

private:
    FadeFunction m_fadeAlgorithm;
    float m_duration;
    double m_startTime = 0;
    float m_from = 0;
    float m_diff = 0;
    bool m_isFinished = false;
};

}
