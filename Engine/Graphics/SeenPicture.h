#pragma once

#include "Engine/Core/Math.h"

namespace Engine {

// The screen as its player sees it, who holds the phone so that the interface stands upright. Both sides count in
// pixels of the screen from the lower left, a window in its own units from the upper left.
struct SeenPicture {
    Vec2 screen;   // its size
    int turns = 0; // quarter turns of the interface on it, counter-clockwise

    Vec2 Size() const;
    bool IsUpright() const { return Size().y > Size().x; }
    Vec2 FromScreen(Vec2 inPixel) const;
    Vec2 ToScreen(Vec2 inPoint) const;

    // Where it lies in a window of this size: in the middle, as large as fits.
    Rect PlaceIn(Vec2 inWindow) const;
    Vec2 FromWindow(Vec2 inPoint, Vec2 inWindow) const; // to the screen
    Rect ToWindow(const Rect& inPixels, Vec2 inWindow) const;
};

// How large a window opens that shows a picture of this size. A display with very fine pixels enlarges it, or it would
// be tiny there, but never by little, which would only blur the letters. A small display makes it smaller.
Vec2 SizeOnDisplay(Vec2 inSize, Vec2 inRoom);

// Where a window of this size and with this centre is wholly visible: moved and made smaller no more than it must.
Rect FitWindow(Vec2 inSize, Vec2 inCentre, const Rect& inRoom);

}
