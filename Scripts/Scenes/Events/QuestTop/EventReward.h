#pragma once

#include "Scripts/Records/Sorties/SallyApi.h"

namespace Morvek {

// What an event gives on reaching a floor or a number of points, as the player would get it.
struct EventReward {
    // ---- All in the table's order. The lists name the items that the player owns already.
    // Of the running event. Who owns a reward's target gets its replacement; without one, the reward is there with an
    // ItemNum of 0.
    static std::vector<EventReward> OfFloors(const std::vector<int>& inPossessionItemList);
    // Who owns a reward gets its replacement, if it has one.
    static std::vector<EventReward> OfPoints(int inPointId, const std::vector<int>& inPossessionItemList);
    // Some keep their names secret until the player is past a certain field.
    static std::vector<EventReward> OfPointsInField(int inPointId, std::optional<int> inNowFieldId);
    // Some are there only in one status of their event.
    static std::vector<EventReward> OfPointsWithStatus(int inPointId, int inReplaceStatus);

    // From the block of an event's own in the reply, which may be absent.
    template<class Block>
    static std::vector<int> PossessionItems(const Maybe<Block>& inBlock)
    {
        return inBlock ? inBlock->possession_item : std::vector<int>();
    }

    // What the running event has counted so far.
    static int ClearedFloors(const SallyApi::REvent& inEvent);
    static int Points(const SallyApi::REvent& inEvent);

    std::string NameText() const; // with its number, unless it is a room

    int ItemType = 0, ItemId = 0, ItemNum = 0;
    int Point = 0; // or the floor
    std::optional<std::string> ReplaceText;
};

}
