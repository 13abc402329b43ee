#include "Engine/Device/Location.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Static.h"

namespace Engine {

namespace {

using Location::State;

struct Sensors {
    State state = State::Stopped;
    float updateMetres = 0;
    GeoPoint fix;
    bool isCompassOn = false;
    float heading = 0;
};
Static<Sensors> s_sensors;

bool isSearching() { return s_sensors->state == State::Initializing || s_sensors->state == State::Running; }

// Over a few steps the earth is flat.
double metresBetween(GeoPoint inFrom, GeoPoint inTo)
{
    constexpr double RADIANS = std::numbers::pi / 180;
    constexpr double EARTH_RADIUS = 6378137;
    const double north = double(inTo.latitude) - inFrom.latitude;
    const double east = std::remainder(double(inTo.longitude) - inFrom.longitude, 360);
    return std::hypot(north, east * std::cos(inFrom.latitude * RADIANS)) * RADIANS * EARTH_RADIUS;
}

void takeFix(const Phone& inPhone)
{
    if (!inPhone.isLocationOn || inPhone.locationAccess == LocationAccess::None) {
        s_sensors->state = State::Failed;
        return;
    }
    if (!inPhone.place)
        return;
    const bool isFirst = std::exchange(s_sensors->state, State::Running) == State::Initializing;
    if (isFirst || metresBetween(s_sensors->fix, *inPhone.place) >= s_sensors->updateMetres)
        s_sensors->fix = *inPhone.place;
}

void readSensors()
{
    const Phone& phone = Phone::Current();
    if (isSearching())
        takeFix(phone);
    if (s_sensors->isCompassOn)
        s_sensors->heading = std::fmod(std::fmod(phone.heading, 360.f) + 360, 360.f);
}
[[maybe_unused]] const bool s_isSystem = FrameLoop::AddSystem(FrameLoop::Step::Input, readSensors);

}

void Location::Start(float inUpdateMetres)
{
    s_sensors->updateMetres = inUpdateMetres;
    if (!isSearching())
        s_sensors->state = State::Initializing;
}

void Location::Stop() { s_sensors->state = State::Stopped; }
State Location::CurrentState() { return s_sensors->state; }
GeoPoint Location::LastFix() { return s_sensors->fix; }

void Compass::SetEnabled(bool inIsEnabled) { s_sensors->isCompassOn = inIsEnabled; }
bool Compass::IsEnabled() { return s_sensors->isCompassOn; }
float Compass::TrueHeading() { return s_sensors->heading; }

}
