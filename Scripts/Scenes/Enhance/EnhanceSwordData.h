#pragma once

#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/System/Arguments/EnhanceSceneArguments.h"

namespace Morvek {

class SwordBaseData;

// One of the four values that composition raises.
struct CompositionStatusData {
    // With the room that is left below its cap.
    CompositionStatusData(int inValue, int inRoom);
    CompositionStatusData Plus(int inGain) const; // as far as the cap

    int Now;
    int Max;
    int Remain;
    bool IsMax;
};

// How far a sword can still be enhanced.
struct EnhanceSwordData {
    using Gains = std::array<int, 4>; // attack, leadership, mobility, impulse

    explicit EnhanceSwordData(const SwordBaseData& inSword);

    static Gains GainsOf(const SwordBaseData& inMaterial);
    static Gains GainsOf(const SwordBaseList& inMaterials);
    // Whether a material adds to a value that has room left after the chosen ones.
    bool CheckStatusCanPlus(const Gains& inGains, const Gains& inChosen = {}) const;
    bool IsMax(EnhanceType inType) const { return inType == EnhanceType::Union ? IsFalroLevelMax : IsStatusAllMax; }

    std::array<CompositionStatusData, 4> Stats; // in the order of Gains
    bool IsStatusAllMax = false;
    bool IsFalroLevelMax = false;
};

}
