/*
 * Works out how much a sword can still gain and what materials would give it. The constructor
 * takes each value with its remaining room and looks up the cap of the falro level; GainsOf reads
 * the composition table, and CheckStatusCanPlus sets such gains against the room.
 */
#include "Scripts/Scenes/Enhance/EnhanceSwordData.h"

#include "Scripts/MasterData/MasterTable/Swords/SwordCompositionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"

namespace Morvek {

CompositionStatusData::CompositionStatusData(int inValue, int inRoom)
    : Now(inValue), Max(inValue + inRoom), Remain(std::max(inRoom, 0)), IsMax(inRoom <= 0)
{
}

// Gain beyond the cap is lost: 40 with room 5 has Max 45, so a gain of 8 adds min(8, 5) = 5 and
// gives 45 with room 0, which is at its maximum.
CompositionStatusData CompositionStatusData::Plus(int inGain) const
{
    const int raised = Now + std::min(inGain, Remain);
    return {raised, Max - raised};
}

EnhanceSwordData::EnhanceSwordData(const SwordBaseData& inSword)
    : Stats {{{inSword.Atk, inSword.AtkUp},
              {inSword.Def, inSword.DefUp},
              {inSword.Mobile, inSword.MobileUp},
              {inSword.Back, inSword.BackUp}}},
      IsStatusAllMax(std::ranges::all_of(Stats, &CompositionStatusData::IsMax))
{
    const SwordMaster* const master = SwordMasterTable::GetData(inSword.SwordId);
    // A sword without a master row counts as being at its maximum, so union isn't offered for it.
    IsFalroLevelMax = !master || inSword.FalroLevel >= master->MaxFalroLevel;
}

EnhanceSwordData::Gains EnhanceSwordData::GainsOf(const SwordBaseData& inMaterial)
{
    const SwordCompositionMaster* const row = SwordCompositionMasterTable::GetData(inMaterial.SwordId);
    return row ? Gains {row->Atk, row->Def, row->Mobile, row->Back} : Gains {};
}

EnhanceSwordData::Gains EnhanceSwordData::GainsOf(const SwordBaseList& inMaterials)
{
    Gains total {};
    for (const Shared<SwordBaseData>& material : inMaterials)
        std::ranges::transform(total, GainsOf(*material), total.begin(), std::plus());
    return total;
}

bool EnhanceSwordData::CheckStatusCanPlus(const Gains& inGains, const Gains& inChosen) const
{
    for (size_t i = 0; i < Stats.size(); ++i) {
        // With room 5, chosen gains of 4 still let a material count, but 5 or more don't.
        if (inGains[i] > 0 && inChosen[i] < Stats[i].Remain)
            return true;
    }
    return false;
}

}
