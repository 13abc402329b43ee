/*
 * Provides walkers that need no positioning device. One turns the time since it was last asked
 * into distance along a fixed way, and the other reports failure from the start.
 */
#include "Scripts/Debug/Walk/LocationMoveAtoBHandler.h"

#include "Scripts/Scenes/Walk/Utils/GeoUtils.h"

namespace Morvek {

namespace {
constexpr LatLng BEGINNING {35.68123128701712, 139.7667111486284}, END {35.69838313769462, 139.7730545892688};
constexpr double METER_PER_SECOND = 13.888889256818805; // 50 km/h
}

Task<LocationStatus> LocationMoveAtoBHandler::Initialize(CancellationToken inToken)
{
    co_await Delay(0.001, inToken);
    co_return LocationStatus::Running;
}

LatLng LocationMoveAtoBHandler::RawLocation() const
{
    // Location comes through here too, so both share one clock and no stretch of time is counted
    // twice. The time between construction and the first question counts as well.
    const double seconds = Time::Now() - std::exchange(m_lastTime, Time::Now());
    const double whole = GeoUtils::CalcDistance(BEGINNING, END);
    // A minute adds about 833 metres; the minimum holds the walker at the end.
    m_totalMovingDistance = std::min(whole, m_totalMovingDistance + seconds * METER_PER_SECOND);
    return GeoUtils::Interpolate(BEGINNING, END, float(m_totalMovingDistance / whole));
}

Task<LocationStatus> DummyLocationHandler::Initialize(CancellationToken) { co_return LocationStatus::Failed; }

}
