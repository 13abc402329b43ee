#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// A moment in an effect's clip, such as the one at which the blade strikes: the clip activates this object.
class StartDamageEffect final : public Component {
    COMPONENT(StartDamageEffect, Component)

public:
    std::function<void()> CallbackAction;

protected:
    void onEnable() override;
};

}
