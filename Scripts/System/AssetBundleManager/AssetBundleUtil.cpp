/*
 * Converts asset paths between their forms with and without the leading folder, tests bundle names
 * by prefix and deletes files and folders. DeleteDirectory tries the whole folder at once and
 * falls back on DeleteIndividualDirectory when it is still there. Nothing is stored here; the
 * number in the music's name comes from the current player's data.
 */
#include "Scripts/System/AssetBundleManager/AssetBundleUtil.h"

#include "Engine/Storage/Files.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/AssetBundleManager/AssetBundleConst.h"

namespace Morvek {

namespace {
// The slash belongs to it, so "AssetsOld/a" isn't taken for a path that has the folder already.
constexpr std::string_view ASSETS_FOLDER = "Assets/";
constexpr std::string_view BGM_PREFIX = "bgm-";
}

std::string AssetBundleUtil::ToFullAssetPath(std::string_view inAssetPath)
{
    return std::string(inAssetPath.starts_with(ASSETS_FOLDER) ? "" : ASSETS_FOLDER) + std::string(inAssetPath);
}

std::string AssetBundleUtil::ToShortAssetPath(std::string_view inAssetPath)
{
    return std::string(inAssetPath.substr(inAssetPath.starts_with(ASSETS_FOLDER) ? ASSETS_FOLDER.size() : 0));
}

std::vector<std::string> AssetBundleUtil::ToFullAssetPathList(std::span<const std::string> inAssetPathList)
{
    std::vector<std::string> paths;
    std::ranges::transform(inAssetPathList, std::back_inserter(paths), ToFullAssetPath);
    return paths;
}

bool AssetBundleUtil::IsPrefix(std::string_view inBundleName, std::span<const std::string> inPrefixList)
{
    // An empty list matches no name, while an empty prefix in the list matches every name.
    return std::ranges::any_of(inPrefixList,
                               [inBundleName](const std::string& prefix) { return inBundleName.starts_with(prefix); });
}

void AssetBundleUtil::DeleteDirectory(const std::filesystem::path& inTargetDirectoryPath)
{
    if (!Files::Exists(inTargetDirectoryPath))
        return;
    Files::Delete(inTargetDirectoryPath);
    if (Files::Exists(inTargetDirectoryPath))
        DeleteIndividualDirectory(inTargetDirectoryPath);
}

void AssetBundleUtil::DeleteIndividualDirectory(const std::filesystem::path& inTargetDirectoryPath)
{
    if (!Files::Exists(inTargetDirectoryPath))
        return;
    for (const auto& entry : std::filesystem::directory_iterator(inTargetDirectoryPath)) {
        // is_directory follows links, so a link to a folder needs the second test: it is handed to
        // Files::Delete as an entry, and what it points to isn't walked.
        if (entry.is_directory() && !entry.is_symlink())
            DeleteIndividualDirectory(entry.path());
        else
            Files::Delete(entry.path());
    }
    Files::Delete(inTargetDirectoryPath);
}

bool AssetBundleUtil::DeleteFileSafe(const std::filesystem::path& inFilePath)
{
    std::error_code ignored;
    return std::filesystem::remove(inFilePath, ignored);
}

std::string AssetBundleUtil::GetSecretaryBgmFile(bool inHasExtension)
{
    // The id is filled up to six digits: 42 gives "bgm-s-000042", which CheckIsBgmAsset accepts
    // too.
    return Format("bgm-s-{:06}{}", PlayerData::Current().secretary_bgm_id,
                  inHasExtension ? AssetBundleConst::EXTENSION : "");
}

bool AssetBundleUtil::CheckIsBgmAsset(std::string_view inAssetBundleName)
{
    return inAssetBundleName.starts_with(BGM_PREFIX);
}

}
