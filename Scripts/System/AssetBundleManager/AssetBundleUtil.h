#pragma once

#include "Scripts/Base/Engine.h"

namespace Morvek {

// Paths of assets, names of bundles and careful deletion.
class AssetBundleUtil {
public:
    static std::string ToFullAssetPath(std::string_view inAssetPath);
    static std::string ToShortAssetPath(std::string_view inAssetPath);
    static std::vector<std::string> ToFullAssetPathList(std::span<const std::string> inAssetPathList);

    // True when the name begins with any of them.
    static bool IsPrefix(std::string_view inBundleName, std::span<const std::string> inPrefixList);

    static void DeleteDirectory(const std::filesystem::path& inTargetDirectoryPath);
    static void DeleteIndividualDirectory(const std::filesystem::path& inTargetDirectoryPath);
    // False when there was no such file, or it could not be deleted.
    static bool DeleteFileSafe(const std::filesystem::path& inFilePath);

    // The bundle of the music that the player chose for the home screen.
    static std::string GetSecretaryBgmFile(bool inHasExtension);
    static bool CheckIsBgmAsset(std::string_view inAssetBundleName);
};

}
