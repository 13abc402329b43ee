#pragma once

#include "Engine/Data/Json.h"
#include "Engine/Data/JsonValue.h"
#include "Server/Core/Player.h"

// The scripts of Content/Stories, and which of them a player has seen.
namespace LocalServer {

constexpr int PARALLEL_PAST_OPENING_SCENE = 30004;

// Whom the player has chosen for the raid's story, in one of his forms.
struct RaidCompanion {
    int sword_id = 0;

    RECORD(RaidCompanion, sword_id)
};

// In the player's language. Refuses a scene that has none; empty for one that was neither offered nor seen.
JsonValue ScriptOf(Player& ioPlayer, int inSceneId);

// For every scene that a reply tells the game to play: it fetches the script before the scene counts as seen.
void OfferScene(Player& ioPlayer, int inSceneId);
bool WasOffered(const Player& inPlayer, int inSceneId);

// Home plays it at the player's next arrival, unless it was seen before.
void TellAtHome(Player& ioPlayer, int inSceneId);
std::vector<int> ScenesDueAtHome(const Player& inPlayer); // in the order in which they were earned

bool HasSeenScene(const Player& inPlayer, int inSceneId);
void RecordScene(Player& ioPlayer, int inSceneId);

}
