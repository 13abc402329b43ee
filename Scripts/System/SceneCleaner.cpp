/*
 * Clears away the old scene in two separate parts: UnloadManagers may wait for popups and loads
 * while the managers drop their assets, whereas StopOldScene works at once on components and
 * tweens. The animator and text passes spare objects whose root is kept across scenes; the tween
 * pass goes by id and target alone.
 */
#include "Scripts/System/SceneCleaner.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Text/Font.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/Assets/LocalizedResourceCache.h"
#include "Scripts/Base/ResetHook.h"
#include "Scripts/Base/Utility/GarbageManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

namespace {

// What lies above every scene goes on as it was: an error, the notice of a purchase.
bool outlivesScene(const Component& inComponent) { return inComponent.GetGameObject().Root().IsKeptAcrossScenes(); }

template<class Manager>
void unload()
{
    if (const Ref<Manager> manager = Manager::Instance())
        manager->UnloadAssetBeforeNewScene();
}

}

Task<> SceneCleaner::UnloadManagers(CancellationToken inToken)
{
    unload<CommonItemManager>();
    co_await closePopups(inToken);
    // Loads under way are waited for first, so that they don't finish in the middle of the
    // unloading below.
    co_await AssetBundleManager::Instance()->WaitForLoads(inToken);
    unload<GarbageManager>();
    LocalizedResourceCache::UnloadSceneResources();
    ResetHook::Run(ResetHook::Moment::SceneChange);
}

void SceneCleaner::StopOldScene()
{
    stopAnimators();
    emptyTexts();
    killTweens();
}

void SceneCleaner::stopAnimators()
{
    for (Animator* animator : Scenes::FindComponents<Animator>()) {
        if (!outlivesScene(*animator))
            animator->SetEnabled(false);
    }
}

void SceneCleaner::emptyTexts()
{
    // Gathered first and handled after the loop, so that a fallback shared by many texts is tested
    // once, when the old scene's texts are already empty. An empty fallback slot ends up here as
    // null.
    std::set<Font*> fallbacks;
    for (Text* text : Scenes::FindComponents<Text>()) {
        if (outlivesScene(*text))
            continue;
        text->SetText({});
        if (Font* const font = text->GetFont()) {
            for (const Ref<Font>& fallback : font->Fallbacks())
                fallbacks.insert(fallback.Get());
        }
    }
    for (Font* font : fallbacks) {
        if (font && font->DrawnCount() > MorvekSceneManager::FONT_DYNAMIC_LIMIT)
            font->ForgetDrawn();
    }
}

void SceneCleaner::killTweens()
{
    for (const Shared<Tween>& tween : Tweens::All()) {
        // Tweens without a target go on, as do those with the skip id.
        if (tween->Id() != MorvekSceneManager::TWEEN_SKIP_ID && tween->Target())
            tween->Kill(true);
    }
}

}
