/*
 * Gathers input events in one list, which TakeEvents hands over and empties after asking the
 * window for its own. PostMouse turns the mouse into one finger, or into two.
 */
#include "Engine/Graphics/Input.h"

#include "Engine/Core/Static.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Graphics/Window.h"

namespace Engine {

namespace {
Static<std::vector<InputEvent>> s_events;
Static<bool> s_hasMirroredFinger;
}

void Input::Post(InputEvent inEvent) { s_events->push_back(std::move(inEvent)); }

void Input::PostMouse(InputEvent::Kind inKind, Vec2 inPixel, bool inIsControlDown)
{
    using Kind = InputEvent::Kind;
    if (inKind == Kind::Down)
        *s_hasMirroredFinger = inIsControlDown;
    const Vec2 mirrored = Screen::Size() - inPixel;
    // Clearing the flag here also keeps the last lines from posting an Up for the second finger.
    if (inKind == Kind::Up && std::exchange(*s_hasMirroredFinger, false))
        Post({.kind = Kind::Cancel, .pointer = 1, .position = mirrored}); // lifted, it would click what lies there
    Post({.kind = inKind, .position = inPixel});
    if (*s_hasMirroredFinger)
        Post({.kind = inKind, .pointer = 1, .position = mirrored});
}

std::vector<InputEvent> Input::TakeEvents()
{
    Window::TakeEvents();
    return std::exchange(*s_events, {});
}

}
