#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// Something that is being loaded, whatever it is. It ends as succeeded or as cancelled.
class AsyncHandler : public Counted {
public:
    bool IsSucceeded() const { return m_isSucceeded; }
    bool IsCanceled() const { return m_isCanceled; }
    bool IsDone() const { return m_isSucceeded || m_isCanceled; }
    virtual Task<> WaitForDone(CancellationToken inToken) const;
    // Ends the work, which counts as cancelled if it isn't done.
    virtual void Dispose() { m_isCanceled = true; }
    // Begins the work. An AsyncTaskRunner calls it when there is room.
    virtual void Execute() { }

protected:
    bool m_isSucceeded = false;
    bool m_isCanceled = false;
};

template<class T>
class AbstractAsyncHandler : public AsyncHandler {
public:
    T* Result() const { return m_result.Get(); }

protected:
    Ref<T> m_result;
};

// The load of one asset.
template<class T>
class AssetLoadHandler : public AbstractAsyncHandler<T> {
public:
    virtual const std::string& AssetPath() const = 0;
    virtual const Observable<Ref<T>>& OnLoadSucceedObservable() const = 0;
};

}
