/*
 * Asks the player to confirm a purchase paid in the paid currency. Setup loads the icon, fills the
 * texts from the goods and wires the button; showBalance then picks the caption and the warning by
 * comparing the balance with the price. The button runs the same purchase whichever caption it
 * has, and the outcome decides whether listeners are told and the popup closes.
 */
#include "Scripts/Common/Purchase/Goods/PurchaseKoshuGoldConfirmPopup.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Common/Purchase/Goods/PurchaseItemResourceManager.h"
#include "Scripts/Common/Purchase/Goods/PurchasePresenter.h"
#include "Scripts/Common/Purchase/MobileShopManager.h"
#include "Scripts/Common/Purchase/PurchaseConstants.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/System/Requests/RequestSpinner.h"
#include "Scripts/Widgets/IconWarningMessage.h"

namespace Morvek {

VIEW(PurchaseKoshuGoldConfirmPopup, m_iconImage, m_nameText, m_descriptionText, m_expirationText, m_purchaseNumText,
     m_unitText, m_priceText, m_possessionCurrencyText, m_purchaseButtonText, m_currencyUnitTextArray, m_purchaseButton,
     m_warningView)

namespace Terms = LocalizationKeys::POPUP::PURCHASE;

Task<> PurchaseKoshuGoldConfirmPopup::onInitialize(Shared<Arguments> inArguments, CancellationToken inToken)
{
    const GoodsData& goods = inArguments->Goods;
    // Lives to the end of the method, so it spans the wait for the icon.
    const RequestSpinner spinner;
    const Ref<Sprite> icon = co_await PurchaseItemResourceManager::GetGoodsIcon(goods.ShopId, inToken);
    m_iconImage->SetSprite(icon);
    // Without a picture the image is switched off, and the rest of the popup still works.
    m_iconImage->GetGameObject().SetActive(bool(icon));
    m_nameText->SetText(goods.Name);
    m_descriptionText->SetText(goods.Description);
    m_expirationText->SetText(goods.Expiration);
    m_purchaseNumText->SetText(StringExtensions::ToComma(ShopConstants::PURCHASE_NUM));
    m_unitText->SetText(goods.Unit);
    m_priceText->SetText(goods.Price);
    for (const Ref<Text>& text : m_currencyUnitTextArray)
        text->SetText(goods.CurrencyUnit);
    m_warningView->SetText(Terms::WARNING_KOSHU_GOLD);
    showBalance();

    answer(m_purchaseButton, &PurchaseKoshuGoldConfirmPopup::purchase);
    // Currency may have been bought meanwhile, so the balance, caption and warning are worked out
    // again. There may be no store, hence the test.
    if (const Ref<MobileShopManager> store = MobileShopManager::Instance())
        answer(store->OnClosePurchaseCompleteObservable(), [this] { showBalance(); });
}

void PurchaseKoshuGoldConfirmPopup::showBalance() const
{
    const int held = PlayerData::Current().TotalPoint();
    // An exact balance is enough: 1200 held buys goods at 1200, while 1199 brings up the warning
    // and the other caption.
    const bool canPurchase = held >= m_arguments->Goods.IntPrice;
    m_possessionCurrencyText->SetText(StringExtensions::ToComma(held));
    m_purchaseButtonText->SetText((canPurchase ? Terms::USE_KOSHU_GOLD : Terms::BUY_KOSHU_GOLD).Text());
    m_warningView->SetActive(!canPurchase);
}

Task<> PurchaseKoshuGoldConfirmPopup::purchase(CancellationToken inToken)
{
    const PurchasePresenter::Outcome outcome = co_await PurchasePresenter::ExecutePurchase(m_arguments->Goods, inToken);
    if (outcome.result) {
        m_onPurchaseSuccessSubject.Send(outcome.result);
    } else if (outcome.isRefused) {
        // Waits until the message is dismissed, so listeners hear of the failure only after the
        // player has read it.
        co_await CommonPopupManager::Instance()->Tell(Terms::TITLE_PURCHASE,
                                                      LocalizationKeys::COMMON::PURCHASE::UPDATE_ITEM, inToken);
        m_onPurchaseFailureSubject.Send();
    } else {
        // Neither bought nor refused: the popup stays open for another try and nobody is told.
        co_return;
    }
    co_await Close(inToken);
}

}
