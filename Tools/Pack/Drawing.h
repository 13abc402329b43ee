#pragma once

#include "Engine/Core/Bytes.h"

namespace Pack {

// What is wrong with the text of a drawing, and in which of its lines, if that is known.
struct BadDrawing final : std::runtime_error {
    BadDrawing(const std::string& inText, int inLine) : std::runtime_error(inText), line(inLine) { }
    int line;
};

// The picture of an SVG text as a PNG, so many times as large as the drawing says.
Engine::Bytes DrawSvg(std::string_view inSvg, double inZoom = 1);

// The same with a palette of at most 256 colours, which flat colours bear well and which takes a third of the room.
Engine::Bytes DrawSvgWithPalette(std::string_view inSvg);

}
