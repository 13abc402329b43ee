// Items that swords use up: food, candy, smelling salts and salve.

#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/Items/ConsumableTypeData.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Records/Trade/ItemApi.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Experience.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Sorties/Battles.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Sorties/Sorties.h"

namespace LocalServer {

namespace {

// One sword, or a party.
std::vector<Sword*> targetsOf(Call& ioCall)
{
    // A serial number in the form takes precedence over a party. The pointers lead to the player's
    // own swords, so whatever the callers change through them lasts.
    if (ioCall.form.Has("serial_id"))
        return {&GetSword(ioCall.player, ioCall.form.Int("serial_id"))};
    return MembersOf(ioCall.player, ioCall.form.Int("party_no"));
}

void requireRange(const Call& inCall, const ConsumableMaster& inItem)
{
    // Both sides must agree: an item for one sword needs a serial number in the form, and any
    // other item must come without one.
    Require((inItem.EffectRange == ItemData::EffectRange::SINGLE) == inCall.form.Has("serial_id"),
            "that item is for another number of swords");
}

void writeSwords(Player& ioPlayer, std::span<Sword* const> inSwords, auto& outReply)
{
    for (const Sword* const sword : inSwords) {
        outReply.sword.Set(sword->serial_id, SwordRecord(ioPlayer, *sword));
        // Soldiers are sent along because salve refills them too. A serial number of 0 is an empty
        // slot.
        for (const int serialId : sword->soldiers) {
            if (serialId != 0)
                outReply.equip.Set(serialId, EquipRecord(GetEquipment(ioPlayer, serialId)));
        }
    }
}

// Takes so many of the item that the form names, which must be of that type.
const ConsumableMaster& spend(Call& ioCall, int inType, int inCount = 1)
{
    // The type is checked before anything is paid. A count of 0 is allowed and still checks the
    // item, which inject makes use of.
    const ConsumableMaster& item = ItemRow(ioCall.form.Int("consumable_id"));
    Require(item.Type == inType, "that item is for something else");
    PayItem(ioCall.player, item.ConsumableId, inCount);
    return item;
}

RSupplyItem leftOf(Player& ioPlayer, const ConsumableMaster& inItem)
{
    // Gives what is left only if it is called after the payment, as it reads the current supplies.
    return SupplyRecords(ioPlayer).Get(inItem.ConsumableId);
}

// Used after the item has taken effect, since it records the swords and the supplies as they are
// at that moment.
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

// Food leaves a sword with its value, and one that is fresher or burnt out as it is.
void feed(Player& ioPlayer, const ConsumableMaster& inFood, std::vector<Sword*>& ioSwords)
{
    // The value is a level to reach and not an amount to add: food of 80 lifts a sword from 49 to
    // 80, and drops one at 80 or 95 from the list. The caller's own list shrinks, so its reply
    // holds only the swords that were fed.
    std::erase_if(ioSwords, [&](const Sword* sword) {
        return IsBurntOut(ioPlayer, *sword) || FatigueOf(ioPlayer, *sword) >= inFood.Value;
    });
    Require(!ioSwords.empty(), "food helps nobody there");
    for (Sword* const sword : ioSwords)
        SetFatigue(ioPlayer, *sword, inFood.Value);
}

SupplyRecoverApi recover(Call& ioCall)
{
    const ConsumableMaster& food = spend(ioCall, ConsumableTypeData::RECOVERY_FATIGUE);
    requireRange(ioCall, food);
    std::vector<Sword*> swords = targetsOf(ioCall);
    feed(ioCall.player, food, swords);
    return replyAfter<SupplyRecoverApi>(ioCall.player, food, swords);
}

// The game lets nobody rest on the road: whoever has recovered there meanwhile is still shown as burnt out. He needs
// none.
SupplyInjectApi inject(Call& ioCall)
{
    Player& player = ioCall.player;
    Sword& sword = GetSword(player, ioCall.form.Int("serial_id"));
    // Read once, before the burnout is ended, because both the price and the cure depend on it. A
    // sword that has already recovered costs no salts, but still gets a reply with his present
    // state.
    const bool isNeeded = IsBurntOut(player, sword);
    const ConsumableMaster& salts = spend(ioCall, ConsumableTypeData::RECOVERY_BURNOUT, isNeeded ? 1 : 0);
    if (isNeeded)
        EndBurnout(player, sword);
    // The temporary array lives until the whole expression has been evaluated, which is long
    // enough for the span that replyAfter takes.
    return replyAfter<SupplyInjectApi>(player, salts, std::array {&sword});
}

SupplyAddExpApi addExp(Call& ioCall)
{
    Player& player = ioCall.player;
    // At least one, so that a count of zero or less can't reach the payment.
    const int count = ioCall.form.Int("num", 1, std::numeric_limits<int>::max());
    const ConsumableMaster& candy = spend(ioCall, ConsumableTypeData::EXPERIENCE_BOOST, count);
    Sword& sword = GetSword(player, ioCall.form.Int("serial_id"));
    const SwordStatus status = StatusOf(player, sword);
    Require(status != SwordStatus::Repair && status != SwordStatus::Leave, "the sword is away");
    Require(status != SwordStatus::Temporary, "a guest would take what he learns with him");

    // Kept so that the reply can tell what the sword has really gained, which need not be the
    // candy's full worth.
    const int64_t before = sword.exp;
    // The cast widens the multiplication itself: 2,000,000 pieces worth 2,000 each make
    // 4,000,000,000, too much for a 32-bit int.
    const Growth growth = AddExperience(player, sword, int64_t(count) * candy.Value);
    // Whether there was room for more shows only after the experience has been added.
    Require(sword.exp > before, "the sword is at its last level");
    SupplyAddExpApi reply {.sword = SwordRecord(player, sword),
                           .add_exp = sword.exp - before,
                           .item = leftOf(player, candy),
                           .costume = CostumeRecords(player)};
    // Either part of the growth may be absent, and is then left out of the reply.
    if (growth.evolution)
        reply.evolution = *growth.evolution;
    if (growth.parameter_up)
        reply.parameter_up = *growth.parameter_up;
    return reply;
}

void heal(Player& ioPlayer, std::span<Sword* const> inSwords)
{
    for (Sword* const sword : inSwords) {
        Heal(ioPlayer, *sword);
        RefillSoldiers(ioPlayer, *sword);
        // A sword healed on the road must also leave the sortie's list of the beaten, or he would
        // still be counted there with his health restored.
        std::erase(ioPlayer.Get<Sortie>().beaten, sword->serial_id);
    }
}

SupplyRepairApi repair(Call& ioCall)
{
    const int partyNo = ioCall.form.Int("party_no");
    // Stricter than isOnItsWay: a party that merely waits after a won sortie doesn't pass here.
    Require(GetParty(ioCall.player, partyNo).is_on_sortie, "salve is for the road");
    const ConsumableMaster& salve = spend(ioCall, ConsumableTypeData::EVENT_HALFWAY);
    const std::vector<Sword*> swords = MembersOf(ioCall.player, partyNo);
    heal(ioCall.player, swords);
    return replyAfter<SupplyRepairApi>(ioCall.player, salve, swords);
}

// ---- The same from the earlier map's popup. Its list has no item that could not be used at once or bought.

ItemGetListApi listForSortie(Call& ioCall)
{
    const int type = ioCall.form.Int("consumable_type");
    const std::vector<int> added = ioCall.form.Ints("add_consumable_id");
    const OrderedMap<int, RSupplyItem> supplies = SupplyRecords(ioCall.player);
    ItemGetListApi reply;
    // Two passes over the same supplies put the items asked for by id ahead of those that only
    // match the type. An item that fits both is set twice with the same record.
    for (const bool isById : {true, false}) { // the game chooses the first
        for (const auto& [id, item] : supplies) {
            const bool isAsked = isById ? Contains(added, id) : item.consumable_type == type;
            // An item that has run out is still listed if the shop sells it.
            if (isAsked && (item.num > 0 || item.is_shop))
                reply.item.Set(id, item);
        }
    }
    return reply;
}

// After a sortie that was won, the map's menu may offer another. The party waits there, though it could go home.
bool isOnItsWay(Player& ioPlayer, const Sword& inSword)
{
    const int partyNo = PartyOf(ioPlayer, inSword.serial_id);
    const ClearedSortie& cleared = ioPlayer.Get<ClearedSortie>();
    // The cleared sortie may be absent, so it is tested before its party is compared.
    return GetParty(ioPlayer, partyNo).is_on_sortie || (cleared.sortie && cleared.sortie->party_no == partyNo);
}

// Leaves those whom it has helped.
void useItem(Player& ioPlayer, const ConsumableMaster& inItem, std::vector<Sword*>& ioSwords)
{
    // Guests are dropped before anything is paid, so a party of guests alone uses up nothing.
    std::erase_if(ioSwords, [](const Sword* sword) { return sword->is_guest; }); // that popup doesn't show them
    Require(!ioSwords.empty(), "guests take no items");
    PayItem(ioPlayer, inItem.ConsumableId, 1);
    // Feeding narrows the list further, to those who needed food. Salve leaves it as it is and
    // heals everybody in it.
    if (inItem.Type == ConsumableTypeData::RECOVERY_FATIGUE)
        return feed(ioPlayer, inItem, ioSwords);
    Require(inItem.Type == ConsumableTypeData::EVENT_HALFWAY, "that item is for something else");
    // One sword can speak for all, because the list holds either a single sword or members of one
    // party. The check above makes sure that there is a first one.
    Require(isOnItsWay(ioPlayer, *ioSwords.front()), "salve is for the road");
    heal(ioPlayer, ioSwords);
}

ItemSallyRecoverApi recoverOnSortie(Call& ioCall)
{
    Player& player = ioCall.player;
    const int target = ioCall.form.Int("target_id");
    const ConsumableMaster& item = ItemRow(ioCall.form.Int("consumable_id"));
    // The item's range decides how the target is read: as a sword's serial number for a single
    // one, otherwise as a party's number. That is why requireRange isn't needed here.
    std::vector<Sword*> swords = item.EffectRange == ItemData::EffectRange::SINGLE
        ? std::vector {&GetSword(player, target)}
        : MembersOf(player, target);
    useItem(player, item, swords);
    // Salve has passed this check already; this one is for food, which useItem gives out anywhere.
    // The list can't be empty here, since useItem refuses when nobody is left to help.
    Require(isOnItsWay(player, *swords.front()), "the sword is not on its way");
    return replyAfter<ItemSallyRecoverApi>(player, item, swords);
}

// Away from the map.
ItemRecoverApi recoverElsewhere(Call& ioCall)
{
    const ConsumableMaster& item = ItemRow(ioCall.form.Int("consumable_id"));
    // Here the form itself says whether it means a sword or a party, so that has to fit the item
    // before the targets are looked up.
    requireRange(ioCall, item);
    std::vector<Sword*> swords = targetsOf(ioCall);
    useItem(ioCall.player, item, swords);
    ItemRecoverApi reply;
    writeSwords(ioCall.player, swords, reply);
    // This reply holds a list of items and not a single one, so replyAfter doesn't suit it.
    reply.item.push_back(leftOf(ioCall.player, item));
    return reply;
}

const Route ROUTES[] {
    {"/supply", index},
    {"/supply/recover", recover},
    {"/supply/inject", inject},
    {"/supply/addexp", addExp},
    {"/supply/repair", repair},
    {"/item/get_list", listForSortie},
    {"/item/sally_recover", recoverOnSortie},
    {"/item/recover", recoverElsewhere},
    {"/item/recoversword", recoverElsewhere},
};

}

}
