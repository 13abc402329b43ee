#include "Server/Rules/Goods.h"

#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"

namespace LocalServer {

namespace {

constexpr int OF_PARALLEL_PAST[] {ItemData::ID_LANTERN, Item::ARTIFACT_SHELF};

bool isOfUse(Player& ioPlayer, const Goods& inGoods)
{
    return ioPlayer.Get<Progress>().is_parallel_past_open
        || std::ranges::none_of(OF_PARALLEL_PAST, [&](int itemId) { return inGoods.Delivers(itemId); });
}

}

const std::vector<Goods>& AllGoods()
{
    using enum GoodsCategory;
    using enum Shop;
    constexpr int ITEM = ItemType::CONSUMABLES, RESOURCE = ItemType::RESOURCE;
    // clang-format off
    static const std::vector<Goods> GOODS {
        {1, Special, Resource, {{RESOURCE, 2, 1000}, {RESOURCE, 3, 1000}, {RESOURCE, 4, 1000}, {RESOURCE, 5, 1000}},
         700, Sale::FirstPurchase, 300, {"鍛冶の資材一式", "Smith’s Supplies", "鍛冶資材組"}},
        {2, Special, Bill, {{ITEM, 8, 3}}, 300, Sale::OnceADay, 100},
        {3, Special, Order, {{ITEM, 18, 1}, {ITEM, 19, 1}, {ITEM, 20, 1}},
         1200, Sale::FirstFew, 800, {"修行の旅支度（位60から）", "Journey Outfit (Level 60)", "修行行裝（60級起）"}},
        {4, Special, Bill, {{ITEM, 7, 1}, {RESOURCE, 1, 5}, {ITEM, 8, 5}},
         1500, Sale::FirstFew, 1000, {"鍛刀の福袋", "Forge Lucky Bag", "鍛刀福袋"}},

        {101, Normal, Resource, {{RESOURCE, 2, 1000}}, 200},
        {102, Normal, Resource, {{RESOURCE, 3, 1000}}, 200},
        {103, Normal, Resource, {{RESOURCE, 4, 1000}}, 200},
        {104, Normal, Resource, {{RESOURCE, 5, 1000}}, 200},
        {105, Special, Resource, {{RESOURCE, 1, 5}}, 300},
        {111, Normal, Bill, {{ITEM, 8, 1}}, 100},
        {112, Normal, Bill, {{ITEM, 8, 10}}, 900, Sale::FirstWeekOfMonth, 750},
        {113, Normal, Bill, {{ITEM, 6, 1}}, 400},
        {121, Normal, Supply, {{ITEM, 3, 1}}, 100},
        {122, Normal, Supply, {{ITEM, 17, 1}}, 200},
        {123, Normal, Supply, {{ITEM, 37, 5}}, 100},
        {124, Normal, Supply, {{ITEM, 3451, 1}}, 150},
        {125, Normal, Supply, {{ITEM, 175, 3}}, 150},
        {131, Normal, Order, {{ITEM, 1, 1}}, 500, Sale::LastDaysOfMonth, 400},
        {132, Normal, Order, {{ITEM, 2, 1}}, 1000},
        {133, Normal, Order, {{ITEM, 9, 1}}, 700},
        {134, Normal, Order, {{ITEM, 21, 1}}, 200},
        {135, Normal, Order, {{ITEM, 24, 1}}, 300},
        {136, Normal, Order, {{ITEM, 68, 1}}, 100},
        {137, Normal, Order, {{ITEM, 69, 1}}, 200},
        {141, Normal, IncreaseSlot, {{ITEM, 10, 1}}, 300},
        {142, Normal, IncreaseSlot, {{ITEM, 11, 1}}, 1000},
        {143, Normal, IncreaseSlot, {{ITEM, 12, 1}}, 1000},
        {144, Normal, IncreaseSlot, {{ITEM, 16, 1}}, 200},
        {145, Normal, IncreaseSlot, {{ITEM, 3009, 1}}, 200},
        {152, Normal, Walk, {{ITEM, 3461, 1}}, 50},
        {153, Normal, Walk, {{ITEM, 3461, 5}}, 200},
        {154, Normal, Walk, {{ITEM, 3462, 1}}, 100},
        {161, Normal, Incident, {{ITEM, 6001, 1}}, 200},

        {203, Event, Order, {{ITEM, 47, 1}}, 300},
        {204, Event, Order, {{ITEM, 31, 5}}, 250},
        {205, Event, Order, {{ITEM, 34, 1}}, 300},
        {206, Event, Supply, {{ITEM, 22, 1}}, 100},
        {207, Event, Supply, {{ITEM, 32, 1}}, 200},
        {208, Event, Order, {{ITEM, 31, 30}}, 1500, Sale::WhileEventRuns, 1200},
        {209, Event, Order, {{ITEM, 3402, 1}}, 500},
        {210, Event, Order, {{ITEM, 45, 1}}, 300},
        {211, Event, Order, {{ITEM, 52, 1}}, 200},
        {221, Event, Order, {{ITEM, 3404, 1}}, 300},
        {212, Event, Order, {{ITEM, 48, 1}}, 200},
        {213, Event, Order, {{ITEM, 49, 1}}, 200},
        {222, Event, Order, {{ITEM, 30, 1}}, 400},
        {223, Event, Supply, {{ITEM, 39, 1}}, 100},
        {224, Event, Supply, {{ITEM, 35, 1}}, 150},
        {225, Event, Order, {{ITEM, 108, 1}}, 300},
        {226, Event, Order, {{ITEM, 36, 1}}, 300},
    };
    // clang-format on
    return GOODS;
}

bool Goods::Delivers(int inConsumableId) const
{
    return std::ranges::any_of(items, [&](const RItemAmount& item) {
        return item.item_type == ItemType::CONSUMABLES && item.item_id == inConsumableId;
    });
}

std::optional<RunningEvent> EventOf(Player& ioPlayer, const Goods& inGoods)
{
    const auto isDelivered = [&](const RItemAmount& item) { return inGoods.Delivers(item.item_id); };
    for (const RunningEvent& run : {EventWithTab(ioPlayer), CellarsEvent(ioPlayer)}) {
        if (run.event_id == 0)
            continue;
        const auto& row = Tables::Get<EventMaster>({{&EventMaster::EventId, run.event_id}});
        const auto alsoSold = SettingsOf<EventSettings::SettingsColumnForEdo>(run.event_id).shop_list;
        if (std::ranges::any_of(ReadRewards(row.Item), isDelivered)
            || std::ranges::any_of(alsoSold, [&](int id) { return inGoods.Delivers(id); }))
            return run;
    }
    return {};
}

bool IsOffered(Player& ioPlayer, const Goods& inGoods)
{
    return std::ranges::all_of(inGoods.items, [&](const RItemAmount& item) { return HasRoomFor(ioPlayer, item); })
        && isOfUse(ioPlayer, inGoods) && (!inGoods.IsOfEvent() || EventOf(ioPlayer, inGoods));
}

bool IsItemOffered(Player& ioPlayer, int inConsumableId)
{
    return std::ranges::any_of(
        AllGoods(), [&](const Goods& goods) { return goods.Delivers(inConsumableId) && IsOffered(ioPlayer, goods); });
}

}
