/*
 * Runs the steps of a start in a fixed order and leaves the platform's own work to virtual
 * methods. InitPreLogin does the version check; InitLogin fetches the first answer, which decides
 * between deletion, ban, maintenance and login. Login then splits on whether the player is
 * registered: a known player goes through the second login and the start data, a new one goes
 * straight to the bundles and the scene for new accounts. The steps share the two login answers
 * held as members, and pass addresses, cookie and player data on through singletons.
 */
#include "Scripts/Common/Platform/AbstractPlatform.h"

#include "Engine/Core/FrameLoop.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Common/Platform/PlatformMobile.h"
#include "Scripts/Common/Platform/PlatformWebGL.h"
#include "Scripts/Common/Tracking/DataTrackingManager.h"
#include "Scripts/Common/UserData/DeleteUserDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MasterData/MasterDataManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Scripts/System/Requests/RequestSpinner.h"
#include "Scripts/System/Requests/UrlUtil.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Colors/ColorManager.h"

namespace Morvek {

namespace {
constexpr int FRAMES_PER_SECOND = 30;
}

AbstractPlatform::AbstractPlatform()
{
    DeviceData::SetMultiTouchEnable(false);
    FrameLoop::SetTargetFrameRate(FRAMES_PER_SECOND);
}

// The flag matters only to the web start; the phone start is made without it.
Shared<AbstractPlatform> AbstractPlatform::Create(bool inHasUserBecomeRegistrated)
{
    if (DeviceData::IsPlatformWebGL())
        return Make<PlatformWebGL>(inHasUserBecomeRegistrated);
    return Make<PlatformMobile>();
}

void AbstractPlatform::logFormat(std::string_view inStep, std::string_view inClass)
{
    MorvekSceneManager::Instance()->AddSceneLog(Format("{} - {}", inClass, inStep));
}

// Asks for the current scene at each call, so the answer is true only while the world scene is
// still the present one.
bool AbstractPlatform::isServerChoice() const
{
    return MorvekSceneManager::Instance()->CurrentSceneName == SceneData::SCENE_WORLD;
}

Task<> AbstractPlatform::InitPreLogin(CancellationToken inToken)
{
    logFormat("InitPreLogin");
    co_await versionCheckProcess(inToken);
}

Task<> AbstractPlatform::InitLogin(bool inIsFadeOut, CancellationToken inToken)
{
    // Lives in the coroutine's frame, so it is held across the waits below until the method ends.
    const InputLock lock;
    logFormat("InitLogin");
    co_await firstLogin(inToken);
    // The order of the tests sets the priority: an account marked for deletion is wiped and the
    // game rebooted even if a ban or maintenance is flagged as well.
    if (m_loginIndexApi.is_delete) {
        DeleteUserDataManager::DeleteAllUserData();
        co_await AssetBundleManager::Instance()->ClearAllUserDataBundles(inToken);
        MorvekSceneManager::Instance()->Reboot(false);
    } else if (m_loginIndexApi.is_ban) {
        co_await handleBanStatus(inToken);
    } else if (m_loginIndexApi.IsMaintenance()) {
        co_await handleMaintenanceStatus(inToken);
    } else {
        co_await login(inIsFadeOut, inToken);
    }
}

Task<> AbstractPlatform::login(bool inIsFadeOut, CancellationToken inToken)
{
    // Set before the routes part, so it holds for registered and new players alike. The chosen
    // route's task is returned directly, without a coroutine of its own.
    MasterDataManager::SetMasterDataName(m_loginIndexApi.master_bin);
    return m_loginIndexApi.is_regist ? loginWithUser(inIsFadeOut, std::move(inToken))
                                     : loginWithoutUser(inIsFadeOut, std::move(inToken));
}

Task<> AbstractPlatform::loginWithUser(bool inIsFadeOut, CancellationToken inToken)
{
    // The order matters: secondLogin sets the app address, the cookie and the UID, and
    // loginStartAPI stores the start data. On phones mobileShopInitialize reads both the UID and
    // the start data further down.
    co_await secondLogin(inToken);
    co_await loginStartAPI(inToken);
    if (inIsFadeOut)
        co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken);
    if (isServerChoice()) {
        // The way to the choice has started the bundles; only now is it known which of them are needed.
        AssetBundleManager::Instance()->PostMasterDataSettings();
    } else {
        co_await runAssetBundleManagerInitializeByStaticURL(inToken);
        co_await ColorManager::Instance()->InitializeColor(inToken);
    }
    co_await mobileShopInitialize(inToken);
    MorvekSoundManager::StopBgm();
    setupPlugins();
    DataTrackingManager::TrackSimpleEvent(TrackEventNames::LOGIN);
    // Comes last because the destination depends on the current scene, which must still be the
    // world scene if a server was just chosen.
    openSceneFromRegistration();
}

Task<> AbstractPlatform::loginWithoutUser(bool inIsFadeOut, CancellationToken inToken)
{
    if (inIsFadeOut)
        co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken);
    // A new player has no second login, so the bundles are set up from the first answer alone,
    // before the scene that needs an account is opened.
    co_await runAssetBundleManagerInitializeByStaticURL(inToken);
    co_await ColorManager::Instance()->InitializeColor(inToken);
    openSceneFromNewAccount();
}

Task<> AbstractPlatform::secondLogin(CancellationToken inToken)
{
    // The address comes from the first answer and must be set before secondLoginAPI, since the web
    // start builds its request from it.
    RequestManager::Instance()->AppUrl = m_loginIndexApi.url;
    ExceptionSender::SendAccumulateReport(true); // kept until there was a server to send them to
    co_await secondLoginAPI(inToken);
    PlayerData& player = PlayerData::Current();
    player.UID = m_loginSecondApi.user_id;
    player.tutorial = m_loginSecondApi.tutorial;
    // Cookie name and value come from the second answer, so they can't be set before the wait
    // above.
    RequestManager::Instance()->CookieName = m_loginSecondApi.cookie_name;
    RequestManager::Instance()->CookieValue = m_loginSecondApi.cookie_value;
}

Task<> AbstractPlatform::runAssetBundleManagerInitializeByStaticURL(CancellationToken inToken)
{
    const RequestSpinner spinner;
    logFormat("runAssetBundleManagerInitializeByStaticURL");
    // The key must be in place before Initialize starts on the bundles. The static address was
    // stored earlier, by the version check on phones and by the page's login on the web.
    AssetBundleManager::SetAssetEncryptKey(m_loginIndexApi.asset_encrypt_key);
    co_await AssetBundleManager::Instance()->Initialize(
        RequestManager::Instance()->StaticUrl + UrlUtil::GetAssetBundleBasePath(), inToken);
}

std::string AbstractPlatform::getRegistredDestinationScene() const
{
    logFormat("getRegistredDestinationScene");
    return isServerChoice() ? SceneData::SCENE_LOADING : SceneData::SCENE_PREPARATION;
}

}
