/*
 * Builds a row of page buttons with buttons for moving beside it, keeps their look in step with
 * the present page and turns presses into page moves. Create makes the buttons; InitializePage
 * then ties the bar to a view, whose page and lock signals redraw it. Without a view, the owner
 * calls UpdateLocalPageValues and hears of presses through its callback. A press changes no button
 * by itself: the bar follows what the view or the owner reports afterwards.
 */
#include "Scripts/Widgets/Pages/PagerController.h"

#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Layout/Grid.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Widgets/Pages/PageScrollRect.h"
#include "Scripts/Widgets/Pages/PagerHelper.h"

namespace Morvek {

VIEW(PagerController, m_centerPagePrefab, m_leftMoveAll, m_leftMoveOne, m_rightMoveOne, m_rightMoveAll,
     m_gridLayoutClass, m_roundNormal, m_roundHighlight, m_roundDisable)

namespace {

// The present page stands in the middle, as far as the ends allow.
int firstShownPage(int inButtonCount, int inCurrentPage, int inLastPage)
{
    // Five pages on three buttons have two rows only: 1 2 3 and 3 4 5.
    if (inButtonCount == PagerController::PAGER_AMOUNT_THREE && inLastPage == 4 && inCurrentPage == 2)
        return 0;
    // Half the buttons go before the present page, then the row is pushed back inside the ends.
    // Five buttons with last page 9: page 6 gives 6 - 2 = 4, so 4 to 8 are shown; page 9 gives 7,
    // held down to 9 + 1 - 5 = 5. With fewer pages than buttons the inner max keeps the upper
    // bound at 0, as std::clamp needs a range that isn't reversed.
    return std::clamp(inCurrentPage - inButtonCount / 2, 0, std::max(0, inLastPage + 1 - inButtonCount));
}

}

PagerController& PagerController::Create(GameObject& inPrefab, const PagerDataSetup& inPagerSetup, bool inIsBtnEnabled)
{
    auto& bar = *ObjectUtil::InstantiatePrefabToObject<PagerController>(inPrefab, *inPagerSetup.ParentTrans);
    bar.GetGameObject().SetName("Pager");
    bar.GetRectTransform().Fill();
    bar.m_currentTemplate = inPagerSetup.Template;
    bar.m_isBtnEnabled = inIsBtnEnabled;
    bar.m_soundCallback = inPagerSetup.SoundCallback;
    bar.SetPageCellSize(inPagerSetup.CellSize, inPagerSetup.Spacing);
    const int count = inPagerSetup.PagerNumberAmount;
    // Numbers stop at five because the row slides along with the page. Dots stay where they are,
    // so a page beyond their count would have none.
    bar.createPageButtons(inPagerSetup.Template == TEMPLATE_ROUND ? count : std::min(count, PAGER_AMOUNT_MAX));
    bar.initializeMoveButtons();
    return bar;
}

void PagerController::createPageButtons(int inCount)
{
    // With no buttons to make, the grid is still told one per line, not zero.
    m_gridLayoutClass->SetPerLine(std::max(inCount, 1));
    for (int i = 0; i < inCount; ++i) {
        PagerHelper& button = Clone(*m_centerPagePrefab, &m_gridLayoutClass->GetGameObject());
        button.GetGameObject().SetName(Format("Page{}", i + 1));
        button.SetButtonActive(true);
        // The page is read at the press, not now, because SetText and updateDots give the button
        // its page later. The captured reference is to the clone itself, so it outlasts this turn
        // of the loop.
        button.Initialize([this, &button] { onPress(PagerButton::None, button.CurrentPageId); });
        if (m_currentTemplate == TEMPLATE_ROUND)
            button.UpdateTemplate(m_roundNormal, m_roundHighlight, m_roundDisable);
        m_pagerNumberArray.push_back(&button);
    }
}

void PagerController::initializeMoveButtons()
{
    const auto initialize = [this](PagerHelper& helper, PagerButton button, bool isShown) {
        // These buttons have no page of their own. With a view, turnView works out the target;
        // without one, the callback gets -1 and has to go by the button.
        helper.Initialize([this, button] { onPress(button, NOT_SPECIFIED_PAGE_NUM); });
        helper.SetButtonActive(isShown);
    };
    // Dots get no end buttons, even when the flag asks for them.
    const bool hasEnds = m_isBtnEnabled && m_currentTemplate == TEMPLATE_NORMAL;
    initialize(*m_leftMoveAll, PagerButton::First, hasEnds);
    initialize(*m_rightMoveAll, PagerButton::Last, hasEnds);
    // Hidden in both styles: the neighbours' own buttons lead to them.
    initialize(*m_leftMoveOne, PagerButton::Prev, false);
    initialize(*m_rightMoveOne, PagerButton::Next, false);
}

void PagerController::InitializePage(PageScrollRect& inPageScroll)
{
    m_pageScrollClass = &inPageScroll;
    // The signal's flag is dropped: the bar is redrawn in the same way whether the page has moved
    // or not.
    answer(inPageScroll.PageChanged(), [this] { updatePage(); });
    answer(inPageScroll.LockChanged(), [this](bool isLocked) { updateLockStatus(isLocked); });
}

void PagerController::SetActivePage(int inIndex, bool inIsActive)
{
    // An index without a button throws std::out_of_range. In a row of numbers the next
    // UpdateLocalPageValues sets this state anew.
    m_pagerNumberArray.at(size_t(inIndex))->SetButtonActive(inIsActive);
}

void PagerController::SetPageCellSize(float inCellSize, float inSpacing)
{
    if (inCellSize != 0)
        m_gridLayoutClass->SetCellSize({inCellSize, inCellSize});
    if (inSpacing != 0)
        m_gridLayoutClass->SetGap({inSpacing, m_gridLayoutClass->Gap().y});
}

// The row is filled upwards from the left, so the list comes out sorted, which the binary searches
// in PagerSetup depend on. In a row of numbers the present page is missing, as its button can't be
// pressed: 3 to 7 with 5 present gives 3, 4, 6, 7.
std::vector<int> PagerController::OfferedPages() const
{
    std::vector<int> pages;
    for (const Ref<PagerHelper>& button : m_pagerNumberArray) {
        if (button->ButtonActive() && button->ButtonIntaractable())
            pages.push_back(button->CurrentPageId);
    }
    return pages;
}

// ---- Showing.

void PagerController::updatePage()
{
    if (m_currentTemplate == TEMPLATE_ROUND)
        updateDots();
    else
        UpdateLocalPageValues(m_pageScrollClass->GetCurrentPage(), m_pageScrollClass->GetPageCount() - 1);
}

void PagerController::UpdateLocalPageValues(int inCurrentPage, int inLastPage)
{
    int page = firstShownPage(int(m_pagerNumberArray.size()), inCurrentPage, inLastPage);
    for (const Ref<PagerHelper>& button : m_pagerNumberArray) {
        // Buttons past the last page are hidden: two pages on five buttons leave only the first
        // two to be seen.
        button->SetButtonActive(page <= inLastPage);
        button->SetText(page, page == inCurrentPage ? Color::BLACK : Color::WHITE);
        button->SetButtonInterractable(page != inCurrentPage);
        ++page;
    }
    updateMoveButtons(inCurrentPage, inLastPage);
}

void PagerController::updateDots()
{
    for (int page = 0; const Ref<PagerHelper>& dot : m_pagerNumberArray) {
        dot->CurrentPageId = page;
        // A dot whose pool object is inactive can't be pressed, and so OfferedPages passes over
        // it.
        dot->SetButtonInterractable(m_pageScrollClass->IsPoolActive(page));
        dot->SetCurrentSelectedRoundObject(page == m_pageScrollClass->GetCurrentPage());
        ++page;
    }
}

void PagerController::updateMoveButtons(int inCurrentPage, int inLastPage)
{
    // On page 0 only the way forward is open, on the last page only the way back, and with a
    // single page neither. A lock closes both.
    const bool canGoBack = !m_isLocked && inCurrentPage > 0;
    const bool canGoOn = !m_isLocked && inCurrentPage < inLastPage;
    m_leftMoveAll->SetButtonInterractable(canGoBack);
    m_leftMoveOne->SetButtonInterractable(canGoBack);
    m_rightMoveOne->SetButtonInterractable(canGoOn);
    m_rightMoveAll->SetButtonInterractable(canGoOn);
}

void PagerController::updateLockStatus(bool inIsLocked)
{
    // Stored first, because updateMoveButtons reads it.
    m_isLocked = inIsLocked;
    updateMoveButtons(m_pageScrollClass->GetCurrentPage(), m_pageScrollClass->GetPageCount() - 1);
}

// ---- Presses.

void PagerController::onPress(PagerButton inButton, int inPageId)
{
    // A lock leaves the page buttons as they look, so their presses have to be stopped here. This
    // comes before the sound, so a refused press is silent.
    if (m_isLocked)
        return;
    if (m_soundCallback)
        m_soundCallback();
    // Once a view is tied to the bar, the click callback is no longer called.
    if (m_pageScrollClass)
        turnView(inButton, inPageId);
    else if (m_buttonClickCallback)
        m_buttonClickCallback(inButton, inPageId);
}

void PagerController::turnView(PagerButton inButton, int inPageId)
{
    const int current = m_pageScrollClass->GetCurrentPage();
    // The button serves as the index, so the order here must match PagerButton. On page 2 of 5 the
    // entries are 1, 3, 0, 4 and the button's own page.
    const std::array pageByButton {current - 1, current + 1, 0, m_pageScrollClass->GetPageCount() - 1, inPageId};
    if (const int page = pageByButton[size_t(inButton)]; page != current)
        m_pageScrollClass->MovePage(page);
}

}
