/*
 * Shows the tile counts of the running day or of a saved one. Enabling the view and deleting the
 * statistics both rebuild the list of days and return to today. Choosing a saved day loads its
 * counts once, while today's are read from the logger on every update, so they keep moving. The
 * file cache's view writes placeholders.
 */
#include "Scripts/Debug/Walk/MapboxSdkInfo.h"

#include "Engine/Scenes/Scenes.h"
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Scenes/Walk/WalkMapbox/Stats/MapboxDailyStatsLogger.h"
#include "Scripts/Widgets/Dropdown/MorvekDropdown.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(MapboxSdkInfo, m_statsListDropdown, m_resetCurrentStatsButton, m_deleteAllStatsButton, m_statsText)
VIEW(FileCacheInfo, m_cacheFileCountText, m_cacheFileSizeText, m_semaphoreCountText)

namespace {

// Searched anew on each call and null when no scene holds a logger, so callers have to test it.
MapboxDailyStatsLogger* logger()
{
    const auto found = Scenes::FindComponents<MapboxDailyStatsLogger>();
    return found.empty() ? nullptr : found.front();
}

std::string describe(const MapboxStats& inStats)
{
    return Format("[Tile]\nRequestCount : {}\nApiCallCount : {}\nApiCallErrorCount : {}\nMemCacheHitCount : {}\n"
                  "FileCacheHitCount : {}\n",
                  inStats.m_tileRequestCount, inStats.m_tileApiCallCount, inStats.m_tileApiCallErrorCount,
                  inStats.m_tileMemoryCacheHitCount, inStats.m_tileFileCacheHitCount);
}

}

void MapboxSdkInfo::awake()
{
    answer(m_statsListDropdown->SelectedCategoryObservable(),
           [this](const MorvekDropdown::Selection& selection) { choose(selection.CategoryId); });
    answer(m_resetCurrentStatsButton, [] {
        if (MapboxDailyStatsLogger* const today = logger())
            today->ResetCurrentStats();
    });
    // The list has to be rebuilt after the deletion, or it would still offer days that are gone.
    answer(m_deleteAllStatsButton, [this] {
        MapboxDailyStatsLogger::DeleteAllStats();
        listDates();
    });
}

void MapboxSdkInfo::listDates()
{
    m_statsDateList = MapboxDailyStatsLogger::GetSavedStatsList();
    std::ranges::sort(m_statsDateList, std::greater());
    // Today takes id 0, so a saved day's id is its index in m_statsDateList plus one. With two
    // saved days the ids are 1 and 2, and choose(2) reads index 1.
    DropdownData days {.CategoryDataList = {{"本日", 0}}};
    for (const Date& date : m_statsDateList)
        days.CategoryDataList.push_back({date.ToString(), int(days.CategoryDataList.size())});
    m_statsListDropdown->Initialize({days});
    m_statsListDropdown->SetSelectCategory(0, 0);
    // Called directly, so that the choice is cleared whether or not the dropdown reports the
    // selection made above.
    choose(0);
}

void MapboxSdkInfo::choose(int inIndex)
{
    // No selection means today to update(), so id 0 needs nothing more than this reset.
    m_selectingStats.reset();
    if (inIndex <= 0)
        return;
    const Date date = m_statsDateList.at(size_t(inIndex - 1));
    // A day that can't be loaded gets a new MapboxDailyStats for its date, so that today's counts
    // don't appear under it.
    m_selectingStats = MapboxDailyStatsLogger::LoadStats(date).value_or(MapboxDailyStats(date));
}

void MapboxSdkInfo::update()
{
    const MapboxDailyStatsLogger* const today = logger();
    if (m_selectingStats)
        m_statsText->SetText(describe(*m_selectingStats));
    else
        m_statsText->SetText(today ? describe(today->CurrentStats()) : "-Not available-");
}

void FileCacheInfo::update()
{
    for (const Ref<MorvekText>& text : {m_cacheFileCountText, m_cacheFileSizeText, m_semaphoreCountText})
        text->SetText("--");
}

}
