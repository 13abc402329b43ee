#include "Scripts/Common/Purchase/StorePopups/MobileShopPurchaseCompletePopup.h"

#include "Engine/UI/Text.h"
#include "Scripts/Common/Localization/LocalLocalizationKeys.h"
#include "Scripts/Common/Utility/StringExtensions.h"
#include "Scripts/Common/Widgets/Items/BeforeAfterAmount.h"

namespace Morvek {

VIEW(MobileShopPurchaseCompletePopup, m_messageText, m_koshuGoldAmount)

Task<> MobileShopPurchaseCompletePopup::onInitialize(Shared<Arguments> inArguments, CancellationToken)
{
    namespace Terms = LocalLocalizationKeys::COMMON::PURCHASE;
    const int gain = inArguments->NextKoshuGold - inArguments->PrevKoshuGold;
    m_messageText->SetText(StringExtensions::ToFormat(Terms::MOBILE_PURCHASE_NORMAL, StringExtensions::ToComma(gain)));
    m_koshuGoldAmount->SetBeforeAfter({inArguments->PrevKoshuGold, gain, true, Terms::CURRENCY_SHU.Text()});
    return {};
}

}
