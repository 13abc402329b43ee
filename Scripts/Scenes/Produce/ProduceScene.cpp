/*
 * Runs the production screen: it fetches the player's soldiers, loads the assets, sets up both
 * tabs and keeps the amount of soldiers up to date. Both tabs are given the same ProduceEquipData,
 * whose update signal redraws the amount. When items arrive from elsewhere, onItemReceived
 * refreshes that same object and then the tab for creating.
 */
#include "Scripts/Scenes/Produce/ProduceScene.h"

#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/Swords/ProduceApiRepository.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/Tutorial/Guides/AbstractTutorialNormal.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/Scenes/Produce/Create/CreateTabWindow.h"
#include "Scripts/Scenes/Produce/Destroy/DestroyTabWindow.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Icons/EquipIconManager.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(ProduceScene, m_morvekHeader, m_morvekTab, m_createTabWindow, m_destroyTabWindow, m_amountText, m_maxAmountText)

Task<> ProduceScene::MorvekSceneStart(Shared<SceneArguments>)
{
    const CancellationToken token = DestroyToken();
    co_await preInitializeSceneAnimation(token);
    m_produceApi = co_await ProduceApiRepository::Index(token);
    // The reply has to be there before bundleLoad, which passes its bill to the tab for creating.
    m_produceEquipData = Make<ProduceEquipData>(m_produceApi);
    co_await bundleLoad(token);

    m_createTabWindow->Initialize(m_produceEquipData, m_produceApi.fixed_resource_bill);
    m_destroyTabWindow->Initialize(m_produceEquipData);
    m_morvekHeader->InitializeHeader();
    answer(m_morvekTab->OnPressTabButtonObservable(), [this](int tab) { changeTab(TabType(tab)); });
    // Set without notice, so that the first tab isn't opened by the signal and then again by the
    // call below.
    m_morvekTab->SetSelectedStatusWithoutNotify(int(TabType::Create));
    changeTab(TabType::Create);
    // Done by hand once, because the data sent its first signal from its constructor, before the
    // scene could listen.
    resetAmount();
    m_maxAmountText->SetText(StringExtensions::ToComma(PlayerData::Current().MaxEquip));
    answer(m_produceEquipData->EquipUpdateObservable(), &ProduceScene::resetAmount);
    answer(MorvekEvents::OnItemReceivedObservable(), &ProduceScene::onItemReceived);

    co_await showSceneAnimation(token);
    if (m_produceTutorial)
        m_produceTutorial->InitializeTutorial(token).Forget();
}

Task<> ProduceScene::bundleLoad(CancellationToken inToken)
{
    co_await AbstractScene::bundleLoad(inToken);
    std::vector<Asset> assets;
    m_createTabWindow->SetAssetLoad(assets, m_produceApi.bill);
    m_destroyTabWindow->SetAssetLoad(assets);
    EquipIconManager::Instance()->SetAssetLoad(assets, EquipIconSize::Level0);
    Ref<GameObject> tutorial;
    // Once this step is completed the prefab isn't asked for; tutorial then stays null and so does
    // m_produceTutorial.
    if (!Tutorial::IsCompletedTo(Tutorial::Step::Equip))
        assets.emplace_back(
            AssetPathUtil::GetAssetbundleCommonPath("Tutorial/Base/ProduceTutorial", AssetPathUtil::TypeEnum::prefab),
            tutorial);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    // The load fills this reference, so it can be tested only after the wait.
    if (tutorial)
        m_produceTutorial = &MorvekSceneManager::Instance()->GetPreFadeContents<ProduceTutorial>(*tutorial);
}

void ProduceScene::changeTab(TabType inTab) const
{
    const bool isCreate = inTab == TabType::Create;
    m_createTabWindow->GetGameObject().SetActive(isCreate);
    m_destroyTabWindow->GetGameObject().SetActive(!isCreate);
    isCreate ? m_createTabWindow->ChangeTab() : m_destroyTabWindow->ChangeTab();
    m_morvekHeader->OrientationButton().SetLink(isCreate ? LinkParams::Produce::Info : LinkParams::Produce::Disbanding);
}

void ProduceScene::resetAmount() const
{
    // Counted from the player's store, which leaves out horses.
    m_amountText->SetText(StringExtensions::ToComma(int64_t(ProduceEquipData::PlayerEquipList().size())));
}

Task<> ProduceScene::onItemReceived(int inFlags, CancellationToken inToken)
{
    // The flags are bits and may come together. Resources alone need no request, just the redraw
    // below.
    if (inFlags & ItemTypeFlag::Equip) {
        m_produceApi = co_await ProduceApiRepository::Index(inToken);
        // Reset in place and not replaced: the tabs hold this object and the scene listens to its
        // signal.
        m_produceEquipData->Reset(m_produceApi);
    }
    // Comes after the reset, so that the tab finds the new counts.
    if (inFlags & (ItemTypeFlag::Equip | ItemTypeFlag::Consumables | ItemTypeFlag::Resource))
        m_createTabWindow->UpdateContent();
}

}
