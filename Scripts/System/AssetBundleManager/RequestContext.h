#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/System/Errors/ErrorPopupMessage.h"

namespace Morvek {

struct MorvekHttpResponse;

// What a transfer does after an attempt.
enum class RequestState {
    Continue,
    PendingTimeout, // waits: another one asks the player
    Timeout,        // asks the player
    FatalError,     // reports the failure
    Abort,          // stops
};

enum class TimeoutPopupResult { None, AttemptRetry, ReturnToTitleScreen, RetryPeriodExpired };

// What the transfers of one job share. It decides who of them asks the player whether to go on: the first that failed,
// once all have failed since the last success.
class RequestContext final : public Counted {
public:
    RequestContext(int inNumDownloads, int inNumRetries, bool inUnlimitedRetry, bool inUseDelayPopup,
                   bool inSilentErrors);

    const int NumRetries;        // on each transport
    const bool IsUnlimitedRetry; // changes transports without end
    const bool UseDelayPopup;
    const bool IsSilentErrors; // only a failure of the client itself stops the job
    TimeoutPopupResult PopupResult = TimeoutPopupResult::None;

    void ReportDownloadComplete(int inTaskId, const MorvekHttpResponse& inResponse);
    RequestState GetCurrentRequestState(int inTaskId) const;
    void ClearRetryState();
    // One of the side-by-side transfers has nothing left to do: the others needn't wait for it.
    void ReportWorkerEnded() { --m_numDownloads; }

    // Tells the player that it takes long, if it does: one notice for all transfers of the job. 0 when none may come.
    int ShowDelayPopup(CancellationToken inToken);
    void CloseDelayPopup(int inHandle);
    void ForceCloseDelayPopup();
    // Asks whether to try again. One job asks at a time.
    Task<TimeoutPopupResult> ShowTimeoutPopup(CancellationToken inToken);

private:
    Task<> showDelayPopupLater(int inHandle, CancellationToken inToken);

    int m_numDownloads;
    std::vector<int> m_timeouts; // the tasks that have failed since the last success, and may be tried again
    std::optional<int> m_fatalErrorTaskId;

    bool m_isTimeoutPopupShown = false;
    int m_lastHandle = 0;
    std::map<int, CancellationSource> m_delayPopupTokenSourceDic; // notices that wait for their time
    std::set<int> m_openDelayPopups;
    std::optional<ErrorPopupMessage> m_delayMessage;
};

}
