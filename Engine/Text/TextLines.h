#pragma once

#include "Engine/Text/TextShaping.h"

namespace Engine {

// One line: items from begin to end. Lengths are in units of the text before it is scaled to fit.
struct TextLine {
    size_t begin = 0;
    size_t end = 0;
    float width = 0; // without spaces at its end
    float ascent = 0;
    float descent = 0;
    bool endsParagraph = false;
};

// A text cut into lines.
struct TextLines {
    static constexpr float TOLERANCE = 0.01f; // what a text may be larger than its room

    std::vector<TextLine> lines;
    float width = 0;
    float height = 0;

    // A size of 0 is without limit. Words stay whole where the room is high enough for that.
    static TextLines Cut(const TextMarkup& inMarkup, const TextShaping& inShaping, const TextStyle& inStyle,
                         Vec2 inRoom);
    // Leaves out what lies outside the box: whole lines, and what is too long of the last one.
    void Shorten(const TextMarkup& inMarkup, const TextStyle& inStyle, Vec2 inBox, float inRoomForDots);

    void Measure(const TextMarkup& inMarkup, const TextStyle& inStyle);
    // To the next line.
    static float GapAfter(const TextLine& inLine, const TextStyle& inStyle);
    // How far a run stands off its line.
    static float RiseOf(const TextRunStyle& inRun, const TextStyle& inStyle);
};

}
