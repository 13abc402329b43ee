#pragma once

#include "Scripts/Widgets/Lists/AbstractScrollview.h"

namespace Engine {
class Text;
}

// Recycling lists of numbered tiles, with which developers try out the ways in which a list can lie.
namespace Morvek {

class ScrollviewGridItem final : public AbstractScrollviewItem {
    COMPONENT(ScrollviewGridItem, AbstractScrollviewItem)
public:
    void UpdateIndex(int inSlot) override;

private:
    Ref<Text> m_text;
};

// Its view gives it the tile.
class HorizontalScrollview : public AbstractScrollview {
    COMPONENT(HorizontalScrollview, AbstractScrollview)
public:
    void InitializeScrollview() override;

protected:
    void onItemInitialized(AbstractScrollviewItem&) override { }
    void onItemUpdated(AbstractScrollviewItem&, int) override { }
};

// These load the tile.
class GridHorizontalScrollview : public HorizontalScrollview {
    COMPONENT(GridHorizontalScrollview, HorizontalScrollview)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;
};

class GridVerticalScrollview final : public GridHorizontalScrollview {
    COMPONENT(GridVerticalScrollview, GridHorizontalScrollview)
};

}
