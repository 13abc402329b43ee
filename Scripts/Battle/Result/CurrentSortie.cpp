/*
 * Answers questions about the running sortie and books what a battle brought into the player's
 * state. Nothing is kept here: the methods go to PlayerData, its sword store or the quest map each
 * time. The list of defeated swords belongs to the map, so without one its readers answer false
 * and its writers do nothing.
 */
#include "Scripts/Battle/Result/CurrentSortie.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Common/PlayerState/Items/ItemType.h"
#include "Scripts/Common/PlayerState/Items/UserItemDataManager.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/PlayerState/Sortie/BattleData.h"
#include "Scripts/Common/PlayerState/Sortie/SallyData.h"
#include "Scripts/Common/PlayerState/Swords/SwordPartyData.h"
#include "Scripts/Common/SwordRecords/PartyBaseData.h"
#include "Scripts/Common/SwordRecords/SwordBaseData.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/MasterData/MasterTable/EventMasterTable.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"

namespace Morvek {

namespace {

// Null without a map. The list is the map's own, so use the pointer at once and don't keep it.
std::vector<int>* defeatedSwords()
{
    const Ref<IQuestMap> map = IQuestMap::Instance();
    return map ? &map->SallyData().DefeatedSwordSerialIdList : nullptr;
}

}

bool CurrentSortie::IsOnMap() { return MorvekSceneManager::Instance()->CheckIsCurrentScene(MorvekScene::QuestMap); }

bool CurrentSortie::CanSwordsBreak()
{
    const PlayerData& player = PlayerData::Current();
    const EventMaster* const event =
        player.IsEvent() && player.IsSelectEventSally() ? EventMasterTable::GetData() : nullptr;
    // Swords can break without an event, and also when the event has no master data; only a
    // DeathFlag of 0 rules it out.
    return !event || event->DeathFlag != 0;
}

SwordPartyData& CurrentSortie::Store() { return *PlayerData::Current().SwordPartyData; }

const PartyBaseData& CurrentSortie::Party(int inPartyIndex) { return *Store().PartyList.at(size_t(inPartyIndex)); }

// No reply on the way home tells the new sum of koban.
void CurrentSortie::bookPlayer(int inLevel, int inExp, int inLevelUpMoney)
{
    PlayerData& player = PlayerData::Current();
    player.level = inLevel;
    player.exp = inExp;
    // Level and experience are new totals, but this is a gain: 1000 and a reward of 200 make 1200.
    // Booking the same result twice would add it twice.
    player.money += inLevelUpMoney;
}

void CurrentSortie::BookParty(int inPartyIndex, const OrderedMap<int, RPlayerResultSlot>& inSlots)
{
    // Must come first, as the loop below reads the BattleStatus that the slots bring.
    Store().UpdateData(inSlots);
    if (!PlayerData::Current().IsSelectTegataEventSally())
        return;
    for (const Shared<SwordBaseData>& sword : Store().GetSwordsInPartyByPartyId(inPartyIndex, true)) {
        if (sword->BattleStatus == BattleData::DEFEATED)
            AddDefeated(sword->SerialId);
        sword->IsBattleResult = true;
    }
}

// Other types count their ids apart: sword 5 is not consumable 5.
void CurrentSortie::CountDrop(int inItemId, int inItemType, int inCount)
{
    // Money counts whatever its id, while an item needs an id above 0.
    if (inItemType == ItemType::MONEY)
        PlayerData::Current().money += inCount;
    const bool isConsumable = inItemType == ItemType::CONSUMABLES || inItemType == ItemType::INSTRUMENT
        || inItemType == ItemType::DICE || inItemType == ItemType::LANTERN;
    if (inItemId > 0 && isConsumable)
        UserItemDataManager::AddItem(inItemId, inCount);
}

bool CurrentSortie::IsDefeated(int inSerialId)
{
    const std::vector<int>* const defeated = defeatedSwords();
    return defeated && Contains(*defeated, inSerialId);
}

bool CurrentSortie::IsDefeatedInTegataEvent(int inSerialId)
{
    return PlayerData::Current().IsSelectTegataEventSally() && IsDefeated(inSerialId);
}

void CurrentSortie::AddDefeated(int inSerialId)
{
    // Keeps each id once: adding 7 to a list of 3 and 7 changes nothing.
    if (std::vector<int>* const defeated = defeatedSwords(); defeated && !IsDefeated(inSerialId))
        defeated->push_back(inSerialId);
}

void CurrentSortie::RemoveDefeated(int inSerialId)
{
    if (std::vector<int>* const defeated = defeatedSwords())
        std::erase(*defeated, inSerialId);
}

}
