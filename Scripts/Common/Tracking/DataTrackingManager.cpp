/*
 * Decides when tracking starts and stops, and forwards the static calls to whichever tracker is in
 * place. m_dataTracker begins as the empty tracker and is replaced once the dev switch and the
 * device's answer both allow it. From then on update watches for the game coming back from the
 * background, and each return begins a new round of checks that can switch tracking off.
 */
#include "Scripts/Common/Tracking/DataTrackingManager.h"

#include "Engine/Core/Static.h"
#include "Engine/Device/Phone.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/MorvekConf.h"
#include "Scripts/Common/Consent/PrivacyPolicyManager.h"
#include "Scripts/Common/Tracking/AttributionDataTracker.h"
#include "Scripts/Common/Tracking/PlatformAdvertisement.h"

namespace Morvek {

namespace {
// Kept apart from the component, so the switch can be set before an instance exists.
Static<bool> s_devTrackingEnabled;
}

VIEW(DataTrackingManager)

bool DataTrackingManager::DevTrackingEnabled() { return *s_devTrackingEnabled; }
void DataTrackingManager::SetDevTrackingEnabled(bool inIsEnabled) { *s_devTrackingEnabled = inIsEnabled; }

const Shared<IDataTrackerImpl>& DataTrackingManager::tracker()
{
    // Without an instance the empty tracker answers, so callers need no test of their own. The
    // result refers to the manager's own field or to a static, so it must not be kept past the
    // manager.
    const Ref<DataTrackingManager> manager = Instance();
    return manager ? manager->m_dataTracker : EmptyDataTracker::Instance();
}

void DataTrackingManager::InitializeUser(const std::string& inUserId) { tracker()->InitializeUser(inUserId); }
std::string DataTrackingManager::GetUserTrackingId() { return tracker()->GetUserTrackingId(); }
void DataTrackingManager::ToggleTracking(bool inIsEnabled) { tracker()->ToggleTrackingEnabled(inIsEnabled); }

void DataTrackingManager::TrackSimpleEvent(const std::string& inName, const std::vector<EventParam>& inParams)
{
    tracker()->TrackSimpleEvent(inName, inParams);
}

void DataTrackingManager::TrackOneTimeEvent(const std::string& inName, const std::vector<EventParam>& inParams)
{
    tracker()->TrackOneTimeEvent(inName, inParams);
}

void DataTrackingManager::InitializeAndStartTracking(std::function<void()> inOnComplete)
{
    if (const Ref<DataTrackingManager> manager = Instance())
        manager->initializeAndStartTracking(std::move(inOnComplete)).Forget();
    else if (inOnComplete)
        inOnComplete();
}

Task<> DataTrackingManager::initializeAndStartTracking(std::function<void()> inOnComplete)
{
    bool isAllowed = true;
    if (!DeviceData::IsPlatformIOS())
        isAllowed = (co_await PlatformAdvertisement::RequestAdvertisement(DestroyToken())).IsTrackingEnabled;
    // The flag is tested after the wait, and nothing between here and setting it waits again, so
    // two overlapping calls can't both make a tracker.
    if (!m_isTrackingInitialized && DevTrackingEnabled() && isAllowed) {
        m_dataTracker = Make<AttributionDataTrackerAndroid>(MorvekConf::AttributionDevKey());
        m_dataTracker->InitializeTracking(*this);
        m_isTrackingInitialized = true;
    }
    if (inOnComplete)
        inOnComplete();
}

void DataTrackingManager::update()
{
    const bool isPaused = Phone::Current().isInBackground;
    // exchange stores the new state and returns the old one, so the call comes only in a frame
    // where the two differ.
    if (std::exchange(m_isPaused, isPaused) != isPaused)
        onApplicationPause(isPaused);
}

// Meanwhile the owner of the device may have changed his mind.
void DataTrackingManager::onApplicationPause(bool inIsPaused)
{
    if (!DevTrackingEnabled() || !m_isTrackingInitialized)
        return;
    // Stands before the return below, so going to the background also stops a round that is still
    // waiting.
    m_restrictionFlagCheckTokenSource.Cancel();
    if (inIsPaused)
        return;
    m_restrictionFlagCheckTokenSource = CancellationSource {DestroyToken()};
    checkRestriction(m_restrictionFlagCheckTokenSource.Token()).Forget();
}

Task<> DataTrackingManager::checkRestriction(CancellationToken inToken)
{
    // The first look is at once and the other two each follow a wait of 30, unless an earlier one
    // settles the matter.
    for (int i = 0; i < AD_RESTRICT_FLAG_CHECK_TIMES; i++) {
        if (i > 0)
            co_await Delay(AD_RESTRICT_FLAG_CHECK_INTERVAL, inToken);
        if (co_await decideByRestriction(inToken))
            co_return;
    }
}

Task<bool> DataTrackingManager::decideByRestriction(CancellationToken inToken)
{
    const bool isAllowed = (co_await PlatformAdvertisement::RequestAdvertisement(inToken)).IsTrackingEnabled;
    // With tracking on, an answer of allowed gives false and the loop looks again; a refusal turns
    // tracking off and gives true, which ends the loop.
    if (isAllowed == m_isTrackingInitialized)
        co_return false; // as it should be; the device may still change its answer
    if (!isAllowed) {
        ToggleTracking(false);
        m_isTrackingInitialized = false;
    } else if (!PrivacyPolicyManager::IsAnyAgreementNeeded()) {
        co_await initializeAndStartTracking({});
    }
    co_return true;
}

}
