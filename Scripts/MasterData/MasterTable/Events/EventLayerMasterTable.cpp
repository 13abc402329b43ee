/*
 * Finds layers of the running event, whose id comes from the player's data at each call. The
 * lookups narrow from the event to a field and then to a single layer.
 */
#include "Scripts/MasterData/MasterTable/Events/EventLayerMasterTable.h"

#include "Scripts/Player/PlayerData.h"

namespace Morvek {

const EventLayerMaster* EventLayerMasterTable::GetData(int inEventFieldId)
{
    // A field can have several layers; without a layer id, the first that matches is taken.
    return firstOrException({{&Row::EventId, PlayerData::Current().EventId}, {&Row::EventFieldId, inEventFieldId}});
}

const EventLayerMaster* EventLayerMasterTable::GetData(int inEventFieldId, int inEventLayerId)
{
    return firstOrException({{&Row::EventId, PlayerData::Current().EventId},
                             {&Row::EventFieldId, inEventFieldId},
                             {&Row::EventLayerId, inEventLayerId}});
}

const EventLayerMaster* EventLayerMasterTable::GetLastData()
{
    // Last means the last matching row in the table, not the highest EventLayerId, so the order of
    // the rows matters here and in the overload for one field.
    return lastOrException({{&Row::EventId, PlayerData::Current().EventId}});
}

const EventLayerMaster* EventLayerMasterTable::GetLastData(int inEventFieldId)
{
    return lastOrException({{&Row::EventId, PlayerData::Current().EventId}, {&Row::EventFieldId, inEventFieldId}});
}

}
