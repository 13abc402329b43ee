#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// The part of the bundle manifest that lists which localised assets must be loaded with an asset that shows them.
struct LocalizedAssetDatabase {
    OrderedMap<std::string, std::vector<int>> Assets; // by path without the asset base path: ids of resources
    OrderedMap<int, std::string> Resources;           // by id: a path in which "##" stands for the language

    bool HasLocalizedResources(std::string_view inAssetFullPath) const;
    // The full paths of the asset's localised resources in the current language, in the order of their ids.
    std::vector<std::string> GetLocalizedAssetPaths(std::string_view inAssetFullPath) const;

    RECORD(LocalizedAssetDatabase, Assets, Resources)
};

}
