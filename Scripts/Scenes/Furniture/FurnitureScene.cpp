/*
 * Runs the furniture screen: it loads the data, connects the widgets and sends the player's
 * choices to the model. The widgets' handlers change the model's Data and then redraw from it, so
 * Data is the one state that the tabs, list and panels share. updateView redraws the whole screen,
 * while showSelected redraws only the preview and the panel of the current tab. Purchases, trades
 * and placements arrive from the panels already confirmed, go to the server through the model, and
 * end in updateView.
 */
#include "Scripts/Scenes/Furniture/FurnitureScene.h"

#include "Scripts/Common/Menu/MorvekHeader.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Scenes/Furniture/FurnitureCategoryContent.h"
#include "Scripts/Scenes/Furniture/FurnitureContent.h"
#include "Scripts/Scenes/Furniture/FurniturePanels.h"
#include "Scripts/Scenes/Furniture/FurnitureScrollViewContent.h"
#include "Scripts/Scenes/Furniture/FurnitureTextModel.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Morvek {

VIEW(FurnitureScene, m_header, m_furnitureTab, m_furnitureContent, m_settingsContent, m_shopContent, m_exchangeContent,
     m_categoryContent, m_scrollViewContent)

namespace {

using Tab = FurnitureTabType;

// Indexed by the number of the tab, so the order must follow FurnitureTabType.
constexpr std::array HELP_LINKS {LinkParams::Furniture::SettingBackground, LinkParams::Furniture::Obtaining,
                                 LinkParams::Furniture::Exchanging}; // by tab

}

Task<> FurnitureScene::MorvekSceneStart(Shared<SceneArguments> inArguments)
{
    const CancellationToken token = DestroyToken();
    m_model->Initialize(MorvekSceneManager::Instance()->CurrentSceneAssetContainer());
    // The request and the preparation of the animation run side by side, and both must end before
    // the assets are loaded.
    co_await WhenAll({m_model->CreateData(token), preInitializeSceneAnimation(token)});
    // Has to follow CreateData, because the model picks the icons to load from the exchange list.
    co_await bundleLoad(token);
    // The cast gives null both for missing arguments and for those of another type; the screen
    // then opens on Settings.
    const auto* const arguments = dynamic_cast<Arguments*>(inArguments.Get());
    initialize(arguments ? arguments->TabType : Tab::Settings);
    updateView();
    co_await showSceneAnimation(token);
    m_model->PlaySecretaryVoice();
    co_await m_model->PlayTutorial(token);
}

Task<> FurnitureScene::bundleLoad(CancellationToken inToken)
{
    co_await m_model->LoadAsset(inToken);
    co_await AbstractScene::bundleLoad(inToken);
}

void FurnitureScene::initialize(Tab inTab)
{
    // Sets the tab and its first category before the first updateView reads them.
    m_model->ChangeTab(inTab);
    answer(m_furnitureTab->OnPressTabButtonObservable(), [this](int tab) {
        m_model->ChangeTab(Tab(tab));
        updateFromTop();
    });

    m_categoryContent->Initialize();
    answer(m_categoryContent->SelectObservable(), [this](FurnitureCategoryType category) {
        m_model->Data.CategoryType = category;
        updateFromTop();
    });
    // Unlike a change of tab or category, a new order keeps the selected room, since the same
    // rooms stay in the list.
    answer(m_categoryContent->SortOrderObservable(), [this](FurnitureSortOrder order) {
        m_model->Data.SortOrder = order;
        updateView();
    });

    m_scrollViewContent->Initialize();
    // The list has already moved its own mark by now, so only the preview and the panel are
    // redrawn. The id is stored so that the next updateView keeps this room.
    answer(m_scrollViewContent->OnSelectObservable(), [this](const FurnitureItemData& item) {
        m_model->Data.SelectedFurnitureId = item.FurnitureId;
        showSelected(&item);
    });

    answer(m_settingsContent->OnExecuteObservable(), &FurnitureScene::onSettings);
    answer(m_shopContent->OnExecuteObservable(), &FurnitureScene::onShop);
    answer(m_exchangeContent->OnExecuteObservable(), &FurnitureScene::onExchange);
    m_header->InitializeHeader();
    answer(MorvekEvents::OnItemReceivedObservable(), &FurnitureScene::onItemReceived);
}

