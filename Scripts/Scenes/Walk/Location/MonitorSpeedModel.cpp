#include "Scripts/Scenes/Walk/Location/MonitorSpeedModel.h"

#include "Scripts/Scenes/WalkUtils/GeoUtils.h"

namespace Morvek {

void MonitorSpeedModel::Initialize()
{
    Reset();
    m_lastLocation = m_serviceLocator->Get<ILocationHandler>().Location();
    sample(m_tokenSource.Token()).Forget();
}

Task<> MonitorSpeedModel::sample(CancellationToken inToken)
{
    while (true) {
        if (m_serviceLocator->Get<ILocationHandler>().Status() == LocationStatus::Running)
            takeSample();
        co_await Delay(UPDATE_INTERVAL_SECONDS, inToken);
    }
}

void MonitorSpeedModel::takeSample()
{
    const LatLng location = m_serviceLocator->Get<ILocationHandler>().Location();
    const double metres = GeoUtils::CalcDistance(std::exchange(m_lastLocation, location), location);
    m_speedBuffer[m_nextIndex++ % SPEED_BUFFER_SIZE] = metres / UPDATE_INTERVAL_SECONDS * METER_TO_KM_MULTIPLYER;
    double sum = 0;
    for (const double speed : m_speedBuffer)
        sum += speed;
    m_kilometerPerHour.Send(sum / SPEED_BUFFER_SIZE);
}

}
