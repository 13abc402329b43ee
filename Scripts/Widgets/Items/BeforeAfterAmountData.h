#pragma once

#include "Scripts/Widgets/Colors/MorvekColorEnums.h"

namespace Morvek {

// A count before and after a gain or a cost. What is lacking counts as nothing left.
struct BeforeAfterAmountData {
    BeforeAfterAmountData(int inBefore, int inCost, bool inIsPlus, std::string inUnit);

    int Before;
    int After;
    int Cost;
    std::string Unit;
    bool IsEnough;
    bool IsPlus;
    MorvekColorTextEnum Color; // of the after number
};

// One item with such a change.
struct ItemIconAmountData {
    static constexpr int KOBAN_ID = 13;

    ItemIconAmountData(int inItemId, int inCost, bool inIsPlus); // a consumable of the player's
    ItemIconAmountData(int inKobanCost, bool inIsPlus);          // gold coins
    ItemIconAmountData(int inId, int inType, int inAmount, int inCost, bool inIsPlus);

    int Id;
    int Type;
    std::string Name;
    Morvek::BeforeAfterAmountData BeforeAfterAmountData;
};

struct ItemIconData {
    int Id = 0;
    std::string Name;
};

struct AmountCurAndMaxData {
    int Cur = 0;
    int Max = 0;
};

}
