#pragma once

#include "Engine/Core/Time.h"
#include "Scripts/Scenes/Walk/Location/ILocationHandler.h"

namespace Morvek {

// Goes from one place to another at 50 km/h, and stays there. It moves when it is asked.
class LocationMoveAtoBHandler final : public ILocationHandler {
public:
    Task<LocationStatus> Initialize(CancellationToken inToken) override;
    void OpenSetting() override { }
    void ForceRawLocation() override { }
    LatLng RawLocation() const override;
    LatLng Location() const override { return RawLocation(); }
    LocationStatus Status() const override { return LocationStatus::Running; }
    void Dispose() override { }
    Task<> DisposeAsync() override { return {}; }

private:
    mutable double m_lastTime = Time::Now();
    mutable double m_totalMovingDistance = 0; // metres
};

// Always fails, and stands where the equator begins.
class DummyLocationHandler final : public ILocationHandler {
public:
    Task<LocationStatus> Initialize(CancellationToken inToken) override;
    void OpenSetting() override { }
    void ForceRawLocation() override { }
    LatLng RawLocation() const override { return {}; }
    LatLng Location() const override { return {}; }
    LocationStatus Status() const override { return LocationStatus::Failed; }
    void Dispose() override { }
    Task<> DisposeAsync() override { return {}; }
};

}
