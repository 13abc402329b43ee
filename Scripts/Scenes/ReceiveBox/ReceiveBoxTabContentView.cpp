/*
 * Keeps the sort settings of one gift box tab in step with its controls. The order button and the
 * sort popup both write to m_sortAndAscDescData and then send the signal. The signal carries no
 * data, so a listener reads the settings from the view, and they must be written before it is
 * sent.
 */
#include "Scripts/Scenes/ReceiveBox/ReceiveBoxTabContentView.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Common/Sorting/Popups/ReceiveBoxSortPopup.h"
#include "Scripts/Common/Sorting/ScrollviewSortAscDesc.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/ReceiveBox/ReceiveItemView.h"

namespace Morvek {

VIEW(ReceiveBoxTabContentView, m_scrollSortButton, m_scrollAscDesc, m_receiveBoxScrollView, m_receiveAllButton)

namespace {

using SortOrder = ScrollviewSortAscDesc::SortOrderEnum;
// The values that the Order field takes in a request; the widget has an enum of its own.
constexpr int ASCENDING = 1;
constexpr int DESCENDING = 2;

}

void ReceiveBoxTabContentView::awake()
{
    m_sortPresentController = Make<SortPresentController>(DisplayOrderEnum::GetDate);
    // The widget follows the stored order at the start. Whatever is not ASCENDING is shown as
    // descending.
    m_scrollAscDesc->SetSortOrder(m_sortAndAscDescData.Order == ASCENDING ? SortOrder::Ascending
                                                                          : SortOrder::Descending);
    answer(m_scrollAscDesc->AscDescButton(), &ReceiveBoxTabContentView::updateAscDesc);
    answer(m_scrollSortButton, &ReceiveBoxTabContentView::createSortPopup);
}

void ReceiveBoxTabContentView::updateAscDesc()
{
    // The widget turns first, and the order is then read back from it.
    m_scrollAscDesc->UpdateSortOrder();
    m_sortAndAscDescData.Order = m_scrollAscDesc->CurrentSortOrder == SortOrder::Ascending ? ASCENDING : DESCENDING;
    m_onSortChangedSubject.Send();
}

Task<> ReceiveBoxTabContentView::createSortPopup(CancellationToken inToken)
{
    const Ref<ReceiveBoxSortPopup> popup = co_await PopupManager::Instance()->Create(
        PopupInfoConstants::Sort::RECEIVE_BOX, Make<ReceiveBoxSortPopup::Arguments>(m_sortPresentController), inToken);
    // The popup works on the shared controller. The settings for the requests are taken over on
    // confirmation, so until then they stay as they were.
    answer(popup->OnConfirmButtonObservable(), [this] {
        m_sortPresentController->GetSortParam2(m_sortAndAscDescData);
        m_onSortChangedSubject.Send();
    });
}

}
