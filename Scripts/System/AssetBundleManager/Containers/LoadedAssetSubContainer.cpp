/*
 * Keeps a second set of use counts on top of a parent container, which holds the assets and the
 * waiting callbacks. Reserving, registering and unloading are noted here and passed on, so that
 * Dispose can give this part's uses back and leave the assets that others still count. The parent
 * may be disposed earlier: the calls that release or read then skip it.
 */
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetSubContainer.h"

#include "Scripts/Base/Utility/UsageErrors.h"

namespace Morvek {

void LoadedAssetSubContainer::Initialize(Shared<ILoadedAssetContainer> inParentContainer)
{
    // Throws on a second call, since another parent would not know the uses counted so far.
    if (m_isInitialized)
        throw InvalidOperationException("すでにInitialize済みです。");
    if (!inParentContainer)
        throw std::invalid_argument("Value cannot be null. (Parameter 'inParentContainer')");
    if (inParentContainer->IsDisposed())
        throw std::invalid_argument("指定されたアセットコンテナがDispose済みです。 (Parameter 'inParentContainer')");
    m_parentAssetContainer = std::move(inParentContainer);
    m_isInitialized = true;
}

void LoadedAssetSubContainer::check() const
{
    if (m_isDisposed)
        throw ObjectDisposedException("Morvek.LoadedAssetSubContainer");
    if (!m_isInitialized)
        throw InvalidOperationException("Morvek.LoadedAssetSubContainer クラスが未初期化です。");
}

std::vector<std::string> LoadedAssetSubContainer::UnregisteredAssetPaths() const
{
    // Works without check and is empty before Initialize and after Dispose. The list is the
    // parent's, so it holds what other parts wait for as well.
    return m_parentAssetContainer ? m_parentAssetContainer->UnregisteredAssetPaths() : std::vector<std::string>();
}

void LoadedAssetSubContainer::ReserveAsset(const std::string& inAssetPath, OnAssetLoaded inOnRegistered)
{
    check();
    // Counted first, because the parent may run the callback at once, and HasAsset should be true
    // inside it.
    ++m_assetRefCountDic[inAssetPath];
    m_parentAssetContainer->ReserveAsset(inAssetPath, std::move(inOnRegistered));
}

void LoadedAssetSubContainer::RegisterAsset(const std::string& inAssetPath, Object* inAsset)
{
    check();
    // Tested here as well as in the parent, so that a bad asset is refused before the counts
    // change.
    if (!inAsset || inAsset->IsDestroyed())
        throw InvalidOperationException(Format("nullのアセットは登録できません。 Path={}", inAssetPath));
    // A reserved path has its count already. Reserving and then registering leaves 1 here and adds
    // 1 in the parent.
    if (!m_assetRefCountDic.Contains(inAssetPath))
        m_assetRefCountDic[inAssetPath] = 1;
    m_parentAssetContainer->RegisterAsset(inAssetPath, inAsset);
}

bool LoadedAssetSubContainer::UnloadAsset(const std::string& inAssetPath)
{
    check();
    // A disposed parent has dropped its assets and would throw, so then just the local count
    // falls.
    if (!m_parentAssetContainer->IsDisposed())
        m_parentAssetContainer->UnloadAsset(inAssetPath);
    int* const count = m_assetRefCountDic.Find(inAssetPath);
    // Speaks of this part alone: it can be true while another part keeps the asset in the parent,
    // or before the asset has come.
    return count && *count > 0 && --*count == 0;
}

void LoadedAssetSubContainer::UnloadUnusedAssetBundle()
{
    check();
    if (!m_parentAssetContainer->IsDisposed())
        m_parentAssetContainer->UnloadUnusedAssetBundle();
    m_assetRefCountDic.RemoveIf([](const auto& entry) { return entry.second == 0; });
}

void LoadedAssetSubContainer::UnloadAllAssetsAndAssetBundles()
{
    check();
    if (!m_parentAssetContainer->IsDisposed()) {
        // The parent takes uses back one at a time, so a count of 3 means three calls. The bundles
        // follow once, after all paths are through.
        for (const auto& [path, count] : m_assetRefCountDic) {
            for (int i = 0; i < count; ++i)
                m_parentAssetContainer->UnloadAsset(path);
        }
        m_parentAssetContainer->UnloadUnusedAssetBundle();
    }
    m_assetRefCountDic.Clear();
}

bool LoadedAssetSubContainer::HasAsset(const std::string& inAssetPath) const
{
    check();
    const int* const count = m_assetRefCountDic.Find(inAssetPath);
    return count && *count > 0;
}

Object* LoadedAssetSubContainer::GetAsset(const std::string& inAssetPath) const
{
    check();
    // Reads the parent's counts and not this part's, so an asset held by another part is found
    // here although HasAsset says no.
    return m_parentAssetContainer->IsDisposed() ? nullptr : m_parentAssetContainer->GetAsset(inAssetPath);
}

void LoadedAssetSubContainer::Dispose()
{
    if (m_isDisposed)
        return;
    // Needs the parent and an object not yet marked as disposed, so both change afterwards.
    if (m_isInitialized)
        UnloadAllAssetsAndAssetBundles();
    m_parentAssetContainer = {};
    m_isDisposed = true;
}

}
