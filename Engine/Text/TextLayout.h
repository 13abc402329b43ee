#pragma once

#include "Engine/Text/Font.h"
#include "Engine/Text/TextInk.h"

namespace Engine {

class Painter;

enum class TextAlign : uint8_t { Left, Centre, Right, Justified };

enum class TextAlignVertical : uint8_t { Top, Middle, Bottom };

enum class TextOverflow : uint8_t { Overflow, Ellipsis, Truncate };

struct TextStyle {
    Ref<Font> font;
    float size = 24;
    float minSize = 0; // below `size`: the text shrinks down to this until it fits
    // What it gives before it shrinks: how much its letters may narrow, in percent, and how much closer its lines may
    // come, as a spacing.
    float widthAdjustment = 0;
    float lineSpacingAdjustment = 0;
    Color color = Color::WHITE;
    bool isBold = false;
    bool isItalic = false;
    bool isVertical = false; // lines from top to bottom, the next one to the left
    bool hasTags = true;
    bool isWrapped = true;
    bool hasEvenDigits = false; // all as wide as the 8, so that a number that counts stands still
    TextAlign align = TextAlign::Left;
    TextAlignVertical alignVertical = TextAlignVertical::Top;
    TextOverflow overflow = TextOverflow::Overflow;
    float characterSpacing = 0; // all spacings in hundredths of the font size
    float wordSpacing = 0;      // more at blanks
    float lineSpacing = 0;
    float paragraphSpacing = 0; // more where a line break ends the line
    float wrappingRatio = 0;    // the part of a justified line's free room that goes between letters, not words
    TextInk ink;

    bool operator==(const TextStyle&) const = default;
};

// A styled text laid out in a box. The box's upper left corner is the origin, y points up.
//
// Tags: <b> <i> <color=#rrggbb> <alpha=#aa> <size=30> <size=150%> <size=+4> <align=center> <space=10> <cspace=2>
// <voffset=0.5em> <nobr> <br>, and reading aids as <ruby=reading>base</ruby>. What is no tag is shown as it stands.
class TextLayout {
public:
    TextLayout();
    ~TextLayout();

    // Lays out anew only if something differs. A size of 0 is without limit.
    void Set(const std::string& inText, const TextStyle& inStyle, Vec2 inBox);
    // How large the text would be within that width, without laying this one out anew.
    static Vec2 Measure(const std::string& inText, const TextStyle& inStyle, float inMaxWidth = 0);

    Vec2 Size() const;          // of the ink's lines
    float FontSize() const;     // after shrinking
    bool IsOverflowing() const; // not everything fits the box
    int LineCount() const;
    int CharacterCount() const; // shown characters: without tags, with spaces and readings
    Rect CharacterRect(int inIndex) const;
    // Where a caret stands before that character, as high as its line; after the last one at the count.
    Rect CaretRect(int inIndex) const;
    int CharacterAt(Vec2 inPoint) const; // the caret index nearest to it

    // In the painter's transform, with the box's upper left corner at `inOrigin`.
    void Draw(Painter& inPainter, Vec2 inOrigin, Color inTint = Color::WHITE,
              int inVisibleCharacters = std::numeric_limits<int>::max()) const;

private:
    struct Content;
    std::unique_ptr<Content> m_content;
};

}
