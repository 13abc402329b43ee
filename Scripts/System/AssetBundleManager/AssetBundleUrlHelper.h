#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

class AssetBundleInfo;
class AssetBundleStorage;

// Addresses on the static file server.
class AssetBundleUrlHelper {
public:
    static constexpr std::string_view MAIN_MANIFEST_NAME = "MainManifest.bin";
    static constexpr std::string_view MAIN_MANIFEST_HASH_NAME = "MainManifest_Hash";

    // The folder of all platforms' bundles, and the asset version that goes with every address.
    static void Initialize(const std::string& inUrl, std::string inAssetVer);
    static std::string GetManifestFileUrl();
    static std::string GetManifestHashUrl();
    static std::string GetAssetBundleUrl(const AssetBundleInfo& inBundleInfo, const AssetBundleStorage& inStorage);

    // The server's time as addresses carry it, to pass by caches between here and there.
    static std::string ServerTimeText();

private:
    static std::string combineUrl(std::string_view inA, std::string_view inB, std::string_view inQuery = {});
};

}
