#pragma once

#include "Scripts/System/StoppedScene.h"

namespace Morvek {

// The castle's gate stays shut for this player.
class BanErrorScene final : public StoppedScene {
    COMPONENT(BanErrorScene, StoppedScene)
};

}
