#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The phone's back key goes one step back, unless something else is going on.
class AndroidBackKeyManager final : public Component {
    COMPONENT(AndroidBackKeyManager, Component)
protected:
    void update() override;
};

}
