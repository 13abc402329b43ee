#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// How much is made of a reward when its box opens.
enum class RarityType { NormalItem, RareItem, Key, Sword };

struct TreasureRewardItemData {
    int Type = 0, Id = 0, Num = 0;
    int OrderNum = 0;
    RarityType Rarity = RarityType::NormalItem;
    int Remaining = 0, Total = 0; // boxes of the room that hold it
};

// One cellar of the treasure event.
struct TreasureRoomData {
    int Id = 0; // from 1
    std::string RoomName;
    int TotalBoxes = 0, RemainingBoxes = 0;
    std::vector<TreasureRewardItemData> RewardList;
    bool IsUnlocked = false;
    bool IsOpenEffect = false; // its unlocking is still to be shown
};

}
