/*
 * Keeps one button of a row selected, and puts off each press to the end of its frame. A press
 * only stores the button's number and takes an input lock. handlePress then selects that button,
 * tells the subscribers and lets the lock go. Selections from code pass through the same select,
 * but at once.
 */
#include "Scripts/Widgets/Toggles/MorvekTab.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Graphic.h"
#include "Scripts/Widgets/Buttons/MorvekTabButton.h"

namespace Morvek {

VIEW(MorvekTab, m_morvekTabButtonArray)

void MorvekTab::awake()
{
    // A button that is tapped in the same frame would begin its work, and the tab would then change beneath it.
    for (int i = 0; i < int(m_morvekTabButtonArray.size()); ++i) {
        answer(m_morvekTabButtonArray[size_t(i)], [this, i] {
            m_pressedId = i;
            m_locked.emplace(std::source_location::current());
        });
    }
    answer(FrameLoop::EveryEndOfFrame(), &MorvekTab::handlePress);
}

void MorvekTab::start()
{
    // Another button may have been selected before the start, and it stays. Nobody is told of this
    // first selection.
    if (!m_morvekTabButtonArray.empty() && ButtonId == 0)
        SetSelectedStatusWithoutNotify(0);
}

void MorvekTab::handlePress()
{
    // The number is taken out, so that a frame without a press finds nothing to do.
    const std::optional<int> pressed = std::exchange(m_pressedId, {});
    // select has locked the button that is selected already, so a press on it is dropped here.
    if (pressed && !m_morvekTabButtonArray[size_t(*pressed)]->IsLocked)
        SetSelectedStatus(*pressed);
    // Comes after the subscribers have run, and also when the press was dropped.
    m_locked.reset();
}

void MorvekTab::select(int inButtonId)
{
    for (int i = 0; i < int(m_morvekTabButtonArray.size()); ++i) {
        m_morvekTabButtonArray[size_t(i)]->SetSelectedStatus(i == inButtonId);
        m_morvekTabButtonArray[size_t(i)]->SetLockStatus(i == inButtonId);
    }
    ButtonId = inButtonId;
}

void MorvekTab::SetSelectedStatus(int inButtonId)
{
    select(inButtonId);
    m_onPressTabButtonSubject.Send(inButtonId);
}

void MorvekTab::SetSelectedStatusWithoutNotify(int inButtonId) { select(inButtonId); }

void MorvekTab::SetTabInteractable(int inButtonId, bool inIsInteractable)
{
    m_morvekTabButtonArray.at(size_t(inButtonId))->SetInteractable(inIsInteractable);
}

void MorvekTab::SetTabActive(int inButtonId, bool inIsActive)
{
    m_morvekTabButtonArray.at(size_t(inButtonId))->GetGameObject().SetActive(inIsActive);
}

void MorvekTab::EnableAllButtonPress(bool inIsPress)
{
    for (const Ref<MorvekTabButton>& button : m_morvekTabButtonArray) {
        for (Graphic* graphic : button->GetGameObject().GetComponentsInChildren<Graphic>(true))
            graphic->SetCatchingTouches(inIsPress);
    }
}

}
