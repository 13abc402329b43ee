#pragma once

namespace Morvek {

// What an AssetBundleException tells beyond its kind. Failures of the platform bring codes of their own.
struct AssetBundleErrorCode {
    static constexpr int ASSET_IN_NO_BUNDLE = 2;
    static constexpr int ACCESS_DENIED = 9;
    static constexpr int FOLDER_MISSING = 10;
    static constexpr int BUNDLE_NOT_OPENED = 16;
    static constexpr int BUNDLE_NOT_LOADED = 17;
    static constexpr int HTTP_ERROR = 18;
    static constexpr int DOWNLOAD_FAILED = 21;
    static constexpr int STORAGE_NOT_READ = 22;
    static constexpr int ALWAYS_LOADED_BUNDLE_NOT_LOADED = 26;
};

}
