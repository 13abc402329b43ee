#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class SpriteNumberSetter;

// How deep the player has come, of how many floors there are.
class EventLayerNumber final : public Component {
    COMPONENT(EventLayerNumber, Component)
public:
    void SetNumber(int inCurrent, int inMax);

private:
    Ref<SpriteNumberSetter> m_floorCurrent, m_floorMax;
};

}
