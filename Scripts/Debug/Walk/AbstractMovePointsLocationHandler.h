#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/Debug/Walk/CatmullRomCurve.h"
#include "Scripts/Scenes/Walk/Location/ILocationHandler.h"

namespace Morvek {

// A place that moves along a curve by itself. Lengths and speeds are metres of the flat map, which are longer than
// those on the ground. It is turned into a source of places by a derived class, which gives it the curve.
class AbstractMovePointsLocationHandler : public ILocationHandler {
public:
    enum class Dir { Forward, Backward };

    AbstractMovePointsLocationHandler();
    ~AbstractMovePointsLocationHandler() override { m_everyUpdate.End(); }

    Task<LocationStatus> Initialize(CancellationToken inToken) override;
    void OpenSetting() override { }
    void ForceRawLocation() override { }
    LatLng RawLocation() const override { return m_rawLocation; }
    LatLng Location() const override { return m_rawLocation; }
    LocationStatus Status() const override { return m_status; }
    void Dispose() override { m_everyUpdate.End(); }
    Task<> DisposeAsync() override { return {}; }

    double PositionDistance = 0; // along the curve
    double MoveSpeed = KPHtoMPS(40);
    Dir MoveDirection = Dir::Forward;
    bool AutoDirectionSwitch = true; // turns back at an open end, rather than stop there
    bool IsPaused = false;

    const CatmullRomCurve& Curve() const { return m_curve; }
    double RouteDistance() const { return m_curve.TotalDistance(); }
    Vector2d MercatorPosition() const { return m_mercatorPosition; }
    void SwitchMoveDirection() { MoveDirection = MoveDirection == Dir::Forward ? Dir::Backward : Dir::Forward; }
    static constexpr double KPHtoMPS(double inSpeed) { return inSpeed * 1000 / 3600; }
    static constexpr double MPStoKPH(double inSpeed) { return inSpeed * 60 * 60 / 1000; }

    // While F1 is held: P pauses, S turns, the arrows change the speed; with Shift ten times as much, with Shift and
    // Control a hundred times. Called by whoever shows the walk.
    void DebugControl();

protected:
    void move(double inSeconds);

    CatmullRomCurve m_curve;

private:
    double keepOnCurve(double inDistance);

    LocationStatus m_status = LocationStatus::Stopped;
    Vector2d m_mercatorPosition;
    LatLng m_rawLocation;
    Subscription m_everyUpdate;
};

}
