/*
 * Holds the hands that cards can form and the points they bring, found by HandId.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct EventKoikoiHandMaster {
    int HandId;
    std::string_view Name;
    int Category, Priority;
    // A view of a number list that the load's MasterRows owns; it stays valid because MasterTable
    // keeps its loads.
    std::span<const int> CardIds;
    int CardNum; // how many of the cards complete the hand
    int Point;
    // With CardNum 5, Point 1 and AdditionalPoint 1, seven cards bring 1 + 2 * 1 = 3.
    int AdditionalPoint; // for each further card
    int EffectType, EffectValue;

    RECORD(EventKoikoiHandMaster, HandId, Name, Category, Priority, CardIds, CardNum, Point, AdditionalPoint,
           EffectType, EffectValue)
};

class EventKoikoiHandMasterTable final : public AbstractMasterTable<EventKoikoiHandMaster> {
public:
    static const Row* GetData(int inHandId) { return firstOrException({{&Row::HandId, inHandId}}); }
};

}
