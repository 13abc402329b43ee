/*
 * Lets one pass-paid sortie lead into the next. Each battle reply readies the pass popup with a
 * cost, the confirmation asks through that popup, and the restart sends the item chosen there, so
 * they are to run in this order.
 */
#include "Scripts/Scenes/Events/QuestMap/AbstractQuestMapTegata.h"

#include "Scripts/Player/PlayerData.h"

namespace Morvek {

void AbstractQuestMapTegata::SetBattleData(const BattleBattleApi& inReply)
{
    // The base goes first, as it hands the reply to the event's record.
    QuestMapEventNew::SetBattleData(inReply);
    if (const Maybe<ControllerSally::RCost> cost = getRestartCost())
        m_tegataUsePopupModel->Initialize(
            *cost, {.IsShopButtonActive = false, .IsActiveWarningText = false, .IsContinue = true});
}

// One that is paid for already, and could not begin, asks nothing more.
Task<bool> AbstractQuestMapTegata::TegataUseConfirm(CancellationToken inToken)
{
    // Held in the coroutine's frame, so the link lasts until the popup has answered.
    const CancellationSource linked = createLinkedTokenSource(inToken);
    co_return m_nextSortie->IsGranted() || co_await m_tegataUsePopupModel->ConfirmOrRefill(linked.Token());
}

Task<> AbstractQuestMapTegata::RestartEventSallyFromContinue(CancellationToken inToken)
{
    const CancellationSource linked = createLinkedTokenSource(inToken);
    co_await m_nextSortie->Begin({{"item_id", std::to_string(m_tegataUsePopupModel->UseSallyItemId())},
                                  {"event_layer_id", std::to_string(PlayerData::Current().event_layer_num)}},
                                 false, linked.Token());
}

}
