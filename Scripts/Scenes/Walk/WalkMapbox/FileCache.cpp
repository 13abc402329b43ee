#include "Scripts/Scenes/Walk/WalkMapbox/FileCache.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Static.h"
#include "Engine/Core/Time.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Crypto/Zlib.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"

#include <fcntl.h>
#include <latch>
#include <sys/stat.h>

namespace Morvek {

namespace {

using Path = std::filesystem::path;
using Moment = std::chrono::system_clock::time_point;

constexpr float SHRUNK_PART = 0.9f; // of the limit is left after tidying up
constexpr std::chrono::milliseconds PATIENCE {50};

Static<FileCache*> s_openCache(nullptr);

Path rootPath() { return PersistentFolder::Path() / "MapCache"; }

Moment toMoment(const timespec& inTime)
{
    return Moment(std::chrono::duration_cast<Moment::duration>(std::chrono::seconds(inTime.tv_sec)
                                                               + std::chrono::nanoseconds(inTime.tv_nsec)));
}

std::vector<std::filesystem::directory_entry> filesBelow(const Path& inFolder)
{
    std::vector<std::filesystem::directory_entry> files;
    std::error_code error;
    for (std::filesystem::recursive_directory_iterator each(inFolder, error), end; each != end; each.increment(error)) {
        if (each->is_regular_file(error))
            files.push_back(*each);
    }
    return files;
}

int64_t sizeOf(const Path& inFile)
{
    std::error_code error;
    const auto size = std::filesystem::file_size(inFile, error);
    return error ? 0 : int64_t(size);
}

// When the file was used last. Disks don't note it by themselves: each hit does.
Moment lastAccess(const Path& inFile)
{
    struct stat status {};
    return stat(inFile.c_str(), &status) == 0 ? toMoment(status.st_atim) : Moment();
}

void noteAccess(const Path& inFile)
{
    const timespec times[] {{.tv_nsec = UTIME_NOW}, {.tv_nsec = UTIME_OMIT}};
    utimensat(AT_FDCWD, inFile.c_str(), times, 0);
}

}

struct FileCache::Files {
    Files(uint32_t inMaxCacheSize, bool inCompressCache, int inProcessParallelCount)
        : root(rootPath()), maxCacheSize(inMaxCacheSize), isCompressed(inCompressCache), slots(inProcessParallelCount)
    {
    }

    // What earlier walks have left. Everything that changes or tells the totals waits for it.
    void CountAll()
    {
        for (const auto& file : filesBelow(root))
            note(1, sizeOf(file));
        isCounted.count_down();
    }

    Path PathOf(const std::string& inTilesetId, CanonicalTileId inTileId) const
    {
        return FolderOf(inTilesetId) / std::to_string(inTileId.z) / Format("{}_{}", inTileId.x, inTileId.y);
    }
    Path FolderOf(const std::string& inTilesetId) const
    {
        return root / Md5::HexOf({reinterpret_cast<const uint8_t*>(inTilesetId.data()), inTilesetId.size()});
    }

    // False when there was nothing to do.
    bool Write(const Path& inPath, const Bytes& inData, bool inReplaceIfExists, const CancellationToken& inToken);
    std::optional<TileItem> Read(const Path& inPath);
    void Shrink(const CancellationToken& inToken);

    // While somebody works on a file, others who want it wait.
    class FileLock;

    void note(int inCount, int64_t inSize)
    {
        const std::scoped_lock lock(totalMutex);
        count += inCount;
        size += inSize;
    }
    bool takeSlot(const CancellationToken& inToken)
    {
        while (!inToken.IsCancelled()) {
            if (slots.try_acquire_for(PATIENCE))
                return true;
        }
        return false;
    }
    std::vector<Path> oldestFiles(size_t inCount, const CancellationToken& inToken) const;
    void remove(const Path& inPath);

    const Path root;
    std::atomic<uint32_t> maxCacheSize;
    const bool isCompressed;
    std::counting_semaphore<> slots;

    std::mutex lockedMutex;
    std::map<Path, std::shared_ptr<std::mutex>> lockedFiles;

    std::latch isCounted {1};
    std::mutex totalMutex;
    int count = 0;
    int64_t size = 0;

