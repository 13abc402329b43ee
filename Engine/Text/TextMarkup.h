#pragma once

#include "Engine/Text/TextLayout.h"

namespace Engine {

// How a stretch of text differs from the rest. Lengths are in units.
struct TextRunStyle {
    float size = 0;
    std::optional<Color> color;
    float alpha = 1;
    bool isBold = false;
    bool isItalic = false;
    float rise = 0;
    float spacing = 0; // after each character
    TextAlign align = TextAlign::Left;
    int unbroken = 0; // characters with the same number, other than 0, stay on one line
};

// A character, or something that takes its place in the line.
struct TextItem {
    static constexpr char32_t GAP = 0;

    char32_t code = GAP;
    uint16_t style = 0;
    int character = -1; // its number among the shown ones; gaps have none
    float advance = 0;
};

// A text with its tags read.
struct TextMarkup {
    // A reading above its base: numbers of items. The gaps get their widths when both have been measured.
    struct Ruby {
        size_t gapBefore;
        size_t gapBack;
        size_t gapAfter;
    };

    std::vector<TextItem> items;
    std::vector<TextRunStyle> styles;
    std::vector<Ruby> rubies;
    int characterCount = 0;

    static TextMarkup Read(std::string_view inText, const TextStyle& inStyle);
};

}
