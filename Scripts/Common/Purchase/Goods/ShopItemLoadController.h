#pragma once

#include "Scripts/Common/Purchase/Goods/GoodsData.h"
#include "Scripts/System/AssetBundleManager/Containers/AsyncSpriteLoadController.h"

namespace Morvek {

// Loads the pictures of goods rows by their shop ids, a few at a time and each once.
class ShopItemLoadController final : public AbstractAsyncTaskController<int, Sprite> {
public:
    static constexpr int DEFAULT_PARALLEL_COUNT = 5;

    ShopItemLoadController() : AbstractAsyncTaskController(DEFAULT_PARALLEL_COUNT), m_spinner(IsRunning()) { }

    void SetData(std::vector<GoodsSpriteData> inGoodsList) { m_goodsList = std::move(inGoodsList); }
    Shared<Handler> Load(int inShopId, TaskPriority inPriority) { return requireTask(inShopId, inPriority); }

private:
    NewTask createTask(const int& inShopId) override;

    std::vector<GoodsSpriteData> m_goodsList;
    LoadSpinner m_spinner;
};

}
