#pragma once

#include "Engine/Tasks/Routine.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// Waits for the task with a time limit: false when it came to its end, true when it was cancelled or took too long.
// When it takes too long, the source (if any) is cancelled. Any other failure of the task comes out of here.
Task<bool> TimeoutWithErrorExceptions(Task<> inTask, double inTimeout, DelayOptions inOptions,
                                      CancellationSource* inTaskCancellationTokenSource = nullptr);

// Waits for the task inside a routine: co_yield Routine::Inner(ToMorvekCoroutine(task));
// A failure of the task comes out of the routine; its cancellation only ends it.
Routine ToMorvekCoroutine(Task<> inTask);

}
