/*
 * Shows the consent text and the amount for the player's age band, and closes with true for yes or
 * false for no. onAwake ties the buttons to the answers, and onInitialize fills both texts from
 * the age in the arguments.
 */
#include "Scripts/Common/Purchase/StorePopups/MobileShopAgeConsentPopup.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"

namespace Morvek {

VIEW(MobileShopAgeConsentPopup, m_noButton, m_yesButton, m_consentText, m_remainText)

static std::string getConsentText(MobileShopData::Age inAge)
{
    namespace Terms = LocalizationKeys::COMMON::PURCHASE;
    if (inAge == MobileShopData::Age::Under16)
        return Terms::PURCHASE_UNDER_AGED_16.Text();
    // Over18 has no consent text and leaves the label empty.
    return inAge == MobileShopData::Age::Over16Under17 ? Terms::PURCHASE_UNDER_AGED_BETWEEN_16_17.Text() : "";
}

void MobileShopAgeConsentPopup::onAwake()
{
    answer(m_noButton, [this] { closeWith(false); });
    answer(m_yesButton, [this] { closeWith(true); });
}

Task<> MobileShopAgeConsentPopup::onInitialize(Shared<Arguments> inArguments, CancellationToken)
{
    m_remainText->SetText(StringExtensions::ToComma(MobileShopData::GetAccountingLimit(inArguments->Age)));
    m_consentText->SetText(getConsentText(inArguments->Age));
    return {};
}

}
