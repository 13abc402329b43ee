/*
 * Shows the goods that are on offer, with their sale prices and order, and sells them for gold.
 * The list requests all go through offer(), which filters the goods and lets rowOf() describe each
 * one. Prices are worked out anew for the list and for the purchase from salesLeft(), which reads
 * ShopPurchases; sell() updates those records only after it has settled the price. Other screens
 * leave a note in ShopErrand when they are opened, and placeOf() uses it to move the goods they
 * need to the front.
 */
#include "Engine/Core/Strings.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/Records/Castle/DutyApi.h"
#include "Scripts/Records/Castle/OrganizationApi.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Records/Castle/PracticeApi.h"
#include "Scripts/Records/Sorties/ConquestApi.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Records/Sorties/WalkApi.h"
#include "Scripts/Records/Swords/CompositionApi.h"
#include "Scripts/Records/Swords/ForgeApi.h"
#include "Scripts/Records/Trade/ShopApi.h"
#include "Server/Core/Route.h"
#include "Server/Core/ServerTables.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Goods.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Walks/WalkDay.h"

// Goods for gold.
namespace LocalServer {

namespace {

constexpr int BOUGHT = 1, NOT_BOUGHT = 2;

struct ShopPurchases {
    // Read for sales that depend on how often something was bought, last_days for the one that
    // returns daily. Sell() writes both for all goods, whatever their sale.
    OrderedMap<int, int> counts;    // by the goods' id
    OrderedMap<int, int> last_days; // DayOf

    RECORD(ShopPurchases, counts, last_days)
};

// What the screen that was opened last sends one here for, other than food.
struct ShopErrand {
    std::vector<int> item_ids;

