/*
 * Connects the map scene with the fireworks event's quest map: it lends the points display to the
 * forward menu and runs the way home chosen there. Both paths reach the event through sortie(),
 * whose cast throws if another kind of quest map is set.
 */
#include "Scripts/Events/Hanabi/Earlier/HanabiQuestMap.h"

#include "Scripts/Events/Hanabi/HanabiData.h"
#include "Scripts/Events/Hanabi/HanabiMapUi.h"
#include "Scripts/Events/Hanabi/QuestMapHanabiNew.h"
#include "Scripts/Events/Hanabi/QuestMapRewardHanabi.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Scenes/QuestMap/ForwardMenu.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardManager.h"

namespace Morvek {

VIEW(HanabiQuestMap)

Shared<QuestMapHanabiNew> HanabiQuestMap::sortie() const { return &dynamic_cast<QuestMapHanabiNew&>(*QuestMapCommon); }

bool HanabiQuestMap::isMenuDue() const { return QuestMapCommon->getCategory(CurrentTileId()) != BattleData::TILE_ITEM; }

std::optional<float> HanabiQuestMap::prepareMenu(ForwardMenu& ioMenu)
{
    showBoard(ioMenu);
    HanabiMapUi& points = *sortie()->MapUi();
    points.UpdateInfo();
    // Not awaited, so the menu need not wait for the display to appear; the token ends it with
    // this component.
    points.ShowUI(DestroyToken()).Forget();
    ioMenu.BorrowUI(points.GetGameObject());
    return {};
}

Task<> HanabiQuestMap::returnFromForwardMenu(CancellationToken inToken)
{
    const Shared<QuestMapHanabiNew> sortie = this->sortie();
    // Settling comes first, so the reward list is read afterwards with whatever lines that added.
    // Leaving the map comes last, after both presentations.
    co_await sortie->SettleUp(inToken);
    co_await QuestMapRewardManager::Instance()->PlayRewardEffect<QuestMapRewardHanabi>(
        Make<QuestMapRewardHanabiData>(m_mapcommon->Reward->QuestMapRewardItemDataList,
                                       QuestMapRewardHanabiData::ReturnTypeEnum::GoHome),
        false, inToken);
    co_await sortie->PlayAchievementEffect(FoxSituation::EventReturn, false, true, inToken);
    sortie->ReturnToHome(true);
}

}
