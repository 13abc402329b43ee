#pragma once

#include "Engine/Streams/Stream.h"
#include "Scripts/System/AssetBundleManager/Containers/AsyncObjectLoadHandler.h"
#include "Scripts/System/AssetBundleManager/Containers/IAssetContainer.h"

#include <list>

namespace Morvek {

// Loads single assets in the background, a few at a time, while the player scrolls: cells ask for what they show, and
// what is more urgent comes first. Every change of an asset's state is told. A scene's container goes before its cells
// do: from then on there are no assets, and nothing more is loaded.
class AsyncAssetLoadController final : public IAssetContainer {
public:
    // High loads at once, if need be in the place of another one. Default comes before all that wait, newest first;
    // Low after them, oldest first; VeryLow when nothing else waits.
    enum class LoadPriority { VeryLow, Low, Default, High };
    enum class AssetLoadState { None, Pending, Loading, Loaded };
    struct AssetInfo {
        std::string Path;
        AssetLoadState LoadState = AssetLoadState::None;
        Ref<Object> Asset; // when loaded
    };

    explicit AsyncAssetLoadController(int inLoadParallelCount);
    // Without a container it makes one of its own.
    void Initialize(Shared<ILoadedAssetContainer> inLoadedAssetContainer = {});
    bool IsInitialized() const { return m_isInitialized; }
    bool IsDisposed() const { return m_isDisposed; }

    const int LoadParallelCount;
    int LoadedCount() const { return int(m_loadedAssetList.size()); }
    int LoadingCount() const { return int(m_loadingAssetList.size()); }
    int PendingCount() const { return int(m_primaryPendingAssetList.size() + m_secondaryPendingAssetList.size()); }
    const Observable<AssetInfo>& OnAssetLoadStateChangedObservable() const { return m_onAssetLoadStateChangedSubject; }
    // True when loading begins, false when nothing is loading any more.
    const Observable<bool>& OnLoadingStateChangedObservable() const { return m_onLoadingStateChangedSubject; }

    void RequireLoad(const std::string& inAssetPath, LoadPriority inPriority = LoadPriority::Default);
    using IAssetContainer::GetAsset;
    Object* GetAsset(const std::string& inAssetPath) const override;
    // Asks for it when it isn't there and nobody has asked yet.
    Object* GetAssetOrRequire(const std::string& inAssetPath, LoadPriority inPriority = LoadPriority::Default);
    template<class T>
    T* GetAssetOrRequire(const std::string& inAssetPath, LoadPriority inPriority = LoadPriority::Default)
    {
        return dynamic_cast<T*>(GetAssetOrRequire(inAssetPath, inPriority));
    }

    bool HasAsset(const std::string& inAssetPath) const override { return IsLoadDone(inAssetPath); }
    bool IsLoadDone(const std::string& inAssetPath) const;
    bool IsLoadPending(const std::string& inAssetPath) const;
    bool IsLoadRequired(const std::string& inAssetPath) const;
    AssetInfo GetAssetInfo(const std::string& inAssetPath) const;

    // At once; the safe forms let a running load come to its end. False when there is nothing to cancel.
    bool CancelLoad(const std::string& inAssetPath);
    void CancelLoadAll();
    Task<bool> CancelLoadSafe(std::string inAssetPath, CancellationToken inToken);
    Task<> CancelLoadAllSafe(CancellationToken inToken);
    void UnloadAllAssetsAndAssetBundles();
    void Dispose();

private:
    struct AssetData {
        std::string AssetPath;
        Shared<AsyncObjectLoadHandler> LoadHandler; // while it is loading
        Subscription finish;
    };
    using List = std::list<AssetData>;

    void check() const;
    static List::iterator find(List& inList, const std::string& inAssetPath);
    static bool contains(const List& inList, const std::string& inAssetPath);
    // Takes the entry out of its list: as a list of its own, which can be put into another one.
    static List take(List& ioList, List::iterator inEntry);
    // The same from whichever list of waiting ones it is in; empty when it doesn't wait.
    List takePending(const std::string& inAssetPath);
    bool hasFreeSlot() const { return LoadingCount() < LoadParallelCount; }

    // These take a list of one entry.
    void start(List inEntry, bool inIsAtFront);
    void finishLoaded(List inEntry);
    static void abandon(AssetData& ioEntry);
    void displaceLast();
    void promote();
    void onLoadFinished(AsyncObjectLoadHandler& inHandler);
    void notify(const std::string& inAssetPath, AssetLoadState inState);
    Task<> monitorLoading(CancellationToken inToken);
    void tellWhetherLoading();

    bool m_isInitialized = false;
    bool m_isDisposed = false;
    CancellationSource m_cancellationTokenSource;
    bool m_isLoadingMonitorRunning = false;
    bool m_wasLoading = false; // as last told
    Shared<ILoadedAssetContainer> m_loadedAssetContainer;
    bool m_isLoadedAssetContainerManaged = false;
    List m_loadedAssetList;
    List m_loadingAssetList;
    List m_primaryPendingAssetList;
    List m_secondaryPendingAssetList;
    Subject<AssetInfo> m_onAssetLoadStateChangedSubject;
    Subject<bool> m_onLoadingStateChangedSubject;
};

}
