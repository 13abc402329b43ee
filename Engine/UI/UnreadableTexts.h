#pragma once

#include "Engine/Core/Math.h"

namespace Engine {

class Text;

inline constexpr float READING_SIZE = 13; // the smallest font size that a phone shows legibly

std::vector<Text*> ShownTexts(); // that are active and not wholly faded
// Where the middles of its letters stand on the screen, in pixels, without those that a window hides.
std::vector<Vec2> LettersOnScreen(Text& inText);
// Those that don't fit their rectangle, that a window cuts off where nobody can scroll, or that are smaller than that,
// a line for each: where it stands, and what is wrong.
std::vector<std::string> FindUnreadableTexts();

}
