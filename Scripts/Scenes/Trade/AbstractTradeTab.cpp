/*
 * Gives the trade tabs their default header text, and switches their objects on and off.
 */
#include "Scripts/Scenes/Trade/AbstractTradeTab.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"

namespace Morvek {

VIEW(AbstractTradeTab)
VIEW(TradeExpirationTimeView, m_timeText)

std::string AbstractTradeTab::SimpleText() const { return LocalizationKeys::SCENE::TRADE::TITLE.Text(); }

void AbstractTradeTab::SetActive(bool inActive)
{
    // The object is switched before the hook runs, so a subclass finds itself in the new state
    // already.
    GetGameObject().SetActive(inActive);
    if (inActive)
        onBecomeActive();
    else
        onBecomeInactive();
}

void TradeExpirationTimeView::SetTime(const std::string& inText) { m_timeText->SetText(inText); }

}
