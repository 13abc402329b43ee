/*
 * Passes a click on to the stream first, then to the calls listed in the view.
 */
#include "Engine/UI/Controls/Button.h"

namespace Engine {

VIEW(Button, m_onClick)

void Button::Click()
{
    if (!IsActiveAndEnabled() || !IsInteractable())
        return;
    m_clicked.Send();
    // Goes through a copy, as a call may change the list.
    for (const MethodCall& call : std::vector(m_onClick))
        call();
}

void Button::OnPointerClick(PointerEvent& inEvent) { Click(); }

}
