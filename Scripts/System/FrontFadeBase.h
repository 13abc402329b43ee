#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The base of every overlay that lies above the fade.
class FrontFadeBase : public Component {
    COMPONENT(FrontFadeBase, Component)
protected:
    // To be called when the overlay has shown what it had to show.
    void destroyAfterFade();
};

}
