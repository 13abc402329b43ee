/*
 * Books what a sortie brings into the player's data: level, money, results of battles, finds and
 * new forms of swords. It also keeps the list of defeated swords, which lives in the record given
 * to Begin. That list is reached only while the map reference is set; without it, IsDefeated
 * answers false, and adding or removing does nothing. The rest goes to PlayerData, its
 * SwordPartyData or the item counts.
 */
#include "Scripts/Player/Sortie/CurrentSortie.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Player/Sortie/SallyData.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Castle/PartyApi.h"

namespace Morvek {

namespace {

// The map tells whether a sortie is running: the record may still be held when the map reference
// is empty, but is no longer read then.
struct RunningSortie {
    Ref<const Object> map;
    Shared<AbstractSallyData> record;
};

Static<RunningSortie> s_running;

// Points into the record itself, so changes are kept there. Null when no map is set, which each
// caller has to check.
std::vector<int>* defeatedSwords() { return s_running->map ? &s_running->record->DefeatedSwordSerialIdList : nullptr; }

}

void CurrentSortie::Begin(const Object& inMap, AbstractSallyData& inSortie) { *s_running = {&inMap, &inSortie}; }

bool CurrentSortie::CanSwordsBreak()
{
    const PlayerData& player = PlayerData::Current();
    const EventMaster* const event =
        player.IsEvent() && player.IsSelectEventSally() ? EventMasterTable::GetData() : nullptr;
    // Without event data swords can break, as on ordinary maps. In an event's sortie its DeathFlag
    // decides, and 0 rules it out.
    return !event || event->DeathFlag != 0;
}

SwordPartyData& CurrentSortie::Store() { return *PlayerData::Current().SwordPartyData; }

const PartyBaseData& CurrentSortie::Party(PartyPlace inParty) { return Store().GetParty(inParty); }

// No reply on the way home tells the new sum of koban.
void CurrentSortie::bookPlayer(int inLevel, int inExp, int inLevelUpMoney)
{
    PlayerData::Current().UpdateLevel(inLevel, inExp);
    // Added to the sum, not set: 1000 koban and 200 for the level make 1200. Booking one result
    // twice would pay twice.
    PlayerData::Current().money += inLevelUpMoney;
}

void CurrentSortie::BookParty(PartyPlace inParty, const OrderedMap<int, RPlayerResultSlot>& inSlots)
{
    // Must come before the loop, which reads each sword's BattleStatus as this battle left it.
    Store().UpdateData(inSlots);
    if (!PlayerData::Current().IsSelectTegataEventSally())
        return;
    for (const Shared<SwordBaseData>& sword : Store().GetSwordsInPartyByPartyId(inParty, true)) {
        // Only DEFEATED itself puts a sword on the list. One with a SERIOUS_INJURY isn't added,
        // but is still marked as having a result below.
        if (sword->BattleStatus == BattleData::DEFEATED)
            AddDefeated(sword->SerialId);
        sword->IsBattleResult = true;
    }
}

void CurrentSortie::ForgetBattle(PartyPlace inParty)
{
    // Clears the swords of this party only; the list of defeated ones stays.
    for (const Shared<SwordBaseData>& sword : Store().GetSwordsInPartyByPartyId(inParty, true))
        sword->ClearBattleData();
}

void CurrentSortie::CountDrops(const std::vector<ControllerSally::RPointRewardInSword>& inRewards)
{
    for (const ControllerSally::RPointRewardInSword& reward : inRewards)
        CountDrop(reward.item_id, reward.item_type, reward.item_num);
}

// Other types count their ids apart: sword 5 is not consumable 5.
void CurrentSortie::CountDrop(int inItemId, int inItemType, int inCount)
{
    // Money is booked whatever the item id, so this stands apart from the test of the id below.
    if (inItemType == ItemType::MONEY)
        PlayerData::Current().money += inCount;
    // These four types go into the same item counts. A type that is neither here nor money changes
    // nothing.
    const bool isConsumable = inItemType == ItemType::CONSUMABLES || inItemType == ItemType::INSTRUMENT
        || inItemType == ItemType::DICE || inItemType == ItemType::LANTERN;
    if (inItemId > 0 && isConsumable)
        UserItemDataManager::AddItem(inItemId, inCount);
}

void CurrentSortie::BookRankUp(const REvolution& inEvolution)
{
    PlayerData& player = PlayerData::Current();
    // In an event's sortie a sword that ranks up no longer counts as defeated.
    if (player.IsSelectEventSally())
        RemoveDefeated(inEvolution.serial_id);
    // A rank-up keeps the serial id but changes the sword id. The player's data holds both for the
    // secretary, so the second must follow.
    if (player.secretary_serial_id == inEvolution.serial_id)
        player.secretary = inEvolution.after_id;
}

void CurrentSortie::StoreNewForms(const std::vector<REvolution>& inEvolutions, const PartyGetSallyPartyInfoApi& inReply)
{
    // Everything is gathered before the store is touched, so a sword or piece missing from the
    // reply throws while the store is still unchanged.
    OrderedMap<int, RSwordAndEquip> swords;
    OrderedMap<int, REquip> equipment;
    for (const REvolution& evolution : inEvolutions) {
        const RSwordAndEquip& sword = swords.Set(evolution.serial_id, inReply.sword.Get(evolution.serial_id));
        for (const auto serialId :
             {sword.equip_serial_id1, sword.equip_serial_id2, sword.equip_serial_id3, sword.equip_serial_id4}) {
            // An id of 0 is a slot with nothing in it, and isn't looked up in the reply.
            if (serialId > 0)
                equipment.Set(*serialId, inReply.equip.Get(*serialId));
        }
    }
    // Equipment goes in first, so that it is there when the swords that wear it are merged.
    Store().UpdateEquipData(equipment, true, false);
    Store().UpdateData({}, swords);
}

bool CurrentSortie::IsDefeated(int inSerialId)
{
    const std::vector<int>* const defeated = defeatedSwords();
    return defeated && Contains(*defeated, inSerialId);
}

bool CurrentSortie::IsDefeatedInTegataEvent(int inSerialId)
{
    // Outside a Tegata event's sortie this is false even for a sword on the list.
    return PlayerData::Current().IsSelectTegataEventSally() && IsDefeated(inSerialId);
}

void CurrentSortie::AddDefeated(int inSerialId)
{
    // Keeps each serial id on the list once, however often the sword is reported.
    if (std::vector<int>* const defeated = defeatedSwords(); defeated && !IsDefeated(inSerialId))
        defeated->push_back(inSerialId);
}

void CurrentSortie::RemoveDefeated(int inSerialId)
{
    // Does nothing when the sword isn't on the list, so callers needn't ask first.
    if (std::vector<int>* const defeated = defeatedSwords())
        std::erase(*defeated, inSerialId);
}

}
