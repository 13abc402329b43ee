/*
 * Fits the season buttons to the seasons handed in and follows the selected season by its id,
 * since its place may change: with 7 and 8 shown and 8 selected, a new list of 8 and 9 selects tab
 * 0.
 */
#include "Scripts/Scenes/Trade/TradeTabView.h"

#include "Engine/UI/Text.h"
#include "Scripts/Scenes/Trade/Season/TradeData.h"

namespace Morvek {

VIEW(TradeTabView, m_tradeTypeTab, m_exchangeTypeTab, m_tabTextArray)

void TradeTabView::ShowExchangeTabs(const std::vector<SeasonExchangeData>& inSeasons)
{
    // Read before the ids are cleared, as the pressed button still refers to the old list.
    const int selectedId = m_seasonIds.empty() ? 0 : m_seasonIds.at(size_t(ExchangeTabId()));
    int selectedTab = 0;
    m_seasonIds.clear();
    for (size_t tab = 0; tab < m_tabTextArray.size(); ++tab) {
        m_exchangeTypeTab->SetTabActive(int(tab), tab < inSeasons.size());
        if (tab >= inSeasons.size())
            continue;
        m_tabTextArray[tab]->SetText(inSeasons[tab].Name);
        m_seasonIds.push_back(inSeasons[tab].SeasonId);
        if (inSeasons[tab].SeasonId == selectedId)
            selectedTab = int(tab);
    }
    m_exchangeTypeTab->SetSelectedStatusWithoutNotify(selectedTab);
}

}
