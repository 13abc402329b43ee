/*
 * Holds one piece of equipment as the server or a battle reports it, with its fixed values taken
 * from the master table. If the table doesn't know the id, those values stay as they were.
 */
#include "Scripts/Common/SwordRecords/EquipBaseData.h"

#include "Scripts/Common/PlayerState/Swords/EquipmentData.h"
#include "Scripts/MasterData/MasterTable/EquipMasterTable.h"

namespace Morvek {

void EquipBaseData::UpdateData(const REquip& inEquip, bool inUpdateInitSoldier, bool inResetValues)
{
    SerialId = inEquip.serial_id;
    EquipId = inEquip.equip_id;
    Soldier = inEquip.soldier;
    // Takes the count from the reply, before setFromMaster can raise Soldier. If the first reply
    // says 7 and a later one 4, InitSoldier stays 7 unless the update is asked for.
    if (inUpdateInitSoldier || InitSoldier < 0)
        InitSoldier = inEquip.soldier;
    if (inResetValues)
        setFromMaster();
}

void EquipBaseData::UpdateData(int inSerialId, int inEquipId, int inSoldier)
{
    SerialId = inSerialId;
    EquipId = inEquipId;
    Soldier = inSoldier;
    InitSoldier = inSoldier;
    // Refreshes only these three; names and parameters keep what an earlier reset gave them.
    if (const EquipMaster* const master = EquipMasterTable::GetData(EquipId)) {
        SoldierMax = master->Soldier;
        MasterType = master->Type;
        Rarity = master->Rarity;
    }
}

void EquipBaseData::setFromMaster()
{
    const EquipMaster* const master = EquipMasterTable::GetData(EquipId);
    if (!master)
        return;
    // With a maximum of 10, a count of 3 becomes 10, while 0 stays 0.
    if (Soldier > 0)
        Soldier = master->Soldier; // lists show everyone who still stands at full strength
    SoldierMax = master->Soldier;
    Priority = master->ViewPriority;
    MasterType = master->Type;
    MasterHorseType = master->SubType;
    Rarity = master->Rarity;
    MasterParameterArray = {master->Atk, master->Def, master->Mobile, master->Back, master->Scout, master->Hide};
    MasterEquipName = master->Name;
    MasterEquipShortName = EquipId < EquipmentData::HORSE_BASE_ID ? master->ShortName : master->Name;
}

}
