#include "Server/Battle/Field.h"

namespace LocalServer {

// Water hurts little, but it washes shellfish out of the enemy's soldiers.

namespace {

using Turn = BattleBattleApi::RWaterBattle::RTurn;

constexpr double WATER_POWER = 0.3;
constexpr size_t MOST_TARGETS = 4;
constexpr double SHELLFISH_PERCENT = 60, RAINBOW_PERCENT = 30;
constexpr int WHITE = 1, RAINBOW = 2;

int dropOf(Field& ioField, bool inHasSoldiers)
{
    if (!inHasSoldiers || !ioField.luck.Percent(SHELLFISH_PERCENT))
        return 0;
    return ioField.luck.Percent(RAINBOW_PERCENT) ? RAINBOW : WHITE;
}

Turn::REnemyDrop dropsOf(Field& ioField, const Combatant& inEnemy)
{
    return {dropOf(ioField, inEnemy.member->equip_id1 > 0), dropOf(ioField, inEnemy.member->equip_id2 > 0),
            dropOf(ioField, inEnemy.member->equip_id3 > 0)};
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
    const double power = meanPower(ioField.Standing(!inIsEnemy));
    for (Combatant* const target : ioField.PickSome(ioField.Standing(inIsEnemy), MOST_TARGETS)) {
        const int damage = std::max(1, int(ioField.RollDamage(power, *target) * WATER_POWER));
        const Hit hit = target->TakeHit(std::min(damage, std::max(target->hp - 2, 0)), false);
        (inIsEnemy ? outTurn.enemy : outTurn.player)
            .Set(target->SerialId(), {target->member->party_order, target->SerialId(), {hit}});
        if (inIsEnemy)
            outTurn.enemy_drop.Set(target->SerialId(), dropsOf(ioField, *target));
    }
}

void writeStatus(Field& ioField, bool inIsEnemy, const std::map<int, int>& inInjuriesBefore, Turn& outTurn)
{
    for (const Combatant& one : ioField.SideOf(inIsEnemy))
        (inIsEnemy ? outTurn.enemy_status : outTurn.player_status)
            .Set(one.member->party_order, {one.Status(), Field::IsScratched(one, inInjuriesBefore.at(one.SerialId()))});
}

}

// The enemy answers from the second turn on.
void FireWaterGuns(Field& ioField)
{
    if (ioField.matchup.waterTurns == 0)
        return;
    BattleBattleApi::RWaterBattle& water = ioField.record.water_battle.emplace();
    for (int number = 1; number <= ioField.matchup.waterTurns; ++number) {
        std::map<int, int> injuriesBefore;
        for (const bool isEnemy : {false, true}) {
            for (const Combatant& one : ioField.SideOf(isEnemy))
                injuriesBefore[one.SerialId()] = one.Injury();
        }
        Turn& turn = water.turn.emplace_back();
        turn.is_cutin = number == 1;
        soak(ioField, true, turn);
        if (number > 1)
            soak(ioField, false, turn);
        writeStatus(ioField, false, injuriesBefore, turn);
        writeStatus(ioField, true, injuriesBefore, turn);
    }
}

}
