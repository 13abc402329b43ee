/*
 * Turns a response status into what the player sees: another scene, a popup or an error. LeadOut
 * picks the way by status. After a scene change or popup it goes on waiting instead of returning,
 * so that the request behind it isn't carried on as if it had a reply. A status without a case of
 * its own becomes a ServerException.
 */
#include "Scripts/Common/System/ResponseStatusRouter.h"

#include "Scripts/Common/Device/DeviceData.h"
#include "Scripts/Common/Localization/LocalLocalizationKeys.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/Popups/CommonPopupManager.h"
#include "Scripts/Common/System/ErrorPopup.h"
#include "Scripts/Common/System/ExceptionSender.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/Common/System/RequestManager.h"

namespace Morvek {

namespace {

Task<> changeScene(MorvekScene inScene, CancellationToken inToken)
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    // In walk mode the portrait scene is loaded at once, without a fade.
    if (scenes->IsWalkMode()) {
        scenes->LoadPortraitSceneLocal(inScene, false);
        co_return;
    }
    // A fade that is already running is not waited for; the load follows directly.
    if (!scenes->IsFading())
        co_await scenes->StartFade(SceneFadeType::OutToLoading, MorvekSceneManager::FADE_SPEED_FAST)
            ->WaitForDone(inToken);
    scenes->LoadSceneLocal(inScene);
}

Task<> showResourceUpdate(CancellationToken inToken)
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    // Gives back one count of the mask so that the popup can be touched; other locks may still
    // hold it up.
    scenes->SetWallMaskActive(false);
    // The icon has one owner at a time, so it is stopped for both places that may hold it.
    scenes->StopLoadingIcon(LoadingCallPlace::Request);
    scenes->StopLoadingIcon(LoadingCallPlace::Fade);
    return CommonPopupManager::Instance()->ShowReturnToTitlePopup(
        "", LocalizationKeys::COMMON::TEXT::POPUP_UPDATE_RESOURCE_TEXT, inToken);
}

void showBrowserMaintenance()
{
    ErrorPopup& popup = MorvekSceneManager::Instance()->ErrorPopup();
    popup.Setup(LocalLocalizationKeys::SCENE::MAINTENANCE::MESSAGE_WEBGL, ErrorPopup::Type::Notice);
    popup.Enable();
}

}

Task<> ResponseStatusRouter::LeadOut(int inStatus, CancellationToken inToken)
{
    switch (inStatus) {
    case RequestManager::STATUS_TOKEN_ERROR:
        co_await changeScene(MorvekScene::TokenError, inToken);
        break;
    case RequestManager::STATUS_RESOURCE_UPDATE:
        co_await showResourceUpdate(inToken);
        break;
    case RequestManager::STATUS_MAINTENANCE:
        // In a browser the notice is a popup over the current scene, and nothing is awaited before
        // the wait below.
        if (DeviceData::IsPlatformWebGL())
            showBrowserMaintenance();
        else
            co_await changeScene(MorvekScene::Maintenance, inToken);
        break;
    default:
        ExceptionSender::Throw(ServerException(inStatus));
    }
    co_await Forever(inToken);
}

}
