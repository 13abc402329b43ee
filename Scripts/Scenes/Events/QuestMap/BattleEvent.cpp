/*
 * Turns the result of an event battle into counted drops and reward lines. A result arrives
 * through setupResultJson, which passes it to setRewardInfo; each drop there becomes a text, goes
 * to the map's reward list and is added to the current sortie. Subclasses change the wording or
 * the whole step by overriding the virtual hooks.
 */
#include "Scripts/Scenes/Events/QuestMap/BattleEvent.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Records/Sorties/ControllerSally.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapReward.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

VIEW(BattleEvent)

bool BattleEvent::IsWin() const
{
    // The key is looked for before it is read. Any rank other than Lose is a win.
    return m_jsonResult.Contains("rank") && m_jsonResult["rank"].Int() != int(BattleData::Rank::Lose);
}

void BattleEvent::setupResultJson(const JsonValue& inResult)
{
    BattleBase::setupResultJson(inResult);
    setRewardInfo(inResult);
}

void BattleEvent::setRewardInfo(const JsonValue& inResult)
{
    if (EventKind::Of(EventMasterTable::GetEventQuestType()).IsDropBookedByResult())
        return;
    // Set even when the list of drops is empty, but not for the kinds that left above.
    m_areDropsCounted = true;
    const std::string format = getDropRewardText();
    for (const JsonValue& drop : inResult["drop_reward"].Elements()) {
        const auto [type, id, count, bonus] = drop.To<ControllerSally::RReward>();
        setItemReward(id, type, getDropItemText(format, id, type, count, bonus));
        // Independent of the line above, which does nothing without a map. The bonus is counted
        // in: 2 with a bonus of 1 adds 3.
        CurrentSortie::CountDrop(id, type, count + bonus);
    }
}

std::string BattleEvent::getDropRewardText() const { return LocalizationKeys::BATTLE::TEXT::BATTLE_ITEM_GET; }

std::string BattleEvent::getDropItemText(const std::string& inFormat, int inItemId, int inItemType, int inCount,
                                         int) const
{
    return Format(inFormat, CommonItemManager::GetItemName(inItemId, inItemType), inCount);
}

void BattleEvent::setItemReward(int inItemId, int inItemType, std::string inMessage)
{
    if (const Ref<IQuestMap> map = IQuestMap::Instance())
        map->MapCommon().Reward->AddRewardItemData(inItemId, inItemType, std::move(inMessage));
}

}
