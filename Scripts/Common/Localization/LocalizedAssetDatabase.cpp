/*
 * Finds the localised resources of an asset in two steps: from its path without the base path to
 * ids, and from each id to a path. An asset that isn't listed gives false or an empty list.
 */
#include "Scripts/Common/Localization/LocalizedAssetDatabase.h"

#include "Scripts/Common/Localization/LocalizePathUtil.h"

namespace Morvek {

bool LocalizedAssetDatabase::HasLocalizedResources(std::string_view inAssetFullPath) const
{
    return Assets.Contains(LocalizePathUtil::RemoveBasePath(inAssetFullPath));
}

std::vector<std::string> LocalizedAssetDatabase::GetLocalizedAssetPaths(std::string_view inAssetFullPath) const
{
    std::vector<std::string> paths;
    const std::vector<int>* const ids = Assets.Find(LocalizePathUtil::RemoveBasePath(inAssetFullPath));
    if (!ids)
        return paths;
    for (const int id : *ids) {
        // Ids with no path or an empty one are skipped, so the result can be shorter than the list
        // of ids.
        const std::string* const path = Resources.Find(id);
        if (path && !path->empty())
            paths.push_back(LocalizePathUtil::AddBasePathAndCurrentLanguage(*path));
    }
    return paths;
}

}
