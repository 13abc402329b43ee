/*
 * Declares the widgets of the seasonal page, which work on offers and know neither the model nor
 * the server. The tab pushes data in through their setters, and hears back through
 * OnSelectObservable() and Num(). The list has to be initialized once before it is given offers.
 */
#pragma once

#include "Scripts/Scenes/Trade/Season/TradeData.h"
#include "Scripts/Widgets/Lists/AbstractScrollViewGenerics.h"

namespace Engine {
class CanvasGroup;
class Text;
}

// The parts of the seasonal tab.
namespace Morvek {

class ItemIconAmount;
class ItemIconHorizontal;
class ItemIconView;
class MorvekSlider;

// A row keeps no offer, so each refresh has to hand it one again.
class TradeScrollViewItem final : public AbstractScrollViewGenericsItem {
    COMPONENT(TradeScrollViewItem, AbstractScrollViewGenericsItem)
public:
    void SetItem(const TradeItemData& inData, bool inIsSelect);
    const Observable<Unit>& OnClickObservable() const;

private:
    Ref<ItemIconHorizontal> m_iconView;
};

// Fixes the row type of the generic list, so that it can be a component.
class TradeScrollView final : public AbstractScrollViewGenerics<TradeScrollViewItem> {
    COMPONENT(TradeScrollView, AbstractScrollview)
};

// A season's offers, of which one is selected.
class TradeScrollViewContent final : public Component {
    COMPONENT(TradeScrollViewContent, Component)
public:
    void Initialize();
    void UpdateItems(std::vector<TradeItemData> inItems); // selects the first
    void RefreshAmounts();                                // of what the player has now
    // Speaks for clicks on a row only, not for the first offer that UpdateItems selects.
    const Observable<TradeItemData>& OnSelectObservable() const { return m_onSelectSubject; }

private:
    void select(int inIndex);

    Ref<TradeScrollView> m_scrollView;
    // A copy, read again whenever rows are redrawn.
    std::vector<TradeItemData> m_itemList;
    // An index into m_itemList; 0 also while that is empty.
    int m_currSelectIndex = 0;
    Subject<TradeItemData> m_onSelectSubject;
};

// The selected offer, and what one trade takes.
class TradeDetailView final : public Component {
    COMPONENT(TradeDetailView, Component)
public:
    void Set(const TradeItemData& inData);

private:
    Ref<ItemIconView> m_titleIcon;
    // Set() hides those that the offer doesn't need.
    std::vector<Ref<ItemIconAmount>> m_resourceIconArray;
};

// How many times to trade.
class TradeSliderView final : public Component {
    COMPONENT(TradeSliderView, Component)
public:
    // Also the limit up to which the slider is fixed.
    static constexpr int TRADE_AMOUNT_MIN = 1;

    int Num() const;
    // inMax is the number of trades that can be paid. Without enough resources the slider takes no
    // touches and starts at 0.
    void UpdateView(int inMax, bool inIsEnough);

private:
    void awake() override;
    void showNum();

    Ref<Text> m_amountText;
    Ref<MorvekSlider> m_slider;
    Ref<CanvasGroup> m_canvasGroup;
};

}
