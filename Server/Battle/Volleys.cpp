/*
 * Plays the two phases and enters them in the record. StrikePreEmptively goes through
 * Field::Strike, which settles each defender at once. ShootVolleys takes one kind of missile after
 * another: aim gathers the shots, deflect takes some of them away, and land deals the rest
 * straight through TakeHit. Only then does settle give everybody a status, so an amulet can't help
 * between two kinds.
 */
#include "Server/Battle/Field.h"
#include "Server/Core/ReplyJson.h"

namespace LocalServer {

// What happens before the two sides meet: first strikes, and missiles.

namespace {

constexpr double PRE_EMPTIVE_PERCENT = 45, PRE_EMPTIVE_POWER = 0.6;
constexpr size_t PRE_EMPTIVE_TARGETS = 3;
constexpr double DEFLECT_PERCENT = 40;
constexpr double DODGE_PERCENT = 16; // of one who is as quick as the shooter
constexpr int BEANS = 0;             // no soldiers: the swords throw them

// The member pointers tell where in the RangedPhase a kind is recorded, so that one loop can serve
// all kinds.
struct Missile {
    int soldierType;
    double power; // times that of the sword who leads them
    Volleys RangedPhase::* volleys;
    Deflections RangedPhase::AllDeflections::* deflections;
};

// In the order in which the game shows them.
constexpr Missile MISSILES[] {
    {9, 0.32, &RangedPhase::bow, &RangedPhase::AllDeflections::bow},
    {10, 0.42, &RangedPhase::gun, &RangedPhase::AllDeflections::gun},
    {1, 0.26, &RangedPhase::stone, &RangedPhase::AllDeflections::stone},
    {BEANS, 0.3, &RangedPhase::bean, &RangedPhase::AllDeflections::bean},
};

struct Shot {
    Combatant* shooter;
    Combatant* target;
};

bool isOgre(const Combatant* inCombatant)
{
    const int swordId = inCombatant->member->sword_id;
    return swordId >= FIRST_OGRE && swordId <= LAST_OGRE;
}

// A handful for each ogre.
std::vector<Shot> throwBeans(Field& ioField, bool inIsEnemy)
{
    // All throws are drawn from the same list, so one sword may throw at several ogres.
    const Combatants throwers = ioField.Standing(inIsEnemy);
    std::vector<Shot> shots;
    for (Combatant* const target : ioField.Standing(!inIsEnemy)) {
        if (!throwers.empty() && isOgre(target))
            shots.push_back({ioField.luck.Pick(throwers), target});
    }
    return shots;
}

// One for each unit of that kind that has soldiers left. Ogres mind nothing but beans.
std::vector<Shot> aim(Field& ioField, bool inIsEnemy, const Missile& inMissile)
{
    if (inMissile.soldierType == BEANS)
        return throwBeans(ioField, inIsEnemy);
    Combatants targets = ioField.Standing(!inIsEnemy);
    // With ogres alone on the other side nothing is left to aim at, and the check for empty
    // targets below keeps Pick from an empty list.
    std::erase_if(targets, isOgre);
    std::vector<Shot> shots;
    for (Combatant* const shooter : ioField.Standing(inIsEnemy)) {
        const std::array types {shooter->member->soldier_type1, shooter->member->soldier_type2,
                                shooter->member->soldier_type3};
        // A unit shoots once, however many soldiers it has left, and each unit picks its target
        // anew.
        for (size_t unit = 0; unit < types.size() && !targets.empty(); ++unit) {
            if (types[unit] == inMissile.soldierType && shooter->soldiers[unit] > 0)
                shots.push_back({shooter, ioField.luck.Pick(targets)});
        }
    }
    return shots;
}

// The game shows no hit on a guard, so only one at whom nobody aims can be one.
void deflect(Field& ioField, std::vector<Shot>& ioShots, OrderedMap<int, VolleyTarget>& outTargets,
             OrderedMap<int, Deflection>& outDeflections)
{
    // There must be at least one shot here, which land makes sure of, since the first one tells
    // the side that is shot at. The list can run empty as guards take from it, hence the check in
    // the loop.
    for (const Combatant* const guard : ioField.Standing(ioShots.front().target->isEnemy)) {
        const bool isAimedAt = Contains(ioShots, guard, &Shot::target) || outTargets.Contains(guard->SerialId());
        if (ioShots.empty() || isAimedAt || !guard->IsUltimate(SwordTypeEnum::Sword)
            || !ioField.luck.Percent(DEFLECT_PERCENT))
            continue;
        // Picking a shot and not a target makes one at whom many aim more likely to be guarded.
        // All shots at him go: of A, A and B, a guard who picks A leaves only B. His empty entry
        // in outTargets also bars him from being a guard himself.
        const Combatant* const target = ioField.luck.Pick(ioShots).target;
        std::erase_if(ioShots, [target](const Shot& shot) { return shot.target == target; });
        outTargets.Set(target->SerialId(), {});
        outDeflections.Set(
            guard->SerialId(),
            {guard->SerialId(), guard->member->party_order, target->SerialId(), target->member->party_order});
    }
}

void land(Field& ioField, std::vector<Shot> inShots, const Missile& inMissile,
          OrderedMap<int, VolleyTarget>& outTargets, OrderedMap<int, Deflection>& outDeflections)
{
    if (inShots.empty())
        return;
    deflect(ioField, inShots, outTargets, outDeflections);
    for (const auto& [shooter, target] : inShots) {
        // This has to be asked before the next line, which creates the entry. The first shot at a
        // target rolls the dodge for all shots of this kind at it, with the speed of that first
        // shooter. Twice as quick a target dodges with 32 percent, the most there is; one half as
        // quick with 8.
        const bool isFirst = !outTargets.Contains(target->SerialId());
        VolleyTarget& entry = outTargets[target->SerialId()];
        if (isFirst)
            entry.is_dodge =
                ioField.luck.Percent(DODGE_PERCENT * std::min(target->Speed() / std::max(shooter->Speed(), 1.0), 2.0));
        if (entry.is_dodge)
            continue;
        if (isFirst)
            entry.def = JsonValue(JsonValue::List());
        const int damage = std::max(1, int(ioField.RollDamage(shooter->MissilePower(), *target) * inMissile.power));
        // This bypasses Strike, so a shot is never critical and adds nothing to damageDealt. A
        // target that an earlier shot brought down still gets an entry, with no losses.
        entry.def.Add(ToJson(target->TakeHit(damage, false)));
    }
}

void settle(Field& ioField, Combatant& ioMember, int inInjuryBefore)
{
    RangedPhase& phase = ioField.record.first_atk;
    // Settle comes first because it may change both health and standing, which IsScratched looks
    // at.
    const int status = ioMember.Settle();
    const bool isScratched = status < BattleData::DEFEATED && Field::IsScratched(ioMember, inInjuryBefore);
    (ioMember.isEnemy ? phase.enemy : phase.party).Set(ioMember.member->party_order, {status, isScratched});
    if (isScratched && ioField.BecomesSerious(ioMember))
        phase.serious.Set(ioMember.SerialId(), true);
}

}

void StrikePreEmptively(Field& ioField)
{
    std::vector<PreEmptiveAttack> attacks;
    for (const bool isEnemy : {false, true}) {
        // The enemy's list is made only after the player's strikes, so those who fell to them
        // don't strike back. IsDecided is asked again for each attacker, as the one before may
        // have beaten the last defender.
        for (Combatant* const attacker : ioField.Standing(isEnemy)) {
            if (ioField.IsDecided() || !attacker->IsUltimate(SwordTypeEnum::LongSword)
                || !ioField.luck.Percent(PRE_EMPTIVE_PERCENT))
                continue;
            PreEmptiveAttack& attack = attacks.emplace_back(attacker->SerialId());
            for (Combatant* const defender : ioField.PickSome(ioField.Standing(!isEnemy), PRE_EMPTIVE_TARGETS)) {
                const Outcome outcome = ioField.Strike(
                    *attacker, *defender,
                    {.power = PRE_EMPTIVE_POWER, .isCritical = ioField.luck.Percent(attacker->CriticalPercent())});
                attack.def.push_back(
                    {outcome.serial_id, outcome.status, outcome.is_damage_effect, outcome.critical, outcome.damage});
            }
        }
    }
    if (!attacks.empty())
        ioField.record.preemptive_attack = std::move(attacks);
}

// Nobody is settled before the last kind has flown: only then does the game show wounds and amulets.
void ShootVolleys(Field& ioField)
{
    // Taken before the first kind flies, so that wounds from several kinds are judged as one.
    // Those already down are included and get a status too.
    std::vector<std::pair<Combatant*, int>> injuriesBefore;
    for (const bool isEnemy : {false, true}) {
        for (Combatant& member : ioField.SideOf(isEnemy))
            injuriesBefore.emplace_back(&member, member.Injury());
    }
    RangedPhase& phase = ioField.record.first_atk;
    for (const Missile& missile : MISSILES) {
        if (ioField.matchup.ground.isWet && missile.volleys == &RangedPhase::gun)
            continue;
        // Both sides aim before either volley lands, so the player's shots don't cost the enemy
        // any of this kind. The losses do count for the next kind, as aim then looks at soldiers
        // and standing again.
        const std::vector<Shot> ofPlayer = aim(ioField, false, missile), ofEnemy = aim(ioField, true, missile);
        Volleys& volleys = phase.*missile.volleys;
        Deflections& deflections = phase.deflect.*missile.deflections;
        // The volleys are filed under the side that is hit, not the one that shoots.
        land(ioField, ofPlayer, missile, volleys.enemy, deflections.enemy);
        land(ioField, ofEnemy, missile, volleys.player, deflections.player);
    }
    for (const auto& [member, injuryBefore] : injuriesBefore)
        settle(ioField, *member, injuryBefore);
}

}
