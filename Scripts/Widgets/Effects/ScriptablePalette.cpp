/*
 * Draws colours at random around a key colour. The key is turned into hue, saturation and value,
 * each part is drawn within its range, and the result is turned back into an opaque colour.
 */
#include "Scripts/Widgets/Effects/ScriptablePalette.h"

#include "Engine/Core/Random.h"
#include "Engine/Views/DataFile.h"

namespace Morvek {

namespace {

[[maybe_unused]] const bool s_readsPalettes = AssetKinds::Register("randompalette", ReadDataAsset<ScriptablePalette>);

struct Hsv {
    float hue, saturation, value;
};

Hsv toHsv(Color inColor)
{
    const auto [r, g, b, alpha] = inColor;
    const float value = std::max({r, g, b});
    const float chroma = value - std::min({r, g, b});
    // Grey has no hue, and the divisions below would be by zero.
    if (chroma == 0)
        return {0, 0, value};
    // This may be negative: red 1, green 0, blue 0.5 gives -0.5, a hue of -1/12, which toColor
    // wraps round.
    const float sixths = value == r ? (g - b) / chroma : value == g ? 2 + (b - r) / chroma : 4 + (r - g) / chroma;
    return {sixths / 6, chroma / value, value};
}

Color toColor(Hsv inColor)
{
    const auto channel = [&inColor](float offset) {
        // For pure red, offset 5 is clamped to 0 and gives the full value, while offsets 3 and 1
        // reach 1 and give none.
        const float sixths = std::fmod(offset + (inColor.hue - std::floor(inColor.hue)) * 6, 6.f);
        return inColor.value * (1 - inColor.saturation * std::clamp(std::min(sixths, 4 - sixths), 0.f, 1.f));
    };
    return {channel(5), channel(3), channel(1), 1};
}

float drawPart(float inCentre, float inRange)
{
    // A centre of 0.9 with a range of 0.2 draws from 0.7 to 1.
    return Random::Range(std::clamp(inCentre - inRange, 0.f, 1.f), std::clamp(inCentre + inRange, 0.f, 1.f));
}

}

void ScriptablePalette::GeneratePalette()
{
    const Hsv key = toHsv(m_settings.keyColor);
    m_colors.clear();
    for (int i = 0; i < m_settings.numColors; ++i) {
        m_colors.push_back(toColor({Random::Range(key.hue - m_settings.hueRange, key.hue + m_settings.hueRange),
                                    drawPart(key.saturation, m_settings.saturationRange),
                                    drawPart(key.value, m_settings.valueRange)}));
    }
}

}
