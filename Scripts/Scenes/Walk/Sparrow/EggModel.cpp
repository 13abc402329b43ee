/*
 * Makes the egg's effects from prefabs, plays them and gives them back. Each kind goes the same
 * way: load the template, clone it under the parent, keep the clone's animator, and later destroy
 * the clone and unload the template. The hatchable effect may be absent when it is played, but the
 * other two must have been created first. Every load and animation is linked to m_tokenSource, so
 * Dispose ends it.
 */
#include "Scripts/Scenes/Walk/Sparrow/EggModel.h"

#include "Scripts/Scenes/Walk/Common/WalkAssetUtil.h"
#include "Scripts/Scenes/Walk/Sparrow/EggAnimators.h"

namespace Morvek {

namespace {

// Used for loading as well as unloading, so that both name the same prefab.
constexpr const char *HATCHABLE = "Hatchable", *REHATCHABLE = "Rehatchable", *BACK_TO_EGG = "BackToEgg";

template<class T>
void destroyEffect(WalkEffectLoader& ioTemplates, Ref<T>& ioEffect, const char* inName)
{
    // Without an effect nothing is unloaded, so a repeated call doesn't give the template back
    // twice.
    if (ioEffect) {
        // The clone goes before the template that it was made from.
        Destroy(&ioEffect->GetGameObject());
        ioTemplates.Unload(WalkAssetUtil::GetEggEffectPrefabPath(inName));
    }
    ioEffect = nullptr;
}

}

bool EggModel::IsHatchable() const { return m_hatchableAnimator && m_hatchableAnimator->IsHatchable(); }

Task<Ref<GameObject>> EggModel::create(std::string inName, Ref<GameObject> inParentGO, CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    const Ref<GameObject> effect =
        co_await m_templates.Load(WalkAssetUtil::GetEggEffectPrefabPath(inName), linked.Token());
    // The template itself stays untouched in the loader; only its copy enters the scene.
    co_return Ref(&Clone(*effect, inParentGO.Get()));
}

Task<> EggModel::CreateHatchableEffect(Ref<GameObject> inParentGO, CancellationToken inToken)
{
    // The other two kinds are destroyed and made anew, but this one is kept, so its running
    // animation isn't disturbed.
    if (!m_hatchableAnimator)
        m_hatchableAnimator = (co_await create(HATCHABLE, inParentGO, inToken))->GetComponent<HatchableAnimator>();
}

Task<> EggModel::CreateRehatchableEffect(Ref<GameObject> inParentGO, CancellationToken inToken)
{
    DestroyRehatchableEffect();
    m_rehatchableAnimator = (co_await create(REHATCHABLE, inParentGO, inToken))->GetComponent<RehatchableAnimator>();
    // The animator is new each time while the model's subject stays, so listeners needn't
    // subscribe again.
    m_rehatchableAnimator->OnPlaySeAnimationEventObservable().Subscribe(
        *m_rehatchableAnimator, [this](const Unit&) { m_onPlayRehatchableSeSubject.Send(); });
    m_rehatchableAnimator->Standby();
}

Task<> EggModel::CreateBackToEggEffect(Ref<GameObject> inParentGO, CancellationToken inToken)
{
    DestroyBackToEggEffect();
    m_backToEggAnimator = (co_await create(BACK_TO_EGG, inParentGO, inToken))->GetComponent<BackToEggAnimator>();
    // Kept still until PlayBackToEggEffect enables it, so the effect can be prepared ahead of
    // time.
    m_backToEggAnimator->SetEnabled(false);
}

void EggModel::PlayHatchable()
{
    // An egg already in that state is left alone, since entering it again would start the
    // animation from its beginning. After a press it does go back.
    if (m_hatchableAnimator && !m_hatchableAnimator->IsHatchable())
        m_hatchableAnimator->PlayHatchable();
}

void EggModel::PlayPressing()
{
    if (m_hatchableAnimator)
        m_hatchableAnimator->PlayPressing();
}

Task<> EggModel::PlayRehatchableEffect(CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    // Not checked for null: CreateRehatchableEffect must have finished.
    co_await m_rehatchableAnimator->Play(linked.Token());
}

Task<> EggModel::PlayBackToEggEffect(CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    // Has to come before the trigger is set, because the animator was disabled when it was made.
    m_backToEggAnimator->SetEnabled(true);
    co_await m_backToEggAnimator->PlayBackToEgg(linked.Token());
}

Task<> EggModel::PlayToHatchableEffect(CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    // Doesn't enable the animator itself, so it belongs after PlayBackToEggEffect, as does its
    // counterpart below.
    co_await m_backToEggAnimator->PlayToHatchable(linked.Token());
}

Task<> EggModel::PlayToUnhatchableEffect(CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    co_await m_backToEggAnimator->PlayToUnhatchable(linked.Token());
}

void EggModel::DestroyHatchableEffect() { destroyEffect(m_templates, m_hatchableAnimator, HATCHABLE); }
void EggModel::DestroyRehatchableEffect() { destroyEffect(m_templates, m_rehatchableAnimator, REHATCHABLE); }
void EggModel::DestroyBackToEggEffect() { destroyEffect(m_templates, m_backToEggAnimator, BACK_TO_EGG); }

void EggModel::Dispose()
{
    DestroyHatchableEffect();
    DestroyBackToEggEffect();
    DestroyRehatchableEffect();
    // Stops what is still awaited. The source isn't renewed, so this model makes no more effects
    // afterwards.
    m_tokenSource.Cancel();
}

}
