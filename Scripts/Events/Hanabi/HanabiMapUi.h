#pragma once

#include "Scripts/Scenes/Events/QuestMap/AbstractEventMapUI.h"

namespace Engine {
class Text;
}

namespace Morvek {

class HanabiData;
class VisibleAnimator;

// The points that the sortie has gathered, and whether rare enemies are being lured. Also in the continue popup.
class HanabiMapUi final : public AbstractEventMapUI {
    COMPONENT(HanabiMapUi, AbstractEventMapUI)
public:
    void Initialize(Shared<const HanabiData> inData);
    void UpdateInfo();
    Task<> ShowUI(CancellationToken inToken);
    Task<> HideUI(CancellationToken inToken);

private:
    Shared<const HanabiData> m_hanabiData;
    Ref<GameObject> m_useItemGO;
    Ref<Text> m_pointPossessionText, m_pointText;
    Ref<VisibleAnimator> m_visibleAnimator;
};

}
