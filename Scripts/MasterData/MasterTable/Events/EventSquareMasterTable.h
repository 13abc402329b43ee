/*
 * Holds the squares of event maps and looks them up by event, field and layer. One square takes
 * the full four-part key, while the list queries leave parts of the key out and pull a single
 * column from the rows that match.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct EventSquareMaster {
    int EventId, EventFieldId, EventLayerId, EventSquareId;
    int Category; // 1 resource, 2 and 3 enemy, 5 event
    int ItemType, ItemId, ItemNum, BgmId;

    RECORD(EventSquareMaster, EventId, EventFieldId, EventLayerId, EventSquareId, Category, ItemType, ItemId, ItemNum,
           BgmId)
};

class EventSquareMasterTable final : public AbstractMasterTable<EventSquareMaster> {
public:
    // inLayerNum is compared with EventLayerId, so pass the layer's id.
    static const Row* GetData(int inEventId, int inFieldId, int inLayerNum, int inSquareId)
    {
        return firstOrException({{&Row::EventId, inEventId},
                                 {&Row::EventFieldId, inFieldId},
                                 {&Row::EventLayerId, inLayerNum},
                                 {&Row::EventSquareId, inSquareId}});
    }
    static std::vector<int> GetCategoryList(int inEventId, int inFieldId)
    {
        // The layer is not part of this filter, so squares from every layer of the field
        // contribute.
        return column(&Row::Category, where({{&Row::EventId, inEventId}, {&Row::EventFieldId, inFieldId}}));
    }
    static std::vector<int> GetSquareIdList(int inEventId, int inFieldId, int inLayerNum)
    {
        return column(
            &Row::EventSquareId,
            where({{&Row::EventId, inEventId}, {&Row::EventFieldId, inFieldId}, {&Row::EventLayerId, inLayerNum}}));
    }
};

}
