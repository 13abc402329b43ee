/*
 * Plays a phone's location service and compass from what Phone holds. In the Input step
 * readSensors first lets the arrow keys move the place, if that is switched on, and then takes the
 * fix and the heading into s_sensors, so a step counts in the same frame. The public functions
 * only read or set that shared state: after Start, a fix comes with a later readSensors.
 */
#include "Engine/Device/Location.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Static.h"
#include "Engine/Core/Time.h"
#include "Engine/Device/Launcher.h"
#include "Engine/UI/Pointer/EventSystem.h"

namespace Engine {

namespace {

using Location::State;

struct Sensors {
    State state = State::Stopped;
    float updateMetres = 0;
    GeoPoint fix;
    bool isCompassOn = false;
    float heading = 0;
    bool isWalkedByKeys = false;
};
Static<Sensors> s_sensors;

constexpr double DEGREE = std::numbers::pi / 180;
constexpr double METRES_PER_DEGREE = DEGREE * 6378137; // along a meridian

// Over a few steps the earth is flat.
double metresBetween(GeoPoint inFrom, GeoPoint inTo)
{
    const double north = inTo.latitude - inFrom.latitude;
    // Across the date line, from 179.9 to -179.9, the difference of -359.8 becomes 0.2.
    const double east = std::remainder(inTo.longitude - inFrom.longitude, 360);
    return std::hypot(north, east * std::cos(inFrom.latitude * DEGREE)) * METRES_PER_DEGREE;
}

// A brisk walk: whoever is faster is warned by programs that care.
void walkByKeys(Phone& ioPhone)
{
    constexpr double METRES_PER_SECOND = 8 / 3.6;
    const auto held = [](Key key) { return EventSystem::IsHeld(key) ? 1.0 : 0.0; };
    const double north = held(Key::Up) - held(Key::Down);
    const double east = held(Key::Right) - held(Key::Left);
    if (!ioPhone.place || (north == 0 && east == 0))
        return;
    // The division by hypot keeps a diagonal walk as fast as a straight one; it can't be by 0
    // after the return above.
    const double step = METRES_PER_SECOND * Time::UnscaledDelta() / std::hypot(north, east) / METRES_PER_DEGREE;
    // Degrees of longitude shrink towards the poles: at latitude 60 the same step east takes twice
    // as many.
    ioPhone.place->longitude += east * step / std::cos(ioPhone.place->latitude * DEGREE);
    ioPhone.place->latitude += north * step;
    // With east as the first argument the angle runs clockwise from north: east is 90, west -90.
    ioPhone.heading = float(std::atan2(east, north) / DEGREE);
}

void takeFix(const Phone& inPhone)
{
    if (!inPhone.isLocationOn || inPhone.locationAccess == LocationAccess::None) {
        s_sensors->state = State::Failed;
        return;
    }
    if (!inPhone.place) {
        // Access is back after a failure but the place isn't known yet, so the service waits
        // again.
        if (s_sensors->state == State::Failed)
            s_sensors->state = State::Initializing;
        return;
    }
    // The first fix is taken whatever the distance. Later ones are measured from the last fix
    // taken, not from the last frame, so that small steps add up.
    const bool isFirst = std::exchange(s_sensors->state, State::Running) != State::Running;
    if (isFirst || metresBetween(s_sensors->fix, *inPhone.place) >= s_sensors->updateMetres)
        s_sensors->fix = {float(inPhone.place->latitude), float(inPhone.place->longitude)};
}

void readSensors()
{
    Phone& phone = Phone::Current();
    if (s_sensors->isWalkedByKeys)
        walkByKeys(phone);
    if (s_sensors->state != State::Stopped)
        takeFix(phone);
    // Brings any angle into 0 to 360: -90 becomes 270, while 45 becomes 405 and then 45 again.
    if (s_sensors->isCompassOn)
        s_sensors->heading = std::fmod(std::fmod(phone.heading, 360.f) + 360, 360.f);
}
// Setting up this constant is what registers readSensors.
[[maybe_unused]] const bool s_readsSensors = FrameLoop::AddSystem(FrameLoop::Step::Input, readSensors);

}

void Location::Start(float inUpdateMetres)
{
    s_sensors->updateMetres = inUpdateMetres;
    // A running service keeps its state and fix, and only the distance changes.
    if (s_sensors->state != State::Running)
        s_sensors->state = State::Initializing;
}

void Location::Stop() { s_sensors->state = State::Stopped; }
State Location::CurrentState() { return s_sensors->state; }
GeoPoint Location::LastFix() { return s_sensors->fix; }

void Location::OpenSettings()
{
    Launcher::OpenDeviceSettings();
    // The handler is copied, so it stays whole even if the call replaces it.
    if (const auto change = Phone::Current().onLocationSettings)
        change();
}

void Location::UseDesktop(GeoPoint inStart)
{
    s_sensors->isWalkedByKeys = true;
    Phone& phone = Phone::Current();
    phone.place = inStart;
    phone.onLocationSettings = [&phone] {
        phone.isLocationOn = true;
        phone.locationAccess = LocationAccess::Precise;
    };
}

void Compass::SetEnabled(bool inIsEnabled) { s_sensors->isCompassOn = inIsEnabled; }
bool Compass::IsEnabled() { return s_sensors->isCompassOn; }
float Compass::TrueHeading() { return s_sensors->heading; }

}
