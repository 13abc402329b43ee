#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Base/Utility/BaseJsonData.h"
#include "Scripts/Records/Rows/REquip.h"
#include "Scripts/Records/Sorties/ControllerBattle.h"

namespace Morvek {

// One piece of equipment: soldiers or a horse.
class EquipBaseData : public Counted, public BaseJsonData {
public:
    EquipBaseData() = default;
    explicit EquipBaseData(const JsonValue& inEquip) { UpdateData(inEquip); }
    explicit EquipBaseData(const REquip& inEquip) { UpdateData(inEquip, false, true); }
    EquipBaseData(int inSerialId, int inEquipId, int inSoldier) { UpdateData(inSerialId, inEquipId, inSoldier); }
    // What a sword takes into battle in one of its slots, 1 to 4. The master data isn't asked.
    EquipBaseData(const ControllerBattle::RPlayerBase::RParty& inSword, int inSlotNo);
    // For a battle to count on: without names, parameters, priority and horse type.
    explicit EquipBaseData(const EquipBaseData& inEquip);

    void UpdateData(const JsonValue& inEquip);
    // The soldiers at the start are kept once they are known, unless they are asked for.
    void UpdateData(const REquip& inEquip, bool inUpdateInitSoldier, bool inResetValues);
    void UpdateData(int inSerialId, int inEquipId, int inSoldier); // as a battle left it
    void UpdateData(const EquipBaseData& inEquip);                 // the same; a blank one changes nothing
    void UpdatePresetData(int inEquipId);                          // a kind, and no piece that the player owns
    void UpdateRarity();
    void UpdateMasterType(int inType) { MasterType = inType; }
    void UpdateBattleData(int inSoldier) { Soldier = RemainingSoldier = inSoldier; }
    void UpdateSoldierData(int inSoldier) { Soldier = InitSoldier = RemainingSoldier = inSoldier; }

    int SerialId = 0;
    int EquipId = 0;
    int Soldier = 0;          // as lists show it: at full strength, while anyone still stands
    int InitSoldier = -1;     // at the start of the sortie or the battle; -1 is not known yet
    int RemainingSoldier = 0; // as the server told it last

    // From the master data.
    int SoldierMax = 0;
    int Priority = 0;
    int MasterType = 0;
    int MasterHorseType = 0;
    int Rarity = 0;
    std::array<int, 6> MasterParameterArray {}; // attack, defence, mobility, impulse, scouting, hiding
    std::string MasterEquipName;
    std::string MasterEquipShortName;

protected:
    void setFromMaster();
};

}
