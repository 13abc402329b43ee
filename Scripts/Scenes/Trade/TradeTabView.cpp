#include "Scripts/Scenes/Trade/TradeTabView.h"

#include "Engine/UI/Text.h"
#include "Scripts/Scenes/Trade/Season/TradeData.h"

namespace Morvek {

VIEW(TradeTabView, m_tradeTypeTab, m_exchangeTypeTab, m_tabTextArray)

void TradeTabView::InitializeExchangeTabs(const std::vector<SeasonExchangeData>& inSeasons)
{
    for (size_t tab = 0; tab < m_tabTextArray.size(); ++tab) {
        if (tab < inSeasons.size())
            m_tabTextArray[tab]->SetText(inSeasons[tab].Name);
        m_exchangeTypeTab->SetTabActive(int(tab), tab < inSeasons.size());
    }
    m_exchangeTypeTab->SetSelectedStatusWithoutNotify(0);
}

}
