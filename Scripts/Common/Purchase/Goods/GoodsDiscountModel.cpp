/*
 * Loads the badge pictures for discounts and decides when a badge is seen. The model adds load
 * requests to the caller's asset list, and each request's callback stores its sprite in one of two
 * maps, keyed by discount type or by remaining count. The view only reads those maps, so the list
 * has to be loaded before Set can show anything.
 */
#include "Scripts/Common/Purchase/Goods/GoodsDiscountModel.h"

#include "Engine/Core/Ranges.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Localization/LocalizePathUtil.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(GoodsDiscountView, m_iconImage, m_countImage, m_rootGO)

constexpr const char* ICON_PATH = "UI/Discount/FontSprite/##/Discount_Icon_{0}";
constexpr const char* COUNT_PATH = "UI/Discount/FontSprite/##/Discount_{0}";

// A number that was never requested gives an empty reference, which the view takes as a missing
// picture.
static Ref<Sprite> find(const std::map<int, Ref<Sprite>>& inSprites, int inKey)
{
    const auto found = Find(inSprites, inKey);
    return found ? *found : Ref<Sprite>();
}

void GoodsDiscountModel::SetAssetsLoad(std::vector<Asset>& ioAssetList)
{
    // None and Max are bounds without pictures of their own, so the types run from First to
    // Expiration.
    for (int type = int(GoodsDiscountType::First); type < int(GoodsDiscountType::Max); ++type)
        addAsset(ioAssetList, ICON_PATH, type, m_iconSpriteDic);
    for (int count = 1; count <= DISCOUNT_COUNT_MAX; ++count)
        addAsset(ioAssetList, COUNT_PATH, count, m_countSpriteDic);
}

void GoodsDiscountModel::SetAssetLoad(std::vector<Asset>& ioAssetList, GoodsDiscountType inType, int inCount)
{
    if (inType >= GoodsDiscountType::First && inType < GoodsDiscountType::Max)
        addAsset(ioAssetList, ICON_PATH, int(inType), m_iconSpriteDic);
    // Only a count limit shows a number, so other types request just their icon.
    if (inType == GoodsDiscountType::CountLimit && inCount >= 1 && inCount <= DISCOUNT_COUNT_MAX)
        addAsset(ioAssetList, COUNT_PATH, inCount, m_countSpriteDic);
}

void GoodsDiscountModel::addAsset(std::vector<Asset>& ioAssetList, const char* inPathFormat, int inNumber,
                                  std::map<int, Ref<Sprite>>& ioSprites)
{
    const std::string path = LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(
        AssetPathUtil::GetAssetbundleCommonPath(Format(inPathFormat, inNumber), AssetPathUtil::TypeEnum::png));
    // The callback writes straight into the map's slot. Holding the model keeps that slot alive
    // until the load ends, and a std::map doesn't move its entries when others are added.
    ioAssetList.emplace_back(path,
                             [self = Shared(this), &sprite = ioSprites[inNumber]](Sprite* asset) { sprite = asset; });
}

Ref<Sprite> GoodsDiscountModel::GetIconSprite(GoodsDiscountType inType) const
{
    return find(m_iconSpriteDic, int(inType));
}

Ref<Sprite> GoodsDiscountModel::GetCountSprite(int inCount) const { return find(m_countSpriteDic, inCount); }

void GoodsDiscountView::Set(const GoodsDiscountData& inDiscount, const GoodsDiscountModel& inPictures) const
{
    const Ref<Sprite> icon = inPictures.GetIconSprite(inDiscount.Type);
    const Ref<Sprite> count = inPictures.GetCountSprite(inDiscount.SaleCount);
    // A day limit shows its badge only near the end: with 3 days left it is hidden, with 1 it is
    // shown.
    const bool hasDaysToGo = inDiscount.Type == GoodsDiscountType::DayLimit && inDiscount.SaleCount >= 2;
    // A count limit also needs its number. With 12 left there is no picture, as they stop at 10,
    // and the whole badge is hidden.
    m_rootGO->SetActive(icon && !hasDaysToGo && (count || !inDiscount.IsCountLimitType()));
    m_iconImage->SetSprite(icon);
    m_countImage->SetSprite(count);
    m_countImage->GetGameObject().SetActive(inDiscount.IsCountLimitType());
}

}
