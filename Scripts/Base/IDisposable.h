#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// Something that is let go before it is destroyed.
class IDisposable {
public:
    virtual ~IDisposable() = default;
    virtual void Dispose() = 0;
};

// The same where that takes time.
class IAsyncDisposable {
public:
    virtual ~IAsyncDisposable() = default;
    virtual Task<> DisposeAsync() = 0;
};

}
