/*
 * Posts a product's ISO currency code to the server in a request header, and is done when that
 * request is.
 */
#include "Scripts/Common/Purchase/Store/SurveyManager.h"

#include "Scripts/System/Requests/RequestManager.h"

namespace Morvek {

VIEW(SurveyManager)

Task<> SurveyManager::SurveyIAP_IsoCode(StoreProduct::Metadata inMetadata, CancellationToken inToken)
{
    co_await RequestManager::Instance()->PostRequestWithHeader(
        "/survey/send", {{"X-Morvek-IsoCode", inMetadata.isoCurrencyCode}}, inToken);
}

}
