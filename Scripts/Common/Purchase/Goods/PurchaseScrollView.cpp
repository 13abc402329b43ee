/*
 * Shows one entry of the goods list in a row and passes on clicks on its buy button. Set is called
 * again whenever the list refreshes a row, so it writes all the parts that depend on the goods and
 * leaves nothing of an earlier entry behind.
 */
#include "Scripts/Common/Purchase/Goods/PurchaseScrollView.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Common/Purchase/Goods/GoodsDiscountModel.h"
#include "Scripts/Common/Purchase/Goods/ItemPossessionContent.h"
#include "Scripts/Widgets/AsyncImage/AsyncImage.h"

namespace Morvek {

VIEW(PurchaseScrollViewItem, m_itemImage, m_titleText, m_descriptionText, m_expirationText, m_priceText, m_currencyText,
     m_koshuGoldIcon, m_buyButton, m_discountView, m_possessionContent)
VIEW(PurchaseScrollView)

void PurchaseScrollViewItem::Set(const GoodsData& inGoods, Shared<AbstractAsyncHandler<Sprite>> inPicture,
                                 const GoodsDiscountModel& inBadges) const
{
    // The picture may still be loading; the row takes the handler and doesn't wait for it.
    m_itemImage->Set(std::move(inPicture), AsyncImage::WaitDisplayType::Gray);
    m_titleText->SetText(inGoods.Name);
    m_descriptionText->SetText(inGoods.Description);
    m_expirationText->SetText(inGoods.Expiration);
    m_priceText->SetText(inGoods.Price);
    m_currencyText->SetText(inGoods.CurrencyUnit);
    m_koshuGoldIcon->SetActive(DeviceData::IsPlatformMobile());
    m_possessionContent->Set(inGoods.Possession);
    m_discountView->Set(inGoods.Discount, inBadges);
}

// The stream belongs to the row's button, not to the goods, so a subscriber must look up what the
// row shows at the time of the click.
const Observable<Unit>& PurchaseScrollViewItem::OnClickBuyObservable() const { return m_buyButton->Clicked(); }

}
