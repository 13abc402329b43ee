#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The two notices over the list of servers, and the layer that dims it.
class WorldSceneView final : public Component {
    COMPONENT(WorldSceneView, Component)
public:
    void SetServerConfirmPopup(bool inIsShown); // while the server is asked
    void SetServerFullPopup(bool inIsShown);
    void InstantiateServerConfirmPop(GameObject& inPrefab);
    void InstantiateServerFullPop(GameObject& inPrefab);

private:
    Ref<GameObject> m_blackLayerGO;
    Ref<GameObject> m_serverConfirmGO;
    Ref<GameObject> m_serverFullGO;
};

}
