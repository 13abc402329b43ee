#pragma once

#include "Scripts/Common/Purchase/Goods/GoodsDiscountModel.h"
#include "Scripts/Scenes/Shop/ShopBannerModel.h"
#include "Scripts/Scenes/Shop/ShopData.h"
#include "Scripts/System/AbstractScene.h"

namespace Engine {
class AudioClip;
class Button;
}

namespace Morvek {

class IconWarningMessage;
class MorvekHeader;
class MorvekTab;
class PurchaseScrollViewContent;

// The shop: goods for the paid currency, under a tab for the special shop, the normal one, and up to two events.
class ShopScene final : public AbstractScene {
    COMPONENT(ShopScene, AbstractScene)
public:
    using Arguments = ShopSceneArguments;

    Task<> MorvekSceneStart(Shared<SceneArguments> inArguments) override;
    Task<> MorvekSceneExit(CancellationToken inToken) override;

private:
    Task<> bundleLoad(CancellationToken inToken) override;
    void initialize(const ShopArgumentsData& inStart);
    void initializeTabs(const ShopArgumentsData& inStart);
    ShopType selectedShopType() const;
    Task<> showShopType(CancellationToken inToken);
    void updateView() const;
    Task<> refresh(CancellationToken inToken);

    Ref<MorvekHeader> m_header;
    Ref<MorvekTab> m_shopTypeTab, m_normalShopCategoryTypeTab;
    Ref<Image> m_bannerImage;
    Ref<Sprite> m_originSprite; // for a banner that can't be had
    Ref<Button> m_possessionButton;
    Ref<IconWarningMessage> m_warningMessage;
    Ref<PurchaseScrollViewContent> m_scrollView;
    Ref<AudioClip> m_secretaryVoice;
    ShopData m_data;
    ShopBannerModel m_bannerModel;
    Shared<GoodsDiscountModel> m_discountModel = Make<GoodsDiscountModel>();
};

}
