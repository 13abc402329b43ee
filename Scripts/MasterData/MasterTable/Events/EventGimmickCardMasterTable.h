/*
 * Holds the cards of an event, each with an effect type and four values, found by Id.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct EventGimmickCardMaster {
    int Id;
    std::string_view Name, ShortName;
    // The numbers skip 5, so don't use them as positions in a list without gaps.
    int Category; // 1 points, 2 enemy, 3 trap, 4 change of situation, 6 instrument
    int EffectType, Value1, Value2, Value3, Value4;

    RECORD(EventGimmickCardMaster, Id, Name, ShortName, Category, EffectType, Value1, Value2, Value3, Value4)
};

class EventGimmickCardMasterTable final : public AbstractMasterTable<EventGimmickCardMaster> {
public:
    static const Row* GetData(int inCardId) { return firstOrException({{&Row::Id, inCardId}}); }
};

}
