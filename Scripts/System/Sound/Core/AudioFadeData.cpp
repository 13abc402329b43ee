/*
 * Turns elapsed game time into the values of a fade. Three templates make the gentle start, the
 * gentle end and both from one base function, and a table finds the finished curve for an
 * AudioFadeType. Start sets the range and the clock; GetValue then reads the clock, and also sets
 * the finished flag on which WaitUntilFinished depends.
 */
#include "Scripts/System/Sound/Core/AudioFadeData.h"

#include "Engine/Core/Time.h"

namespace Morvek {

namespace {

// Each family is one curve from 0 to 1 that begins gently. Turned round it ends gently; both halves together do both.
template<int Power>
float power(float x)
{
    float result = x;
    for (int i = 1; i < Power; ++i)
        result *= x;
    return result;
}
float sine(float x) { return 1 - float(std::cos(double(x) * std::numbers::pi / 2)); }
float expo(float x) { return float(std::exp2(10 * double(x - 1))); } // begins at 1/1024, not at 0
// A quarter of a circle: 0.6 gives 1 - 0.8 = 0.2.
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
    // The base curve run backwards. With power<2>, a quarter of the time gives 1 - 0.75 * 0.75 =
    // 0.4375 of the change, where easeIn gives 0.0625.
    return b + c * (1 - In(1 - t / d));
}
template<Curve In>
float easeInOut(float t, float b, float c, float d)
{
    // Runs from 0 to 2, one whole curve at half height for each half. With power<2>, three
    // quarters of the time give u = 1.5 and 1 - 0.5 * 0.25 = 0.875.
    const float u = t / (0.5f * d);
    return b + c * (u < 1 ? 0.5f * In(u) : 1 - 0.5f * In(2 - u));
}
float linear(float t, float b, float c, float d) { return t * c / d + b; }

}

using Curves = AudioFadeAlgorithms;
const FadeFunction Curves::LINEAR = linear;
const FadeFunction Curves::EASE_IN_QUAD = easeIn<power<2>>;
const FadeFunction Curves::EASE_OUT_QUAD = easeOut<power<2>>;
const FadeFunction Curves::EASE_IN_OUT_QUAD = easeInOut<power<2>>;
const FadeFunction Curves::EASE_IN_CUBIC = easeIn<power<3>>;
const FadeFunction Curves::EASE_OUT_CUBIC = easeOut<power<3>>;
const FadeFunction Curves::EASE_IN_OUT_CUBIC = easeInOut<power<3>>;
const FadeFunction Curves::EASE_IN_QUART = easeIn<power<4>>;
const FadeFunction Curves::EASE_OUT_QUART = easeOut<power<4>>;
const FadeFunction Curves::EASE_IN_OUT_QUART = easeInOut<power<4>>;
const FadeFunction Curves::EASE_IN_QUINT = easeIn<power<5>>;
const FadeFunction Curves::EASE_OUT_QUINT = easeOut<power<5>>;
const FadeFunction Curves::EASE_IN_OUT_QUINT = easeInOut<power<5>>;
const FadeFunction Curves::EASE_IN_SINE = easeIn<sine>;
const FadeFunction Curves::EASE_OUT_SINE = easeOut<sine>;
const FadeFunction Curves::EASE_IN_OUT_SINE = easeInOut<sine>;
const FadeFunction Curves::EASE_IN_EXPO = easeIn<expo>;
const FadeFunction Curves::EASE_OUT_EXPO = easeOut<expo>;
const FadeFunction Curves::EASE_IN_OUT_EXPO = easeInOut<expo>;
const FadeFunction Curves::EASE_IN_CIRC = easeIn<circ>;
const FadeFunction Curves::EASE_OUT_CIRC = easeOut<circ>;
const FadeFunction Curves::EASE_IN_OUT_CIRC = easeInOut<circ>;

// The enumerator's number is the index in CURVES, so both must keep the same order: EaseOutQuad is
// 2 and finds EASE_OUT_QUAD. A negative number becomes a huge size_t and fails the range check
// too.
FadeFunction AudioFadeAlgorithms::GetAlgorithmByType(AudioFadeType inAudioFadeType)
{
    // clang-format off
    static constexpr const FadeFunction* CURVES[] {
        &LINEAR,
        &EASE_IN_QUAD, &EASE_OUT_QUAD, &EASE_IN_OUT_QUAD,
        &EASE_IN_CUBIC, &EASE_OUT_CUBIC, &EASE_IN_OUT_CUBIC,
        &EASE_IN_QUART, &EASE_OUT_QUART, &EASE_IN_OUT_QUART,
        &EASE_IN_QUINT, &EASE_OUT_QUINT, &EASE_IN_OUT_QUINT,
        &EASE_IN_SINE, &EASE_OUT_SINE, &EASE_IN_OUT_SINE,
        &EASE_IN_EXPO, &EASE_OUT_EXPO, &EASE_IN_OUT_EXPO,
        &EASE_IN_CIRC, &EASE_OUT_CIRC, &EASE_IN_OUT_CIRC,
    };
    // clang-format on
    const size_t number = size_t(inAudioFadeType);
    return number < std::size(CURVES) ? *CURVES[number] : nullptr;
}

const AudioFadeData AudioFadeData::ZERO;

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
    // Capped at 1 so that a late frame does not overshoot: 3 of 2 seconds count as 1, half a
    // second as 0.25. Without a duration the fade is over at once and nothing is divided by zero.
    const float progress = m_duration > 0 ? std::min(float(Time::Scaled() - m_startTime) / m_duration, 1.f) : 1.f;
    m_isFinished = progress >= 1;
    return m_fadeAlgorithm(progress, m_from, m_diff, 1);
}

Task<> AudioFadeData::WaitUntilFinished(CancellationToken inToken) &
{
    if (m_isFinished)
        return {};
    // Only GetValue sets the flag to true, so the wait calls it itself; a fade whose values nobody
    // reads would otherwise never end.
    const auto isFinished = [this] {
        GetValue();
        return m_isFinished;
    };
    return WaitUntil(isFinished, std::move(inToken));
}

}
