#pragma once

#include "Scripts/Common/Purchase/Goods/ItemPossessionData.h"
#include "Scripts/System/Arguments/ShopCategoryType.h"

namespace Morvek {

enum class GoodsDiscountType { None, First, Daily, CountLimit, DayLimit, Event, Expiration, Max };

struct GoodsDiscountData {
    GoodsDiscountType Type = GoodsDiscountType::None;
    int SaleCount = 0; // purchases or days that are left

    bool IsCountLimitType() const { return Type == GoodsDiscountType::CountLimit; }
};

class CurrencyTranslator {
public:
    static std::string GetPFCurrencyUnit(); // what prices are counted in on this platform
};

// One row of the shop, as lists and popups show it.
struct GoodsData {
    using Row = ControllerShop::RShop;
    using Entries = std::vector<ControllerShop::RGoods>; // what a row delivers

    GoodsData(const Row& inRow, const OrderedMap<int, Entries>& inGoods,
              const OrderedMap<int, RConsumableEquipment>& inEquipment);
    // A row that is offered for this consumable.
    GoodsData(int inConsumableId, const Row& inRow);

    // By OrderNum; those of one number stay in the reply's order.
    static std::vector<GoodsData> Ordered(std::vector<GoodsData> inGoods);

    int ShopId;
    int ItemId = 0; // when it delivers one kind of item
    int OrderNum;
    std::string Name;
    std::string Description;
    std::string Price; // as sent; the sale price during a discount
    int IntPrice;
    std::string Unit;
    std::string CurrencyUnit;
    std::string Expiration; // empty without a time limit
    NormalShopCategoryType NormalShopCategory = NormalShopCategoryType::Resource;
    GoodsDiscountData Discount;
    ItemPossessionData Possession;
    std::string PurchaseCompleteMessage;

private:
    GoodsData(const Row& inRow, ItemPossessionData inPossession);
};

// Where a row's picture comes from: a single item shows its icon, all else a picture of the static file server.
struct GoodsSpriteData {
    static std::vector<GoodsSpriteData> ListOf(const OrderedMap<int, GoodsData::Entries>& inGoods);

    int ShopId;
    int ItemId;
    int ItemType;
    bool IsAssetBundleLoad;
};

}
