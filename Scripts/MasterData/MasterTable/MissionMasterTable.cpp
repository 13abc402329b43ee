/*
 * Narrows the missions down to those the board can show while the given events run.
 */
#include "Scripts/MasterData/MasterTable/MissionMasterTable.h"

namespace Morvek {

MissionMasterTable::Rows MissionMasterTable::GetAvailableData(std::span<const int> inEventIdList)
{
    return where([=](const Row& row) { return isAvailableData(row, inEventIdList); });
}

bool MissionMasterTable::isAvailableData(const Row& inMissionMaster, std::span<const int> inEventIdList)
{
    const auto category = MissionCategory(inMissionMaster.Category);
    if (std::ranges::count(MissionConstants::ALL_CATEGORY_ARRAY, category) == 0)
        return false;
    // Only Event missions depend on the list: with events 5 and 8, a mission of event 8 passes and
    // one of event 6 does not.
    return category != MissionCategory::Event || std::ranges::count(inEventIdList, inMissionMaster.EventId) > 0;
}

}
