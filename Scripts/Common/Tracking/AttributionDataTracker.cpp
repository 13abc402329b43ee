/*
 * Passes tracking calls on to the attribution service through one shared object,
 * Attribution::Current(): settings are written to its fields and events go out through Send.
 * InitializeTracking keeps the manager and then runs the platform's hook, which on Android starts
 * the service and, off Fire OS, begins listening for push tokens.
 */
#include "Scripts/Common/Tracking/AttributionDataTracker.h"

#include "Engine/Device/Attribution.h"
#include "Engine/Device/PushMessages.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Common/Tracking/DataTrackingManager.h"

namespace Morvek {

namespace {

// So that the service learns when the game is gone from the device.
Task<> passMessageTokens(Ref<DataTrackingManager> inManager)
{
    if (!co_await PushMessages::CheckService(inManager->DestroyToken()))
        co_return;
    PushMessages::TokenReceived().Subscribe(
        *inManager, [](const std::string& token) { Attribution::Current().messageToken = token; });
}

}

std::string AttributionDataTrackerBase::GetUserTrackingId() const { return Attribution::Current().installation; }

void AttributionDataTrackerBase::InitializeTracking(DataTrackingManager& inManager)
{
    if (m_isTrackingInitialized)
        return;
    // The Android hook reads Manager, so it has to be set first.
    Manager = &inManager;
    OnInitializeTracking();
    // Set after the hook, so a hook that throws leaves the tracker open to another try.
    m_isTrackingInitialized = true;
}

void AttributionDataTrackerBase::InitializeUser(const std::string& inUserId)
{
    Attribution::Current().currency = CURR_CODE_YEN;
    // An empty id leaves the customer set earlier in place.
    if (!inUserId.empty())
        Attribution::Current().customer = inUserId;
}

void AttributionDataTrackerBase::TrackSimpleEvent(const std::string& inName, const std::vector<EventParam>& inParams)
{
    std::map<std::string, std::string> parameters;
    // emplace keeps the first value when two parameters share a name.
    for (const EventParam& param : inParams)
        parameters.emplace(param.Name, param.Value);
    Attribution::Current().Send(inName, std::move(parameters));
}

void AttributionDataTrackerBase::TrackOneTimeEvent(const std::string& inName, const std::vector<EventParam>& inParams)
{
    // For af_login the key is eventTracking.af_login: the first call finds 0, sends and stores 1,
    // and later calls find 1 and return.
    const std::string key = "eventTracking." + inName;
    if (SaveUtill::GetInt(key, 0) == 1)
        return;
    TrackSimpleEvent(inName, inParams);
    SaveUtill::SetInt(key, 1);
}

void AttributionDataTrackerBase::ToggleTrackingEnabled(bool inIsEnabled)
{
    Attribution::Current().isRunning = inIsEnabled;
}

void AttributionDataTrackerAndroid::OnInitializeTracking()
{
    Attribution::Current().Start(m_attributionDevKey);
    if (!DeviceData::IsFireOS())
        passMessageTokens(Manager).Forget();
}

}
