/*
 * Lists the story scenes that may be shown, in the order of OrderNum. The list for a category is
 * cut down from the full one, so the checks on release and OrderNum hold for both.
 */
#include "Scripts/MasterData/MasterTable/Stories/StorySceneMasterTable.h"

#include "Scripts/MasterData/ReleaseDate.h"

namespace Morvek {

StorySceneMasterTable::Rows StorySceneMasterTable::GetSortedAllSceneMasterList()
{
    return sortedBy(&Row::OrderNum, where([](const Row& row) { return row.OrderNum > 0 && canDisplayed(row); }));
}

StorySceneMasterTable::Rows StorySceneMasterTable::GetSortedSceneMasterList(int inCategoryId)
{
    Rows scenes = GetSortedAllSceneMasterList();
    // Erasing keeps the sorted order. Scenes of category 0 stay in whichever category is asked
    // for.
    std::erase_if(scenes, [=](const Row* row) {
        return row->CategoryId != COMMON_CATEGORY_ID && row->CategoryId != inCategoryId;
    });
    return scenes;
}

bool StorySceneMasterTable::canDisplayed(const Row& inData) { return IsReleased(inData.ReleasedAt); }

}
