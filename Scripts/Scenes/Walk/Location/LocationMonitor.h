#pragma once

#include "Scripts/Base/IDisposable.h"
#include "Scripts/Scenes/Walk/Location/ILocationMonitor.h"
#include "Scripts/Scenes/Walk/Location/MonitorSpeedModel.h"

namespace Morvek {

class LocationMonitor final : public ILocationMonitor, public IDisposable {
public:
    explicit LocationMonitor(Shared<IServiceLocator> inServiceLocator);

    void Initialize() override;
    void Enable() override;
    void Disable() override { m_isEnabled = false; }
    void Dispose() override;

private:
    static constexpr float SPEED_LIMIT = 10; // km/h
    static constexpr std::chrono::seconds SPEED_POPUP_INTERVAL {3600};
    static constexpr double LONG_SILENCE = 10; // seconds without a new fix, as of somebody who stands,
    static constexpr double SHORT_WAY = 15;    // and the metres after which he has one when he walks on

    bool isCheckable() const;
    void checkDevice(); // each frame
    void takeFix(ILocationHandler& ioPlaces);
    void checkSpeed(double inKilometerPerHour);
    Task<> openSpeedWarning(CancellationToken inToken);
    Task<> askForAuthorization(LocationStatus inStatus, CancellationToken inToken);

    Shared<IServiceLocator> m_serviceLocator;
    Shared<MonitorSpeedModel> m_speedModel;
    CancellationSource m_tokenSource;
    Subscription m_everyUpdate;
    Subscription m_everySpeed;
    bool m_isEnabled = false;
    bool m_isPopupOpened = false;
    bool m_isInBackground = false;
    LatLng m_lastFix;
    double m_lastFixTime = 0;
    std::optional<DateTime> m_speedPopupLastTime; // when the last warning was closed
};

}