void FurnitureScene::updateView()
{
    const FurnitureSceneData& data = m_model->Data;
    const FurnitureItems items = m_model->GetItemData(data.TabType);
    m_header->SetSimpleText(FurnitureTextModel::GetHeaderTitle(data.TabType));
    m_header->OrientationButton().SetLink(HELP_LINKS[int(data.TabType)]);
    // Must come before SetItems: Select may move SelectedFurnitureId to the first room, and data
    // is a reference that sees the change. In the other order the list could mark a room that is
    // gone.
    showSelected(m_model->Select(items));
    m_categoryContent->Set(data.CategoryType, data.TabType, data.SortOrder);
    m_scrollViewContent->SetItems(items, data.SelectedFurnitureId, data.SettingsFurnitureId);
    // Follows SetItems, because the message is shown or hidden by the list that the view then
    // holds.
    m_scrollViewContent->SetWarningMessage(data.TabType);
    // The handler of the tab bar ends in updateView, so a notification from here would lead back
    // into this method.
    m_furnitureTab->SetSelectedStatusWithoutNotify(int(data.TabType));
}

void FurnitureScene::updateFromTop()
{
    m_scrollViewContent->GoToStart();
    // No room has this id, so Select falls back to the first one in the new list.
    m_model->Data.SelectedFurnitureId = FurnitureItemData::INVALID_FURNITURE_ID;
    updateView();
}

void FurnitureScene::showSelected(const FurnitureItemData* inItem)
{
    if (inItem)
        m_furnitureContent->Set(*inItem, m_model->LoadFurnitureSprite(inItem->FurnitureId));
    else
        m_furnitureContent->Clear();

    const FurnitureSceneData& data = m_model->Data;
    m_settingsContent->SetActive(data.TabType == Tab::Settings);
    m_shopContent->SetActive(data.TabType == Tab::Shop);
    m_exchangeContent->SetActive(data.TabType == Tab::Exchange);
    // The tab also decides which optional part of the item is read, so inItem must come from the
    // list of the current tab.
    if (data.TabType == Tab::Exchange)
        m_exchangeContent->Set(inItem, m_model->AssetContainer());
    else if (data.TabType == Tab::Shop)
        m_shopContent->Set(inItem, data.Koban);
    else
        m_settingsContent->Set(inItem, data.SettingsFurnitureId);
}

Task<> FurnitureScene::onSettings(FurnitureItemData inItem, CancellationToken inToken)
{
    co_await m_model->SettingsApi(inItem.FurnitureId, inToken);
    updateView();
}

Task<> FurnitureScene::onShop(FurnitureItemData inItem, CancellationToken inToken)
{
    co_await m_model->BuyApi(inItem.FurnitureId, inToken);
    // Redraws before the popup opens, so that the new balance and the next room are already behind
    // it.
    updateView();
    openFurnitureGetPopup(Tab::Shop);
}

Task<> FurnitureScene::onExchange(FurnitureItemData inItem, CancellationToken inToken)
{
    co_await m_model->BuySeasonApi(inItem.ExchangeData->SeasonId, inItem.ExchangeData->ExchangeId, inToken);
    co_await m_model->LoadAsset(inToken); // a season may have begun, with crops of its own
    // Waits for the icons, since the exchange panel takes them from the model's container.
    updateView();
    openFurnitureGetPopup(Tab::Exchange);
}

// The gift box and the list of items open over this screen too.
Task<> FurnitureScene::onItemReceived(int inItemTypeFlags, CancellationToken inToken)
{
    constexpr int SHOWN_HERE =
        ItemTypeFlag::Furniture | ItemTypeFlag::Consumables | ItemTypeFlag::KobanBox | ItemTypeFlag::Money;
    // One shared flag is enough to reload; a gift with none of these kinds changes nothing on this
    // screen.
    if (!(inItemTypeFlags & SHOWN_HERE))
        co_return;
    // Replaces the lists, but leaves the tab, category, order and selected id alone, so the player
    // stays in the same place if the room is still listed.
    co_await m_model->CreateData(inToken);
    co_await m_model->LoadAsset(inToken);
    updateView();
}

void FurnitureScene::openFurnitureGetPopup(Tab inTab)
{
    // Not awaited, so the handler that calls this ends without waiting for the player to close the
    // popup.
    CommonPopupManager::Instance()
        ->Create(FurnitureTextModel::GetFurnitureGetPopupTitle(inTab),
                 FurnitureTextModel::GetFurnitureGetPopupMessage(inTab), CommonPopupType::Single, DestroyToken())
        .Forget();
}

}
