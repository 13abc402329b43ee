#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Events/Research/AbstractResearchMapUi.h"

namespace Morvek {

class KumamotoData;

// What the locked castle counts: the steps that are left, the keys, and on the dark road the lanterns.
class KumamotoMapUi final : public AbstractResearchMapUi {
    COMPONENT(KumamotoMapUi, AbstractResearchMapUi)
public:
    void UpdateCounters(); // keys and lanterns, each seen while it counts
    Task<> OpenKeyDeficiencyPopup(CancellationToken inToken);

private:
    void refresh() override;
    bool isOnPaper() const override { return true; }

    Ref<GameObject> m_keyPossessionNumGO, m_lanternCountGO;
    Ref<Text> m_keyPossessionNumText, m_lanternCountText;
};

}
