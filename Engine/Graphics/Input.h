#pragma once

#include "Engine/Core/Math.h"

namespace Engine {

// clang-format off
enum class Key : uint8_t {
    None, Back, Enter, Backspace, Delete, Left, Right, Up, Down, Home, End, Tab, A, C, P, S, V, X, F1, Shift, Control,
};
// clang-format on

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
    bool isRepeated = false; // the key has been held for a while, and this is no press of its own
    bool isControlDown = false;
    bool isShiftDown = false;
    std::string text;
};

// What happened since the last frame. The window fills it, and so may tests.
namespace Input {
void Post(InputEvent inEvent);
// A window's mouse is the first finger. A press with Ctrl puts down a second one, mirrored at the screen's middle,
// until the button is released.
void PostMouse(InputEvent::Kind inKind, Vec2 inPixel, bool inIsControlDown);
std::vector<InputEvent> TakeEvents();
}

}
