#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
}

namespace Morvek {

// The whole screen as one button, while a pin's animation waits for a tap.
class PinControllerView final : public Component {
    COMPONENT(PinControllerView, Component)
public:
    const Observable<Unit>& ScreenButtonOnClickObservable() const;
    void ToggleScreenButtonActive(bool inIsActive);

private:
    Ref<Button> m_screenButton;
};

}
