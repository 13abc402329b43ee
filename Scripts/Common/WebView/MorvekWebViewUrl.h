#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/Common/WebView/WebViewPage.h"

namespace Morvek {

// A folder of the web site and its pages, by the names of WebViewPage.
struct PageCategory {
    std::string category;
    std::string base_url_path;
    OrderedMap<std::string, std::string> entries;

    std::string GetPageUrlPath(WebViewPage inPage) const;

    RECORD(PageCategory, category, base_url_path, entries)
};

struct RWebViewUrl {
    std::string inquiry_japanese_url;
    std::string inquiry_english_url;
    std::vector<PageCategory> categories;

    RECORD(RWebViewUrl, inquiry_japanese_url, inquiry_english_url, categories)
};

// Where the pages stand on the web server: an asset built into the program.
class MorvekWebViewUrl final : public Object {
public:
    explicit MorvekWebViewUrl(RWebViewUrl inValues) : m_values(std::move(inValues)) { }

    static MorvekWebViewUrl& GetInstance();

    // "/notice/index", or empty when there is no such page.
    std::string GetPageUrlPath(WebViewCategory inCategory, WebViewPage inPage) const;
    // Of the form by which players write to us: empty where there is none in the player's language.
    std::string GetInquiryFormUrl() const;

private:
    RWebViewUrl m_values;
};

}
