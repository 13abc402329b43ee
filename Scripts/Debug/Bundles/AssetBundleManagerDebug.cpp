/*
 * Answers the bundle system's questions from loose files: an asset exists if its file does, and it
 * is loaded through AssetBundleDebug. The two create methods supply the matching storage and
 * manifest.
 */
#include "Scripts/Debug/Bundles/AssetBundleManagerDebug.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Storage/Files.h"
#include "Scripts/System/AssetBundleManager/AssetBundleDebug.h"
#include "Scripts/System/AssetBundleManager/AssetBundleUtil.h"

namespace Morvek {

bool AssetBundleManagerDebug::AssetPathExists(const std::string& inAssetPath) const
{
    return Files::Exists(AssetBundleUtil::ToFullAssetPath(inAssetPath));
}

Shared<AssetBundleStorage> AssetBundleManagerDebug::createStorageClass(std::filesystem::path inPath) const
{
    return Make<AssetBundleStorageDebug>(std::move(inPath));
}

Shared<AssetBundleManifestInfo> AssetBundleManagerDebug::createManifestInfo() const
{
    return Make<AssetBundleManifestInfoDebug>();
}

Task<> AssetBundleManagerDebug::loadOne(AssetEntry inEntry, CancellationToken, std::function<void(Object*)> inTake)
{
    // The object is handed over before the method returns, so there is nothing to cancel and the
    // token goes unused.
    inTake(AssetBundleDebug::LoadAssetFromAssetDatabase(inEntry.AssetFullPath));
    return {};
}

Task<> AssetBundleManifestInfoDebug::Initialize(Shared<AssetBundleStorage> inStorage, std::vector<std::string>,
                                                CancellationToken)
{
    m_storage = std::move(inStorage);
    return {};
}

std::string AssetBundleManifestInfoDebug::GetBundleNameFromAssetPath(const std::string& inAssetPath) const
{
    // Searches the bundles in order of name, so a path listed under two of them yields the
    // alphabetically first. An unlisted path yields an empty name.
    for (const auto& [name, paths] : m_buildMap) {
        if (Contains(paths, inAssetPath))
            return name;
    }
    return {};
}

std::vector<std::string> AssetBundleManifestInfoDebug::GetAssetPaths(const std::string& inBundleName) const
{
    const auto found = Find(m_buildMap, inBundleName);
    // An unknown bundle gives an empty list rather than an error.
    return found ? *found : std::vector<std::string>();
}

}
