#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Text;
}

namespace Morvek {

// Tells in the continue popup how often the map's master was beaten.
class PowerResultContent final : public Component {
    COMPONENT(PowerResultContent, Component)
public:
    void SetDefeatBossCount(int inCount);

private:
    Ref<Text> m_defeatBossCountText;
};

}
