/*
 * Hands out the script of the scene that the request names by scene_id, and records a scene for
 * the player once the game reports it viewed.
 */
#include "Scripts/Records/Stories/SceneReproduceApi.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Stories.h"

// Story scenes.
namespace LocalServer {

namespace {

SceneReproduceApi reproduce(Call& ioCall) { return {ScriptOf(ioCall.player, ioCall.form.Int("scene_id"))}; }

// The game has played it.
SceneReproduceApi view(Call& ioCall)
{
    RecordScene(ioCall.player, ioCall.form.Int("scene_id"));
    return {};
}

const Route ROUTES[] {
    {"/scene/reproduce", reproduce},
    {"/scene/view", view},
};

}

}
