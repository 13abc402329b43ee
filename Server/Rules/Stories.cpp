/*
 * Keeps three lists of scene ids for a player: offered, meant for home, and seen. A scene is
 * offered first, then its script is fetched with ScriptOf, and RecordScene marks it as seen; being
 * on the offered or the seen list is enough to open the script. ScriptOf fits the script to the
 * present secretary and raid companion on each call, so the same scene can come out differently
 * later.
 */
#include "Server/Rules/Stories.h"

#include "Engine/Storage/Files.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Swords.h"

namespace LocalServer {

namespace {

struct SeenScenes {
    std::vector<int> ids;

    RECORD(SeenScenes, ids)
};

struct OfferedScenes {
    std::vector<int> ids;

    RECORD(OfferedScenes, ids)
};

struct HomeScenes {
    std::vector<int> ids; // seen ones too

    RECORD(HomeScenes, ids)
};

std::filesystem::path fileOf(const Player& inPlayer, int inSceneId)
{
    const std::filesystem::path file =
        Folders::Get().content / Format("stories/{}/{}.json", CodeOf(inPlayer.GetLanguage()), inSceneId);
    Require(Files::Exists(file), "there is no such scene");
    return file;
}

// Gives the secretary the parts that are written for whoever that is, and the companion his form. A tempered sword
// keeps its first form's voice.
void cast(Player& ioPlayer, JsonValue& ioScript)
{
    const int companion = ioPlayer.Get<RaidCompanion>().sword_id;
    const SwordMaster& secretary = SwordRow(SecretaryOf(ioPlayer).sword_id);
    const int voiceId = secretary.IsToku() ? secretary.BaseId : secretary.SwordId;
    JsonValue::List objects = ioScript["objects"].Elements();
    for (JsonValue& object : objects) {
        if (object["is_secretary"].Flag())
            object.Set("sword_id", object["type"].Text() == "voice" ? voiceId : secretary.SwordId);
        // The test for 0, which means no companion, comes first, so that no row is looked up for
        // that id. His form is put only where the script names the BaseId of the same sword.
        if (companion != 0 && object["is_companion"].Flag() && SwordRow(companion).BaseId == object["sword_id"].Int())
            object.Set("sword_id", companion);
    }
    // The loop changed a list of its own, which has to be put back into the script.
    ioScript.Set("objects", JsonValue(std::move(objects)));
}

}

JsonValue ScriptOf(Player& ioPlayer, int inSceneId)
{
    // A scene without a file is refused here, before the lists are asked.
    const std::filesystem::path file = fileOf(ioPlayer, inSceneId);
    if (!HasSeenScene(ioPlayer, inSceneId) && !WasOffered(ioPlayer, inSceneId))
        return JsonValue(JsonValue::Members());
    JsonValue script = JsonValue::Parse(Files::ReadText(file));
    cast(ioPlayer, script);
    return script;
}

void OfferScene(Player& ioPlayer, int inSceneId) { AddOnce(ioPlayer.Get<OfferedScenes>().ids, inSceneId); }
bool WasOffered(const Player& inPlayer, int inSceneId)
{
    return Contains(inPlayer.Get<OfferedScenes>().ids, inSceneId);
}

void TellAtHome(Player& ioPlayer, int inSceneId)
{
    OfferScene(ioPlayer, inSceneId);
    AddOnce(ioPlayer.Get<HomeScenes>().ids, inSceneId);
}

std::vector<int> ScenesDueAtHome(const Player& inPlayer)
{
    std::vector<int> due = inPlayer.Get<HomeScenes>().ids;
    // Seen scenes stay in the stored list and are only left out of this copy, which keeps its
    // order.
    std::erase_if(due, [&](int sceneId) { return HasSeenScene(inPlayer, sceneId); });
    return due;
}

bool HasSeenScene(const Player& inPlayer, int inSceneId) { return Contains(inPlayer.Get<SeenScenes>().ids, inSceneId); }

void RecordScene(Player& ioPlayer, int inSceneId)
{
    fileOf(ioPlayer, inSceneId); // refuses a scene that has no script
    AddOnce(ioPlayer.Get<SeenScenes>().ids, inSceneId);
}

}
