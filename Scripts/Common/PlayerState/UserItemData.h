#pragma once

#include "Scripts/Common/Engine.h"

namespace Morvek {

struct ConsumableMaster;

// How many of one consumable the player has, and what it is.
class UserItemData {
public:
    UserItemData() = default;
    explicit UserItemData(int inItemId);

    void SetNum(int inNum) { Num = inNum; }
    void AddNum(int inNum); // up to the limit
    void ReduceNum(int inNum) { Num -= inNum; }

    const ConsumableMaster* Master() const { return m_master; } // none for an unknown item

    int Num = 0;

private:
    const ConsumableMaster* m_master = nullptr;
};

}
