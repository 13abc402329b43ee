/*
 * Sells the paid currency through the store of the device and announces what arrives. awake
 * creates the shop for the platform and subscribes to its purchases and rewards. ShowPurchasePopup
 * goes through the age questions where they apply, then opens the product list, from which
 * purchase starts a payment. The outcome of a payment comes back through the shop's streams and
 * not from purchase itself, so receipts delivered at login are announced in the same way.
 */
#include "Scripts/Common/Purchase/MobileShopManager.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Core/Finally.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/MorvekSpecifics.h"
#include "Scripts/Base/ResetHook.h"
#include "Scripts/Common/Purchase/Store/MobileShopAmazon.h"
#include "Scripts/Common/Purchase/Store/MobileShopAppStore.h"
#include "Scripts/Common/Purchase/Store/MobileShopGooglePlay.h"
#include "Scripts/Common/Purchase/StorePopups/MobileShopAgeConfirmPopup.h"
#include "Scripts/Common/Purchase/StorePopups/MobileShopAgeConsentPopup.h"
#include "Scripts/Common/Purchase/StorePopups/MobileShopPurchaseCompletePopup.h"
#include "Scripts/Common/Purchase/StorePopups/MobileShopPurchaseNotification.h"
#include "Scripts/Common/Purchase/StorePopups/MobileShopPurchasePopup.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(MobileShopManager)

namespace {

namespace ShopTerms = LocalizationKeys::COMMON::PURCHASE;
using Popups = PopupInfoConstants::MoblieShop;
using Age = MobileShopData::Age;

// Clears the shop's state on a restart, while the manager itself lives on. There may be no manager
// yet, hence the test.
const ResetHook s_shopReset {ResetHook::Moment::Restart, [] {
                                 if (const Ref<MobileShopManager> manager = MobileShopManager::Instance())
                                     manager->Reset();
                             }};

// The result is empty on platforms without a store, and the manager's methods have to reckon with
// that.
Shared<AbstractMobileShop> createShop(GameObject& ioManagerObject)
{
    if (DeviceData::IsPlatformIOS())
        return Make<MobileShopAppStore>();
    if (DeviceData::IsPlatformGooglePlay())
        return Make<MobileShopGooglePlay>(ioManagerObject);
    if (DeviceData::IsPlatformAmazon())
        return Make<MobileShopAmazon>();
    return {};
}

// For prefabs that ship with the program. A missing one is an error in the build and not something
// to recover from, so it throws.
GameObject& builtInTemplate(std::string_view inPath)
{
    GameObject* const found = Resources::Load<GameObject>(AssetPathUtil::GetResourcesPrefabPath(inPath));
    return found ? *found : throw std::logic_error(Format("The program has no {}", inPath));
}

// True if at least one charge product is within the limit for this age; an empty list gives false.
// Needs the login reply, which holds the prices.
bool isPurchasable(Age inAge)
{
    return std::ranges::any_of(PlayerData::Current().LoginStartApi->tier_list->charge,
                               [&](const auto& charge) { return MobileShopData::IsWithinLimit(inAge, charge.price); });
}

}

MobileShopManager::MobileShopManager() = default;
MobileShopManager::~MobileShopManager() = default;

void MobileShopManager::awake()
{
    // A purchase can finish after a scene change, so the manager and its subscriptions must
    // survive it.
    GetGameObject().KeepAcrossScenes();
    m_mobileShop = createShop(GetGameObject());
    if (!m_mobileShop)
        return;
    // A receipt that the server had credited before the login brings nothing new, and is not announced.
    answer(m_mobileShop->OnPurchaseByNormalAsObservable(), [this](int previousGold) {
        // With 500 before and 500 now nothing is shown; with 500 before and 620 now the popup gets
        // both amounts.
        if (previousGold != PlayerData::Current().TotalPoint())
            showPurchaseCompletePopup(previousGold, m_mobileShop->SessionToken()).Forget();
    });
    answer(m_mobileShop->OnPurchaseByRewardAsObservable(), [this](int gold) {
        if (gold != 0)
            showPurchaseNotification(gold, m_mobileShop->SessionToken()).Forget();
    });
}

Task<> MobileShopManager::Initialize(CancellationToken inToken)
{
    return m_mobileShop ? m_mobileShop->Initialize(std::move(inToken)) : Task<>();
}

void MobileShopManager::Reset()
{
    if (m_mobileShop)
        m_mobileShop->Reset();
}

Task<> MobileShopManager::ShowPurchasePopup(CancellationToken inToken)
{
    if (MorvekSpecifics::CanUsePurchaceAgeConfirmUI()) {
        // The second question is asked only if the first one returned true. Either false becomes
        // Cancelled, so the caller can tell an abandoned flow from an opened list.
        if (!co_await showAgeConfirmPopup(inToken) || !co_await showPurchaseAgeConfirmPopup(inToken))
            throw Cancelled();
    }
    co_await showPurchasePopup(inToken);
}

// An age given today is used again without asking. Otherwise the accounting is reset and the popup
// opens; only an actual answer is saved, and closing it without one gives false.
Task<bool> MobileShopManager::showAgeConfirmPopup(CancellationToken inToken)
{
    if (MobileShopData::GetPurchaseDay().IsToDay())
        co_return true;
    MobileShopData::ResetAccounting();
    const Ref<MobileShopAgeConfirmPopup> popup =
        co_await PopupManager::Instance()->Create(Popups::AGE_CONFIRM, inToken);
    const std::optional<Age> age = co_await popup->AnswerAsync(inToken);
    if (age)
        MobileShopData::SavePurchaseDay(*age);
    co_return age.has_value();
}

