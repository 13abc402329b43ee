#include "Engine/Store/StoreOrder.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/Records/Account/SpBuyApi.h"
#include "Server/Core/Route.h"
#include "Server/Core/ServerTables.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Inventory.h"

// Gold for receipts of the device's store. Each order is credited once among all players.
namespace LocalServer {

namespace {

constexpr size_t LONGEST_RECEIPT = 4096;

// A prepared player may buy without a store, as the editor does.
struct EditorAccess {
    bool is_allowed = false;

    RECORD(EditorAccess, is_allowed)
};

void addProducts(Call& ioCall, LoginStartApi& ioReply)
{
    Player& player = ioCall.player;
    auto& tiers = ioReply.tier_list.emplace();
    for (const StoreProductMaster& product : Tables::All<StoreProductMaster>()) {
        if (product.Price == 0) {
            tiers.free.push_back({std::string(product.ProductId)});
            continue;
        }
        const std::string description = product.Bonus == 0 ? player.Text("SERVER-GOLD-USE")
                                                           : Format(player.Text("SERVER-GOLD-BONUS"), product.Bonus);
        tiers.charge.push_back({Format(player.Text("SERVER-GOLD-AMOUNT"), product.Gold), description,
                                std::to_string(product.Price), std::string(product.ProductId)});
    }
}

const StoreProductMaster& productOf(std::string_view inId)
{
    return Tables::Get<StoreProductMaster>({{&StoreProductMaster::ProductId, inId}});
}

void addGold(Player& ioPlayer, const StoreProductMaster& inProduct)
{
    ioPlayer.Get<Inventory>().paid_points += inProduct.Gold;
    ioPlayer.Get<Inventory>().free_points += inProduct.Bonus;
}

AbstractSpBuy balanceAfter(const Player& inPlayer, const StoreProductMaster& inProduct)
{
    return {.currency = CurrencyRecord(inPlayer), .purchase_price = std::to_string(inProduct.Price)};
}

// The store delivers an order to its device until the game confirms it, whoever plays there meanwhile. So a repeat is
// no error, nor is the order of another player: either gets his present balance, and the game confirms.
AbstractSpBuy credit(Call& ioCall, const std::optional<StoreOrder>& inOrder)
{
    Require(inOrder.has_value(), "the store has not signed this receipt");
    Require(inOrder->purchaseState == StoreOrder::PAID, "the order is not paid");
    const StoreProductMaster& product = productOf(inOrder->productId);
    if (ioCall.Claim("order " + inOrder->orderId) == 0)
        addGold(ioCall.player, product);
    return balanceAfter(ioCall.player, product);
}

const std::string& receiptOf(const Call& inCall) { return inCall.form.Text("receipt", LONGEST_RECEIPT); }

AbstractSpBuy buyAndroid(Call& ioCall)
{
    return credit(ioCall, StoreOrder::Verify(receiptOf(ioCall), ioCall.form.Text("signature")));
}

AbstractSpBuy buyIos(Call& ioCall) { return credit(ioCall, StoreOrder::VerifyPayload(receiptOf(ioCall))); }

AbstractSpBuy buyAmazon(Call& ioCall)
{
    const JsonValue receipt = JsonValue::TryParse(receiptOf(ioCall)).value_or(JsonValue());
    return credit(ioCall, StoreOrder::VerifyPayload(receipt["Payload"].Text()));
}

AbstractSpBuy buyInEditor(Call& ioCall)
{
    Require(ioCall.player.Get<EditorAccess>().is_allowed, "this player needs a receipt");
    const StoreProductMaster& product = productOf(ioCall.form.Text("product_id"));
    addGold(ioCall.player, product);
    return balanceAfter(ioCall.player, product);
}

const ReplyAddition TIER_LIST {addProducts};

const Route ROUTES[] {
    {"/sp/buyandroid", buyAndroid},
    {"/sp/buyios", buyIos},
    {"/sp/buyamazon", buyAmazon},
    {"/dummylogin/buyeditor", buyInEditor},
};

}

}
