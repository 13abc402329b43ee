#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Tasks/Routine.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Waits for the task with a time limit: false when it came to its end, true when it was cancelled or took too long.
// When it takes too long, the source (if any) is cancelled. Any other failure of the task comes out of here.
Task<bool> TimeoutWithErrorExceptions(Task<> inTask, double inTimeout, DelayOptions inOptions,
                                      CancellationSource* inTaskCancellationTokenSource = nullptr);

// Waits for the task inside a routine: co_yield Routine::Inner(ToMorvekCoroutine(task));
// A failure of the task goes to the handler, or else comes out of the routine; its cancellation only ends it.
using ExceptionHandler = std::function<void(std::exception_ptr)>;
Routine ToMorvekCoroutine(Task<> inTask, ExceptionHandler inExceptionHandler = {}, std::function<void()> inDone = {});
template<class T>
Routine ToMorvekCoroutine(Task<T> inTask, std::type_identity_t<std::function<void(const T&)>> inResultHandler,
                          ExceptionHandler inExceptionHandler = {})
{
    return ToMorvekCoroutine(Untyped(inTask), std::move(inExceptionHandler),
                             [state = inTask.State(), take = std::move(inResultHandler)] {
                                 if (take)
                                     take(*state->result);
                             });
}

inline namespace CancellationTokenSourceExtensions {
// Cancelled with either of the two.
inline CancellationSource CreateLinkedTokenSource(const CancellationSource& inSource, const CancellationToken& inToken)
{
    return CancellationSource {inSource.Token(), inToken};
}
}

inline namespace ComponentExtensions {
// Cancelled with the token, or when the component is destroyed.
inline CancellationSource CreateLinkedTokenSource(const Component& inComponent, const CancellationToken& inToken)
{
    return CancellationSource {inComponent.DestroyToken(), inToken};
}
}

}
