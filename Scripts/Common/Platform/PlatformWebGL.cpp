/*
 * Fills in the start for the browser, where the page's plugin carries both login requests. The
 * first login either takes the result the page already has or, after a server choice, posts a new
 * request. The second login posts to the address from the first answer and then sets the path for
 * streaming assets. Scenes are loaded from asset bundles, so the bundles must be set up before
 * either scene is opened. A ban or maintenance shows a notice and stops there.
 */
#include "Scripts/Common/Platform/PlatformWebGL.h"

#include "Scripts/Api/Repository/Account/LoginApiRepository.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Common/UserData/DeleteUserDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/Arguments/WorldArguments.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/Browser/WebGLPluginManager.h"
#include "Scripts/System/Errors/ErrorPopup.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Scripts/System/Requests/UrlUtil.h"

namespace Morvek {

namespace {
FormFields::value_type languageField()
{
    return {MorvekLocalizeUtils::LANG_ID_PARAM, std::to_string(MorvekLocalizeUtils::GetLanguageId())};
}
}

Task<> PlatformWebGL::firstLogin(CancellationToken inToken)
{
    logFormat("firstLogin");
    // Hands back the inner task directly; the token is moved because it isn't used here again.
    return firstLoginAPI(std::move(inToken));
}

Task<> PlatformWebGL::firstLoginAPI(CancellationToken inToken)
{
    // Without a server choice the page's own login result is enough, and no request is posted from
    // here.
    if (!m_hasUserBecomeRegistrated) {
        co_await takeLoginOfPage(inToken);
        co_return;
    }
    const FormFields fields {{DeviceData::DEVICE_API, DeviceData::GetCurrentDevice()},
                             {DeviceData::GAME_TYPE_API, DeviceData::GetGameType()},
                             languageField()};
    const Ref<WebGLPluginManager> page = WebGLPluginManager::Instance();
    // This route sets no addresses of its own. It relies on the WwwUrl that RequestManager already
    // holds, which takeLoginOfPage stores.
    co_await page->PostRequestAsync(RequestManager::Instance()->WwwUrl + "/login", fields, inToken);
    // The plugin keeps the response, so it is read only after the wait, and before another request
    // could replace it.
    m_loginIndexApi = page->GetResponseData<LoginIndexApi>();
}

Task<> PlatformWebGL::takeLoginOfPage(CancellationToken inToken)
{
    const Ref<WebGLPluginManager> page = WebGLPluginManager::Instance();
    co_await page->GetLoginResult(inToken);
    m_loginIndexApi = page->GetResponseData<LoginIndexApi>();
    // The web start has no version check of its own, so the addresses that phones get from that
    // check are taken from the first answer here.
    RequestManager::Instance()->WwwUrl = m_loginIndexApi.url_system;
    RequestManager::Instance()->StaticUrl = m_loginIndexApi.url_static;
    AssetBundleManager::Instance()->AssetVer = m_loginIndexApi.asset_ver;
    PlayerData::Current().WebGLVersion = m_loginIndexApi.version;
    page->TakeVyrGamesIdFromBrowser();
    if (!m_loginIndexApi.is_delete)
        co_return;
    // User data and bundles are cleared before the browser is refreshed, because a reload ends the
    // running game and could cut the clearing short.
    DeleteUserDataManager::DeleteAllUserData();
    co_await AssetBundleManager::Instance()->ClearAllUserDataBundles(inToken);
    WebGLPluginManager::RefreshBrowser();
}

Task<> PlatformWebGL::secondLogin(CancellationToken inToken)
{
    co_await AbstractPlatform::secondLogin(inToken);
    // The path comes from the second answer, which is there only once the base step is done. An
    // address ending in "/static" would give "/static/webgl".
    UrlUtil::SetStreamingAssetsFilePath(m_loginSecondApi.url_static + "/webgl");
}

Task<> PlatformWebGL::secondLoginAPI(CancellationToken inToken)
{
    const Ref<WebGLPluginManager> page = WebGLPluginManager::Instance();
    // AppUrl was set by the base's secondLogin just before it called this. Only the language is
    // sent as a field; no user id or password is added here.
    co_await page->PostRequestAsync(RequestManager::Instance()->AppUrl + "/login", {languageField()}, inToken);
    m_loginSecondApi = page->GetResponseData<LoginSecondApi>();
}

Task<> PlatformWebGL::loginStartAPI(CancellationToken inToken)
{
    // Unlike the phone start, this passes no device headers.
    PlayerData::Current().SetLoginStartData(
        std::make_shared<const LoginStartApi>(co_await LoginApiRepository::Start(inToken)));
}

void PlatformWebGL::openSceneFromRegistration()
{
    // The scene is in a bundle, which loginWithUser has made ready by the time it calls this.
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(getRegistredDestinationScene(), {}, true);
}

void PlatformWebGL::openSceneFromNewAccount()
{
    // Passes on the worlds from the first answer, so that the preparation scene has them to offer.
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Preparation,
                                                         Make<WorldArguments>(m_loginIndexApi.world_list), true);
}

Task<> PlatformWebGL::handleBanStatus(CancellationToken inToken)
{
    return stopWith(LocalLocalizationKeys::SCENE::BANERROR::MESSAGE, std::move(inToken));
}

Task<> PlatformWebGL::handleMaintenanceStatus(CancellationToken inToken)
{
    return stopWith(LocalLocalizationKeys::SCENE::MAINTENANCE::MESSAGE_WEBGL, std::move(inToken));
}

// Shared end for ban and maintenance. The notice appears over the present scene, without loading
// another, and the wait keeps InitLogin from going on.
Task<> PlatformWebGL::stopWith(std::string inMessage, CancellationToken inToken)
{
    ErrorPopup& popup = MorvekSceneManager::Instance()->ErrorPopup();
    // The text is set before the popup is enabled, so it never shows an earlier message.
    popup.Setup(inMessage, ErrorPopup::Type::Notice);
    popup.Enable();
    co_await Forever(inToken);
}

}
