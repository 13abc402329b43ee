/*
 * Queues the stories that wait at home and the album scenes still to be announced. Both lists are
 * static and grow with each reply: the setters append and do not replace. Entries leave one at a
 * time through RemoveHomePlaySceneID, all at once through RemoveOpenSceneIds for the album, or
 * together in Reset.
 */
#include "Scripts/Player/ConfManager.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Engine/Data/JsonValue.h"
#include "Scripts/Base/ResetHook.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"

namespace Morvek {

// Has both lists emptied when the game restarts, without anyone calling Reset by hand.
static const ResetHook s_reset {ResetHook::Moment::Restart, ConfManager::Reset};

static Static<std::vector<PlaySceneData>> s_playScenes;
static Static<std::vector<int>> s_openSceneIds;

// Shares out one reply: its scenes and album ids are added here, and the whole of it then goes to
// the player's state.
void ConfManager::SetHomeIndexApi(const HomeIndexApi& inHomeIndexApi)
{
    SetHomePlayScenes(inHomeIndexApi.scene);
    SetOpenSceneIds(inHomeIndexApi.scene_album);
    PlayerData::Current().SetHomeIndexApi(inHomeIndexApi);
}

void ConfManager::SetHomePlayScenes(const std::vector<RScene>& inScenes)
{
    for (const RScene& scene : inScenes)
        SetHomePlayScene(scene);
}

void ConfManager::SetHomePlayScene(const RScene& inScene) { s_playScenes->emplace_back().setParams(inScene); }

void ConfManager::SetHomePlayScenes(const JsonValue& inScenes)
{
    std::ranges::for_each(inScenes.Elements(), [](const JsonValue& scene) { SetHomePlayScene(scene); });
}

void ConfManager::SetHomePlayScene(const JsonValue& inScene)
{
    // An entry without a scene_id is skipped, so it does not enter the queue.
    if (inScene.Contains("scene_id"))
        s_playScenes->emplace_back().setParams(inScene);
}

// This is the live list and not a copy. Adding or removing a scene invalidates iterators into it,
// so do neither while looping over it; HomePlaySceneIDs gives a copy for that.
const std::vector<PlaySceneData>& ConfManager::playScenes() { return *s_playScenes; }

std::vector<int> ConfManager::HomePlaySceneIDs()
{
    std::vector<int> sceneIds;
    std::ranges::transform(*s_playScenes, std::back_inserter(sceneIds), &PlaySceneData::sceneID);
    return sceneIds;
}

bool ConfManager::isHomePlayScene() { return !s_playScenes->empty(); }
// The scene that came first. Ask isHomePlayScene beforehand, as at(0) throws on an empty list.
int ConfManager::GetHomePlaySceneID() { return s_playScenes->at(0).sceneID; }

// An id that is not waiting gives an empty list; of two entries with the same id, the first
// answers.
std::vector<int> ConfManager::GetSwordIDs(int inSceneId)
{
    const auto scene = Find(*s_playScenes, inSceneId, &PlaySceneData::sceneID);
    return scene ? scene->swordIDs : std::vector<int>();
}

void ConfManager::RemoveHomePlaySceneID(int inSceneId)
{
    const auto scene = std::ranges::find(*s_playScenes, inSceneId, &PlaySceneData::sceneID);
    // An id that is not in the list is ignored; erasing the end iterator would be undefined.
    if (scene != s_playScenes->end())
        s_playScenes->erase(scene);
}

const std::vector<int>& ConfManager::openSceneIds() { return *s_openSceneIds; }

// Appends without looking for duplicates, so an id sent twice is listed twice until
// RemoveOpenSceneIds.
void ConfManager::SetOpenSceneIds(const std::vector<int>& inSceneIds)
{
    std::ranges::copy(inSceneIds, std::back_inserter(*s_openSceneIds));
}

void ConfManager::SetOpenSceneIds(const JsonValue& inSceneIds) { SetOpenSceneIds(inSceneIds.To<std::vector<int>>()); }

void ConfManager::RemoveOpenSceneIds() { s_openSceneIds->clear(); }

void ConfManager::Reset()
{
    s_playScenes->clear();
    s_openSceneIds->clear();
}

}
