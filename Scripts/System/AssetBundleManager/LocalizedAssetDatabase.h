#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

class AssetBundleManifestInfo;
struct AssetEntry;

// The part of the bundle manifest that lists which localised assets must be loaded with an asset that shows them.
struct LocalizedAssetDatabase {
    OrderedMap<std::string, std::vector<int>> Assets; // by path without the asset base path: ids of resources
    OrderedMap<int, std::string> Resources;           // by id: a path in which "##" stands for the language

    bool HasLocalizedResources(std::string_view inAssetFullPath) const;
    // Adds the asset's localised resources in the current language. The manifest tells which bundles hold them.
    void AddLocalizedAssetPaths(std::string_view inAssetFullPath, std::vector<AssetEntry>& outResourcePaths,
                                const AssetBundleManifestInfo& inManifest) const;

    RECORD(LocalizedAssetDatabase, Assets, Resources)
};

}
