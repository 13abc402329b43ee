/*
 * Fights the turns of close combat and writes each into the battle's record. A turn brings in
 * reserves, draws an order by speed and gives one Action to each attacker in it who still stands.
 * An Action tries healing, a duel and a strike with two swords before it falls back on a plain
 * attack. In a defence the whole party may strike together before all that, and a helper from
 * another party strikes after it. The functions share the Field, which holds the fighters, the
 * luck and the record.
 */
#include "Server/Battle/Field.h"

namespace LocalServer {

// Turn by turn everybody who stands acts once, the quick ones first.

namespace {

using SwordType = SwordTypeEnum;

constexpr int TURNS = 3;
constexpr double ULTIMATE_PERCENT = 35, PARRY_PERCENT = 35, STUN_PERCENT = 55, TWO_SWORDS_PERCENT = 16;
constexpr double DUEL_PERCENT = 15, BOSS_DUEL_PERCENT = 45;
constexpr int HEALING_FATIGUE = 10, HEALING_PERCENT = 25;
constexpr int FARTHEST_BACK = -9, ADVANCE = 2;
constexpr double EQUAL_PUSH = 2, MOST_PUSH = 4, POWER_OF_PUSH = 0.1;
constexpr size_t ATTACKS_IN_DEFENCE = 3; // of each side in a turn: nobody would watch them all for so long
constexpr double HELPER_POWER = 1.2;
constexpr double COMPANION_PERCENT = 60, COMPANION_POWER = 0.5;

// How a type of sword fights.
struct Style {
    // The most defenders that are picked; each of them gets the whole blow.
    size_t targets = 1;
    Blow blow;
};

// A stroke at many is weaker for each of them: a large sword hits up to three with a power of
// 0.45, a dagger one with 1.1.
Style styleOf(SwordType inType)
{
    switch (inType) {
    case SwordType::Dagger:
        return {1, {.power = 1.1, .hits = 3}};
    case SwordType::ShortSword:
        return {1, {.power = 1.05, .hits = 2}};
    case SwordType::LargeSword:
    case SwordType::LargeSwordOgre:
        return {3, {.power = 0.45}};
    case SwordType::Spear:
        return {1, {.power = 0.9, .passesSoldiers = true}};
    case SwordType::Halberd:
        return {Party::SIZE, {.power = 0.36}};
    default:
        return {};
    }
}

// The pair counts whichever of the two is acting.
bool canPair(SwordType inFirst, SwordType inSecond)
{
    return (inFirst == SwordType::Sword && inSecond == SwordType::ShortSword)
        || (inFirst == SwordType::ShortSword && inSecond == SwordType::Sword);
}

// One fighter's action.
class Action {
public:
    Action(Field& ioField, Combatant& ioAttacker) : m_field(ioField), m_luck(ioField.luck), m_attacker(ioAttacker) { }

    Attack Take()
    {
        m_attack.atk = m_attacker.SerialId();
        // A stunned fighter loses this action, and the stun ends with it. His attack is still
        // recorded, without defenders.
        const bool comesToItself = std::exchange(m_attacker.isStunned, false);
        // The first that returns true is the whole action. Those that return false have written
        // nothing to the record.
        if (!comesToItself && !tryHealing() && !tryDuel() && !tryTwoSwords())
            attack();
        // Read after the action, since healing takes from it.
        m_attack.attacker_fatigue = m_attacker.fatigue;
        m_attack.attack_times = 1;
        m_field.WritePositions(m_attack);
        if (m_attack.one_on_one)
            foes().front()->Fall(); // the game shows the duel after the blow, and then who is driven off
        return m_attack;
    }

private:
    Combatants friends() const { return m_field.Standing(m_attacker.isEnemy); }
    Combatants foes() const { return m_field.Standing(!m_attacker.isEnemy); }

