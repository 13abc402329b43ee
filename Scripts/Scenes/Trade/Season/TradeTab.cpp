/*
 * Runs the seasonal page of the trade screen. A chosen season leads to updateView, a chosen offer
 * to updateDetailView, which also makes that offer the model's current item; the button then
 * confirms and buys what the model holds. When a reply has brought new data, the icons are loaded
 * first and the page is redrawn after that. The tab keeps no offers of its own but reads them from
 * the model it shares with the scene.
 */
#include "Scripts/Scenes/Trade/Season/TradeTab.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Scenes/Trade/Season/TradeViews.h"
#include "Scripts/Scenes/Trade/TradeTabView.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/Widgets/Buttons/MorvekNormalButton.h"

namespace Morvek {

VIEW(TradeTab, m_scrollView, m_tabView, m_executeButton, m_resourceRootGO, m_closedGO, m_detailView, m_sliderView,
     m_expirationTimeView)

Task<> TradeTab::Initialize(Shared<TradeModel> inModel, CancellationToken inToken)
{
    m_model = inModel;
    SetActive(true);
    co_await loadIcons(inToken);

    m_scrollView->Initialize();
    if (m_model->Data.SeasonData.IsTradeAvailable()) {
        initializeTrade();
    } else {
        // Nothing is connected in this case, and updateView below shows the closed panel.
        m_tabView->SetExchangeTabsActive(false);
        m_tabView->SetTabInteractable(TradeTabType::Trade, false);
    }
    updateView();
}

// Also after a reply: a season may have begun, with crops of its own.
Task<> TradeTab::loadIcons(CancellationToken inToken)
{
    // Held until the load has ended, also if that is by cancellation.
    const InputLock lock;
    std::vector<Asset> assets;
    m_model->SetAssetLoad(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
}

void TradeTab::initializeTrade()
{
    answer(MorvekEvents::OnItemReceivedObservable(), &TradeTab::onItemReceived);
    answer(m_tabView->OnSelectExchangeTabObservable(), &TradeTab::updateView);
    answer(m_executeButton, &TradeTab::exchange);
    answer(m_scrollView->OnSelectObservable(), &TradeTab::updateDetailView);
}

// The cellars, on the other tab, take keys that are sold here.
void TradeTab::onBecomeActive() { m_scrollView->RefreshAmounts(); }

// Points into the model's season data. CreateData and BuySeason replace that data, so the pointer
// must not be kept across either of them.
const SeasonExchangeData* TradeTab::selectedSeason() const
{
    const SeasonData& seasons = m_model->Data.SeasonData;
    return seasons.IsTradeAvailable() ? &seasons.GetSeasonData(m_tabView->ExchangeTabId()) : nullptr;
}

// Draws the whole page from the model. The selection goes back to the first offer, even if the
// player had chosen another one before a reply.
void TradeTab::updateView()
{
    // Comes before selectedSeason(), which asks the tab view for its choice and uses it as an
    // index into this same list.
    m_tabView->ShowExchangeTabs(m_model->Data.SeasonData.SeasonList);
    const SeasonExchangeData* const season = selectedSeason();
    m_resourceRootGO->SetActive(season);
    m_closedGO->SetActive(!season);
    m_expirationTimeView->SetTime(season ? season->Expiration : "");
    m_scrollView->UpdateItems(season ? season->ItemList : std::vector<TradeItemData>());
    if (season)
        updateDetailView(season->ItemList.front());
}

void TradeTab::updateDetailView(const TradeItemData& inItem)
{
    // The popup and the purchase take the offer from the model, so it has to change together with
    // what is shown.
    m_model->UpdateCurrentItemData(inItem);
    m_detailView->Set(inItem);
    m_executeButton->SetInteractable(inItem.IsResourcesEnough);
    // Starts the slider anew, so a number chosen for the previous offer isn't carried over.
    m_sliderView->UpdateView(inItem.ChangeMaxAmount, inItem.IsResourcesEnough);
}

Task<> TradeTab::exchange(CancellationToken inToken)
{
    // Both are read before the first wait. The purchase must be for the number that the popup has
    // shown, whatever happens to the page meanwhile.
    const int seasonId = selectedSeason()->SeasonId, num = m_sliderView->Num();
    if (!co_await m_model->OpenConfirmPopup(num, inToken))
        co_return;
    // The reply holds the new seasons, so the icons and the view follow without another
    // CreateData.
    co_await m_model->BuySeason(seasonId, num, inToken);
    co_await loadIcons(inToken);
    updateView();
    co_await CommonPopupManager::Instance()->Tell(LocalizationKeys::SCENE::TRADE::EXCHANGE_RESULT_TITLE,
                                                  LocalizationKeys::COMMON::TEXT::EXCHANGE_RESULT, inToken);
}

// The gift box and the missions open over this screen too.
Task<> TradeTab::onItemReceived(int inItemTypeFlags, CancellationToken inToken)
{
    // The flags can name several kinds at once. Without consumables among them the costs shown
    // here stay as they are, and no request is made.
    if (!(inItemTypeFlags & ItemTypeFlag::Consumables))
        co_return;
    co_await m_model->CreateData(inToken);
    co_await loadIcons(inToken);
    updateView();
}

}
