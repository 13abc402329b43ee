/*
 * Pays for one goods row and hands back what the result popup needs. ExecutePurchase picks the way
 * by platform: the web build goes through Payment::Pay and then fetches the player's parameters,
 * other builds send a buy request to the shop API. Both ways make the popup's arguments before
 * paying and complete them from the reply. The service used by Pay has to be set beforehand
 * through SetService.
 */
#include "Scripts/Common/Purchase/Goods/PurchasePresenter.h"

#include "Engine/Core/Static.h"
#include "Scripts/Api/Repository/Account/UserApiRepository.h"
#include "Scripts/Api/Repository/Trade/ShopApiRepository.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/Localization.h"
#include "Scripts/Common/Purchase/PurchaseConstants.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Account/UserApi.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Requests/RequestManager.h"

namespace Morvek {

namespace {

Static<Payment::Service> s_paymentService;

// Server time as 17 digits without separators: 5 March 2024, 07:08:09.012 gives 20240305070809012.
std::string timeStamp()
{
    const DateTimeParts now(PlayerData::Current().ServerTime);
    return Format("{0:04}{1:02}{2:02}{3:02}{4:02}{5:02}{6:03}", now.year, now.month, now.day, now.hour, now.minute,
                  now.second, now.millisecond);
}

std::string createImageURL(int inShopId, const std::string& inVersion)
{
    const std::string path = Format(PurchaseConstants::GOODS_PATH_FORMAT, Localization::CurrentLanguageCode(),
                                    Format(PurchaseConstants::GOODS_FILE_NAME_FORMAT_L, inShopId));
    return Format("{0}/{1}?{2}", RequestManager::Instance()->StaticUrl, path, inVersion);
}

// Pay is no coroutine itself, so it needs a ready Task to return when there is no service.
Task<Payment::Result> failPayment() { co_return Payment::FAILED; }

}

Task<PurchasePresenter::Outcome> PurchasePresenter::ExecutePurchase(GoodsData inGoods, CancellationToken inToken)
{
    // Held in the coroutine until the chosen way has finished, so a second tap can't start another
    // purchase.
    const InputLock lock;
    co_return co_await (DeviceData::IsPlatformWebGL() ? payOnTheWeb : payWithKoshuGold)(inGoods, inToken);
}

Task<PurchasePresenter::Outcome> PurchasePresenter::payWithKoshuGold(GoodsData inGoods, CancellationToken inToken)
{
    // A balance equal to the price is enough: 100 points buy goods for 100, 99 open the popup. It
    // isn't waited for, and the empty outcome isn't a refusal, so the caller has no reason to
    // reload the shop.
    if (PlayerData::Current().TotalPoint() < inGoods.IntPrice) {
        MorvekSceneManager::Instance()->OpenPurchaseKoshuGoldConfirmPopup(inToken).Forget();
        co_return Outcome();
    }
    // Made before the request, because its constructor reads the present slot limits from
    // PlayerData as the "before" amounts.
    const auto result = Make<PurchaseResultPopupArguments>(inGoods);
    const ShopBuyApi reply = co_await ShopApiRepository::Buy(inGoods.ShopId, inGoods.IntPrice, inToken);
    if (reply.buy_status == PurchaseConstants::BUY_FAILURE_STATUS)
        co_return Outcome {.isRefused = true};
    result->UpdateData(reply);
    co_return Outcome {result};
}

Task<PurchasePresenter::Outcome> PurchasePresenter::payOnTheWeb(GoodsData inGoods, CancellationToken inToken)
{
    const auto result = Make<PurchaseResultPopupArguments>(inGoods);
    // FAILED and CANCELLED end alike, with no result and no refusal.
    if (co_await Payment::Pay(inGoods, inToken) != Payment::PURCHASED)
        co_return Outcome();
    result->UpdateData(co_await UserApiRepository::Param(inToken));
    co_return Outcome {result};
}

void Payment::SetService(Service inService) { *s_paymentService = std::move(inService); }

Task<Payment::Result> Payment::Pay(const GoodsData& inGoods, CancellationToken inToken)
{
    if (!*s_paymentService)
        return failPayment();
    // One stamp serves as both the time of the purchase and the version in the image's URL, so the
    // two agree.
    const std::string time = timeStamp();
    const std::string scene(EnumName(MorvekSceneManager::Instance()->CurrentMorvekScene()));
    return (*s_paymentService)({inGoods.ShopId, inGoods.IntPrice, inGoods.Name, inGoods.Description,
                                PlayerData::Current().TotalPoint(), scene, time, createImageURL(inGoods.ShopId, time)},
                               std::move(inToken));
}

}
