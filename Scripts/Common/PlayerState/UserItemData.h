#pragma once

#include "Scripts/Common/Engine.h"

namespace Morvek {

struct ConsumableMaster;

// How many of one consumable the player has, and what it is.
class UserItemData {
public:
    explicit UserItemData(int inItemId = 0) : ItemId(inItemId) { }

    void SetNum(int inNum) { Num = inNum; }
    void AddNum(int inNum); // up to the limit
    void ReduceNum(int inNum) { Num -= inNum; }

    const ConsumableMaster* Master() const; // none for an unknown item

    int ItemId;
    int Num = 0;
};

}
