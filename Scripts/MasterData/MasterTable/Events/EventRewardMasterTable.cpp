/*
 * Selects the reward rows of the player's current event, across all its fields and layers.
 */
#include "Scripts/MasterData/MasterTable/Events/EventRewardMasterTable.h"

#include "Scripts/Player/PlayerData.h"

namespace Morvek {

EventRewardMasterTable::Rows EventRewardMasterTable::GetDataList()
{
    return where({{&Row::EventId, PlayerData::Current().EventId}});
}

}
