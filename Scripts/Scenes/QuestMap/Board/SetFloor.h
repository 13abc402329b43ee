#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Text;
}

namespace Morvek {

// Shows on which floor of the running event the sortie is.
class SetFloor final : public Component {
    COMPONENT(SetFloor, Component)
private:
    void start() override;

    OptionalRef<Text> m_floorText;
};

}
