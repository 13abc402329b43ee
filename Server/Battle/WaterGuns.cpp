/*
 * Plays the water turns of a matchup and writes them to the battle's record. For each turn
 * FireWaterGuns notes all injuries, lets soak hit some of the enemies and then perhaps some of the
 * player's side, and has writeStatus compare the result with those injuries. Drops are drawn
 * against the turns recorded so far, so the record has to exist before the first shot.
 */
#include "Server/Battle/Field.h"

namespace LocalServer {

// Water hurts little, but it washes shellfish out of the enemy's soldiers.

namespace {

using Turn = BattleBattleApi::RWaterBattle::RTurn;

constexpr double WATER_POWER = 0.3;
constexpr size_t MOST_TARGETS = 4;
constexpr double SHELLFISH_PERCENT = 60, RAINBOW_PERCENT = 30;
constexpr int WHITE = 1, RAINBOW = 2;

// Each unit drops one at most: they all lie there until the last turn is over.
int dropOf(Field& ioField, const Combatant& inEnemy, int inEquipId, int Turn::REnemyDrop::* inUnit)
{
    const auto hasDropped = [&](const Turn& turn) {
        const Turn::REnemyDrop* const drops = turn.enemy_drop.Find(inEnemy.SerialId());
        return drops && drops->*inUnit != 0;
    };
    // The order matters: luck is drawn only for a slot that has equipment and has dropped nothing
    // yet, so moving a check shifts all later draws. With 60 and 30 percent, such a slot gives a
    // white one in 42 of 100 cases, a rainbow one in 18 and nothing in 40.
    if (inEquipId == 0 || std::ranges::any_of(ioField.record.water_battle->turn, hasDropped)
        || !ioField.luck.Percent(SHELLFISH_PERCENT))
        return 0;
    return ioField.luck.Percent(RAINBOW_PERCENT) ? RAINBOW : WHITE;
}

Turn::REnemyDrop dropsOf(Field& ioField, const Combatant& inEnemy)
{
    const Member& member = *inEnemy.member;
    // Braces evaluate from left to right, so the slots draw their luck in this order.
    return {dropOf(ioField, inEnemy, member.equip_id1, &Turn::REnemyDrop::soldier1),
            dropOf(ioField, inEnemy, member.equip_id2, &Turn::REnemyDrop::soldier2),
            dropOf(ioField, inEnemy, member.equip_id3, &Turn::REnemyDrop::soldier3)};
}

double meanPower(const Combatants& inShooters)
{
    double sum = 0;
    for (const Combatant* const shooter : inShooters)
        sum += shooter->MissilePower();
    return sum / double(inShooters.size());
}

// Nobody falls by water alone.
void soak(Field& ioField, bool inIsEnemy, Turn& outTurn)
{
    // inIsEnemy names the side that gets wet; the power comes from the other one.
    const double power = meanPower(ioField.Standing(!inIsEnemy));
    for (Combatant* const target : ioField.PickSome(ioField.Standing(inIsEnemy), MOST_TARGETS)) {
        // A roll of 25 gives 7, and a roll of 2 gives 0.6, which is raised to 1. The cap by
        // MostItStands comes afterwards and wins over that minimum.
        const int damage = std::max(1, int(ioField.RollDamage(power, *target) * WATER_POWER));
        const Hit hit = target->TakeHit(std::min(damage, target->MostItStands()), false);
        (inIsEnemy ? outTurn.enemy : outTurn.player)
            .Set(target->SerialId(), {target->member->party_order, target->SerialId(), {hit}});
        if (inIsEnemy)
            outTurn.enemy_drop.Set(target->SerialId(), dropsOf(ioField, *target));
    }
}

void writeStatus(Field& ioField, bool inIsEnemy, const std::map<int, int>& inInjuriesBefore, Turn& outTurn)
{
    // The status goes by party order, while hits and drops go by serial id.
    for (const Combatant& one : ioField.SideOf(inIsEnemy))
        (inIsEnemy ? outTurn.enemy_status : outTurn.player_status)
            .Set(one.member->party_order, {one.Status(), Field::IsScratched(one, inInjuriesBefore.at(one.SerialId()))});
}

}

// The enemy answers in all but the last turn: the game shows leaders, cries and wounds of the first alone.
void FireWaterGuns(Field& ioField)
{
    if (ioField.matchup.waterTurns == 0)
        return;
    BattleBattleApi::RWaterBattle& water = ioField.record.water_battle.emplace();
    for (int number = 1; number <= ioField.matchup.waterTurns; ++number) {
        // Taken anew each turn and for everyone on both sides, since writeStatus looks up each of
        // them with at(), which throws for a missing id.
        std::map<int, int> injuriesBefore;
        for (const bool isEnemy : {false, true}) {
            for (const Combatant& one : ioField.SideOf(isEnemy))
                injuriesBefore[one.SerialId()] = one.Injury();
        }
        Turn& turn = water.turn.emplace_back();
        turn.is_cutin = number == 1;
        soak(ioField, true, turn);
        if (number < ioField.matchup.waterTurns)
            soak(ioField, false, turn);
        writeStatus(ioField, false, injuriesBefore, turn);
        writeStatus(ioField, true, injuriesBefore, turn);
    }
}

}
