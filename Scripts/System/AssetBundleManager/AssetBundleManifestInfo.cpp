/*
 * Turns the manifest's text into a catalogue that is searched by bundle name and by asset path.
 * Initialize fetches the text, checks and reads it, fills both lists and both dictionaries through
 * take and index, and then hands the name dictionary to the storage. The lists and that dictionary
 * share the same AssetBundleInfo objects, so a flag set through one is seen through the other.
 * InitializeNeccessaryBundles has to come after Initialize, because a newly read manifest brings
 * new objects.
 */
#include "Scripts/System/AssetBundleManager/AssetBundleManifestInfo.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/JsonValue.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/System/AssetBundleManager/AssetBundleUtil.h"
#include "Scripts/System/AssetBundleManager/MorvekAssetBundleHttp.h"
#include "Scripts/System/AssetBundleManager/Storage/AssetBundleStorage.h"

namespace Morvek {

namespace {

// The tree is looked through only for missing keys, and the text is then read a second time into
// the records. A missing key throws from here, before take has touched anything, so an earlier
// catalogue stays whole.
AssetBundleManifestData parseManifest(const std::string& inText)
{
    const JsonValue tree = JsonValue::Parse(inText);
    for (const char* const key : {"AssetBundles", "Localized", "AlwaysLoad"}) {
        if (!tree.Contains(key))
            throw std::runtime_error(Format("The bundle manifest lacks \"{}\"", key));
    }
    for (const char* const key : {"AssetBundles", "AlwaysLoad"}) {
        for (const JsonValue& record : tree[key].Elements()) {
            if (!record.Contains("A"))
                throw std::runtime_error(Format("The bundle {} has no list of assets", record["N"].ToText()));
        }
    }
    return Json::Read<AssetBundleManifestData>(inText);
}

}

Task<> AssetBundleManifestInfo::Initialize(Shared<AssetBundleStorage> inStorage, std::vector<std::string> inExcludeList,
                                           CancellationToken inToken)
{
    m_storage = inStorage;
    // The exclude list is the coroutine's own copy and lives in its frame, so the lambda may refer
    // to it while the download is awaited.
    co_await MorvekAssetBundleHttp::DownloadAssetBundleInfoAsync(
        m_storage->StorageFolderPath(), [&](const std::string& text) { take(parseManifest(text), inExcludeList); },
        inToken);
    m_storage->InitializeCacheStatus(m_assetBundleInfoDic);
}

void AssetBundleManifestInfo::take(AssetBundleManifestData inData, std::span<const std::string> inExcludeList)
{
    m_localizedAssetDatabase = std::move(inData.Localized);
    // Both dictionaries are emptied before the first call of index, since the two calls add to the
    // same ones. A bundle that stands in both AssetBundles and AlwaysLoad therefore counts as
    // listed twice and throws, unless its prefix is excluded.
    m_assetBundleInfoDic.clear();
    m_assetBundleInfoDic.reserve(inData.AssetBundles.size());
    m_assetPathToAssetBundleDic.clear();
    m_assetBundles = index(std::move(inData.AssetBundles), inExcludeList);
    m_alwaysLoadAssetBundlesList = index(std::move(inData.AlwaysLoad), inExcludeList);
    for (const Shared<AssetBundleInfo>& info : m_alwaysLoadAssetBundlesList)
        info->IsAlwaysLoad = true;
}

BundleInfos AssetBundleManifestInfo::index(std::vector<RAssetBundle> inRecords,
                                           std::span<const std::string> inExcludeList)
{
    BundleInfos infos;
    for (RAssetBundle& record : inRecords) {
        // An excluded record is passed over before it is entered anywhere, so it can't clash with
        // another of the same name.
        if (AssetBundleUtil::IsPrefix(record.N, inExcludeList))
            continue;
        const auto info = Make<AssetBundleInfo>(std::move(record));
        // The name is asked of the info because the record has been moved from. emplace returns
        // false when the name is there already.
        if (!m_assetBundleInfoDic.emplace(info->AssetBundleName(), info).second)
            throw std::runtime_error(Format("The manifest lists the bundle {} twice", info->AssetBundleName()));
        info->InitializeData(
            [this](const std::string& path, const std::string& name) {
                // A path may belong to one bundle alone, or GetBundleNameFromAssetPath would have
                // two answers.
                if (!m_assetPathToAssetBundleDic.emplace(path, name).second)
                    throw std::runtime_error(Format("The manifest lists {} in two bundles", path));
            },
            inExcludeList);
        infos.push_back(info);
    }
    return infos;
}

void AssetBundleManifestInfo::InitializeNeccessaryBundles(std::span<const std::string> inNeccessaryBundlePrefixes)
{
    // The flag is assigned, not just raised: a second call with other prefixes clears it where
    // they no longer match, and an empty list clears it for all ordinary bundles. Always-loaded
    // bundles stand in the other list and aren't touched.
    for (const Shared<AssetBundleInfo>& info : m_assetBundles)
        info->IsNeccessary = AssetBundleUtil::IsPrefix(info->AssetBundleName(), inNeccessaryBundlePrefixes);
}

std::pair<uint32_t, uint32_t> AssetBundleManifestInfo::GetDownloadSize() const
{
    // With 300 missing bytes that are needed and 500 that aren't, the result is {300, 800}: the
    // second number includes the first.
    uint32_t needed = 0, total = 0;
    for (const Shared<AssetBundleInfo>& info : m_assetBundles) {
        // On WebGL the storage is asked each time; elsewhere the flag on the info decides.
        if (DeviceData::IsPlatformWebGL() ? m_storage->IsAvailable(*info) : info->IsCache)
            continue;
        total += info->Byte();
        if (info->IsNeccessary)
            needed += info->Byte();
    }
    return {needed, total};
}

std::vector<std::string> AssetBundleManifestInfo::GetAlwaysLoadBundleInfos() const
{
    std::vector<std::string> paths;
    for (const Shared<AssetBundleInfo>& info : m_alwaysLoadAssetBundlesList)
        std::ranges::copy(info->AssetPathList(), std::back_inserter(paths));
    return paths;
}

BundleInfos AssetBundleManifestInfo::GetNeccessaryBundleInfos() const
{
    BundleInfos infos;
    std::ranges::copy_if(m_assetBundles, std::back_inserter(infos),
                         [](const auto& info) { return info->IsNeccessary; });
    return infos;
}

std::string AssetBundleManifestInfo::GetBundleNameFromAssetPath(const std::string& inAssetPath) const
{
    const auto found = Find(m_assetPathToAssetBundleDic, inAssetPath);
    return found ? *found : std::string();
}

Shared<AssetBundleInfo> AssetBundleManifestInfo::GetAssetBundleInfo(const std::string& inBundleName) const
{
    const auto found = Find(m_assetBundleInfoDic, inBundleName);
    return found ? *found : nullptr;
}

std::vector<std::string> AssetBundleManifestInfo::GetAssetPaths(const std::string& inBundleName) const
{
    const Shared<AssetBundleInfo> info = GetAssetBundleInfo(inBundleName);
    return info ? info->AssetPathList() : std::vector<std::string>();
}

std::vector<std::string> AssetBundleManifestInfo::GetDependencies(const std::string& inBundleName) const
{
    const Shared<AssetBundleInfo> info = GetAssetBundleInfo(inBundleName);
    return info ? info->DependenciesList() : std::vector<std::string>();
}

std::vector<std::string> AssetBundleManifestInfo::GetDependencies(std::span<const std::string> inBundleNames) const
{
    std::vector<std::string> all;
    // Shared names come out repeatedly: if "home" and "shop" both list "icons", this gives "icons"
    // twice, and GetBundlesWithDependencies makes "home", "shop", "icons" of it. What "icons"
    // needs in turn isn't looked up here.
    for (const std::string& name : inBundleNames)
        std::ranges::copy(GetDependencies(name), std::back_inserter(all));
    return all;
}

std::vector<std::string>
AssetBundleManifestInfo::GetBundlesWithDependencies(std::span<const std::string> inBundleNames) const
{
    OrderedSet<std::string> names;
    for (const std::string& name : inBundleNames)
        names.Add(name);
    for (const std::string& name : GetDependencies(inBundleNames))
        names.Add(name);
    return names.Elements();
}

void AssetBundleManifestInfo::AddLocalizedAssetDependencies(AssetEntrySet& ioAssetEntries) const
{
    // Finds are gathered apart, because adding them at once would change the set while the loop
    // walks it. They aren't searched for more themselves.
    std::vector<AssetEntry> localized;
    for (const AssetEntry& entry : ioAssetEntries)
        AddLocalizedAssetDependencies(entry.AssetFullPath, localized);
    for (const AssetEntry& entry : localized)
        ioAssetEntries.Add(entry);
}

void AssetBundleManifestInfo::AddLocalizedAssetDependencies(const std::string& inAssetFullPath,
                                                            std::vector<AssetEntry>& outResourcePaths) const
{
    m_localizedAssetDatabase.AddLocalizedAssetPaths(inAssetFullPath, outResourcePaths, *this);
}

bool AssetBundleManifestInfo::HasLocalizedResources(const std::string& inAssetFullPath) const
{
    return m_localizedAssetDatabase.HasLocalizedResources(inAssetFullPath);
}

}
