#include "Scripts/System/Requests/ResponseStatusRouter.h"

#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/System/Errors/ErrorPopup.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Requests/RequestManager.h"

namespace Morvek {

namespace {

// A change of scene that is on its way refuses any other, and sweeps dialogs away.
Task<> whenSceneHasChanged()
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    while (!scenes->CanChangeScene())
        co_await NextFrame(scenes->DestroyToken());
}

Task<> changeScene(MorvekScene inScene)
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    co_await whenSceneHasChanged();
    if (scenes->CheckIsCurrentScene(inScene))
        co_return; // another request was told the same
    if (scenes->IsWalkMode()) {
        scenes->LoadPortraitSceneLocal(inScene, false);
        co_return;
    }
    if (!scenes->IsFading())
        co_await scenes->Fade(SceneFadeType::OutToLoading, scenes->DestroyToken());
    co_await whenSceneHasChanged(); // it may have led on by itself
    scenes->LoadSceneLocal(inScene);
}

Task<> showResourceUpdate()
{
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    co_await whenSceneHasChanged();
    scenes->ForceUnlockWallMask(); // the dialog is the only way on, and a login holds several locks
    scenes->StopLoadingIcon(LoadingCallPlace::Request);
    scenes->StopLoadingIcon(LoadingCallPlace::Fade);
    co_await ResponseStatusRouter::OpenUpdatePopup(scenes->DestroyToken());
}

void showBrowserMaintenance()
{
    ErrorPopup& popup = MorvekSceneManager::Instance()->ErrorPopup();
    popup.Setup(LocalLocalizationKeys::SCENE::MAINTENANCE::MESSAGE_WEBGL, ErrorPopup::Type::Notice);
    popup.Enable();
}

Task<> leadOut(int inStatus)
{
    switch (inStatus) {
    case RequestManager::STATUS_TOKEN_ERROR:
        return changeScene(MorvekScene::TokenError);
    case RequestManager::STATUS_RESOURCE_UPDATE:
        return showResourceUpdate();
    case RequestManager::STATUS_MAINTENANCE:
        if (!DeviceData::IsPlatformWebGL())
            return changeScene(MorvekScene::Maintenance);
        showBrowserMaintenance();
        return {};
    default:
        ExceptionSender::Throw(ServerException(inStatus));
        return {};
    }
}

}

Task<> ResponseStatusRouter::LeadOut(int inStatus, CancellationToken inToken)
{
    // The way out stays, also when the caller leaves before it is open.
    co_await OrCancelled(leadOut(inStatus), inToken);
    co_await Forever(inToken);
}

}
