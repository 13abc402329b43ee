#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Api/Repository/Records/REquip.h"

namespace Morvek {

// One piece of equipment: soldiers or a horse.
class EquipBaseData : public Counted {
public:
    EquipBaseData() = default;
    explicit EquipBaseData(const REquip& inEquip) { UpdateData(inEquip, false, true); }
    EquipBaseData(int inSerialId, int inEquipId, int inSoldier) { UpdateData(inSerialId, inEquipId, inSoldier); }

    // The soldiers at the start are kept once they are known, unless they are asked for.
    void UpdateData(const REquip& inEquip, bool inUpdateInitSoldier, bool inResetValues);
    void UpdateData(int inSerialId, int inEquipId, int inSoldier); // as a battle left it

    int SerialId = 0;
    int EquipId = 0;
    int Soldier = 0;
    int InitSoldier = -1; // at the start of the sortie or the battle; -1 is not known yet

    // From the master data.
    int SoldierMax = 0;
    int Priority = 0;
    int MasterType = 0;
    int MasterHorseType = 0;
    int Rarity = 0;
    std::array<int, 6> MasterParameterArray {}; // attack, defence, mobility, impulse, scouting, hiding
    std::string MasterEquipName;
    std::string MasterEquipShortName;

private:
    void setFromMaster();
};

}
