/*
 * Asks the server whether the walk is closed and remembers a closure for a few seconds, shared by
 * all callers, so that repeated presses show the dialog without a new request. An open walk is not
 * remembered, so the next call asks again.
 */
#include "Scripts/Common/Menu/WalkMaintenanceCheck.h"

#include "Engine/Core/Static.h"
#include "Engine/Core/Time.h"
#include "Scripts/Api/Repository/Sorties/WalkApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Records/Sorties/WalkApi.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

namespace WalkTerms = LocalizationKeys::SCENE::WALK;

namespace {

constexpr float RESTART_BUTTON_WIDTH = 230;
Static<std::optional<double>> s_closedSince; // when the server last said so: the phone's clock may be set back

}

Task<bool> WalkMaintenanceCheck::CheckMaintenance(CancellationToken inToken)
{
    // With a closure noted at 100, a call at 104 goes straight to the dialog; one at 106 asks the
    // server again.
    if (!*s_closedSince || Time::Now() - **s_closedSince > CHECK_API_INTERVAL.count()) {
        const WalkCheckMaintenanceApi reply = co_await WalkApiRepository::CheckMaintenance(inToken);
        // Cleared only after the reply, then set anew if the walk is still closed.
        s_closedSince->reset();
        if (!reply.is_maintenance_walk) {
            // After changed data restart doesn't return, so false is reached only with data that
            // are still current.
            if (reply.is_data_modified)
                co_await restart(inToken);
            co_return false;
        }
        *s_closedSince = Time::Now();
    }
    co_await tellMaintenance(inToken);
    co_return true;
}

Task<> WalkMaintenanceCheck::tellMaintenance(CancellationToken inToken)
{
    return CommonPopupManager::Instance()->Tell(WalkTerms::MAINTENANCE_POPUP_TITLE, WalkTerms::MAINTENANCE_MESSAGE,
                                                std::move(inToken));
}

// The walk's data have changed: never comes back.
Task<> WalkMaintenanceCheck::restart(CancellationToken inToken)
{
    CommonPopupData notice(WalkTerms::MAINTENANCE_DONE_POPUP_TITLE, WalkTerms::MAINTENANCE_DONE_MESSAGE,
                           CommonPopupType::Single);
    notice.ChangeButtonWidth(CommonPopupButtonType::Single, RESTART_BUTTON_WIDTH)
        .ChangeButtonText(CommonPopupButtonType::Single, WalkTerms::MAINTENANCE_DONE_BUTTON);
    co_await CommonPopupManager::Instance()->Ask(notice, inToken);
    // Taken after the dialog, which needs input, and kept while the game reboots.
    const InputLock lock;
    MorvekSceneManager::Instance()->Reboot();
    co_await Forever(inToken);
}

}
