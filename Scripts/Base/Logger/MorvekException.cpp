/*
 * Fills in the player's texts for failures: an empty message becomes the shared one, while a
 * billing failure brings its own.
 */
#include "Scripts/Base/Logger/MorvekException.h"

#include "Scripts/Base/Localization/LocalLocalizationKeys.h"

namespace Morvek {

namespace {
std::string getMessage(std::string inMessage)
{
    // The text is looked up while the exception is made and kept as a string.
    return inMessage.empty() ? LocalLocalizationKeys::COMMON::ERROR::POPUP_TEXT_COMMON_SP.Text() : std::move(inMessage);
}
}

MorvekException::MorvekException(int inErrorCode, std::string inErrorMessage, std::string inMessage)
    : m_errorCode(inErrorCode), m_errorMessage(std::move(inErrorMessage)), m_message(getMessage(std::move(inMessage)))
{
}

// Detail 12 gives the code 500012.
ShopBillingException::ShopBillingException(int inDetail, std::string inErrorMessage)
    : MorvekException(BASE_CODE + inDetail, std::move(inErrorMessage),
                      LocalLocalizationKeys::COMMON::ERROR::POPUP_TEXT_BILLING)
{
}

}
