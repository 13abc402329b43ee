/*
 * Plays the bean throwing on the earlier map, with QuestMapMenuEvent doing the common work. The
 * ways come from SetsubunData, while the categories of squares and the reward effect are borrowed
 * from the QuestMapSetsubunNew behind QuestMapCommon. After a step, the square decides whether the
 * menu is due; a sortie that is over goes through the reward effect and then sets the animator on
 * its way home.
 */
#include "Scripts/Events/Setsubun/Earlier/QuestMapSetsubun.h"

#include "Scripts/Earlier/QuestMap/QuestMapAnimator.h"
#include "Scripts/Events/Setsubun/QuestMapSetsubunNew.h"
#include "Scripts/Events/Setsubun/SetsubunData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Scenes/QuestMap/Board/PieceIconContentScript.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapReward.h"

namespace Morvek {

VIEW(QuestMapSetsubun)

void QuestMapSetsubun::initializeEventUI()
{
    QuestMapMenuEvent::initializeEventUI();
    m_mapcommon->PieceIcon->HideBossIcon();
}

// Where there is one way only, the tap leads there.
void QuestMapSetsubun::setTapToNextActivity(bool inWaitsForTap)
{
    const Shared<SetsubunData> data = GetEventData<SetsubunData>();
    // A tile of 0 means that nothing is chosen yet. With Next = {7} the tile becomes 7; with {7,
    // 9} it stays 0 and the player has to tap.
    if (hasSetOut() && data->IsAutoMove() && data->MovePathTile == 0 && !data->Next.empty())
        data->MovePathTile = data->Next.front();
    QuestMapMenuEvent::setTapToNextActivity(inWaitsForTap);
}

// A sortie that ends with a find, and not with a battle, settles its beans here.
Task<> QuestMapSetsubun::mapSquareProcess(CancellationToken inToken)
{
    co_await QuestMapMenuEvent::mapSquareProcess(inToken);
    if (!isReturn())
        co_return;
    IsRewardReturn = true;
    m_mapcommon->Reward->ClearRewardItemData();
    // The cast is to a reference, so a map of another type throws here.
    co_await dynamic_cast<QuestMapSetsubunNew&>(*QuestMapCommon).CommonRewardEffect(inToken);
    AnimatorClass->Param->SetReturn(true);
}

bool QuestMapSetsubun::isMenuDue() const
{
    return QuestMapCommon->getCategory(CurrentTileId()) == BattleData::TILE_NOTHING;
}

std::optional<float> QuestMapSetsubun::prepareMenu(ForwardMenu& ioMenu)
{
    showBoard(ioMenu);
    return {};
}

Task<> QuestMapSetsubun::returnFromForwardMenu(CancellationToken inToken)
{
    m_mapcommon->Reward->ClearRewardItemData();
    return QuestMapMenuEvent::returnFromForwardMenu(std::move(inToken));
}

}
