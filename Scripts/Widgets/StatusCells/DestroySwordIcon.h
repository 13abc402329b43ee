#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Whether swords can be lost in a sortie. View: UI/Quest/DestroySwordIcon.
class DestroySwordIcon final : public Component {
    COMPONENT(DestroySwordIcon, Component)
public:
    void SetAvailable(bool inCanBeLost);

private:
    Ref<GameObject> m_availableGO;
    Ref<GameObject> m_unavailableGO;
};

}
