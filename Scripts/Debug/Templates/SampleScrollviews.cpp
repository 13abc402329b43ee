/*
 * Fills sample lists with numbered tiles: a list sets up its base, builds its pool of tiles and
 * then adds the items, each of which shows its own index.
 */
#include "Scripts/Debug/Templates/SampleScrollviews.h"

#include "Engine/UI/Text.h"
#include "Scripts/System/AssetBundleManager/Asset.h"

namespace Morvek {

VIEW(ScrollviewGridItem, m_text)
VIEW(HorizontalScrollview)
VIEW(GridHorizontalScrollview)
VIEW(GridVerticalScrollview)

namespace {

constexpr int TILE_COUNT = 37; // fills the last row of no grid
constexpr const char* TILE_PATH = "Morvek/Debug/Prefabs/ScrollviewTemplate/ScrollviewItemGrid.prefab";

}

void ScrollviewGridItem::UpdateIndex(int inSlot)
{
    AbstractScrollviewItem::UpdateIndex(inSlot);
    m_text->SetText(std::to_string(inSlot));
}

void HorizontalScrollview::InitializeScrollview()
{
    AbstractScrollview::InitializeScrollview();
    createPoolingObjects<ScrollviewGridItem>();
    addAllItems(TILE_COUNT);
}

void GridHorizontalScrollview::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    // The callback holds this, so the list has to outlive the load.
    ioAssetList.emplace_back(TILE_PATH, [this](GameObject* asset) { SetItemPrefab(asset); });
}

}
