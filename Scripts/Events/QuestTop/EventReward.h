#pragma once

#include "Scripts/Api/Repository/Records/SallyApi.h"

namespace Morvek {

// What an event gives on reaching a floor, as the player would get it.
struct EventReward {
    // Of the running event, in the table's order. Who owns a reward's target gets its replacement; without one, the
    // reward is there with an ItemNum of 0.
    static std::vector<EventReward> OfFloors(const std::vector<int>& inPossessionItemList);
    static int ClearedFloors(const SallyApi::REvent& inEvent);

    std::string NameText() const; // with its number, unless it is a room

    int ItemType = 0, ItemId = 0, ItemNum = 0;
    int Point = 0; // the floor
};

}
