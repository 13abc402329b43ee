/*
 * Fills in the start for phones, with requests made through the login and version repositories.
 * The version check stores the server addresses and may stop the start for an update. The first
 * login loads the account from storage into PlayerData, from where both login requests take it.
 * Later steps add device headers, open the store for some new players, set up tracking and choose
 * the scene. Ban, maintenance and update load a scene of their own and then wait on Forever, so
 * that no later step runs.
 */
#include "Scripts/Common/Platform/PlatformMobile.h"

#include "Engine/Device/Phone.h"
#include "Scripts/Api/Repository/Account/LoginApiRepository.h"
#include "Scripts/Api/Repository/Account/VerApiRepository.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Base/MorvekConf.h"
#include "Scripts/Common/Consent/PrivacyPolicyManager.h"
#include "Scripts/Common/Purchase/MobileShopManager.h"
#include "Scripts/Common/Tracking/DataTrackingManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/System/Arguments/WorldArguments.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Scripts/System/Storage/GameDataManager.h"

namespace Morvek {

namespace {

constexpr int CREDENTIALS_NOT_SAVED = 1003;

std::string languageId() { return std::to_string(MorvekLocalizeUtils::GetLanguageId()); }

// Marks Amazon devices in the client headers and is empty elsewhere. The space at the end parts it
// from the text that follows, as in "Amazon-FireOs " before the device info.
std::string clientPrefix()
{
    if (!DeviceData::IsPlatformAmazon())
        return "";
    return DeviceData::IsFireOS() ? "Amazon-FireOs " : "Amazon-AndroidOs ";
}

}

Task<> PlatformMobile::versionCheckProcess(CancellationToken inToken)
{
    logFormat("versionCheckProcess");
    PlayerData& player = PlayerData::Current();
    // Must be set before versionAPI, which sends it as part of the request.
    player.clientVersion = DeviceData::GetClientVersion();
    co_await versionAPI(inToken);
    // Both addresses outlive this object in RequestManager; the bundle setup later builds its path
    // from StaticUrl.
    RequestManager::Instance()->StaticUrl = m_versionData.url_static;
    RequestManager::Instance()->WwwUrl = m_versionData.url;
    // With the check disabled, isVerup keeps the value it had, and the test further down still
    // goes by that.
    if (!MorvekConf::DisableUpdateCheck())
        player.isVerup = m_versionData.is_verup;
    DataTrackingManager::DisableTrackingIfDev(m_versionData.is_debug);
    co_await PrivacyPolicyManager::Initialize(m_versionData.privacy_policy_ver, m_versionData.terms_ver, inToken);
    if (!player.isVerup)
        co_return;
    MorvekSceneManager::Instance()->LoadSceneLocal(MorvekScene::Preparation); // which leads to the store
    // Loading the scene doesn't end this coroutine. Waiting here keeps InitPreLogin from
    // finishing, so a caller that awaits it doesn't go on to the login with an outdated client.
    co_await Forever(inToken);
}

Task<> PlatformMobile::versionAPI(CancellationToken inToken)
{
    logFormat("versionAPI");
    // The whole answer is kept, since versionCheckProcess reads its addresses, flags and policy
    // versions after this returns.
    m_versionData =
        co_await VerApiRepository::Index(MorvekConf::GameServerUrl(), DeviceData::GetCurrentDevice(),
                                         PlayerData::Current().clientVersion, DeviceData::GetGameType(), inToken);
    PlayerData::Current().SetCopyright(m_versionData.copyright);
}

Task<> PlatformMobile::firstLogin(CancellationToken inToken)
{
    logFormat("firstLogin");
    PlayerData& player = PlayerData::Current();
    // Both login requests read the account from PlayerData, so this must run before firstLoginAPI
    // and secondLoginAPI.
    player.userId = GameDataManager::LoadUserData(GameDataManager::USER_DATA_NAME_SPID);
    player.passwd = GameDataManager::LoadUserData(GameDataManager::USER_DATA_NAME_PASS);
    // Both places that keep the account must agree, or the next start could lose it.
    if (!GameDataManager::SaveUserData(player.userId, player.passwd))
        co_await ExceptionSender::ThrowAsync(ClientException(CREDENTIALS_NOT_SAVED, "The account could not be stored"),
                                             inToken);
    co_await firstLoginAPI(inToken);
}

Task<> PlatformMobile::firstLoginAPI(CancellationToken inToken)
{
    logFormat("firstLoginAPI");
    const PlayerData& player = PlayerData::Current();
    m_loginIndexApi = co_await LoginApiRepository::SpToWww(player.userId, player.passwd, DeviceData::GetCurrentDevice(),
                                                           languageId(), inToken);
    // Has to be known before the bundles are set up, which happens later in the login.
    AssetBundleManager::Instance()->AssetVer = m_loginIndexApi.asset_ver;
}

Task<> PlatformMobile::secondLogin(CancellationToken inToken)
{
    logFormat("secondLogin");
    // The base step makes the second request through secondLoginAPI, so m_loginSecondApi holds its
    // answer only after this wait.
    co_await AbstractPlatform::secondLogin(inToken);
    if (DeviceData::IsPlatformMobile())
        PlayerData::Current().isCooperate = m_loginSecondApi.is_cooperate;
}

Task<> PlatformMobile::secondLoginAPI(CancellationToken inToken)
{
    logFormat("secondLoginAPI");
    const PlayerData& player = PlayerData::Current();
    // Uses the same stored account as the first login, but also sends the client version.
    m_loginSecondApi = co_await LoginApiRepository::SpToApp(
        player.userId, player.passwd, DeviceData::GetCurrentDevice(), player.clientVersion, languageId(), inToken);
}

Task<> PlatformMobile::loginStartAPI(CancellationToken inToken)
{
    logFormat("loginStartAPI");
    FormFields headers {{"X-Morvek-Clientdevice", clientPrefix() + DeviceData::GetDeviceInfo()},
                        {"X-Morvek-Clientsystem", clientPrefix() + DeviceData::GetOperationSystem()}};
    // Android sends its processor type and iOS sends the header with an empty value; on other
    // devices the header is left out.
    if (DeviceData::IsPlatformAndroid())
        headers.emplace_back("X-Morvek-Clientarchitecture", Phone::Current().processorType);
    else if (DeviceData::IsPlatformIOS())
        headers.emplace_back("X-Morvek-Clientarchitecture", "");
    // Stored as a shared constant record, so its readers can't alter it. mobileShopInitialize
    // relies on it being there.
    PlayerData::Current().SetLoginStartData(
        std::make_shared<const LoginStartApi>(co_await LoginApiRepository::Start(std::move(headers), inToken)));
}

// In every other case the preparation scene takes care of the store.
Task<> PlatformMobile::mobileShopInitialize(CancellationToken inToken)
{
    const PlayerData& player = PlayerData::Current();
    // True for a player who has a UID, has not completed the tutorial up to FavoriteSword and is
    // still in the world scene, which means a server was just chosen.
    const bool isNewHere = !Tutorial::IsCompletedTo(Tutorial::Step::FavoriteSword) && !player.UID.empty()
        && MorvekSceneManager::Instance()->CurrentSceneName == SceneData::SCENE_WORLD;
    // The first condition guards the second: the start data is looked at only for such a player,
    // after loginStartAPI has stored it.
    if (isNewHere && player.LoginStartApi->IsStoreOpen())
        co_await MobileShopManager::Instance()->Initialize(inToken);
}

void PlatformMobile::setupPlugins()
{
    logFormat("setupPlugins");
    // Needs the userId that firstLogin loaded; loginWithUser calls this after both logins.
    DataTrackingManager::InitializeUser(PlayerData::Current().userId);
}

void PlatformMobile::openSceneFromRegistration()
{
    logFormat("openSceneFromRegistration");
    // Goes to the loading scene after a server choice and to the preparation scene otherwise.
    MorvekSceneManager::Instance()->LoadSceneLocal(getRegistredDestinationScene(), {});
}

void PlatformMobile::openSceneFromNewAccount()
{
    logFormat("openSceneFromNewAccount");
    // The list of worlds from the first answer travels with the scene as its arguments, as this
    // object's members are not reachable from there.
    MorvekSceneManager::Instance()->LoadSceneLocal(MorvekScene::Preparation,
                                                   Make<WorldArguments>(m_loginIndexApi.world_list));
}

Task<> PlatformMobile::handleBanStatus(CancellationToken inToken)
{
    logFormat("handleBanStatus");
    MorvekSceneManager::Instance()->LoadSceneLocal(MorvekScene::BanError);
    // Keeps InitLogin from returning, so its input lock stays held while the ban scene is shown,
    // until the token is cancelled.
    co_await Forever(inToken);
}

Task<> PlatformMobile::handleMaintenanceStatus(CancellationToken inToken)
{
    logFormat("handleMaintenanceStatus");
    MorvekSceneManager::Instance()->LoadSceneLocal(MorvekScene::Maintenance);
    // The wait holds InitLogin here in the same way as for a ban.
    co_await Forever(inToken);
}

}