    RECORD(ShopErrand, item_ids)
};

template<class Reply, int... ItemIds>
void sendFor(Call& ioCall, Reply&)
{
    // Replaces the previous errand instead of adding to it. The reply isn't used; its type only
    // tells which screen this belongs to.
    ioCall.player.Get<ShopErrand>().item_ids = {ItemIds...};
}

const EventMaster& eventRow(const Player& inPlayer, int inEventId)
{
    return Tables::Get<EventMaster>({{&EventMaster::EventId, inEventId}}, inPlayer.GetLanguage());
}

// How often the player can still buy at the sale price, or for how many days, as far as that is counted.
int salesLeft(const Player& inPlayer, const Goods& inGoods)
{
    const ShopPurchases& purchases = inPlayer.Get<ShopPurchases>();
    // Zero means the usual price and anything above it the sale price. The number itself is also
    // shown as discount_num, so it has to be a sensible count and not just a yes.
    const int bought = purchases.counts.GetOr(inGoods.id);
    switch (inGoods.sale) {
    case Sale::FirstPurchase:
        return bought == 0;
    case Sale::OnceADay:
        return purchases.last_days.GetOr(inGoods.id) != DayOf(inPlayer.Now());
    case Sale::FirstFew:
        // May be bought more often than FEW, at the usual price, so the rest is kept from going
        // below zero.
        return std::max(Goods::FEW - bought, 0);
    case Sale::LastDaysOfMonth: {
        // Counts today as well: if the month's end falls on the 31st and today is the 29th, 31 -
        // 29 + 1 gives 3. Longer than LAST_DAYS before the end there is no sale yet.
        const int days = DayOf(EndOfMonth(inPlayer.Now())) - DayOf(inPlayer.Now()) + 1;
        return days <= Goods::LAST_DAYS ? days : 0;
    }
    case Sale::FirstWeekOfMonth:
        return DateOf(inPlayer.Now()).day <= 7;
    default:
        // Goods of an event are on sale as long as they are offered at all, which gives 1; the
        // remaining kinds give 0.
        return inGoods.sale == Sale::WhileEventRuns;
    }
}

std::string nameAndCount(const Player& inPlayer, const RItemAmount& inItem)
{
    const std::string name = NameOf(inPlayer, inItem);
    constexpr auto NO_BREAK = "\u00A0"; // an amount stays on the line of its name
    return inItem.item_num == 1 ? name : Format("{}{}×{}", name, NO_BREAK, inItem.item_num);
}

std::string descriptionOf(const Player& inPlayer, const Goods& inGoods)
{
    const RItemAmount& first = inGoods.items.front();
    // A single resource has a text of its own because the lookup below reads only consumables.
    // Several items are listed by name and amount instead.
    if (inGoods.items.size() == 1 && first.item_type == ItemType::RESOURCE)
        return inPlayer.Text("SERVER-SHOP-RESOURCES");
    if (inGoods.items.size() == 1) {
        const auto& row =
            Tables::Get<ConsumableMaster>({{&ConsumableMaster::ConsumableId, first.item_id}}, inPlayer.GetLanguage());
        return std::string(row.Description);
    }
    return Strings::Join(inGoods.items, inPlayer.Text("SERVER-SHOP-COMMA"),
                         [&](const RItemAmount& item) { return nameAndCount(inPlayer, item); });
}

// As in the table. But whoever lacks something is sent to the usual goods, outside Japanese to all of them: so these
// begin with what he came for, and go on with food and smelling salts, for which any screen may send him.
int placeOf(const Player& inPlayer, const Goods& inGoods)
{
    // The place in the table is the base, and adding whole table lengths moves goods back without
    // mixing the groups. With 40 goods, the one at place 5 stays at 5 if it is what the player
    // came for, or outside the normal shop; it gets 45 as a supply and 85 otherwise.
    const int place = int(std::ranges::find(AllGoods(), inGoods.id, &Goods::id) - AllGoods().begin());
    const auto isDelivered = [&](int itemId) { return inGoods.Delivers(itemId); };
    if (inGoods.shop != Shop::Normal || std::ranges::any_of(inPlayer.Get<ShopErrand>().item_ids, isDelivered))
        return place;
    return place + int(AllGoods().size()) * (inGoods.category == GoodsCategory::Supply ? 1 : 2);
}

ControllerShop::RShop rowOf(const Player& inPlayer, const Goods& inGoods)
{
    const std::string_view name =
        Tables::Get<ShopGoodsMaster>({{&ShopGoodsMaster::GoodsId, inGoods.id}}, inPlayer.GetLanguage()).Name;
    const int sales = salesLeft(inPlayer, inGoods);
    // The usual price is always sent, and sale_price equals it when there is no sale. Goods
    // without a name in the table are called after their first item.
    ControllerShop::RShop row {.shop_id = inGoods.id,
                               .name = name.empty() ? nameAndCount(inPlayer, inGoods.items.front()) : std::string(name),
                               .description = descriptionOf(inPlayer, inGoods),
                               .category = int(inGoods.shop),
                               .order_num = placeOf(inPlayer, inGoods),
                               .price = std::to_string(inGoods.price),
                               .sale_price = std::to_string(sales > 0 ? inGoods.salePrice : inGoods.price),
                               .discount = sales > 0 ? int(inGoods.sale) : 0,
                               .discount_num = sales};
    if (sales > 0 && inGoods.sale == Sale::FirstWeekOfMonth) {
        row.is_expiration = 1;
        row.limit_description = inPlayer.Text("SERVER-SHOP-UNTIL_SEVENTH");
    }
    if (inGoods.IsOfEvent()) {
        // Throws if the goods' event isn't running, so this relies on offer() having asked
        // IsOffered() first.
        const RunningEvent run = EventOf(inPlayer, inGoods).value();
        // While an event with sorties runs, the cellars' button leads to its tab: their goods are listed there.
        const int sortieEventId = EventWithTab(inPlayer).event_id;
        // Only the id is that of the event with the tab; the end and the text remain those of the
        // goods' own event.
        row.event_id = sortieEventId != 0 ? sortieEventId : run.event_id;
        row.end_at = TimeText(run.ends_at);
        row.is_expiration = 1;
        row.limit_description = eventRow(inPlayer, run.event_id).Duration;
    }
    return row;
}

template<class Reply>
Reply offer(Player& ioPlayer, const std::function<bool(const Goods&)>& inIsAskedFor)
{
    Reply reply;
    for (const Goods& goods : AllGoods()) {
        // Goods that weren't asked for or aren't on offer are left out silently, so a request for
        // an unknown id gets an empty list and no refusal.
        if (!inIsAskedFor(goods) || !IsOffered(ioPlayer, goods))
            continue;
        reply.shop[goods.id] = rowOf(ioPlayer, goods);
        for (const RItemAmount& item : goods.items) {
            // One entry for each item in the goods, so a bundle has one row in shop and several
            // here under the same id.
            reply.goods[goods.id].push_back({.shop_id = goods.id,
                                             .item_id = item.item_id,
                                             .base_id = item.item_id,
                                             .item_type = item.item_type,
                                             .item_num = item.item_num,
                                             .category = int(goods.category)});
        }
    }
    return reply;
}

ShopListApi list(Call& ioCall)
{
    ShopListApi reply = offer<ShopListApi>(ioCall.player, [](const Goods&) { return true; });
    reply.item = ItemRecords(ioCall.player);
    reply.equipment = WornAmuletRecords(ioCall.player);
    reply.currency = CurrencyRecord(ioCall.player);
    return reply;
}

AbstractShopApi one(Call& ioCall)
{
    const int id = ioCall.form.Int("shop_id");
    return offer<AbstractShopApi>(ioCall.player, [id](const Goods& goods) { return goods.id == id; });
}

AbstractShopApi kindByConsumable(Call& ioCall)
{
    const int id = ioCall.form.Int("consumable_id");
    // Finds bundles too, as long as the item is among what they deliver.
    return offer<AbstractShopApi>(ioCall.player, [id](const Goods& goods) { return goods.Delivers(id); });
}

AbstractShopApi listByEventId(Call& ioCall)
{
    const int id = ioCall.form.Int("event_id");
    return offer<AbstractShopApi>(ioCall.player, [&](const Goods& goods) {
        // Looks at the event that the goods belong to. Those without a running one are never
        // compared.
        const std::optional<RunningEvent> run = EventOf(ioCall.player, goods);
        return goods.IsOfEvent() && run && run->event_id == id;
    });
}

// False, with nothing changed, when the player has seen another price than holds now, or can't pay.
bool sell(Player& ioPlayer, int inGoodsId, int inPayment)
{
    const auto goods = Find(AllGoods(), inGoodsId, &Goods::id);
    // Checked again at the sale, since goods may have been withdrawn after the list was sent.
    if (!goods || !IsOffered(ioPlayer, *goods))
        return false;
    // Has to be worked out before the purchase is recorded, as recording it can end the sale. For
    // goods at 500, at 300 the first time, a second request that still offers 300 finds the price
    // at 500 and is turned down.
    const RItemAmount price {ItemType::KOSHU_GOLD, 0,
                             salesLeft(ioPlayer, *goods) > 0 ? goods->salePrice : goods->price};
    if (inPayment != price.item_num || !CanPay(ioPlayer, price))
        return false;
    Pay(ioPlayer, price);
    GrantAll(ioPlayer, goods->items);
    ++ioPlayer.Get<ShopPurchases>().counts[inGoodsId];
    ioPlayer.Get<ShopPurchases>().last_days[inGoodsId] = DayOf(ioPlayer.Now());
    return true;
}

ShopBuyApi buy(Call& ioCall)
{
    ShopBuyApi reply;
    const bool isSold = sell(ioCall.player, ioCall.form.Int("shop_id"), ioCall.form.Int("payment"));
    // A failed purchase is an ordinary answer, not a refusal. Gold and player data go along in
    // either case, so that the game can correct what it shows.
    reply.buy_status = isSold ? BOUGHT : NOT_BOUGHT;
    WriteUserParam(ioCall.player, reply);
    reply.currency = CurrencyRecord(ioCall.player);
    return reply;
}

const ReplyAddition ERRANDS[] {
    // Screens without items are listed too: opening one clears what an earlier screen left behind,
    // and no goods are then brought forward for it.
    ReplyAddition(sendFor<LoginStartApi>),
    ReplyAddition(sendFor<PartyListApi>),
    ReplyAddition(sendFor<PracticeApi>),
    ReplyAddition(sendFor<CompositionIndexApi>),
    ReplyAddition(sendFor<ConquestApi, ItemData::ID_EX_PIGEON_>),
    ReplyAddition(sendFor<DutyApi, ItemData::ID_COMPOST, ItemData::ID_SPECIAL_FERTILIZER>),
    ReplyAddition(sendFor<ForgeApi, ItemData::ID_CARPENTER_FORGE>),
    ReplyAddition(sendFor<OrganizationIndexApi, ItemData::ID_RECALL, ItemData::ID_SOGONKI>),
    ReplyAddition(sendFor<SallyApi, ItemData::ID_LANTERN>),
    ReplyAddition(sendFor<WalkIndexApi, WalkDay::PIN_ITEM, Companion::WAKING_ITEM>),
};

const Route ROUTES[] {
    {"/shop/list", list},
    {"/shop/one", one},
    {"/shop/kindbyconsumable", kindByConsumable},
    {"/shop/listbyeventid", listByEventId},
    {"/shop/buy", buy},
};

}

}
