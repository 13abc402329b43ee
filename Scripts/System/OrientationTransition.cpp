/*
 * Loads the cover for the wanted direction, lays it over the screen and returns when its animation
 * has ended, while a second task that outlives the call removes the cover once the linked
 * component is gone.
 */
#include "Scripts/System/OrientationTransition.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Scenes/Transform.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

namespace {

// The cover goes with the screen that asked for it.
Task<> destroyWith(CancellationToken inLinkedGone, Ref<GameObject> inCover, std::string inName)
{
    const bool isLinkedGone = co_await EndsCancelled(Forever(std::move(inLinkedGone)));
    // The cover or the scene manager may have been destroyed before the linked component, and then
    // nothing is left to remove.
    if (isLinkedGone && inCover && MorvekSceneManager::Instance())
        MorvekSceneManager::Instance()->DestroyPreFadeContents(inName);
}

}

Task<> OrientationTransition::play(OrientationType inType, Ref<Component> inLinked, CancellationToken inToken)
{
    const CancellationToken linkedGone = inLinked->DestroyToken(); // which may happen while the cover is loaded
    const std::string name = inType == OrientationType::HV ? "TransitionHV" : "TransitionVH";
    const std::string path =
        AssetPathUtil::GetAssetbundleCommonPath("Walk/Transition/" + name, AssetPathUtil::TypeEnum::prefab);
    const Ref<GameObject> prefab = co_await AssetBundleManager::Instance()->LoadAsset<GameObject>(path, inToken);
    const Ref<GameObject> cover = &MorvekSceneManager::Instance()->GetPreFadeContents(*prefab);
    // Started before the animation is awaited, so the cover is also removed if that wait is
    // cancelled.
    destroyWith(linkedGone, cover, prefab->Name()).Forget();
    // The wait ends as well when the cover is destroyed, since its animator goes with it.
    const CancellationSource linked {inToken, cover->GetTransform().DestroyToken()};
    co_await AnimatorExtension::WaitForStateEnd(cover->GetComponent<Animator>(), linked.Token());
}

}
