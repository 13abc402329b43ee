/*
 * Fills the purchase list when the popup opens: it shows the gold, loads the discount badges,
 * makes sure there is an offer, and turns each shop row into an item for the scroll view. The
 * badges are loaded before the scroll view gets them. Refreshes of the list are passed on to the
 * opener, which decides when to close.
 */
#include "Scripts/Common/Purchase/PurchasePopup.h"

#include "Engine/UI/Text.h"
#include "Scripts/Api/Repository/Trade/ShopApiRepository.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Common/Purchase/Goods/GoodsDiscountModel.h"
#include "Scripts/Common/Purchase/Goods/PurchaseScrollViewContent.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Containers/LoadedAssetContainer.h"

namespace Morvek {

VIEW(PurchasePopup, m_scrollViewContent, m_koshuGoldGO, m_emptyWarning, m_koshuGoldText)

const Observable<Unit>& PurchasePopup::OnRefreshObservable() const
{
    return m_scrollViewContent->OnRefreshShopObservable();
}

Task<> PurchasePopup::onInitialize(Shared<Arguments> inArguments, CancellationToken inToken)
{
    const auto showGold = [this] { m_koshuGoldText->SetText(std::to_string(PlayerData::Current().TotalPoint())); };
    m_koshuGoldGO->SetActive(!DeviceData::IsPlatformWebGL());
    showGold();
    answer(PlayerData::Current().OnPurchaseAsObservable(), showGold);

    const auto badges = Make<GoodsDiscountModel>();
    std::vector<Asset> assets;
    badges->SetAssetsLoad(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);

    const int consumableId = inArguments->ConsumableId;
    // The fetched offer is stored in the arguments, so that the reference taken next points to
    // something that outlives this statement.
    if (!inArguments->Offer)
        inArguments->Offer = co_await ShopApiRepository::KindByConsumable(consumableId, inToken);
    const AbstractShopApi& offer = *inArguments->Offer;
    std::vector<GoodsData> goods;
    // An opener that brings an offer leaves ConsumableId at 0, so its rows are built with the
    // offer's goods; a nonzero id builds each row for that consumable.
    for (const auto& [shopId, row] : offer.shop)
        goods.push_back(consumableId != 0 ? GoodsData(consumableId, row) : GoodsData(row, offer.goods, {}));

    m_emptyWarning->SetActive(goods.empty());
    m_scrollViewContent->Initialize(badges, {});
    m_scrollViewContent->SetItems(GoodsData::Ordered(std::move(goods)), GoodsSpriteData::ListOf(offer.goods));
}

}
