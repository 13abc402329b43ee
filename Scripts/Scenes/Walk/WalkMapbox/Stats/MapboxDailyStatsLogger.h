#pragma once

#include "Scripts/Scenes/Walk/WalkMapbox/Stats/MapboxDailyStatsChecker.h"

namespace Morvek {

// Keeps a file for each day. The walk doesn't need it; it is for whoever wants to see how the counts grow.
class MapboxDailyStatsLogger final : public AbstractMapboxDailyStatsChecker {
    COMPONENT(MapboxDailyStatsLogger, AbstractMapboxDailyStatsChecker)
public:
    static std::filesystem::path StatsFilesFolderPath();
    static std::vector<Date> GetSavedStatsList();
    static std::optional<MapboxDailyStats> LoadStats(Date inDate);
    static bool DeleteStats(Date inDate); // false when there is none
    static void DeleteAllStats();

protected:
    void onDateChanged(const MapboxDailyStats& inOldStats) override { writeStats(inOldStats).Forget(); }
    void onCurrentStatsChanged(const MapboxDailyStats& inStats) override { tryCurrentStatsSave(); }
    std::optional<MapboxDailyStats> loadLastStats() override { return LoadStats(DateNow()); }
    void saveCurrentStats(const MapboxDailyStats& inStats) override;

private:
    static std::filesystem::path pathOf(Date inDate);
    static Task<bool> writeStats(MapboxDailyStats inStats);
    bool tryCurrentStatsSave();
    Task<> writeCurrentStats();

    bool m_isCurrentStatsWriting = false;
    double m_lastCurrentStatsSaveTime = 0;
};

}
