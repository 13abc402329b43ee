#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Api/Repository/Records/Rows/REquip.h"

namespace Engine {
class JsonValue;
}

namespace Morvek {

class EquipBaseData;

// One piece of equipment as the sortie screens know it.
class EquipItemData : public Counted {
public:
    EquipItemData() = default;
    explicit EquipItemData(const REquip& inEquip);
    explicit EquipItemData(const JsonValue& inEquip); // this one knows its slot
    EquipItemData(const EquipBaseData& inEquip, int inSwordSerialId);

    // Which piece it is, at full strength.
    void setParams(const REquip& inEquip);
    void setParams(const JsonValue& inEquip);

    bool isHorse() const;
    void setSoldier(int inSoldier) { remainingSoldier = inSoldier; }

    int equipID = 0;
    int serialID = 0;
    int slotNo = 0;
    int swordSerialID = 0; // who wears it
    int remainingSoldier = 0;

    // From the master data.
    std::string equipName, shortName;
    int type = 0, rarity = 0;
    int atk = 0, def = 0, mobility = 0, back = 0, scout = 0, hide = 0;
    int soldier = 0; // at full strength
    int disposeCharcoal = 0, disposeSteel = 0, disposeCoolant = 0, disposeFile = 0;

private:
    void loadMasterData();
};

}
