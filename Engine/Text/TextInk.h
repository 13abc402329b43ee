#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Type.h"

namespace Engine {

// How letters are drawn, without moving any. Lengths are parts of the font size; nothing reaches further from a letter
// than an eighth of it.
struct TextInk {
    float weight = 0; // thicker or, negative, thinner
    Color outlineColor = Color::CLEAR;
    float outlineWidth = 0;
    Color shadowColor = Color::CLEAR;
    Vec2 shadowOffset;
    float shadowSoftness = 0;

    bool operator==(const TextInk&) const = default;

    RECORD(TextInk, weight, outlineColor, outlineWidth, shadowColor, shadowOffset, shadowSoftness)
};

}
