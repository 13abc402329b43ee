/*
 * Makes up the battle record that the ordinary effects replay, out of the script's entries and the
 * player's data in m_fullJson. createRecord gets the player's side from the derived class and the
 * enemies from the script, then asks the derived class for each turn's attacks, which are put
 * together with createAttack. complete fills in master data for members of either side. The
 * finished record is written to JSON and parsed again, because BattleTurnData is built from a
 * JsonValue.
 */
#include "Engine/Data/Json.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/SwordRecords/EquipBaseData.h"
#include "Scripts/Story/Battles/AbstractAdvBattle.h"

namespace Morvek {

// The part of AbstractAdvBattle that makes up the record.

namespace {

using RMember = ControllerBattle::RPlayerBase::RParty;
using RAttack = BattleBattleApi::RBattle::RAttacks;

struct StoryBattleRecord {
    BattleBattleApi::RPlayer player;
    ControllerBattle::RPlayerBase enemy;
    std::vector<BattleBattleApi::RBattle> battle;

    RECORD(StoryBattleRecord, player, enemy, battle)
};

// A missing id, 0 and a negative one all count as none.
bool isSerial(const std::optional<int>& inSerialId) { return inSerialId.value_or(0) > 0; }

// The records are keyed by serial id as text: 12 is found under "12".
const JsonValue& recordOf(const JsonValue& inRecords, int inSerialId)
{
    return AdvEntry(inRecords).Value(std::to_string(inSerialId));
}

// Copies hp into init_hp, so hp must have its final value by now. An unknown sword throws, since
// its type can't be filled in.
void complete(RMember& ioMember)
{
    const SwordMaster* const row = SwordMasterTable::GetData(ioMember.sword_id);
    if (!row)
        throw AdvScriptError(Format("There is no sword {}", ioMember.sword_id));
    ioMember.type = row->Type;
    if (ioMember.rarity == 0) // a script needn't tell it, but the member's background depends on it
        ioMember.rarity = row->Rarity;
    ioMember.init_hp = ioMember.hp;
    ioMember.falro_level = -1;
}

// Writes the equipment's details into the member's own numbered keys. If equip_serial_id2 is 40,
// record "40" supplies equip_id2, soldier_type2, soldier_rarity2 and the counts for slot 2. Slots
// without a serial id are left as they are.
void setEquipmentInParty(JsonValue& ioMember, const JsonValue& inEquipment)
{
    for (int slot = 1; slot <= SwordData::MAX_EQUIP_SLOT_COUNT; ++slot) {
        const int serialId = ioMember[Format("equip_serial_id{}", slot)].Int();
        if (!isSerial(serialId))
            continue;
        EquipBaseData equip(recordOf(inEquipment, serialId));
        // Before Rarity is read below.
        equip.UpdateRarity();
        ioMember.Set(Format("equip_id{}", slot), equip.EquipId);
        ioMember.Set(Format("soldier_type{}", slot), equip.MasterType);
        ioMember.Set(Format("soldier_rarity{}", slot), equip.Rarity);
        // The present, initial and highest counts get the same number, so the troops start
        // complete.
        for (const std::string_view count : {"soldier", "init_soldier", "max_soldier"})
            ioMember.Set(Format("{}{}", count, slot), equip.Soldier);
    }
    if (const int horse = ioMember["horse_serial_id"].Int(); isSerial(horse))
        ioMember.Set("horse_id", recordOf(inEquipment, horse)["equip_id"]);
}

// Its members are numbered in the order in which they stand, whatever their keys.
ControllerBattle::RPlayerBase setupEnemyData(AdvEntry inEnemy)
{
    JsonValue header = inEnemy.Json();
    // Taken out of the copy, since the members are converted one by one below and get new numbers.
    header.Remove("party");
    auto side = header.To<ControllerBattle::RPlayerBase>();
    for (const auto& [key, value] : inEnemy.Value("party").Entries()) {
        // Keys "3" and "7" become the numbers 1 and 2.
        RMember& member = side.party.Set(int(side.party.Count()) + 1, value.To<RMember>());
        complete(member);
        member.turn_end_hp = member.hp;
    }
    return side;
}

}

JsonValue AbstractAdvBattle::createRecord(AdvEntry inData)
{
    StoryBattleRecord record;
    const Members players = setupPartyData(inData);
    for (const Member& member : players)
        record.player.party.Set(member.party_order, member);
    record.player.party_name = m_fullJson["party"]["1"]["party_name"].Text();
    for (const auto& [key, equip] : m_fullJson["equip"].Entries())
        record.player.equip.Set(equip["serial_id"].Int(), equip.To<REquip>());

    record.enemy = setupEnemyData(inData.Value("enemy"));
    Members enemies;
    // Copied after setupEnemyData has completed the members, so the attacks are worked out from
    // their final values.
    for (const auto& [number, member] : record.enemy.party)
        enemies.push_back(member);

    // Keep the turns ascending: a derived battle may carry values from one to the next, as
    // AdvRaidFinalBoss does with the boss's health. In limited mode the turns are listed without
    // attacks.
    for (int turn = 1; turn <= turnAmount(); ++turn)
        record.battle.push_back(
            {.turn_num = turn, .attacks = m_isLimitedLoad ? Attacks() : setupBattleData(players, enemies, turn)});
    return JsonValue::Parse(Json::Write(record));
}

std::optional<RMember> AbstractAdvBattle::swordIn(const JsonValue& inSlot, int inPartyOrder) const
{
    const int serialId = inSlot["serial_id"].Int();
    if (!isSerial(serialId))
        return {};
    return makeMember(recordOf(m_fullJson["sword"], serialId), inPartyOrder);
}

RMember AbstractAdvBattle::makeMember(const JsonValue& inSword, int inPartyOrder) const
{
    JsonValue sword = inSword;
    // Must precede the conversion, which reads the keys that this adds to the JSON copy.
    setEquipmentInParty(sword, m_fullJson["equip"]);
    auto member = sword.To<RMember>();
    // Whoever is felled keeps 1 hit point, and the blow takes one at least: with a single one he would break.
    member.hp = std::max(member.hp, 2);
    complete(member);
    member.party_order = inPartyOrder;
    member.size = member.turn_end_hp = 1;
    member.init_fatigue = member.fatigue;
    return member;
}

// Works on its own copy, so the caller's list keeps the special swords.
AbstractAdvBattle::Members AbstractAdvBattle::normalSwordsOf(Members inMembers)
{
    std::erase_if(inMembers, [](const Member& member) { return !SwordData::GetIsNormalSword(member.sword_id); });
    return inMembers;
}

// Appends one attack with an outcome for each defender. Full damage takes precedence over
// resurrection, and resurrection over a new position, so a defender's place is set by one of them
// at most.
void AbstractAdvBattle::createAttack(Attacks& ioAttacks, const Member& inAttacker, const Members& inDefenders,
                                     const Attack& inAttack)
{
    RAttack& attack = ioAttacks.emplace_back();
    attack.atk = inAttacker.serial_id;
    attack.attacker_fatigue = inAttacker.fatigue;
    // The comparison gives 1 or 0: one strike for positive damage, otherwise none.
    attack.attack_times = inAttack.damage > 0;
    attack.raid_ressurect_id = inAttack.isResurrection ? SELKARAN_SWORD_ID : 0;
    attack.raid_enemy_defeat_id = inAttack.isEnemyDefeat ? SELKARAN_SWORD_ID : 0;
    attack.raid_slash_id = inAttack.isSelkaranSlash ? SELKARAN_SWORD_ID : 0;
    attack.raid_is_boss_attack = inAttack.isBossAttack && !inAttack.isPlayerAttacker;
    attack.is_companion = inAttack.isCompanion;

    const bool fellsWithoutKilling = inAttack.isFullDamage && !inAttack.isPlayerAttacker;
    // Chooses the side whose places change under full damage. An attacker from the enemy's side
    // may still hit enemies, so then the defenders' ids decide.
    const bool strikesEnemies = inAttack.isPlayerAttacker
        || std::ranges::any_of(inDefenders, [](const Member& one) { return one.sword_id > SwordData::ENEMY_START_ID; });
    for (const Member& defender : inDefenders) {
        RAttack::RDef& outcome = attack.def.emplace_back();
        outcome.party_order = defender.party_order;
        outcome.serial_id = defender.serial_id;
        // A sword with 40 hit points takes 39 and keeps 1; with 2, the least that makeMember
        // allows, it takes 1.
        outcome.damage = {{.sword = fellsWithoutKilling ? std::max(defender.hp - 1, 1) : inAttack.damage}};
        // Marked for the first place alone, not for each sword that is felled.
        outcome.is_damage_effect = fellsWithoutKilling && defender.party_order == 1;
        if (inAttack.isFullDamage) {
            // Felled and killed members differ in status, yet both move to the same position.
            outcome.status = fellsWithoutKilling ? BattleData::DEFEATED : BattleData::DEATH;
            (strikesEnemies ? attack.enemy : attack.player).Set(defender.party_order, BattleData::THUMBNAIL_POS_DEATH);
        } else if (inAttack.isResurrection) {
            attack.player.Set(defender.party_order, BattleData::THUMBNAIL_POS_DEFAULT);
        } else if (inAttack.isPlayerAttacker && inAttack.turnPosition) {
            attack.enemy.Set(defender.party_order, *inAttack.turnPosition);
        }
    }
    // The reviver needs an entry of his own, since addRescue leaves him out of the defenders.
    if (inAttack.isResurrection)
        attack.player.Set(inAttacker.party_order, BattleData::THUMBNAIL_POS_DEFAULT);
}

}
