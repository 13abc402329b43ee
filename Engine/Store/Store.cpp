/*
 * Simulates purchases around a file of open orders. Purchase asks on a sheet, writes the order to
 * the file and hands it to the listener; the order stays there until Confirm removes it, and
 * Connect delivers again what is left. The file is read anew for each operation and written back
 * whole, with no lock around the two, so these calls must not run side by side.
 */
#include "Engine/Store/Store.h"

#include "Engine/Assets/Resources.h"
#include "Engine/Assets/TextAsset.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Core/Static.h"
#include "Engine/Crypto/Digest.h"
#include "Engine/Crypto/Pbkdf.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/JsonValue.h"
#include "Engine/Storage/Files.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Engine/Store/StoreSheet.h"

namespace Engine {

namespace {

Static<Shared<Store>> s_current;

std::filesystem::path ordersFile() { return PersistentFolder::Path() / "StoreOrders.json"; }

void keep(const std::vector<StoreOrder>& inOrders) { Files::Write(ordersFile(), Json::Write(inOrders)); }

std::vector<StoreProduct> lookUp(const std::vector<std::string>& inProductIds)
{
    using Catalogue = OrderedMap<std::string, StoreProduct::Metadata>;
    const TextAsset* const text = Resources::Load<TextAsset>("Store/Products");
    const Catalogue catalogue = text ? Json::Read<Catalogue>(text->Text()) : Catalogue();
    std::vector<StoreProduct> products;
    for (const std::string& id : inProductIds) {
        const StoreProduct::Metadata* const known = catalogue.Find(id);
        // Each id that was asked for gives a product, in the same order. One that the catalogue
        // lacks, or all of them when there is no catalogue, comes with empty metadata and can't be
        // bought.
        products.push_back({.id = id, .metadata = known ? *known : StoreProduct::Metadata(), .isAvailable = !!known});
    }
    return products;
}

}

Store& Store::Current()
{
    if (!*s_current)
        *s_current = Make<Store>();
    return **s_current;
}

void Store::Connect(const std::vector<std::string>& inProductIds, Shared<IStoreListener> inListener)
{
    m_listener = inListener;
    if (connectionFailure) {
        inListener->OnInitializeFailed(*connectionFailure, "The store does not answer");
        return;
    }
    const std::vector<StoreProduct> products = lookUp(inProductIds);
    inListener->OnInitialized(products);
    for (StoreOrder& order : OpenOrders()) {
        // Only this copy is marked as paid, before the receipt is made from it; the file keeps the
        // state it had. The list is a copy too, so the listener may confirm an order while the
        // loop runs.
        order.purchaseState = StoreOrder::PAID;
        if (const auto product = Find(products, order.productId, &StoreProduct::id))
            deliver(*product, order);
    }
}

void Store::Purchase(const StoreProduct& inProduct, CancellationToken inToken)
{
    if (inProduct.isAvailable)
        ask(inProduct, std::move(inToken)).Forget();
    else if (m_listener)
        m_listener->OnPurchaseFailed(inProduct, PurchaseFailureReason::ProductUnavailable);
}

// The product is taken by value, because the caller's reference may be gone by the time the sheet
// is answered.
Task<> Store::ask(StoreProduct inProduct, CancellationToken inToken)
{
    using enum StoreSheet::Choice;
    const StoreSheet::Choice choice = co_await StoreSheet::Ask(inProduct.metadata, inToken);
    // Disconnect may have been called while the sheet was open.
    if (!m_listener)
        co_return;
    if (choice == Cancel)
        m_listener->OnPurchaseFailed(inProduct, PurchaseFailureReason::UserCancelled);
    else if (paymentFailure)
        m_listener->OnPurchaseFailed(inProduct, {"The payment has failed", inProduct.id, *paymentFailure});
    else
        deliver(inProduct, AddOrder(inProduct.id, choice == Pay ? StoreOrder::PAID : StoreOrder::PENDING));
}

void Store::deliver(StoreProduct inProduct, const StoreOrder& inOrder) const
{
    // Receipt and id go into a copy, so the caller's product stays without them.
    inProduct.receipt = inOrder.Receipt();
    inProduct.transactionId = inOrder.orderId;
    m_listener->ProcessPurchase(inProduct);
}

void Store::Confirm(std::string_view inOrderId)
{
    std::vector<StoreOrder> orders = OpenOrders();
    // An id that isn't open removes nothing, which makes a second Confirm harmless.
    std::erase_if(orders, [&](const StoreOrder& order) { return order.orderId == inOrderId; });
    keep(orders);
}

std::vector<StoreOrder> Store::OpenOrders()
{
    if (!Files::Exists(ordersFile()))
        return {};
    try {
        return Json::Read<std::vector<StoreOrder>>(Files::ReadText(ordersFile()));
    } catch (const JsonException& failure) {
        const std::filesystem::path damaged = ordersFile().native() + ".damaged";
        Log::Warning(
            Format("The store's orders can't be read, and are kept as {}: {}", damaged.native(), failure.what()));
        // Moved aside, or the next AddOrder would write over it. An older damaged file of that
        // name is replaced. A FileError is not caught here and reaches the caller.
        Files::Replace(ordersFile(), damaged);
        return {};
    }
}

StoreOrder Store::AddOrder(std::string inProductId, int inState)
{
    std::vector<StoreOrder> orders = OpenOrders();
    orders.push_back({ToHex(RandomBytes(12)), std::move(inProductId), inState});
    keep(orders);
    return orders.back();
}

}
