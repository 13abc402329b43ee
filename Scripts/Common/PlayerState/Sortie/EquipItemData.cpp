/*
 * Builds one piece of equipment from a server row, from JSON or from the player's store, and looks
 * up its name and stats in the master table by equipID. The id therefore has to be set before
 * loadMasterData runs. That lookup also puts remainingSoldier at full strength, so the
 * constructors write the real count last.
 */
#include "Scripts/Common/PlayerState/Sortie/EquipItemData.h"

#include "Engine/Data/JsonValue.h"
#include "Scripts/Common/PlayerState/Swords/EquipmentData.h"
#include "Scripts/Common/SwordRecords/EquipBaseData.h"
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"

namespace Morvek {

EquipItemData::EquipItemData(const REquip& inEquip)
{
    setParams(inEquip);
    remainingSoldier = inEquip.soldier;
}

EquipItemData::EquipItemData(const JsonValue& inEquip)
{
    setParams(inEquip);
    slotNo = inEquip["slot_no"].Int();
    // setParams has filled soldier by now, so a piece that comes without a count has its full
    // strength.
    remainingSoldier = inEquip["soldier"].Int(soldier);
}

EquipItemData::EquipItemData(const EquipBaseData& inEquip, int inSwordSerialId)
    : equipID(inEquip.EquipId), serialID(inEquip.SerialId), swordSerialID(inSwordSerialId)
{
    loadMasterData();
    remainingSoldier = inEquip.RemainingSoldier;
}

void EquipItemData::setParams(const REquip& inEquip)
{
    equipID = inEquip.equip_id;
    serialID = inEquip.serial_id;
    loadMasterData();
}

void EquipItemData::setParams(const JsonValue& inEquip) { setParams(inEquip.To<REquip>()); }

bool EquipItemData::isHorse() const { return type == EquipmentData::HORSE_TYPE; }

void EquipItemData::loadMasterData()
{
    const EquipMaster* const master = EquipMasterTable::GetData(equipID);
    // An id without a master row leaves names and stats as they are, which is empty and 0 on a new
    // object.
    if (!master)
        return;
    equipName = master->Name;
    shortName = master->ShortName;
    type = master->Type;
    rarity = master->Rarity;
    atk = master->Atk;
    def = master->Def;
    mobility = master->Mobile;
    back = master->Back;
    scout = master->Scout;
    hide = master->Hide;
    remainingSoldier = soldier = master->Soldier;
    disposeCharcoal = master->DisposeCharcoal;
    disposeSteel = master->DisposeSteel;
    disposeCoolant = master->DisposeCoolant;
    disposeFile = master->DisposeFile;
}

}
