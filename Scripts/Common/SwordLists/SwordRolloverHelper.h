#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// A panel that shows while the pointer rests on an item: the view names these methods for its entering and leaving.
class SwordRolloverHelper final : public Component {
    COMPONENT(SwordRolloverHelper, Component)
public:
    void ShowRollOverImage() { m_rollOverPanelGo->SetActive(true); }
    void HideRollOverImage() { m_rollOverPanelGo->SetActive(false); }

private:
    Ref<GameObject> m_rollOverPanelGo;
};

}
