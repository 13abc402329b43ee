/*
 * Joins the clicks of all the close buttons into one stream, and switches those buttons on or off
 * together.
 */
#include "Scripts/Scenes/Walk/Common/WalkPopupView.h"

#include "Engine/UI/Controls/Button.h"

namespace Morvek {

VIEW(WalkPopupView, m_closeButtonArray)

void WalkPopupView::awake()
{
    for (const Ref<Button>& button : m_closeButtonArray)
        answer(button, [this] { m_closeSubject.Send(); });
}

void WalkPopupView::ToggleCloseButtons(bool inIsInteractable)
{
    for (const Ref<Button>& button : m_closeButtonArray)
        button->SetInteractable(inIsInteractable);
}

}
