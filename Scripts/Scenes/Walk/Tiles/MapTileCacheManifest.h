#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Engine/Data/DateTime.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Scenes/Walk/Tiles/TileLoadArgs.h"

namespace Morvek {

// Lists the stored pictures of one style: how large they are, and when each was last looked at.
class MapTileCacheManifest final : public Counted {
public:
    struct Entry {
        int64_t FileSize = 0;
        DateTime LastAccessDate; // on the game clock, in whole seconds
        TileTextureType TextureType = TileTextureType::None;
    };

    // A missing or damaged file gives an empty one; with a damaged one the pictures of its folder go too, since nothing
    // is known of them any more.
    static Task<Shared<MapTileCacheManifest>> LoadOrCreate(std::filesystem::path inFullFilePath,
                                                           CancellationToken inToken);
    Task<> Save(CancellationToken inToken);
    bool IsSaveNeeded() const { return m_isSaveNeeded; }

    void AddEntry(const std::string& inFileName, Entry inEntry); // in the place of an older one
    const Entry* GetEntryByFileName(const std::string& inFileName) const { return m_entries.Find(inFileName); }
    bool Remove(const std::string& inFileName);
    void Clear();
    void UpdateLastAccess(const std::string& inFileName);

    int Count() const { return int(m_entries.Count()); }
    int64_t GetTotalFileSize() const;
    // None when it is empty.
    const std::pair<std::string, Entry>* GetOldestEntry() const;
    std::vector<std::string> GetExpiredFileNames(DateTime inExpireDate) const;

private:
    struct StoredEntry;
    std::filesystem::path m_fullFilePath;
    OrderedMap<std::string, Entry> m_entries;
    bool m_isSaveNeeded = true;
};

}
