#pragma once

#include "Engine/UI/Controls/Selectable.h"
#include "Engine/UI/Pointer/EventSystem.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// A button or a toggle that hears the first finger only. It lets go when that slides off, and is pressed again when it
// comes back.
template<std::derived_from<Selectable> Control>
class FirstFinger : public Control {
public:
    void OnPointerDown(PointerEvent& inEvent) override
    {
        if (inEvent.IsPrimary())
            Control::OnPointerDown(inEvent);
    }
    void OnPointerUp(PointerEvent& inEvent) override
    {
        if (!inEvent.IsPrimary())
            return;
        m_isSelecting = false;
        Control::OnPointerUp(inEvent);
    }
    void OnPointerEnter(PointerEvent& inEvent) override
    {
        if (!inEvent.IsPrimary())
            return;
        Control::OnPointerEnter(inEvent);
        if (m_isSelecting && this->IsInteractable())
            Control::OnPointerDown(inEvent);
    }
    void OnPointerExit(PointerEvent& inEvent) override
    {
        if (!inEvent.IsPrimary())
            return;
        Control::OnPointerExit(inEvent);
        if (!this->IsPressed() || !this->IsInteractable())
            return;
        m_isSelecting = true;
        Control::OnPointerUp(inEvent);
        EventSystem::Select(nullptr);
    }
    void OnPointerClick(PointerEvent& inEvent) override
    {
        if (inEvent.IsPrimary())
            Control::OnPointerClick(inEvent);
    }

protected:
    void onDisable() override
    {
        m_isSelecting = false; // it won't hear of the finger any more
        Control::onDisable();
    }

private:
    bool m_isSelecting = false; // the finger that pressed it has slid off and may come back
};

}
