#include "Scripts/Player/SwordRecords/PresetBaseData.h"

#include "Scripts/Base/Utility/JsonUtil.h"

namespace Morvek {

void PresetBaseData::UpdateData(const JsonValue& inPreset)
{
    PartyBaseData::Slots slots {};
    decltype(EquipDataArray) equipment;
    for (const auto& [slotNo, slot] : JsonUtil::ToNumbered(inPreset["party"])) {
        const size_t index = PartyBaseData::SlotIndex(slotNo);
        slots[index] = getJsonIntResult(slot, "serial_id");
        for (const char* const key : EQUIP_KEYS)
            equipment[index][key] = getJsonIntResult(slot, key);
        equipment[index][HORSE_KEY] = getJsonIntResult(slot, HORSE_KEY);
    }
    PresetId = getJsonIntResult(inPreset, "preset_no");
    PresetName = getJsonStringResult(inPreset, "preset_name");
    PartyStatus = EMPTY_INT;
    SlotSerialIdArray = slots;
    EquipDataArray = std::move(equipment);
}

}
