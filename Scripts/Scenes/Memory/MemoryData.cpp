/*
 * Builds the lists of the memory scene by joining the rows of the master tables with the ids that
 * the reply gives as open. The constructor picks the rows and the open ids for each list and hands
 * both to listOf, which numbers the rows, lets the matching overload of complete add what its
 * table knows, and then fills in the display texts. Nothing here is kept between calls; the
 * results end up in the fields of MemoryData.
 */
#include "Scripts/Scenes/Memory/MemoryData.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Memories/MemoryUtil.h"
#include "Scripts/MasterData/MasterTable/Stories/EventSceneDetailMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/EventSceneSheetMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/ParallelPastSceneDetailMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/SceneCategoryMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/SceneDisplayInfoMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/SceneMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/StorySceneMasterTable.h"

namespace Morvek {

namespace {

std::string placeName(std::string_view inName)
{
    return inName.empty() ? LocalizationKeys::SCENE::MEMORY::NOT_SPECIFIED.Text() : std::string(inName);
}

void setMemoryInfo(MemoryItemData& ioEntry)
{
    const SceneDisplayInfoMaster* const info = SceneDisplayInfoMasterTable::GetData(ioEntry.SceneId);
    // A scene without a display row keeps what the constructor and complete have given it.
    if (!info)
        return;
    MemoryUtil::SetData(ioEntry);
    // Here a place is named also where no era or map of the tables is meant.
    ioEntry.Episode = placeName(info->PlaceEpisode);
    // Both places are set after SetData, so that the names given here are the ones that stay.
    ioEntry.Field = placeName(info->PlaceField);
}

// What each table adds to an entry. False leaves the entry out, and its number unused.
bool complete(MemoryItemData& ioEntry, const SceneMaster& inRow)
{
    ioEntry.SetId(inRow.EpisodeId, inRow.FieldId);
    return true;
}

bool complete(MemoryItemData& ioEntry, const EventSceneDetailMaster& inRow)
{
    ioEntry.EventSceneSheetId = inRow.EventSceneSheetId;
    return true;
}

bool complete(MemoryItemData& ioEntry, const StorySceneMaster& inRow)
{
    // A flagged story is listed only once it is open; one without the flag is listed while locked
    // too.
    return ioEntry.IsOpened || !inRow.DisplayCheckFlag;
}

bool complete(MemoryItemData& ioEntry, const ParallelPastSceneDetailMaster& inRow)
{
    ioEntry.IsDescriptionVisible = inRow.DescriptionVisibleFlg == 1;
    return true;
}

// Numbers follow the rows and not the entries: of three stories whose second is left out, the
// entries bear 1 and 3, while MaxCount is still 3. Count is the length of the open ids as given.
template<class Row>
MemoryList listOf(const std::vector<const Row*>& inRows, const std::vector<int>& inOpenIds)
{
    MemoryList list {.Count = {int(inOpenIds.size()), int(inRows.size())}};
    int number = 0;
    for (const Row* row : inRows) {
        MemoryItemData entry(++number, row->SceneId, Contains(inOpenIds, row->SceneId), 0);
        // This must come after the entry knows whether it is open, since the overload for stories
        // decides by that.
        if (!complete(entry, *row))
            continue;
        setMemoryInfo(entry);
        list.Entries.push_back(std::move(entry));
    }
    return list;
}

// Joins the lists of all wanted keys in the order of the map. With 0: {5} and 3: {7, 8}, the keys
// {0, 3} give {5, 7, 8}; a key without a list adds nothing.
std::vector<int> idsUnder(const OrderedMap<int, std::vector<int>>& inLists, const std::set<int>& inKeys)
{
    std::vector<int> ids;
    for (const auto& [key, list] : inLists) {
        if (inKeys.contains(key))
            ids.insert(ids.end(), list.begin(), list.end());
    }
    return ids;
}

}

MemoryData::MemoryData(const MemoryApi& inReply)
    : SceneDataList(listOf(MemoryUtil::GetExcludeUnreleasedSwordInSceneMasterList(), inReply.scene))
{
    for (const EventSceneSheetMaster& sheet : EventSceneSheetMasterTable::GetAllData()) {
        const int id = sheet.EventSceneSheetId;
        EventSceneDataDic[id] = listOf(EventSceneDetailMasterTable::GetSortedEventSceneDetailMasterList(id),
                                       idsUnder(inReply.event_scene, {id}));
    }
    if (inReply.story_scene.Count() > 0) {
        for (const SceneCategoryMaster& category : SceneCategoryMasterTable::GetAllData()) {
            const int id = category.CategoryId;
            // Ids under the common category count as open in each category. The keys are a set, so
            // a category that is itself the common one doesn't get its ids twice.
            StorySceneDataDic[id] = listOf(StorySceneMasterTable::GetSortedSceneMasterList(id),
                                           idsUnder(inReply.story_scene, {COMMON_STORY_CATEGORY_ID, id}));
        }
    }
    if (!inReply.parallel_past_scene.empty())
        ParallelPastSceneDataList =
            listOf(ParallelPastSceneDetailMasterTable::GetSortedSceneMasterList(), inReply.parallel_past_scene);
}

}
