#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Scenes/Walk/IServiceLocator.h"
#include "Scripts/Scenes/Walk/Location/ILocationHandler.h"

namespace Morvek {

// How fast the player has moved during the last six seconds.
class MonitorSpeedModel final : public Counted {
public:
    explicit MonitorSpeedModel(Shared<IServiceLocator> inServiceLocator) : m_serviceLocator(inServiceLocator) { }

    void Initialize();
    // Begins anew: how the player has come from the last place to the present one doesn't count.
    void Reset();
    // The mean, with each sample.
    const Observable<double>& KilometerPerHour() const { return m_kilometerPerHour; }
    void Dispose() { m_tokenSource.Cancel(); }

private:
    static constexpr double UPDATE_INTERVAL_SECONDS = 0.3;
    static constexpr double METER_TO_KM_MULTIPLYER = 3.6; // from metres per second
    static constexpr int SPEED_BUFFER_SIZE = 20;
    static constexpr double NO_SAMPLE = -1; // counts as such: right after a start nobody is too fast

    Task<> sample(CancellationToken inToken);
    void takeSample();

    Shared<IServiceLocator> m_serviceLocator;
    std::optional<LatLng> m_lastLocation; // none before the first sample
    std::array<double, SPEED_BUFFER_SIZE> m_speedBuffer;
    int m_nextIndex = 0;
    Subject<double> m_kilometerPerHour;
    CancellationSource m_tokenSource;
};

}
