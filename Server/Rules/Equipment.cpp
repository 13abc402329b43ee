/*
 * Keeps the pieces that swords wear and works out what they add. A piece lives in the army's maps,
 * and a sword holds just its serial id, so the wearer is found by searching the swords. Equip and
 * EquipArtifact call TakeOff before they fill a slot, which keeps a piece on one sword at most.
 * Amulets differ: they have no serial id and move between the items and the sword. The record
 * functions at the end turn this state into replies.
 */
#include "Server/Rules/Equipment.h"

#include "Scripts/MasterData/MasterTable/Swords/ArtifactLevelParameterMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Swords.h"

namespace LocalServer {

namespace {

// These are compared with the Type of an EquipMaster row, so their order and the start at 1 must
// stay.
enum SoldierType { STONE = 1, SPEAR, LIGHT_FOOT, HEAVY_FOOT, SHIELD, LIGHT_HORSE, HEAVY_HORSE, ELITE, BOW, GUN };

// Built at the first call and kept for good, which is why SoldierTypesOf can hand out a span into
// it.
const std::map<SwordTypeEnum, std::vector<int>>& soldierTypes()
{
    using enum SwordTypeEnum;
    static const std::vector<int> SWORDS {STONE, LIGHT_FOOT, HEAVY_FOOT, SHIELD, LIGHT_HORSE, ELITE};
    static const std::vector<int> LONG_SWORDS {LIGHT_FOOT, HEAVY_FOOT, SHIELD, LIGHT_HORSE, HEAVY_HORSE, ELITE};
    static const std::map<SwordTypeEnum, std::vector<int>> TYPES {
        {Dagger, {STONE, LIGHT_FOOT, HEAVY_FOOT, BOW, GUN}},
        {ShortSword, {STONE, LIGHT_FOOT, HEAVY_FOOT, SHIELD, BOW}},
        {Sword, SWORDS},
        {LongSword, LONG_SWORDS},
        {LargeSword, LONG_SWORDS},
        {Spear, {SPEAR, LIGHT_FOOT, HEAVY_FOOT, LIGHT_HORSE, HEAVY_HORSE}},
        {Halberd, {SPEAR, LIGHT_FOOT, HEAVY_FOOT, SHIELD, ELITE}},
        {RareSword, SWORDS},
        {LargeSwordOgre, LONG_SWORDS},
        {Tsurugi, {LIGHT_FOOT, HEAVY_FOOT, SHIELD, ELITE, BOW}},
    };
    return TYPES;
}

const ArtifactLevelParameterMaster& parametersOf(int inArtifactId, int inLevel)
{
    using Row = ArtifactLevelParameterMaster;
    return Tables::Get<Row>({{&Row::ArtifactId, inArtifactId}, {&Row::Level, inLevel}});
}

}

// The reference holds only until a piece is added or removed, as that moves the entries of the
// map.
Equipment& GetEquipment(Player& ioPlayer, int inSerialId)
{
    Equipment* const piece = ioPlayer.Get<Army>().equipment.Find(inSerialId);
    return piece ? *piece : throw Refusal(Format("the player has no equipment {}", inSerialId));
}

Artifact& GetArtifact(Player& ioPlayer, int inSerialId)
{
    Artifact* const artifact = ioPlayer.Get<Army>().artifacts.Find(inSerialId);
    return artifact ? *artifact : throw Refusal(Format("the player has no artifact {}", inSerialId));
}

const EquipMaster& EquipRow(int inEquipId) { return Tables::Get<EquipMaster>({{&EquipMaster::EquipId, inEquipId}}); }

int CountSoldiers(const Player& inPlayer)
{
    const auto isSoldier = [](const auto& entry) { return !IsHorse(entry.second.equip_id); };
    return int(std::ranges::count_if(inPlayer.Get<Army>().equipment, isSoldier));
}

void Refill(Equipment& ioUnit) { ioUnit.soldiers_left = EquipRow(ioUnit.equip_id).Soldier; }

int AddEquipment(Player& ioPlayer, int inEquipId)
{
    Army& army = ioPlayer.Get<Army>();
    // Raised before use, so the first id is 1 and 0 stays free for an empty slot. Swords and
    // artifacts share the counter: after artifact 41 the next unit is 42.
    const int serialId = ++army.last_serial_id;
    army.equipment.Set(serialId, {serialId, inEquipId, EquipRow(inEquipId).Soldier});
    return serialId;
}

int AddArtifact(Player& ioPlayer, int inArtifactId)
{
    Army& army = ioPlayer.Get<Army>();
    const int serialId = ++army.last_serial_id;
    // Reads the kind through its row for level 1, the same row that StatsOf will need for the new
    // artifact.
    army.artifacts.Set(serialId, {.serial_id = serialId, .artifact_id = parametersOf(inArtifactId, 1).ArtifactId});
    // RemovePiece leaves this list alone, so the kind stays known after the artifact is gone.
    AddOnce(ioPlayer.Get<Collection>().artifacts, inArtifactId);
    return serialId;
}

void RemovePiece(Player& ioPlayer, int inSerialId)
{
    // Comes first, or the wearer would keep a serial id that GetEquipment and GetArtifact refuse,
    // and WornStats would fail for that sword.
    TakeOff(ioPlayer, inSerialId);
    Army& army = ioPlayer.Get<Army>();
    // Ids are never shared between kinds, so at most one of the two maps has the piece and the
    // order of the two attempts doesn't matter.
    Require(army.equipment.Remove(inSerialId) || army.artifacts.Remove(inSerialId), "the player has no such piece");
}

// A sword type without an entry in the table makes at() throw.
std::span<const int> SoldierTypesOf(int inSwordType) { return soldierTypes().at(SwordTypeEnum(inSwordType)); }

Sword* FindWearer(Player& ioPlayer, int inSerialId)
{
    // Empty slots hold 0, so without this a search for 0 would find the first sword with a free
    // slot.
    if (inSerialId == 0)
        return nullptr;
    for (auto& [serialId, sword] : ioPlayer.Get<Army>().swords) {
        if (sword.horse == inSerialId || Contains(sword.soldiers, inSerialId) || Contains(sword.artifacts, inSerialId))
            return &sword;
    }
    return nullptr;
}

void TakeOff(Player& ioPlayer, int inSerialId)
{
    Sword* const wearer = FindWearer(ioPlayer, inSerialId);
    if (!wearer)
        return;
    // Has to be read while the piece is still worn, because KeepWounds needs the maximum from
    // before the change.
    const int mostHealth = MostHealth(ioPlayer, *wearer);
    std::ranges::replace(wearer->soldiers, inSerialId, 0);
    std::ranges::replace(wearer->artifacts, inSerialId, 0);
    KeepWounds(ioPlayer, *wearer, mostHealth);
    // WornStats counts no health for a horse, so it can come off after the wounds are settled.
    if (wearer->horse == inSerialId)
        wearer->horse = 0;
}

bool CanWear(const Sword& inSword, int inSlot, int inEquipId)
{
    const SwordMaster& sword = SwordRow(inSword.sword_id);
    // Any sword can ride: neither its type nor its number of slots is asked for here.
    if (inSlot == HORSE_SLOT)
        return IsHorse(inEquipId);
    // Only the upper end is checked here; Equip checks the lower. With an EquipSlot of 2, slots 1
    // and 2 pass and 3 doesn't.
    return inSlot <= sword.EquipSlot && Contains(SoldierTypesOf(sword.Type), EquipRow(inEquipId).Type);
}

void Equip(Player& ioPlayer, Sword& ioSword, int inSlot, int inSerialId)
{
    // Needed besides CanWear, which isn't asked when the slot is only to be freed. Both checks
    // come before any change, so a refusal leaves everything as it was.
    Require(inSlot >= HORSE_SLOT && inSlot <= SwordRow(ioSword.sword_id).EquipSlot, "the sword has no such slot");
    Require(inSerialId == 0 || CanWear(ioSword, inSlot, GetEquipment(ioPlayer, inSerialId).equip_id),
            "the piece doesn't fit that slot");
    // Must come before the slot is filled. When a unit moves from slot 1 to slot 3 of the same
    // sword, this clears slot 1; done afterwards, it would clear both. What was in the new slot is
    // simply overwritten and stays in the army, unworn.
    TakeOff(ioPlayer, inSerialId);
    (inSlot == HORSE_SLOT ? ioSword.horse : ioSword.soldiers.at(size_t(inSlot - 1))) = inSerialId;
}

void EquipArtifact(Player& ioPlayer, Sword& ioSword, int inSlot, int inSerialId)
{
    Require(inSlot >= 1 && inSlot <= std::ssize(ioSword.artifacts), "the sword has no such slot");
    // The lookup is there to refuse an artifact that the player doesn't have; 0 skips it.
    const int serialId = inSerialId == 0 ? 0 : GetArtifact(ioPlayer, inSerialId).serial_id;
    TakeOff(ioPlayer, serialId);
    // Read only after TakeOff, which has already settled the wounds of its own change, maybe on
    // this very sword. This pair covers just the swap in the slot.
    const int mostHealth = MostHealth(ioPlayer, ioSword);
    ioSword.artifacts[size_t(inSlot - 1)] = serialId;
    KeepWounds(ioPlayer, ioSword, mostHealth);
}

void EquipAmulet(Player& ioPlayer, Sword& ioSword, int inItemId)
{
    Require(inItemId == 0 || inItemId == Item::AMULET || inItemId == Item::GOLD_AMULET, "that is no amulet");
    if (ioSword.amulet != 0)
        ++ioPlayer.Get<Inventory>().items[ioSword.amulet]; // also beyond the limit: it was the player's all along
    if (inItemId != 0)
        PayItem(ioPlayer, inItemId);
    ioSword.amulet = inItemId;
}

// The values stand in the order of the fields of Stats, health first.
Stats StatsOf(const Artifact& inArtifact)
{
    const ArtifactLevelParameterMaster& row = parametersOf(inArtifact.artifact_id, inArtifact.level);
    return {row.Hp, row.Atk, row.Def, row.Mobile, row.Back, row.Scout, row.Hide};
}

Stats WornStats(Player& ioPlayer, const Sword& inSword)
{
    Stats stats;
    // A copy, so that dropping entries below doesn't empty the sword's slots.
    std::vector<int> pieces = inSword.soldiers;
    // A unit with no soldiers left adds nothing, while one with a single soldier left still adds
    // its full values. The test for 0 keeps empty slots away from GetEquipment, which would refuse
    // them.
    std::erase_if(pieces, [&](int unit) { return unit != 0 && GetEquipment(ioPlayer, unit).soldiers_left == 0; });
    // Added after that filter, so a horse counts whatever its soldiers_left says.
    pieces.push_back(inSword.horse);
    std::erase(pieces, 0);
    for (const int serialId : pieces) {
        const EquipMaster& row = EquipRow(GetEquipment(ioPlayer, serialId).equip_id);
        // Soldiers and horses bring no health; only artifacts do.
        stats += {0, row.Atk, row.Def, row.Mobile, row.Back, row.Scout, row.Hide};
    }
    for (const int serialId : inSword.artifacts) {
        if (serialId != 0)
            stats += StatsOf(GetArtifact(ioPlayer, serialId));
    }
    return stats;
}

REquip EquipRecord(const Equipment& inEquipment)
{
    return {inEquipment.serial_id, inEquipment.equip_id, inEquipment.soldiers_left};
}

OrderedMap<int, REquip> EquipRecords(const Player& inPlayer)
{
    OrderedMap<int, REquip> records;
    for (const auto& [serialId, piece] : inPlayer.Get<Army>().equipment)
        records.Set(serialId, EquipRecord(piece));
    return records;
}

RArtifact ArtifactRecord(Player& ioPlayer, const Artifact& inArtifact)
{
    const ArtifactLevelParameterMaster& row = parametersOf(inArtifact.artifact_id, inArtifact.level);
    const Sword* const wearer = FindWearer(ioPlayer, inArtifact.serial_id);
    RArtifact record {.serial_id = inArtifact.serial_id,
                      .artifact_id = inArtifact.artifact_id,
                      .level = inArtifact.level,
                      .exp = inArtifact.exp,
                      .comment = inArtifact.comment,
                      .fixed_sword_base_id = inArtifact.fixed_sword_base_id,
                      .protect = inArtifact.protect,
                      .hp = row.Hp,
                      .atk = row.Atk,
                      .def = row.Def,
                      .mobile = row.Mobile,
                      .back = row.Back,
                      .scout = row.Scout,
                      .hide = row.Hide,
                      .loyalties = row.Loyalties,
                      .equip_sword_serial_id = wearer ? wearer->serial_id : 0};
    std::vector scores(inArtifact.usage_score.begin(), inArtifact.usage_score.end());
    // Highest score first, and equal scores keep their order: 85 with 3, 89 with 7 and 93 with 3
    // become 89, 85, 93.
    std::ranges::stable_sort(scores, std::greater(), &std::pair<int, int>::second); // the game shows the first
    for (const auto& [sword, score] : scores)
        record.usage_score.Set(sword, score);
    return record;
}

OrderedMap<int, RArtifact> ArtifactRecords(Player& ioPlayer)
{
    OrderedMap<int, RArtifact> records;
    for (const auto& [serialId, artifact] : ioPlayer.Get<Army>().artifacts)
        records.Set(serialId, ArtifactRecord(ioPlayer, artifact));
    return records;
}

OrderedMap<int, std::vector<REquipTypeList>> EquipTypeRecords()
{
    OrderedMap<int, std::vector<REquipTypeList>> records;
    // The same table that CanWear goes by, so what the game is told matches what Equip accepts.
    for (const auto& [swordType, types] : soldierTypes()) {
        for (const int type : types)
            records[int(swordType)].push_back({.soldier_type = type, .is_view = true});
    }
    return records;
}

// Worn amulets are missing from the items, so they are counted from the swords: two swords with
// the same kind make one entry with a num of 2.
OrderedMap<int, RConsumableEquipment> WornAmuletRecords(const Player& inPlayer)
{
    OrderedMap<int, RConsumableEquipment> worn;
    for (const auto& [serialId, sword] : inPlayer.Get<Army>().swords) {
        if (sword.amulet != 0)
            worn[sword.amulet] = {sword.amulet, worn[sword.amulet].num + 1};
    }
    return worn;
}

}
