/*
 * Wires a row of dropdown buttons so that one category is chosen among them all. A click opens the
 * button's list or, on a button without one, chooses its first entry at once. Both ways end in
 * select, which sends the button's index with the category's id and then resets the other buttons.
 * Initialize must run before clicks have any effect, while choices set from outside change the
 * marks without a message.
 */
#include "Scripts/Widgets/Dropdown/MorvekDropdown.h"

#include "Scripts/Widgets/Dropdown/MorvekDropdownButton.h"

namespace Morvek {

VIEW(MorvekDropdown, m_dropDownButtonArray)

namespace {

constexpr int ONLY_CATEGORY = 0; // of a button without a list

}

MorvekDropdownButton& MorvekDropdown::button(int inDropdownId) const
{
    return *m_dropDownButtonArray.at(size_t(inDropdownId));
}

void MorvekDropdown::Initialize(const std::vector<DropdownData>& inDropdownDataList)
{
    // Without this a second call would answer every click twice. The exchange empties the member
    // first, so the new subscriptions start from nothing.
    for (Subscription& subscription : std::exchange(m_subscriptions, {}))
        subscription.End();
    for (size_t i = 0; i < inDropdownDataList.size(); ++i)
        initializeButton(int(i), inDropdownDataList[i].CategoryDataList);
}

void MorvekDropdown::initializeButton(int inDropdownId, const std::vector<DropdownCategoryData>& inEntries)
{
    MorvekDropdownButton& own = button(inDropdownId);
    if (!own.UseDropdown()) {
        own.HiddenArrow();
        // The entries are copied into the handler, as the caller's list may be gone by the time of
        // a click.
        m_subscriptions.push_back(answer(own.Clicked(), [=, this, &own] {
            own.SetSelectIndex(ONLY_CATEGORY);
            select(inDropdownId, inEntries.at(0).CategoryId);
        }));
        return;
    }
    own.InitializeDropdown(inEntries);
    m_subscriptions.push_back(answer(own.Clicked(), [&own] { own.ShowDropdown(); }));
    m_subscriptions.push_back(
        answer(own.SelectedObservable(), [this, inDropdownId](int categoryId) { select(inDropdownId, categoryId); }));
}

void MorvekDropdown::select(int inDropdownId, int inCategoryId)
{
    m_selectedCategorySubject.Send({inDropdownId, inCategoryId});
    resetOthers(inDropdownId);
}

void MorvekDropdown::resetOthers(int inDropdownId)
{
    for (int i = 0; i < DropDownButtonCount(); ++i) {
        if (i != inDropdownId)
            button(i).ResetDropdown();
    }
}

void MorvekDropdown::SetActiveDropdown(int inDropdownId, bool inIsActive)
{
    button(inDropdownId).SetActiveButton(inIsActive);
}

void MorvekDropdown::SetSelectCategory(int inDropdownId, int inCategoryIndex)
{
    MorvekDropdownButton& chosen = button(inDropdownId);
    // A button without a list has just one category, so the index given is ignored.
    chosen.SetSelectIndex(chosen.UseDropdown() ? inCategoryIndex : ONLY_CATEGORY);
    resetOthers(inDropdownId);
}

void MorvekDropdown::ResetSelectCategory()
{
    for (const Ref<MorvekDropdownButton>& each : m_dropDownButtonArray)
        each->ResetDropdown();
}

}
