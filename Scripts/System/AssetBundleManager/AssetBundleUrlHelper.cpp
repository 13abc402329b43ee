/*
 * Builds the addresses of the manifest, its hash and the bundles from one root and one asset
 * version, which Initialize stores in s_fileServer and the other methods read. Initialize
 * therefore has to run first. Manifest addresses carry the server's time and change along with it,
 * while a bundle's address carries its hash instead.
 */
#include "Scripts/System/AssetBundleManager/AssetBundleUrlHelper.h"

#include "Engine/Core/Static.h"
#include "Engine/Core/Strings.h"
#include "Engine/Data/Culture.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/AssetBundleManager/Storage/AssetBundleStorage.h"

namespace Morvek {

namespace {

struct FileServer {
    std::string assetVer;
    std::string url;
};
Static<FileServer> s_fileServer;

std::string manifestQuery()
{
    return Format("?v={}&time={}", s_fileServer->assetVer, AssetBundleUrlHelper::ServerTimeText());
}

}

void AssetBundleUrlHelper::Initialize(const std::string& inUrl, std::string inAssetVer)
{
    s_fileServer->assetVer = std::move(inAssetVer);
    if (DeviceData::IsPlatformAndroid())
        s_fileServer->url = combineUrl(inUrl, "android");
    else if (DeviceData::IsPlatformIOS())
        s_fileServer->url = combineUrl(inUrl, "ios");
    else if (DeviceData::IsPlatformWebGL())
        s_fileServer->url = inUrl;
    else
        throw std::runtime_error(Format("プラットフォームは不明です：{}", DeviceData::GetOperationSystem()));
}

std::string AssetBundleUrlHelper::ServerTimeText()
{
    const std::string time = Culture::Invariant().Write(PlayerData::Current().ServerTime, "yyyy/MM/dd HH:mm:ss");
    // A space isn't allowed in an address; the slashes and colons may stand in a query as they
    // are.
    return Strings::Replace(time, " ", "%20");
}

// "root/" and "/android" give "root/android", and with the query "?v=1" they give
// "root/android?v=1": one slash at the joint, none before the query.
std::string AssetBundleUrlHelper::combineUrl(std::string_view inA, std::string_view inB, std::string_view inQuery)
{
    // When a text holds nothing but slashes, the search gives npos, and npos + 1 is 0, so nothing
    // is left of it.
    const auto withoutEnd = [](std::string_view url) { return url.substr(0, url.find_last_not_of('/') + 1); };
    inB.remove_prefix(std::min(inB.find_first_not_of('/'), inB.size()));
    const std::string url = Format("{}/{}", withoutEnd(inA), inB);
    return inQuery.empty() ? url : std::string(withoutEnd(url)) + std::string(inQuery);
}

std::string AssetBundleUrlHelper::GetManifestFileUrl()
{
    return combineUrl(s_fileServer->url, MAIN_MANIFEST_NAME, manifestQuery());
}

std::string AssetBundleUrlHelper::GetManifestHashUrl()
{
    return combineUrl(s_fileServer->url, MAIN_MANIFEST_HASH_NAME, manifestQuery());
}

std::string AssetBundleUrlHelper::GetAssetBundleUrl(const AssetBundleInfo& inBundleInfo,
                                                    const AssetBundleStorage& inStorage)
{
    return combineUrl(s_fileServer->url, inStorage.GetAssetBundleStorageName(inBundleInfo),
                      Format("?v={}&crc={}", s_fileServer->assetVer, inBundleInfo.Hash().ToString()));
}

}
