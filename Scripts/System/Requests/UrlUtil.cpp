/*
 * Builds, parses and shortens addresses as plain text, and works out the path under which asset
 * bundles lie. Queries are ordered lists of pairs, in which SetQueryValue replaces the value of a
 * known key while ParseQueryString joins the values of a repeated one. Values are escaped on the
 * way out, in EncodeQueryString, and parsing does not undo it. The one shared state is the browser
 * build's streaming folder, which is empty until it has been set.
 */
#include "Scripts/System/Requests/UrlUtil.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Engine/Core/Strings.h"
#include "Engine/Net/Uri.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Player/PlayerData.h"

namespace Morvek {

namespace {

Static<std::filesystem::path> m_webGLStreamingAssetsFilePath;

bool isPlainVersion(std::string_view inText)
{
    return !inText.empty() && inText.find_first_not_of("0123456789.") == std::string_view::npos;
}

}

std::string UrlUtil::GetAssetBundleBasePath()
{
    // Off the mobile and browser platforms the version is empty, which gives "/sp/ja//asset";
    // CreateUrl folds such a double slash into one.
    return Format(DeviceData::IsPlatformWebGL() ? "/webgl/{}/{}/asset" : "/sp/{}/{}/asset",
                  Localization::CurrentLanguageCode(), getVersion());
}

std::string UrlUtil::getVersion()
{
    if (DeviceData::IsPlatformWebGL())
        return PlayerData::Current().WebGLVersion;
    if (!DeviceData::IsPlatformMobile())
        return "";
    const std::string text = DeviceData::GetClientVersion();
    if (isPlainVersion(text))
        return text;

    // A version that ends in a name: "1.2.3beta" stands for "beta".
    const size_t point = text.rfind('.');
    if (point == std::string::npos)
        throw std::runtime_error(Format("UrlUtil version is failed [{}]", text));
    // "1.2.3beta" is cut to ".3beta" here, and dropping the point and the digits leaves "beta".
    std::string name = Strings::Replace(text.substr(point), "¥", "");
    std::erase_if(name, [](char c) { return c == '.' || std::isdigit(uint8_t(c)); });
    return name;
}

std::string UrlUtil::ChangeSchemeHttps(std::string_view inAddress)
{
    Uri uri(inAddress);
    uri.scheme = "https";
    std::string address = uri.TextWithoutPort();
    if (address.ends_with('/'))
        address.pop_back();
    return address;
}

std::string UrlUtil::CreateUrl(std::string_view inBaseAddress, std::string_view inPath, const Query& inQuery)
{
    // An empty path keeps that of the base, but the base's query is replaced in either case, even
    // by an empty one. Of fields with the same key, the last value wins in the place of the first.
    Uri uri(inBaseAddress);
    uri.scheme = "https";
    if (!inPath.empty())
        uri.path = (inPath.starts_with('/') ? "" : "/") + Strings::Replace(inPath, "//", "/");
    Query query;
    for (const QueryParam& field : inQuery)
        SetQueryValue(query, field.Key, field.Value);
    uri.query = EncodeQueryString(query);
    return Uri(uri.TextWithoutPort()).TextWithoutPort(); // reading it again escapes the path
}

void UrlUtil::SetQueryValue(Query& ioQuery, std::string_view inKey, std::string_view inValue)
{
    const auto found = Find(ioQuery, inKey, &QueryParam::Key);
    if (!found)
        ioQuery.emplace_back(std::string(inKey), std::string(inValue));
    else
        found->Value = inValue;
}

std::string UrlUtil::EncodeQueryString(const Query& inQuery)
{
    return Strings::Join(inQuery, "&",
                         [](const QueryParam& field) { return field.Key + "=" + Uri::Escape(field.Value); });
}

UrlUtil::Query UrlUtil::ParseQueryString(std::string_view inText)
{
    Query query;
    if (inText.empty() || inText == "?")
        return query;
    // Without a '?' the search gives npos, and adding one wraps to 0, so the whole text is read as
    // the query.
    for (const std::string_view field : Strings::Split(inText.substr(inText.find('?') + 1), '&')) {
        const std::string_view key = field.substr(0, field.find('='));
        // Exactly one '=' makes a value: "a" and "a=b=c" both give the key a with an empty one.
        // "a=1&a=2" ends as a with "1,2".
        const bool hasOneValue = std::ranges::count(field, '=') == 1;
        const std::string value(hasOneValue ? field.substr(key.size() + 1) : "");
        const auto found = Find(query, key, &QueryParam::Key);
        if (!found)
            query.emplace_back(std::string(key), value);
        else
            found->Value += "," + value;
    }
    return query;
}

bool UrlUtil::IsAccountAddress(std::string_view inAddress)
{
    constexpr std::string_view CONTROLLERS[] = {"/login", "/sp/", "/cooperation/", "/user/", "/reserve/"};
    return std::ranges::any_of(CONTROLLERS, [=](std::string_view one) { return inAddress.contains(one); });
}

std::string UrlUtil::WithoutSecrets(std::string_view inAddress)
{
    // "/login?id=5&pw=x" becomes "/login?id&pw"; an address without a query, or of another kind,
    // comes back whole.
    const size_t start = inAddress.find('?');
    if (start == std::string_view::npos || !IsAccountAddress(inAddress))
        return std::string(inAddress);
    std::string text(inAddress.substr(0, start));
    char separator = '?';
    for (const QueryParam& field : ParseQueryString(inAddress)) {
        text += separator + field.Key;
        separator = '&';
    }
    return text;
}

std::filesystem::path UrlUtil::GetStreamingAssetsFilePath()
{
    // The editor reads from the resource folder even when its platform is the browser.
    if (DeviceData::IsPlatformWebGL() && !DeviceData::IsEditor())
        return *m_webGLStreamingAssetsFilePath;
    return Resources::Folder() / "StreamingAssets";
}

void UrlUtil::SetStreamingAssetsFilePath(std::filesystem::path inPath)
{
    *m_webGLStreamingAssetsFilePath = std::move(inPath);
}

}
