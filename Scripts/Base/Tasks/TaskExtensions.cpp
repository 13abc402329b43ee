#include "Scripts/Base/Tasks/TaskExtensions.h"

namespace Morvek {

Task<bool> TimeoutWithErrorExceptions(Task<> inTask, double inTimeout, DelayOptions inOptions,
                                      CancellationSource* inTaskCancellationTokenSource)
{
    CancellationSource timer;
    const Task<bool> end = EndsCancelled(std::move(inTask));
    const Task<> limit = Delay(inTimeout, timer.Token(), inOptions);
    const int first = co_await WhenAny({Untyped(end), limit});
    timer.Cancel();
    if (first == 0)
        co_return co_await end;
    if (inTaskCancellationTokenSource)
        inTaskCancellationTokenSource->Cancel();
    co_return true;
}

Routine ToMorvekCoroutine(Task<> inTask, ExceptionHandler inExceptionHandler, std::function<void()> inDone)
{
    while (!inTask.IsDone())
        co_yield Routine::Frame();
    try {
        if (inTask.State())
            inTask.State()->ThrowFailure();
    } catch (const Cancelled&) {
        co_return;
    } catch (...) {
        if (!inExceptionHandler)
            throw;
        inExceptionHandler(std::current_exception());
        co_return;
    }
    if (inDone)
        inDone();
}

}
