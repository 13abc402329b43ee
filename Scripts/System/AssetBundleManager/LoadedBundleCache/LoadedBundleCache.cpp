/*
 * Keeps shared pointers to the open asset bundles in three maps, one each for the running scene,
 * the previous scene and the bundles that stay, and decides when they are closed. Add puts a
 * bundle into the current or the staying map. MakeBundlesOld shifts current ones to old at a scene
 * change; an old one is later made current again by EnsureCurrentBundle or RefreshBundles, or it
 * is unloaded. bundlesOf finds the map that belongs to a state. Closing goes through unload, or
 * through release where the chosen music must be spared.
 */
#include "Scripts/System/AssetBundleManager/LoadedBundleCache/LoadedBundleCache.h"

#include "Engine/Core/Static.h"
#include "Scripts/Base/Logger/MorvekException.h"
#include "Scripts/Base/Utility/UsageErrors.h"
#include "Scripts/System/AssetBundleManager/AssetBundleErrorCode.h"
#include "Scripts/System/AssetBundleManager/AssetBundleUtil.h"
#include "Scripts/System/Errors/ExceptionMessage.h"

namespace Morvek {

namespace {
// Not a member, so one count serves all caches; MakeBundlesOld alone raises it.
Static<int> s_sceneChanges;
}

int LoadedBundleCache::SceneChanges() { return *s_sceneChanges; }

std::vector<std::string> LoadedBundleCache::namesOf(const Bundles& inBundles)
{
    std::vector<std::string> names;
    for (const auto& [name, bundle] : inBundles)
        names.push_back(name);
    return names;
}

// The overload in the header calls this one and casts the const away, which is allowed because it
// starts from a cache that is not const. A value outside the three states ends in the exception
// below the switch.
const LoadedBundleCache::Bundles& LoadedBundleCache::bundlesOf(BundleState inState) const
{
    switch (inState) {
    case BundleState::Current:
        return m_nowSceneAssetBundleDic;
    case BundleState::Old:
        return m_oldSceneAssetBundleDic;
    case BundleState::AlwaysLoad:
        return m_alwaysLoadedAssetbundleDic;
    }
    throw InvalidOperationException(Format("There is no bundle state {}", int(inState)));
}

// Music goes on playing after its bundle is gone; of everything else the objects go too.
void LoadedBundleCache::unload(AbstractLoadedAssetBundle& inBundle)
{
    inBundle.Unload(!AssetBundleUtil::CheckIsBgmAsset(inBundle.Name));
}

// Compares the name that the bundle itself carries, not the key it is stored under. On false
// nothing has been unloaded, so the caller must keep the bundle in a map.
bool LoadedBundleCache::release(AbstractLoadedAssetBundle& inBundle)
{
    if (inBundle.Name == AssetBundleUtil::GetSecretaryBgmFile(true))
        return false;
    unload(inBundle);
    return true;
}

void LoadedBundleCache::Add(const std::string& inBundleName, Bundle inLoadedBundle, bool inIsAlwaysLoaded)
{
    Bundles& bundles = bundlesOf(inIsAlwaysLoaded ? BundleState::AlwaysLoad : BundleState::Current);
    // Only the map that the bundle would go into is searched, so a name that is old may still be
    // added as current.
    if (bundles.Contains(inBundleName))
        throw std::invalid_argument(Format("The bundle {} is loaded already", inBundleName));
    bundles[inBundleName] = std::move(inLoadedBundle);
}

// With A, B and the chosen music current and C old, C is unloaded, A and B become old, and the
// music alone stays current.
void LoadedBundleCache::MakeBundlesOld()
{
    ++*s_sceneChanges;
    const std::string secretaryBgm = AssetBundleUtil::GetSecretaryBgmFile(false);
    EnsureCurrentBundle(secretaryBgm); // it may have been chosen since it became old
    // Must come after the line above, or chosen music that had become old would be closed here,
    // and before the loop, or the bundles that are just becoming old would go too.
    Unload(BundleState::Old);
    for (const auto& [name, bundle] : m_nowSceneAssetBundleDic) {
        if (name != secretaryBgm)
            m_oldSceneAssetBundleDic[name] = bundle;
    }
    // The old map shares these bundles by now, so dropping them here closes none.
    m_nowSceneAssetBundleDic.RemoveIf([&](const auto& entry) { return entry.first != secretaryBgm; });
}

void LoadedBundleCache::Unload(BundleState inState)
{
    Bundles& bundles = bundlesOf(inState);
    // The secretary's music goes too: nobody would know of its bundle any more.
    for (const auto& [name, bundle] : bundles)
        unload(*bundle);
    bundles.Clear();
}

void LoadedBundleCache::UnloadAll()
{
    Unload(BundleState::Current);
    Unload(BundleState::Old);
    Unload(BundleState::AlwaysLoad);
}

bool LoadedBundleCache::UnloadBundle(const std::string& inBundleName, BundleState inState)
{
    const Bundle* const bundle = bundlesOf(inState).Find(inBundleName);
    if (!bundle || !release(**bundle))
        return false;
    // The bundle is closed by now, so neither scene map may go on handing it out.
    m_nowSceneAssetBundleDic.Remove(inBundleName);
    m_oldSceneAssetBundleDic.Remove(inBundleName);
    return true;
}

bool LoadedBundleCache::CanUnloadBundle(const std::string& inBundleName) const
{
    return !IsBundleLoaded(inBundleName, BundleState::Current)
        && inBundleName != AssetBundleUtil::GetSecretaryBgmFile(false);
}

// An entry alone is not enough: a bundle that is in the map but says it is not loaded gives false,
// though GetLoadedBundle would still return it.
bool LoadedBundleCache::IsBundleLoaded(const std::string& inBundleName, BundleState inState) const
{
    const Bundle* const bundle = bundlesOf(inState).Find(inBundleName);
    return bundle && (*bundle)->IsLoaded();
}

LoadedBundleCache::Bundle LoadedBundleCache::GetLoadedBundle(const std::string& inBundleName, BundleState inState) const
{
    if (const Bundle* const bundle = bundlesOf(inState).Find(inBundleName))
        return *bundle;
    // The absence of an old bundle is an ordinary answer. A missing current or staying one throws,
    // each with its own code.
    if (inState == BundleState::Old)
        return {};
    const int code = inState == BundleState::Current ? AssetBundleErrorCode::BUNDLE_NOT_LOADED
                                                     : AssetBundleErrorCode::ALWAYS_LOADED_BUNDLE_NOT_LOADED;
    throw ExceptionMessage::CreateCustom(code, "LoadedBundleCache", inBundleName).AsAssetBundleException();
}

std::vector<LoadedBundleCache::Bundle>
LoadedBundleCache::GetLoadedBundlesWhere(const std::function<bool(const AbstractLoadedAssetBundle&)>& inCondition,
                                         BundleState inState) const
{
    std::vector<Bundle> found;
    for (const auto& [name, bundle] : bundlesOf(inState)) {
        if (inCondition(*bundle))
            found.push_back(bundle);
    }
    return found;
}

bool LoadedBundleCache::EnsureCurrentBundle(const std::string& inBundleName)
{
    if (m_nowSceneAssetBundleDic.Contains(inBundleName))
        return true;
    const Bundle* const old = m_oldSceneAssetBundleDic.Find(inBundleName);
    if (!old)
        return false;
    // Copied before the removal, because the pointer leads into the map that is about to lose the
    // entry.
    m_nowSceneAssetBundleDic[inBundleName] = *old;
    m_oldSceneAssetBundleDic.Remove(inBundleName);
    return true;
}

// Current ones come first, then old ones; the bundles that always stay are not searched.
std::vector<LoadedBundleCache::Bundle> LoadedBundleCache::GetStreamedBundles() const
{
    const auto isStreamed = [](const AbstractLoadedAssetBundle& bundle) { return bundle.IsStreamed(); };
    std::vector<Bundle> bundles = GetLoadedBundlesWhere(isStreamed, BundleState::Current);
    std::ranges::copy(GetLoadedBundlesWhere(isStreamed, BundleState::Old), std::back_inserter(bundles));
    return bundles;
}

void LoadedBundleCache::RefreshBundles()
{
    for (const auto& [name, bundle] : std::exchange(m_oldSceneAssetBundleDic, {})) {
        // The order counts: release already unloads, so it is asked only once CanUnloadBundle has
        // agreed. What either of them refuses becomes current.
        if (!CanUnloadBundle(name) || !release(*bundle))
            m_nowSceneAssetBundleDic[name] = bundle;
    }
}

}
