#include "Scripts/Scenes/Walk/Location/LocationMonitor.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Device/Phone.h"
#include "Scripts/Common/PlayerState/ApptimeManager.h"
#include "Scripts/Common/Widgets/Toggles/ToggleScope.h"
#include "Scripts/Scenes/Walk/Common/IPopupManager.h"
#include "Scripts/Scenes/Walk/Common/WalkWarningPopup.h"
#include "Scripts/Scenes/Walk/IWalkModel.h"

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
    m_isInBackground = Phone::Current().isInBackground;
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
    return m_isEnabled && !m_isPopupOpened && !m_serviceLocator->Get<IPopupManager>().HasPopup();
}

void LocationMonitor::checkDevice()
{
    ILocationHandler& places = m_serviceLocator->Get<ILocationHandler>();
    const bool isInBackground = Phone::Current().isInBackground;
    if (std::exchange(m_isInBackground, isInBackground) != isInBackground) {
        m_speedModel->Reset();
        m_fixAtWaking = places.RawLocation();
    }
    // The next fix may come seconds later, but the way there took as long as the phone slept.
    if (m_fixAtWaking && places.RawLocation() != *m_fixAtWaking) {
        m_fixAtWaking.reset();
        places.ForceRawLocation();
        m_speedModel->Reset();
    }
    const LocationStatus status = places.Status();
    const bool isDisabled =
        status == LocationStatus::DisabledAuthorization || status == LocationStatus::DisabledFullAccuracy;
    if (isDisabled && isCheckable())
        askForAuthorization(status, m_tokenSource.Token()).Forget();
}

void LocationMonitor::checkSpeed(double inKilometerPerHour)
{
    if (inKilometerPerHour < SPEED_LIMIT)
        return;
    if (m_speedPopupLastTime && ApptimeManager::Instance()->Now() - *m_speedPopupLastTime < SPEED_POPUP_INTERVAL)
        return;
    openSpeedWarning(m_tokenSource.Token()).Forget();
}

Task<> LocationMonitor::openSpeedWarning(CancellationToken inToken)
{
    const auto opened = ToggleScope::On([self = Shared(this)](bool isOn) { self->m_isPopupOpened = isOn; });
    const Ref<WalkWarningPopup> popup =
        co_await m_serviceLocator->Get<IPopupManager>().Create(WalkPopupInfo::WARNING, inToken);
    popup->Initialize(m_serviceLocator);
    co_await popup->UntilClosed(popup->Open(WalkWarningPopup::WarningType::OverSpeed, inToken), inToken);
    m_speedPopupLastTime = ApptimeManager::Instance()->Now();
}

Task<> LocationMonitor::askForAuthorization(LocationStatus inStatus, CancellationToken inToken)
{
    const auto opened = ToggleScope::On([self = Shared(this)](bool isOn) { self->m_isPopupOpened = isOn; });
    IWalkModel& model = m_serviceLocator->Get<IWalkModel>();
    if (co_await model.OpenAuthorizationPopup(inStatus, inToken))
        co_return;
    m_isEnabled = false;
    model.LoadScene(MorvekScene::Home);
}

void LocationMonitor::Dispose()
{
    m_tokenSource.Cancel();
    m_speedModel->Dispose();
    m_everySpeed.End();
    m_everyUpdate.End();
}

}
