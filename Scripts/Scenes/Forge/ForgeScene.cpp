/*
 * Brings the forge screen up and rebuilds it when new swords arrive from elsewhere. The server's
 * reply becomes the ForgeData that the board shares, then the assets are loaded, and only then is
 * the board initialized and shown. When a sword is received, the scene loads itself again and
 * passes the player's place along, so that the next start can return there.
 */
#include "Scripts/Scenes/Forge/ForgeScene.h"

#include "Engine/Audio/AudioClip.h"
#include "Scripts/Api/Repository/Swords/ForgeApiRepository.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/Tutorial/Guides/AbstractTutorialNormal.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Scenes/Forge/ForgeDialogs.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/VoicePathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(ForgeScene, m_morvekHeader, m_board)

Task<> ForgeScene::MorvekSceneStart(Shared<SceneArguments> inArguments)
{
    const CancellationToken token = DestroyToken();
    co_await preInitializeSceneAnimation(token);
    // This must come before bundleLoad, which loads the voice into ForgeData and lets the board
    // add its own assets.
    m_forgeData = Make<ForgeData>(co_await ForgeApiRepository::Index(token));
    m_board->SetForgeData(m_forgeData);
    co_await bundleLoad(token);
    m_board->Initialize();
    m_morvekHeader->InitializeHeader();
    // The cast gives null when there are no arguments or they are of another kind, and the board
    // then stays where Initialize has put it. The return happens before the scene is shown, so the
    // player doesn't see the jump.
    if (const auto* const arguments = dynamic_cast<Arguments*>(inArguments.Get()))
        m_board->ReturnTo(arguments->Place);
    co_await showSceneAnimation(token);

    if (m_forgeTutorial)
        m_forgeTutorial->InitializeTutorial(token).Forget();
    // Not awaited, so items received while the popup is open are already answered.
    if (const auto& convert = m_forgeData->ForgeApi.mileage->convert)
        ForgeDialogs::TellOfConvertedPoints(*convert, token).Forget();
    answer(MorvekEvents::OnItemReceivedObservable(), &ForgeScene::onItemReceived);
}

Task<> ForgeScene::bundleLoad(CancellationToken inToken)
{
    std::vector<Asset> assets;
    assets.emplace_back(
        VoicePathUtil::GetSecretaryVoicePath(VoicePathUtil::FORGE, VoiceCategory::CREATE_SWORD_COMPLETE, 1),
        m_forgeData->CompleteVoice);
    // Stays empty once the tutorial is complete, and the check after loading relies on that.
    Ref<GameObject> tutorial;
    if (!ForgeData::IsTutorialComplete())
        assets.emplace_back(
            AssetPathUtil::GetAssetbundleCommonPath("Tutorial/Base/ForgeTutorial", AssetPathUtil::TypeEnum::prefab),
            tutorial);
    // The board has to add its assets before the list is moved into the loader.
    m_board->SetAssetList(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    if (tutorial)
        m_forgeTutorial = &MorvekSceneManager::Instance()->GetPreFadeContents<ForgeTutorial>(*tutorial);
    co_await AbstractScene::bundleLoad(inToken);
}

Task<> ForgeScene::onItemReceived(int inFlags, CancellationToken inToken)
{
    // The flags are bits and may come together. A sword needs a fresh start of the scene, which
    // asks the server for the forge again; consumables and resources only need the board redrawn.
    if (inFlags & ItemTypeFlag::Sword) {
        const auto arguments = Make<Arguments>(m_board->CurrentPlace());
        co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken);
        MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Forge, arguments, true);
    }
    if (inFlags & (ItemTypeFlag::Consumables | ItemTypeFlag::Resource))
        m_board->UpdateContent();
}

}
