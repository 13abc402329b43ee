#pragma once

#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"

namespace Morvek {

// For what a screen can do without, such as a voice: one path that is in no bundle would fail the whole load.
inline void AddIfExists(std::vector<Asset>& ioAssets, Asset inAsset)
{
    if (!inAsset.AssetPath.empty() && AssetBundleManager::Instance()->AssetPathExists(inAsset.AssetPath))
        ioAssets.push_back(std::move(inAsset));
}

}
