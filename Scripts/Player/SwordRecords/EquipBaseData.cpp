#include "Scripts/Player/SwordRecords/EquipBaseData.h"

#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/Player/Swords/EquipmentData.h"

namespace Morvek {

EquipBaseData::EquipBaseData(const ControllerBattle::RPlayerBase::RParty& inSword, int inSlotNo)
{
    const auto ofSlot = [inSlotNo]<class T>(T first, T second, T third, T fourth) {
        return std::array {first, second, third, fourth}.at(size_t(inSlotNo - 1));
    };
    const auto& s = inSword;
    SerialId = ofSlot(s.equip_serial_id1, s.equip_serial_id2, s.equip_serial_id3, s.equip_serial_id4).value_or(0);
    EquipId = ofSlot(s.equip_id1, s.equip_id2, s.equip_id3, s.equip_id4);
    UpdateSoldierData(ofSlot(s.init_soldier1, s.init_soldier2, s.init_soldier3, s.init_soldier4));
    SoldierMax = ofSlot(s.max_soldier1, s.max_soldier2, s.max_soldier3, s.max_soldier4);
    MasterType = ofSlot(s.soldier_type1, s.soldier_type2, s.soldier_type3, s.soldier_type4);
    Rarity = ofSlot(s.soldier_rarity1, s.soldier_rarity2, s.soldier_rarity3, s.soldier_rarity4);
}

EquipBaseData::EquipBaseData(const EquipBaseData& inEquip)
    : Counted(), SerialId(inEquip.SerialId), EquipId(inEquip.EquipId), Soldier(inEquip.Soldier),
      InitSoldier(inEquip.InitSoldier), RemainingSoldier(inEquip.RemainingSoldier), SoldierMax(inEquip.SoldierMax),
      MasterType(inEquip.MasterType), Rarity(inEquip.Rarity)
{
}

void EquipBaseData::UpdateData(const JsonValue& inEquip)
{
    SerialId = getJsonIntResult(inEquip, "serial_id");
    EquipId = getJsonIntResult(inEquip, "equip_id");
    Soldier = RemainingSoldier = getJsonIntResult(inEquip, "soldier");
    setFromMaster();
}

void EquipBaseData::UpdateData(const REquip& inEquip, bool inUpdateInitSoldier, bool inResetValues)
{
    SerialId = inEquip.serial_id;
    EquipId = inEquip.equip_id;
    Soldier = RemainingSoldier = inEquip.soldier;
    if (inUpdateInitSoldier || InitSoldier < 0)
        InitSoldier = inEquip.soldier;
    if (inResetValues)
        setFromMaster();
}

void EquipBaseData::UpdateData(int inSerialId, int inEquipId, int inSoldier)
{
    SerialId = inSerialId;
    EquipId = inEquipId;
    UpdateSoldierData(inSoldier);
    if (const EquipMaster* const master = EquipMasterTable::GetData(EquipId)) {
        SoldierMax = master->Soldier;
        MasterType = master->Type;
        Rarity = master->Rarity;
    }
}

void EquipBaseData::UpdateData(const EquipBaseData& inEquip)
{
    if (inEquip.SerialId != 0)
        UpdateData(inEquip.SerialId, inEquip.EquipId, inEquip.RemainingSoldier);
}

void EquipBaseData::UpdatePresetData(int inEquipId)
{
    EquipId = inEquipId;
    setFromMaster();
    Soldier = SoldierMax;
}

void EquipBaseData::UpdateRarity()
{
    if (const EquipMaster* const master = EquipMasterTable::GetData(EquipId))
        Rarity = master->Rarity;
}

void EquipBaseData::setFromMaster()
{
    const EquipMaster* const master = EquipMasterTable::GetData(EquipId);
    if (!master)
        return;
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
