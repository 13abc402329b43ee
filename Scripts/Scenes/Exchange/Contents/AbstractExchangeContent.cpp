/*
 * Relists a panel's goods through ChangeLeftTab() when it becomes active, and draws a price with
 * the seal of its tab.
 */
#include "Scripts/Scenes/Exchange/Contents/AbstractExchangeContent.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"

namespace Morvek {

VIEW(AbstractExchangeContent)
VIEW(ExchangeContentController)
VIEW(ExchangeListViewSeal, m_sealSprites, m_sealImage, m_requirementNumText)

Task<> AbstractExchangeContent::onActive(std::any, CancellationToken)
{
    ChangeLeftTab();
    return {};
}

void ExchangeListViewSeal::UpdateView(LeftTabType inLeftTabType, int inItemNum)
{
    // The sprites must stand in the order of LeftTabType; at() throws for a tab without one.
    m_sealImage->SetSprite(m_sealSprites.at(size_t(inLeftTabType)));
    m_requirementNumText->SetText(std::to_string(inItemNum));
}

}
