/*
 * Ties a set of treasure boxes to its room and to the item that unlocks it.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct EventTreasureBoxesRoomMaster {
    int EventId, RoomId;
    std::string_view RoomName;
    int UnlockItemType, UnlockItemId, BoxesId;

    RECORD(EventTreasureBoxesRoomMaster, EventId, RoomId, RoomName, UnlockItemType, UnlockItemId, BoxesId)
};

class EventTreasureBoxesRoomMasterTable final : public AbstractMasterTable<EventTreasureBoxesRoomMaster> {
public:
    /* The search uses BoxesId alone; neither the event nor the room is checked. */
    static const Row* GetData(int inBoxesId) { return firstOrException({{&Row::BoxesId, inBoxesId}}); }
};

}
