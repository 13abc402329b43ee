/*
 * Keeps the list of one folder's files in memory, and on disk as JSON. LoadOrCreate is the way in;
 * adding, removing and clearing then change the list in memory and raise the flag that asks for a
 * Save. Only the file access runs on a worker. Dates are stored as fourteen digits, and the cache
 * asks here which files are oldest or expired.
 */
#include "Scripts/Scenes/Walk/Tiles/MapTileCacheManifest.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Player/ApptimeManager.h"

namespace Morvek {

namespace {

// The stored form has no fractions of a second, so they are cut off here too and a date reads back
// unchanged.
DateTime now() { return std::chrono::floor<std::chrono::seconds>(ApptimeManager::Instance()->Now()); }

// "20261210120000"
std::string writeDate(DateTime inTime)
{
    const DateTimeParts parts(inTime);
    return Format("{:04}{:02}{:02}{:02}{:02}{:02}", parts.year, parts.month, parts.day, parts.hour, parts.minute,
                  parts.second);
}

DateTime readDate(std::string_view inText)
{
    constexpr size_t LENGTH = 14;
    // The exception makes LoadOrCreate treat the whole file as damaged. The digit check also
    // guarantees a number for each piece read below, such as 2026, 12 and 10 from 20261210120000.
    if (inText.size() != LENGTH || inText.find_first_not_of("0123456789") != std::string_view::npos)
        throw std::invalid_argument("This is no date");
    const auto part = [&](size_t begin, size_t size) { return int(*Strings::ToInteger(inText.substr(begin, size))); };
    DateTimeParts parts;
    parts.year = part(0, 4), parts.month = part(4, 2), parts.day = part(6, 2);
    parts.hour = part(8, 2), parts.minute = part(10, 2), parts.second = part(12, 2);
    return parts.Join();
}

}

// f is the file name, fs its size, l the last access and t the texture type; only these are read
// back, TextureType repeats t.
struct MapTileCacheManifest::StoredEntry {
    int TextureType = 0;
    std::string f;
    int64_t fs = 0;
    std::string l;
    int t = 0;

    RECORD(StoredEntry, TextureType, f, fs, l, t)
};

Task<Shared<MapTileCacheManifest>> MapTileCacheManifest::LoadOrCreate(std::filesystem::path inFullFilePath,
                                                                      CancellationToken inToken)
{
    const auto text = std::make_shared<std::string>();
    if (Files::Exists(inFullFilePath))
        co_await RunOnWorker([=] { *text = Files::ReadText(inFullFilePath); });
    inToken.ThrowIfCancelled();
    const auto manifest = Make<MapTileCacheManifest>();
    manifest->m_fullFilePath = inFullFilePath;
    // Missing and empty files look the same here. The flag starts raised, so the new list is
    // written at the next save.
    if (text->empty())
        co_return manifest;
    try {
        for (const StoredEntry& entry : Json::Read<std::vector<StoredEntry>>(*text))
            manifest->m_entries[entry.f] = {entry.fs, readDate(entry.l), TileTextureType(entry.t)};
    } catch (const std::exception&) {
        manifest->m_entries.Clear();
        Files::Delete(inFullFilePath.parent_path());
    }
    co_return manifest;
}

Task<> MapTileCacheManifest::Save(CancellationToken inToken)
{
    std::vector<StoredEntry> entries;
    for (const auto& [name, entry] : m_entries)
        entries.push_back(
            {int(entry.TextureType), name, entry.FileSize, writeDate(entry.LastAccessDate), int(entry.TextureType)});
    m_isSaveNeeded = false; // what changes meanwhile needs the next one
    // A write that throws raises the flag again; once it has succeeded, a cancellation below no
    // longer does.
    Finally tryAgain([this] { m_isSaveNeeded = true; });
    co_await RunOnWorker([path = m_fullFilePath, text = Json::Write(entries)] { Files::Write(path, text); });
    tryAgain.Dismiss();
    inToken.ThrowIfCancelled();
}

void MapTileCacheManifest::AddEntry(const std::string& inFileName, Entry inEntry)
{
    m_entries[inFileName] = inEntry;
    m_isSaveNeeded = true;
}

bool MapTileCacheManifest::Remove(const std::string& inFileName)
{
    const bool wasListed = m_entries.Remove(inFileName);
    m_isSaveNeeded = m_isSaveNeeded || wasListed;
    return wasListed;
}

void MapTileCacheManifest::Clear()
{
    m_entries.Clear();
    m_isSaveNeeded = true;
}

void MapTileCacheManifest::UpdateLastAccess(const std::string& inFileName)
{
    if (Entry* const entry = m_entries.Find(inFileName))
        entry->LastAccessDate = now();
}

int64_t MapTileCacheManifest::GetTotalFileSize() const
{
    int64_t size = 0;
    for (const auto& [name, entry] : m_entries)
        size += entry.FileSize;
    return size;
}

const std::pair<std::string, MapTileCacheManifest::Entry>* MapTileCacheManifest::GetOldestEntry() const
{
    // Of entries with the same second the first in the map's order wins. The pointer leads into
    // the map and ends with its entry.
    const auto oldest =
        std::ranges::min_element(m_entries, {}, [](const auto& entry) { return entry.second.LastAccessDate; });
    return oldest == m_entries.end() ? nullptr : &*oldest;
}

std::vector<std::string> MapTileCacheManifest::GetExpiredFileNames(DateTime inExpireDate) const
{
    std::vector<std::string> names;
    for (const auto& [name, entry] : m_entries) {
        // The limit itself has not expired yet. Names are copied, so the caller may remove entries
        // while going through them.
        if (entry.LastAccessDate < inExpireDate)
            names.push_back(name);
    }
    return names;
}

}
