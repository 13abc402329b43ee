/*
 * Waits for a tap, prepares the game's data and moves on to the next scene. The opening sets up
 * the texts and, on mobile, the publish button and update check, while waitForPress listens beside
 * it. The tap starts preparingNextScene, which runs the store, the master data and the change of
 * scene strictly in turn. Whether the player has a UID decides much of this: without one the store
 * is skipped and the way leads to World instead of Loading.
 */
#include "Scripts/Scenes/Preparation/PreparationScene.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/AppUpdate/AppUpdateManager.h"
#include "Scripts/Common/Consent/PrivacyPolicyManager.h"
#include "Scripts/Common/Purchase/MobileShopManager.h"
#include "Scripts/Common/Tracking/DataTrackingManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/Scenes/Linkage/LinkageScene.h"
#include "Scripts/Scenes/Preparation/SakuraLoading.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/Browser/WebGLPluginManager.h"
#include "Scripts/System/MasterData/MasterDataManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Notifications/LocalNotificationManager.h"

namespace Morvek {

VIEW(PreparationScene, m_attentionMessageParentGO, m_attentionMessageWebGLGO, m_attentionMessageSPGO, m_waitMessageText,
     m_attentionStartGO, m_sakuraLoadingGO, m_sakuraLoadingPrefab, m_clickButton, m_userIdText, m_publishButton)

Task<> PreparationScene::MorvekSceneStart(Shared<SceneArguments> inArguments)
{
    const CancellationToken token = DestroyToken();
    // Kept only to be handed on to the World scene in openNextScene.
    m_worldData = inArguments;
    // Not awaited, since the fade-in below would otherwise wait for the tap.
    waitForPress(token).Forget();
    m_userIdText->SetText("UID:" + PlayerData::Current().UID);
    // Hidden first, because setupPublish, called from setupSP, is what shows it again.
    m_publishButton->GetGameObject().SetActive(false);
    if (DeviceData::IsPlatformMobile())
        setupSP();
    setupMessage();
    // The gauge is made under a hidden parent and appears when preparingNextScene switches that
    // on.
    m_sakuraLoadingGO->SetActive(false);
    m_spawnSakuraLoadingGO =
        ObjectUtil::InstantiatePrefabToObject(*m_sakuraLoadingPrefab, *m_sakuraLoadingGO).GetComponent<SakuraLoading>();
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, token);
    co_await setupPrivacyPolicy(token);
}

void PreparationScene::setupSP()
{
    if (!MorvekLocalizeUtils::IsTaiwaneseLanguage())
        setupPublish();
    GetComponent<AppUpdateManager>()->Initialize(); // stops the player here when there is a new version
}

void PreparationScene::setupPublish()
{
    m_publishButton->GetGameObject().SetActive(true);
    // Without a UID the button is visible but can't be pressed.
    m_publishButton->SetInteractable(!PlayerData::Current().UID.empty());
    answer(m_publishButton, &PreparationScene::publish);
}

void PreparationScene::publish()
{
    MorvekSceneManager::Instance()->StartFade(SceneFadeType::Out, 0); // its words go before it does
    MorvekSceneManager::Instance()->LoadSceneLocal(MorvekScene::Linkage,
                                                   Make<LinkageScene::Arguments>(true, LinkageReturn::Title, true));
}

void PreparationScene::setupMessage()
{
    // The two conditions are opposites, so exactly one of the notes shows.
    m_attentionMessageWebGLGO->SetActive(DeviceData::IsPlatformWebGL());
    m_attentionMessageSPGO->SetActive(!DeviceData::IsPlatformWebGL());
    m_waitMessageText->GetGameObject().SetActive(false);
    // Set while hidden; onPressScreen reveals it after the tap.
    m_waitMessageText->SetText(LocalLocalizationKeys::SCENE::PREPARATION::WAIT_TEXT);
}

Task<> PreparationScene::setupPrivacyPolicy(CancellationToken inToken)
{
    if (PlayerData::Current().isVerup)
        co_return;
    // Awaited, so that tracking starts only after the policy step is over.
    co_await PrivacyPolicyManager::ShowPrivacyPolicyIfNeeded(false, inToken);
    DataTrackingManager::InitializeAndStartTracking();
}

Task<> PreparationScene::waitForPress(CancellationToken inToken)
{
    // Takes a single press, so further taps can't start the loading twice.
    co_await m_clickButton->Clicked().Next(inToken);
    onPressScreen();
}

void PreparationScene::onPressScreen()
{
    // Keeps the player from leaving for the Linkage scene while the loading runs.
    m_publishButton->SetInteractable(false);
    if (DeviceData::IsPlatformWebGL())
        WebGLPluginManager::InitializeWebGLAudioContext(); // browsers allow sound only after a touch
    m_attentionMessageParentGO->SetActive(false);
    m_waitMessageText->GetGameObject().SetActive(true);
    m_attentionStartGO->SetActive(false);
    preparingNextScene(DestroyToken()).Forget();
}

Task<> PreparationScene::preparingNextScene(CancellationToken inToken)
{
    m_sakuraLoadingGO->SetActive(true);
    co_await initBillingSP(inToken);
    co_await initMasterData(inToken);
    // A purchase popup may still be open after the store's start; the scene mustn't change beneath
    // it. Without a shop there is nothing to wait for.
    co_await WaitUntil(
        [] {
            const Ref<MobileShopManager> shop = MobileShopManager::Instance();
            return !shop || !shop->IsOpenedCompletePopup();
        },
        inToken);
    if (!DeviceData::IsPlatformWebGL())
        co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken);
    openNextScene();
}

Task<> PreparationScene::initBillingSP(CancellationToken inToken)
{
    const PlayerData& player = PlayerData::Current();
    // LoginStartApi is read only past this check, so for a player with a UID on mobile.
    if (!DeviceData::IsPlatformMobile() || player.isVerup || player.UID.empty())
        co_return;
    if (player.LoginStartApi->IsStoreOpen())
        co_await MobileShopManager::Instance()->Initialize(inToken);
}

Task<> PreparationScene::initMasterData(CancellationToken inToken)
{
    // Copied into the callback by value, so that progress reports don't reach through the scene.
    const Ref<SakuraLoading> gauge = m_spawnSakuraLoadingGO;
    const Ref<MasterDataManager> loader = &GetGameObject().GetOrAddComponent<MasterDataManager>();
    const auto show = [gauge](float progress) {
        if (gauge) // it goes before its scene does
            gauge->LoadingMeterUpdate(progress);
    };
    co_await loader->Initialize(show, inToken);
    // The loader is needed only for this one run, so its component goes as soon as the data is in.
    Destroy(loader);
    if (!PlayerData::Current().UID.empty())
        AssetBundleManager::Instance()->PostMasterDataSettings();
}

void PreparationScene::openNextScene()
{
    MorvekSceneManager& manager = *MorvekSceneManager::Instance();
    const bool isNew = PlayerData::Current().UID.empty();
    // An empty UID means World, with the arguments this scene was given; otherwise Loading, with
    // none.
    const MorvekScene next = isNew ? MorvekScene::World : MorvekScene::Loading;
    const Shared<SceneArguments> arguments = isNew ? m_worldData : Shared<SceneArguments>();
    if (DeviceData::IsPlatformWebGL()) {
        // In the browser the next scene comes from an asset bundle, and the return skips the login
        // notice below.
        manager.LoadSceneAssetbundle(next, arguments, true);
        return;
    }
    if (!isNew)
        LocalNotificationManager::SendNoticeAtLoginAwaiter();
    manager.LoadSceneLocal(next, arguments);
}

}
