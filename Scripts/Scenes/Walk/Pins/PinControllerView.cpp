/*
 * Hands out the clicks of the screen button and switches its whole game object, so that it takes
 * taps only while active.
 */
#include "Scripts/Scenes/Walk/Pins/PinControllerView.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"

namespace Morvek {

VIEW(PinControllerView, m_screenButton)

const Observable<Unit>& PinControllerView::ScreenButtonOnClickObservable() const { return m_screenButton->Clicked(); }

void PinControllerView::ToggleScreenButtonActive(bool inIsActive)
{
    m_screenButton->GetGameObject().SetActive(inIsActive);
}

}
