#pragma once

#include "Engine/Text/FontFace.h"
#include "Engine/Text/TextMarkup.h"

namespace Engine {

// Where the glyphs of a text come from, before it is cut into lines.
struct TextShaping {
    struct Glyph {
        uint32_t id;
        Ref<Font> font;
        Vec2 offset;   // from its item's place, in units
        bool isTurned; // lies on its side in a vertical line
    };

    std::vector<Glyph> glyphs;
    std::vector<uint32_t> firstGlyphs; // of each item, and the end
    std::vector<bool> canBreakBefore;  // each item
    std::vector<bool> beginsPhrase;    // where a break splits no word

    // Also fills in how far each item advances.
    static TextShaping Make(TextMarkup& ioMarkup, const TextStyle& inStyle);
};

}
