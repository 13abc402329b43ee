/*
 * Starts the phone's location service and turns its sparse fixes into a place that moves evenly.
 * Initialize runs the start and, on success, subscribes updateLocation to each frame. That reads
 * the current fix, lets takeFix decide whether it is new, and moves the shown place from
 * m_glideStart towards m_newest. A glide takes about as long as lay between the two fixes, so the
 * shown place runs behind the real one. Dispose stops the service, DisposeAsync the compass.
 */
#include "Scripts/Scenes/Walk/Location/LocationServiceHandler.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Static.h"
#include "Engine/Core/Time.h"
#include "Engine/Device/Location.h"

namespace Morvek {

using Service = Engine::Location::State;

namespace {

Static<LocationHandlerFactory::Maker> s_locationMaker;

constexpr float UPDATE_METRES = 10;
constexpr double NEW_FIX_METRES = 0.1;
constexpr double STAND_SECONDS = 10; // who stands longer doesn't glide over the whole time when he walks on

// Over the flat map, as the player sees it.
double distanceOnMap(LatLng inFrom, LatLng inTo)
{
    return (Mercator::ToMetres(inFrom.ToVector2d()) - Mercator::ToMetres(inTo.ToVector2d())).Length();
}

bool isBad(LatLng inFix)
{
    // Both must be near zero, since a place on the equator or the prime meridian alone is a real
    // one.
    constexpr double NEARLY_NOTHING = 1e-6;
    return !std::isfinite(inFix.Lat) || !std::isfinite(inFix.Lng)
        || (std::abs(inFix.Lat) < NEARLY_NOTHING && std::abs(inFix.Lng) < NEARLY_NOTHING);
}

}

Shared<ILocationHandler> LocationHandlerFactory::Create()
{
    // An empty function counts as false and leads to the phone.
    return *s_locationMaker ? (*s_locationMaker)() : Make<LocationServiceHandler>();
}

void LocationHandlerFactory::SetMaker(Maker inMaker) { *s_locationMaker = std::move(inMaker); }

LocationServiceHandler::LocationServiceHandler() : m_setting(std::make_unique<LocationSettingAndroid>()) { }
LocationServiceHandler::~LocationServiceHandler() { m_everyUpdate.End(); }

bool LocationServiceHandler::isEnabledAuthorization() const
{
    return m_setting->IsEnabledService() && m_setting->IsEnabledAuthorization();
}

LocationStatus LocationServiceHandler::Status() const
{
    // Permission comes before the service's state, so its withdrawal shows even if the service
    // still says Running.
    if (!isEnabledAuthorization())
        return LocationStatus::DisabledAuthorization;
    if (!m_setting->IsFullAccuracy())
        return LocationStatus::DisabledFullAccuracy;
    return Engine::Location::CurrentState() == Service::Running ? LocationStatus::Running : LocationStatus::Stopped;
}

Task<LocationStatus> LocationServiceHandler::Initialize(CancellationToken inToken)
{
    const CancellationSource linked {inToken, m_tokenSource.Token()};
    if (!m_setting->IsEnabledService())
        co_return LocationStatus::DisabledAuthorization;
    // startService itself stops the service after a time-out, so Stopped alone doesn't show that
    // the phone's question came between; a time-out gets no second try.
    LocationStatus status = co_await startService(linked.Token());
    // The phone's own question ended the first start, and the player has said yes.
    if (status != LocationStatus::TimeOut && Engine::Location::CurrentState() == Service::Stopped
        && isEnabledAuthorization() && m_setting->IsFullAccuracy())
        status = co_await startService(linked.Token());
    if (status == LocationStatus::Running)
        initInterpLocation();
    co_return status;
}

Task<LocationStatus> LocationServiceHandler::startService(CancellationToken inToken)
{
    Compass::SetEnabled(false);
    Compass::SetEnabled(true);
    Engine::Location::Start(UPDATE_METRES);
    // The wait below ends with any state but Initializing, so the start first gets a frame to
    // reach that one.
    co_await NextFrame(inToken);
    const double end = Time::Now() + INIT_TIME_OUT;
    co_await WaitUntil(
        [end] { return Engine::Location::CurrentState() != Service::Initializing || Time::Now() >= end; }, inToken);
    const Service state = Engine::Location::CurrentState();
    if (state == Service::Initializing) {
        Engine::Location::Stop();
        co_return LocationStatus::TimeOut;
    }
    // Asked before the state is judged, so a refusal is reported as such and not as a failed or
    // stopped service.
    if (!isEnabledAuthorization())
        co_return LocationStatus::DisabledAuthorization;
    if (!m_setting->IsFullAccuracy())
        co_return LocationStatus::DisabledFullAccuracy;
    co_return state == Service::Failed ? LocationStatus::Failed
        : state == Service::Running    ? LocationStatus::Running
                                       : LocationStatus::Stopped;
}

LatLng LocationServiceHandler::readFix() const
{
    const GeoPoint fix = Engine::Location::LastFix();
    const LatLng place {fix.latitude, fix.longitude};
    // A bad fix is replaced by the newest kept one, which takeFix then sees as no movement.
    return isBad(place) && m_newest ? m_newest->GeoPos : place;
}

void LocationServiceHandler::initInterpLocation()
{
    m_everyUpdate.End();
    m_everyUpdate = FrameLoop::EveryUpdate().SubscribeUnowned([this](const Unit&) { updateLocation(); });
    // Must be filled before the first frame comes, as updateLocation reads m_newest unchecked.
    m_newest = {Time::Now(), readFix()};
    m_interpLocation = m_newest->GeoPos;
}

void LocationServiceHandler::ForceRawLocation()
{
    // Otherwise the next frame would go on with the old glide.
    m_glideStart.reset();
    m_interpLocation = RawLocation();
    m_interpTime = 0;
}

void LocationServiceHandler::updateLocation()
{
    takeFix(readFix(), Time::Now());
    if (m_glideStart)
        glide();
    else
        m_interpLocation = m_newest->GeoPos;
}

void LocationServiceHandler::takeFix(LatLng inFix, double inNow)
{
    if (distanceOnMap(inFix, m_newest->GeoPos) > NEW_FIX_METRES) {
        // Fixes at 100 and 108 seconds give a glide of 8 seconds. If another comes at 111, 3
        // seconds are done, the start moves to 103 and the span is 8 again, so the delay doesn't
        // grow.
        const double start = m_glideStart ? m_glideStart->Time + m_interpTime : m_newest->Time;
        m_glideStart = {start, m_interpLocation};
        m_newest = {inNow, inFix};
        m_interpTime = 0;
    } else if (inNow - m_newest->Time > STAND_SECONDS) {
        // Renews the time about every 10 seconds, so after a minute of standing the next glide
        // takes about 10 seconds at most and not 60.
        m_newest = {inNow, inFix};
    }
}

void LocationServiceHandler::glide()
{
    constexpr double SHORTEST_SPAN = 1e-8;
    const double span = m_newest->Time - m_glideStart->Time;
    m_interpTime = std::min(m_interpTime + Time::UnscaledDelta(), span);
    // After 2 of 8 seconds this is 0.25; the test avoids a division by zero.
    const double part = span > SHORTEST_SPAN ? m_interpTime / span : 0;
    const LatLng from = m_glideStart->GeoPos, to = m_newest->GeoPos;
    m_interpLocation = {from.Lat + (to.Lat - from.Lat) * part, from.Lng + (to.Lng - from.Lng) * part};
    if (part >= 1)
        m_glideStart.reset();
}

void LocationServiceHandler::Dispose()
{
    m_setting->Dispose();
    m_tokenSource.Cancel();
    m_everyUpdate.End();
    Engine::Location::Stop();
}

Task<> LocationServiceHandler::DisposeAsync()
{
    const double end = Time::Now() + COMPASS_DISABLE_TIME_OUT;
    // Switches off anew at each check until the compass reports it or the time is up.
    co_await WaitUntil([end] {
        Compass::SetEnabled(false);
        return !Compass::IsEnabled() || Time::Now() >= end;
    });
}

}
