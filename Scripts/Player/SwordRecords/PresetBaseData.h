#pragma once

#include "Scripts/Player/SwordRecords/PartyBaseData.h"

namespace Morvek {

// A saved party: who stands in each slot, and which kinds of equipment he is given.
class PresetBaseData : public Counted, public BaseJsonData {
public:
    using EquipIds = OrderedMap<std::string, int>; // under the keys below; -1 is nothing
    static constexpr std::array<const char*, 3> EQUIP_KEYS {"equip_id1", "equip_id2", "equip_id3"};
    static constexpr const char* HORSE_KEY = "horse_id";

    explicit PresetBaseData(const JsonValue& inPreset) { UpdateData(inPreset); }
    void UpdateData(const JsonValue& inPreset);

    int PresetId = 0;
    int PartyStatus = EMPTY_INT; // a preset goes nowhere
    std::string PresetName;
    PartyBaseData::Slots SlotSerialIdArray {};                      // -1 was saved empty, 0 wasn't saved
    std::array<EquipIds, PartyBaseData::SLOT_COUNT> EquipDataArray; // empty for a slot that wasn't saved
};

}
