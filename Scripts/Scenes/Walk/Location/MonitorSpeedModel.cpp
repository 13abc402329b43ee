/*
 * Measures the player's speed by taking his place at a fixed interval and averaging the last
 * samples in a ring. Initialize starts one endless loop, which ends when Dispose cancels its
 * token. While the location isn't running, each round empties the ring.
 */
#include "Scripts/Scenes/Walk/Location/MonitorSpeedModel.h"

#include "Scripts/Scenes/Walk/Utils/GeoUtils.h"

namespace Morvek {

void MonitorSpeedModel::Initialize()
{
    Reset();
    sample(m_tokenSource.Token()).Forget();
}

void MonitorSpeedModel::Reset()
{
    m_speedBuffer.fill(NO_SAMPLE);
    m_lastLocation.reset();
}

Task<> MonitorSpeedModel::sample(CancellationToken inToken)
{
    while (true) {
        if (m_serviceLocator->Get<ILocationHandler>().Status() == LocationStatus::Running)
            takeSample();
        else
            Reset();
        co_await Delay(UPDATE_INTERVAL_SECONDS, inToken);
    }
}

void MonitorSpeedModel::takeSample()
{
    const LatLng location = m_serviceLocator->Get<ILocationHandler>().Location();
    // The first sample after a Reset is measured against itself and gives 0. Later 0.5 metres in
    // 0.3 seconds give 6 km/h.
    const double metres = GeoUtils::CalcDistance(m_lastLocation.value_or(location), location);
    m_lastLocation = location;
    m_speedBuffer[m_nextIndex++ % SPEED_BUFFER_SIZE] = metres / UPDATE_INTERVAL_SECONDS * METER_TO_KM_MULTIPLYER;
    double sum = 0;
    for (const double speed : m_speedBuffer)
        sum += speed;
    m_kilometerPerHour.Send(sum / SPEED_BUFFER_SIZE);
}

}
