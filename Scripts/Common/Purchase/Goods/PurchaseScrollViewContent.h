#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Scripts/Common/Purchase/Goods/GoodsData.h"

namespace Morvek {

class GoodsDiscountModel;
class ILoadedAssetContainer;
class PurchaseScrollView;
class ShopItemLoadController;
struct PurchaseResultPopupArguments;

// The list of goods. A row's button leads through the confirmation to the result by itself. View: Purchase/GoodsList.
class PurchaseScrollViewContent final : public Component {
    COMPONENT(PurchaseScrollViewContent, Component)
public:
    PurchaseScrollViewContent();
    ~PurchaseScrollViewContent() override;

    // Once, when the badges are loaded. Without a container, the pictures go with the list.
    void Initialize(Shared<GoodsDiscountModel> inBadges, Shared<ILoadedAssetContainer> inAssetContainer);
    // From the top; without goods the list is hidden.
    void SetItems(std::vector<GoodsData> inGoods, std::vector<GoodsSpriteData> inSprites);
    void SetActive(bool inIsActive) const;

    // What is listed may be out of date: the result of a purchase is shown, or one was refused.
    const Observable<Unit>& OnRefreshShopObservable() const { return m_onRefreshShopSubject; }

private:
    void onDestroy() override;
    Task<> executePurchase(GoodsData inGoods, CancellationToken inToken);
    Task<> showResult(Shared<PurchaseResultPopupArguments> inResult, CancellationToken inToken);

    Ref<PurchaseScrollView> m_scrollView;
    std::unique_ptr<ShopItemLoadController> m_loadController;
    std::vector<GoodsData> m_itemDataList;
    Subject<> m_onRefreshShopSubject;
};

}
