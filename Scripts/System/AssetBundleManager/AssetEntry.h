#pragma once

#include "Scripts/System/AssetBundleManager/OrderedSet.h"

namespace Morvek {

// One requested asset and the bundle that holds it.
struct AssetEntry {
    std::string AssetFullPath;  // "Assets/Morvek/..."
    std::string AssetShortPath; // "Morvek/..."
    std::string BundleName;     // empty when no bundle holds it
    bool IsLocalized = false;

    // The short path follows from the full one.
    bool operator==(const AssetEntry& inOther) const
    {
        return AssetFullPath == inOther.AssetFullPath && BundleName == inOther.BundleName
            && IsLocalized == inOther.IsLocalized;
    }
};

struct HashOfAssetEntry {
    size_t operator()(const AssetEntry& inEntry) const
    {
        const std::hash<std::string> hash;
        return uint32_t(hash(inEntry.AssetFullPath)) * 17 + uint32_t(hash(inEntry.BundleName)) * 23
            + uint32_t(inEntry.IsLocalized) * 31;
    }
};
using AssetEntrySet = OrderedSet<AssetEntry, HashOfAssetEntry>;

}
