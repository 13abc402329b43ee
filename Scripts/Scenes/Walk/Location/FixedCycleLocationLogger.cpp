/*
 * Reports the player's raw place, heading, lock state and the day's map statistics to the server
 * in an endless loop. Initialize starts the loop without waiting for it; cancelling the token
 * passed in, or calling Dispose, is what ends it. Each round reads the values anew, so the
 * location and compass handlers must be registered by then.
 */
#include "Scripts/Scenes/Walk/Location/FixedCycleLocationLogger.h"

#include "Scripts/Api/Repository/Sorties/WalkApiRepository.h"
#include "Scripts/Records/Sorties/WalkApi.h"
#include "Scripts/Scenes/Walk/Location/ICompassHandler.h"
#include "Scripts/Scenes/Walk/Location/ILocationHandler.h"
#include "Scripts/Scenes/Walk/Utils/TileUtils.h"
#include "Scripts/Scenes/Walk/WalkMapbox/Stats/MapboxDailyStatsChecker.h"

namespace Morvek {

namespace {

MapboxDailyStats todaysStats()
{
    MapboxDailyStatsChecker* const checker = MapboxDailyStatsChecker::Instance();
    if (!checker)
        return {};
    // The date check comes before the reading, or the first report after midnight could still
    // carry yesterday's counts.
    checker->CheckDateChangeAndResetCurrentStats();
    return checker->CurrentStats();
}

}

void FixedCycleLocationLogger::Initialize(Shared<IServiceLocator> inServiceLocator, CancellationToken inToken)
{
    m_isLocked = false;
    m_serviceLocator = inServiceLocator;
    m_tokenSource = CancellationSource {inToken};
    log(m_tokenSource.Token()).Forget();
}

Task<> FixedCycleLocationLogger::log(CancellationToken inToken)
{
    constexpr DelayOptions REAL_TIME {.isScaled = false};
    co_await Delay(LOG_START_DELAY_SECONDS, inToken, REAL_TIME);
    while (true) {
        co_await send(inToken);
        // Counted from the end of the send: if that takes 2 seconds, 32 lie between two starts.
        co_await Delay(LOG_UPDATE_SECONDS, inToken, REAL_TIME);
    }
}

Task<> FixedCycleLocationLogger::send(CancellationToken inToken) const
{
    const LatLng place = m_serviceLocator->Get<ILocationHandler>().RawLocation();
    // The handler gives -180 to 180 degrees, so west, -90, goes out as 270.
    const double direction = TileUtils::Wrap360(m_serviceLocator->Get<ICompassHandler>().Heading());
    const MapboxDailyStats stats = todaysStats();
    return Untyped(WalkApiRepository::Log(place.Lat, place.Lng, direction, m_isLocked, stats.m_tileApiCallCount,
                                          stats.m_tileFileCacheHitCount + stats.m_tileMemoryCacheHitCount, inToken));
}

}
