/*
 * Keeps the counts of each day as a JSON file named by its date. While the map is in use,
 * tryCurrentStatsSave starts a write on a worker, one at a time and with a pause after each
 * success; a day that has ended is written the same way at once. When the component goes,
 * saveCurrentStats writes directly instead.
 */
#include "Scripts/Scenes/Walk/WalkMapbox/Stats/MapboxDailyStatsLogger.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Time.h"
#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"

namespace Morvek {

VIEW(MapboxDailyStatsLogger)

namespace {

constexpr const char* EXTENSION = ".json";
// writeStats puts this in front of its text and saveCurrentStats doesn't, so LoadStats has to read
// files with and without it.
constexpr std::string_view BYTE_ORDER_MARK = "\xef\xbb\xbf";

}

std::filesystem::path MapboxDailyStatsLogger::StatsFilesFolderPath()
{
    return PersistentFolder::Path() / "MapboxStats";
}

std::filesystem::path MapboxDailyStatsLogger::pathOf(Date inDate)
{
    return StatsFilesFolderPath() / (inDate.ToYYYYMMDD() + EXTENSION);
}

std::vector<Date> MapboxDailyStatsLogger::GetSavedStatsList()
{
    std::vector<Date> dates;
    for (const std::filesystem::path& file : Files::List(StatsFilesFolderPath())) {
        if (file.extension() == EXTENSION)
            dates.push_back(Date::FromYYYYMMDD(file.stem().string()));
    }
    return dates;
}

std::optional<MapboxDailyStats> MapboxDailyStatsLogger::LoadStats(Date inDate)
{
    try {
        const std::string text = Files::ReadText(pathOf(inDate));
        return Json::Read<MapboxDailyStats>(
            text.substr(text.starts_with(BYTE_ORDER_MARK) ? BYTE_ORDER_MARK.size() : 0));
    } catch (const std::runtime_error&) {
        return {}; // missing or damaged
    }
}

bool MapboxDailyStatsLogger::DeleteStats(Date inDate)
{
    // With an error code, a failure gives false instead of an exception.
    std::error_code ignored;
    return std::filesystem::remove(pathOf(inDate), ignored);
}

void MapboxDailyStatsLogger::DeleteAllStats()
{
    std::error_code ignored;
    std::filesystem::remove_all(StatsFilesFolderPath(), ignored);
}

bool MapboxDailyStatsLogger::tryCurrentStatsSave()
{
    // A failed write leaves the time as it was, so the next count may try again at once.
    if (m_isCurrentStatsWriting || Time::Now() - m_lastCurrentStatsSaveTime < SAVE_INTERVAL_SECONDS)
        return false;
    writeCurrentStats().Forget();
    return true;
}

Task<> MapboxDailyStatsLogger::writeCurrentStats()
{
    m_isCurrentStatsWriting = true;
    // Clears the flag however the task ends; if it stayed set, no further write would begin.
    const Finally done([this] { m_isCurrentStatsWriting = false; });
    if (co_await writeStats(CurrentStats()))
        m_lastCurrentStatsSaveTime = Time::Now();
}

// Takes a copy, because the caller's counts may change or be gone while the task waits.
Task<bool> MapboxDailyStatsLogger::writeStats(MapboxDailyStats inStats)
{
    // Starts as false, and is shared so that the worker has somewhere to write even if the waiting
    // task is gone.
    const auto isWritten = std::make_shared<bool>();
    co_await RunOnWorker(
        [=, path = pathOf(inStats.Date()), text = std::string(BYTE_ORDER_MARK) + Json::Write(inStats)] {
            try {
                Files::Write(path, text);
                *isWritten = true;
            } catch (const FileError&) {
                // Counts are no reason to trouble anybody.
            }
        });
    co_return *isWritten;
}

// Called from onDestroy, so it writes on the calling thread and is done before the component is
// gone.
void MapboxDailyStatsLogger::saveCurrentStats(const MapboxDailyStats& inStats)
{
    try {
        Files::Write(pathOf(inStats.Date()), Json::Write(inStats));
    } catch (const FileError&) {
        // As above.
    }
    m_lastCurrentStatsSaveTime = Time::Now();
}

}
