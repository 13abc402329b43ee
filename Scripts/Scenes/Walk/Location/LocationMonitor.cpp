/*
 * Watches how fast the player moves and whether the phone still gives his place, and opens a popup
 * for either. Speeds arrive from the speed model, while fixes and permission are looked at each
 * frame; both kinds of popup must pass isCheckable first. Resetting the speed model keeps jumps of
 * the place from counting as speed. Initialize starts the watching, Enable lets it speak, and
 * Dispose ends the subscriptions, which hold a bare pointer to this object.
 */
#include "Scripts/Scenes/Walk/Location/LocationMonitor.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Time.h"
#include "Engine/Device/Phone.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Scenes/Walk/Common/IPopupManager.h"
#include "Scripts/Scenes/Walk/Common/WalkWarningPopup.h"
#include "Scripts/Scenes/Walk/IWalkModel.h"
#include "Scripts/Scenes/Walk/Utils/GeoUtils.h"
#include "Scripts/Widgets/Toggles/ToggleScope.h"

namespace Morvek {

LocationMonitor::LocationMonitor(Shared<IServiceLocator> inServiceLocator)
    : m_serviceLocator(inServiceLocator), m_speedModel(Make<MonitorSpeedModel>(inServiceLocator))
{
}

void LocationMonitor::Initialize()
{
    m_speedModel->Initialize();
    m_everySpeed = m_speedModel->KilometerPerHour().SubscribeUnowned([this](const double& speed) {
        if (isCheckable())
            checkSpeed(speed);
    });
    // Taken before the first frame, so the state at the start isn't mistaken for a change.
    m_isInBackground = Phone::Current().isInBackground;
    m_lastFix = m_serviceLocator->Get<ILocationHandler>().RawLocation();
    m_lastFixTime = Time::Now();
    m_everyUpdate = FrameLoop::EveryUpdate().SubscribeUnowned([this](const Unit&) { checkDevice(); });
}

// The place on the map may have jumped meanwhile.
void LocationMonitor::Enable()
{
    m_speedModel->Reset();
    m_isEnabled = true;
}

bool LocationMonitor::isCheckable() const
{
    // HasPopup turns true once a popup has been created; the flag also covers the time before,
    // while the monitor's own is still loading.
    return m_isEnabled && !m_isPopupOpened && !m_serviceLocator->Get<IPopupManager>().HasPopup();
}

void LocationMonitor::checkDevice()
{
    ILocationHandler& places = m_serviceLocator->Get<ILocationHandler>();
    const bool isInBackground = Phone::Current().isInBackground;
    // Resets on the way into the background and on the way back.
    if (std::exchange(m_isInBackground, isInBackground) != isInBackground)
        m_speedModel->Reset();
    if (places.RawLocation() != m_lastFix)
        takeFix(places);
    const LocationStatus status = places.Status();
    const bool isDisabled =
        status == LocationStatus::DisabledAuthorization || status == LocationStatus::DisabledFullAccuracy;
    if (isDisabled && isCheckable())
        askForAuthorization(status, m_tokenSource.Token()).Forget();
}

// The place on the map glides to each fix within moments. When the phone has slept or been underground on the way, that
// would count as a ride.
void LocationMonitor::takeFix(ILocationHandler& ioPlaces)
{
    const LatLng fix = ioPlaces.RawLocation();
    // 200 metres after 40 seconds of silence make the place jump; 200 metres after 5 seconds still
    // count as a ride, and 12 metres after 40 seconds glide as usual.
    const double silence = Time::Now() - std::exchange(m_lastFixTime, Time::Now());
    const double way = GeoUtils::CalcDistance(std::exchange(m_lastFix, fix), fix);
    if (silence <= LONG_SILENCE || way <= SHORT_WAY)
        return;
    ioPlaces.ForceRawLocation();
    m_speedModel->Reset();
}

void LocationMonitor::checkSpeed(double inKilometerPerHour)
{
    // Exactly 10 km/h already warns.
    if (inKilometerPerHour < SPEED_LIMIT)
        return;
    if (m_speedPopupLastTime && ApptimeManager::Instance()->Now() - *m_speedPopupLastTime < SPEED_POPUP_INTERVAL)
        return;
    openSpeedWarning(m_tokenSource.Token()).Forget();
}

Task<> LocationMonitor::openSpeedWarning(CancellationToken inToken)
{
    // Clears the flag however the coroutine ends, cancellation included; self keeps the monitor
    // alive until then.
    const auto opened = ToggleScope::On([self = Shared(this)](bool isOn) { self->m_isPopupOpened = isOn; });
    const Ref<WalkWarningPopup> popup =
        co_await m_serviceLocator->Get<IPopupManager>().Create(WalkPopupInfo::WARNING, inToken);
    popup->Initialize(m_serviceLocator);
    co_await popup->UntilClosed(popup->Open(WalkWarningPopup::WarningType::OverSpeed, inToken), inToken);
    // The interval runs from the closing, and a cancelled popup doesn't start it.
    m_speedPopupLastTime = ApptimeManager::Instance()->Now();
}

Task<> LocationMonitor::askForAuthorization(LocationStatus inStatus, CancellationToken inToken)
{
    const auto opened = ToggleScope::On([self = Shared(this)](bool isOn) { self->m_isPopupOpened = isOn; });
    // After a yes the flag is cleared, and a later frame asks again if the place is still
    // withheld.
    if (co_await m_serviceLocator->Get<IWalkModel>().OpenAuthorizationPopup(inStatus, inToken))
        co_return;
    // The popup flag is cleared on return, so this is what keeps the next frame from asking again
    // while the scene is being left.
    m_isEnabled = false;
    m_serviceLocator->Get<IWalkModel>().LoadScene(MorvekScene::Home);
}

void LocationMonitor::Dispose()
{
    m_tokenSource.Cancel();
    m_speedModel->Dispose();
    m_everySpeed.End();
    m_everyUpdate.End();
}

}
