/*
 * Plays the animation for a new artifact: it loads the picture, shows the root for the rarity,
 * fires the trigger and waits until the state of the same number has ended. A caller that awaits
 * Play thus goes on only after the animation.
 */
#include "Scripts/Scenes/Artifact/Create/ArtifactCreateEffect.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Sound/BgmVolumeChangeScope.h"

namespace Morvek {

VIEW(ArtifactCreateEffect, m_animator, m_artifactImage, m_rarityRootArray)

Task<> ArtifactCreateEffect::Play(int inArtifactId, int inRarity, CancellationToken inToken)
{
    // Stops the load and the wait when the caller cancels or this object is destroyed, whichever
    // comes first.
    const CancellationSource linked {inToken, DestroyToken()};
    const std::string path =
        AssetPathUtil::GetAssetbundleScenePath(Format("Create/{}", inArtifactId), AssetPathUtil::TypeEnum::png);
    m_artifactImage->SetSprite(co_await AssetBundleManager::Instance()->LoadAsset<Sprite>(path, linked.Token()));

    const BgmVolumeChangeScope quiet(linked.Token());
    // Rarity counts from 1 and the array from 0, so rarity 3 takes element 2. A rarity without a
    // root makes at throw.
    const auto effect = ShowWhile(m_rarityRootArray.at(size_t(inRarity - 1)));
    m_animator->SetTrigger(Format("CreateEffectTrigger_{}", inRarity));
    m_animator->Update(0); // or the wait would see the same state from the time before, which has ended
    co_await AnimatorExtension::WaitForPlayAndFinish(m_animator, Format("CreateEffect_{}", inRarity), linked.Token());
}

}
