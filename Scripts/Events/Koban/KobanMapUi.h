#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

class VisibleAnimator;

// Tells on the map, and over the continue popup, that there are more coins than usual.
class KobanMapUi final : public Component {
    COMPONENT(KobanMapUi, Component)
public:
    void Initialize();
    Task<> ShowUI(CancellationToken inToken);
    Task<> HideUI(CancellationToken inToken);

private:
    Ref<GameObject> m_kobanIncreaseGO;
    Ref<VisibleAnimator> m_visibleAnimator;
};

}
