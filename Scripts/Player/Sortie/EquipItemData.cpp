/*
 * Fills the sortie screens' equipment records from a reply or from a stored piece, and looks up
 * further columns in the master table on request.
 */
#include "Scripts/Player/Sortie/EquipItemData.h"

#include "Scripts/Player/Swords/EquipmentData.h"

namespace Morvek {

EquipItemData::EquipItemData(const JsonValue& inEquip) : slotNo(inEquip["slot_no"].Int())
{
    setParams(inEquip);
    // Must follow setParams, which puts the piece at full strength; a count in the reply then
    // replaces that.
    RemainingSoldier = inEquip["soldier"].Int(SoldierMax);
}

EquipItemData::EquipItemData(const EquipBaseData& inEquip, int inSwordSerialId)
    : EquipBaseData(inEquip), swordSerialID(inSwordSerialId)
{
    setFromMaster();
}

void EquipItemData::setParams(const REquip& inEquip)
{
    SerialId = inEquip.serial_id;
    UpdatePresetData(inEquip.equip_id);
    RemainingSoldier = SoldierMax;
}

bool EquipItemData::isHorse() const { return MasterType == EquipmentData::HORSE_TYPE; }

int EquipItemData::fromMaster(int EquipMaster::* inColumn) const
{
    // Id 0, or an id without a row, gives 0.
    const EquipMaster* const row = EquipId > 0 ? EquipMasterTable::GetData(EquipId) : nullptr;
    return row ? row->*inColumn : 0;
}

}