    bool tryHealing()
    {
        const auto isBadlyHurt = [](const Combatant* one) { return one->Injury() >= BattleData::MEDIUM_INJURY; };
        // Only the player's side heals, and a fighter does so once: nothing here clears hasHealed.
        // One badly hurt friend is enough to start it, but then everybody who stands and lacks
        // health gets some.
        if (m_attacker.Type() != SwordType::Tsurugi || m_attacker.isEnemy || m_attacker.hasHealed
            || m_attacker.fatigue < HEALING_FATIGUE || std::ranges::none_of(friends(), isBadlyHurt))
            return false;
        m_attack.is_skill = m_attacker.hasHealed = true;
        m_attacker.fatigue -= HEALING_FATIGUE;
        for (Combatant* const one : friends()) {
            // A quarter of the full health, but never above it. With 50 at most, a fighter at 30
            // gains 12 and one at 45 gains 5.
            const int gain = std::min(one->member->hp_max - one->hp, one->member->hp_max * HEALING_PERCENT / 100);
            if (gain <= 0)
                continue;
            one->Heal(gain);
            // Healing is recorded as damage below zero: a gain of 12 becomes -12.
            m_attack.def.push_back({.party_order = one->member->party_order,
                                    .serial_id = one->SerialId(),
                                    .damage = {{.sword = -gain}},
                                    .status = one->Status()});
        }
        return true;
    }

    // Between the leaders, when the loser is the last of his side. The player's must have been wounded. A defence has
    // no last enemy.
    bool tryDuel()
    {
        const Combatant& own = m_field.SideOf(false).front();
        const Combatant& other = m_field.SideOf(true).front();
        const bool isRipe = !m_field.matchup.defence && m_attacker.member->is_leader && foes().size() == 1
            && foes().front()->member->is_leader && own.Injury() > BattleData::NOTHING;
        // The roll comes last, so luck is drawn only for a duel that could take place.
        if (!isRipe || !m_luck.Percent(m_field.matchup.isBoss ? BOSS_DUEL_PERCENT : DUEL_PERCENT))
            return false;
        m_attack.one_on_one = true;
        // The loser must still be standing after this blow, because Take looks for him among the
        // foes to make him fall.
        strike(*foes().front(), {.beatsNobody = true});
        // Whoever attacks wins the duel, so the result is 1 for the player's leader and 0 for the
        // enemy's.
        m_field.record.one_on_one = JsonValue(JsonValue::Members {
            {"player", own.SerialId()}, {"enemy", other.SerialId()}, {"result", m_attacker.isEnemy ? 0 : 1}});
        return true;
    }

    bool tryTwoSwords()
    {
        Combatants partners = friends();
        // The attacker is among his friends too, but drops out here, since canPair wants two
        // different types.
        std::erase_if(partners, [this](const Combatant* one) {
            return one->isStunned || !canPair(m_attacker.Type(), one->Type());
        });
        if (m_attacker.isEnemy || partners.empty() || !m_luck.Percent(TWO_SWORDS_PERCENT))
            return false;
        // The partner is only named in the record, and doesn't lose his own action by it.
        m_attack.double_ = m_luck.Pick(partners)->SerialId();
        strike(*m_luck.Pick(foes()), {.power = 2.2, .hits = 2});
        return true;
    }

    void attack()
    {
        auto [targets, blow] = styleOf(m_attacker.Type());
        if (m_attacker.IsUltimate(m_attacker.Type()) && m_luck.Percent(ULTIMATE_PERCENT))
            makeUltimate(blow);
        // Rolled once for the stroke, so it is critical for all its targets or for none.
        blow.isCritical = m_luck.Percent(m_attacker.CriticalPercent());
        const auto defenders = m_field.PickSome(foes(), targets);
        // The search ends at the first who parries, so one parry at most is recorded, and nobody
        // is struck.
        if (std::ranges::any_of(defenders, [this](const Combatant* defender) { return tryParry(*defender); }))
            return; // he stops the stroke for all whom it was meant for
        for (Combatant* const defender : defenders)
            strike(*defender, blow);
    }

