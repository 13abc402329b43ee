/*
 * Merges the toggles of each group into one stream of value and state, and sets a whole group from
 * a set of values. Presses reach the streams only once Initialize has run.
 */
#include "Scripts/Common/Sorting/Popups/AbstractSortPopupView.h"

namespace Morvek {

VIEW(AbstractSortPopupView, m_topLeftToggles, m_bottomLeftToggles, m_rightToggles)

void AbstractSortPopupView::Initialize()
{
    forwardChanges(m_topLeftToggles, m_topLeftChanges);
    forwardChanges(m_bottomLeftToggles, m_bottomLeftChanges);
    forwardChanges(m_rightToggles, m_rightChanges);
}

void AbstractSortPopupView::forwardChanges(const Toggles& inToggles, const Subject<Change>& inChanges)
{
    for (const Ref<AbstractSortPopupToggle>& toggle : inToggles) {
        // The value is read once, here. The subject is held by reference, which works because it
        // is a member of this view.
        answer(toggle->OnToggleValueChangedObservable(),
               [&inChanges, sortIndex = toggle->SortIndex()](bool isOn) { inChanges.Send({sortIndex, isOn}); });
    }
}

void AbstractSortPopupView::updateToggles(const Toggles& inToggles, const std::set<int>& inValues)
{
    // Not notifying keeps these changes from coming back as presses that would edit the preview
    // again.
    for (const Ref<AbstractSortPopupToggle>& toggle : inToggles)
        toggle->SetToggle(inValues.contains(toggle->SortIndex()), false);
}

void AbstractSortPopupView::LockTopLeftToggles(bool inIsLocked)
{
    // False leaves the toggles as they are; it doesn't unlock them.
    if (!inIsLocked)
        return;
    for (const Ref<AbstractSortPopupToggle>& toggle : m_topLeftToggles)
        toggle->SetInteractable(false);
}

}
