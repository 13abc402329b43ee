/*
 * Runs a bounded number of loads and keeps the other requests waiting. A path is in at most one of
 * four lists: primary pending, secondary pending, loading or loaded. RequireLoad chooses the list,
 * start creates the handler, and onLoadFinished moves the entry on and calls promote to fill the
 * free slot. Entries are moved as lists of one, and a state is mostly told after its entry has
 * moved, so that subscribers see the new state. A separate task compares the loading count once a
 * frame.
 */
#include "Scripts/System/AssetBundleManager/Containers/AsyncAssetLoadController.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/Base/Utility/UsageErrors.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"

namespace Morvek {

AsyncAssetLoadController::AsyncAssetLoadController(int inLoadParallelCount) : LoadParallelCount(inLoadParallelCount) { }

void AsyncAssetLoadController::Initialize(Shared<ILoadedAssetContainer> inLoadedAssetContainer)
{
    // This has to be read before the pointer is moved away below.
    m_isLoadedAssetContainerManaged = !inLoadedAssetContainer;
    m_loadedAssetContainer =
        inLoadedAssetContainer ? std::move(inLoadedAssetContainer) : LoadedAssetContainer::Create();
    m_isInitialized = true;
}

void AsyncAssetLoadController::check() const
{
    // Tested first because m_isInitialized stays true after Dispose.
    if (m_isDisposed)
        throw ObjectDisposedException("Morvek.AsyncAssetLoadController");
    if (!m_isInitialized)
        throw InvalidOperationException("クラスが未初期化です。");
}

// ---- The lists

AsyncAssetLoadController::List::iterator AsyncAssetLoadController::find(List& inList, const std::string& inAssetPath)
{
    return std::ranges::find(inList, inAssetPath, &AssetData::AssetPath);
}

bool AsyncAssetLoadController::contains(const List& inList, const std::string& inAssetPath)
{
    return Contains(inList, inAssetPath, &AssetData::AssetPath);
}

AsyncAssetLoadController::List AsyncAssetLoadController::take(List& ioList, List::iterator inEntry)
{
    List taken;
    // Splicing moves the list node itself, so the handler and its subscription go along untouched.
    // The iterator must point to an entry, not to the end.
    taken.splice(taken.end(), ioList, inEntry);
    return taken;
}

AsyncAssetLoadController::List AsyncAssetLoadController::takePending(const std::string& inAssetPath)
{
    for (List* pending : {&m_primaryPendingAssetList, &m_secondaryPendingAssetList}) {
        if (const auto entry = find(*pending, inAssetPath); entry != pending->end())
            return take(*pending, entry);
    }
    return {};
}

bool AsyncAssetLoadController::IsLoadDone(const std::string& inAssetPath) const
{
    return contains(m_loadedAssetList, inAssetPath);
}

bool AsyncAssetLoadController::IsLoadPending(const std::string& inAssetPath) const
{
    return contains(m_primaryPendingAssetList, inAssetPath) || contains(m_secondaryPendingAssetList, inAssetPath);
}

bool AsyncAssetLoadController::IsLoadRequired(const std::string& inAssetPath) const
{
    return IsLoadDone(inAssetPath) || contains(m_loadingAssetList, inAssetPath) || IsLoadPending(inAssetPath);
}

AsyncAssetLoadController::AssetInfo AsyncAssetLoadController::GetAssetInfo(const std::string& inAssetPath) const
{
    if (IsLoadDone(inAssetPath))
        return {inAssetPath, AssetLoadState::Loaded, GetAsset(inAssetPath)};
    if (contains(m_loadingAssetList, inAssetPath))
        return {inAssetPath, AssetLoadState::Loading, {}};
    return {inAssetPath, IsLoadPending(inAssetPath) ? AssetLoadState::Pending : AssetLoadState::None, {}};
}

void AsyncAssetLoadController::notify(const std::string& inAssetPath, AssetLoadState inState)
{
    Ref<Object> asset;
    if (inState == AssetLoadState::Loaded)
        asset = m_loadedAssetContainer->GetAsset(inAssetPath);
    m_onAssetLoadStateChangedSubject.Send({inAssetPath, inState, asset});
}

// ---- Loading

void AsyncAssetLoadController::RequireLoad(const std::string& inAssetPath, LoadPriority inPriority)
{
    check();
    if (m_loadedAssetContainer->IsDisposed())
        return;
    // The monitor starts with the first request and runs once per controller.
    if (!std::exchange(m_isLoadingMonitorRunning, true))
        monitorLoading(m_cancellationTokenSource.Token()).Forget();
    // A request for something already loading changes nothing, not even with High.
    if (IsLoadDone(inAssetPath) || contains(m_loadingAssetList, inAssetPath))
        return;

    const std::string path = inAssetPath; // it may belong to the entry
    const bool isKnownPriority = inPriority >= LoadPriority::VeryLow && inPriority <= LoadPriority::High;
    // This throws before the entry leaves its list, so a refused request keeps its place.
    if (!isKnownPriority && IsLoadPending(path))
        throw std::invalid_argument(Format("Nothing can wait with the priority {}", int(inPriority)));
    // A waiting entry is taken out and put back in its new place, so asking again can move it
    // forward or back.
    List entry = takePending(path);
    const bool wasPending = !entry.empty();
    if (!wasPending)
        entry.emplace_back(path);
    if (inPriority == LoadPriority::High) {
        // With two slots, Default requests for A and then B give the loading list B, A. High for C
        // sends A back to waiting and leaves B, C.
        if (!hasFreeSlot())
            displaceLast();
        start(std::move(entry), false);
        return;
    }
    // An entry that has waited before is only moved within the queue here; promote is what starts
    // it.
    if (!wasPending && (hasFreeSlot() || !isKnownPriority)) {
        start(std::move(entry), true);
        return;
    }
    List& pending = inPriority == LoadPriority::VeryLow ? m_secondaryPendingAssetList : m_primaryPendingAssetList;
    // With A, B waiting in the primary list, Default for C gives C, A, B, and Low for D then gives
    // C, A, B, D. VeryLow goes to the front of the secondary list.
    pending.splice(inPriority == LoadPriority::Low ? pending.end() : pending.begin(), entry);
    // An entry that was waiting is still Pending, so there is no change to tell.
    if (!wasPending)
        notify(path, AssetLoadState::Pending);
}

void AsyncAssetLoadController::start(List inEntry, bool inIsAtFront)
{
    AssetData& data = inEntry.front();
    const std::string path = data.AssetPath;
    // The asset may be there through another user of the container. It then goes straight to the
    // loaded list and takes no slot.
    if (m_loadedAssetContainer->GetAsset(path)) {
        // The reservation is the counterpart of the UnloadAsset call in
        // UnloadAllAssetsAndAssetBundles.
        m_loadedAssetContainer->ReserveAsset(path, {});
        finishLoaded(std::move(inEntry));
        return;
    }
    const auto handler = Make<AsyncObjectLoadHandler>(path, m_cancellationTokenSource.Token());
    data.LoadHandler = handler;
    data.finish = handler->OnFinishedObservable().SubscribeUnowned(
        [this](AsyncObjectLoadHandler* const& finished) { onLoadFinished(*finished); });
    // The entry must be in the list before Load is called, because the load may finish within the
    // call and onLoadFinished looks for it there. displaceLast takes from the end, so an entry at
    // the front is displaced later.
    m_loadingAssetList.splice(inIsAtFront ? m_loadingAssetList.begin() : m_loadingAssetList.end(), inEntry);
    handler->Load();
    if (contains(m_loadingAssetList, path)) // it may have been there at once
        notify(path, AssetLoadState::Loading);
}

void AsyncAssetLoadController::finishLoaded(List inEntry)
{
    // Copied because the splice empties inEntry, and a subscriber may remove the entry while it is
    // being told.
    const std::string path = inEntry.front().AssetPath;
    m_loadedAssetList.splice(m_loadedAssetList.end(), inEntry);
    notify(path, AssetLoadState::Loaded);
}

void AsyncAssetLoadController::onLoadFinished(AsyncObjectLoadHandler& inHandler)
{
    // Keeps the handler alive after its entry has let go of it.
    const Shared<AsyncObjectLoadHandler> handler(&inHandler);
    if (m_loadedAssetContainer->IsDisposed()) {
        CancelLoadAll();
        return;
    }
    // Searched by handler and not by path, since the same path may by now be loading again with a
    // new handler.
    const auto found = std::ranges::find(m_loadingAssetList, handler, &AssetData::LoadHandler);
    if (found == m_loadingAssetList.end())
        return; // displaced or withdrawn
    List entry = take(m_loadingAssetList, found);
    abandon(entry.front());
    const std::string path = entry.front().AssetPath;
    if (Object* const asset = handler->IsSucceeded() ? handler->Result() : nullptr) {
        m_loadedAssetContainer->KeepAsset(path, asset);
        finishLoaded(std::move(entry));
    } else {
        notify(path, AssetLoadState::None); // a load that fails makes room for others
    }
    // Comes last, when the finished entry has left the loading list and its slot is free.
    promote();
}

// The handler's own notice must find nobody, so it is dropped first.
void AsyncAssetLoadController::abandon(AssetData& ioEntry)
{
    ioEntry.finish.End();
    // Waiting entries have no handler and pass through unchanged, which lets CancelLoadAll treat
    // all its entries alike.
    if (const auto handler = std::exchange(ioEntry.LoadHandler, {}))
        handler->Dispose();
}

void AsyncAssetLoadController::displaceLast()
{
    // The loading list must not be empty. RequireLoad comes here when no slot is free, which means
    // an entry exists as long as LoadParallelCount is at least 1.
    List entry = take(m_loadingAssetList, std::prev(m_loadingAssetList.end()));
    abandon(entry.front());
    const std::string path = entry.front().AssetPath;
    // At the front it is the next one promote takes. Its load then begins anew with another
    // handler.
    m_primaryPendingAssetList.splice(m_primaryPendingAssetList.begin(), entry);
    notify(path, AssetLoadState::Pending);
}

void AsyncAssetLoadController::promote()
{
    // One free slot may let several entries through: if A and B wait and A is already in the
    // container, A goes to the loaded list without a slot and B starts.
    while (hasFreeSlot() && PendingCount() > 0) {
        List& pending = m_primaryPendingAssetList.empty() ? m_secondaryPendingAssetList : m_primaryPendingAssetList;
        start(take(pending, pending.begin()), false);
    }
}

Task<> AsyncAssetLoadController::monitorLoading(CancellationToken inToken)
{
    while (true) {
        // Ends through the token, which Dispose cancels. Loads that begin and end between two
        // frames are not told.
        co_await NextFrame(inToken);
        tellWhetherLoading();
    }
}

void AsyncAssetLoadController::tellWhetherLoading()
{
    const bool isLoading = LoadingCount() > 0;
    // The new value is stored before it is sent, so the same state isn't sent twice in a row.
    if (std::exchange(m_wasLoading, isLoading) != isLoading)
        m_onLoadingStateChangedSubject.Send(isLoading);
}

// ---- Reading

Object* AsyncAssetLoadController::GetAsset(const std::string& inAssetPath) const
{
    check();
    // This reads the container, not the loaded list, so an asset brought by another user is found
    // even while HasAsset is false.
    return m_loadedAssetContainer->IsDisposed() ? nullptr : m_loadedAssetContainer->GetAsset(inAssetPath);
}

Object* AsyncAssetLoadController::GetAssetOrRequire(const std::string& inAssetPath, LoadPriority inPriority)
{
    Object* const asset = GetAsset(inAssetPath);
    // A path that is already waiting keeps its priority. The result is what was there before the
    // request, so it is null even if the load finishes at once.
    if (!asset && !IsLoadRequired(inAssetPath))
        RequireLoad(inAssetPath, inPriority);
    return asset;
}

// ---- Withdrawing

bool AsyncAssetLoadController::CancelLoad(const std::string& inAssetPath)
{
    check();
    // Copied because the argument may be the entry's own string, which goes away with the entry.
    const std::string path = inAssetPath;
    if (const auto entry = find(m_loadingAssetList, path); entry != m_loadingAssetList.end()) {
        abandon(take(m_loadingAssetList, entry).front());
        notify(path, AssetLoadState::None);
        // Only a cancelled load frees a slot; removing a waiting entry doesn't, so the path below
        // has no such call.
        promote();
        return true;
    }
    // The returned list is dropped at once, and the entry with it. An asset that is already loaded
    // isn't touched and gives false.
    if (takePending(path).empty())
        return false;
    notify(path, AssetLoadState::None);
    return true;
}

void AsyncAssetLoadController::CancelLoadAll()
{
    check();
    List withdrawn;
    // All three lists are emptied before anyone is told, so a request made by a subscriber goes
    // into fresh lists and isn't withdrawn by this call.
    for (List* list : {&m_loadingAssetList, &m_primaryPendingAssetList, &m_secondaryPendingAssetList})
        withdrawn.splice(withdrawn.end(), *list);
    for (AssetData& entry : withdrawn)
        abandon(entry);
    for (const AssetData& entry : withdrawn)
        notify(entry.AssetPath, AssetLoadState::None);
}

Task<bool> AsyncAssetLoadController::CancelLoadSafe(std::string inAssetPath, CancellationToken inToken)
{
    check();
    if (contains(m_loadingAssetList, inAssetPath)) {
        const CancellationSource source {inToken, m_cancellationTokenSource.Token()};
        // A load that fails ends the wait too: there is nothing left to wait for.
        co_await WaitUntil([&] { return !contains(m_loadingAssetList, inAssetPath); }, source.Token());
        // The load may have succeeded, in which case the asset stays loaded.
        co_return true;
    }
    if (takePending(inAssetPath).empty())
        co_return false;
    notify(inAssetPath, AssetLoadState::None);
    co_return true;
}

Task<> AsyncAssetLoadController::CancelLoadAllSafe(CancellationToken inToken)
{
    check();
    // The waiting entries go first, or promote would start them as the running loads end.
    m_primaryPendingAssetList.clear();
    m_secondaryPendingAssetList.clear();
    const CancellationSource source {inToken, m_cancellationTokenSource.Token()};
    co_await WaitUntil([this] { return m_loadingAssetList.empty(); }, source.Token());
}

void AsyncAssetLoadController::UnloadAllAssetsAndAssetBundles()
{
    check();
    CancelLoadAll();
    // The list is emptied before the notices go out, so subscribers no longer find these paths as
    // loaded.
    const List unloaded = std::exchange(m_loadedAssetList, {});
    if (!m_loadedAssetContainer->IsDisposed()) {
        for (const AssetData& entry : unloaded)
            m_loadedAssetContainer->UnloadAsset(entry.AssetPath);
        // Comes after the assets are given back, so that their bundles can count as unused.
        m_loadedAssetContainer->UnloadUnusedAssetBundle();
    }
    for (const AssetData& entry : unloaded)
        notify(entry.AssetPath, AssetLoadState::None);
}

void AsyncAssetLoadController::Dispose()
{
    if (m_isDisposed)
        return;
    // Without Initialize there is no container, and the call would throw. It also has to run
    // before m_isDisposed is set, for the same check.
    if (m_isInitialized)
        UnloadAllAssetsAndAssetBundles();
    // Ends the monitor and any wait in the safe cancel forms.
    m_cancellationTokenSource.Cancel();
    tellWhetherLoading(); // the monitor has no frame left to do it
    m_onAssetLoadStateChangedSubject.Complete();
    m_onLoadingStateChangedSubject.Complete();
    // Only a container made by Initialize is disposed; one that was passed in belongs to others.
    if (m_isLoadedAssetContainerManaged)
        m_loadedAssetContainer->Dispose();
    m_loadedAssetContainer = {};
    m_isDisposed = true;
}

}
