#pragma once

#include "Engine/Core/OrderedMap.h"
#include "Scripts/System/AssetBundleManager/LoadedBundleCache/AbstractLoadedAssetBundle.h"
#include "Scripts/System/AssetBundleManager/LoadedBundleCache/BundleState.h"

namespace Morvek {

// Every open bundle, by the name that the manifest gives it: those of the running scene, those of the previous one,
// and those that always stay. The music that the player chose for the home screen stays until all go.
class LoadedBundleCache final : public Counted {
public:
    using Bundle = Shared<AbstractLoadedAssetBundle>;

    std::vector<std::string> CurrentLoadedBundleNames() const { return namesOf(m_nowSceneAssetBundleDic); }
    std::vector<std::string> OldLoadedBundleNames() const { return namesOf(m_oldSceneAssetBundleDic); }
    int CurrentLoadedBundleCount() const { return int(m_nowSceneAssetBundleDic.Count()); }

    void Add(const std::string& inBundleName, Bundle inLoadedBundle, bool inIsAlwaysLoaded);
    // At a scene change: what is old goes, what is current becomes old.
    void MakeBundlesOld();
    static int SceneChanges(); // how often that was
    void Unload(BundleState inState);
    void UnloadAll();
    // False when there is no such bundle in that state, or it must stay.
    bool UnloadBundle(const std::string& inBundleName, BundleState inState);
    bool CanUnloadBundle(const std::string& inBundleName) const;

    bool IsBundleLoaded(const std::string& inBundleName, BundleState inState) const;
    // A missing bundle is a failure, unless an old one is asked for.
    Bundle GetLoadedBundle(const std::string& inBundleName, BundleState inState) const;
    std::vector<Bundle> GetLoadedBundlesWhere(const std::function<bool(const AbstractLoadedAssetBundle&)>& inCondition,
                                              BundleState inState) const;
    // Makes an old bundle current again. False when it is neither.
    bool EnsureCurrentBundle(const std::string& inBundleName);
    std::vector<Bundle> GetStreamedBundles() const;
    // Decides at once about every old bundle: it goes, or is current again.
    void RefreshBundles();

private:
    using Bundles = OrderedMap<std::string, Bundle>;

    static std::vector<std::string> namesOf(const Bundles& inBundles);
    static void unload(AbstractLoadedAssetBundle& inBundle);
    // False for what must stay.
    static bool release(AbstractLoadedAssetBundle& inBundle);
    const Bundles& bundlesOf(BundleState inState) const;
    Bundles& bundlesOf(BundleState inState) { return const_cast<Bundles&>(std::as_const(*this).bundlesOf(inState)); }

    Bundles m_nowSceneAssetBundleDic;
    Bundles m_oldSceneAssetBundleDic;
    Bundles m_alwaysLoadedAssetbundleDic;
};

}
