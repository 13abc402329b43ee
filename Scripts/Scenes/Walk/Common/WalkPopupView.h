/*
 * Declares a component that offers its close buttons as a single stream, so a popup subscribes
 * once however many buttons the view has.
 */
#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Button;
}

namespace Morvek {

// For popups that several buttons close.
class WalkPopupView final : public Component {
    COMPONENT(WalkPopupView, Component)
public:
    // Handed out as an Observable, so sending stays with the view.
    const Observable<Unit>& CloseObservable() const { return m_closeSubject; }
    void ToggleCloseButtons(bool inIsInteractable);

protected:
    void awake() override;

private:
    std::vector<Ref<Button>> m_closeButtonArray;
    Subject<> m_closeSubject;
};

}
