/*
 * Turns the asset that lists the web site's folders into a lookup from category and page to a
 * path. The names in the asset become enumeration values while the objects are built, so a
 * misspelt one throws at loading. A lookup that finds nothing is no error and gives an empty
 * string. The single instance is loaded at its first use and kept.
 */
#include "Scripts/Common/WebView/MorvekWebViewUrl.h"

#include "Engine/Assets/AssetKinds.h"
#include "Engine/Assets/Resources.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Engine/Data/Json.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

namespace {

Static<Ref<MorvekWebViewUrl>> s_instance;

// Registers the kind during static initialization. The JSON is parsed in the outer call and the
// inner one keeps the values, so it doesn't need the file's bytes any more.
const bool s_isRegistered = AssetKinds::Register("webviewurl", [](AssetFile inFile) -> AssetKinds::Make {
    return [values = Json::Read<RWebViewUrl>(AsText(inFile.bytes))](const AssetReferences&) {
        return new MorvekWebViewUrl(values);
    };
});

// Returns a view into the caller's text, so that text must outlive the result. A path of nothing
// but slashes becomes empty.
std::string_view trimSlashes(std::string_view inPath)
{
    while (inPath.starts_with('/'))
        inPath.remove_prefix(1);
    while (inPath.ends_with('/'))
        inPath.remove_suffix(1);
    return inPath;
}

template<class TEnum>
TEnum named(std::string_view inName)
{
    const std::optional<TEnum> found = EnumValue<TEnum>(inName);
    if (!found)
        throw std::invalid_argument(Format("The web site has no page or category \"{}\"", inName));
    return *found;
}

}

PageCategory::PageCategory(const RWebViewUrl::RCategory& inValues)
    : m_baseUrlPath(inValues.base_url_path), m_category(named<WebViewCategory>(inValues.category))
{
    // The key of the map is the page's enumeration name, the value its place on the site.
    for (const auto& [type, name] : inValues.entries)
        m_entries.push_back({name, named<WebViewPage>(type)});
}

std::string PageCategory::GetPageUrlPath(WebViewPage inPage) const
{
    const auto entry = Find(m_entries, inPage, &PageEntry::PageType);
    // Slashes at the ends don't matter in the asset: "/notice/" and "index" give "/notice/index".
    // Those inside a path stay.
    return entry ? Format("/{}/{}", trimSlashes(m_baseUrlPath), trimSlashes(entry->PageName)) : "";
}

MorvekWebViewUrl::MorvekWebViewUrl(const RWebViewUrl& inValues)
    : m_categories(inValues.categories.begin(), inValues.categories.end()),
      m_inquiryJapaneseUrl(inValues.inquiry_japanese_url), m_inquiryEnglishUrl(inValues.inquiry_english_url)
{
}

MorvekWebViewUrl& MorvekWebViewUrl::GetInstance()
{
    // Loads only while the reference is empty; later calls return the same object.
    if (!*s_instance)
        *s_instance = Resources::Load<MorvekWebViewUrl>(AssetPathUtil::GetResourcesWebViewPath("MorvekWebViewUrl"));
    return **s_instance;
}

std::string MorvekWebViewUrl::GetPageUrlPath(WebViewCategory inCategory, WebViewPage inPage) const
{
    const auto found = Find(m_categories, inCategory, &PageCategory::Category);
    // A page is sought only in the category given, so one listed under another category also gives
    // an empty path.
    return found ? found->GetPageUrlPath(inPage) : "";
}

std::string MorvekWebViewUrl::GetInquiryFormUrl() const
{
    if (MorvekLocalizeUtils::IsJapaneseLanguage())
        return m_inquiryJapaneseUrl;
    return MorvekLocalizeUtils::IsEnglishLanguage() ? m_inquiryEnglishUrl : "";
}

}
