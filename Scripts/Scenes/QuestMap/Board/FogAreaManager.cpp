/*
 * Covers the areas of a board with fog and lifts it in order. FogManager keeps one slot for each
 * area, and m_openCount parts the open areas from the covered ones. InitializeFog has to come
 * first, as UpdateFog finds no areas to open without its list; UpdateFog then plays one fog's
 * effect at a time and waits until the graph reports the end through IsFinishEffect.
 * FogAreaManager runs two such layers independently.
 */
#include "Scripts/Scenes/QuestMap/Board/FogAreaManager.h"

#include "Engine/Animation/Animator.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Battle/Views/StateCallbacks.h"

namespace Morvek {

VIEW(FogContent)
VIEW(FogManager, m_fogAreGoList)
VIEW(FogAreaManager, m_mainFogManagerClass, m_subFogManagerClass)

namespace {

constexpr const char* TRIGGER_PARAM_NAME = "HideTrigger";

void finish(Animator& inAnimator) { inAnimator.GetComponent<FogContent>()->FinishEffectEnter(); }
const OnStateEnter<finish> FINISH {"FogContentFinishSmb"};

}

void FogContent::Initialize()
{
    m_animator = GetComponent<Animator>();
    IsFinishEffect = false;
}

void FogContent::PlayEffect() { m_animator->SetTrigger(TRIGGER_PARAM_NAME); }

void FogContent::DestroySelf()
{
    // Hidden first, so that the fog is out of the picture whenever its destruction takes effect.
    GetGameObject().SetActive(false);
    Destroy(&GetGameObject());
}

void FogManager::InitializeFog(GameObject& inPrefab, int inFogId, BeforeEffectCallback inCallback)
{
    m_beforeEffectCallback = std::move(inCallback);
    // With five areas, an id of 2 leaves areas 0 and 1 open and puts fog over 2, 3 and 4. An id of
    // 9 opens all five, and a negative one covers them all.
    m_openCount = std::clamp(inFogId, 0, int(m_fogAreGoList.size()));
    // Open areas keep an empty slot, so that one index serves for both lists.
    m_spawnedFogClassList.assign(m_fogAreGoList.size(), {});
    for (size_t area = size_t(m_openCount); area < m_fogAreGoList.size(); ++area) {
        m_spawnedFogClassList[area] =
            ObjectUtil::InstantiatePrefabToObject<FogContent>(inPrefab, *m_fogAreGoList[area]);
        m_spawnedFogClassList[area]->Initialize();
    }
}

Task<> FogManager::UpdateFog(int inFogId, CancellationToken inToken)
{
    // With two of five areas open, an id of 4 lifts the fog from areas 2 and 3. An id that isn't
    // above the open count changes nothing.
    const int last = std::min(inFogId, int(m_spawnedFogClassList.size()));
    while (m_openCount < last) {
        const Ref<FogContent> fog = m_spawnedFogClassList[size_t(m_openCount)];
        m_beforeEffectCallback(*m_fogAreGoList[size_t(m_openCount)]);
        fog->PlayEffect();
        co_await WaitUntil([fog] { return fog->IsFinishEffect; }, inToken);
        fog->DestroySelf();
        // Counted only once the fog is gone; until then m_openCount is the index of the area being
        // opened.
        ++m_openCount;
    }
}

void FogAreaManager::InitializeMain(GameObject& inPrefab, int inFogId, BeforeEffectCallback inCallback)
{
    m_mainFogManagerClass->InitializeFog(inPrefab, inFogId, std::move(inCallback));
}

void FogAreaManager::InitializeSub(GameObject& inPrefab, int inFogId, BeforeEffectCallback inCallback)
{
    m_subFogManagerClass->InitializeFog(inPrefab, inFogId, std::move(inCallback));
}

Task<> FogAreaManager::UpdateMain(int inFogId, CancellationToken inToken)
{
    // Either the caller's token or the end of this component stops the wait. The source is local,
    // so the task is awaited here instead of being returned.
    const CancellationSource linked {inToken, DestroyToken()};
    co_await m_mainFogManagerClass->UpdateFog(inFogId, linked.Token());
}

Task<> FogAreaManager::UpdateSub(int inFogId, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await m_subFogManagerClass->UpdateFog(inFogId, linked.Token());
}

}
