#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/System/AssetBundleManager/Hash128.h"
#include "Scripts/System/AssetBundleManager/OrderedSet.h"

namespace Morvek {

// A bundle as the manifest's text lists it.
struct RAssetBundle {
    std::string N;              // name
    std::string C;              // hash of its content
    int64_t B = 0;              // bytes
    std::vector<std::string> A; // assets, relative to the shared path
    std::vector<std::string> D; // bundles that it needs
    bool E = false;             // encrypted
    std::string P;              // what the paths of all its assets share

    RECORD(RAssetBundle, N, C, B, A, D, E, P)
};

// One bundle of the manifest, and how it stands with it on this device.
class AssetBundleInfo final : public Counted {
public:
    using PathExpanded = std::function<void(const std::string& inAssetPath, const std::string& inBundleName)>;

    explicit AssetBundleInfo(RAssetBundle inRecord);

    const std::string& AssetBundleName() const { return m_assetBundleName; }
    const Hash128& Hash() const { return m_hash; }
    uint32_t Byte() const { return m_byte; }
    const std::vector<std::string>& AssetPathList() const { return m_assetPathList; }
    const std::vector<std::string>& DependenciesList() const { return m_dependencyList; }
    bool IsEncrypted() const { return m_isEncryped; }
    const std::string& SharedPath() const { return m_sharedPath; } // empty once the paths are whole

    bool IsCache = false;      // present and current on the device
    bool IsNeccessary = false; // needed before the game begins
    bool IsAlwaysLoad = false;

    // Makes the paths whole, and forgets bundles that this build leaves out. For the manifest only.
    void InitializeData(const PathExpanded& inOnAssetPathExpanded, std::span<const std::string> inExcludeList);

private:
    std::string m_assetBundleName;
    Hash128 m_hash;
    uint32_t m_byte;
    std::vector<std::string> m_assetPathList;
    std::vector<std::string> m_dependencyList;
    bool m_isEncryped;
    std::string m_sharedPath;
};

struct HashOfBundleInfo {
    size_t operator()(const Shared<AssetBundleInfo>& inInfo) const { return std::hash<void*>()(inInfo.Get()); }
};
using BundleInfos = std::vector<Shared<AssetBundleInfo>>;
using BundleInfoHashSet = std::unordered_set<Shared<AssetBundleInfo>, HashOfBundleInfo>;
using BundleInfoSet = OrderedSet<Shared<AssetBundleInfo>, HashOfBundleInfo>;

}
