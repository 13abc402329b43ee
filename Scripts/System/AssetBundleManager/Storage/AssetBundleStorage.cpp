/*
 * Keeps track of which bundles lie on the device and whether they are current. A bundle counts as
 * current when its file has the manifest's size and the hash saved in the preferences equals the
 * manifest's. InitializeCacheStatus compares the folder with the manifest, passes known files to a
 * hook of the subclass and notes the rest, which DeleteUnnecessaryAssetBundles removes later.
 * After a download, RegisterBundle saves the hash. File names and preference keys both come from
 * the virtual GetAssetBundleStorageName, so a subclass that renames files changes the keys with
 * them.
 */
#include "Scripts/System/AssetBundleManager/Storage/AssetBundleStorage.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Time.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Logger/MorvekException.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/System/AssetBundleManager/AssetBundleConst.h"
#include "Scripts/System/AssetBundleManager/AssetBundleErrorCode.h"
#include "Scripts/System/AssetBundleManager/AssetBundleUtil.h"
#include "Scripts/System/Errors/ExceptionSender.h"

namespace Morvek {

namespace {
constexpr double LONGEST_STALL = 0.05; // seconds of a frame
}

AssetBundleStorage::AssetBundleStorage(Path inStorageFolderPath) : m_storageFolderPath(std::move(inStorageFolderPath))
{
    // Makes sure that the folder exists before anything lists it. Parents are created as needed,
    // and an existing folder is no error.
    createStorageDirectory();
}

void AssetBundleStorage::createStorageDirectory() const { std::filesystem::create_directories(m_storageFolderPath); }

std::string AssetBundleStorage::GetAssetBundleStorageName(const std::string& inBundleName) const
{
    // Only the last extension is replaced: a.b.c becomes a.b and the bundle extension. Without a
    // dot, rfind gives npos and substr keeps the whole name.
    return inBundleName.substr(0, inBundleName.rfind('.')) + std::string(AssetBundleConst::EXTENSION);
}

std::string AssetBundleStorage::GetAssetBundleStorageName(const AssetBundleInfo& inBundleInfo) const
{
    return GetAssetBundleStorageName(inBundleInfo.AssetBundleName());
}

AssetBundleStorage::Path AssetBundleStorage::GetAssetBundleStoragePath(const std::string& inBundleName) const
{
    return m_storageFolderPath / GetAssetBundleStorageName(inBundleName);
}

std::vector<AssetBundleStorage::Path> AssetBundleStorage::listBundleFiles() const
{
    std::vector<Path> files = Files::List(m_storageFolderPath);
    // extension() includes the leading dot, so the constant must have it too.
    std::erase_if(files, [](const Path& file) { return file.extension() != AssetBundleConst::EXTENSION; });
    return files;
}

void AssetBundleStorage::InitializeCacheStatus(const BundleDictionary& inBundleDic)
{
    // What a download left unfinished when the game was ended.
    for (const Path& file : Files::List(m_storageFolderPath)) {
        if (file.extension() == AssetBundleConst::UNFINISHED_EXTENSION)
            AssetBundleUtil::DeleteFileSafe(file);
    }
    // The files on disk carry storage names, which may differ from the names in the manifest, so
    // the dictionary is keyed anew before the lookup.
    const BundleDictionary bundles = processDictionaryIfNeeded(inBundleDic);
    for (const Path& file : listBundleFiles()) {
        if (const auto bundle = Find(bundles, file.filename()))
            onInitializeBundleCacheStatus(**bundle, file);
        else
            m_filesToDeleteList.push_back(file);
    }
}

AssetBundleStorage::BundleDictionary
AssetBundleStorage::processDictionaryIfNeeded(const BundleDictionary& inBundleDic) const
{
    BundleDictionary byFile;
    for (const auto& [name, info] : inBundleDic)
        byFile.emplace(GetAssetBundleStorageName(name), info);
    // The entries share their infos with the dictionary passed in, so a mark set through this one
    // shows there too. Should two names lead to one file, emplace keeps the first.
    return byFile;
}

// Looks at the disk instead of trusting IsCache, so it also notices a file that has vanished since
// the start.
bool AssetBundleStorage::IsAvailable(const AssetBundleInfo& inBundleInfo) const
{
    const Path path = GetAssetBundleStoragePath(inBundleInfo.AssetBundleName());
    std::error_code failure;
    const uintmax_t size = std::filesystem::file_size(path, failure);
    // A missing file is an ordinary answer, namely false. Any other failure says nothing about the
    // bundle and is thrown, with the bundle's details added.
    if (failure && failure != std::errc::no_such_file_or_directory) {
        ExceptionMessage message = ExceptionMessage::Create(
            AssetBundleErrorCode::STORAGE_NOT_READ,
            std::make_exception_ptr(FileError("measure", path, failure.value())), "AssetBundleStorage");
        ExceptionSender::Throw(message.AddRange(GetAssetBundleExceptionInfo(&inBundleInfo)).AsAssetBundleException());
    }
    // On failure the size is meaningless, so that is tested first. A hash that isn't there
    // compares unequal to any hash.
    return !failure && size == inBundleInfo.Byte()
        && getSavedBundleHash(inBundleInfo.AssetBundleName()) == inBundleInfo.Hash();
}

void AssetBundleStorage::RegisterBundle(AssetBundleInfo& inBundleInfo)
{
    // Saved only once the file is whole. If the game ends before this, the file lacks its matching
    // hash and isn't taken for current.
    saveBundleHash(inBundleInfo);
    inBundleInfo.IsCache = true;
}

Task<> AssetBundleStorage::DeleteUnnecessaryAssetBundles(CancellationToken inToken)
{
    if (m_filesToDeleteList.empty())
        co_return;
    // Takes copies of the list and the token, so the worker thread touches no member of this
    // object.
    const auto deleteFiles = [files = m_filesToDeleteList, inToken] {
        for (const Path& file : files) {
            if (inToken.IsCancelled())
                return;
            AssetBundleUtil::DeleteFileSafe(file);
        }
    };
    Task<> deletion;
    // In a browser the files are deleted right here, without a worker, and the task stays empty.
    if (DeviceData::IsPlatformWebGL())
        deleteFiles();
    else
        deletion = RunOnWorker(deleteFiles);
    for (const Path& file : std::vector(m_filesToDeleteList)) {
        // The file name is the very key under which saveBundleHash stored the hash. Preferences
        // are handled here and not on the worker.
        SaveUtill::Delete(file.filename().native());
        // Deleting many keys would freeze the picture, so the rest waits for the next frame once
        // this one has taken more than 0.05 seconds.
        if (Time::SpentInFrame() > LONGEST_STALL)
            co_await NextFrame(inToken);
    }
    // The list is cleared only after the worker has finished. If a wait above is cancelled, it
    // stays filled for the next call.
    co_await deletion;
    m_filesToDeleteList.clear();
}

void AssetBundleStorage::DeleteCorruptedFile(AssetBundleInfo& inAssetBundleInfo)
{
    const std::string& name = inAssetBundleInfo.AssetBundleName();
    // The file goes before its hash. If the game ends in between, a hash without a file remains,
    // and IsAvailable rejects that.
    Files::Delete(GetAssetBundleStoragePath(name));
    if (!hasSavedBundleHash(name))
        return;
    deleteSavedBundleHash(name);
    inAssetBundleInfo.IsCache = false;
}

ExceptionMessage::Entries AssetBundleStorage::GetAssetBundleExceptionInfo(const AssetBundleInfo* inInfo) const
{
    if (!inInfo)
        return {};
    const Path path = GetAssetBundleStoragePath(inInfo->AssetBundleName());
    // A missing hash appears in the report as a default Hash128.
    const std::optional<Hash128> saved = getSavedBundleHash(inInfo->AssetBundleName());
    std::error_code failure;
    // The overload with an error code doesn't throw, which matters here: this runs while another
    // error is being reported.
    const uintmax_t size = std::filesystem::file_size(path, failure);
    return {
        {"Hash",
         Format("Manifest Hash:{}, PlayerPref Hash:{}", inInfo->Hash().ToString(),
                saved.value_or(Hash128()).ToString())},
        {"File.Exist", Files::Exists(path)},
        {"FileInfo.Exists", !failure},
        {"Byte", Format("FileByte: {}, ManifestByte: {}", failure ? 0 : size, inInfo->Byte())},
        {"IsCache", inInfo->IsCache},
    };
}

void AssetBundleStorage::saveBundleHash(const AssetBundleInfo& inBundleInfo) const
{
    SaveUtill::SetString(GetAssetBundleStorageName(inBundleInfo), inBundleInfo.Hash().ToString());
}

std::optional<Hash128> AssetBundleStorage::getSavedBundleHash(const std::string& inBundleName) const
{
    return Hash128::Parse(SaveUtill::GetString(GetAssetBundleStorageName(inBundleName), {}));
}

bool AssetBundleStorage::hasSavedBundleHash(const std::string& inBundleName) const
{
    return SaveUtill::HasKey(GetAssetBundleStorageName(inBundleName));
}

void AssetBundleStorage::deleteSavedBundleHash(const std::string& inBundleName) const
{
    SaveUtill::Delete(GetAssetBundleStorageName(inBundleName));
}

}