    // The other ultimate forms show their arts elsewhere: before the volleys, in them, and when they are attacked.
    void makeUltimate(Blow& ioBlow)
    {
        // The ultimate large sword comes to 0.45 * 1.7 = 0.765 for each target, the spear to 0.9 *
        // 2 = 1.8 with three hits. The halberd gains no power: strike reads its flag and rolls the
        // stun for each defender.
        if (m_attacker.Type() == SwordType::LargeSword) {
            m_attack.is_magnification_damage = true;
            ioBlow.power *= 1.7;
        } else if (m_attacker.Type() == SwordType::Spear) {
            m_attack.is_skill_attack_times_change = true;
            ioBlow.power *= 2;
            ioBlow.hits = 3;
        } else if (m_attacker.Type() == SwordType::Halberd) {
            m_attack.is_stun_attack = true;
        }
    }

    bool tryParry(const Combatant& inDefender)
    {
        // A halberd can't be parried, and a stunned defender can't parry.
        if (!inDefender.IsUltimate(SwordType::ShortSword) || inDefender.isStunned
            || m_attacker.Type() == SwordType::Halberd || !m_luck.Percent(PARRY_PERCENT))
            return false;
        m_attack.def.push_back({.party_order = inDefender.member->party_order,
                                .serial_id = inDefender.SerialId(),
                                .status = inDefender.Status(),
                                .is_parry = true});
        return true;
    }

    // The more force stands behind a blow, the harder it hits, and the further it drives the defender back.
    void strike(Combatant& ioDefender, Blow inBlow)
    {
        // Equal forces give a push of 2 and leave the power as it is. Twice the defender's force
        // gives 4 and a factor of 1.2, half of it gives 1 and 0.9, and the clamp lets nothing go
        // beyond these. The defender's force counts as 1 at least, which also rules out a division
        // by zero.
        const double push =
            std::clamp(EQUAL_PUSH * m_attacker.Force() / std::max(ioDefender.Force(), 1.0), 1.0, MOST_PUSH);
        inBlow.power *= 1 + POWER_OF_PUSH * (push - EQUAL_PUSH);
        Outcome& outcome = m_attack.def.emplace_back(m_field.Strike(m_attacker, ioDefender, inBlow));
        if (outcome.is_damage_effect && m_field.BecomesSerious(ioDefender))
            outcome.serious = {ioDefender.SerialId()};
        // Rolled after the blow, because a defender who was beaten by it is not stunned any more.
        if (m_attack.is_stun_attack && outcome.status < BattleData::DEFEATED && m_luck.Percent(STUN_PERCENT))
            ioDefender.isStunned = true;
        // Tells whether he is stunned now, so a stun from an earlier blow is recorded here too.
        outcome.condition = ioDefender.isStunned ? SwordData::CONDITION_STUN : SwordData::CONDITION_NONE;

        // The push loses its fraction, so 2.7 moves him by 2. From -8 a push of 4 ends at -9, the
        // limit.
        ioDefender.position = std::max(ioDefender.position - int(push), FARTHEST_BACK);
        // Done for each defender: a stroke at three takes the attacker forward by up to 6.
        m_attacker.position = std::min(m_attacker.position + ADVANCE, BattleData::THUMBNAIL_POS_DEFAULT);
    }

