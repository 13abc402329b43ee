#pragma once

#include "Scripts/Base/Tasks/AsyncAwaiter.h"

namespace Morvek {

// Work that can be waited for and given up.
class IAsyncDisposableAwaiter : public IAsyncAwaiter {
public:
    virtual void Dispose() = 0;
};

// The same for whoever wants to know how it has ended: as succeeded or as cancelled.
class IAsyncHandler : public IAsyncDisposableAwaiter {
public:
    virtual bool IsSucceeded() const = 0;
    virtual bool IsCanceled() const = 0;
};

// Work that waits until an AsyncTaskRunner has room for it.
class IAsyncTask : public virtual IAsyncHandler {
public:
    virtual void Execute() = 0;
};

}
