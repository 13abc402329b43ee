/*
 * Starts the game: it prepares the device, the language and the platform, then either logs in or
 * greets a new player. MorvekSceneStart sets off runBoot, which hands over to runPlatform, where
 * the saved account decides the way. For a new player, login waits until GameNewUser reports that
 * the game may start. Both ways end in startLogin, which needs the platform object made in
 * runPlatform.
 */
#include "Scripts/Scenes/Boot/BootScene.h"

#include "Engine/Device/Phone.h"
#include "Engine/Device/WebView.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalizationInitializer.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/Consent/PrivacyPolicyManager.h"
#include "Scripts/Common/Platform/AbstractPlatform.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/Boot/GameNewUser.h"
#include "Scripts/System/BootPlugins.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Notifications/NotificationSender.h"
#include "Scripts/System/Storage/GameDataManager.h"

namespace Morvek {

namespace {

constexpr int REGISTRATION_IN_FUTURE = 10;

std::string toText(DateTime inTime)
{
    const DateTimeParts parts(inTime);
    return Format("{}/{:02}/{:02} {:02}:{:02}:{:02}", parts.year, parts.month, parts.day, parts.hour, parts.minute,
                  parts.second);
}

}

VIEW(BootScene, m_gameSettingsGO, m_newUserPrefab)

BootScene::~BootScene() = default;

Task<> BootScene::MorvekSceneStart(Shared<SceneArguments>)
{
    // Runs on by itself, so the scene counts as started at once; the scene's own token stops it
    // when the scene is destroyed.
    runBoot(DestroyToken()).Forget();
    return {};
}

Task<> BootScene::runBoot(CancellationToken inToken)
{
    // Held until runPlatform has returned, across all its waits.
    const InputLock lock;
    GameDataManager::DeleteRecollectionMovieDirectory();
    Phone::Current().maySleep = true;
    WebView::AllowInlinePlayback(true);
    co_await runPlatform(inToken);
}

Task<> BootScene::runPlatform(CancellationToken inToken)
{
    co_await GetComponent<LocalizationInitializer>()->InitializeLocalization(inToken);
    GetComponent<BootPlugins>()->Initialize();
    m_platformClass = AbstractPlatform::Create();
    co_await m_platformClass->InitPreLogin(inToken);

    // All three entries are needed; an id without its password, for example, leads to the new
    // player's screen.
    const bool hasAccount = GameDataManager::HasUserData(GameDataManager::SAVE_KEY_NAME_PLAY_TYPE)
        && GameDataManager::HasUserData(GameDataManager::USER_DATA_NAME_PASS)
        && GameDataManager::HasUserData(GameDataManager::USER_DATA_NAME_SPID);
    // On WebGL the saved entries don't matter: login starts without them.
    if (DeviceData::IsPlatformWebGL() || hasAccount) {
        startLogin(inToken);
        co_return;
    }
    // Not awaited, or the InputLock in runBoot would still be held while the player has to answer.
    // The fade below also doesn't wait for the greeting.
    greetNewUser(inToken).Forget();
    MorvekSceneManager::Instance()->StartFade(SceneFadeType::In, MorvekSceneManager::FADE_SPEED_FAST);
}

void BootScene::startLogin(CancellationToken inToken)
{
    m_platformClass->InitLogin(false, std::move(inToken)).Forget();
}

Task<> BootScene::greetNewUser(CancellationToken inToken)
{
    // The privacy policy comes first: neither the question about notifications nor the start
    // screen appears before this wait is over.
    co_await PrivacyPolicyManager::ShowPrivacyPolicyIfNeeded(true, inToken);
    NotificationSender::ShowConfirmDialog();
    const Ref<GameNewUser> newUser =
        ObjectUtil::InstantiatePrefabToObject<GameNewUser>(*m_newUserPrefab, *m_gameSettingsGO);
    newUser->Initialize();
    // Tied to this scene, whose platform object startLogin uses.
    newUser->OnGameStartObservable().Subscribe(*this, [this](const CancellationToken& token) { startLogin(token); });
}

// A player can't have begun later than now: one of the clocks is wrong, and times in the game would be too.
Task<> BootScene::MorvekSceneExit(CancellationToken)
{
    const PlayerData& player = PlayerData::Current();
    const std::optional<DateTime> created = ParseDateTime(player.createdPlayer); // by the server's clock
    // Without it there is no player yet, or it isn't known since when.
    if (created && *created > player.ServerTime) {
        // Equal times pass; only a later one is refused. The message carries both times, written
        // alike, so that they can be compared.
        ExceptionSender::Throw(
            ClientException(REGISTRATION_IN_FUTURE,
                            Format("霧守人就任日が正しくありません, Class: {}, 霧守人就任日: {}, ゲーム内時間: {}",
                                   "BootScene", toText(*created), toText(player.ServerTime))));
    }
    return {};
}

}
