/*
 * Answers the requests that change what a sword wears. The handlers for a single sword find it
 * through swordOf, which refuses one that is away, then leave the change to the rules and reply
 * with fresh records of what it touched; release walks through the whole army instead. What is
 * worn is noted on the sword itself, with 0 for an empty place. Whatever a reply must tell about
 * the state before, such as a former wearer or a displaced artifact, therefore has to be read
 * before the change is made.
 */
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Swords/EquipmentData.h"
#include "Scripts/Records/Account/TutorialApi.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Records/Swords/EquipApi.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"

// Handing out soldiers, horses, amulets and artifacts, and taking them back.
namespace LocalServer {

namespace {

// Returns the stored sword and not a copy, so what a handler changes through the reference stays
// changed.
Sword& swordOf(Call& ioCall)
{
    Sword& sword = GetSword(ioCall.player, ioCall.form.Int("sword_serial_id"));
    Require(IsInCastle(ioCall.player, sword), "the sword is away");
    return sword;
}

// The serial id of whoever wears a piece, 0 for nobody. A sword in training has left its things at the castle.
int wearerToTakeFrom(Player& ioPlayer, int inSerialId)
{
    // Callers ask this before they equip the piece, since afterwards FindWearer would name the new
    // wearer.
    const Sword* const wearer = FindWearer(ioPlayer, inSerialId);
    Require(!wearer || IsInCastle(ioPlayer, *wearer) || StatusOf(ioPlayer, *wearer) == SwordStatus::Leave,
            "its wearer is away");
    return wearer ? wearer->serial_id : 0;
}

OrderedMap<int, RItem> amuletRecords(const Player& inPlayer)
{
    return ItemRecords(inPlayer, {Item::AMULET, Item::GOLD_AMULET});
}

// ---- Soldiers and horses.

EquipSetEquipApi setEquipment(Call& ioCall)
{
    Player& player = ioCall.player;
    Sword& sword = swordOf(ioCall);
    const Equipment& piece = GetEquipment(player, ioCall.form.Int("serial_id"));
    const int slot = ioCall.form.Int("slot_no");
    // Has to come before Equip, or the sword that loses the piece would be missing from the reply
    // and the game would go on showing it there.
    const int formerWearer = wearerToTakeFrom(player, piece.serial_id);
    Equip(player, sword, slot, piece.serial_id);
    // Two swords may have changed, the new wearer and the former one, so both ids go to
    // SwordRecords; the second is 0 if the piece was free.
    return {.serial_id = piece.serial_id,
            .sword_serial_id = sword.serial_id,
            .slot_no = slot,
            .equip = EquipRecord(piece),
            .sword = SwordRecords(player, std::array {sword.serial_id, formerWearer})};
}

TutorialEquipApi setEquipmentInTutorial(Call& ioCall)
{
    // The whole work is done by setEquipment, and the tutorial moves on only after it has
    // succeeded. The reply differs in having a single sword record, that of the new wearer.
    const EquipSetEquipApi done = setEquipment(ioCall);
    return {.serial_id = done.serial_id,
            .sword_serial_id = done.sword_serial_id,
            .equip = done.equip,
            .sword = SwordRecord(ioCall.player, swordOf(ioCall)),
            .slot_no = done.slot_no,
            .tutorial = Reach(ioCall.player, TutorialStep::Equip)};
}

EquipRemoveEquipApi removeEquipment(Call& ioCall)
{
    Player& player = ioCall.player;
    const Sword& sword = swordOf(ioCall);
    const Equipment& piece = GetEquipment(player, ioCall.form.Int("serial_id"));
    // Compares addresses, which works because both sides refer to the sword as the army stores it.
    // A piece that nobody wears gives null and is refused as well.
    Require(FindWearer(player, piece.serial_id) == &sword, "the sword doesn't wear that");
    TakeOff(player, piece.serial_id);
    return {.serial_id = piece.serial_id,
            .sword_serial_id = sword.serial_id,
            .equip = EquipRecord(piece),
            .sword = SwordRecord(player, sword)};
}

// The player's wishes for automatic equipping, read from the flags is_event and is_firstattack.
struct AutoOptions {
    bool takesEventSoldiers = false;
    bool prefersShooters = false;
};

// The best free piece for a slot, 0 for none.
int pickFor(Player& ioPlayer, const Sword& inSword, int inSlot, AutoOptions inOptions)
{
    using Types = EquipmentData;
    int best = 0;
    // Worth is compared from left to right: a preferred shooter first, then rarity, then the sum
    // of the five values. So rarity 3 with a sum of 10 beats rarity 2 with a sum of 30, but with
    // prefersShooters a bow of rarity 1 beats both if they don't shoot.
    std::tuple<bool, int, int> bestWorth;
    for (const auto& [serialId, piece] : ioPlayer.Get<Army>().equipment) {
        const EquipMaster& row = EquipRow(piece.equip_id);
        const bool isLeftOut = row.Type == Types::ETC_SOLDIER_TYPE && !inOptions.takesEventSoldiers;
        // A piece that has a wearer is passed over, even if it is this very sword. That keeps a
        // piece picked for slot 1 from being picked again for slot 2.
        if (isLeftOut || !CanWear(inSword, inSlot, piece.equip_id) || FindWearer(ioPlayer, serialId))
            continue;
        const bool shoots = row.Type == Types::STONE_SOLDIER_TYPE || row.Type == Types::BOW_SOLDIER_TYPE
            || row.Type == Types::GUN_SOLDIER_TYPE;
        // Without the wish for shooters the first member is false for all pieces, and rarity
        // decides.
        const std::tuple worth(shoots && inOptions.prefersShooters, row.Rarity,
                               row.Soldier + row.Atk + row.Def + row.Mobile + row.Back);
        // The first fitting piece is taken whatever its worth, because one worth (false, 0, 0)
        // would not exceed the initial bestWorth. Among equals the one met first stays, as only a
        // greater worth replaces it.
        if (best == 0 || worth > bestWorth)
            std::tie(best, bestWorth) = std::pair(serialId, worth);
    }
    return best;
}

// Its own soldiers compete with the free ones. A horse that it has, it keeps.
EquipAutoEquipApi equipAutomatically(Call& ioCall)
{
    Player& player = ioCall.player;
    Sword& sword = swordOf(ioCall);
    const AutoOptions options {ioCall.form.Flag("is_event"), ioCall.form.Flag("is_firstattack")};
    // Emptying the slots makes these soldiers free in the eyes of FindWearer, so pickFor can
    // choose them again. It must happen before the loop.
    std::ranges::fill(sword.soldiers, 0);
    // The horse's slot is visited only if the sword has no horse. Each choice is equipped before
    // the next is made, because pickFor knows from the wearers what is already given away. Where
    // nothing fits, pickFor gives 0 and the slot stays empty.
    for (int slot = sword.horse == 0 ? HORSE_SLOT : 1; slot <= SwordRow(sword.sword_id).EquipSlot; ++slot)
        Equip(player, sword, slot, pickFor(player, sword, slot, options));
    return {.sword = SwordRecord(player, sword)};
}

// ---- Amulets.

template<class Reply>
Reply changeAmulet(Call& ioCall, int inItemId)
{
    Sword& sword = swordOf(ioCall);
    // Kept because the sword no longer knows it after EquipAmulet, while the reply to a removal
    // has to name the amulet that was taken off.
    const int former = sword.amulet;
    EquipAmulet(ioCall.player, sword, inItemId);
    // Setting item 5 over item 3 reports 5; removing item 5 reports 5 too, by way of former.
    return {.consumable_id = inItemId != 0 ? inItemId : former,
            .sword_serial_id = sword.serial_id,
            .consumable = amuletRecords(ioCall.player),
            .sword = SwordRecord(ioCall.player, sword)};
}

EquipSetItemApi setAmulet(Call& ioCall)
{
    return changeAmulet<EquipSetItemApi>(ioCall, ioCall.form.Int("consumable_id", 1));
}
EquipRemoveItemApi removeAmulet(Call& ioCall) { return changeAmulet<EquipRemoveItemApi>(ioCall, 0); }

TutorialOmamoriApi setAmuletInTutorial(Call& ioCall)
{
    auto reply = changeAmulet<TutorialOmamoriApi>(ioCall, ioCall.form.Int("consumable_id", 1));
    reply.tutorial = Reach(ioCall.player, TutorialStep::Amulet);
    return reply;
}

// ---- Artifacts.

EquipSetArtifactApi setArtifact(Call& ioCall)
{
    Player& player = ioCall.player;
    Sword& sword = swordOf(ioCall);
    const int serialId = ioCall.form.Int("artifact_serial_id", 1);
    const int slot = ioCall.form.Int("slot_no");
    const int formerWearer = wearerToTakeFrom(player, serialId);
    // A copy, since EquipArtifact changes the list on the sword and the displaced artifact is
    // still needed for the reply.
    const std::vector<int> wornBefore = sword.artifacts;
    EquipArtifact(player, sword, slot, serialId);

    EquipSetArtifactApi reply {.slot_no = slot,
                               .sword = SwordRecords(player, std::array {sword.serial_id, formerWearer})};
    // The reply tells of the artifact put on and of the one that had the slot before. An empty
    // slot gives 0, which stands for no artifact and is skipped.
    for (const int changed : {serialId, wornBefore[size_t(slot - 1)]}) {
        if (changed != 0)
            reply.artifact.Set(changed, ArtifactRecord(player, GetArtifact(player, changed)));
    }
    return reply;
}

EquipRemoveArtifactApi removeArtifact(Call& ioCall)
{
    Player& player = ioCall.player;
    const Sword& sword = swordOf(ioCall);
    const Artifact& artifact = GetArtifact(player, ioCall.form.Int("artifact_serial_id"));
    // Only the wearer is compared; the slot number in the request is merely handed back in the
    // reply.
    Require(FindWearer(player, artifact.serial_id) == &sword, "the sword doesn't wear that");
    TakeOff(player, artifact.serial_id);
    return {.slot_no = ioCall.form.Int("slot_no"),
            .sword = SwordRecord(player, sword),
            .artifact = ArtifactRecord(player, artifact)};
}

// ---- Much at once.

enum Kind { SOLDIERS = 1, HORSE, AMULET, ARTIFACTS }; // as "type" numbers them

// Takes off the named kinds and leaves the others alone; a number that is no Kind has no effect.
// Soldiers and horses are freed by clearing their ids on the sword, while amulets and artifacts go
// through their own rules with 0 for nothing.
void strip(Player& ioPlayer, Sword& ioSword, const std::vector<int>& inKinds)
{
    if (Contains(inKinds, SOLDIERS))
        std::ranges::fill(ioSword.soldiers, 0);
    if (Contains(inKinds, HORSE))
        ioSword.horse = 0;
    if (Contains(inKinds, AMULET))
        EquipAmulet(ioPlayer, ioSword, 0);
    for (int slot = 1; Contains(inKinds, ARTIFACTS) && slot <= std::ssize(ioSword.artifacts); ++slot)
        EquipArtifact(ioPlayer, ioSword, slot, 0);
}

EquipRemoveAllApi removeAll(Call& ioCall)
{
    Player& player = ioCall.player;
    Sword& sword = swordOf(ioCall);
    // A full copy, because after strip the sword no longer tells which pieces it wore, and the
    // reply lists just those.
    const Sword before = sword;
    strip(player, sword, {SOLDIERS, HORSE, AMULET, ARTIFACTS});

    EquipRemoveAllApi reply {
        .sword_serial_id = sword.serial_id, .consumable = amuletRecords(player), .sword = SwordRecord(player, sword)};
    for (const auto& [serialId, piece] : player.Get<Army>().equipment) {
        // Empty places in the copy are 0 and match no piece.
        if (serialId == before.horse || Contains(before.soldiers, serialId))
            reply.equip.Set(serialId, EquipRecord(piece));
    }
    for (const int serialId : before.artifacts) {
        if (serialId != 0)
            reply.artifact.Set(serialId, ArtifactRecord(player, GetArtifact(player, serialId)));
    }
    return reply;
}

// Its targets are the numbers of parties, and these two. Swords that are away keep all they have.
constexpr int EVERY_SWORD = 0, OUTSIDE_PARTIES = 6;

PartyReleaseEquipApi release(Call& ioCall)
{
    Player& player = ioCall.player;
    const std::vector<int> kinds = ioCall.form.Ints("type");
    const std::vector<int> targets = ioCall.form.Ints("target");
    Require(!kinds.empty() && !targets.empty(), "nothing is to be taken off");
    for (auto& [serialId, sword] : player.Get<Army>().swords) {
        const int partyNo = PartyOf(player, serialId);
        // PartyOf gives 0 for a sword in no party, which as a target would mean every sword, so it
        // is translated to 6 first. A sword in party 3 is meant by target 3 or 0, one without a
        // party by 6 or 0.
        const bool isMeant =
            Contains(targets, EVERY_SWORD) || Contains(targets, partyNo == 0 ? OUTSIDE_PARTIES : partyNo);
        if (isMeant && IsInCastle(player, sword))
            strip(player, sword, kinds);
    }
    return {.item_list = amuletRecords(player),
            .artifact = ArtifactRecords(player),
            .sword = SwordRecords(player),
            .party = PartyRecords(player)};
}

const Route ROUTES[] {
    {"/equip/setequip", setEquipment},
    {"/tutorial/equip", setEquipmentInTutorial},
    {"/equip/removeequip", removeEquipment},
    {"/equip/autosetequip", equipAutomatically},
    {"/equip/setitem", setAmulet},
    {"/tutorial/omamori", setAmuletInTutorial},
    {"/equip/removeitem", removeAmulet},
    {"/equip/setartifact", setArtifact},
    {"/equip/removeartifact", removeArtifact},
    {"/equip/removeall", removeAll},
    {"/party/releaseequip", release},
};

}

}
