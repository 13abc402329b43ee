#pragma once

#include "Engine/Scenes/Transform.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The way from one square to another, on the board's own object. One that a view places there may bend; the others are
// made when they are first walked, and are straight.
class TweenPath final : public Component {
    COMPONENT(TweenPath, Component)
public:
    std::string pathName; // as MapManager::GetPathName makes it
    std::vector<Ref<RectTransform>> path;
};

}
