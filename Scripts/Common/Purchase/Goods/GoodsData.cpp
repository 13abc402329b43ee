/*
 * Turns shop rows from the server into the values that lists and popups display. Both public
 * constructors delegate to the private one for what they share, then add the unit and, for goods,
 * the item and category. What the player already holds is worked out by ItemPossessionData along
 * the way. Ordering and the choice of picture source are separate static steps.
 */
#include "Scripts/Common/Purchase/Goods/GoodsData.h"

#include "Engine/Core/Strings.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/LocalizeStringUtil.h"
#include "Scripts/Base/Singleton/ReadOnlyCollection.h"
#include "Scripts/Common/Purchase/PurchaseConstants.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

// A row without deliveries yields an empty list instead of null, so callers need only test for
// emptiness.
static const GoodsData::Entries& entriesOf(const GoodsData::Row& inRow,
                                           const OrderedMap<int, GoodsData::Entries>& inGoods)
{
    const GoodsData::Entries* const entries = inGoods.Find(inRow.shop_id);
    return entries ? *entries : ReadOnlyCollection::Empty<ControllerShop::RGoods>();
}

std::string CurrencyTranslator::GetPFCurrencyUnit()
{
    namespace Terms = LocalizationKeys::COMMON::PURCHASE;
    return (DeviceData::IsPlatformWebGL() ? Terms::CURRENCY_VYRP : Terms::CURRENCY_SHU).Text();
}

// IntPrice is parsed from Price, so Price must stay declared before it in the struct. Commas are
// dropped first: "1,200" gives 1200, and text that is no number gives 0.
GoodsData::GoodsData(const Row& inRow, ItemPossessionData inPossession)
    : ShopId(inRow.shop_id), OrderNum(inRow.order_num), Name(inRow.name),
      Description(LocalizeStringUtil::ParseTags(inRow.description)),
      Price(inRow.discount != 0 ? inRow.sale_price : inRow.price),
      IntPrice(int(Strings::ToInteger(Strings::Replace(Price, ",", "")).value_or(0))),
      CurrencyUnit(CurrencyTranslator::GetPFCurrencyUnit()),
      Expiration(inRow.IsExpiration() ? inRow.LimitDescription() : ""),
      Discount {GoodsDiscountType(inRow.discount), inRow.discount_num}, Possession(std::move(inPossession)),
      PurchaseCompleteMessage(inRow.purchase_complete_message)
{
}

GoodsData::GoodsData(const Row& inRow, const OrderedMap<int, Entries>& inGoods,
                     const OrderedMap<int, RConsumableEquipment>& inEquipment)
    : GoodsData(inRow, ItemPossessionData(entriesOf(inRow, inGoods), inEquipment))
{
    const Entries& entries = entriesOf(inRow, inGoods);
    if (entries.empty())
        return;
    const ControllerShop::RGoods& first = entries.front();
    // A bundle has no single item to name, so ItemId stays 0 and Unit stays empty.
    if (entries.size() == 1) {
        ItemId = first.item_id;
        Unit = CommonItemManager::GetUnitString(first.item_type, first.item_id);
    }
    // The server's category is one higher than the enum's value, so 1 becomes 0. Resources keep
    // the default category.
    if (inRow.category == ShopConstants::SHOP_TYPE_NORMAL && first.item_type != ItemType::RESOURCE)
        NormalShopCategory = NormalShopCategoryType(first.category - 1);
}

// ItemId stays 0 here; the consumable's id serves only to find the count and the unit.
GoodsData::GoodsData(int inConsumableId, const Row& inRow)
    : GoodsData(inRow, ItemPossessionData(ItemType::CONSUMABLES, inConsumableId))
{
    Unit = Possession.Unit;
}

std::vector<GoodsData> GoodsData::Ordered(std::vector<GoodsData> inGoods)
{
    std::ranges::stable_sort(inGoods, {}, &GoodsData::OrderNum);
    return inGoods;
}

std::vector<GoodsSpriteData> GoodsSpriteData::ListOf(const OrderedMap<int, GoodsData::Entries>& inGoods)
{
    std::vector<GoodsSpriteData> list;
    for (const auto& [shopId, entries] : inGoods) {
        if (entries.empty())
            continue;
        const ControllerShop::RGoods& first = entries.front();
        // The icon stands for exactly one piece. A row with five of an item, or one whose large
        // icon isn't in the asset bundles, gets false.
        const bool hasIcon = entries.size() == 1 && first.item_num == 1
            && AssetBundleManager::Instance()->AssetPathExists(
                AssetPathUtil::GetItemSpritePath(first.item_type, first.item_id, SizeCategory::L));
        list.push_back({first.shop_id, first.item_id, first.item_type, hasIcon});
    }
    return list;
}

}
