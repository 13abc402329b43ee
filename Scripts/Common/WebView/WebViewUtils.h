#pragma once

#include "Scripts/System/Notifications/WebViewPage.h"
#include "Scripts/System/Requests/UrlUtil.h"

namespace Morvek {

class WebViewUtils {
public:
    // The path alone, or the whole address.
    static std::string GetPageUrl(WebViewCategory inCategory, WebViewPage inPage, bool inIsFullUrl);
    static std::string GetInquiryFormUrl();
    static std::string GetTipsUrl(int inTipsId);

    // A page of the web site, told which device and language it is for. It stands on the web server until the player
    // has logged in, and on the application's server from then on.
    static std::string CreatePageAddress(std::string_view inPath, const UrlUtil::Query& inExtra = {});
};

}
