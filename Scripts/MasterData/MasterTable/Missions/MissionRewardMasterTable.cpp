/*
 * Parses the item list of a mission reward.
 */
#include "Scripts/MasterData/MasterTable/Missions/MissionRewardMasterTable.h"

#include "Scripts/MasterData/JsonColumn.h"

namespace Morvek {

std::vector<MissionRewardMaster::ItemData> MissionRewardMaster::GetItemDataList() const
{
    // Empty text is not valid JSON, so "[]" stands in and yields an empty list.
    return JsonColumn::Read<std::vector<ItemData>>(Item.empty() ? "[]" : Item);
}

}
