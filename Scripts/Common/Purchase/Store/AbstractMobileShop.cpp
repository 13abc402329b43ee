/*
 * Carries a purchase from the store to the player's gold. Initialize connects and waits for the
 * product list; Purchase asks the store, which answers through ProcessPurchase or
 * OnPurchaseFailed. A delivered transaction waits its turn, goes to the server through the
 * subclass's requestSpBuy, is credited, and is then confirmed to the store. Three pieces of state
 * make up IsPurchasing: the question to the store, the credit turn and the set of transactions in
 * hand. Scope guards release the last two, so that errors and cancellation free them as well.
 */
#include "Scripts/Common/Purchase/Store/AbstractMobileShop.h"

#include "Engine/Core/Finally.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Strings.h"
#include "Engine/Device/Phone.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalLocalizationKeys.h"
#include "Scripts/Base/Localization/MorvekLocalizeUtils.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Common/Purchase/Store/MobileShopData.h"
#include "Scripts/Common/Tracking/DataTrackingManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/System/Errors/ErrorPopup.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Requests/RequestManager.h"

namespace Morvek {

namespace {

// Together these bound the wait for a network: 3 checks of 10 seconds are 30 seconds at most
// before the purchase is given up as offline.
constexpr int NETWORK_CHECKS = 3;
constexpr double NETWORK_CHECK_SECONDS = 10;

// The receipt itself stays out of reports: whoever shows it first is given what was paid for.
std::string receiptDetails(const StoreProduct& inProduct)
{
    return Format("transactionID:{0} - hasReceipt:{1} - receipt:", inProduct.transactionId,
                  inProduct.HasReceipt() ? "True" : "False");
}

// Gathers the missing products into a single report, and sends nothing when each one is available.
void reportUnavailable(const std::vector<StoreProduct>& inProducts)
{
    std::string lines;
    for (const StoreProduct& product : inProducts) {
        if (!product.isAvailable) {
            lines += Format("\n{0} - isoCurrencyCode:{1}, localizedPrice:{2}", product.id,
                            product.metadata.isoCurrencyCode, product.metadata.localizedPrice);
        }
    }
    if (!lines.empty())
        ReportBillingFailure(BillingFailure::ProductData,
                             "課金の「OnInitialized」で商品情報をうまく取得できませんでした - " + lines);
}

}

void ReportBillingFailure(BillingFailure inFailure, std::string inMessage)
{
    // The false marks a failure that is reported while the game goes on; the offline case in
    // failPurchase leaves it out.
    ExceptionSender::Throw(ShopBillingException(int(inFailure), std::move(inMessage)), false);
}

Task<> AbstractMobileShop::Initialize(CancellationToken inToken)
{
    // Cleared before connecting, or the wait below would take an earlier connection's answer for
    // this one.
    m_isStoreInitialized = false;
    m_productList.clear();
    std::vector<std::string> productIds;
    for (const auto& charge : PlayerData::Current().LoginStartApi->tier_list->charge)
        productIds.push_back(charge.store_product_id);
    // An editor login without products has nothing to connect, and waiting for a store would be
    // pointless. On a device the connection is made even with an empty list.
    if (productIds.empty() && DeviceData::IsEditor())
        co_return;
    Store::Current().Connect(productIds, this);
    // The store may answer within Connect, in which case there is nothing to wait for.
    if (!m_isStoreInitialized)
        co_await WaitUntil([this] { return m_isStoreInitialized; }, inToken);
    co_await initializeFreeIAP(inToken);
}

void AbstractMobileShop::Reset()
{
    Store::Current().Disconnect();
    m_isAskingStore = false;
    // A fresh source is in place before the old one is cancelled, so code that runs because of the
    // cancellation and asks for SessionToken gets a live one. The credit turn and the transactions
    // in hand are not cleared here: their guards do that as the cancelled tasks unwind.
    std::exchange(m_session, {}).Cancel();
}

void AbstractMobileShop::OnInitialized(const std::vector<StoreProduct>& inProducts)
{
    m_isStoreInitialized = true;
    m_productList = inProducts;
    // Products of equal price keep the order in which the store gave them.
    std::ranges::stable_sort(m_productList, {},
                             [](const StoreProduct& product) { return product.metadata.localizedPrice; });
    if (DeviceData::IsPlatformGooglePlay())
        reportUnavailable(inProducts);
}

void AbstractMobileShop::OnInitializeFailed(ConnectionFailureReason inReason, const std::string& inMessage)
{
    // A failure ends the wait in Initialize too. The list is then empty, so Purchase finds no
    // product and ignores each request.
    m_isStoreInitialized = true;
    m_productList.clear();
    ReportBillingFailure(BillingFailure::Connection,
                         Format("InitializationFailureReason:{0} - Message:{1}", EnumName(inReason), inMessage));
}

void AbstractMobileShop::Purchase(const std::string& inProductId)
{
    const auto product = Find(m_productList, inProductId, &StoreProduct::id);
    if (IsPurchasing() || !product)
        return;
    // Set before the store is asked: an answer that came within the call would clear the flag
    // first, and setting it afterwards would leave the shop busy.
    m_isAskingStore = true;
    Store::Current().Purchase(*product, SessionToken());
}

// Also takes purchases that the store delivers unasked, such as those left unconfirmed earlier. A
// transaction already in hand is skipped, or it would be sent to the server twice; the task that
// holds it will see it through.
void AbstractMobileShop::ProcessPurchase(const StoreProduct& inProduct)
{
    m_isAskingStore = false;
    if (!m_transactionsInHand.contains(inProduct.transactionId))
        purchaseApplication(inProduct, SessionToken()).Forget();
}

Task<> AbstractMobileShop::purchaseApplication(StoreProduct inProduct, CancellationToken inToken)
{
    // Entered before the wait for a turn, so that a repeated delivery is recognised while this one
    // is still queued.
    m_transactionsInHand.insert(inProduct.transactionId);
    const Finally letGo([&] { m_transactionsInHand.erase(inProduct.transactionId); });
    if (m_isCrediting)
        co_await WaitUntil([this] { return !m_isCrediting; }, inToken);
    m_isCrediting = true;
    // Made after the turn is taken. If it stood above the wait, a task cancelled while queueing
    // would end the turn of another.
    const Finally endTurn([this] { m_isCrediting = false; });

    // The editor has its own server request and skips the network check, the receipt and the
    // tracking.
    if (DeviceData::IsEditor()) {
        co_await purchaseComplete(*co_await requestEditorBuy(inProduct, inToken), inProduct, inToken);
        co_return;
    }
    co_await requireSendable(inProduct.HasReceipt(), inToken);
    const std::optional<AbstractSpBuy> response = co_await requestSpBuy(inProduct, inToken);
    // Leaving here skips the confirmation, so the store keeps the purchase and can deliver it
    // again.
    if (!response)
        co_return;
    const int gain = co_await purchaseComplete(*response, inProduct, inToken);
    tracking(inProduct.transactionId, inProduct.id, response->purchase_price, gain);
}

Task<std::optional<AbstractSpBuy>> AbstractMobileShop::requestEditorBuy(StoreProduct inProduct,
                                                                        CancellationToken inToken)
{
    co_return co_await RequestManager::Instance()->PostRequestAsync<DummyloginBuyeditorApi>(
        "/dummylogin/buyeditor", inToken,
        {{"product_id", inProduct.id},
         {MorvekLocalizeUtils::LANG_ID_PARAM, std::to_string(MorvekLocalizeUtils::GetLanguageId())}});
}

// The network is checked first, so a purchase that lacks both is treated as offline.
Task<> AbstractMobileShop::requireSendable(bool inHasReceipt, CancellationToken inToken)
{
    if (!Phone::Current().IsOnline() && !co_await retryInternet(inToken))
        co_await ExceptionSender::ThrowAsync(ShopBillingException(int(BillingFailure::Offline), {}), inToken);
    if (!inHasReceipt)
        co_await ExceptionSender::ThrowAsync(ShopBillingException(int(BillingFailure::NoReceipt), {}), inToken);
}

Task<bool> AbstractMobileShop::retryInternet(CancellationToken inToken)
{
    const Ref<ErrorPopup> popup = &MorvekSceneManager::Instance()->ErrorPopup();
    std::optional<int> notice;
    const Finally hide([&] {
        if (popup && notice)
            popup->Disable(*notice);
    });
    // When the network stays away, the first wait passes quietly, the notice appears after 10
    // seconds, and the loop ends after 30. A network that returns is noticed at the end of the
    // wait in progress. The guard above hides the notice on success, failure and cancellation
    // alike.
    for (int check = 0; check < NETWORK_CHECKS && !Phone::Current().IsOnline(); ++check) {
        co_await Delay(NETWORK_CHECK_SECONDS, inToken);
        if (check > 0)
            continue;
        notice = popup->Setup(LocalLocalizationKeys::COMMON::ERROR::POPUP_TEXT_TAKE_TIME, ErrorPopup::Type::Notice);
        popup->Enable();
    }
    co_return Phone::Current().IsOnline();
}

// Holds the booking back until the loading scene has gone. The gain is measured, not read from the
// reply: a total that goes from 120 to 180 returns 60. Nothing suspends between the two readings,
// so no other task's booking can be counted in.
Task<int> AbstractMobileShop::credit(RCurrency inCurrency, CancellationToken inToken)
{
    const auto isSceneReady = [] { return !MorvekSceneManager::Instance()->IsLoadingSceneActive; };
    if (!isSceneReady())
        co_await WaitUntil(isSceneReady, inToken);
    PlayerData& player = PlayerData::Current();
    const int before = player.TotalPoint();
    player.UpdatePurchase(inCurrency);
    co_return player.TotalPoint() - before;
}

Task<int> AbstractMobileShop::purchaseComplete(AbstractSpBuy inResponse, StoreProduct inProduct,
                                               CancellationToken inToken)
{
    // Must precede the guard: if the task is cancelled while it waits to credit, the purchase
    // stays unconfirmed and is not lost.
    const int gain = co_await credit(*inResponse.currency, inToken);
    // It is paid for and booked, whatever becomes of the rest.
    const Finally confirm([&] { Store::Current().Confirm(inProduct.transactionId); });
    // Reward products announce the gold gained and leave before the monthly spending is touched.
    if (inProduct.id.ends_with(REWARD_SUFFIX)) {
        m_onPurchaseByRewardSubject.Send(gain);
        co_return gain;
    }
    if (MorvekSpecifics::CanUsePurchaceAgeConfirmUI()) {
        const auto listedPrice = int64_t(inProduct.metadata.localizedPrice);
        // The server's price counts if it reads as a whole number; otherwise the listed price is
        // used without its fraction, so 480.9 adds 480.
        MobileShopData::AddAccounting(int(Strings::ToInteger(inResponse.purchase_price).value_or(listedPrice)));
    }
    // Listeners get the total from before the purchase: 180 now with a gain of 60 sends 120.
    m_onPurchaseByNormalSubject.Send(PlayerData::Current().TotalPoint() - gain);
    co_return gain;
}

void AbstractMobileShop::tracking(const std::string& inOrderId, const std::string& inProductId,
                                  const std::string& inPrice, int inGain)
{
    // Any language other than these two sends an empty currency.
    const std::string currency = MorvekLocalizeUtils::IsJapaneseLanguage() ? "JPY"
        : MorvekLocalizeUtils::IsEnglishLanguage()                         ? "USD"
                                                                           : "";
    // The content name is made from the gold gained, so a gain of 60 gives 甲州金60朱.
    DataTrackingManager::TrackSimpleEvent(TrackEventNames::PURCHASE,
                                          {{"af_order_id", inOrderId},
                                           {"af_revenue", inPrice},
                                           {"af_content_id", inProductId},
                                           {"af_quantity", 1},
                                           {"af_currency", currency},
                                           {TrackEventParams::CONTENT, Format(PRODUCT_NAME_FORMAT, inGain)}});
}

void AbstractMobileShop::OnPurchaseFailed(const StoreProduct& inProduct, PurchaseFailureReason inReason)
{
    failPurchase(
        inReason,
        Format("課金に失敗しました - PurchaseFailureReason:{0} - {1}", EnumName(inReason), receiptDetails(inProduct)));
}

void AbstractMobileShop::OnPurchaseFailed(const StoreProduct& inProduct,
                                          const PurchaseFailureDescription& inDescription)
{
    failPurchase(inDescription.reason,
                 Format("課金に失敗しました - Message:{0} - ProductId:{1} PurchaseFailureReason:{2} - {3}",
                        inDescription.message, inDescription.productId, EnumName(inDescription.reason),
                        receiptDetails(inProduct)));
}

// A cancellation by the user is not reported, but it frees the shop and tells listeners as other
// failures do. Being offline stops the game, so that branch returns without doing either.
void AbstractMobileShop::failPurchase(PurchaseFailureReason inReason, std::string inMessage)
{
    if (inReason != PurchaseFailureReason::UserCancelled) {
        if (!Phone::Current().IsOnline()) {
            ExceptionSender::Throw(ShopBillingException(int(BillingFailure::Offline), {}));
            return;
        }
        ReportBillingFailure(BillingFailure::Purchase, std::move(inMessage));
    }
    m_isAskingStore = false;
    m_onPurchaseFailedSubject.Send();
}

}
