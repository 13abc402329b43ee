/*
 * Joins the rows of a list to the worlds and passes their events on to the scene. A row is wired
 * once, when it is created, and gets the world for its current index at each refresh. The
 * selection is held here as a world, so a refresh can restore it on whichever row shows that
 * server.
 */
#include "Scripts/Scenes/World/WorldScrollViewContent.h"

#include "Engine/Graphics/SpriteAtlas.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetData.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/AssetBundleManager/Paths/SceneAssetData.h"

namespace Morvek {

VIEW(WorldScrollView)
VIEW(WorldScrollViewContent, m_worldScrollView)

void WorldScrollView::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    ioAssetList.emplace_back(
        AssetPathUtil::GetApplicationScenePath(AssetData::Scenes::World::PANEL_PATH, AssetPathUtil::TypeEnum::prefab),
        [this](GameObject* asset) { SetItemPrefab(asset); });
}

void WorldScrollViewContent::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    m_worldScrollView->SetAssetLoad(ioAssetList);
    ioAssetList.emplace_back(AssetPathUtil::GetApplicationScenePath(AssetData::Scenes::World::PANEL_ATLAS_PATH,
                                                                    AssetPathUtil::TypeEnum::spriteatlas),
                             m_worldIconSpriteAtlas);
}

void WorldScrollViewContent::Initialize(std::vector<Shared<WorldItemData>> inWorlds)
{
    // Only the vector is this object's own; the worlds in it are shared, so a row that marks one
    // full changes it for the scene as well.
    m_worldItemDataList = std::move(inWorlds);
    // Both listeners are in place before the scroll view is initialized and given its count, as
    // rows made during those calls would otherwise go unheard.
    answer(m_worldScrollView->OnItemObjInstantiatedObservable(),
           [this](const Ref<WorldScrollViewItem>& item) { onItemCreated(*item); });
    answer(m_worldScrollView->OnItemObjRefreshObservable(), [this](const Ref<WorldScrollViewItem>& item) {
        const Shared<WorldItemData>& world = GetItemData(item->ItemIndex());
        // Until the first click the selection is null, so no row matches it.
        item->SetItem(world, *m_worldIconSpriteAtlas, world == m_currSelectItem);
    });
    m_worldScrollView->InitializeScrollview();
    m_worldScrollView->SetItemCount(int(m_worldItemDataList.size()));
}

// The decision is told before the item asks the server.
void WorldScrollViewContent::onItemCreated(WorldScrollViewItem& inItem)
{
    answer(inItem.OnClickObservable(), [this](const Shared<WorldItemData>& world) {
        m_currSelectItem = world;
        // Refreshes the whole list, since the row that loses the selection must change as well as
        // the one that gains it.
        UpdateScrollView();
    });
    answer(inItem.OnDecisionObservable(), [this] { m_onDecisionSubject.Send(); });
    answer(inItem.LoginWorldObservable(),
           [this](const WorldScrollViewItem::Entry& entry) { m_loginWorldSubject.Send(entry); });
    answer(inItem.FullUpdateObservable(), [this] {
        // The rows show the new fill level before the scene hears of it and takes the notice down.
        UpdateScrollView();
        m_fullUpdateSubject.Send();
    });
    // Has to stay last for that order to hold: in here the item ties its own request to the
    // decision button.
    inItem.Initialize();
}

}
