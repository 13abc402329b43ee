/*
 * Shows a fixed list of swords without sorting or filtering. Initialize must have finished before
 * SetupScrollView, since the cells are built from the assets it loads.
 */
#include "Scripts/Common/SwordLists/SelectDetail/SwordSelectDetailScrollView.h"

#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"

namespace Morvek {

VIEW(SwordSelectDetailScrollView)
VIEW(SwordSelectDetailScrollViewItem, m_usageScoreIconGO)

Task<> SwordSelectDetailScrollView::Initialize(std::vector<SwordPtr> inSwordList, CancellationToken inToken)
{
    // Either the caller's token or the destruction of the list cancels the loading.
    const CancellationSource linked {inToken, DestroyToken()};
    m_swordList = std::move(inSwordList);
    InitializeData();
    std::vector<Asset> assets;
    SetAssetLoad(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), linked.Token());
}

void SwordSelectDetailScrollView::SetupScrollView()
{
    InitializeScrollview();
    createPoolingObjects<SwordSelectDetailScrollViewItem>();
    addAllItems(int(m_swordList.size()));
    // Comes after the cells are made, so that they receive the first status panel.
    postInitializeSwordScrollview();
    SetVerticalNormalizedPosition(1);
}

void SwordSelectDetailScrollView::onItemUpdated(AbstractScrollviewItem& inItem, int inSlot)
{
    const SwordPtr& sword = m_swordList.at(size_t(inSlot));
    showSword(inItem, sword);
    // The cast holds because the pool was created with this cell class.
    static_cast<SwordSelectDetailScrollViewItem&>(inItem).SetUsageScoreIconActive(sword->IsGetArtifactUsageScore);
}

}
