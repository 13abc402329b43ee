/*
 * Checks and clears the bundle folder on phones. The base class calls
 * onInitializeBundleCacheStatus for each file that the manifest knows, and size and hash decide
 * whether it is marked as cached. ClearAll deletes the bundles with progress, then subfolders, and
 * last the manifest's copy and hash.
 */
#include "Scripts/System/AssetBundleManager/Storage/AssetBundleStorageSP.h"

#include "Engine/Storage/Files.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/System/AssetBundleManager/AssetBundleUtil.h"

namespace Morvek {

void AssetBundleStorageSP::onInitializeBundleCacheStatus(AssetBundleInfo& inBundleInfo, const Path& inFile) const
{
    if (std::filesystem::file_size(inFile) == inBundleInfo.Byte()
        && getSavedBundleHash(inBundleInfo.AssetBundleName()) == inBundleInfo.Hash())
        inBundleInfo.IsCache = true;
}

Task<> AssetBundleStorageSP::ClearAll(Borrowed<AssetBundleManagerProgress> inProgress, CancellationToken inToken,
                                      AssetBundleManagerProgress::Callback inProgressCallback)
{
    // Somebody else may delete the folder, even while this goes on.
    const auto checkFolder = [this] {
        if (!Files::Exists(StorageFolderPath()))
            throw FileError("clear", StorageFolderPath() / "", ENOENT);
    };
    checkFolder();
    const std::vector<Path> files = listBundleFiles();
    inProgress->StartProgress(int(files.size()), std::move(inProgressCallback));
    // Pauses about a hundred times however many files there are: 1000 files give a step of 10.
    // Below 100 the division gives 0, so max makes it 1 and avoids a modulo by zero.
    const size_t step = std::max<size_t>(files.size() / 100, 1);
    for (size_t i = 0; i < files.size(); ++i) {
        Files::Delete(files[i]);
        inProgress->ToNext();
        if (i % step == 0)
            co_await NextFrame(inToken);
    }
    // The folder may have gone during the pauses, and this reports it as the same error as at the
    // start.
    checkFolder();
    for (const auto& entry : std::filesystem::directory_iterator(StorageFolderPath())) {
        if (entry.is_directory())
            AssetBundleUtil::DeleteDirectory(entry.path());
    }
    Files::Delete(StorageFolderPath() / MANIFEST_COPY_NAME);
    SaveUtill::Delete(MANIFEST_HASH_KEY);
    inProgress->Complete();
}

}
