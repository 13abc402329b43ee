#include "Scripts/Common/WebView/MorvekWebViewUrl.h"

#include "Engine/Assets/AssetKinds.h"
#include "Engine/Assets/Resources.h"
#include "Engine/Core/Static.h"
#include "Engine/Data/Json.h"
#include "Scripts/Common/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Common/System/AssetBundleManager/AssetPathUtil.h"

namespace Morvek {

namespace {

Static<Ref<MorvekWebViewUrl>> s_instance;

const bool s_isRegistered = AssetKinds::Register("webviewurl", [](AssetFile inFile) -> AssetKinds::Make {
    return [values = Json::Read<RWebViewUrl>(AsText(inFile.bytes))](const AssetReferences&) {
        return new MorvekWebViewUrl(values);
    };
});

std::string_view trimSlashes(std::string_view inPath)
{
    while (inPath.starts_with('/'))
        inPath.remove_prefix(1);
    while (inPath.ends_with('/'))
        inPath.remove_suffix(1);
    return inPath;
}

}

std::string PageCategory::GetPageUrlPath(WebViewPage inPage) const
{
    const std::string* const name = entries.Find(NameOf(inPage));
    return name ? Format("/{}/{}", trimSlashes(base_url_path), trimSlashes(*name)) : "";
}

MorvekWebViewUrl& MorvekWebViewUrl::GetInstance()
{
    if (!*s_instance)
        *s_instance = Resources::Load<MorvekWebViewUrl>(AssetPathUtil::GetResourcesWebViewPath("MorvekWebViewUrl"));
    return **s_instance;
}

std::string MorvekWebViewUrl::GetPageUrlPath(WebViewCategory inCategory, WebViewPage inPage) const
{
    const auto found = std::ranges::find(m_values.categories, NameOf(inCategory), &PageCategory::category);
    return found == m_values.categories.end() ? "" : found->GetPageUrlPath(inPage);
}

std::string MorvekWebViewUrl::GetInquiryFormUrl() const
{
    if (MorvekLocalizeUtils::IsJapaneseLanguage())
        return m_values.inquiry_japanese_url;
    return MorvekLocalizeUtils::IsEnglishLanguage() ? m_values.inquiry_english_url : "";
}

}
