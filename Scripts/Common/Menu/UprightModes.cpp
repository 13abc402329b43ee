/*
 * Plays the transition into an upright mode under an input lock, then asks the scene manager for
 * the scene.
 */
#include "Scripts/Common/Menu/UprightModes.h"

#include "Scripts/Common/Menu/WalkMaintenanceCheck.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/OrientationTransition.h"
#include "Scripts/Widgets/Frames/PortraitTransitAnimationManager.h"

namespace Morvek {

Task<> UprightModes::EnterPortrait(CancellationToken inToken)
{
    {
        // The inner block ends the lock once the animation reaches its middle, before the scene is
        // requested.
        const InputLock lock;
        co_await PortraitTransitAnimationManager::PlayGotoPortraitSceneAnimationToMiddle(inToken);
    }
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Portrait, {}, true);
}

Task<> UprightModes::EnterWalk(Ref<Component> inCaller, CancellationToken inToken)
{
    // Comes before the lock, because the maintenance dialog needs the player's input.
    if (co_await WalkMaintenanceCheck::CheckMaintenance(inToken))
        co_return;
    {
        const InputLock lock;
        co_await OrientationTransition::PlayHV(inCaller, inToken);
    }
    MorvekSceneManager::Instance()->LoadPortraitSceneAssetbundle(MorvekScene::Walk, true);
}

}
