#pragma once

#include "Engine/Core/Math.h"

namespace Engine {

enum class Key : uint8_t { None, Back, Enter, Backspace, Delete, Left, Right, Up, Down, Home, End, Tab, A, C, V, X };

// One thing that a finger, a mouse or a keyboard did.
struct InputEvent {
    enum class Kind : uint8_t {
        Down,
        Move,
        Up,
        Cancel, // the finger is gone without an Up
        Wheel,
        KeyDown,
        KeyUp,
        Text,        // characters that were typed
        Composition, // characters that are still being composed; they replace the last ones
    };

    Kind kind = Kind::Down;
    int pointer = 0; // fingers count from 0; a phone knows no mouse, so the window's mouse is the first finger
    Vec2 position;   // on the screen in pixels, from the lower left
    Vec2 wheel;
    Key key = Key::None;
    bool isControlDown = false;
    bool isShiftDown = false;
    std::string text;
};

// What happened since the last frame. The window fills it, and so may tests.
namespace Input {
void Post(InputEvent inEvent);
std::vector<InputEvent> TakeEvents();
}

}
