#pragma once

#include "Scripts/Scenes/Events/QuestMap/AbstractEventMapUI.h"

namespace Morvek {

class VisibleAnimator;

// Tells on the map, and over the continue popup, that there are more coins than usual.
class KobanMapUi final : public AbstractEventMapUI {
    COMPONENT(KobanMapUi, AbstractEventMapUI)
public:
    void Initialize();
    Task<> ShowUI(CancellationToken inToken);
    Task<> HideUI(CancellationToken inToken);

private:
    Ref<GameObject> m_kobanIncreaseGO;
    Ref<VisibleAnimator> m_visibleAnimator;
};

}
