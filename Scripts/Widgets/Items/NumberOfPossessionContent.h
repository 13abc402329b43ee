#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Text;
}

namespace Morvek {

// How many the player has, and how many there is room for.
class NumberOfPossessionContent final : public Component {
    COMPONENT(NumberOfPossessionContent, Component)
public:
    void Setup(int inPossession, int inMax);

private:
    Ref<Text> m_possessionNumberText;
};

}
