/*
 * Gives scenes their common start: the outer wall is set on awake, and the panels are hidden first
 * and shown after the fade in. The steps are separate methods that a derived scene calls in its
 * own order, and the server and loading steps can be overridden. Both panel steps work on the same
 * array and wait for its panels together.
 */
#include "Scripts/System/AbstractScene.h"

#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/OuterWallController.h"

namespace Morvek {

VIEW(AbstractScene, m_needOuterWall, m_showHideAnimationArray)

void AbstractScene::awake()
{
    const auto manager = MorvekSceneManager::Instance();
    if (!manager)
        return;
    manager->OuterWallController().SetActive(m_needOuterWall);
    manager->OuterWallController().SetActiveDesignedWall(false);
}

Task<> AbstractScene::MorvekSceneExit(CancellationToken) { return {}; }
Task<> AbstractScene::initializeSceneApi(CancellationToken) { return {}; }

Task<> AbstractScene::bundleLoad(CancellationToken)
{
    // Not awaited, because the unloading first waits for running loads and for sounds to end,
    // which would hold up the start of the scene. The token ends it along with this scene.
    AssetBundleManager::Instance()->UnloadSceneAssetsAfterBundleLoad(DestroyToken()).Forget();
    return {};
}

Routine AbstractScene::initializeSceneFlow() { co_return; }
Routine AbstractScene::initializeSceneApi() { co_return; }

Routine AbstractScene::bundleLoad()
{
    // Takes an empty token, so unlike the task version this unloading is not tied to the life of
    // the scene.
    AssetBundleManager::Instance()->UnloadSceneAssetsAfterBundleLoad({}).Forget();
    co_yield Routine::Frame();
}

Task<> AbstractScene::preInitializeSceneAnimation(CancellationToken inToken)
{
    std::vector<Task<>> panels;
    for (const Ref<VisibleAnimator>& panel : m_showHideAnimationArray)
        panels.push_back(panel->HideWithSkip(inToken));
    return WhenAll(std::move(panels));
}

Task<> AbstractScene::showSceneAnimation(CancellationToken inToken)
{
    // Lives in the coroutine, so it holds through both waits and is released when they end, fail
    // or are cancelled.
    const InputLock lock;
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
    co_await playShowHideAnimations(inToken);
}

Task<> AbstractScene::playShowHideAnimations(CancellationToken inToken)
{
    std::vector<Task<>> panels;
    for (const Ref<VisibleAnimator>& panel : m_showHideAnimationArray)
        panels.push_back(panel->Show(inToken));
    return WhenAll(std::move(panels));
}

}
