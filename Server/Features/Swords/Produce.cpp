/*
 * Serves the making screen, makes soldiers one or ten at a time, and breaks spare ones down. Both
 * ways of making go through attempt(), which checks the room, takes the request item and then the
 * resources, and only then draws; start and startTen differ in the count and in the request items
 * they offer. Replies read the resources after the work, so they show what is left.
 */
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Records/Swords/ProduceApi.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Recipes.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Tallies.h"

// Making soldiers, and turning them back into resources.
namespace LocalServer {

namespace {

constexpr int TEN = 10;
constexpr int LARGEST_AMOUNT = 299;
constexpr int ARTISANS_TAG = 41, MASTERS_PATTERN = 42; // the request items; the second needs only the least amounts

// Pays for so many attempts, and makes them.
std::vector<ProduceContinueApi::REquip> attempt(Call& ioCall, int inCount, std::span<const int> inItemsOnOffer)
{
    Player& player = ioCall.player;
    // Room is asked for as if each draw succeeded, since the outcomes are known only after the
    // payment.
    Require(RoomFor(player, ItemType::EQUIP, 1) >= inCount, "there is no room for more soldiers");
    const int item = PayRequestItem(player, ioCall.form, inItemsOnOffer, 1);
    // The item that was paid decides the limit handed to ReadRecipe, so it is settled first. One
    // payment of it covers the whole batch, while resources are paid per attempt: ten attempts
    // with 50 charcoal take 500.
    const Resources recipe = ReadRecipe(ioCall.form, item == MASTERS_PATTERN ? LEAST_AMOUNT : LARGEST_AMOUNT);
    PayResources(player, recipe * inCount);

    std::vector<ProduceContinueApi::REquip> attempts;
    for (int i = 0; i < inCount; ++i) {
        // Item 0 means that none was used, so no row is looked up and the draw gets 0. A failed
        // draw still reports its equipId, but with serial id 0 and no piece added; start() reads
        // its success from that.
        const auto [equipId, isSuccess] = DrawSoldiers(player.Luck(), recipe, item == 0 ? 0 : ItemRow(item).Value);
        attempts.push_back({equipId, isSuccess ? AddEquipment(player, equipId) : 0});
        AddTally(player, Tally::EquipmentMade, isSuccess);
    }
    return attempts;
}

ProduceApi index(Call& ioCall)
{
    Player& player = ioCall.player;
    return {.resource = ResourceRecord(player),
            .equip = EquipRecords(player),
            .sword = SwordRecords(player),
            .bill {ARTISANS_TAG, MASTERS_PATTERN},
            .fixed_resource_bill {MASTERS_PATTERN}};
}

ProduceStartApi start(Call& ioCall)
{
    const auto [equipId, serialId] = attempt(ioCall, 1, {}).front();
    return {serialId != 0, equipId, serialId, ResourceRecord(ioCall.player)};
}

ProduceContinueApi startTen(Call& ioCall)
{
    ProduceContinueApi reply {.equip = attempt(ioCall, TEN, std::array {ARTISANS_TAG, MASTERS_PATTERN})};
    reply.resource = ResourceRecord(ioCall.player);
    return reply;
}

ProduceDestroyApi destroy(Call& ioCall)
{
    Player& player = ioCall.player;
    // Distinct ids, so that a piece sent twice is refunded once.
    for (const int serialId : ioCall.form.DistinctInts("serial_ids")) {
        const EquipMaster& row = EquipRow(GetEquipment(player, serialId).equip_id);
        Require(!IsHorse(row.EquipId) && !FindWearer(player, serialId), "those are no spare soldiers");
        GrantResources(player, {row.DisposeCharcoal, row.DisposeSteel, row.DisposeCoolant, row.DisposeFile});
        RemovePiece(player, serialId);
        AddTally(player, Tally::EquipmentDiscarded);
    }
    return {ResourceRecord(player)};
}

const Route ROUTES[] {
    {"/produce/index", index},
    {"/produce/start", start},
    {"/produce/continue", startTen},
    {"/produce/destroy", destroy},
};

}

}
