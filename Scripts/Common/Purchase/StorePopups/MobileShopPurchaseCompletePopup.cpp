/*
 * Shows how much currency was gained, in a message and beside the earlier balance.
 */
#include "Scripts/Common/Purchase/StorePopups/MobileShopPurchaseCompletePopup.h"

#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Widgets/Items/BeforeAfterAmount.h"

namespace Morvek {

VIEW(MobileShopPurchaseCompletePopup, m_messageText, m_koshuGoldAmount)

Task<> MobileShopPurchaseCompletePopup::onInitialize(Shared<Arguments> inArguments, CancellationToken)
{
    namespace Terms = LocalLocalizationKeys::COMMON::PURCHASE;
    // The gain is the difference of the two balances: 500 before and 620 after give 120, which
    // goes into both the message and the amount display.
    const int gain = inArguments->NextKoshuGold - inArguments->PrevKoshuGold;
    m_messageText->SetText(StringExtensions::ToFormat(Terms::MOBILE_PURCHASE_NORMAL, StringExtensions::ToComma(gain)));
    m_koshuGoldAmount->SetBeforeAfter({inArguments->PrevKoshuGold, gain, true, Terms::CURRENCY_SHU.Text()});
    return {};
}

}