// Over18 passes at once. Younger players are turned away if no product fits their limit, and
// otherwise have to confirm consent. The declared age is read from what showAgeConfirmPopup saved,
// so that has to run first.
Task<bool> MobileShopManager::showPurchaseAgeConfirmPopup(CancellationToken inToken)
{
    const Age age = MobileShopData::GetPurchaseDay().DeclaredAge();
    if (age == Age::Over18)
        co_return true;
    if (!isPurchasable(age)) {
        co_await CommonPopupManager::Instance()->Tell(ShopTerms::CONFIRM_MULTIPLE_ITEM_BUY,
                                                      ShopTerms::PURCHASE_LIMIT_EXCEEDED, inToken);
        co_return false;
    }
    const Ref<MobileShopAgeConsentPopup> popup = co_await PopupManager::Instance()->Create(
        Popups::AGE_CONSENT, Make<MobileShopAgeConsentPopup::Arguments>(age), inToken);
    // Closing the popup without an answer counts as a no.
    if ((co_await popup->AnswerAsync(inToken)).value_or(false))
        co_return true;
    co_await CommonPopupManager::Instance()->Tell(ShopTerms::POPUP_AGE_CONFIRM_TITLE,
                                                  ShopTerms::PURCHASE_UNDER_AGED_CANCELED, inToken);
    co_return false;
}

// Done as soon as the list is open and connected. The subscriptions are tied to the popup, so they
// don't pile up when it is opened again.
Task<> MobileShopManager::showPurchasePopup(CancellationToken inToken)
{
    const InputLock lock;
    const Ref<MobileShopPurchasePopup> popup = co_await PopupManager::Instance()->Create(
        Popups::PURCHASE, Make<MobileShopPurchasePopup::Arguments>(m_mobileShop->ProductList()), inToken);
    // Purchases and messages started from the list use this token and not the caller's, so they
    // are cancelled when the popup is destroyed.
    const CancellationToken whileOpen = popup->DestroyToken();
    popup->PurchaseObservable().Subscribe(
        *popup, [this, whileOpen](const std::string& productId) { purchase(productId, whileOpen).Forget(); });
    m_onClosePurchaseCompleteSubject.Subscribe(*popup, [popup, whileOpen](Unit) {
        // The list may already have been closed by the player when the completion popup goes away.
        if (popup->IsOpened())
            popup->Close(whileOpen).Forget();
    });
    m_mobileShop->OnPurchaseFailedAsObservable().Subscribe(*popup, [whileOpen](Unit) {
        CommonPopupManager::Instance()
            ->Tell(ShopTerms::CONFIRM_MULTIPLE_ITEM_BUY, ShopTerms::PURCHASE_CANCELED, whileOpen)
            .Forget();
    });
}

// Starts the payment and keeps input locked until the shop is no longer purchasing. Cancelling the
// token ends the wait and the lock; it doesn't itself call the shop.
Task<> MobileShopManager::purchase(std::string inProductId, CancellationToken inToken)
{
    const InputLock lock;
    m_mobileShop->Purchase(inProductId);
    co_await WaitUntil([this] { return !m_mobileShop->IsPurchasing(); }, inToken);
}

Task<> MobileShopManager::showPurchaseCompletePopup(int inPreviousGold, CancellationToken inToken)
{
    // A count and not a flag, because completion popups can overlap: closing one of two leaves 1,
    // and IsOpenedCompletePopup stays true. Finally lowers it on cancellation as well.
    ++m_completePopupCount;
    const Finally uncount([this] { --m_completePopupCount; });
    using Popup = MobileShopPurchaseCompletePopup;
    co_await PopupManager::Instance()
        ->Create<Popup>(builtInTemplate("MobileShop/MoblieShopPurchaseCompletePopup"),
                        Make<Popup::Arguments>(inPreviousGold, PlayerData::Current().TotalPoint()), inToken,
                        {.layer = PopupCreateLocationType::FrontFade, .mustBeCloseByClickingBehind = false})
        .UntilClosed(inToken);
    // Not reached if the wait is cancelled. The count is lowered after this, when the method ends,
    // so a subscriber running during Send still sees the popup as open.
    m_onClosePurchaseCompleteSubject.Send();
}

// Each waits for the one before it, however that ends.
Task<> MobileShopManager::showPurchaseNotification(int inGold, CancellationToken inToken)
{
    const TaskSource<> turn;
    // Ends the turn on exceptions too; otherwise one cancelled banner would block those queued
    // behind it.
    const Finally endTurn([turn] { turn.Set(); });
    // Puts this turn at the end of the queue and waits for the one that was there. With A, B and C
    // in order, B waits for A and C for B. The exchange happens before the wait, so a later call
    // can't queue behind the same turn.
    co_await std::exchange(m_lastNotification, turn.Get());
    // The session may have ended during the wait, and then the banner mustn't appear.
    inToken.ThrowIfCancelled();
    const Ref<MobileShopPurchaseNotification> banner =
        MorvekSceneManager::Instance()->GetFrontFadeContents<MobileShopPurchaseNotification>(
            builtInTemplate("MobileShop/MobileShopPurchaseNotification"));
    co_await banner->Initialize(inGold, inToken);
}

}
