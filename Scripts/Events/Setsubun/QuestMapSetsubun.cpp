/*
 * Plays the bean throwing on the earlier map by leaning on QuestMapSetsubunNew for categories,
 * settling and the reward effect. There are two ways home: a square that ends the sortie, and the
 * forward menu. Both meet in rewardReturn, which plays the effect before it lets the animator
 * return.
 */
#include "Scripts/Events/Setsubun/QuestMapSetsubun.h"

#include "Scripts/Common/PlayerState/Sortie/BattleData.h"
#include "Scripts/Events/Setsubun/QuestMapSetsubunNew.h"
#include "Scripts/Scenes/QuestMap/Board/PieceIconContentScript.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapReward.h"
#include "Scripts/Scenes/QuestMapOld/QuestMapAnimator.h"

namespace Morvek {

VIEW(QuestMapSetsubun)

void QuestMapSetsubun::initializeEventUI() { m_mapcommon->PieceIcon->HideBossIcon(); }

bool QuestMapSetsubun::isMenuAfterStep() const
{
    return QuestMapCommon->getCategory(CurrentTileId()) == BattleData::TILE_NOTHING;
}

// A sortie that ends with a find shows its beans on the spot; others do so after their last battle.
Task<> QuestMapSetsubun::mapSquareProcess(CancellationToken inToken)
{
    co_await QuestMapEvent::mapSquareProcess(inToken);
    if (isReturn())
        co_await rewardReturn(inToken);
}

Task<> QuestMapSetsubun::rewardReturn(CancellationToken inToken)
{
    m_mapcommon->Reward->ClearRewardItemData();
    IsRewardReturn = true;
    co_await Setter<QuestMapSetsubunNew>()->CommonRewardEffect(inToken);
    AnimatorClass->Param->SetReturn(true);
}

Task<> QuestMapSetsubun::returnFromForwardMenu(CancellationToken inToken)
{
    // The reply to SettleUp brings the bean counts that the effect reads, so it has to come first.
    // After a find they came with the step itself, and mapSquareProcess skips this.
    co_await Setter<QuestMapSetsubunNew>()->SettleUp(inToken);
    co_await rewardReturn(inToken);
}

}
