#pragma once

#include "Engine/Scenes/Component.h"
#include "Scripts/Scenes/Walk/WalkMapbox/Stats/MapboxEvent.h"
#include "Scripts/Scenes/Walk/WalkMapbox/Stats/MapboxStats.h"

namespace Morvek {

// Counts what the map does today. Each kind keeps the counts in a way of its own, and there is one of each at a time.
class AbstractMapboxDailyStatsChecker : public Component, public IMapboxEventListener {
    COMPONENT(AbstractMapboxDailyStatsChecker, Component)
public:
    const MapboxDailyStats& CurrentStats() const { return m_currentStats; }
    static Date DateNow(); // by the game clock

    void ResetCurrentStats() { m_currentStats = MapboxDailyStats(DateNow()); }
    // Begins anew on a new day, and tells whether it is one.
    bool CheckDateChangeAndResetCurrentStats();

    void OnWebFileSourceRequest(CanonicalTileId inTileId, const std::string& inTilesetId) override;
    void OnWebFileSourceCacheHit(CanonicalTileId inTileId, const std::string& inTilesetId, const TileCache& inCache,
                                 const TileItem& inItem) override;
    void OnWebFileSourceApiCall(CanonicalTileId inTileId, const std::string& inTilesetId,
                                const std::string& inUrl) override;
    void OnWebFileSourceApiCallDone(CanonicalTileId inTileId, const std::string& inTilesetId, const std::string& inUrl,
                                    const TileResponse& inResponse) override;
    void OnWebFileSourceCacheItemAdd(CanonicalTileId inTileId, const std::string& inTilesetId,
                                     const TileItem& inItem) override;

protected:
    static constexpr double SAVE_INTERVAL_SECONDS = 10;

    static AbstractMapboxDailyStatsChecker* instanceOf(const ComponentType& inType);
    void awake() override;
    void onDestroy() override;

    virtual void onDateChanged(const MapboxDailyStats& inOldStats) { }
    virtual void onCurrentStatsChanged(const MapboxDailyStats& inStats) = 0;
    virtual std::optional<MapboxDailyStats> loadLastStats() = 0;
    virtual void saveCurrentStats(const MapboxDailyStats& inStats) = 0;

private:
    void count(int MapboxStats::* inCounter, bool inCounts = true);

    MapboxDailyStats m_currentStats;
};

// Keeps them in the preferences, and forgets a day with its end.
class MapboxDailyStatsChecker final : public AbstractMapboxDailyStatsChecker {
    COMPONENT(MapboxDailyStatsChecker, AbstractMapboxDailyStatsChecker)
public:
    static MapboxDailyStatsChecker* Instance()
    {
        return static_cast<MapboxDailyStatsChecker*>(instanceOf(StaticType()));
    }

protected:
    void onCurrentStatsChanged(const MapboxDailyStats& inStats) override;
    std::optional<MapboxDailyStats> loadLastStats() override;
    void saveCurrentStats(const MapboxDailyStats& inStats) override;

private:
    double m_lastCurrentStateSaveTime = 0;
};

}
