#pragma once

#include "Engine/Data/JsonValue.h"
#include "Server/Core/Player.h"

// The scripts of Content/Stories, and which of them a player has seen.
namespace LocalServer {

// In the player's language. Refuses a scene that has none.
JsonValue ScriptOf(Player& ioPlayer, int inSceneId);

bool HasSeenScene(Player& ioPlayer, int inSceneId);
void RecordScene(Player& ioPlayer, int inSceneId);

}
