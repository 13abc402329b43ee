/*
 * Counts what a player has, takes payments and writes the records that replies carry. Resources
 * recover lazily: nothing runs in the background, and ResourcesOf adds what the time since
 * recovered_at has brought whenever it is asked. Payments all pass through Pay, which asks CanPay
 * and so CountOf before it takes anything. The item records only read the counts, while the supply
 * records also look at the shop, events and sorties to set their order.
 */
#include "Server/Rules/Inventory.h"

#include "Scripts/MasterData/MasterTable/Castle/LevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/Items/ConsumableTypeData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Army.h"
#include "Server/Rules/Goods.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Tallies.h"

namespace LocalServer {

namespace {

constexpr Seconds RECOVERY_TIME = 3 * MINUTE;
// Bills are left at 0, so they don't come in by themselves.
constexpr Resources RECOVERY {.charcoal = 3, .steel = 3, .coolant = 3, .file = 3};

int resourceLimit(const Player& inPlayer)
{
    return Tables::Get<LevelMaster>({{&LevelMaster::Level, inPlayer.Get<Profile>().level}}).MaxResource;
}

}

int& Resources::operator[](int inResourceId)
{
    Require(inResourceId >= Resources::BILL && inResourceId <= Resources::LAST, "there is no such resource");
    // In the order of the ids, which isn't that of the fields: id 3 is at index 2, the steel. The
    // check above keeps the index within the array.
    return *std::array {&bill, &charcoal, &steel, &coolant, &file}[size_t(inResourceId - Resources::BILL)];
}

Resources Resources::operator*(int inTimes) const
{
    Resources product = *this;
    // Each product is checked for overflow, so a huge count is refused instead of wrapping round
    // to a small or negative price.
    for (int id = Resources::BILL; id <= Resources::LAST; ++id)
        Require(!__builtin_mul_overflow(product[id], inTimes, &product[id]), "the amount is too large");
    return product;
}

const ConsumableMaster& ItemRow(int inItemId)
{
    return Tables::Get<ConsumableMaster>({{&ConsumableMaster::ConsumableId, inItemId}});
}

int CountItem(const Player& inPlayer, int inItemId) { return inPlayer.Get<Inventory>().items.GetOr(inItemId); }

Resources& ResourcesOf(Player& ioPlayer)
{
    Inventory& inventory = ioPlayer.Get<Inventory>();
    // Whole intervals only: after 10 minutes this is 3, and a clock that stands before
    // recovered_at adds nothing.
    const Seconds times = (ioPlayer.Now() - inventory.recovered_at) / RECOVERY_TIME;
    if (times <= 0)
        return inventory.resources;
    // Moves on by the intervals counted and not to now, so the rest isn't lost: of 10 minutes, 1
    // counts towards the next interval.
    inventory.recovered_at += times * RECOVERY_TIME;
    const int limit = resourceLimit(ioPlayer);
    Resources recovery = RECOVERY;
    for (int id = Resources::BILL; id <= Resources::LAST; ++id) {
        int& held = inventory.resources[id];
        // The limit stops recovery but takes nothing away. With a limit of 1000 and 3 intervals,
        // 995 charcoal becomes 1000, and 1200 stays 1200. The sum is narrowed to int only once it
        // is capped.
        held = std::max(held, int(std::min<Seconds>(held + times * recovery[id], limit)));
    }
    return inventory.resources;
}

int CountOf(Player& ioPlayer, int inItemType, int inItemId)
{
    const Inventory& inventory = ioPlayer.Get<Inventory>();
    switch (inItemType) {
    case ItemType::CONSUMABLES:
    case ItemType::INSTRUMENT:
        return CountItem(ioPlayer, inItemId);
    case ItemType::MONEY:
        return inventory.money;
    case ItemType::RESOURCE:
        // Through ResourcesOf, so that what has come in by now can be paid with.
        return ResourcesOf(ioPlayer)[inItemId];
    case ItemType::KOSHU_GOLD:
        // Bought and given gold count together, as Pay takes from both.
        return inventory.paid_points + inventory.free_points;
    case ItemType::LANTERN:
        return inventory.lanterns;
    default:
        // An unknown type is refused, not counted as 0, so it can't pass for something the player
        // has run out of.
        throw Refusal(Format("items of type {} are not counted", inItemType));
    }
}

bool CanPay(Player& ioPlayer, const RItemAmount& inPrice)
{
    // A negative price can't be paid, or paying it would add to what the player has.
    return inPrice.item_num >= 0 && CountOf(ioPlayer, inPrice.item_type, inPrice.item_id) >= inPrice.item_num;
}

void Pay(Player& ioPlayer, const RItemAmount& inPrice)
{
    const auto [type, id, count] = inPrice;
    Require(CanPay(ioPlayer, inPrice), Format("the player can't pay {} of item {} of type {}", count, id, type));
    // A price of 0 touches neither the stock nor the tally; PayResources comes here with each
    // resource that costs nothing.
    if (count == 0)
        return;
    Inventory& inventory = ioPlayer.Get<Inventory>();
    if (type == ItemType::MONEY) {
        inventory.money -= count;
    } else if (type == ItemType::RESOURCE) {
        // CanPay has already brought the resources up to now, so the stored amount covers the
        // price.
        inventory.resources[id] -= count;
        // Bills add 0, as the tally is of the other four resources.
        AddTally(ioPlayer, Tally::ResourcesUsed, id == Resources::BILL ? 0 : count);
    } else if (type == ItemType::KOSHU_GOLD) {
        // With 30 given and 100 bought, a price of 50 takes all 30 and then 20 of the bought ones.
        // CanPay has checked the sum, so the second part is covered.
        const int given = std::min(count, inventory.free_points);
        inventory.free_points -= given;
        inventory.paid_points -= count - given;
    } else if (type == ItemType::LANTERN) {
        inventory.lanterns -= count;
    } else {
        inventory.items[id] -= count;
    }
}

void PayItem(Player& ioPlayer, int inItemId, int inCount) { Pay(ioPlayer, {ItemType::CONSUMABLES, inItemId, inCount}); }
void PayMoney(Player& ioPlayer, int inKoban) { Pay(ioPlayer, {ItemType::MONEY, 0, inKoban}); }

void PayResources(Player& ioPlayer, Resources inPrice)
{
    for (int id = Resources::BILL; id <= Resources::LAST; ++id)
        Pay(ioPlayer, {ItemType::RESOURCE, id, inPrice[id]});
}

RResource ResourceRecord(Player& ioPlayer)
{
    // Comes before recovered_at is read below, since this call may move it on.
    const Resources& held = ResourcesOf(ioPlayer);
    return {.bill = held.bill,
            .charcoal = held.charcoal,
            .steel = held.steel,
            .coolant = held.coolant,
            .file = held.file,
            .max_resource = resourceLimit(ioPlayer),
            .recovered_at = TimeText(ioPlayer.Get<Inventory>().recovered_at)};
}

RCurrency CurrencyRecord(const Player& inPlayer)
{
    const Inventory& inventory = inPlayer.Get<Inventory>();
    return {{inventory.money}, inventory.paid_points, inventory.free_points};
}

OrderedMap<int, RItem> ItemRecords(const Player& inPlayer)
{
    OrderedMap<int, RItem> records;
    for (const auto& [id, count] : inPlayer.Get<Inventory>().items)
        records.Set(id, {id, count});
    return records;
}

OrderedMap<int, RItem> ItemRecords(const Player& inPlayer, const std::vector<int>& inItemIds)
{
    OrderedMap<int, RItem> records;
    // An id that was asked for gets its record even if the player has never had the item.
    for (const int id : inItemIds)
        records.Set(id, {id, CountItem(inPlayer, id)});
    return records;
}

OrderedMap<int, RSupplyItem> SupplyRecords(Player& ioPlayer)
{
    using Types = ConsumableTypeData;
    constexpr std::array<int, 6> SUPPLIES {Types::RESCUE,        Types::RESCUE_FULL,      Types::RECOVERY_FATIGUE,
                                           Types::EVENT_HALFWAY, Types::EXPERIENCE_BOOST, Types::RECOVERY_BURNOUT};
    constexpr int BEHIND_THE_REST = 10000;
    // A cleared sortie that is still kept counts as the road too, though no party may be marked as
    // on a sortie.
    const bool isOnTheRoad =
        std::ranges::any_of(ioPlayer.Get<Army>().parties, &Party::is_on_sortie) || ioPlayer.Get<ClearedSortie>().sortie;
    OrderedMap<int, RSupplyItem> records;
    for (const ConsumableMaster& row : Tables::All<ConsumableMaster>()) {
        if (!Contains(SUPPLIES, row.Type))
            continue;
        const int count = CountItem(ioPlayer, row.ConsumableId);
        // The game chooses the first: on an event's road that is to be the event's own remedy.
        const bool isOfAnotherEvent =
            row.Type == Types::EVENT_HALFWAY && !IsItemOfRunningEvent(ioPlayer, row.ConsumableId);
        // A remedy of another event goes back even when the player has some. Others go back only
        // when they have run out at home: an OrderNum of 12 becomes 10012 there, and stays 12 on
        // the road.
        const bool isBehind = isOfAnotherEvent || (count == 0 && !isOnTheRoad);
        const int order = row.OrderNum + (isBehind ? BEHIND_THE_REST : 0);
        records.Set(row.ConsumableId,
                    {row.ConsumableId, row.Type, count, order, IsItemOffered(ioPlayer, row.ConsumableId)});
    }
    return records;
}

void WriteUserParam(Player& ioPlayer, IUserParam& outReply)
{
    const Profile& profile = ioPlayer.Get<Profile>();
    outReply.resource = ResourceRecord(ioPlayer);
    outReply.item = ItemRecords(ioPlayer);
    outReply.forge_slot = profile.forge_slots;
    outReply.repair_slot = profile.repair_slots;
    outReply.max_sword = profile.max_sword;
    outReply.max_equip = profile.max_equip;
    outReply.max_artifact = profile.max_artifact;
}

}
