/*
 * Leads to the upright scenes: a transition plays while input is locked, then the scene load
 * starts. EnterWalk checks for maintenance first and goes no further when the check says true.
 */
#include "Scripts/Common/Popups/Menu/UprightModes.h"

#include "Scripts/Common/Popups/Menu/WalkMaintenanceCheck.h"
#include "Scripts/Common/System/InputLock.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/Common/Widgets/Frames/OrientationTransition.h"
#include "Scripts/Common/Widgets/Frames/PortraitTransitAnimationManager.h"

namespace Morvek {

Task<> UprightModes::EnterPortrait(CancellationToken inToken)
{
    {
        // The block ends the lock before the scene load is requested.
        const InputLock lock;
        co_await PortraitTransitAnimationManager::PlayGotoPortraitSceneAnimationToMiddle(inToken);
    }
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Portrait, {}, true);
}

Task<> UprightModes::EnterWalk(Ref<Component> inCaller, CancellationToken inToken)
{
    if (co_await WalkMaintenanceCheck::CheckMaintenance(inToken))
        co_return;
    {
        const InputLock lock;
        // Cancelling the token here leaves by exception or never resumes, so the load below waits
        // on a finished transition.
        co_await OrientationTransition::PlayHV(inCaller, inToken);
    }
    MorvekSceneManager::Instance()->LoadPortraitSceneAssetbundle(MorvekScene::Walk, true);
}

}
