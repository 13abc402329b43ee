/*
 * Runs the goods list from its rows to the result of a purchase. Initialize connects the rows,
 * SetItems supplies goods and picture data, and a row finds its entry in m_itemDataList by its
 * index. A click opens the confirmation popup; its success leads to the result popup and then a
 * refresh signal, its failure straight to that signal. Initialize must come before SetItems, which
 * uses the load controller.
 */
#include "Scripts/Common/Purchase/Goods/PurchaseScrollViewContent.h"

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Common/Purchase/Goods/GoodsDiscountModel.h"
#include "Scripts/Common/Purchase/Goods/PurchaseKoshuGoldConfirmPopup.h"
#include "Scripts/Common/Purchase/Goods/PurchaseResultPopup.h"
#include "Scripts/Common/Purchase/Goods/PurchaseScrollView.h"
#include "Scripts/Common/Purchase/Goods/ShopItemLoadController.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/InputLock.h"

namespace Morvek {

VIEW(PurchaseScrollViewContent, m_scrollView)

PurchaseScrollViewContent::PurchaseScrollViewContent() = default;
// Defined here because the header only declares ShopItemLoadController, and unique_ptr needs the
// full type to delete it.
PurchaseScrollViewContent::~PurchaseScrollViewContent() = default;

void PurchaseScrollViewContent::Initialize(Shared<GoodsDiscountModel> inBadges,
                                           Shared<ILoadedAssetContainer> inAssetContainer)
{
    using Row = Ref<PurchaseScrollViewItem>;
    m_loadController = std::make_unique<ShopItemLoadController>();
    m_loadController->Initialize(std::move(inAssetContainer));
    // Both subscriptions precede InitializeScrollview, so that no row made by it is missed.
    answer(m_scrollView->OnItemObjInstantiatedObservable(), [this](const Row& row) {
        answer(row->OnClickBuyObservable(), [this, row](CancellationToken token) {
            // The index is read at the click, since a row can show different goods after a
            // refresh.
            return executePurchase(m_itemDataList.at(size_t(row->ItemIndex())), token);
        });
    });
    answer(m_scrollView->OnItemObjRefreshObservable(), [this, inBadges](const Row& row) {
        const GoodsData& goods = m_itemDataList.at(size_t(row->ItemIndex()));
        row->Set(goods, m_loadController->Load(goods.ShopId, AsyncTaskController::TaskPriority::High), *inBadges);
    });
    m_scrollView->InitializeScrollview();
}

void PurchaseScrollViewContent::onDestroy() { m_loadController.reset(); }

// An empty list only hides the view and returns; the goods held before stay in place, unseen.
void PurchaseScrollViewContent::SetItems(std::vector<GoodsData> inGoods, std::vector<GoodsSpriteData> inSprites)
{
    SetActive(!inGoods.empty());
    if (inGoods.empty())
        return;
    // Goods and sprite data go in before the count is set, because refreshing a row reads both.
    m_itemDataList = std::move(inGoods);
    m_loadController->SetData(std::move(inSprites));
    m_scrollView->SetItemCount(int(m_itemDataList.size()));
    // 1 is the top of the list, 0 the bottom.
    m_scrollView->SetVerticalNormalizedPosition(1);
}

void PurchaseScrollViewContent::SetActive(bool inIsActive) const
{
    m_scrollView->GetGameObject().SetActive(inIsActive);
}

// Takes the goods by value, so a call to SetItems while the popup is open can't change what is
// being bought. The lock ends once the popup exists and both answers are connected.
Task<> PurchaseScrollViewContent::executePurchase(GoodsData inGoods, CancellationToken inToken)
{
    const InputLock lock;
    const Ref<PurchaseKoshuGoldConfirmPopup> popup = co_await PopupManager::Instance()->Create(
        PopupInfoConstants::Purchase::CONFIRM, Make<PurchaseKoshuGoldConfirmPopup::Arguments>(inGoods), inToken);
    answer(popup->OnPurchaseSuccessObservable(), &PurchaseScrollViewContent::showResult);
    answer(popup->OnPurchaseFailureObservable(), [this] { m_onRefreshShopSubject.Send(); });
}

Task<> PurchaseScrollViewContent::showResult(Shared<PurchaseResultPopupArguments> inResult, CancellationToken inToken)
{
    const InputLock lock; // until the refresh, the rows show the old prices
    co_await PopupManager::Instance()->Create(PopupInfoConstants::Purchase::RESULT_CONFIRM, inResult, inToken);
    // Sent when the result popup has been created, without waiting for the player to close it.
    m_onRefreshShopSubject.Send();
}

}
