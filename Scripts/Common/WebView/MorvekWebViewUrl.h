#pragma once

#include "Engine/Core/Object.h"
#include "Scripts/System/Notifications/WebViewPage.h"

namespace Morvek {

// The asset as it is written. Categories and pages go by the names of their enumerations.
struct RWebViewUrl {
    struct RCategory {
        std::string category;
        std::string base_url_path;
        OrderedMap<std::string, std::string> entries;

        RECORD(RCategory, category, base_url_path, entries)
    };

    std::string inquiry_japanese_url;
    std::string inquiry_english_url;
    std::vector<RCategory> categories;

    RECORD(RWebViewUrl, inquiry_japanese_url, inquiry_english_url, categories)
};

struct PageEntry {
    std::string PageName; // below the folder of its category
    WebViewPage PageType;
};

// A folder of the web site and its pages.
class PageCategory {
public:
    explicit PageCategory(const RWebViewUrl::RCategory& inValues); // throws at a name that means nothing

    const std::string& BaseUrlPath() const { return m_baseUrlPath; }
    WebViewCategory Category() const { return m_category; }
    std::string GetPageUrlPath(WebViewPage inPage) const;

private:
    std::string m_baseUrlPath;
    WebViewCategory m_category;
    std::vector<PageEntry> m_entries;
};

// Where the pages stand on the web server: an asset built into the program.
class MorvekWebViewUrl final : public Object {
public:
    explicit MorvekWebViewUrl(const RWebViewUrl& inValues);

    static MorvekWebViewUrl& GetInstance();

    // "/notice/index", or empty when there is no such page.
    std::string GetPageUrlPath(WebViewCategory inCategory, WebViewPage inPage) const;
    // Of the form by which players write to us. Only Japanese and English have one.
    std::string GetInquiryFormUrl() const;

private:
    std::vector<PageCategory> m_categories;
    std::string m_inquiryJapaneseUrl;
    std::string m_inquiryEnglishUrl;
};

}
