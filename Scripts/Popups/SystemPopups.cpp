/*
 * Defines the members of three system classes that work with popups. One asks before quitting and
 * one announces an update, both through the common popup manager; the other two clear popups
 * through PopupManager, between scenes or at once.
 */
#include "Engine/Core/FrameLoop.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Requests/ResponseStatusRouter.h"
#include "Scripts/System/SceneCleaner.h"

// What the system does with popups, which stand above it.
namespace Morvek {

Task<> MorvekSceneManager::openQuitPopup()
{
    using namespace LocalLocalizationKeys::COMMON::TEXT;
    const CancellationToken token = DestroyToken();
    const auto popup = co_await CommonPopupManager::Instance()->Create(
        POPUP_ANDROID_GAME_QUIT_TITLE, POPUP_ANDROID_GAME_QUIT, CommonPopupType::YesNo, token);
    // Subscribed before the wait, so that a confirmation cannot be missed. Any other way of
    // closing just ends the coroutine.
    answer(popup->OnConfirmedObservable(), [] { FrameLoop::Quit(); });
    co_await popup->OnCloseAsync(token);
}

Task<> SceneCleaner::closePopups(CancellationToken inToken)
{
    // There may be no popup manager at this point; then there is nothing to unload.
    if (const auto popups = PopupManager::Instance())
        co_await popups->UnloadAssetBeforeNewScene(inToken);
}

void SceneCleaner::DropPopups()
{
    if (const auto popups = PopupManager::Instance())
        popups->Reset();
}

Task<> ResponseStatusRouter::OpenUpdatePopup(CancellationToken inToken)
{
    co_await CommonPopupManager::Instance()->ShowReturnToTitlePopup(
        "", LocalizationKeys::COMMON::TEXT::POPUP_UPDATE_RESOURCE_TEXT, inToken);
}

}
