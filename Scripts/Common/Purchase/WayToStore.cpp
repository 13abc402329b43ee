/*
 * Asks a yes-or-no question and, on yes, opens the shop on a mobile device. The task ends with the
 * question, not with the shop.
 */
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Purchase/MobileShopManager.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

Task<> MorvekSceneManager::OpenPurchaseKoshuGoldConfirmPopup(CancellationToken inToken)
{
    using namespace LocalizationKeys::COMMON::PURCHASE;
    // The caller's cancellation or the end of this object stops the wait, whichever comes first.
    const CancellationSource linked {inToken, DestroyToken()};
    CommonPopupData question(CONFIRM_MULTIPLE_ITEM_BUY, POPUP_PURCHASE_CONFIRM_SP, CommonPopupType::YesNo);
    question.SetPopupSize(PopupWindowSizeType::S);
    const auto popup = co_await CommonPopupManager::Instance()->Create(question, linked.Token());
    // The shop is started without waiting and only under DestroyToken, so a caller that cancels
    // does not close it.
    popup->OnConfirmedObservable().Subscribe(popup->GetDestroyTrigger(), [this](Unit) {
        if (DeviceData::IsPlatformMobile())
            MobileShopManager::Instance()->ShowPurchasePopup(DestroyToken()).Forget();
    });
    co_await popup->OnCloseAsync(linked.Token());
}

}
