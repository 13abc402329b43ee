/*
 * Checks the state that parallel transfers share when downloads fail, and the popups shown on
 * their behalf. Transfers report their results to one context and then ask it, by their number,
 * whether to go on, wait, ask the player or stop. The answer depends on the order of the reports,
 * so the order of the calls matters.
 */
#include "Scripts/System/AssetBundleManager/RequestContext.h"

#include "Engine/Core/FrameLoop.h"
#include "Scripts/System/Errors/ErrorPopup.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/Transport/MorvekHttpResponse.h"
#include "Tests/Support/GameStage.h"

namespace Morvek {
namespace {

using State = RequestState;

// Of three transfers side by side: who asks the player, who waits and who stops.
TEST(RequestContext, AsksTheFirstThatFailedWhenAllHave)
{
    const MorvekHttpResponse timeout = MorvekHttpResponse::ClientTimeout("late", 0);
    const MorvekHttpResponse missing = MorvekHttpResponse::RequestError("missing", 404);
    const auto context = Make<RequestContext>(3, 3, false, false, false);
    context->ReportDownloadComplete(2, timeout);
    context->ReportDownloadComplete(1, timeout);
    // Two of three have failed, but the third may still succeed, so nobody asks the player yet.
    EXPECT_EQ(context->GetCurrentRequestState(2), State::PendingTimeout);
    context->ReportDownloadComplete(3, MorvekHttpResponse::Success(nullptr));
    EXPECT_EQ(context->GetCurrentRequestState(2), State::Continue);

    context->ReportDownloadComplete(3, timeout);
    EXPECT_EQ(context->GetCurrentRequestState(2), State::Continue) << "it failed before the success";
    context->ReportDownloadComplete(2, timeout);
    EXPECT_EQ(context->GetCurrentRequestState(3), State::PendingTimeout);
    context->ClearRetryState();

    context->ReportDownloadComplete(2, timeout);
    context->ReportDownloadComplete(1, timeout);
    context->ReportWorkerEnded(); // nothing was left for the third
    // A worker that has ended no longer counts: two failures out of two are enough. Transfer 2
    // failed first and gets Timeout, so it asks; transfer 1 waits for the answer.
    EXPECT_EQ(context->GetCurrentRequestState(1), State::PendingTimeout);
    EXPECT_EQ(context->GetCurrentRequestState(2), State::Timeout);

    // A missing file can't be cured by a retry: the transfer that met it gets the fatal error, and
    // the other is told to abort.
    context->ReportDownloadComplete(1, missing);
    EXPECT_EQ(context->GetCurrentRequestState(1), State::FatalError);
    EXPECT_EQ(context->GetCurrentRequestState(2), State::Abort);

    const auto quiet = Make<RequestContext>(1, 3, false, false, true);
    quiet->ReportDownloadComplete(1, timeout);
    quiet->ReportDownloadComplete(1, missing);
    // With the last flag set, neither a timeout nor a missing file stops the transfer.
    EXPECT_EQ(quiet->GetCurrentRequestState(1), State::Continue);
}

TEST(RequestContext, ThePhoneMaySleepWhileItAsks)
{
    GameStage stage;
    const auto context = Make<RequestContext>(1, 3, false, true, false);
    const auto answer = context->ShowTimeoutPopup({});
    stage.Frame();
    // A single frame of 400 seconds stands for the sleep. The question must still be open
    // afterwards and take the player's tap.
    FrameLoop::TurnByHand(400);
    stage.Tap("RetryButton");
    EXPECT_EQ(stage.Await(answer), TimeoutPopupResult::AttemptRetry);
}

TEST(RequestContext, ItsNoticeNeverHidesARealError)
{
    GameStage stage;
    const ErrorPopup& popup = stage.Manager().ErrorPopup();
    const auto context = Make<RequestContext>(1, 3, false, true, false);
    for (const bool hasFailed : {false, true}) {
        const int notice = context->ShowDelayPopup({});
        stage.Pass(31);
        EXPECT_TRUE(popup.IsActive()) << "that it takes long";
        if (hasFailed)
            ExceptionSender::Throw(ServerException(5));
        // The notice and the real error share one popup. Closing by the notice's number must leave
        // the popup open once an error has taken it over.
        context->CloseDelayPopup(notice);
        EXPECT_EQ(popup.IsActive(), hasFailed);
    }
}

}
}
