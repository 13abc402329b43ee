#pragma once

#include "Engine/UI/Controls/Toggle.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Stands after a toggle on its object, and tells of the click that switched it on: not of later ones while it stays on.
class ToggleEvent final : public Component, public IPointerClick {
    COMPONENT(ToggleEvent, Component)
public:
    const Observable<Unit>& ClickEvent() const { return m_clickEvent; }
    void SetEvent(Object& inOwner, std::function<void()> inAction);
    // Tells of it now, if the toggle is on and can be used.
    void Invoke();
    // Once it was off, the next click counts again.
    void IsOnCheck(bool inIsOn) { m_eventFlag = m_eventFlag || !inIsOn; }

    void OnPointerClick(PointerEvent& inEvent) override;

protected:
    void start() override;

private:
    bool isUsable() const { return m_toggle->IsInteractableSelf() && m_toggle->IsOn(); }

    Ref<Toggle> m_toggle;
    bool m_eventFlag = true;
    Subject<> m_clickEvent;
};

}
