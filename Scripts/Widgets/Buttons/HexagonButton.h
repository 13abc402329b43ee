#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
}

namespace Morvek {

class MorvekText;

// A six-sided button whose label turns grey while it can't be pressed. View: Controls/HexagonButton.
class HexagonButton final : public Component {
    COMPONENT(HexagonButton, Component)
public:
    const Observable<Unit>& OnClickObservable() const;
    void SetInteractable(bool inIsInteractable);
    void SetText(std::string_view inText);

private:
    Ref<Button> m_hexagonButton;
    Ref<MorvekText> m_hexagonText;
};

}
