#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
}

namespace Morvek {

class CheckBoxToggle;

// A check box under a button that also covers its words. View: Controls/CheckBoxTextButton.
class CheckBoxTextButton final : public Component {
    COMPONENT(CheckBoxTextButton, Component)
public:
    const Observable<bool>& OnCheckObservable() const { return m_checkSubject; } // what the player did, not SetCheck
    void SetCheck(bool inIsOn);
    void SetInteractable(bool inIsInteractable);

protected:
    void awake() override;

private:
    Ref<Button> m_checkButton;
    Ref<CheckBoxToggle> m_checkBoxToggle;
    Subject<bool> m_checkSubject;
};

}
