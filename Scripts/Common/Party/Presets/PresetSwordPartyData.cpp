/*
 * Turns the server's preset rows into sword and equipment records that the cells can draw. Each
 * update rebuilds the lists of the presets it is given, looking up every sword in the player's
 * store by serial id.
 */
#include "Scripts/Common/Party/Presets/PresetSwordPartyData.h"

#include "Scripts/Player/Swords/SwordPartyData.h"

namespace Morvek {

namespace {

Shared<EquipBaseData> kindOf(std::optional<int> inEquipId)
{
    // No id becomes a null entry, so each slot's list stays five long with the horse at index 4.
    if (!inEquipId)
        return {};
    const auto kind = Make<EquipBaseData>();
    kind->UpdatePresetData(*inEquipId);
    return kind;
}

}

void PresetSwordPartyData::UpdateData(const OrderedMap<int, RPreset>& inPresets, const SwordPartyData& inStore,
                                      bool inIsFirstTime)
{
    // The keys count from 1 and the readers' ids from 0: key 3 is read as preset 2.
    for (const auto& [number, record] : inPresets)
        m_presetDataListDict[number].UpdateData(record, inStore, inIsFirstTime);
}

void PresetSwordPartyData::PresetData::UpdateData(const RPreset& inPreset, const SwordPartyData& inStore,
                                                  bool inIsFirstTime)
{
    // The number must be set before the loop, which places each copy by it.
    if (inIsFirstTime) {
        PartyName = inPreset.preset_name;
        PartyNumber = Morvek::PartyNumber(inPreset.preset_no);
    }
    SwordList.clear();
    EquipList.clear();
    for (const auto& [number, slot] : inPreset.party) {
        Shared<SwordBaseData> copy;
        if (const Shared<SwordBaseData> owned = inStore.GetSwordBySerialId(slot.serial_id.value_or(0))) {
            copy = Make<SwordBaseData>();
            copy->UpdateData(*owned);
            // The slot is the list's length before the push, so the third entry gets 2.
            copy->UpdatePartyData(PartyNumber.Place(), owned->PartyStatus, int(SwordList.size()));
        }
        // A null copy is pushed too, keeping later swords and their equipment in their own slots.
        SwordList.push_back(copy);
        EquipList.push_back({kindOf(slot.equip_id1), kindOf(slot.equip_id2), kindOf(slot.equip_id3),
                             kindOf(slot.equip_id4), kindOf(slot.horse_id)});
    }
}

}
