/*
 * Keeps the state behind the forge: the server's reply, the event's points and the number of
 * swords held, with checks for tokens and room. Adding or removing swords changes the player's
 * list first and the count last, so whoever observes the count finds the list up to date. Numbers
 * of tokens and items are not stored here but read from the player's data each time.
 */
#include "Scripts/Scenes/Forge/ForgeData.h"

#include "Engine/Audio/AudioClip.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Player/Tutorial.h"

namespace Morvek {

// The guest of a survey that takes a break has no place in the hall.
static int countHeld(const OrderedMap<int, RSwordAndEquip>& inSwords)
{
    return int(std::ranges::count_if(
        inSwords, [](const auto& entry) { return entry.second.status != SwordData::SwordStatusEnum::Temporary; }));
}

// As on the server: whoever is new to the player, or the only one of his name.
static bool comesLocked(const RForgeSword& inSword)
{
    // Compared by BaseId, so another form of the same sword counts as alike.
    const int baseId = Needed(SwordMasterTable::GetData(inSword.sword_id)).BaseId;
    const auto isAlike = [=](const Shared<SwordBaseData>& held) {
        return held->BaseId == baseId && held->SwordStatus != SwordData::SwordStatusEnum::Temporary;
    };
    return inSword.is_new_sword || std::ranges::none_of(PlayerData::Current().SwordPartyData->SwordList, isAlike);
}

// ForgeApi is filled first, because the other two read from it once the parameter has been moved
// away. A negative number of points starts as 0.
ForgeData::ForgeData(Morvek::ForgeApi inForgeApi)
    : ForgeApi(std::move(inForgeApi)), MileagePoint(std::max(ForgeApi.mileage->point, 0)),
      m_swordPossessionNum(countHeld(ForgeApi.sword))
{
}

std::string ForgeData::RequestBillName() { return LocalizationKeys::COMMON::ITEM::REQUEST_TOKEN; }
std::string ForgeData::HelpItemName()
{
    return std::string(ConsumableMasterTable::GetData(ItemData::ID_HELP_BILL)->Name);
}
int ForgeData::RequestBillNum() { return PlayerData::Current().bill; }
int ForgeData::HelpNum() { return UserItemDataManager::GetItemNum(ItemData::ID_HELP_BILL); }

int ForgeData::RequestBillsFor(bool inIsMultiple) { return inIsMultiple ? MULTIPLE_FORGE_REQUEST_BILL_USE_COUNT : 1; }
bool ForgeData::HasRequestBill(bool inIsMultiple) { return RequestBillNum() >= RequestBillsFor(inIsMultiple); }

void ForgeData::SetHelpNum(int inItemId, int inNum)
{
    // Stored before the message, so that a listener asking for HelpNum gets the new number.
    UserItemDataManager::SetItemNum(inItemId, inNum);
    m_helpNumSubject.Send();
}

bool ForgeData::HasRoom(bool inIsMultiple) const
{
    // With a maximum of 100, a single sword fits at 99 held but not at 100. A batch needs all its
    // places at once.
    return m_swordPossessionNum.Value() + (inIsMultiple ? MULTIPLE_FORGE_COUNT : 1) <= PlayerData::Current().MaxSword;
}

void ForgeData::AddSwords(std::span<const RForgeSword> inSwords)
{
    const DateTimeParts now(ApptimeManager::Instance()->Now());
    // One time for the whole batch, padded with zeros to a fixed width so that it sorts as text.
    const std::string date =
        Format("{:04}-{:02}-{:02} {:02}:{:02}:{:02}", now.year, now.month, now.day, now.hour, now.minute, now.second);
    // comesLocked is asked before the sword is added, so it does not find the sword itself. Of two
    // alike in one batch, neither flagged as new nor held before, the first comes locked and the
    // second does not.
    for (const RForgeSword& sword : inSwords)
        PlayerData::Current().SwordPartyData->AddSword(
            Make<SwordBaseData>(sword.sword_id, sword.serial_id, sword.sword_status, date, comesLocked(sword)));
    // Set once for the batch, so observers do not react to each sword.
    m_swordPossessionNum.Set(m_swordPossessionNum.Value() + int(inSwords.size()));
}

void ForgeData::RemoveSwords(std::span<const int> inSerialIds)
{
    for (const int serialId : inSerialIds) {
        // An item the sword carries goes back to the player. A serial id that the reply does not
        // contain is simply taken off the list.
        if (const RSwordAndEquip* const sword = ForgeApi.sword.Find(serialId); sword && sword->item_id)
            UserItemDataManager::AddItem(*sword->item_id, 1);
        PlayerData::Current().SwordPartyData->RemoveSwordBySerialId(serialId);
    }
    // The count falls by the number of ids, so each has to belong to a held sword and be given
    // once.
    m_swordPossessionNum.Set(m_swordPossessionNum.Value() - int(inSerialIds.size()));
}

bool ForgeData::IsTutorialComplete() { return Tutorial::IsCompletedTo(Tutorial::Step::EquipForge); }
bool ForgeData::IsTutorialForgeStart() { return Tutorial::IsCompletedTo(Tutorial::Step::ForgeStart); }
bool ForgeData::IsTutorialForgeComplete() { return Tutorial::IsCompletedTo(Tutorial::Step::ForgeEnd); }

Recipe ForgeData::MileageRecipe() const
{
    // The reply has to contain conditions, so this is for a running event only.
    const auto& conditions = *ForgeApi.mileage->conditions;
    return {conditions.charcoal, conditions.steel, conditions.coolant, conditions.file};
}

std::string ForgeData::MileageSwordText() const
{
    // The event's sword has to be in the master table. The name is copied into a string of its
    // own.
    return std::string(Needed(SwordMasterTable::GetData(ForgeApi.mileage->sword_id)).Name);
}

}
