#pragma once

#include "Scripts/Base/Engine.h"

namespace Engine {
class JsonValue;
}

namespace Morvek {

struct ConsumableMaster;

// How many of one consumable the player has, and what it is.
class UserItemData {
public:
    explicit UserItemData(int inItemId = 0) : ItemId(inItemId) { }

    void SetNum(int inNum) { Num = inNum; }
    void AddNum(int inNum); // up to the limit
    void ReduceNum(int inNum) { Num -= inNum; }
    void SetParams(const JsonValue& inItem); // its member "num"

    // From its row. An unknown item has none: its texts are empty and its numbers 0.
    const ConsumableMaster* Master() const;
    std::string ItemName() const;
    std::string Description() const;
    std::string ShortDescription() const;
    std::string LimitDescription() const;
    int ItemType() const; // a ConsumableTypeData
    int LimitNum() const;
    int Value() const; // how much it does
    int EffectRange() const;
    int EffectType() const;
    int Unit() const; // which counter word
    int Category() const;
    int OrderNum() const;

    int ItemId;
    int Num = 0;
};

}