    std::mutex shrinkMutex;
    bool isShrinking = false;
};

class FileCache::Files::FileLock {
public:
    FileLock(Files& inFiles, Path inPath) : m_files(inFiles), m_path(std::move(inPath))
    {
        {
            const std::scoped_lock lock(m_files.lockedMutex);
            std::shared_ptr<std::mutex>& mutex = m_files.lockedFiles[m_path];
            if (!mutex)
                mutex = std::make_shared<std::mutex>();
            m_mutex = mutex;
        }
        m_mutex->lock();
    }
    FileLock(const FileLock&) = delete;
    ~FileLock()
    {
        m_mutex->unlock();
        const std::scoped_lock lock(m_files.lockedMutex);
        m_mutex.reset();
        const auto entry = m_files.lockedFiles.find(m_path);
        if (entry->second.use_count() == 1)
            m_files.lockedFiles.erase(entry);
    }

private:
    Files& m_files;
    const Path m_path;
    std::shared_ptr<std::mutex> m_mutex;
};

bool FileCache::Files::Write(const Path& inPath, const Bytes& inData, bool inReplaceIfExists,
                             const CancellationToken& inToken)
{
    isCounted.wait();
    if (!takeSlot(inToken))
        return false;
    const Finally release([this] { slots.release(); });
    const FileLock lock(*this, inPath);
    const bool isThere = Engine::Files::Exists(inPath);
    if (isThere && !inReplaceIfExists)
        return false;
    const int64_t oldSize = isThere ? sizeOf(inPath) : 0;
    const Bytes packed = isCompressed ? Zlib::Deflate(inData, Zlib::Wrapping::None) : inData;
    Engine::Files::Write(inPath, packed);
    note(isThere ? 0 : 1, int64_t(packed.size()) - oldSize);
    return true;
}

std::optional<TileItem> FileCache::Files::Read(const Path& inPath)
{
    const FileLock lock(*this, inPath);
    struct stat status {};
    if (stat(inPath.c_str(), &status) != 0)
        return {};
    const Moment written = toMoment(status.st_mtim);
    if (Time::Wall() - written >= CACHE_EXPIRE_DATE)
        return {}; // the next download takes its place
    try {
        Bytes data = Engine::Files::Read(inPath);
        if (isCompressed)
            data = Zlib::InflateUnwrapped(data);
        noteAccess(inPath);
        return TileItem {std::make_shared<const Bytes>(std::move(data)), written, {}, written};
    } catch (const std::runtime_error&) {
        return {}; // damaged, or gone meanwhile
    }
}

void FileCache::Files::Shrink(const CancellationToken& inToken)
{
    const Finally done([this] {
        const std::scoped_lock lock(shrinkMutex);
        isShrinking = false;
    });
    if (!takeSlot(inToken))
        return;
    const Finally release([this] { slots.release(); });
    int surplus = 0;
    {
        const std::scoped_lock lock(totalMutex);
        surplus = count - int(float(maxCacheSize) * SHRUNK_PART);
    }
    if (surplus <= 0)
        return;
    for (const Path& path : oldestFiles(size_t(surplus), inToken)) {
        remove(path);
        if (inToken.IsCancelled())
            return;
    }
}

std::vector<Path> FileCache::Files::oldestFiles(size_t inCount, const CancellationToken& inToken) const
{
    std::multimap<Moment, Path> oldest;
    for (const auto& file : filesBelow(root)) {
        oldest.emplace(lastAccess(file), file);
        if (oldest.size() > inCount)
            oldest.erase(std::prev(oldest.end()));
        if (inToken.IsCancelled())
            return {};
    }
    std::vector<Path> paths;
    for (const auto& [time, path] : oldest)
        paths.push_back(path);
    return paths;
}

void FileCache::Files::remove(const Path& inPath)
{
    const FileLock lock(*this, inPath);
    const int64_t oldSize = sizeOf(inPath);
    std::error_code error;
    if (std::filesystem::remove(inPath, error))
        note(-1, -oldSize);
}

FileCache::FileCache(std::optional<uint32_t> inMaxTileCount, bool inCompressCache, int inProcessParallelCount)
    : m_files(std::make_shared<Files>(inMaxTileCount.value_or(DEFAULT_MAX_TILE_COUNT), inCompressCache,
                                      inProcessParallelCount))
{
    *s_openCache = this;
    // Thousands of files take a while, and the walk begins meanwhile.
    RunOnWorker([files = m_files] { files->CountAll(); }).Forget();
}

FileCache::~FileCache()
{
    m_cancellationTokenSource.Cancel();
    if (*s_openCache == this)
        *s_openCache = nullptr;
}

void FileCache::Add(const std::string& inTilesetId, CanonicalTileId inTileId, const TileItem& inItem,
                    bool inReplaceIfExists)
{
    const auto write = [files = m_files, path = m_files->PathOf(inTilesetId, inTileId), data = inItem.data,
                        inReplaceIfExists, token = m_cancellationTokenSource.Token()] {
        try {
            if (!files->Write(path, *data, inReplaceIfExists, token))
                return;
        } catch (const std::runtime_error&) {
            // A full disk, say: the tile will be downloaded again.
        }
        {
            const std::scoped_lock lock(files->shrinkMutex, files->totalMutex);
            if (files->isShrinking || int64_t(files->maxCacheSize) >= files->count)
                return;
            files->isShrinking = true;
        }
        files->Shrink(token);
    };
    RunOnWorker(write).Forget();
}

std::optional<TileItem> FileCache::Get(const std::string& inTilesetId, CanonicalTileId inTileId)
{
    return m_files->Read(m_files->PathOf(inTilesetId, inTileId));
}

uint32_t FileCache::MaxCacheSize() const { return m_files->maxCacheSize; }
void FileCache::SetMaxCacheSize(uint32_t inMaxTileCount) { m_files->maxCacheSize = inMaxTileCount; }

void FileCache::Clear()
{
    m_files->isCounted.wait();
    std::error_code error;
    std::filesystem::remove_all(m_files->root, error);
    if (error)
        return;
    const std::scoped_lock lock(m_files->totalMutex);
    m_files->count = 0;
    m_files->size = 0;
}

void FileCache::Clear(const std::string& inTilesetId)
{
    m_files->isCounted.wait();
    const Path folder = m_files->FolderOf(inTilesetId);
    int count = 0;
    int64_t size = 0;
    for (const auto& file : filesBelow(folder)) {
        ++count;
        size += sizeOf(file);
    }
    std::error_code error;
    std::filesystem::remove_all(folder, error);
    if (!error)
        m_files->note(-count, -size);
}

void FileCache::ClearCacheFiles()
{
    if (*s_openCache)
        return (*s_openCache)->Clear();
    std::error_code ignored; // what can't be deleted now is old map, nothing else
    std::filesystem::remove_all(rootPath(), ignored);
}

int FileCache::CacheFileTotalCount() const
{
    m_files->isCounted.wait();
    const std::scoped_lock lock(m_files->totalMutex);
    return m_files->count;
}

int64_t FileCache::CacheFileTotalSize() const
{
    m_files->isCounted.wait();
    const std::scoped_lock lock(m_files->totalMutex);
    return m_files->size;
}

}
