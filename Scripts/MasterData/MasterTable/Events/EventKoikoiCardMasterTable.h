/*
 * Holds the month and category of each card, and gives the category for a card id.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct EventKoikoiCardMaster {
    int CardId, Month;
    int Category; // 1 light, 2 seed, 3 strip, 4 plain

    RECORD(EventKoikoiCardMaster, CardId, Month, Category)
};

class EventKoikoiCardMasterTable final : public AbstractMasterTable<EventKoikoiCardMaster> {
public:
    static int GetCategory(int inCardId)
    {
        const Row* const row = firstOrException({{&Row::CardId, inCardId}});
        // 0 is none of the categories above, so it marks a card without a row.
        return row ? row->Category : 0;
    }
};

}
