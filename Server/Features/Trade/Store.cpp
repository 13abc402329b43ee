#include "Engine/Store/StoreOrder.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/Records/Account/SpBuyApi.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Inventory.h"

// Gold for receipts of the device's store. Each order is credited once among all players.
namespace LocalServer {

namespace {

constexpr size_t LONGEST_RECEIPT = 4096;

// The store has to know the same ids and prices: Content/Resources/Store/Products.json.
struct Product {
    std::string_view id;
    int price; // in yen; 0 for what the store gives away
    int gold;
    int bonus; // counts as given
};

constexpr Product PRODUCTS[] {
    {"gold.160", 160, 160, 0},      {"gold.500", 500, 500, 20},     {"gold.1000", 1000, 1000, 60},
    {"gold.3000", 3000, 3000, 240}, {"gold.5000", 5000, 5000, 500}, {"gold.10000", 10000, 10000, 1200},
    {"gift.100.rew", 0, 0, 100},
};

// A prepared player may buy without a store, as the editor does.
struct EditorAccess {
    bool is_allowed = false;

    RECORD(EditorAccess, is_allowed)
};

void addProducts(Call& ioCall, LoginStartApi& ioReply)
{
    Player& player = ioCall.player;
    auto& tiers = ioReply.tier_list.emplace();
    for (const Product& product : PRODUCTS) {
        if (product.price == 0) {
            tiers.free.push_back({std::string(product.id)});
            continue;
        }
        const std::string description = product.bonus == 0
            ? player.Translate("商い処で使えます。", "To spend in the shop.", "可於商舖使用。")
            : Format(player.Translate("おまけ{0}枚つき。", "With {0} more as a gift.", "另贈{0}枚。"), product.bonus);
        tiers.charge.push_back({Format(player.Translate("朱金{0}枚", "{0} Shu Gold", "朱金{0}枚"), product.gold),
                                description, std::to_string(product.price), std::string(product.id)});
    }
}

const Product& productOf(std::string_view inId)
{
    const auto product = std::ranges::find(PRODUCTS, inId, &Product::id);
    Require(product != std::end(PRODUCTS), "there is no such product");
    return *product;
}

void addGold(Player& ioPlayer, const Product& inProduct)
{
    ioPlayer.Get<Inventory>().paid_points += inProduct.gold;
    ioPlayer.Get<Inventory>().free_points += inProduct.bonus;
}

AbstractSpBuy balanceAfter(Player& ioPlayer, const Product& inProduct)
{
    return {.currency = CurrencyRecord(ioPlayer), .purchase_price = std::to_string(inProduct.price)};
}

// The store delivers an order to its device until the game confirms it, whoever plays there meanwhile. So a repeat is
// no error, nor is the order of another player: either gets his present balance, and the game confirms.
AbstractSpBuy credit(Call& ioCall, const std::optional<StoreOrder>& inOrder)
{
    Require(inOrder.has_value(), "the store has not signed this receipt");
    Require(inOrder->purchaseState == StoreOrder::PAID, "the order is not paid");
    const Product& product = productOf(inOrder->productId);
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
    const Product& product = productOf(ioCall.form.Text("product_id"));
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
