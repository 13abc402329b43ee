/*
 * Runs a battle from start to end and sums it up. Fight builds the Field, writes both sides into
 * the record as they came, lets the phases change the combatants one after another, and then has
 * resultOf read what has become of them. The result compares each Combatant with its unchanged
 * Member, so it can tell losses from wounds that were there before. The order of the phases
 * matters also because all of them draw on the same luck.
 */
#include "Server/Battle/Fight.h"

#include "Server/Battle/Field.h"

namespace LocalServer {

namespace {

using Rank = BattleData::Rank;
using Result = BattleBattleApi::RResult;

constexpr int BONUS_SKILL_FATIGUE = 10, BONUS_SKILL_LEAST_FATIGUE = 30;
constexpr double BONUS_SKILL_PERCENT = 35;

// A sacred sword that is fresh may bless its party with more experience. Before a boss it makes a show of that.
void tryBonusSkill(Field& ioField)
{
    // Each sword that qualifies rolls for itself, and the first that succeeds ends the search, so
    // there is at most one blessing. The cost comes off the combatant's own fatigue before the
    // fighting, which can already lower its attack. The user is among its own targets.
    for (Combatant& user : ioField.SideOf(false)) {
        if (user.Type() != SwordTypeEnum::Tsurugi || user.fatigue < BONUS_SKILL_LEAST_FATIGUE
            || !ioField.luck.Percent(BONUS_SKILL_PERCENT))
            continue;
        user.fatigue -= BONUS_SKILL_FATIGUE;
        BattleBattleApi::RBonusExpSkill& skill = ioField.record.bonus_exp_skill.emplace();
        skill = {user.SerialId(), BONUS_SKILL_FATIGUE, {}, ioField.matchup.isBoss || user.member->is_leader};
        for (const Combatant& target : ioField.SideOf(false))
            skill.target_serial_ids.push_back(target.SerialId());
        return;
    }
}

void writeSlot(const Combatant& inOne, RResultSlot& outSlot)
{
    const Member& m = *inOne.member;
    // What the battle can change comes from the combatant, the rest from the member. That includes
    // soldier4, since a combatant keeps count of three units only.
    outSlot = {.serial_id = m.serial_id,
               .hp = inOne.hp,
               .hp_max = m.hp_max,
               .status = inOne.Status(),
               .sword_id = m.sword_id,
               .equip_id1 = m.equip_id1,
               .equip_serial_id1 = m.equip_serial_id1,
               .soldier1 = inOne.soldiers[0],
               .equip_id2 = m.equip_id2,
               .equip_serial_id2 = m.equip_serial_id2,
               .soldier2 = inOne.soldiers[1],
               .equip_id3 = m.equip_id3,
               .equip_serial_id3 = m.equip_serial_id3,
               .soldier3 = inOne.soldiers[2],
               .equip_id4 = m.equip_id4,
               .equip_serial_id4 = m.equip_serial_id4,
               .soldier4 = m.soldier4,
               .fatigue = inOne.fatigue,
               .size = m.size};
}

// Returns how many percent of its health and soldiers the side has lost.
int writeTotals(std::span<const Combatant> inSide, const Side& inAsItCame, auto& outSide)
{
    outSide.party.emplace().party_name = inAsItCame.party_name;
    // Losses are measured against the health and soldiers brought along, not against the maximum,
    // and one that is down counts as wholly lost even with 1 health. A side that came with 100
    // health and 20 soldiers and has 60 left standing has lost 100 - 100 * 60 / 120 = 50 percent.
    // A reserve overwrites the slot of a fallen one with the same party_order, but the sums count
    // both.
    int left = 0, soldiersBefore = 0;
    for (const Combatant& one : inSide) {
        const Member& member = *one.member;
        writeSlot(one, outSide.party->slot[member.party_order]);
        outSide.life += one.hp;
        outSide.life_max += member.hp;
        outSide.soldier += one.CountSoldiers();
        outSide.soldier_max += member.max_soldier1 + member.max_soldier2 + member.max_soldier3;
        soldiersBefore += member.soldier1 + member.soldier2 + member.soldier3;
        outSide.retire += !one.IsStanding();
        left += one.IsStanding() ? one.hp + one.CountSoldiers() : 0;
    }
    outSide.life_max = std::max(outSide.life_max, outSide.life); // healing may have given more than there was
    return std::max(0, 100 - 100 * left / (outSide.life_max + soldiersBefore));
}

// The party has held out. It is the better, the more of it still stands; a perfect one has beaten all who came.
Rank rankOfDefence(Field& ioField)
{
    const size_t standing = ioField.Standing(false).size(), whole = ioField.SideOf(false).size();
    if (standing == whole)
        return ioField.IsOver() ? Rank::S : Rank::A;
    return 2 * standing >= whole ? Rank::B : Rank::C;
}

// The first case that fits decides, so a duel gives Duel even if no enemy stands afterwards. If
// enemies remain and their first fighter still stands, the gauges count: 50 against 25 is B, 50
// against 30 is C, 29 against 30 is lost.
Rank rankOf(Field& ioField, const Result& inResult)
{
    if (ioField.Standing(false).empty())
        return Rank::Lose;
    if (ioField.matchup.defence)
        return rankOfDefence(ioField);
    if (ioField.record.one_on_one.Count() > 0)
        return Rank::Duel;
    // Measured by the health it came with: an old wound doesn't spoil the S, nor do lost soldiers.
    const auto isUnhurt = [](const Combatant& one) { return one.hp >= one.member->hp; };
    if (ioField.Standing(true).empty())
        return std::ranges::all_of(ioField.SideOf(false), isUnhurt) ? Rank::S : Rank::A;
    if (!ioField.SideOf(true).front().IsStanding() || inResult.player->gauge >= 2 * inResult.enemy->gauge)
        return Rank::B;
    return inResult.player->gauge >= inResult.enemy->gauge ? Rank::C : Rank::Lose;
}

Result resultOf(Field& ioField)
{
    Result result;
    result.drop_reward.emplace();
    Result::RPlayer& player = result.player.emplace();
    Result::REnemy& enemy = result.enemy.emplace();
    // The gauges are crossed: each side's shows what the other has lost. Both must be filled in
    // before rankOf reads them.
    enemy.gauge = writeTotals(ioField.SideOf(false), ioField.matchup.player, player);
    player.gauge = writeTotals(ioField.SideOf(true), ioField.matchup.enemy, enemy);
    result.rank = rankOf(ioField, result);

    // Starting below 0 gives a best sword even where nobody dealt damage. One that was defeated
    // may still be it, a broken one may not; of equals the first is taken.
    int mostDamage = -1;
    for (const Combatant& one : ioField.SideOf(false)) {
        RPlayerResultSlot& slot = player.party->slot.Get(one.member->party_order);
        slot.is_serious = one.isSerious;
        slot.is_skill_bonus_exp = ioField.record.bonus_exp_skill.has_value();
        if (one.amulet != 0)
            slot.item_id = one.amulet;
        if (one.hp > 0 && one.damageDealt > mostDamage)
            std::tie(result.mvp, mostDamage) = std::pair(one.SerialId(), one.damageDealt);
    }
    return result;
}

}

BattleRecord Fight(const Matchup& inMatchup, uint64_t inSeed)
{
    Field field(inMatchup, inSeed);
    field.record.player = BattleBattleApi::RPlayer {SideRecord(inMatchup.player)};
    field.record.enemy = SideRecord(inMatchup.enemy);
    tryBonusSkill(field);
    FireWaterGuns(field);
    StrikePreEmptively(field);
    ShootVolleys(field);
    FightInCloseCombat(field);
    field.record.result = resultOf(field);
    // A member of a local object isn't moved by itself on return, so without the move the record
    // would be copied.
    return std::move(field.record);
}

}
