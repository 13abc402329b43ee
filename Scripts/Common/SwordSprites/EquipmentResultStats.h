#pragma once

#include "Scripts/Player/SwordRecords/RecordLists.h"

namespace Morvek {

// What a sword's soldiers, horse and artifacts add to it.
class EquipmentResultStats {
public:
    static constexpr size_t SLOT_COUNT = 5; // four of soldiers, then the horse
    static constexpr size_t HORSE_SLOT = 4;

    explicit EquipmentResultStats(const SwordBaseData& inSword);

    static ArtifactList ArtifactsOf(const SwordBaseData& inSword, const ArtifactList& inOwned); // those that it wears

    // Either list may be none. Of the equipment, what the sword wears counts; of the artifacts, all.
    void CalculateEquipmentResult(const EquipBaseList* inEquipList, const ArtifactList* inArtifactList);
    void addParam(int inHp, int inAtk, int inDef, int inMobile, int inBack, int inScout, int inHide, int inLoyalties);

    int Soldier = 0;
    int ArtifactHp = 0;
    int Hp = 0; // from addParam alone
    int Atk = 0, Def = 0, Mobile = 0, Back = 0, Scout = 0, Hide = 0, Loyalties = 0;
    std::array<std::string, SLOT_COUNT> EquipmentNameArray; // empty for an empty slot
    std::array<int, SLOT_COUNT> EquipmentRankArray {};
    std::array<int, SLOT_COUNT> EquipmentTypeArray {}; // of a horse, its equipment id

private:
    void addEquipment(size_t inSlot, const EquipBaseData& inEquip);

    std::array<int, SLOT_COUNT> m_equipmentArray; // serial ids
};

}
