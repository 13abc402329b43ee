/*
 * Fetches a scene by its id, or tells the server that it was viewed, without changing local player
 * data.
 */
#include "Scripts/Api/Repository/Stories/SceneApiRepository.h"

#include "Scripts/Api/Repository/ApiRequest.h"
#include "Scripts/Records/Stories/SceneReproduceApi.h"

namespace Morvek {

Task<SceneReproduceApi> SceneApiRepository::Reproduce(int inSceneId, CancellationToken inToken)
{
    return PostLocked<SceneReproduceApi>("/scene/reproduce", inToken, {{"scene_id", inSceneId}});
}

Task<> SceneApiRepository::View(int inSceneId, CancellationToken inToken)
{
    // View awaits the reply so that the lock lasts until then. The reply's content is dropped.
    const InputLock lock;
    const auto reply = co_await Post<SceneReproduceApi>("/scene/view", inToken, {{"scene_id", inSceneId}});
}

}
