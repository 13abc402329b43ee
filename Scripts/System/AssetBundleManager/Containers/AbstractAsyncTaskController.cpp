/*
 * Keeps a controller's tasks, passes them to a runner with limited parallelism and puts loaded
 * assets into a container. Initialize has to come before registerAsset can keep anything. Dispose
 * ends tasks, waits and subscriptions, and disposes of the container only when Initialize created
 * it here rather than being given one.
 */
#include "Scripts/System/AssetBundleManager/Containers/AbstractAsyncTaskController.h"

#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"

namespace Morvek {

namespace {

// The source is taken by value so that it lives in this coroutine's frame for as long as the wait.
Task<> waitUntil(std::function<bool()> inCondition, CancellationSource inSource)
{
    co_await WaitUntil(std::move(inCondition), inSource.Token());
}

}

AsyncTaskController::AsyncTaskController(int inParallel) : m_taskRunner(inParallel) { }
AsyncTaskController::~AsyncTaskController() { AsyncTaskController::Dispose(); }

void AsyncTaskController::Initialize(Shared<ILoadedAssetContainer> inAssetContainer)
{
    // Asked before the move in the next line, which empties the pointer.
    m_isAssetManaged = !inAssetContainer;
    m_assetContainer = inAssetContainer ? std::move(inAssetContainer) : LoadedAssetContainer::Create();
}

Task<> AsyncTaskController::WaitForRunning(CancellationToken inToken) const
{
    // Once the controller is gone, its token has ended the wait.
    return waitUntil([this] { return m_taskRunner.IsIdle(); }, CancellationSource {inToken, getToken()});
}

void AsyncTaskController::enqueue(const Shared<IAsyncTask>& inHandler, TaskPriority inPriority)
{
    m_handlers.push_back(inHandler);
    m_taskRunner.Add(inHandler, inPriority != TaskPriority::Low);
}

void AsyncTaskController::requireAgain(const Shared<IAsyncTask>& inHandler, TaskPriority inPriority)
{
    // A repeated request can raise the priority but never lower it.
    if (inPriority == TaskPriority::High && !inHandler->IsDone())
        m_taskRunner.TryUpdatePriority(inHandler, true);
}

void AsyncTaskController::registerAsset(const std::string& inAssetPath, Object& inAsset)
{
    if (m_assetContainer && !m_assetContainer->IsDisposed()) // a scene's goes before its controllers do
        m_assetContainer->KeepAsset(inAssetPath, &inAsset);
}

void AsyncTaskController::Dispose()
{
    // The list is emptied first, so a second call, such as the destructor's, finds no handler to
    // dispose of again.
    for (const Shared<IAsyncTask>& handler : std::exchange(m_handlers, {}))
        handler->Dispose();
    m_tokenSource.Cancel();
    for (Subscription& registration : m_registrations)
        registration.End();
    m_taskRunner.Dispose();
    if (m_isAssetManaged)
        m_assetContainer->Dispose();
    m_isAssetManaged = false;
    m_assetContainer = {};
}

}
