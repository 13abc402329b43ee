#include "Scripts/Scenes/QuestMap/Board/WarpGateManager.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/CanvasGroup.h"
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
    const CancellationSource linked {inToken, DestroyToken()};
    co_await MorvekSoundManager::WaitUntilStoppedAllSe(linked.Token());
    co_await Delay(m_openGateWaitTime, linked.Token());
    MorvekSoundManager::PlaySe(m_openGateSE);
    Tweens::Fade(m_gateGo->GetOrAddComponent<CanvasGroup>(), 0, m_openGateSE->Length())->SetEase(Ease::InQuad);
    co_await MorvekSoundManager::WaitUntilStoppedAllSe(linked.Token());
    ObjectUtil::DestroySafe(m_gateGo);
}

}
