#pragma once

#include "Engine/Text/TextLines.h"

namespace Engine {

// A laid out text: everything stands at its place in the box.
struct TextLayout::Content {
    struct Glyph {
        uint32_t id;
        Ref<Font> font;
        Vec2 pen;
        float size;
        uint16_t style;
        int character;
        bool isTurned;
    };

    void LayOut();
    void Draw(Painter& inPainter, Vec2 inOrigin, Color inTint, int inVisibleCharacters) const;

    std::string text;
    TextStyle style;
    Vec2 box;

    std::vector<TextRunStyle> runs;
    std::vector<Glyph> glyphs;
    std::vector<Rect> characters; // the whole height of their lines
    Vec2 size;
    float scale = 1;
    float letterWidth = 1; // besides the scale
    size_t lineCount = 0;
    bool isOverflowing = false;

private:
    struct Source;
    struct Place;

    Vec2 room() const;
    void fit(const TextMarkup& inMarkup, const TextShaping& inShaping, TextStyle& ioStyle);
    void placeLine(const Source& inSource, size_t inBegin, size_t inEnd, Place inPlace);
    void placeItem(const Source& inSource, size_t inItem, const Place& inPlace);
    Vec2 toBox(float inAlong, float inAcross) const;
    void drawGlyph(Painter& inPainter, const Glyph& inGlyph, Vec2 inOrigin, Color inColor, float inWeight,
                   float inSoftness) const;

    float m_acrossEnd = 0; // vertical lines are counted from the right
};

}
