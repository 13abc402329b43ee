/*
 * Asks the device for its advertising identifier and works out whether it differs from the saved
 * one. A request waits until the shared flag is free, holds it through RequestScope, waits for the
 * callback to fill in the answer, and then saves the identifier for the next comparison.
 */
#include "Scripts/Common/Tracking/PlatformAdvertisement.h"

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Static.h"
#include "Engine/Device/Advertising.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/System/Errors/ExceptionMessage.h"
#include "Scripts/System/Errors/ExceptionSender.h"

namespace Morvek {

namespace {

constexpr int NOT_ANSWERED = 6;

struct State {
    bool isRequesting = false;
    bool isAdvertisingIdChanged = false;
};
Static<State> s_state;

// Clears the flag however the coroutine ends, by return, error or cancellation; if it stayed set,
// later requests would wait without end.
struct RequestScope {
    RequestScope() { s_state->isRequesting = true; }
    ~RequestScope() { s_state->isRequesting = false; }
};

void report(const Advertising::Answer& inAnswer)
{
    const std::string text = Format("Error: {} - AdvId: {}  :  TrackingEnabled: {}  :  lastResult: {}", inAnswer.error,
                                    inAnswer.identifier.empty() ? "null" : inAnswer.identifier,
                                    inAnswer.isTrackingAllowed ? "True" : "False", "False");
    const ExceptionMessage message = ExceptionMessage::CreateCustom(
        NOT_ANSWERED, "PlatformAdvertisement", text, ExceptionMessage::Place::Here("RequestAdvertisement"));
    ExceptionSender::Throw(message.AsClientException(), false);
}

}

Task<AdvertisingIdResult> PlatformAdvertisement::RequestAdvertisement(CancellationToken inToken)
{
    co_await WaitUntil([] { return !s_state->isRequesting; }, inToken);
    const RequestScope scope;
    // Shared with the callback, which may still come after a cancelled request has gone.
    const auto answer = std::make_shared<std::optional<Advertising::Answer>>();
    const bool isAccepted = DeviceData::IsPlatformMobile()
        && Advertising::Request([answer](const Advertising::Answer& given) { *answer = given; });
    if (*answer && !(*answer)->error.empty())
        report(**answer);
    // There is no answer to wait for: the defaults say that tracking is allowed, and the saved
    // identifier is left alone.
    if (!isAccepted)
        co_return AdvertisingIdResult();

    co_await WaitUntil([answer] { return answer->has_value(); }, inToken);
    AdvertisingIdResult result;
    result.IsTrackingEnabled = (*answer)->isTrackingAllowed;
    result.AdvertisingId = result.IsTrackingEnabled ? (*answer)->identifier : "";
    // Read before the save below overwrites it. With A saved and B given the result is changed;
    // when the next request gives B again, it isn't.
    const std::string stored = SaveUtill::GetString(AD_ID_KEY, "");
    result.IsChanged = !stored.empty() && stored != result.AdvertisingId;
    s_state->isAdvertisingIdChanged = result.IsChanged;
    SaveNewAdvertisingId(result.AdvertisingId);
    co_return result;
}

void PlatformAdvertisement::SaveNewAdvertisingId(const std::string& inIdentifier)
{
    SaveUtill::SetString(AD_ID_KEY, inIdentifier);
    SaveUtill::Save();
}

bool PlatformAdvertisement::IsAdvertisingIdChanged() { return s_state->isAdvertisingIdChanged; }

}
