#pragma once

#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"

namespace Morvek {

// One piece of equipment as the sortie screens know it: the store's record and who wears it, under names of their own.
class EquipItemData final : public EquipBaseData {
public:
    EquipItemData() = default;
    explicit EquipItemData(const REquip& inEquip) : EquipBaseData(inEquip) { }
    explicit EquipItemData(const JsonValue& inEquip); // this one knows its slot
    EquipItemData(const EquipBaseData& inEquip, int inSwordSerialId);

    // Which piece it is, at full strength.
    void setParams(const REquip& inEquip);
    void setParams(const JsonValue& inEquip) { setParams(inEquip.To<REquip>()); }

    bool isHorse() const;
    void setSoldier(int inSoldier) { RemainingSoldier = inSoldier; }

    int slotNo = 0;
    int swordSerialID = 0; // who wears it

    int equipID() const { return EquipId; }
    int serialID() const { return SerialId; }
    int remainingSoldier() const { return RemainingSoldier; }
    int soldier() const { return SoldierMax; } // at full strength
    const std::string& equipName() const { return MasterEquipName; }
    const std::string& shortName() const { return MasterEquipShortName; }
    int type() const { return MasterType; }
    int rarity() const { return Rarity; }
    int atk() const { return MasterParameterArray[0]; }
    int def() const { return MasterParameterArray[1]; }
    int mobility() const { return MasterParameterArray[2]; }
    int back() const { return MasterParameterArray[3]; }
    int scout() const { return MasterParameterArray[4]; }
    int hide() const { return MasterParameterArray[5]; }
    int disposeCharcoal() const { return fromMaster(&EquipMaster::DisposeCharcoal); }
    int disposeSteel() const { return fromMaster(&EquipMaster::DisposeSteel); }
    int disposeCoolant() const { return fromMaster(&EquipMaster::DisposeCoolant); }
    int disposeFile() const { return fromMaster(&EquipMaster::DisposeFile); }

private:
    int fromMaster(int EquipMaster::* inColumn) const;
};

}
