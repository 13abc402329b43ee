#pragma once

#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Records/Rows/RParty.h"

namespace Morvek {

class SwordPartyData;

// The line-ups that the player has saved, as records that cells can show. Presets count from 0 here.
class PresetSwordPartyData final : public Counted {
public:
    // Presets that the map lacks stay as they are. Names are taken only the first time.
    void UpdateData(const OrderedMap<int, RPreset>& inPresets, const SwordPartyData& inStore, bool inIsFirstTime);

    const std::string& GetPartyName(int inPresetId) const { return preset(inPresetId).PartyName; }
    void SetPartyName(int inPresetId, std::string inName)
    {
        m_presetDataListDict.at(inPresetId + 1).PartyName = std::move(inName);
    }
    // Copies of the player's swords; none for an empty slot, and for a sword that has gone.
    const SwordBaseList& GetPartySwords(int inPresetId) const { return preset(inPresetId).SwordList; }
    // Kinds, not pieces: four of soldiers, then the horse, each of which may be none.
    const EquipBaseList& GetEquipmentByPartyAndSlot(int inPresetId, int inSlot) const
    {
        return preset(inPresetId).EquipList.at(size_t(inSlot));
    }

private:
    struct PresetData {
        void UpdateData(const RPreset& inPreset, const SwordPartyData& inStore, bool inIsFirstTime);

        std::string PartyName;
        Morvek::PartyNumber PartyNumber {0};
        SwordBaseList SwordList;
        std::vector<EquipBaseList> EquipList;
    };

    const PresetData& preset(int inPresetId) const { return m_presetDataListDict.at(inPresetId + 1); }

    std::map<int, PresetData> m_presetDataListDict; // by the server's numbers
};

}
