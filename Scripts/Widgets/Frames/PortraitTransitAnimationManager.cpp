/*
 * Runs one transition at a time through a shared state. A first half loads the overlay, fades the
 * music out and closes the bands; the state then outlives the scene change until the second half
 * opens them. The ways out meet in End, which does nothing when no transition runs and may
 * therefore be called more than once.
 */
#include "Scripts/Widgets/Frames/PortraitTransitAnimationManager.h"

#include "Engine/Core/Finally.h"
#include "Engine/Core/Static.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Scenes/Transform.h"
#include "Scripts/Base/ResetHook.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Frames/PortraitModeTransition.h"
#include "Scripts/Widgets/Frames/ScreenSleep.h"

namespace Morvek {

namespace {

struct State {
    bool isInTransition = false;
    Ref<PortraitModeTransition> overlay;
    std::optional<CancellationSource> music; // only when it was to be heard before
};
Static<State> s_state;

const ResetHook s_reset {ResetHook::Moment::Restart, PortraitTransitAnimationManager::End};

// The overlay turns with the interface. This keeps it as it lies on the screen.
void turnOverlay(float inDegrees)
{
    // The z of the current rotation multiplies the angle, so the turn changes its sign with it.
    const float side = MorvekSceneManager::Instance()->GetCurrentRotationDirection().z;
    s_state->overlay->GetTransform().SetLocalAngles({0, 0, side * inDegrees});
}

}

bool PortraitTransitAnimationManager::IsInTransition() { return s_state->isInTransition; }

Task<> PortraitTransitAnimationManager::cover(std::string inDestination, CancellationToken inToken)
{
    // Set before the first wait, so that a second call during the loading returns at once.
    s_state->isInTransition = true;
    // Of that scene, while another one is still open.
    const std::string path = AssetPathUtil::GetAssetbundleScenePath(
        SceneData::SCENE_PORTRAIT, "ModeTransition/PortraitModeTransition", AssetPathUtil::TypeEnum::prefab);
    const Ref<GameObject> prefab = co_await AssetBundleManager::Instance()->LoadAsset<GameObject>(path, inToken);
    s_state->overlay = MorvekSceneManager::Instance()->GetFrontFadeContents<PortraitModeTransition>(*prefab);
    // The callback runs after this coroutine has ended, so it keeps its own copy of the
    // destination.
    Scenes::Loaded().Subscribe(*s_state->overlay, [inDestination](const std::string& scene) {
        if (scene != inDestination)
            End();
    });
    if (MorvekSoundManager::IsBgmEnabled()) {
        s_state->music.emplace();
        // Not awaited: the bands close while the music fades.
        MorvekSoundManager::MuteBgmWithFadeOut(s_state->music->Token()).Forget();
    }
}

Task<> PortraitTransitAnimationManager::PlayGotoPortraitSceneAnimationToMiddle(CancellationToken inToken)
{
    if (IsInTransition())
        co_return;
    // Calls End if loading or closing throws. It is dismissed once the bands are closed, since
    // they must stay until the second half.
    Finally giveUp(End);
    co_await cover(SceneData::SCENE_PORTRAIT, inToken);
    co_await s_state->overlay->PlayAnimationToMiddle(inToken);
    giveUp.Dismiss();
}

Task<> PortraitTransitAnimationManager::PlayGotoPortraitSceneAnimationToEnd(CancellationToken inToken)
{
    if (!IsInTransition())
        co_return;
    // The bands closed before the interface turned, so they are turned back against it to open the
    // way they closed.
    turnOverlay(-PORTRAIT_ROTATE_VALUE);
    co_await uncover(inToken);
}

Task<> PortraitTransitAnimationManager::PlayGotoHomeSceneAnimationToMiddle(CancellationToken inToken)
{
    if (IsInTransition())
        co_return;
    Finally giveUp(End);
    co_await cover(SceneData::SCENE_HOME, inToken);
    ScreenSleep::SetScreenSleepInactive(false);
    // Here the interface is still upright while the bands close, so the overlay is turned
    // beforehand.
    turnOverlay(-PORTRAIT_ROTATE_VALUE);
    co_await s_state->overlay->PlayAnimationToMiddle(inToken);
    MorvekSceneManager::Instance()->ActivatePortraitMode(false);
    // The interface has just turned back, so the overlay needs no turn of its own any more. Both
    // changes belong together, or the bands would jump.
    turnOverlay(0);
    ScreenSleep::SetScreenSleepInactive(true);
    giveUp.Dismiss();
}

Task<> PortraitTransitAnimationManager::PlayGotoHomeSceneAnimationToEnd(CancellationToken inToken)
{
    if (IsInTransition())
        co_await uncover(inToken);
}

Task<> PortraitTransitAnimationManager::uncover(CancellationToken inToken)
{
    // Clears the state however this coroutine is left, by success, cancellation or an exception.
    const Finally end(End);
    std::vector<Task<>> parts {s_state->overlay->PlayAnimationFromMiddleToEnd(inToken)};
    if (s_state->music)
        parts.push_back(Untyped(EndsCancelled(MorvekSoundManager::UnmuteBgmWithFadeIn(s_state->music->Token()))));
    co_await WhenAll(std::move(parts));
}

void PortraitTransitAnimationManager::End()
{
    // The flag falls first, so a call that arrives during the cleanup returns here.
    if (!std::exchange(s_state->isInTransition, false))
        return;
    if (s_state->music) {
        // A fade that still runs is cancelled before the music is unmuted, so that the two do not
        // work against each other.
        s_state->music->Cancel();
        s_state->music.reset();
        MorvekSoundManager::UnmuteBgm();
    }
    s_state->overlay = nullptr;
    // On a restart the scene manager may be gone already.
    if (const auto scenes = MorvekSceneManager::Instance())
        scenes->DestroyFrontFadeContents(ANIMATION_OBJECT_NAME);
}

}
