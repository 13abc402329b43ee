#include "Scripts/MasterData/MasterTable/Events/EventRewardMasterTable.h"

#include "Scripts/Common/PlayerState/PlayerData.h"

namespace Morvek {

EventRewardMasterTable::Rows EventRewardMasterTable::GetDataList()
{
    return where({{&Row::EventId, PlayerData::Current().EventId}});
}

}
