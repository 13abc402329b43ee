/*
 * Builds the shop's goods from their table and decides which of them a player is offered. Goods
 * must fit in the player's store, be of use now and, in the event shop, deliver something that a
 * running event names. The questions about a single consumable go through all goods that deliver
 * it and ask the same of each.
 */
#include "Server/Rules/Goods.h"

#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Server/Core/ServerTables.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Seasons.h"

namespace LocalServer {

namespace {

constexpr int OF_PARALLEL_PAST[] {ItemData::ID_LANTERN, Item::ARTIFACT_SHELF};
constexpr int FOR_CROPS[] {ItemData::ID_COMPOST, ItemData::ID_SPECIAL_FERTILIZER};

bool isOfUse(const Player& inPlayer, const Goods& inGoods)
{
    const auto delivers = [&](int itemId) { return inGoods.Delivers(itemId); };
    // One item without use holds back the whole set: the first group waits for the parallel past,
    // the second for a season with crops.
    return (inPlayer.Get<Progress>().is_parallel_past_open || std::ranges::none_of(OF_PARALLEL_PAST, delivers))
        && (!CropsInSeason(inPlayer.Now()).empty() || std::ranges::none_of(FOR_CROPS, delivers));
}

}

const std::vector<Goods>& AllGoods()
{
    // Read from the tables on the first call and kept, so references to the goods stay valid
    // afterwards.
    static const std::vector<Goods> GOODS = [] {
        std::vector<Goods> all;
        for (const ShopGoodsMaster& row : Tables::All<ShopGoodsMaster>()) {
            Goods& goods = all.emplace_back(Goods {row.GoodsId, Shop(row.Shop), GoodsCategory(row.Category)});
            goods.items = ReadRewards(row.MoreItems);
            // The row's main item goes in front of the further ones.
            goods.items.insert(goods.items.begin(), {row.ItemType, row.ItemId, row.ItemNum});
            goods.price = row.Price;
            goods.sale = Sale(row.Sale);
            goods.salePrice = row.SalePrice;
        }
        return all;
    }();
    return GOODS;
}

bool Goods::Delivers(int inConsumableId) const
{
    return std::ranges::any_of(items, [&](const RItemAmount& item) {
        return item.item_type == ItemType::CONSUMABLES && item.item_id == inConsumableId;
    });
}

std::optional<RunningEvent> EventOf(const Player& inPlayer, const Goods& inGoods)
{
    const auto isDelivered = [&](const RItemAmount& item) { return inGoods.Delivers(item.item_id); };
    // The event with the tab is asked first, so it is the answer when both events name the same
    // goods.
    for (const RunningEvent& run : {EventWithTab(inPlayer), CellarsEvent(inPlayer)}) {
        if (run.event_id == 0)
            continue;
        const auto& row = Tables::Get<EventMaster>({{&EventMaster::EventId, run.event_id}});
        // Ids of consumables that the event sells beyond those its row names; one match in either
        // list is enough.
        const auto alsoSold = SettingsOf<EventSettings::SettingsColumnForEdo>(run.event_id).shop_list;
        if (std::ranges::any_of(ReadRewards(row.Item), isDelivered)
            || std::ranges::any_of(alsoSold, [&](int id) { return inGoods.Delivers(id); }))
            return run;
    }
    return {};
}

bool IsItemOfRunningEvent(const Player& inPlayer, int inConsumableId)
{
    return std::ranges::any_of(
        AllGoods(), [&](const Goods& goods) { return goods.Delivers(inConsumableId) && EventOf(inPlayer, goods); });
}

bool IsOffered(Player& ioPlayer, const Goods& inGoods)
{
    // Every item needs room, so a set with one full item isn't offered. Goods outside the event
    // shop need no running event.
    return std::ranges::all_of(inGoods.items, [&](const RItemAmount& item) { return HasRoomFor(ioPlayer, item); })
        && isOfUse(ioPlayer, inGoods) && (!inGoods.IsOfEvent() || EventOf(ioPlayer, inGoods));
}

bool IsItemOffered(Player& ioPlayer, int inConsumableId)
{
    return std::ranges::any_of(
        AllGoods(), [&](const Goods& goods) { return goods.Delivers(inConsumableId) && IsOffered(ioPlayer, goods); });
}

}
