#pragma once

#include "Scripts/Player/PlaySceneData.h"

namespace Morvek {

struct HomeIndexApi;

// The stories that wait for the player at home, in the order in which they came.
class ConfManager {
public:
    using RScene = ControllerSally::RScene;

    static void SetHomeIndexApi(const HomeIndexApi& inHomeIndexApi); // the player's state takes its part too

    static void SetHomePlayScenes(const std::vector<RScene>& inScenes);
    static void SetHomePlayScene(const RScene& inScene);
    static void SetHomePlayScenes(const JsonValue& inScenes); // as a reply writes them
    static void SetHomePlayScene(const JsonValue& inScene);
    static const std::vector<PlaySceneData>& playScenes();
    static std::vector<int> HomePlaySceneIDs();
    static bool isHomePlayScene();
    static int GetHomePlaySceneID(); // throws when none waits
    static std::vector<int> GetSwordIDs(int inSceneId);
    static void RemoveHomePlaySceneID(int inSceneId); // once, though it may wait twice

    // Scenes of the album that were opened and not announced yet.
    static const std::vector<int>& openSceneIds();
    static void SetOpenSceneIds(const std::vector<int>& inSceneIds);
    static void SetOpenSceneIds(const JsonValue& inSceneIds);
    static void RemoveOpenSceneIds();

    static void Reset(); // what still waits was for another player
};

}
