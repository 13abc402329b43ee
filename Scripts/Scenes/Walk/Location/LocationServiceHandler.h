#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Scenes/Walk/Location/ILocationHandler.h"
#include "Scripts/Scenes/Walk/Location/LocationSetting.h"

namespace Morvek {

// The phone's own location service. Between two fixes the place glides as slowly as the player has walked.
class LocationServiceHandler final : public ILocationHandler {
public:
    static constexpr double INIT_TIME_OUT = 20; // seconds, like all times here
    static constexpr double COMPASS_DISABLE_TIME_OUT = 2;

    LocationServiceHandler();
    ~LocationServiceHandler() override;

    Task<LocationStatus> Initialize(CancellationToken inToken) override;
    void OpenSetting() override { m_setting->OpenSettings(); }
    void ForceRawLocation() override;
    LatLng RawLocation() const override { return m_newest.value().GeoPos; }
    LatLng Location() const override { return m_interpLocation; }
    LocationStatus Status() const override;
    void Dispose() override;
    Task<> DisposeAsync() override;

private:
    struct GeoLog {
        double Time;
        LatLng GeoPos;
    };

    bool isEnabledAuthorization() const;
    Task<LocationStatus> startService(CancellationToken inToken);
    LatLng readFix() const;
    void initInterpLocation();
    void updateLocation();
    void takeFix(LatLng inFix, double inNow);
    void glide();

    std::unique_ptr<ILocationSetting> m_setting;
    std::optional<GeoLog> m_newest;     // fix
    std::optional<GeoLog> m_glideStart; // none when no glide runs
    CancellationSource m_tokenSource;
    Subscription m_everyUpdate;
    LatLng m_interpLocation;
    double m_interpTime = 0; // how far the glide has come
};

}
