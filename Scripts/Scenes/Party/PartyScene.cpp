/*
 * Runs the party screen from its start: it fetches the parties, loads the assets, sets up the
 * editor and only then reveals the scene. The server's reply goes to the manager, apart from the
 * guide, which is kept here for later. One function decides which tutorial is due, and both the
 * asset loading and the guide rely on it, so the two don't compete. After the start, received
 * items trigger a new fetch.
 */
#include "Scripts/Scenes/Party/PartyScene.h"

#include "Scripts/Api/Repository/Castle/PartyApiRepository.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Common/SwordSprites/CommonAssets.h"
#include "Scripts/Common/Tutorial/Fox/FoxPopup.h"
#include "Scripts/Common/Tutorial/Guides/AbstractTutorialNormal.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Scenes/Party/PartyManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(PartyScene, m_partyManager, m_orientationButton)

namespace {

// Empty when the screen's steps are all done.
std::string_view dueTutorial()
{
    // The steps are tested in order: before Party is done the selection script is due, between
    // Party and Omamori the equipment script, and afterwards none.
    if (!Tutorial::IsCompletedTo(Tutorial::Step::Party))
        return "Tutorial/Base/PartySwordSelectTutorial";
    if (Tutorial::IsCompletedTo(Tutorial::Step::Omamori))
        return {};
    return DeviceData::IsPlatformWebGL() ? "Tutorial/Base/PartyEquipTutorialWebGL" : "Tutorial/Base/PartyEquipTutorial";
}

}

Task<> PartyScene::MorvekSceneStart(Shared<SceneArguments> inArguments)
{
    const CancellationToken token = DestroyToken();
    co_await preInitializeSceneAnimation(token);
    // Null for missing arguments as well as for those of another type; the screen then opens with
    // FIRST_PARTY.
    const auto* const arguments = dynamic_cast<Arguments*>(inArguments.Get());
    m_orientationButton->SetLink(LinkParams::Party::Info);
    m_partyManager->InitializeData();

    // The order matters: the editor is initialised from the reply and the loaded assets, and the
    // animation must not reveal it half filled.
    co_await initializeSceneApi(token);
    co_await bundleLoad(token);
    co_await m_partyManager->InitializeParty(arguments ? arguments->PartyId : FIRST_PARTY, token);
    co_await showSceneAnimation(token);
    if (isPlayGuide())
        co_await playGuide(token);

    // Connected last, so a refresh can't run into the start. Each event gets a task of its own.
    answer(MorvekEvents::OnItemReceivedObservable(),
           [this](int flags) { onItemReceived(flags, DestroyToken()).Forget(); }); // none may be dropped
}

Task<> PartyScene::initializeSceneApi(CancellationToken inToken)
{
    const PartyListApi reply = co_await PartyApiRepository::PartyList(inToken);
    m_partyManager->InitializeSupplyResponse(reply.item);
    m_partyManager->InitializePresetResponse(reply.preset);
    // Replaced at every refresh too, but only the start plays it.
    m_guideData = reply.guide;
}

Task<> PartyScene::bundleLoad(CancellationToken inToken)
{
    std::vector<Asset> assets;
    m_partyManager->SetAssetLoad(assets);
    addTutorialLoad(assets);
    return AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
}

void PartyScene::addTutorialLoad(std::vector<Asset>& ioAssetList)
{
    const std::string_view path = dueTutorial();
    if (path.empty())
        return;
    // Runs when the script object is loaded. The token is captured by value, and the tutorial is
    // started without a wait, so it doesn't hold up the loading.
    ioAssetList.emplace_back(CommonAssets::TemplatePath(path), [token = DestroyToken()](GameObject& script) {
        MorvekSceneManager::Instance()
            ->GetPreFadeContents<PartyTutorial>(script, script.Name())
            .InitializeTutorial(token)
            .Forget();
    });
}

bool PartyScene::isPlayGuide() const
{
    // The first test guards the dereference after it. A guide is held back as long as a tutorial
    // is due.
    return m_guideData && m_guideData->guide_no == GuideNo::PARTY && dueTutorial().empty();
}

Task<> PartyScene::playGuide(CancellationToken inToken)
{
    co_await FoxPopup::Explain(PopupInfoConstants::Tutorial::PARTY, m_guideData->guide_no, inToken);
}

Task<> PartyScene::onItemReceived(int inItemTypeFlags, CancellationToken inToken)
{
    // Items that don't concern parties cost no request.
    if (!AbstractParty::ConcernsParties(inItemTypeFlags))
        co_return;
    // Held until the coroutine ends, even by cancellation, so the player can't edit parties that
    // are about to be replaced.
    const InputLock lock;
    co_await initializeSceneApi(inToken);
    m_partyManager->UpdateScene();
}

}
