#include "Engine/Graphics/Input.h"

#include "Engine/Core/Static.h"
#include "Engine/Graphics/Window.h"

namespace Engine {

namespace {
Static<std::vector<InputEvent>> s_events;
}

void Input::Post(InputEvent inEvent) { s_events->push_back(std::move(inEvent)); }

std::vector<InputEvent> Input::TakeEvents()
{
    Window::TakeEvents();
    return std::exchange(*s_events, {});
}

}
