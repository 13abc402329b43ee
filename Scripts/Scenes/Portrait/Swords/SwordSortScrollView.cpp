/*
 * Adds to the sword list a second one, m_swordSortedList, which decides whose items are seen. Each
 * data update sets it back to all swords, sortData of a derived list then fills it by the
 * controller, and UpdateScroll switches the items on or off to match. setupSort has to run before
 * the popup is opened, as the popup is given that controller. Confirming sorts and redraws;
 * closing tells the delegate and the waiting callback.
 */
#include "Scripts/Scenes/Portrait/Swords/SwordSortScrollView.h"

#include "Engine/UI/Layout/Layout.h"
#include "Scripts/Common/Sorting/Popups/SwordSortPopup.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"

namespace Morvek {

VIEW(SwordSortScrollView, m_sortContentGo)

// ---- Swords.

void SwordSortScrollView::UpdateData(const AbstractEmptyApi& inReply, bool)
{
    setupSwordData(inReply);
    // Sorting comes second, because the setup has just put all swords back into the sorted list.
    sortData();
}

void SwordSortScrollView::setupSwordData(const JsonValue& inReply)
{
    SwordScrollView::setupSwordData(inReply);
    m_swordSortedList = m_swordList;
}

void SwordSortScrollView::setupSwordData(const OrderedMap<int, RSwordAndEquip>& inSwords)
{
    SwordScrollView::setupSwordData(inSwords);
    m_swordSortedList = m_swordList;
}

void SwordSortScrollView::setupSwordData(const AbstractEmptyApi&) { m_swordSortedList = m_swordList; }

void SwordSortScrollView::clearJsonData(const JsonValue& inReply)
{
    SwordScrollView::clearJsonData(inReply);
    if (m_swordList.empty())
        m_swordSortedList.clear();
}

// ---- Sorting.

Shared<AbstractSortController> SwordSortScrollView::createSortController()
{
    return Make<SortSwordController>(int(SortSwordType::All), DisplayOrderEnum::NormalLevel);
}

void SwordSortScrollView::setupSort()
{
    m_sortController = createSortController();
    // The hook runs between making the controller and the first sort, so what a derived list
    // changes there already counts.
    onSetupSort();
    sortData();
}

void SwordSortScrollView::UpdateScroll()
{
    // Items are switched and the layout rebuilt first, so that the scroll update and the jump to
    // the first slot work on the new content.
    updateScrollLayout();
    SwordScrollView::UpdateScroll();
    GoToSlot(0);
}

void SwordSortScrollView::updateScrollLayout()
{
    // Items are matched by the sword object itself, not by an id, so both lists must hold the same
    // objects.
    std::set<const SwordBaseData*> shown;
    for (const SwordPtr& sword : m_swordSortedList)
        shown.insert(sword.Get());
    for (const auto& [sword, item] : m_swordDict)
        item->GetGameObject().SetActive(shown.contains(sword));
    Layout::RebuildNow(m_contentRT->GetGameObject());
}

// ---- The popup.

Task<Ref<ISortPopup>> SwordSortScrollView::createSortPopup(CancellationToken inToken)
{
    // The controller is null here if createSortController was overridden with another type, so
    // such a list needs its own createSortPopup too.
    const auto arguments = Make<SwordSortPopup::Arguments>(getSortController<SortSwordController>());
    co_return co_await PopupManager::Instance()->Create(PopupInfoConstants::Sort::SWORD, arguments, inToken);
}

Task<> SwordSortScrollView::openSortPopup(CancellationToken inToken)
{
    m_sortPopup = co_await createSortPopup(inToken);
    answer(m_sortPopup->OnConfirmButtonObservable(), &SwordSortScrollView::OnPressSelectSortButton);
    answer(m_sortPopup->OnClosedObservable(), &SwordSortScrollView::OnPressHideSortButton);
}

void SwordSortScrollView::OnPressShowSortButton(std::function<void()> inOnClosed)
{
    // The popup is not awaited, so m_sortPopup may still be empty when this returns.
    openSortPopup(DestroyToken()).Forget();
    if (m_popupUpdateDelegate)
        m_popupUpdateDelegate(true);
    m_closePopupCallback = std::move(inOnClosed);
}

void SwordSortScrollView::OnPressSelectSortButton()
{
    sortData();
    UpdateScroll();
}

void SwordSortScrollView::OnPressHideSortButton()
{
    if (m_popupUpdateDelegate)
        m_popupUpdateDelegate(false);
    // The callback is taken out before it is called. It runs once per opening, and may open the
    // popup again without its new callback being wiped.
    if (const std::function<void()> onClosed = std::exchange(m_closePopupCallback, {}))
        onClosed();
}

void SwordSortScrollView::onPressOtherSortUpdateButton(const SortPopupResetArguments& inRefreshArgs)
{
    if (m_sortPopup)
        m_sortPopup->UpdateSort(inRefreshArgs);
}

}