    Field& m_field;
    Chance& m_luck;
    Combatant& m_attacker;
    Attack m_attack;
};

Combatants orderOfTurn(Field& ioField)
{
    // A multimap, because two fighters of the same speed must both keep their place.
    std::multimap<double, Combatant*, std::greater<>> bySpeed;
    const size_t most = ioField.matchup.defence ? ATTACKS_IN_DEFENCE : Party::SIZE;
    for (const bool isEnemy : {false, true}) {
        // Luck shifts the order a little: with a fraction between 0 and 1, a speed of 10 counts as
        // 8 to 12, and may fall behind a 9.
        for (Combatant* const one : ioField.PickSome(ioField.Standing(isEnemy), most))
            bySpeed.emplace(one->Speed() * (0.8 + 0.4 * ioField.luck.Fraction()), one);
    }
    Combatants order;
    for (const auto& [speed, one] : bySpeed)
        order.push_back(one);
    return order;
}

// ---- In a defence.

// Together they strike at everybody who stands before them.
void strikeTogether(Field& ioField, std::vector<Attack>& outAttacks)
{
    const Combatants party = ioField.Standing(false), enemies = ioField.Standing(true);
    Attack attack {.atk = party.front()->SerialId(), .attack_times = 1, .is_companion = true};
    attack.attacker_fatigue = party.front()->fatigue;
    // The first of the party strikes for all, with a power that grows with their number: five give
    // 0.5 * 5 = 2.5 against each enemy. This doesn't go through Action, so nobody is pushed back
    // or stunned.
    for (Combatant* const enemy : enemies)
        attack.def.push_back(ioField.Strike(*party.front(), *enemy, {.power = COMPANION_POWER * double(party.size())}));
    ioField.WritePositions(attack);
    outAttacks.push_back(std::move(attack));
}

// It takes all of them, and an enemy who is worth it.
bool willStrikeTogether(Field& ioField)
{
    const Combatants enemies = ioField.Standing(true);
    // Nobody on the player's side may have fallen or be stunned. The roll is made only when the
    // rest holds.
    return ioField.Standing(false).size() == ioField.SideOf(false).size()
        && std::ranges::any_of(enemies, [](const Combatant* one) { return one->member->size > 1; })
        && std::ranges::none_of(ioField.SideOf(false), &Combatant::isStunned)
        && ioField.luck.Percent(COMPANION_PERCENT);
}

// The record names a member of the party beside the one who comes from another.
void strikeForParty(Field& ioField, std::vector<Attack>& outAttacks)
{
    // Reads the defence without a check, so it may be called only when there is one.
    const std::vector<DefensiveBattle::Helper>& helpers = ioField.matchup.defence->helpers;
    Combatants party = ioField.Standing(false);
    std::erase_if(party, [](const Combatant* one) { return one->isStunned; });
    if (helpers.empty() || party.empty())
        return;
    const DefensiveBattle::Helper& helper = ioField.luck.Pick(helpers);
    // The helper is built anew for each blow and is gone after it, so nothing he goes through
    // lasts into the next turn.
    Combatant attacker(helper.fighter, false, {}, ioField.matchup);
    Attack attack {.atk = party.front()->SerialId(),
                   .attacker_fatigue = party.front()->fatigue,
                   .attack_times = 1,
                   .support = RSupportSword {.party_no = helper.party_no,
                                             .serial_id = attacker.SerialId(),
                                             .sword_id = helper.fighter.member.sword_id,
                                             .status = attacker.Status()}};
    // Somebody must be standing there to be picked; the caller asks IsDecided before it comes
    // here.
    Combatant& target = *ioField.luck.Pick(ioField.Standing(true));
    const bool isCritical = ioField.luck.Percent(attacker.CriticalPercent());
    attack.def.push_back(ioField.Strike(attacker, target, {.power = HELPER_POWER, .isCritical = isCritical}));
    ioField.WritePositions(attack);
    outAttacks.push_back(std::move(attack));
}

}

void FightInCloseCombat(Field& ioField)
{
    const bool isDefence = ioField.matchup.defence.has_value();
    const int turns = isDefence ? ioField.matchup.defence->turns : TURNS;
    for (int turnNum = 1; turnNum <= turns && !ioField.IsOver(); ++turnNum) {
        BattleBattleApi::RBattle turn {.turn_num = turnNum};
        // Before the order is drawn, so that those who come in can act in this same turn.
        ioField.SendReserves(turn);
        // An extra blow: the members of the party still have their own actions afterwards.
        if (isDefence && willStrikeTogether(ioField))
            strikeTogether(ioField, turn.attacks);
        for (Combatant* const attacker : orderOfTurn(ioField)) {
            // The order was drawn at the start of the turn, and a fighter in it may have fallen
            // since.
            if (attacker->IsStanding() && !ioField.IsDecided())
                turn.attacks.push_back(Action(ioField, *attacker).Take());
        }
        if (isDefence && !ioField.IsDecided())
            strikeForParty(ioField, turn.attacks);
        ioField.record.battle.push_back(std::move(turn));
    }
}

}
