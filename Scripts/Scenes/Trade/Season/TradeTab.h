#pragma once

#include "Scripts/Scenes/Trade/AbstractTradeTab.h"

namespace Morvek {

class MorvekNormalButton;
class TradeDetailView;
class TradeScrollViewContent;
class TradeSliderView;
class TradeTabView;

// Trades a season's crops for goods.
class TradeTab final : public AbstractTradeTab {
    COMPONENT(TradeTab, AbstractTradeTab)
public:
    Task<> Initialize(Shared<TradeModel> inModel, CancellationToken inToken) override;
    Task<> PlayTutorial(CancellationToken inToken) override { return m_model->PlayTutorial(inToken); }

private:
    void onBecomeActive() override;
    Task<> loadIcons(CancellationToken inToken);
    void initializeTrade();
    void updateView();
    void updateDetailView(const TradeItemData& inItem);
    const SeasonExchangeData* selectedSeason() const; // none while nothing is traded
    Task<> exchange(CancellationToken inToken);
    Task<> onItemReceived(int inItemTypeFlags, CancellationToken inToken);

    Ref<TradeScrollViewContent> m_scrollView;
    Ref<TradeTabView> m_tabView;
    Ref<MorvekNormalButton> m_executeButton;
    Ref<GameObject> m_resourceRootGO; // the offer, its cost, the slider and the button
    Ref<GameObject> m_closedGO;       // says that no season is open
    Ref<TradeDetailView> m_detailView;
    Ref<TradeSliderView> m_sliderView;
    Ref<TradeExpirationTimeView> m_expirationTimeView;
    Shared<TradeModel> m_model;
};

}
