/*
 * Finds the localised resources that go with an asset and turns them into entries for loading. The
 * asset's path leads to ids, the ids to path patterns, and the manifest names the bundle of each
 * finished path.
 */
#include "Scripts/System/AssetBundleManager/LocalizedAssetDatabase.h"

#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManifestInfo.h"
#include "Scripts/System/AssetBundleManager/AssetBundleUtil.h"

namespace Morvek {

bool LocalizedAssetDatabase::HasLocalizedResources(std::string_view inAssetFullPath) const
{
    return Assets.Contains(LocalizePathUtil::RemoveBasePath(inAssetFullPath));
}

// Entries are appended: what the list held before stays, and duplicates are not filtered out.
void LocalizedAssetDatabase::AddLocalizedAssetPaths(std::string_view inAssetFullPath,
                                                    std::vector<AssetEntry>& outResourcePaths,
                                                    const AssetBundleManifestInfo& inManifest) const
{
    const std::vector<int>* const ids = Assets.Find(LocalizePathUtil::RemoveBasePath(inAssetFullPath));
    if (!ids)
        return;
    for (const int id : *ids) {
        const std::string* const resource = Resources.Find(id);
        // An id without a path is passed over; the others are still added.
        if (!resource || resource->empty())
            continue;
        const std::string path = LocalizePathUtil::AddBasePathAndCurrentLanguage(*resource);
        outResourcePaths.push_back(
            {path, AssetBundleUtil::ToShortAssetPath(path), inManifest.GetBundleNameFromAssetPath(path), true});
    }
}

}
