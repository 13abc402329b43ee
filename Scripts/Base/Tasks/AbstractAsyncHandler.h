#pragma once

#include "Engine/Core/Object.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Base/Tasks/IAsyncHandler.h"

namespace Morvek {

// Something that is being loaded, whatever it is. It ends as succeeded or as cancelled.
class AsyncHandler : public virtual IAsyncHandler {
public:
    bool IsSucceeded() const final { return m_isSucceeded; }
    bool IsCanceled() const final { return m_isCanceled; }
    bool IsDone() const final { return m_isSucceeded || m_isCanceled; }
    Task<> WaitForDone(CancellationToken inToken) const override;
    // Ends the work, which counts as cancelled.
    void Dispose() override { m_isCanceled = true; }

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
class IAsyncAssetLoadHandler : public AbstractAsyncHandler<T>, public IAsyncTask {
public:
    virtual const std::string& AssetPath() const = 0;
    virtual const Observable<Ref<T>>& OnLoadSucceedObservable() const = 0;
};

}
