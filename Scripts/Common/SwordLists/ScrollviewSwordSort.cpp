/*
 * Keeps the rows of a sortable list in m_swordSortedList and rebuilds them whenever the
 * controller, the direction or the store changes. Each of these paths ends in the virtual
 * sortData, where a derived list refills the rows from the store before the base class turns and
 * shows them. The popup reports back through its confirm and close events.
 */
#include "Scripts/Common/SwordLists/ScrollviewSwordSort.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Common/Sorting/Popups/SwordSortPopup.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"

namespace Morvek {

VIEW(ScrollviewSwordSort, m_sortButton, m_ascDesc)

// ---- Sorting.

Shared<AbstractSortController> ScrollviewSwordSort::createSortController()
{
    return Make<SortSwordController>(startSortSwordType(), startDisplayOrder());
}

void ScrollviewSwordSort::setupSort()
{
    // The controller comes first, because sortData does nothing without one.
    m_sortController = createSortController();
    sortData();
}

void ScrollviewSwordSort::initializeSort()
{
    if (m_sortButton)
        answer(m_sortButton, &ScrollviewSwordSort::OnPressShowSortButton);
    if (m_ascDesc) {
        answer(m_ascDesc->AscDescButton(), [this] {
            // The direction has to change before the sort, which reads CurrentSortOrder.
            m_ascDesc->UpdateSortOrder();
            sortData();
        });
    }
}

// Only sets the direction; the rows follow at the next sortData.
void ScrollviewSwordSort::setSortOrder(ScrollviewSortAscDesc::SortOrderEnum inSortOrder)
{
    if (m_ascDesc)
        m_ascDesc->SetSortOrder(inSortOrder);
}

std::vector<ScrollviewSword::SwordPtr> ScrollviewSwordSort::sortedSwords(std::vector<SwordPtr>& ioSwords) const
{
    const auto* const controller = dynamic_cast<SortSwordController*>(m_sortController.Get());
    // With another kind of controller the swords come back as a copy, unfiltered and in their
    // given order.
    return controller ? controller->Sort(ioSwords) : ioSwords;
}

void ScrollviewSwordSort::sortData()
{
    if (!m_sortController)
        return;
    // Reverses in place, so the rows must be refilled in descending order before each call. Levels
    // 30, 20, 10 become 10, 20, 30; a second call without refilling would turn them back.
    if (m_ascDesc && m_ascDesc->CurrentSortOrder == ScrollviewSortAscDesc::SortOrderEnum::Ascending)
        std::ranges::reverse(m_swordSortedList);
    removeAllItems();
    addAllItems(int(m_swordSortedList.size()));
}

void ScrollviewSwordSort::updateData(bool)
{
    // Replaces the rows with the whole store, unfiltered; an override of sortData that refills
    // them overwrites this again.
    m_swordSortedList = swordPartyData().SwordList;
    sortData();
}

ScrollviewSword::SwordPtr ScrollviewSwordSort::GetSwordBySerialId(int inSerialId) const
{
    return FindBySerialId(m_swordSortedList, inSerialId);
}

// ---- The popup.

Task<Ref<ISortPopup>> ScrollviewSwordSort::createSortPopup(CancellationToken inToken)
{
    const auto arguments = Make<SwordSortPopup::Arguments>(dynamic_cast<SortSwordController*>(m_sortController.Get()));
    co_return co_await PopupManager::Instance()->Create(PopupInfoConstants::Sort::SWORD, arguments, inToken);
}

Task<> ScrollviewSwordSort::openSortPopup(CancellationToken inToken)
{
    m_sortPopup = co_await createSortPopup(inToken);
    answer(m_sortPopup->OnConfirmButtonObservable(), &ScrollviewSwordSort::OnPressSelectSortButton);
    answer(m_sortPopup->OnClosedObservable(), &ScrollviewSwordSort::OnPressHideSortButton);
}

void ScrollviewSwordSort::OnPressShowSortButton()
{
    // Doesn't wait for the popup: the delegate below is told of the opening even if the popup is
    // still being created.
    openSortPopup(DestroyToken()).Forget();
    if (m_popupUpdateDelegate)
        m_popupUpdateDelegate(true);
}

void ScrollviewSwordSort::OnPressSelectSortButton()
{
    sortData();
    GoToSlot(0);
}

void ScrollviewSwordSort::OnPressHideSortButton()
{
    if (m_popupUpdateDelegate)
        m_popupUpdateDelegate(false);
}

void ScrollviewSwordSort::onPressOtherSortUpdateButton(const SortPopupResetArguments& inRefreshArgs)
{
    if (m_sortPopup)
        m_sortPopup->UpdateSort(inRefreshArgs);
}

}
