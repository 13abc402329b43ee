/*
 * Holds tile pictures in one folder per style under a common root, each with its own manifest, and
 * hands out shared references to them. Initialize must have run first, since it fills the list of
 * manifests that lookups index by time of day. Get finds or makes a reference: a listed file is
 * read from disk, anything else is announced for download, and the bytes come back through Add.
 * File and manifest entry are deleted together, by age, by total size or when a file can't be
 * read. Changes to the manifests reach the disk with SaveManifestsIfNeeded.
 */
#include "Scripts/Scenes/Walk/Tiles/MapTileTextureCache.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Base/Utility/FileUtil.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/System/Storage/NativeFileReader.h"

namespace Morvek {

namespace {

constexpr const char* DIR_NAME = "TileCache";
constexpr const char* MANIFEST_FILENAME = "manifest";
constexpr const char* VERSION_KEY = "MapTileTextureCache:Version"; // the walk's own map has another one
// In 64 bits, so that 4096 MB becomes 4294967296 bytes, more than 32 bits hold.
constexpr int64_t MEGABYTE_MULTIPLIER = 1 << 20;

}

MapTileTextureCache::MapTileTextureCache(int inCacheMaxSizeMB, int inCacheExpireDays)
    : m_cachePath(PersistentFolder::Path() / DIR_NAME), m_cacheMaxSize(inCacheMaxSizeMB * MEGABYTE_MULTIPLIER),
      m_cacheExpirePeriod(inCacheExpireDays)
{
}

Task<> MapTileTextureCache::Initialize(int inCacheVersion, CancellationToken inToken)
{
    std::filesystem::create_directories(m_cachePath);
    // The order of STYLES is that of TimeOfDay, so a position in m_manifests serves as both.
    for (const char* const style : TileConst::STYLES)
        m_manifests.push_back(
            co_await MapTileCacheManifest::LoadOrCreate(m_cachePath / style / MANIFEST_FILENAME, inToken));
    // Without a stored number version 1 is assumed. Clear needs the manifests loaded above.
    if (SaveUtill::GetInt(VERSION_KEY, 1) != inCacheVersion) {
        Clear();
        SaveUtill::SetInt(VERSION_KEY, inCacheVersion);
    }
    deleteExpired();
    deleteUntilMaxSize();
    deleteUnlistedFiles();
}

std::filesystem::path MapTileTextureCache::fileOf(const TileLoadArgs& inTileArgs) const
{
    return m_cachePath / TileConst::TimeOfDayToStyle(inTileArgs.Time) / inTileArgs.FileName();
}

Shared<TileTextureReference> MapTileTextureCache::Get(const TileLoadArgs& inTileArgs)
{
    // Makes an empty slot for a new tile, so later calls for it share the reference put there
    // instead of starting another load.
    Shared<TileTextureReference>& reference = m_references[inTileArgs];
    if (!reference) {
        reference = Make<TileTextureReference>(inTileArgs, Shared<ITextureReferenceHandler>(this));
        if (manifestOf(inTileArgs).GetEntryByFileName(inTileArgs.FileName()))
            loadTexture(reference).Forget();
        else
            m_needsDownload.Send(Shared(reference));
    }
    return reference->Use();
}

// A file that is no picture any more is downloaded again.
Task<> MapTileTextureCache::loadTexture(Shared<TileTextureReference> inReference)
{
    const TileLoadArgs args = inReference->TileArgs;
    // A copy, since the manifest may change while the file is being read.
    const MapTileCacheManifest::Entry entry = *manifestOf(args).GetEntryByFileName(args.FileName());
    const Ref<Texture> texture = co_await readTexture(fileOf(args), entry);
    if (texture) {
        inReference->SetComplete(texture);
        co_return;
    }
    // The entry goes with the file, so that a later Get asks for a download instead of reading it
    // again.
    deleteFile(size_t(args.Time), args.FileName());
    if (inReference->IsLoading())
        m_needsDownload.Send(inReference);
}

Task<Ref<Texture>> MapTileTextureCache::readTexture(std::filesystem::path inFile, MapTileCacheManifest::Entry inEntry)
{
    if (inEntry.TextureType == TileTextureType::Astc)
        co_return co_await NativeFileReader::Instance()->ReadTexture(inEntry.FileSize, TextureReadArgs::Astc(inFile),
                                                                     {});
    // Shared with the worker, which fills it; it stays empty when the type is None, the size
    // differs or the file is gone, and the result is then no texture.
    const auto picture = std::make_shared<std::optional<Picture>>();
    if (inEntry.TextureType == TileTextureType::Png) {
        co_await RunOnWorker([=] {
            try {
                const Bytes bytes = Files::Read(inFile);
                if (int64_t(bytes.size()) == inEntry.FileSize)
                    *picture = Picture::Decode(bytes);
            } catch (const FileError&) {
                // Gone: as if it had never been there.
            }
        });
    }
    co_return *picture ? Ref(new Texture(std::move(**picture))) : Ref<Texture>();
}

Task<> MapTileTextureCache::Add(TileLoadArgs inTileArgs, Bytes inData, TileTextureType inTextureType,
                                CancellationToken inToken)
{
    inToken.ThrowIfCancelled(); // afterwards there is a file, which has to be listed
    const int64_t size = int64_t(inData.size());
    co_await RunOnWorker([path = fileOf(inTileArgs), data = std::move(inData)] { Files::Write(path, data); });
    const DateTime now = std::chrono::floor<std::chrono::seconds>(ApptimeManager::Instance()->Now());
    // Listed only once the write has succeeded; a failed one throws and leaves no entry.
    manifestOf(inTileArgs).AddEntry(inTileArgs.FileName(), {size, now, inTextureType});
    deleteUntilMaxSize();
}

void MapTileTextureCache::deleteFile(size_t inStyle, const std::string& inFileName)
{
    // A file that is already gone must not keep its entry from being removed.
    std::error_code ignored;
    std::filesystem::remove(m_cachePath / TileConst::STYLES[inStyle] / inFileName, ignored);
    m_manifests[inStyle]->Remove(inFileName);
}

void MapTileTextureCache::deleteExpired()
{
    const DateTime oldest = ApptimeManager::Instance()->Now() - m_cacheExpirePeriod;
    for (size_t style = 0; style < m_manifests.size(); ++style) {
        for (const std::string& name : m_manifests[style]->GetExpiredFileNames(oldest))
            deleteFile(style, name);
    }
}

void MapTileTextureCache::deleteUntilMaxSize()
{
    // Takes away one entry a round, the oldest of all styles. With a limit of 100 bytes and files
    // of 60 and 50, the older goes and the other fits.
    while (totalSize() > m_cacheMaxSize) {
        std::optional<size_t> oldest;
        for (size_t style = 0; style < m_manifests.size(); ++style) {
            const auto* const entry = m_manifests[style]->GetOldestEntry();
            if (entry
                && (!oldest
                    || entry->second.LastAccessDate < m_manifests[*oldest]->GetOldestEntry()->second.LastAccessDate))
                oldest = style;
        }
        // The name is copied because it lives in the entry that deleteFile removes.
        deleteFile(*oldest, std::string(m_manifests[*oldest]->GetOldestEntry()->first));
    }
}

// Of writes that were interrupted, and of those after which no manifest was saved.
void MapTileTextureCache::deleteUnlistedFiles() const
{
    for (size_t style = 0; style < m_manifests.size(); ++style) {
        for (const std::filesystem::path& file : Files::List(m_cachePath / TileConst::STYLES[style])) {
            if (file.filename() != MANIFEST_FILENAME
                && !m_manifests[style]->GetEntryByFileName(file.filename().string()))
                Files::Delete(file);
        }
    }
}

int64_t MapTileTextureCache::totalSize() const
{
    int64_t size = 0;
    for (const Shared<MapTileCacheManifest>& manifest : m_manifests)
        size += manifest->GetTotalFileSize();
    return size;
}

Task<> MapTileTextureCache::SaveManifestsIfNeeded(CancellationToken inToken)
{
    // A copy keeps the manifests alive and the loop valid while it waits for each save.
    for (const Shared<MapTileCacheManifest>& manifest : std::vector(m_manifests)) {
        if (manifest->IsSaveNeeded())
            co_await manifest->Save(inToken);
    }
}

void MapTileTextureCache::Clear()
{
    // The manifest files stay; their emptied lists are written with the next save.
    for (size_t style = 0; style < m_manifests.size(); ++style) {
        for (const std::filesystem::path& file : Files::List(m_cachePath / TileConst::STYLES[style])) {
            if (file.filename() != MANIFEST_FILENAME)
                Files::Delete(file);
        }
        m_manifests[style]->Clear();
    }
}

std::string MapTileTextureCache::GetInfoString() const
{
    if (!Files::Exists(m_cachePath))
        return "キャッシュフォルダが存在していません";
    int count = 0;
    for (const Shared<MapTileCacheManifest>& manifest : m_manifests)
        count += manifest->Count();
    return Format("キャッシュファイル数: {}\n合計容量: {}（最大：{}）", count,
                  FileUtil::GetSizeString(totalSize(), {}, 2), FileUtil::GetSizeString(m_cacheMaxSize, {}, 2));
}

// Lets go of the references in memory; the files stay for the next start.
void MapTileTextureCache::Dispose() { m_references.clear(); }

void MapTileTextureCache::Release(TileTextureReference& inReference)
{
    const auto found = m_references.find(inReference.TileArgs);
    // By now another reference may stand for the same tile, for instance after Dispose, and must
    // not be removed in place of this one.
    if (found != m_references.end() && found->second.Get() == &inReference && !inReference.IsValid())
        m_references.erase(found);
}

void MapTileTextureCache::UpdateLastAccess(const TileTextureReference& inReference)
{
    manifestOf(inReference.TileArgs).UpdateLastAccess(inReference.TileArgs.FileName());
}

}
