#pragma once

#include "Engine/Audio/AudioClip.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The gate across a survey's shortcut. It only stands there and opens; the map itself moves the piece.
class WarpGateManager final : public Component {
    COMPONENT(WarpGateManager, Component)
public:
    void Initialize(GameObject& inPrefab);
    Task<> HideGate(CancellationToken inToken); // done when its sound has ended

private:
    Ref<GameObject> m_gateParentGo;
    Ref<AudioClip> m_openGateSE;
    float m_openGateWaitTime = 0; // after the last other sound

    Ref<GameObject> m_gateGo;
};

}
