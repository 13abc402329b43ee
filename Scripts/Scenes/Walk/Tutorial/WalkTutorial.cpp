/*
 * Plays one guide at a time: it loads the screen of the fox, lets it run through the guide, hides
 * the fox and destroys the screen again. Each run builds a new root, so nothing is carried over
 * from one guide to the next.
 */
#include "Scripts/Scenes/Walk/Tutorial/WalkTutorial.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Scenes/Walk/Tutorial/WalkTutorialRoot.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Errors/ErrorPopup.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(WalkTutorial, m_uiRootGO)

// An error is more important than the fox, and lies under him.
void WalkTutorial::update()
{
    // The root's tasks hang on its own destroy token, so destroying it also ends a Play that is
    // waiting on it.
    if (m_tutorialRoot && MorvekSceneManager::Instance()->ErrorPopup().IsActive())
        Destroy(&m_tutorialRoot->GetGameObject());
}

Task<bool> WalkTutorial::Play(RGuide inGuide, CancellationToken inToken)
{
    if (m_isPlaying)
        co_return false;
    m_isPlaying = true;
    // Runs on every way out, cancellation included, so the next guide is never refused because of
    // a broken one. The root may be gone already through update.
    const Finally end([this] {
        m_isPlaying = false;
        if (m_tutorialRoot)
            Destroy(&m_tutorialRoot->GetGameObject());
    });
    const CancellationSource linked {inToken, DestroyToken()};
    m_tutorialRoot = co_await makeRoot(linked.Token());
    co_await m_tutorialRoot->Play(inGuide, linked.Token());
    co_await m_tutorialRoot->HideFox(linked.Token());
    co_return true;
}

Task<Ref<WalkTutorialRoot>> WalkTutorial::makeRoot(CancellationToken inToken)
{
    // Covers the loading alone. It must be gone before the guide starts, since the guide lives on
    // the player's taps.
    const InputLock lock;
    const std::string path =
        AssetPathUtil::GetAssetbundleScenePath("Tutorial/WalkTutorialRoot", AssetPathUtil::TypeEnum::prefab);
    const Ref<GameObject> prefab =
        co_await MorvekSceneManager::Instance()->CurrentSceneAssetLoader()->LoadAsset<GameObject>(path, inToken);
    co_return ObjectUtil::InstantiatePrefabToObject<WalkTutorialRoot>(*prefab, *m_uiRootGO);
}

}
