/*
 * Builds the addresses of the game's web pages. Paths come from MorvekWebViewUrl, and
 * CreatePageAddress puts a server before them and device, game type and language behind them. The
 * inquiry form has an address of its own and takes other parameters.
 */
#include "Scripts/Common/WebView/WebViewUtils.h"

#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Base/MorvekConf.h"
#include "Scripts/Common/WebView/MorvekWebViewUrl.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/Requests/RequestManager.h"

namespace Morvek {

std::string WebViewUtils::CreatePageAddress(std::string_view inPath, const UrlUtil::Query& inExtra)
{
    const RequestManager& requests = *RequestManager::Instance();
    UrlUtil::Query query {{DeviceData::DEVICE_API, DeviceData::GetCurrentDevice()},
                          {DeviceData::GAME_TYPE_API, DeviceData::GetGameType()},
                          {MorvekLocalizeUtils::LANG_ID_PARAM, std::to_string(MorvekLocalizeUtils::GetLanguageId())}};
    // Extras go behind the common parameters, and a key that is in both is not merged here.
    query.insert(query.end(), inExtra.begin(), inExtra.end());
    // Servers are tried in order: the application's, the web server, then the configured game
    // server.
    if (!requests.AppUrl.empty())
        return UrlUtil::CreateUrl(requests.AppUrl, inPath, query);
    // Maintenance may end the start before any other server is known.
    return UrlUtil::CreateUrl(requests.WwwUrl.empty() ? MorvekConf::GameServerUrl() : requests.WwwUrl, inPath, query);
}

std::string WebViewUtils::GetPageUrl(WebViewCategory inCategory, WebViewPage inPage, bool inIsFullUrl)
{
    const std::string path = MorvekWebViewUrl::GetInstance().GetPageUrlPath(inCategory, inPage);
    return inIsFullUrl ? CreatePageAddress(path) : path;
}

// Returns an empty string when no form is configured, so callers must test for that before opening
// it.
std::string WebViewUtils::GetInquiryFormUrl()
{
    const std::string form = MorvekWebViewUrl::GetInstance().GetInquiryFormUrl();
    if (form.empty())
        return {};
    return UrlUtil::CreateUrl(form, "",
                              {{"model", DeviceData::GetDeviceInfo()},
                               {"os", DeviceData::GetOperationSystem()},
                               {"uid", PlayerData::Current().UID}});
}

// Asks for the path alone, since CreatePageAddress adds server and common parameters itself; a
// full address here would get them twice. Id 12 adds tips_key=12.
std::string WebViewUtils::GetTipsUrl(int inTipsId)
{
    return CreatePageAddress(GetPageUrl(WebViewCategory::Orientation, WebViewPage::Orientation_Index, false),
                             {{"tips_key", std::to_string(inTipsId)}});
}

}
