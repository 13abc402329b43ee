/*
 * Places the gate and later removes it, with the opening sound following the removal. The sound
 * waits for other effects to stop and for a set pause.
 */
#include "Scripts/Scenes/QuestMap/Board/WarpGateManager.h"

#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(WarpGateManager, m_gateParentGo, m_openGateSE, m_openGateWaitTime)

void WarpGateManager::Initialize(GameObject& inPrefab)
{
    m_gateGo = &ObjectUtil::InstantiatePrefabToObject(inPrefab, *m_gateParentGo);
}

Task<> WarpGateManager::HideGate(CancellationToken inToken)
{
    ObjectUtil::DestroySafe(m_gateGo);
    // Linked so that the waits also end when this component is destroyed.
    const CancellationSource linked {inToken, DestroyToken()};
    co_await MorvekSoundManager::WaitUntilStoppedAllSe(linked.Token());
    co_await Delay(m_openGateWaitTime, linked.Token());
    MorvekSoundManager::PlaySe(m_openGateSE);
    co_await MorvekSoundManager::WaitUntilStoppedAllSe(linked.Token());
}

}
