#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Walk/Sparrow/WalkSparrowButtonComponent.h"

namespace Morvek {

class TopUISparrowView final : public Component {
    COMPONENT(TopUISparrowView, Component)
public:
    WalkSparrowButtonComponent& Button() const { return *m_button; }
    void SetButtonHover(bool inIsSparrow);
    void SetCarryoverActive(bool inIsActive); // an item that woke the egg has not been used up

private:
    Ref<GameObject> m_eggHoverGO;
    Ref<GameObject> m_sparrowHoverGO;
    Ref<GameObject> m_carryoverGO;
    Ref<WalkSparrowButtonComponent> m_button;
};

}
