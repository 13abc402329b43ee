/*
 * Works out what can be handed out, from the player's equipment and items. Soldiers and horses
 * share one EquipList and are told apart by their EquipId; who wears a piece is found by asking
 * the swords. Each update clears its own list and builds it anew, so entries from an earlier call
 * don't carry over and the other lists stay as they were.
 */
#include "Scripts/Common/Party/Equipment/Lists/ChangeEquipmentScrollViewModel.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Sorting/SortEquipmentController.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/PartyHelper.h"
#include "Scripts/Player/Swords/EquipmentData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/CommonPopupManager.h"

namespace Morvek {

namespace {

bool isHorse(const EquipBaseData& inEquip) { return inEquip.EquipId >= EquipmentData::HORSE_BASE_ID; }

}

// Goes through the swords until one has this piece on, and returns null if none has. The updates
// call it per piece, so their cost grows with pieces times swords.
Shared<SwordBaseData> ChangeEquipmentScrollViewModel::FindWearer(const SwordPartyData& inStore, int inEquipSerialId)
{
    const auto found = FindIf(inStore.SwordList, [=](const auto& sword) { return sword->IsEquipped(inEquipSerialId); });
    return found ? *found : nullptr;
}

// A sword type without an entry in EquipTypeDic can lead no soldiers.
bool ChangeEquipmentScrollViewModel::CanLead(const SwordPartyData& inStore, int inSwordType, int inSoldierType)
{
    const std::vector<REquipTypeList>* const types = inStore.EquipTypeDic.Find(inSwordType);
    return types && Contains(*types, inSoldierType, &REquipTypeList::soldier_type);
}

Task<bool> ChangeEquipmentScrollViewModel::OpenChangeConfirmPopup(int inWearerSerialId, CancellationToken inToken)
{
    // The result is used without a null check, so the serial id must belong to a sword the player
    // has; callers pass that of a present wearer.
    const Shared<SwordBaseData> wearer = PlayerData::Current().SwordPartyData->GetSwordBySerialId(inWearerSerialId);
    return CommonPopupManager::Instance()->Ask({LocalizationKeys::COMMON::CHANGE_EQUIPMENT::TITLE_CHANGE_EQUIP,
                                                wearer->GetEquipSwordName(), CommonPopupType::YesNo},
                                               std::move(inToken));
}

void ChangeEquipmentScrollViewModel::UpdateSoldiers(const SwordPartyData& inStore, int inSwordType)
{
    Soldiers.clear();
    for (const Shared<EquipBaseData>& equip : inStore.EquipList) {
        if (isHorse(*equip) || !CanLead(inStore, inSwordType, equip->MasterType)
            || FindWearer(inStore, equip->SerialId))
            continue;
        // Pieces with the same EquipId share one entry. Three free ones of a kind give one row:
        // the first creates it, the other two are merged into it.
        const auto kind = Find(Soldiers, equip->EquipId, [](const auto& entry) { return entry->EquipId(); });
        if (!kind)
            Soldiers.push_back(Make<EquipGatheredData>(equip));
        else
            (*kind)->UpdateData(*equip);
    }
    SortEquipmentController::PutInOrder(Soldiers, DisplayEquipOrderEnum::Priority);
}

void ChangeEquipmentScrollViewModel::UpdateHorses(const SwordPartyData& inStore, bool inIsUnequippedOnly)
{
    Horses.clear();
    UnequippedHorseCount = HorseCount = 0;
    for (const Shared<EquipBaseData>& equip : inStore.EquipList) {
        if (!isHorse(*equip))
            continue;
        const Shared<SwordBaseData> rider = FindWearer(inStore, equip->SerialId);
        // Counted before the filter, so hidden horses are included. Of 5 horses with 2 ridden, the
        // filter leaves 3 entries, and the counts are still 3 and 5.
        ++HorseCount;
        UnequippedHorseCount += !rider;
        if (!rider || !inIsUnequippedOnly)
            Horses.push_back(
                Make<EquipGatheredData>(equip, rider, bool(rider), PartyHelper::IsPartyUnavailable(rider.Get())));
    }
}

void ChangeEquipmentScrollViewModel::UpdateAmulets()
{
    Amulets.clear();
    for (const int id : ItemData::AMULETS) {
        // Amulets that the player has run out of get no row.
        if (const int count = UserItemDataManager::GetItemNum(id); count > 0)
            Amulets.emplace_back(id, count);
    }
}

}
