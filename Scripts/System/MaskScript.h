#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Keeps its object across scenes.
class MaskScript final : public Component {
    COMPONENT(MaskScript, Component)
protected:
    void awake() override;
};

}
