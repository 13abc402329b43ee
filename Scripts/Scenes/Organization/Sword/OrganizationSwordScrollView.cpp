/*
 * Feeds the rows of the sword list with the training data of the server's reply and narrows the
 * list when the toggle is on. The data is stored first, then handed to each row as it is
 * initialised. Presses travel the other way: a row sends its sword, and the list passes it on
 * through subjects of its own, so a listener needs to know only the list.
 */
#include "Scripts/Scenes/Organization/Sword/OrganizationSwordScrollView.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"

namespace Morvek {

VIEW(OrganizationSwordScrollView, m_leaveToggle)

void OrganizationSwordScrollView::SetupExtendData(const OrganizationIndexApi::RSword& inSwords)
{
    // The reply must hold extreme here, since it is dereferenced without a test.
    m_extreme = *inSwords.extreme;
    m_walkDateDic = inSwords.walk;
}

void OrganizationSwordScrollView::InitializeScrollview()
{
    answer(m_leaveToggle->Changed(), &OrganizationSwordScrollView::sortData);
    answer(m_statusUpdateSubject, [this] { UpdateScrollview(); });
    VerticalScrollview::InitializeScrollview();
}

void OrganizationSwordScrollView::onItemInitialized(AbstractScrollviewItem& inItem)
{
    auto& row = dynamic_cast<OrganizationSwordScrollViewItem&>(inItem);
    // The row takes copies, so a later SetupExtendData doesn't reach rows that are already
    // initialised.
    row.Initialize(m_extreme.leave, m_extreme.back, m_walkDateDic);
    VerticalScrollview::onItemInitialized(inItem);
    answer(row.OnPressEquipmentButtonObservable(),
           [this](const SwordPtr& sword) { m_onPressEquipmentButtonSubject.Send(sword); });
    answer(row.OnPressLeaveButtonObservable(), [this](const SwordPtr& sword) { m_startLeaveSubject.Send(sword); });
    answer(row.OnPressBackButtonObservable(), [this](const SwordPtr& sword) { m_backFromLeaveSubject.Send(sword); });
}

void OrganizationSwordScrollView::onItemUpdated(AbstractScrollviewItem& inItem, int inSlot)
{
    VerticalScrollview::onItemUpdated(inItem, inSlot);
    dynamic_cast<OrganizationSwordScrollViewItem&>(inItem).ChangeStatus(m_currentStatus);
}

void OrganizationSwordScrollView::sortData()
{
    // A copy, as erase_if below would otherwise remove swords from the player's own data.
    std::vector<SwordPtr> displayed = swordPartyData().SwordList;
    if (m_leaveToggle->IsOn()) {
        // Swords that can be called back take precedence: with back {7} and leave {3, 5} only 7
        // stays, with back empty 3 and 5 do. If both are empty, so is the list.
        const std::vector<int>& serialIds = m_extreme.back.empty() ? m_extreme.leave : m_extreme.back;
        std::erase_if(displayed, [&serialIds](const SwordPtr& sword) { return !Contains(serialIds, sword->SerialId); });
    }
    m_swordSortedList = sortedSwords(displayed);
    ScrollviewSwordSort::sortData();
}

}
