/*
 * Closes a blind over the scene and later opens and removes it. The closing call loads the prefab
 * and sound if needed, gets the blind from the scene manager and keeps its animator; the opening
 * call works on that animator, so it must come second.
 */
#include "Scripts/Scenes/Home/Secretary/CostumeChangeEffectController.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Audio/AudioClip.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

Task<> CostumeChangeEffectController::StartBlinderDownEffect(CancellationToken inToken)
{
    // The prefab alone tells whether loading is needed, as the sound comes in the same batch.
    // Later closings reuse both.
    if (!m_effectPrefab) {
        std::vector<Asset> assets;
        assets.emplace_back(
            AssetPathUtil::GetAssetbundleScenePath("ChangeClothes/ChangeClothes", AssetPathUtil::TypeEnum::prefab),
            m_effectPrefab);
        assets.emplace_back(AssetPathUtil::GetSEPathName(SE_PATH, AssetPathUtil::TypeEnum::mp3), m_se);
        co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    }
    m_effectAnimator =
        &MorvekSceneManager::Instance()->GetPreFadeContents<Animator>(*m_effectPrefab, CONTENTS_KEY_NAME);
    m_effectAnimator->GetGameObject().SetActive(true);
    MorvekSoundManager::PlaySe(m_se);
    co_await AnimatorExtension::WaitForPlayAndFinish(m_effectAnimator, "Close", inToken);
}

Task<> CostumeChangeEffectController::StartBlinderUpEffect(CancellationToken inToken)
{
    m_effectAnimator->SetTrigger("Open");
    // Waits for the longer of the two, so the blind is not removed while its opening or a sound
    // effect still runs.
    co_await WhenAll({AnimatorExtension::WaitForPlayAndFinish(m_effectAnimator, "Open", inToken),
                      MorvekSoundManager::WaitUntilStoppedAllSe(inToken)});
    m_effectAnimator->GetGameObject().SetActive(false);
    MorvekSceneManager::Instance()->DestroyPreFadeContents(CONTENTS_KEY_NAME);
}

}
