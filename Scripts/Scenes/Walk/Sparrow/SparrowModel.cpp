/*
 * Loads, clones and destroys the top bar's sparrow and its hatching effect, each on a cycle of its
 * own. A Create method first clears what it is about to replace, and the Destroy method unloads
 * the template under the path it was loaded by. Both Destroy methods can be repeated, as they null
 * what they took down.
 */
#include "Scripts/Scenes/Walk/Sparrow/SparrowModel.h"

#include "Engine/Scenes/Transform.h"
#include "Scripts/Scenes/Walk/Common/WalkAssetUtil.h"
#include "Scripts/Scenes/Walk/Sparrow/SparrowAnimator.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"

namespace Morvek {

namespace {

std::string hatchingPath()
{
    return WalkAssetUtil::GetSparrowEffectPrefabPath(WalkConstants::SPARROW_EFFECT_TOP_HATCH);
}

}

Task<> SparrowModel::CreateSparrowGO(int inSparrowId, Ref<GameObject> inParent, CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    DestroySparrowGO();
    const Ref<GameObject> sparrow =
        co_await m_templates.Load(WalkAssetUtil::GetSparrowPrefabPath(inSparrowId), linked.Token());
    // Set after the load, so that a cancelled load leaves INVALID_SPARROW_ID and no clone.
    m_sparrowId = inSparrowId;
    m_sparrowGO = &Clone(*sparrow, inParent.Get());
    m_sparrowGO->GetTransform().SetLocalPosition({});
    // Qualified, since the method SparrowAnimator hides the class name here.
    m_sparrowAnimator = m_sparrowGO->GetComponent<Morvek::SparrowAnimator>();
}

Task<> SparrowModel::CreateHatchableEffectAnimator(Ref<GameObject> inParentGO, CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    DestroyHatchableEffect();
    const Ref<GameObject> effect = co_await m_templates.Load(hatchingPath(), linked.Token());
    m_sparrowEffectAnimator = Clone(*effect, inParentGO.Get()).GetComponent<OneShotAnimator>();
    // Created ahead and held ready for PlayHatchableEffect.
    m_sparrowEffectAnimator->Standby();
}

Task<> SparrowModel::PlayHatchableEffect(CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    co_await m_sparrowEffectAnimator->Play(linked.Token());
}

void SparrowModel::DestroyHatchableEffect()
{
    if (m_sparrowEffectAnimator) {
        Destroy(&m_sparrowEffectAnimator->GetGameObject());
        m_templates.Unload(hatchingPath());
    }
    m_sparrowEffectAnimator = nullptr;
}

void SparrowModel::DestroySparrowGO()
{
    if (m_sparrowGO) {
        Destroy(m_sparrowGO);
        // Uses the old id, so it must come before the reset.
        m_templates.Unload(WalkAssetUtil::GetSparrowPrefabPath(m_sparrowId));
        m_sparrowId = WalkConstants::INVALID_SPARROW_ID;
    }
    m_sparrowGO = nullptr;
    m_sparrowAnimator = nullptr;
}

void SparrowModel::Dispose()
{
    DestroySparrowGO();
    DestroyHatchableEffect();
    // Ends the waits still open; a task started later gets a token that is cancelled already.
    m_tokenSource.Cancel();
}

}
