// Items that swords use up: food, candy, smelling salts and salve.

#include "Scripts/Api/Repository/Records/SupplyApi.h"
#include "Scripts/Common/PlayerState/Items/ConsumableTypeData.h"
#include "Scripts/Common/PlayerState/Items/ItemData.h"
#include "Scripts/MasterData/MasterTable/ConsumableMasterTable.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Experience.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Sorties/Battles.h"
#include "Server/Rules/Sorties/Sorties.h"

namespace LocalServer {

namespace {

// One sword, or a party.
std::vector<Sword*> targetsOf(Call& ioCall)
{
    // serial_id wins when the form has it, and party_no is then not read. Otherwise the swords are
    // those of the party.
    if (ioCall.form.Has("serial_id"))
        return {&GetSword(ioCall.player, ioCall.form.Int("serial_id"))};
    return MembersOf(ioCall.player, ioCall.form.Int("party_no"));
}

// outReply may be any reply with sword and equip maps keyed by serial id. Records are built from
// the state at the moment of the call, so call it after the swords have been changed.
void writeSwords(Player& ioPlayer, std::span<Sword* const> inSwords, auto& outReply)
{
    for (const Sword* const sword : inSwords) {
        outReply.sword.Set(sword->serial_id, SwordRecord(ioPlayer, *sword));
        for (const int serialId : sword->soldiers) {
            // 0 is an empty soldier slot, with no equipment to look up.
            if (serialId != 0)
                outReply.equip.Set(serialId, EquipRecord(GetEquipment(ioPlayer, serialId)));
        }
    }
}

// Takes so many of the item that the form names, which must be of that type.
const ConsumableMaster& spend(Call& ioCall, int inType, int inCount = 1)
{
    const ConsumableMaster& item = ItemRow(ioCall.form.Int("consumable_id"));
    Require(item.Type == inType, "that item is for something else");
    PayItem(ioCall.player, item.ConsumableId, inCount);
    return item;
}

// Reads the stock anew, so after spend it gives the count that remains.
RSupplyItem leftOf(Player& ioPlayer, const ConsumableMaster& inItem)
{
    return SupplyRecords(ioPlayer).Get(inItem.ConsumableId);
}

// For replies with a map of swords, their equipment and the item used. addExp builds its own, as
// it sends a single sword record along with growth.
template<class Reply>
Reply replyAfter(Player& ioPlayer, const ConsumableMaster& inItem, std::span<Sword* const> inSwords)
{
    Reply reply;
    writeSwords(ioPlayer, inSwords, reply);
    reply.item = leftOf(ioPlayer, inItem);
    return reply;
}

SupplyApi index(Call& ioCall)
{
    SupplyApi reply {.party = PartyRecords(ioCall.player), .item = SupplyRecords(ioCall.player)};
    writeSwords(ioCall.player, targetsOf(ioCall), reply);
    return reply;
}

// Food leaves a sword with its value, and one that is fresher as it is.
SupplyRecoverApi recover(Call& ioCall)
{
    Player& player = ioCall.player;
    const ConsumableMaster& food = spend(ioCall, ConsumableTypeData::RECOVERY_FATIGUE);
    // Both sides must agree: single food needs serial_id, and food of another range must come
    // without it, so that targetsOf falls through to party_no.
    Require((food.EffectRange == ItemData::EffectRange::SINGLE) == ioCall.form.Has("serial_id"),
            "that food is for another number of swords");
    std::vector<Sword*> swords = targetsOf(ioCall);
    // One burnt-out sword refuses the whole party. This runs before the fresher ones are dropped,
    // so it covers every target.
    Require(std::ranges::none_of(swords, [&](const Sword* sword) { return IsBurntOut(player, *sword); }),
            "food doesn't help a burnt-out sword");
    // With food of value 50, swords at 30 and 49 rise to 50, while those at 50 or 70 leave the
    // list and so the reply too.
    std::erase_if(swords, [&](const Sword* sword) { return FatigueOf(player, *sword) >= food.Value; });
    Require(!swords.empty(), "nobody is that tired");
    for (Sword* const sword : swords)
        SetFatigue(player, *sword, food.Value);
    return replyAfter<SupplyRecoverApi>(player, food, swords);
}

SupplyInjectApi inject(Call& ioCall)
{
    Player& player = ioCall.player;
    const ConsumableMaster& salts = spend(ioCall, ConsumableTypeData::RECOVERY_BURNOUT);
    Sword& sword = GetSword(player, ioCall.form.Int("serial_id"));
    Require(IsBurntOut(player, sword), "the sword is not burnt out");
    EndBurnout(player, sword);
    // The temporary array lives until the end of the statement, which is long enough for the span
    // made from it.
    return replyAfter<SupplyInjectApi>(player, salts, std::array {&sword});
}

SupplyAddExpApi addExp(Call& ioCall)
{
    Player& player = ioCall.player;
    const int count = ioCall.form.Int("num", 1, std::numeric_limits<int>::max());
    const ConsumableMaster& candy = spend(ioCall, ConsumableTypeData::EXPERIENCE_BOOST, count);
    Sword& sword = GetSword(player, ioCall.form.Int("serial_id"));
    const SwordStatus status = StatusOf(player, sword);
    // Only these two statuses are refused, so a sword that is on a sortie can still take candy.
    Require(status != SwordStatus::Repair && status != SwordStatus::Leave, "the sword is away");

    // AddExperience changes the sword in place. The old value is kept to tell what he really
    // gained, which the reply reports instead of the candy's worth.
    const int64_t before = sword.exp;
    // The count is widened before multiplying: 3,000,000 candies worth 1,000 each make
    // 3,000,000,000, more than a 32-bit int holds.
    const Growth growth = AddExperience(player, sword, int64_t(count) * candy.Value);
    Require(sword.exp > before, "the sword is at its last level");
    SupplyAddExpApi reply {.sword = SwordRecord(player, sword),
                           .add_exp = sword.exp - before,
                           .item = leftOf(player, candy),
                           .costume = CostumeRecords(player)};
    // Both parts of the growth are optional, and the reply's fields stay unset when there was
    // none.
    if (growth.evolution)
        reply.evolution = *growth.evolution;
    if (growth.parameter_up)
        reply.parameter_up = *growth.parameter_up;
    return reply;
}

SupplyRepairApi repair(Call& ioCall)
{
    Player& player = ioCall.player;
    const int partyNo = ioCall.form.Int("party_no");
    Require(GetParty(player, partyNo).is_on_sortie, "salve is for the road");
    const ConsumableMaster& salve = spend(ioCall, ConsumableTypeData::EVENT_HALFWAY);
    // The same list serves the healing and the reply, so exactly the treated swords are sent back.
    const std::vector<Sword*> swords = MembersOf(player, partyNo);
    for (Sword* const sword : swords) {
        Heal(*sword);
        RefillSoldiers(player, *sword);
        // Without this the sortie would go on listing a healed sword as beaten.
        std::erase(player.Get<Sortie>().beaten, sword->serial_id);
    }
    return replyAfter<SupplyRepairApi>(player, salve, swords);
}

const Route ROUTES[] {
    {"/supply", index},         {"/supply/recover", recover}, {"/supply/inject", inject},
    {"/supply/addexp", addExp}, {"/supply/repair", repair},
};

}

}
