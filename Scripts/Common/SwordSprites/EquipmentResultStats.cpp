/*
 * Adds up what a sword's equipment and artifacts give to its stats. The constructor notes the
 * equipped ids, and CalculateEquipmentResult looks them up and sums their values. It adds to the
 * totals, so a second call on the same object counts everything twice.
 */
#include "Scripts/Common/SwordSprites/EquipmentResultStats.h"

#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/EquipmentData.h"

namespace Morvek {

// Slots 0 to 3 are the equipment and slot 4 is the horse.
EquipmentResultStats::EquipmentResultStats(const SwordBaseData& inSword)
    : m_equipmentArray {inSword.EquipSerialIdOne, inSword.EquipSerialIdTwo, inSword.EquipSerialIdThree,
                        inSword.EquipSerialIdFour, inSword.HorseSerialId}
{
}

ArtifactList EquipmentResultStats::ArtifactsOf(const SwordBaseData& inSword, const ArtifactList& inOwned)
{
    ArtifactList worn;
    // Ids that aren't found are left out, so the result has at most two entries.
    for (const int serialId : {inSword.ArtifactSerialId1, inSword.ArtifactSerialId2}) {
        if (Shared<ArtifactData> artifact = FindBySerialId(inOwned, serialId))
            worn.push_back(std::move(artifact));
    }
    return worn;
}

void EquipmentResultStats::CalculateEquipmentResult(const EquipBaseList* inEquipList,
                                                    const ArtifactList* inArtifactList)
{
    // Either list may be null, and its part is then skipped.
    for (size_t slot = 0; inEquipList && slot < SLOT_COUNT; ++slot) {
        if (m_equipmentArray[slot] <= 0)
            continue;
        if (const Shared<EquipBaseData> equip = FindBySerialId(*inEquipList, m_equipmentArray[slot]))
            addEquipment(slot, *equip);
    }
    if (!inArtifactList)
        return;
    // Every artifact in the list counts, so pass the worn ones from ArtifactsOf, not all that are
    // owned.
    for (const Shared<ArtifactData>& one : *inArtifactList) {
        // Health is kept apart: an artifact with Hp 5 and Atk 3 adds 5 to ArtifactHp, 3 to Atk and
        // nothing to Hp.
        ArtifactHp += one->Hp;
        addParam(0, one->Atk, one->Def, one->Mobile, one->Back, one->Scout, one->Hide, one->Loyalties);
    }
}

void EquipmentResultStats::addParam(int inHp, int inAtk, int inDef, int inMobile, int inBack, int inScout, int inHide,
                                    int inLoyalties)
{
    Hp += inHp;
    Atk += inAtk;
    Def += inDef;
    Mobile += inMobile;
    Back += inBack;
    Scout += inScout;
    Hide += inHide;
    Loyalties += inLoyalties;
}

void EquipmentResultStats::addEquipment(size_t inSlot, const EquipBaseData& inEquip)
{
    EquipmentNameArray[inSlot] = inEquip.MasterEquipShortName;
    EquipmentRankArray[inSlot] = inEquip.Rarity;
    // For a horse the equipment's own id is stored in place of its type.
    EquipmentTypeArray[inSlot] = inEquip.MasterType == EquipmentData::HORSE_TYPE ? inEquip.EquipId : inEquip.MasterType;
    Soldier += inEquip.Soldier;
    // Unpacked by position, so the array's order must match these names.
    const auto [atk, def, mobile, back, scout, hide] = inEquip.MasterParameterArray;
    addParam(0, atk, def, mobile, back, scout, hide, 0);
}

}
