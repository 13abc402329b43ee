#pragma once

#include "Scripts/Base/Tasks/AbstractAsyncHandler.h"
#include "Scripts/Base/Tasks/AsyncTaskRunner.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"

namespace Morvek {

// What all load controllers do, whatever they load.
class AsyncTaskController {
public:
    enum class TaskPriority { Low, Middle, High };

    explicit AsyncTaskController(int inParallel);
    virtual ~AsyncTaskController();
    AsyncTaskController(const AsyncTaskController&) = delete;

    // Where loaded assets are registered; with none, the controller has a container of its own.
    void Initialize(Shared<ILoadedAssetContainer> inAssetContainer = {});
    const ObservableValue<bool>& IsRunning() const { return m_taskRunner.IsRunning(); }
    // Done when all that was asked for has ended, also what has not begun yet.
    Task<> WaitForRunning(CancellationToken inToken) const;
    // Cancels all that is still loading. The controller can't be used afterwards.
    virtual void Dispose();

protected:
    const CancellationToken& getToken() const { return m_tokenSource.Token(); }
    void enqueue(const Shared<IAsyncTask>& inHandler, TaskPriority inPriority);
    void requireAgain(const Shared<IAsyncTask>& inHandler, TaskPriority inPriority);
    void registerAsset(const std::string& inAssetPath, Object& inAsset);

    AsyncTaskRunner m_taskRunner;
    std::vector<Subscription> m_registrations;

private:
    std::vector<Shared<IAsyncTask>> m_handlers;
    CancellationSource m_tokenSource;
    Shared<ILoadedAssetContainer> m_assetContainer;
    bool m_isAssetManaged = false; // the container is the controller's own
};

// Loads assets by their keys, a bounded number at a time: each key once, however often it is asked for.
template<class TKey, class UData>
class AbstractAsyncTaskController : public AsyncTaskController {
public:
    using Handler = IAsyncAssetLoadHandler<UData>;
    using AsyncTaskController::AsyncTaskController;

protected:
    struct NewTask {
        Shared<Handler> handler;
        bool isRegistered; // in the asset container, once loaded
    };
    virtual NewTask createTask(const TKey& inKey) = 0;

    // High moves a load that still waits to the front.
    Shared<Handler> requireTask(const TKey& inKey, TaskPriority inPriority)
    {
        Shared<Handler>& handler = m_cacheDic[inKey];
        if (handler) {
            requireAgain(handler, inPriority);
            return handler;
        }
        const NewTask task = createTask(inKey);
        handler = task.handler;
        if (task.isRegistered) {
            m_registrations.push_back(handler->OnLoadSucceedObservable().SubscribeUnowned(
                [this, path = handler->AssetPath()](const Ref<UData>& asset) {
                    if (asset) // it may be of another type
                        registerAsset(path, *asset);
                }));
        }
        enqueue(handler, inPriority);
        return handler;
    }

private:
    std::map<TKey, Shared<Handler>> m_cacheDic;
};

}
