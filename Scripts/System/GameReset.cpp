/*
 * Takes the running game down for a restart: bundles and assets first, then hooks, player data,
 * requests and tweens, and last the objects. Run returns before the leftover bundles are
 * destroyed, as that waits a frame.
 */
#include "Scripts/System/GameReset.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Assets/AssetBundle.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/UI/Camera.h"
#include "Scripts/Base/ResetHook.h"
#include "Scripts/Base/Utility/GarbageManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/BootPlugins.h"
#include "Scripts/System/Requests/RequestManager.h"

namespace Morvek {

void GameReset::Run(bool inIsFirstPlay)
{
    if (!inIsFirstPlay)
        AssetBundleManager::Instance()->ClearAllAssetBundle();
    if (const auto garbage = GarbageManager::Instance())
        garbage->UnloadAssetBeforeNewScene();
    ResetHook::Run(ResetHook::Moment::Restart);
    PlayerData::Current().Reset();
    if (const auto requests = RequestManager::Instance())
        requests->InitializeSending(true);
    // Before the objects go, so that no tween runs on a destroyed target.
    Tweens::KillAll();
    destroyObjects();
    unloadUnusedAssets().Forget();
}

void GameReset::destroyObjects()
{
    // Listed before the black camera is made, so the loop doesn't destroy it.
    const std::vector<GameObject*> roots = Scenes::Roots();
    // Until the next scene draws, the screen stays black.
    Camera& black = GameObject::Create("BlackScreen").AddComponent<Camera>();
    black.SetBackground(Color::BLACK);
    // With no layer seen, the camera draws its background alone.
    black.SetSeenLayers(0);
    for (GameObject* root : roots) {
        if (!BootPlugins::CanSkipObject(root->Name()))
            Destroy(root);
    }
}

Task<> GameReset::unloadUnusedAssets()
{
    co_await NextFrame(); // by then nothing of the old game holds them
    AssetBundle::DestroyLeftovers();
}

}
