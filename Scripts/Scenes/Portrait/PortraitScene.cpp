/*
 * Runs the start of the portrait scene as one chain: load the contents, ask the server for the
 * index, set up and load the manager, then turn the interface and show it. Each step needs the
 * result of the one before, and all share the scene's token. Input stays locked throughout,
 * including the guide's message when the reply has one.
 */
#include "Scripts/Scenes/Portrait/PortraitScene.h"

#include "Engine/Core/Finally.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Api/Repository/Castle/PortraitApiRepository.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Common/Tutorial/GuideUtil.h"
#include "Scripts/Records/Castle/PortraitIndexApi.h"
#include "Scripts/Scenes/Portrait/PortraitManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Frames/PortraitTransitAnimationManager.h"
#include "Scripts/Widgets/Frames/ScreenSleep.h"

namespace Morvek {

VIEW(PortraitScene, m_contentContainer)

Task<> PortraitScene::MorvekSceneStart(Shared<SceneArguments>)
{
    const CancellationToken token = DestroyToken();
    const InputLock lock;
    // Declared after the lock and so destroyed before it: the transition ends while input is still
    // locked.
    const Finally uncover(PortraitTransitAnimationManager::End); // also when the start fails
    const Ref<GameObject> content = co_await AssetBundleManager::Instance()->LoadAsset<GameObject>(
        AssetPathUtil::GetAssetbundleScenePath("UI/PortraitContents", AssetPathUtil::TypeEnum::prefab), token);
    m_portraitManager = ObjectUtil::InstantiatePrefabToObject<PortraitManager>(*content, *m_contentContainer);

    const PortraitIndexApi reply = co_await PortraitApiRepository::Index(token);
    m_portraitManager->Initialize(reply, *m_contentContainer, token);
    co_await m_portraitManager->BundleLoad(token);
    m_portraitManager->ActivatePortrait();

    ScreenSleep::SetScreenSleepInactive(false);
    // Takes back the switching off in PortraitManager::Initialize(), now that the bundles are
    // there.
    MorvekSceneManager::Instance()->ActivatePortraitMode(true);
    // Turning the container off first is what makes onEnable() run again; setting an active object
    // active would change nothing.
    m_contentContainer->SetActive(false); // the panels fit themselves to the turned interface when they come back
    m_contentContainer->SetActive(true);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, token, 0);
    co_await PortraitTransitAnimationManager::PlayGotoPortraitSceneAnimationToEnd(token);

    if (reply.guide) {
        // Recorded after the message has played, so a guide that is broken off isn't marked as
        // seen.
        co_await MessageFoxManager::Instance()->PlayMessageFox(
            MessageFoxData::FromEventTexts(reply.guide->file_name).SmallTextBox(), token);
        co_await GuideUtil::RecordGuideNumber(*reply.guide, token);
    }
    // Reached only when the whole start succeeds; after a failure the value set above remains.
    ScreenSleep::SetScreenSleepInactive(true);
}

}
