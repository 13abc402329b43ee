#pragma once

#include "Scripts/Records/Sorties/ControllerSally.h"

namespace Engine {
class JsonValue;
}

namespace Morvek {

// A story that waits to be played at home.
struct PlaySceneData {
    void setParams(const ControllerSally::RScene& inScene);
    void setParams(const JsonValue& inScene);

    int sceneID = 0;
    std::vector<int> swordIDs; // who appears in it
};

}
