#pragma once

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/Purchase/Goods/GoodsData.h"

namespace Engine {
class Image;
class Sprite;
}

namespace Morvek {

class Asset;

// The pictures of discount badges, in the present language.
class GoodsDiscountModel final : public Counted {
public:
    static constexpr int DISCOUNT_COUNT_MAX = 10;

    void SetAssetsLoad(std::vector<Asset>& ioAssetList);                                       // all there are
    void SetAssetLoad(std::vector<Asset>& ioAssetList, GoodsDiscountType inType, int inCount); // of one discount
    // None for what has no picture.
    Ref<Sprite> GetIconSprite(GoodsDiscountType inType) const;
    Ref<Sprite> GetCountSprite(int inCount) const;

private:
    void addAsset(std::vector<Asset>& ioAssetList, const char* inPathFormat, int inNumber,
                  std::map<int, Ref<Sprite>>& ioSprites);

    std::map<int, Ref<Sprite>> m_iconSpriteDic, m_countSpriteDic;
};

// The badge of a row.
class GoodsDiscountView final : public Component {
    COMPONENT(GoodsDiscountView, Component)
public:
    // Hidden without a discount, before the last of several days, and when a picture is lacking.
    void Set(const GoodsDiscountData& inDiscount, const GoodsDiscountModel& inPictures) const;

private:
    Ref<Image> m_iconImage, m_countImage;
    Ref<GameObject> m_rootGO;
};

}
