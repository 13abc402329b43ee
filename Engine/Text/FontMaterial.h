#pragma once

#include "Engine/Core/Type.h"
#include "Engine/Text/Font.h"

namespace Engine {

// How the letters of all texts that share it look. A ".fontmaterial" file has a field and its value on each line.
class FontMaterial final : public Object {
public:
    // Lengths are parts of the font size. Nothing reaches further from the ink than an eighth of it.
    struct Look {
        OptionalRef<Font> font; // none: each text keeps its own
        float weight = 0;       // thicker or, negative, thinner
        Color outlineColor = Color::CLEAR;
        float outlineWidth = 0;
        Color shadowColor = Color::CLEAR;
        Vec2 shadowOffset;
        float shadowSoftness = 0;

        RECORD(Look, font, weight, outlineColor, outlineWidth, shadowColor, shadowOffset, shadowSoftness)
    };

    explicit FontMaterial(Look inLook) : look(std::move(inLook)) { }

    const Look look;
};

}
