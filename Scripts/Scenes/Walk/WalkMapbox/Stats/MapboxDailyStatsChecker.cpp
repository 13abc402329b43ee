/*
 * Counts tile events for the current day and leaves the keeping of the counts to derived classes.
 * From awake to onDestroy an instance listens to MapboxEvent; each event first checks the date,
 * then most go through count, which adds one and tells the derived class. MapboxDailyStatsChecker
 * answers by writing JSON to the preferences now and then, and once more at the end.
 */
#include "Scripts/Scenes/Walk/WalkMapbox/Stats/MapboxDailyStatsChecker.h"

#include "Engine/Core/Static.h"
#include "Engine/Core/Time.h"
#include "Engine/Data/Json.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Scenes/Walk/WalkMapbox/FileCache.h"

namespace Morvek {

VIEW(AbstractMapboxDailyStatsChecker)
VIEW(MapboxDailyStatsChecker)

namespace {

constexpr const char* SAVEKEY = "VYR.Game.Morvek.Scenes.Walk.MapboxStats";
// Keyed by the exact type, so the two kinds of checker can run side by side.
Static<std::map<const ComponentType*, Ref<AbstractMapboxDailyStatsChecker>>> s_instances;

}

AbstractMapboxDailyStatsChecker* AbstractMapboxDailyStatsChecker::instanceOf(const ComponentType& inType)
{
    return (*s_instances)[&inType].Get();
}

Date AbstractMapboxDailyStatsChecker::DateNow() { return Date(ApptimeManager::Instance()->Now()); }

void AbstractMapboxDailyStatsChecker::awake()
{
    // Thrown before the second instance is entered or listens, so the first one goes on
    // undisturbed.
    if (instanceOf(GetType()))
        throw std::logic_error(Format("Only one instance of {} is allowed.", GetType().name));
    (*s_instances)[&GetType()] = this;
    MapboxEvent::Instance().AddListener(*this);
    // What is loaded may be from an earlier day. The first event then notices the date and passes
    // it to onDateChanged.
    m_currentStats = loadLastStats().value_or(MapboxDailyStats(DateNow()));
}

void AbstractMapboxDailyStatsChecker::onDestroy()
{
    MapboxEvent::Instance().RemoveListener(*this);
    // An instance refused in awake must neither remove the entry of the working one nor save its
    // own empty counts over the real ones.
    if ((*s_instances)[&GetType()] != this)
        return; // it never counted
    s_instances->erase(&GetType());
    saveCurrentStats(m_currentStats);
}

bool AbstractMapboxDailyStatsChecker::CheckDateChangeAndResetCurrentStats()
{
    if (m_currentStats.Date() == DateNow())
        return false;
    // The new day is in place before onDateChanged runs, which gets the old counts as its
    // argument.
    onDateChanged(std::exchange(m_currentStats, MapboxDailyStats(DateNow())));
    return true;
}

// With inCounts false nothing is added, but the date is still checked and the derived class is
// still told.
void AbstractMapboxDailyStatsChecker::count(int MapboxStats::* inCounter, bool inCounts)
{
    CheckDateChangeAndResetCurrentStats();
    m_currentStats.*inCounter += inCounts ? 1 : 0;
    onCurrentStatsChanged(m_currentStats);
}

void AbstractMapboxDailyStatsChecker::OnWebFileSourceRequest(CanonicalTileId, const std::string&)
{
    count(&MapboxStats::m_tileRequestCount);
}

void AbstractMapboxDailyStatsChecker::OnWebFileSourceCacheHit(CanonicalTileId, const std::string&,
                                                              const TileCache& inCache, const TileItem&)
{
    // A cache that is neither of the two kinds adds to no counter, as the second cast then gives
    // null.
    if (dynamic_cast<const FileCache*>(&inCache))
        count(&MapboxStats::m_tileFileCacheHitCount);
    else
        count(&MapboxStats::m_tileMemoryCacheHitCount, dynamic_cast<const MemoryTileCache*>(&inCache));
}

void AbstractMapboxDailyStatsChecker::OnWebFileSourceApiCall(CanonicalTileId, const std::string&, const std::string&)
{
    count(&MapboxStats::m_tileApiCallCount);
}

void AbstractMapboxDailyStatsChecker::OnWebFileSourceApiCallDone(CanonicalTileId, const std::string&,
                                                                 const std::string&, const TileResponse& inResponse)
{
    count(&MapboxStats::m_tileApiCallErrorCount, inResponse.HasError());
}

void AbstractMapboxDailyStatsChecker::OnWebFileSourceCacheItemAdd(CanonicalTileId, const std::string&, const TileItem&)
{
    // There is no counter for this event; it only helps to notice a new day.
    CheckDateChangeAndResetCurrentStats();
}

void MapboxDailyStatsChecker::onCurrentStatsChanged(const MapboxDailyStats& inStats)
{
    // Looked at only when something happens: counts that come 4 seconds after a save wait for the
    // first event at 10 seconds or later, or for onDestroy.
    if (Time::Now() - m_lastCurrentStateSaveTime >= SAVE_INTERVAL_SECONDS)
        saveCurrentStats(inStats);
}

std::optional<MapboxDailyStats> MapboxDailyStatsChecker::loadLastStats()
{
    if (!SaveUtill::HasKey(SAVEKEY))
        return {};
    try {
        return Json::Read<MapboxDailyStats>(SaveUtill::GetString(SAVEKEY, {}));
    } catch (const std::runtime_error&) {
        return {}; // damaged: the day begins anew
    }
}

void MapboxDailyStatsChecker::saveCurrentStats(const MapboxDailyStats& inStats)
{
    SaveUtill::SetString(SAVEKEY, Json::Write(inStats));
    SaveUtill::Save();
    m_lastCurrentStateSaveTime = Time::Now();
}

}
