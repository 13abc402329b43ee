/*
 * Completes the earlier battle result for events. setResultEventData looks through the rewards for
 * a sword and hands it to the animator's parameters, then lets the kind of event read its own
 * record. The sword's id is kept both here and in those parameters, and resetSwordId clears the
 * two together. Going home and the fox's message also take an event's own course here.
 */
#include "Scripts/Scenes/QuestMapOld/Result/QuestResultEvent.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Common/PlayerState/Items/ItemType.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMapOld/Result/QuestResultAnimator.h"

namespace Morvek {

VIEW(QuestResultEvent)

namespace {

// A kind of event that isn't listed here shows no party info, whatever the base class says.
constexpr int TYPES_WITH_PARTY_INFO[] {EventConst::KOBAN_TYPE, EventConst::POWER_TYPE, EventConst::EDO_TYPE,
                                       EventConst::TSUKIMI_TYPE, EventConst::SETSUBUN_TYPE};

}

void QuestResultEvent::setResultEventData()
{
    takeSwordOf(m_resultData->Reward);
    takeSwordOf(m_resultData->DropReward);
    // Comes last, so that a kind of event finds the sword already noted and may still change it.
    setupResultPerEvent();
}

void QuestResultEvent::takeSwordOf(const QuestResultData::RewardList& inRewards)
{
    for (const ControllerSally::RReward& reward : inRewards) {
        if (reward.item_type != ItemType::SWORD)
            continue;
        // Only one sword is kept. A later one replaces an earlier one, and one in DropReward
        // therefore wins over one in Reward.
        m_droppedEventSwordId = reward.item_id;
        m_animatorClass->Param->EventSwordId = reward.item_id;
        m_animatorClass->Param->ResultDropSword = true;
    }
}

bool QuestResultEvent::hasPartyInfo() const
{
    return QuestResultBase::hasPartyInfo() && Contains(TYPES_WITH_PARTY_INFO, BattleData::GetEventTypeByEventId());
}

void QuestResultEvent::resetSwordId(int inSwordId)
{
    // Another sword's id leaves the event's sword noted, and getSwordId can still return it.
    if (inSwordId == m_droppedEventSwordId) {
        m_droppedEventSwordId = 0;
        m_animatorClass->Param->EventSwordId = 0;
    }
    QuestResultBase::resetSwordId(inSwordId);
}

Task<> QuestResultEvent::returnHomeProcess(CancellationToken)
{
    // Not a coroutine: the action runs during the call itself, even before the returned task is
    // awaited.
    goBackToHomeAction();
    return {};
}

Task<> QuestResultEvent::PlayMessageFox(CancellationToken inToken)
{
    m_animatorClass->Param->IsFinish = false;
    m_animatorClass->Param->ExitFlg = false;
    // Without a map the fox is skipped, but finishFoxAction still runs, so the kind's next step
    // isn't lost.
    if (m_questMap)
        co_await m_questMap->PlayFrontFadeFox(getFoxSituation(), inToken);
    finishFoxAction();
}

void QuestResultEvent::hideResultForwardMenu(bool inIsDestroy)
{
    m_questRestartGo->Children().front()->SetActive(false);
    if (inIsDestroy)
        DestroySelf();
}

}
