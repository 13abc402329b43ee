#pragma once

#include "Scripts/Common/Purchase/Goods/GoodsData.h"
#include "Scripts/System/Arguments/ShopSceneArguments.h"

namespace Morvek {

// What the screen opens on.
struct ShopArgumentsData {
    Morvek::ShopType ShopType = Morvek::ShopType::Special;
    Morvek::NormalShopCategoryType NormalShopCategoryType = Morvek::NormalShopCategoryType::All;
    bool IsFormWalk = false;

    bool operator==(const ShopArgumentsData&) const = default;
};

// The goods of one reply, sorted into the tabs of the shop.
class ShopData {
public:
    ShopData() = default;
    explicit ShopData(const ShopListApi& inReply);

    // In the order of their tabs. Only the first two have one.
    const std::vector<int>& EventIdList() const { return m_eventIdList; }
    int GetEventIdFormShopType(ShopType inType) const; // 0 for a tab without an event
    // The category counts in the normal shop alone.
    std::vector<GoodsData> GetGoodsList(ShopType inType, NormalShopCategoryType inCategory) const;
    const std::vector<GoodsSpriteData>& GoodsSpriteList() const { return m_goodsSpriteList; }

    // An event that isn't on sale leads to the special shop. Only in Japanese does a category open alone.
    ShopArgumentsData CreateArguments(const ShopSceneArguments* inArguments) const;

private:
    ShopType tabOfEvent(int inEventId) const; // beyond the last one for an event that isn't here

    std::map<ShopType, std::vector<GoodsData>> m_shopGoodsDic;
    std::vector<int> m_eventIdList;
    std::vector<GoodsSpriteData> m_goodsSpriteList;
};

}
