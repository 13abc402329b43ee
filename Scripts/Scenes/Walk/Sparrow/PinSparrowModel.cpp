/*
 * Creates, animates and removes the sparrow that carries a pin over the map. CreateSparrowObj has
 * to finish first, since the fades and the flight need the animators it stores. The two templates
 * behind the bird and its effect stay loaded until DestroySparrowObj gives them back under the
 * same paths.
 */
#include "Scripts/Scenes/Walk/Sparrow/PinSparrowModel.h"

#include "Engine/Scenes/Transform.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Player/WalkConstants.h"
#include "Scripts/Scenes/Walk/Common/WalkAssetUtil.h"
#include "Scripts/Scenes/Walk/Sound/IWalkSoundPlayer.h"
#include "Scripts/Scenes/Walk/Sparrow/SparrowAnimator.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"

namespace Morvek {

namespace {

std::string vanishingPath()
{
    return WalkAssetUtil::GetSparrowEffectPrefabPath(WalkConstants::SPARROW_EFFECT_PIN_DISAPPEAR);
}

}

Task<> PinSparrowModel::CreateSparrowObj(int inSparrowId, Ref<RectTransform> inParent, Ref<GameObject> inEffectParent,
                                         CancellationToken inToken)
{
    // Either the caller's token or Dispose can end the waits below.
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    // A second call replaces the bird: the old one goes while m_sparrowId still names its
    // template.
    DestroySparrowObj();
    const Ref<GameObject> sparrow =
        co_await m_templates.Load(WalkAssetUtil::GetSparrowPrefabPath(inSparrowId), linked.Token());
    const Ref<GameObject> effect = co_await m_templates.Load(vanishingPath(), linked.Token());
    // Set only after both loads, so that the id belongs to the clone DestroySparrowObj will take
    // down.
    m_sparrowId = inSparrowId;
    m_sparrowObjGO = &Clone(*sparrow, &inParent->GetGameObject());
    m_sparrowObjGO->GetTransform().SetLocalPosition({});
    m_sparrowAnimator = m_sparrowObjGO->GetComponent<SparrowAnimator>();
    m_sparrowAnimator->BaseLayer().SetState(SparrowAnimatorLayerBase::StateEnum::Default);
    m_sparrowEffectAnimator = Clone(*effect, inEffectParent.Get()).GetComponent<OneShotAnimator>();
}

void PinSparrowModel::DestroySparrowObj()
{
    // Makes a call before the first creation do nothing.
    if (!m_sparrowObjGO)
        return;
    ObjectUtil::DestroySafe(m_sparrowObjGO);
    if (m_sparrowEffectAnimator)
        Destroy(&m_sparrowEffectAnimator->GetGameObject());
    // Needs the id of the bird just destroyed, so it comes before the reset below.
    m_templates.Unload(WalkAssetUtil::GetSparrowPrefabPath(m_sparrowId));
    m_templates.Unload(vanishingPath());
    m_sparrowId = WalkConstants::INVALID_SPARROW_ID;
}

Task<> PinSparrowModel::PlayAnimFadeIn(CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    co_await m_sparrowAnimator->BaseLayer().PlayPinAppear(linked.Token());
}

void PinSparrowModel::PlayAnimFlying()
{
    m_serviceLocator->Get<IWalkSoundPlayer>().PlaySE(WalkSeType::PinSparrowFlyStart);
    // Enters the state and returns, with no end to wait for, unlike the two fades.
    m_sparrowAnimator->BaseLayer().SetState(SparrowAnimatorLayerBase::StateEnum::PinFlying);
}

Task<> PinSparrowModel::PlayAnimFadeOut(CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    m_serviceLocator->Get<IWalkSoundPlayer>().PlaySE(WalkSeType::PinLightCircle);
    // Runs the effect and the bird's own animation together and is done when the slower one ends.
    co_await WhenAll({m_sparrowEffectAnimator->Play(linked.Token()),
                      m_sparrowAnimator->BaseLayer().PlayPinDisappear(linked.Token())});
}

}
