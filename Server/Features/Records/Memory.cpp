/*
 * Answers /memory/index with the scenes that the player has seen, sorted into four lists, and
 * tells the game which of them to announce. The handler reads four master tables through seen,
 * which keeps the rows whose scene HasSeenScene confirms, and then compares the result with
 * AnnouncedMemories. That record belongs to the player and changes during the request, so a
 * second, equal request brings the same lists but no announcements.
 */
#include "Scripts/MasterData/MasterTable/Stories/EventSceneDetailMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/ParallelPastSceneDetailMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/SceneMasterTable.h"
#include "Scripts/MasterData/MasterTable/Stories/StorySceneMasterTable.h"
#include "Scripts/Records/Stories/MemoryApi.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Stories.h"

// The scenes that the player may see again.
namespace LocalServer {

namespace {

// Each list is announced once, at the first visit after one of its scenes.
struct AnnouncedMemories {
    std::vector<int> sheets;
    bool stories = false;
    bool parallel_past = false;

    RECORD(AnnouncedMemories, sheets, stories, parallel_past)
};

template<class Row>
auto seen(const Player& inPlayer)
{
    std::vector<Row> rows;
    std::ranges::copy_if(Tables::All<Row>(), std::back_inserter(rows),
                         [&](const Row& row) { return HasSeenScene(inPlayer, row.SceneId); });
    return rows;
}

MemoryApi index(Call& ioCall)
{
    Player& player = ioCall.player;
    MemoryApi reply;
    for (const SceneMaster& row : seen<SceneMaster>(player))
        reply.scene.push_back(row.SceneId);
    for (const EventSceneDetailMaster& row : seen<EventSceneDetailMaster>(player)) {
        // Event rows are left out only at OrderNum 0, so a negative one would still count; story
        // rows need more than 0.
        if (row.OrderNum != 0)
            reply.event_scene[row.EventSceneSheetId].push_back(row.SceneId);
    }
    for (const StorySceneMaster& row : seen<StorySceneMaster>(player)) {
        if (row.OrderNum > 0)
            reply.story_scene[row.CategoryId].push_back(row.SceneId);
    }
    for (const ParallelPastSceneDetailMaster& row : seen<ParallelPastSceneDetailMaster>(player))
        reply.parallel_past_scene.push_back(row.SceneId);

    AnnouncedMemories& announced = player.Get<AnnouncedMemories>();
    for (const auto& [sheet, scenes] : reply.event_scene) {
        if (AddOnce(announced.sheets, sheet))
            reply.open_scene.push_back(sheet);
    }
    // The list is tested first: while it is empty, && skips std::exchange, and the flag stays
    // false until there is a scene to announce.
    reply.story_open_popup = reply.story_scene.Count() > 0 && !std::exchange(announced.stories, true);
    reply.parallel_past_open_popup =
        !reply.parallel_past_scene.empty() && !std::exchange(announced.parallel_past, true);
    return reply;
}

const Route ROUTES[] {{"/memory/index", index}};

}

}
