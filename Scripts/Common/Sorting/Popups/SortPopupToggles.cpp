/*
 * Wraps the engine's toggle for the sort popups, and binds the value that each kind of toggle
 * stands for.
 */
#include "Scripts/Common/Sorting/Popups/SortPopupToggles.h"

#include "Engine/UI/Controls/Toggle.h"

namespace Morvek {

VIEW(AbstractSortPopupToggle, m_toggle)
VIEW(SwordSortPopupToggle, m_sortType)
VIEW(OtherSortPopupToggle, m_sortType)
VIEW(DisplayOrderSortPopupToggle, m_sortType)
VIEW(EquipSortPopupToggle, m_sortType)
VIEW(EquipRankSortPopupToggle, m_sortType)
VIEW(HorseSortPopupToggle, m_sortType)

const Observable<bool>& AbstractSortPopupToggle::OnToggleValueChangedObservable() const { return m_toggle->Changed(); }

void AbstractSortPopupToggle::SetToggle(bool inIsOn, bool inIsNotified)
{
    // This is what lets locked toggles keep their state when UpdateSort sets the whole group.
    if (!IsInteractable())
        return;
    if (inIsNotified)
        m_toggle->SetOn(inIsOn);
    else
        m_toggle->SetOnWithoutNotify(inIsOn);
}

// A missing toggle counts as one that can't be pressed, so SetToggle returns before touching it.
bool AbstractSortPopupToggle::IsInteractable() const { return m_toggle && m_toggle->IsInteractable(); }

void AbstractSortPopupToggle::SetInteractable(bool inIsInteractable) { m_toggle->SetInteractable(inIsInteractable); }

}
