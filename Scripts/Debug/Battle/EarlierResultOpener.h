#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// From Start until the game starts anew, every battle of a sortie ends in the earlier result, and not in the popup that
// players see. So each event's result can be looked at on the earlier map.
class EarlierResultOpener final : public Component {
    COMPONENT(EarlierResultOpener, Component)
public:
    static void Start();

protected:
    void update() override;
};

}
