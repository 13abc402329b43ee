#include "Scripts/Common/Purchase/Goods/GoodsDiscountModel.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Scripts/Common/Localization/LocalizePathUtil.h"
#include "Scripts/Common/System/AssetBundleManager/Asset.h"
#include "Scripts/Common/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(GoodsDiscountView, m_iconImage, m_countImage, m_rootGO)

static Ref<Sprite> find(const std::map<int, Ref<Sprite>>& inSprites, int inKey)
{
    const auto found = inSprites.find(inKey);
    return found == inSprites.end() ? Ref<Sprite>() : found->second;
}

void GoodsDiscountModel::SetAssetsLoad(std::vector<Asset>& ioAssetList)
{
    const auto add = [&](const char* format, int number, std::map<int, Ref<Sprite>>& sprites) {
        const std::string path = LocalizePathUtil::ReplacePlaceholderWithCurrentLanguage(
            AssetPathUtil::GetAssetbundleCommonPath(Format(format, number), AssetPathUtil::TypeEnum::png));
        ioAssetList.emplace_back(path, [self = Shared(this), &sprite = sprites[number]](Object* asset) {
            sprite = dynamic_cast<Sprite*>(asset);
        });
    };
    for (int type = int(GoodsDiscountType::First); type < int(GoodsDiscountType::Max); ++type)
        add("UI/Discount/FontSprite/##/Discount_Icon_{0}", type, m_iconSpriteDic);
    for (int count = 1; count <= DISCOUNT_COUNT_MAX; ++count)
        add("UI/Discount/FontSprite/##/Discount_{0}", count, m_countSpriteDic);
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
    const bool hasDaysToGo = inDiscount.Type == GoodsDiscountType::DayLimit && inDiscount.SaleCount >= 2;
    m_rootGO->SetActive(icon && !hasDaysToGo && (count || !inDiscount.IsCountLimitType()));
    m_iconImage->SetSprite(icon);
    m_countImage->SetSprite(count);
    m_countImage->GetGameObject().SetActive(inDiscount.IsCountLimitType());
}

}
