/*
 * Selects the missions for the board by testing each row's category and, for event missions, its
 * event.
 */
#include "Scripts/MasterData/MasterTable/Missions/MissionMasterTable.h"

#include "Engine/Core/Ranges.h"

namespace Morvek {

MissionMasterTable::Rows MissionMasterTable::GetAvailableData(std::span<const int> inEventIdList)
{
    return where([=](const Row& row) { return isAvailableData(row, inEventIdList); });
}

bool MissionMasterTable::isAvailableData(const Row& inMissionMaster, std::span<const int> inEventIdList)
{
    const auto category = MissionCategory(inMissionMaster.Category);
    // Weekly is missing from ALL_CATEGORY_ARRAY, so weekly missions stop here, as do numbers
    // outside the enum.
    if (!Contains(MissionConstants::ALL_CATEGORY_ARRAY, category))
        return false;
    // With an empty event list no Event mission passes, while the other listed categories are
    // unaffected.
    return category != MissionCategory::Event || Contains(inEventIdList, inMissionMaster.EventId);
}

}
