/*
 * Fixed text colours in two forms: Color values for a whole text, and rich-text tags for a part of
 * one. The values are built from bytes at compile time by FromBytes(). The tags write their
 * colours out again in hex, so a change to one form doesn't reach the other.
 */
#pragma once

#include "Engine/Core/Math.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Colours of texts that don't come from the palette; the tags colour a part of a text.
struct TextColorData {
    // Maps 0 to 255 onto 0 to 1, always opaque: 50 becomes about 0.196. The cast comes before the
    // division, as 50 / 255 in integers would be 0. Nothing is clamped, so the caller keeps to the
    // range.
    static constexpr Color FromBytes(int inRed, int inGreen, int inBlue)
    {
        return {float(inRed) / 255, float(inGreen) / 255, float(inBlue) / 255, 1};
    }

    // Only declared here: FromBytes() can't be used in a constant expression until the struct is
    // complete, so the definitions follow it.
    static const Color BLACK, NORMAL_BLACK, NORMAL_WHITE, NORMAL_RED, NORMAL_GREEN, NORMAL_AQUA, NORMAL_GRAY, DISABLED,
        RAID_YELLOW, REPAIR_SHORTAGE;
    static const Color PLUS_LIGHT_BLUE, PLUS_BLUE, PLUS_BLUE_BG, MINUS, MINUS_BG, MAX, MAX_LIGHT;

    // The hex digits are the bytes of PLUS_LIGHT_BLUE: e6 is 230 and fa is 250. The text goes in
    // place of {0}.
    static constexpr const char* TAG_PLUS_LIGHT_BLUE = "<color=#00e6fa>{0}</color>";
    static constexpr const char* TAG_PLUS_BLUE = "<color=#006eff>{0}</color>";
    static constexpr const char* TAG_MINUS = "<color=#ff1e1e>{0}</color>";
    static constexpr const char* TAG_MAX = "<color=#8750f5>{0}</color>";
    static constexpr const char* TAG_MAX_LIGHT = "<color=#e983ff>{0}</color>";
};

inline constexpr Color TextColorData::BLACK = FromBytes(0, 0, 0);
inline constexpr Color TextColorData::NORMAL_BLACK = FromBytes(50, 50, 50);
inline constexpr Color TextColorData::NORMAL_WHITE = FromBytes(255, 255, 255);
inline constexpr Color TextColorData::NORMAL_RED = FromBytes(255, 30, 30);
inline constexpr Color TextColorData::NORMAL_GREEN = FromBytes(30, 255, 30);
inline constexpr Color TextColorData::NORMAL_AQUA = FromBytes(77, 182, 235);
inline constexpr Color TextColorData::NORMAL_GRAY = FromBytes(219, 219, 219);
inline constexpr Color TextColorData::DISABLED = FromBytes(150, 150, 150);
inline constexpr Color TextColorData::RAID_YELLOW = FromBytes(255, 253, 51);
inline constexpr Color TextColorData::REPAIR_SHORTAGE = FromBytes(255, 0, 0);
inline constexpr Color TextColorData::PLUS_LIGHT_BLUE = FromBytes(0, 230, 250);
inline constexpr Color TextColorData::PLUS_BLUE = FromBytes(0, 110, 255);
inline constexpr Color TextColorData::PLUS_BLUE_BG = FromBytes(225, 234, 244);
inline constexpr Color TextColorData::MINUS = FromBytes(255, 30, 30);
inline constexpr Color TextColorData::MINUS_BG = FromBytes(244, 230, 225);
inline constexpr Color TextColorData::MAX = FromBytes(135, 80, 245);
inline constexpr Color TextColorData::MAX_LIGHT = FromBytes(233, 151, 255);

}
