/*
 * Fills the event table with a single row and points the current player at it, so event lookups
 * find the given type and settings.
 */
#pragma once

#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Tests/Support/MasterRows.h"

namespace Morvek {

// Event 1 runs, and is of that type.
inline void RunEvent(int inType, std::string_view inSettings = "{}")
{
    const std::string type = std::to_string(inType);
    LoadRows<EventMasterTable>({{{"EventId", "1"}, {"Type", type}, {"Settings", inSettings}}});
    PlayerData::Current().EventId = 1;
}

}
