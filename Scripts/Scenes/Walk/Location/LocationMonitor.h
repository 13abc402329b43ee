#pragma once

#include "Scripts/Common/IDisposable.h"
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

    bool isCheckable() const;
    void checkDevice(); // each frame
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
    std::optional<LatLng> m_fixAtWaking;          // until there is a new one
    std::optional<DateTime> m_speedPopupLastTime; // when the last warning was closed
};

}
