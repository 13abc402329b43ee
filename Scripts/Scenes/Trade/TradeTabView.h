#pragma once

#include "Scripts/Scenes/Trade/TradeSceneArguments.h"
#include "Scripts/Widgets/Toggles/MorvekTab.h"

namespace Engine {
class Text;
}

namespace Morvek {

struct SeasonExchangeData;

// The trade screen's two bars of tabs: its own, and that of the seasons.
class TradeTabView final : public Component {
    COMPONENT(TradeTabView, Component)
public:
    void InitializeTradeTabs(TradeTabType inTab) { m_tradeTypeTab->SetSelectedStatusWithoutNotify(int(inTab)); }
    void ToggleEventTabActive(bool inIsActive) { m_tradeTypeTab->SetTabActive(int(TradeTabType::Event), inIsActive); }
    void SetTabInteractable(TradeTabType inTab, bool inIsOn) { m_tradeTypeTab->SetTabInteractable(int(inTab), inIsOn); }
    const Observable<int>& OnSelectTradeTypeObservable() const { return m_tradeTypeTab->OnPressTabButtonObservable(); }

    // After each reply. The selected season stays so while it is traded; else the first is. Seasons beyond the buttons
    // of the view get no tab.
    void ShowExchangeTabs(const std::vector<SeasonExchangeData>& inSeasons);
    int ExchangeTabId() const { return m_exchangeTypeTab->ButtonId; }
    void SetExchangeTabsActive(bool inIsActive) { m_exchangeTypeTab->GetGameObject().SetActive(inIsActive); }
    const Observable<int>& OnSelectExchangeTabObservable() const
    {
        return m_exchangeTypeTab->OnPressTabButtonObservable();
    }

private:
    Ref<MorvekTab> m_tradeTypeTab;
    Ref<MorvekTab> m_exchangeTypeTab;
    std::vector<Ref<Text>> m_tabTextArray;
    std::vector<int> m_seasonIds; // of the tabs
};

}
