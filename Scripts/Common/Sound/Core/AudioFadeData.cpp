/*
 * Finds the curve for a fade type and computes a fade's value from game time. Start records the
 * two ends and the moment; each GetValue turns the time since then into a progress from 0 to 1,
 * sends it through the curve and notes whether the end is reached. Start has to come before
 * GetValue.
 */
#include "Scripts/Common/Sound/Core/AudioFadeData.h"

#include "Engine/Core/Time.h"

namespace Morvek {

namespace {

// Each family is one curve from 0 to 1 that begins gently. Turned round it ends gently; both halves together do both.
template<int Power>
float power(float x)
{
    // Multiplies Power - 1 times: power<3>(0.5) is 0.125.
    float result = x;
    for (int i = 1; i < Power; ++i)
        result *= x;
    return result;
}
float sine(float x) { return 1 - float(std::cos(double(x) * std::numbers::pi / 2)); }
float expo(float x) { return float(std::exp2(10 * double(x - 1))); } // begins at 1/1024, not at 0
float circ(float x) { return 1 - std::sqrt(1 - x * x); }

using Curve = float (*)(float);

template<Curve In>
float easeIn(float t, float b, float c, float d)
{
    return b + c * In(t / d);
}
template<Curve In>
float easeOut(float t, float b, float c, float d)
{
    // With power<2>, a quarter of the time gives 1 - 0.75 * 0.75 = 0.4375 of the way.
    return b + c * (1 - In(1 - t / d));
}
template<Curve In>
float easeInOut(float t, float b, float c, float d)
{
    // Runs from 0 to 2, one unit for each half. With power<2>, a quarter of the time gives 0.125
    // of the way and three quarters give 0.875.
    const float u = t / (0.5f * d);
    return b + c * (u < 1 ? 0.5f * In(u) : 1 - 0.5f * In(2 - u));
}
float linear(float t, float b, float c, float d) { return t * c / d + b; }

// clang-format off
constexpr FadeFunction ALGORITHMS[] = {
    linear,
    easeIn<power<2>>, easeOut<power<2>>, easeInOut<power<2>>,
    easeIn<power<3>>, easeOut<power<3>>, easeInOut<power<3>>,
    easeIn<power<4>>, easeOut<power<4>>, easeInOut<power<4>>,
    easeIn<power<5>>, easeOut<power<5>>, easeInOut<power<5>>,
    easeIn<sine>, easeOut<sine>, easeInOut<sine>,
    easeIn<expo>, easeOut<expo>, easeInOut<expo>,
    easeIn<circ>, easeOut<circ>, easeInOut<circ>,
};
// clang-format on

}

FadeFunction AudioFadeAlgorithms::GetAlgorithmByType(AudioFadeType inAudioFadeType)
{
    // Indexes the table, whose order must therefore match AudioFadeType. A negative number becomes
    // a huge one here and is refused too.
    const size_t number = size_t(inAudioFadeType);
    return number < std::size(ALGORITHMS) ? ALGORITHMS[number] : nullptr;
}

AudioFadeData::AudioFadeData(float inDuration, AudioFadeType inAudioFadeType)
    : AudioFadeData(AudioFadeAlgorithms::GetAlgorithmByType(inAudioFadeType), inDuration)
{
}

AudioFadeData::AudioFadeData(FadeFunction inFadeAlgorithm, float inDuration)
    : m_fadeAlgorithm(inFadeAlgorithm), m_duration(inDuration)
{
}

void AudioFadeData::Start(float inFrom, float inTo)
{
    m_from = inFrom;
    m_diff = inTo - inFrom;
    m_isFinished = false;
    m_startTime = Time::Scaled();
}

float AudioFadeData::GetValue()
{
    // Without a duration the progress is 1 at once, which also avoids dividing by zero. A linear
    // fade from 0.8 to 0.2 over 2 seconds gives 0.65 after half a second.
    const float progress = m_duration > 0 ? std::min(float(Time::Scaled() - m_startTime) / m_duration, 1.f) : 1.f;
    m_isFinished = progress >= 1;
    return m_fadeAlgorithm(progress, m_from, m_diff, 1);
}

Task<> AudioFadeData::WaitUntilFinished(CancellationToken inToken) const
{
    if (m_isFinished)
        return {};
    // Works on a copy, so this object's own flag stays as it is and the task doesn't depend on its
    // lifetime.
    const auto isFinished = [fade = *this]() mutable {
        fade.GetValue();
        return fade.IsFinished();
    };
    return WaitUntil(isFinished, std::move(inToken));
}

}
