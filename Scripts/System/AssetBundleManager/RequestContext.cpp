/*
 * Lets the transfers of one job agree on what to do after failures. Each reports its result
 * through ReportDownloadComplete, then GetCurrentRequestState tells it to go on, wait, ask the
 * player, report or stop. The one told to ask runs ShowTimeoutPopup, whose answer lands in
 * PopupResult, where the others find it. Separately, ShowDelayPopup hands out handles for a notice
 * that appears when a transfer takes long and stays until the last open handle is closed.
 */
#include "Scripts/System/AssetBundleManager/RequestContext.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Engine/Core/Time.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Transport/MorvekHttpResponse.h"
#include "Scripts/System/Transport/MorvekWebData.h"

namespace Morvek {

namespace {

// Shared by all jobs, unlike m_isTimeoutPopupShown, which tells whether this job is the one
// asking.
Static<bool> s_anyTimeout; // some job is asking the player

// When the game has ended meanwhile, nobody is there to be told.
ErrorPopup& popup()
{
    const Ref<MorvekSceneManager> manager = MorvekSceneManager::Instance();
    if (!manager)
        throw Cancelled();
    return manager->ErrorPopup();
}

}

RequestContext::RequestContext(int inNumDownloads, int inNumRetries, bool inUnlimitedRetry, bool inUseDelayPopup,
                               bool inSilentErrors)
    : NumRetries(inNumRetries), IsUnlimitedRetry(inUnlimitedRetry), UseDelayPopup(inUseDelayPopup),
      IsSilentErrors(inSilentErrors), m_numDownloads(inNumDownloads)
{
}

void RequestContext::ReportDownloadComplete(int inTaskId, const MorvekHttpResponse& inResponse)
{
    if (!inResponse.IsAnyError()) {
        // One success shows that the connection works, so the failures of the others no longer
        // count towards asking the player.
        ClearRetryState();
    } else if (inResponse.IsRetriableError()) {
        // A silent job doesn't note the failure, so the state stays Continue and the player isn't
        // asked.
        if (!IsSilentErrors)
            m_timeouts.push_back(inTaskId);
    } else if (!m_fatalErrorTaskId
               && (inResponse.Status == HttpResponseStatus::SystemError
                   || (inResponse.Status == HttpResponseStatus::HttpError && !IsSilentErrors))) {
        // Only the first fatal failure is kept, so that one task reports it and the others stop
        // quietly.
        m_fatalErrorTaskId = inTaskId;
    }
}

void RequestContext::ClearRetryState()
{
    m_timeouts.clear();
    // An answer to try again is used up by now. The other answers end the job and must stay.
    if (PopupResult == TimeoutPopupResult::AttemptRetry)
        PopupResult = TimeoutPopupResult::None;
}

RequestState RequestContext::GetCurrentRequestState(int inTaskId) const
{
    if (PopupResult == TimeoutPopupResult::ReturnToTitleScreen || PopupResult == TimeoutPopupResult::RetryPeriodExpired)
        return RequestState::Abort;
    if (m_fatalErrorTaskId)
        return inTaskId == m_fatalErrorTaskId ? RequestState::FatalError : RequestState::Abort;
    // Whoever failed before the last success goes on, even if others have failed since.
    if (!Contains(m_timeouts, inTaskId))
        return RequestState::Continue;
    // With three transfers and failures of 7 and then 4, both wait. When 9 fails too, 7 gets
    // Timeout and asks, while 4 and 9 go on waiting. Had the third worker ended instead, the count
    // would drop to 2 and 7 would ask just as well.
    const bool haveAllFailed = int(m_timeouts.size()) >= m_numDownloads;
    return haveAllFailed && inTaskId == m_timeouts.front() ? RequestState::Timeout : RequestState::PendingTimeout;
}

int RequestContext::ShowDelayPopup(CancellationToken inToken)
{
    if (m_isTimeoutPopupShown)
        return 0;
    // Handles start at 1, which leaves 0 free to mean that no notice will come.
    const int handle = ++m_lastHandle;
    const auto source = m_delayPopupTokenSourceDic.emplace(handle, CancellationSource {std::move(inToken)}).first;
    showDelayPopupLater(handle, source->second.Token()).Forget();
    return handle;
}

Task<> RequestContext::showDelayPopupLater(int inHandle, CancellationToken inToken)
{
    co_await Delay(MorvekWebData::WARNING_TIMEOUT, inToken);
    // A failure that shows holds the only way out: nothing here takes its place.
    if (m_isTimeoutPopupShown || m_delayPopupTokenSourceDic.erase(inHandle) == 0 || popup().IsActive())
        co_return;
    m_openDelayPopups.insert(inHandle);
    m_delayMessage.emplace(LocalLocalizationKeys::COMMON::ERROR::POPUP_TEXT_TAKE_TIME, ErrorPopup::Type::Notice);
}

void RequestContext::CloseDelayPopup(int inHandle)
{
    // A handle is either waiting for its time or open. One that is 0 or already closed matches
    // neither, so closing it again does nothing.
    if (const auto waiting = Find(m_delayPopupTokenSourceDic, inHandle)) {
        waiting->Cancel();
        m_delayPopupTokenSourceDic.erase(inHandle);
    } else if (m_openDelayPopups.erase(inHandle) > 0 && m_openDelayPopups.empty()) {
        // With handles 1 and 2 open, closing 1 leaves the notice up, and closing 2 takes it down.
        m_delayMessage.reset();
    }
}

void RequestContext::ForceCloseDelayPopup()
{
    // The map is emptied before the first Cancel, so nothing that a cancellation sets off can
    // change it while it is being walked.
    for (auto& [handle, source] : std::exchange(m_delayPopupTokenSourceDic, {}))
        source.Cancel();
    m_openDelayPopups.clear();
    m_delayMessage.reset();
}

Task<TimeoutPopupResult> RequestContext::ShowTimeoutPopup(CancellationToken inToken)
{
    // The job's own notice has to go first, since the loop below waits for as long as the popup is
    // active.
    ForceCloseDelayPopup();
    // No co_await stands between the end of this loop and the setting of the flags in Asking.
    // Adding one would let a second job pass the check as well.
    while (*s_anyTimeout || popup().IsActive())
        co_await NextFrame(inToken);

    // Others may ask again, however this ends.
    struct Asking {
        explicit Asking(bool& outIsShown) : isShown(outIsShown) { *s_anyTimeout = isShown = true; }
        // Runs on an exception too, such as a cancelled wait; otherwise no job could ask again.
        ~Asking() { *s_anyTimeout = isShown = false; }
        bool& isShown;
    } const asking(m_isTimeoutPopupShown);
    // Declared after asking and so destroyed before it: the message is gone by the time the flags
    // let another job ask.
    const ErrorPopupMessage question(LocalLocalizationKeys::COMMON::ERROR::POPUP_TEXT_RETRY, ErrorPopup::Type::Retry);
    // Shared with the button handlers, which may outlive this coroutine.
    const auto answer = std::make_shared<TimeoutPopupResult>(TimeoutPopupResult::None);
    popup().SetRetryButtonOnClick([answer] { *answer = TimeoutPopupResult::AttemptRetry; });
    popup().SetReturnButtonOnClick([answer] { *answer = TimeoutPopupResult::ReturnToTitleScreen; });

    // Game time, which a phone's sleep doesn't take on.
    const double end = Time::Scaled() + MorvekWebData::RETRIABLE_TIME;
    co_await WaitUntil([=] { return *answer != TimeoutPopupResult::None || Time::Scaled() >= end; }, inToken);
    if (*answer == TimeoutPopupResult::None)
        *answer = TimeoutPopupResult::RetryPeriodExpired;
    // Stored for the whole job: after a return to the title or an expired wait,
    // GetCurrentRequestState gives Abort to every task.
    PopupResult = *answer;
    co_return *answer;
}

}
