/*
 * Sends synthetic sounds through the Limiter and compares what comes out with what went in. The
 * helper limited feeds the sound in uneven pieces and removes the delay, so that input and output
 * can be compared index by index. One test checks that a sudden blow is held down while the rest
 * stays as it was, the other that a steady loud tone isn't distorted.
 */
#include "Engine/Audio/Limiter.h"

#include "Engine/Audio/AudioMixer.h"

namespace Engine {
namespace {

constexpr size_t SECOND = AudioMixer::RATE;

std::vector<float> makeTone(double inFrequency, float inSize, size_t inFrames)
{
    std::vector<float> tone;
    for (size_t i = 0; i < inFrames; ++i)
        tone.insert(tone.end(), 2, inSize * float(std::sin(2 * std::numbers::pi * inFrequency * double(i) / SECOND)));
    return tone;
}

// In pieces as devices ask for them, and without the delay.
std::vector<float> limited(std::vector<float> inSound)
{
    // Silence of the length of the delay pushes the last real frames out; the same length is cut
    // from the front afterwards.
    inSound.resize(inSound.size() + Limiter::DELAY * 2);
    Limiter limiter;
    size_t frames = 1;
    // The pieces have 1, 8, 57, 400, 801 frames and so on, so a result that depends on the size of
    // a piece would show.
    for (std::span<float> rest = inSound; !rest.empty(); frames = frames * 7 % 1000 + 1) {
        const size_t piece = std::min(frames * 2, rest.size());
        limiter.Pass(rest.first(piece));
        rest = rest.subspan(piece);
    }
    inSound.erase(inSound.begin(), inSound.begin() + Limiter::DELAY * 2);
    return inSound;
}

float peakOf(std::span<const float> inSound)
{
    const auto size = [](float value) { return std::abs(value); };
    // The search compares by size but returns the value with its sign, so the sign has to be
    // removed here.
    return size(std::ranges::max(inSound, {}, size));
}

TEST(Limiter, TurnsDownWhatIsTooLoudAndNothingElse)
{
    std::vector<float> sound = makeTone(441, 0.5f, SECOND * 3);
    // The blow starts at one second on the left channel, up to 4 high, and changes its sign every
    // 30 frames while it dies down.
    for (size_t i = 0; i < SECOND / 2; ++i) // a blow on one side, out of nothing
        sound[(SECOND + i) * 2] += 4 * std::exp(-float(i) / 1500) * (i % 60 < 30 ? 1.f : -1.f);
    const std::vector<float> heard = limited(sound);
    EXPECT_LE(peakOf(heard), Limiter::HIGHEST + 0.0001f);
    EXPECT_GT(peakOf(heard), Limiter::HIGHEST * 0.95f);

    // The limiter may turn down as early as its delay lets it look ahead. Up to there the sound
    // must be unchanged to the bit.
    const size_t before = SECOND - Limiter::DELAY;
    EXPECT_TRUE(std::equal(heard.begin(), heard.begin() + ptrdiff_t(before * 2), sound.begin()));
    // The index counts values, two per frame, so this begins at two seconds.
    for (size_t i = SECOND * 4; i < sound.size(); ++i)
        ASSERT_NEAR(heard[i], sound[i], 0.01) << "a second later";
}

TEST(Limiter, ALoudToneStaysPure)
{
    for (const double frequency : {50., 441., 5000.}) {
        const std::vector<float> heard = limited(makeTone(frequency, 3, SECOND * 2));
        // What is left when the tone itself is taken out of the second second.
        double sine = 0, cosine = 0, whole = 0;
        // Over a whole second these sums give the sine and cosine parts of the tone, and whole
        // gives the square of its height if it is pure. What whole has beyond the tone is
        // distortion, which must stay below one percent. The first second is left out so that the
        // limiter can settle.
        for (size_t i = SECOND; i < SECOND * 2; ++i) {
            const double angle = 2 * std::numbers::pi * frequency * double(i) / SECOND;
            sine += heard[i * 2] * std::sin(angle) * 2 / SECOND;
            cosine += heard[i * 2] * std::cos(angle) * 2 / SECOND;
            whole += heard[i * 2] * heard[i * 2] * 2 / SECOND;
        }
        const double tone = sine * sine + cosine * cosine;
        EXPECT_GT(std::sqrt(tone), 0.8) << frequency;
        EXPECT_LT(std::sqrt(std::max(whole - tone, 0.) / tone), 0.01) << frequency;
    }
}

}
}
