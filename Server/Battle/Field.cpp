/*
 * Keeps the state of a battle and works out what a blow does to it. A Combatant copies health,
 * soldiers, fatigue and amulet from its Member and changes only the copies, so the Member still
 * tells how it came. A phase asks Field who stands and lets Strike roll and split the damage;
 * TakeHit deals it, and Settle then decides on amulets and gives the status for the record. All
 * rolls draw on the one luck, so another order of rolls gives another battle for the same seed.
 */
#include "Server/Battle/Field.h"

#include "Server/Rules/Inventory.h"

namespace LocalServer {

namespace {

constexpr double SERIOUS_POWER = 1.35, CRITICAL_POWER = 1.6, HINDERED_POWER = 0.75, NIMBLE_POWER = 1.7;
constexpr SwordTypeEnum SMALL_BLADES[] {SwordTypeEnum::Dagger, SwordTypeEnum::ShortSword};
constexpr double ENEMY_CRITICAL_PERCENT = 5;
constexpr int UNSHIELDED_PERCENT = 34;
constexpr int RESERVE_POSITION = -3; // they come running from behind

// High fatigue means a fresh sword here. A value just on a bound falls to the step beneath it:
// exactly FATIGUE_NORMAL gives 1, not 1.15.
double spiritOf(int inFatigue)
{
    if (inFatigue > SwordData::FATIGUE_NORMAL)
        return 1.15;
    return inFatigue > SwordData::FATIGUE_ORANGE ? 1 : inFatigue > SwordData::FATIGUE_RED ? 0.8 : 0.6;
}

}

// A sword breaks only if it was sent into this battle gravely wounded.
Combatant::Combatant(const Fighter& inFighter, bool inIsEnemy, Stance inStance, const Matchup& inMatchup)
    : member(&inFighter.member), isEnemy(inIsEnemy), hp(member->hp),
      soldiers {member->soldier1, member->soldier2, member->soldier3}, fatigue(member->fatigue),
      amulet(member->item_id.value_or(0)), m_stats(inFighter.stats),
      m_loyalties(member->loyalties + inFighter.loyalties), m_stance(inStance)
{
    // Injury() works here because member and hp are initialised before the body runs. A player's
    // sword that comes with a lesser wound can't go below 1 health, so it ends defeated and not
    // broken.
    const bool canFall =
        !inMatchup.isSparring && !inFighter.is_spared && (inIsEnemy || Injury() == BattleData::SERIOUS_INJURY);
    m_leastHp = canFall ? 0 : 1;

    const Ground& ground = inMatchup.ground;
    // The stats already contain the horse, so the useless part is taken off: at 30 percent, a
    // horse that gives 10 loses 10 * 70 / 100 = 7 and leaves 3.
    for (int Stats::* const value : {&Stats::atk, &Stats::def, &Stats::mobile, &Stats::back})
        m_stats.*value -= inFighter.horse.*value * (100 - ground.horsePercent) / 100;
    if (IsHindered(Type(), ground))
        m_stance.attack *= HINDERED_POWER;
    if (ground.favoursSmallBlades && Contains(SMALL_BLADES, Type()) && !isEnemy) { // or the nights would be too hard
        m_stance.attack *= NIMBLE_POWER;
        m_stance.defence *= NIMBLE_POWER;
    }
}

int InjuryAt(int inHp, int inHpMax)
{
    const float share = float(inHp) / float(inHpMax);
    if (share >= SwordData::MINOR_INJURY_PERCENTAGE)
        return BattleData::NOTHING;
    if (share >= SwordData::MEDIUM_INJURY_PERCENTAGE)
        return BattleData::MINOR_INJURY;
    if (share >= SwordData::SERIOUS_INJURY_PERCENTAGE)
        return BattleData::MEDIUM_INJURY;
    return inHp > 0 ? BattleData::SERIOUS_INJURY : BattleData::DEFEATED;
}

int Combatant::Status() const { return !m_isDown ? Injury() : hp > 0 ? BattleData::DEFEATED : BattleData::DEATH; }

double Combatant::AttackPower() const
{
    return m_stats.atk * m_stance.attack * spiritOf(fatigue) * (isSerious ? SERIOUS_POWER : 1);
}

double Combatant::CriticalPercent() const
{
    return std::max(m_loyalties / 4.0, ENEMY_CRITICAL_PERCENT) * m_stance.critical;
}

// The fullest unit takes each point, so that none is lost before all are nearly spent.
Hit Combatant::TakeHit(int inDamage, bool inPassesSoldiers)
{
    std::array<int, 3> lost {};
    // Of 50 damage, 17 passes the soldiers and up to 33 falls on them; if only 10 are left, the
    // sword takes the other 40. One already down loses neither soldiers nor health, so later hits
    // on it come out as zeros.
    const int unshielded = inPassesSoldiers || m_isDown ? inDamage : inDamage * UNSHIELDED_PERCENT / 100;
    for (; inDamage > unshielded && CountSoldiers() > 0; --inDamage) {
        const auto fullest = std::ranges::max_element(soldiers);
        --*fullest;
        ++lost[size_t(fullest - soldiers.begin())];
    }
    const int wound = m_isDown ? 0 : std::min(inDamage, hp - m_leastHp);
    hp -= wound;
    // The damage is checked for one that is already at its least health: a hit its soldiers took
    // whole must not bring it down.
    m_isDown = m_isDown || (inDamage > 0 && hp == m_leastHp);
    return {wound, lost[0], lost[1], lost[2]};
}

// An amulet is used up only by one that is down with no health left. A gold one puts it back on
// its feet with hp_max, another leaves it down with 1 health and isSaved set. Either way its least
// health becomes 1, so it can't break later. A second call for one that was saved and is still
// down gives DEFEATED.
int Combatant::Settle()
{
    if (!m_isDown)
        return Injury();
    isStunned = false;
    isSerious = isSerious && hp > 0;
    if (hp > 0 || amulet == 0)
        return Status();

    m_leastHp = 1;
    isSaved = m_isDown = std::exchange(amulet, 0) != Item::GOLD_AMULET;
    hp = m_isDown ? 1 : member->hp_max;
    return m_isDown ? BattleData::PROTECTIVE_AMULET : BattleData::RESURRECTING_AMULET;
}

// Combatants point to their members: those of both sides lie in inMatchup, which must outlive the
// field, those of the reserves in m_reserves, which must not grow or shrink afterwards.
Field::Field(const Matchup& inMatchup, uint64_t inSeed) : matchup(inMatchup), luck {inSeed}
{
    const int playerFormation = inMatchup.player.formation_id, enemyFormation = inMatchup.enemy.formation_id;
    for (const Fighter& fighter : inMatchup.player.fighters)
        m_player.emplace_back(fighter, false, StanceOf(playerFormation, enemyFormation), inMatchup);
    if (inMatchup.defence)
        m_reserves = inMatchup.defence->reserves;
    m_enemy.reserve(inMatchup.enemy.fighters.size() + m_reserves.size()); // so that nobody moves as others join
    for (const Fighter& fighter : inMatchup.enemy.fighters)
        m_enemy.emplace_back(fighter, true, StanceOf(enemyFormation, playerFormation), inMatchup);
}

Combatants Field::Standing(bool inIsEnemy)
{
    Combatants standing;
    for (Combatant& one : SideOf(inIsEnemy)) {
        if (one.IsStanding())
            standing.push_back(&one);
    }
    return standing;
}

Combatants Field::PickSome(Combatants inAmong, size_t inMost)
{
    while (inAmong.size() > inMost)
        inAmong.erase(inAmong.begin() + luck.Between(0, int(inAmong.size()) - 1));
    return inAmong;
}

// Between equals a blow does two fifths of its power; against a far better defence next to nothing.
int Field::RollDamage(double inAttackPower, const Combatant& inDefender)
{
    // With attack and defence both 100 the share is 0.5 and the blow about 40 before luck; against
    // a defence of 300 it is 0.25 and about 10. The bound of 1 prevents a division by zero.
    const double share = inAttackPower / std::max(inAttackPower + inDefender.Defence(), 1.0);
    return std::max(1, int(1.6 * inAttackPower * share * share * (0.85 + 0.3 * luck.Fraction())));
}

Outcome Field::Strike(Combatant& ioAttacker, Combatant& ioDefender, const Blow& inBlow)
{
    const int injuryBefore = ioDefender.Injury();
    const double power = inBlow.power * (inBlow.isCritical ? CRITICAL_POWER : 1);
    // The total is at least the number of hits, so that each does 1 or more. The cap of
    // beatsNobody comes after that and may bring it down to 0.
    int left = std::max(inBlow.hits, int(RollDamage(ioAttacker.AttackPower(), ioDefender) * power));
    if (inBlow.beatsNobody)
        left = std::min(left, ioDefender.MostItStands());

    Outcome outcome {.party_order = ioDefender.member->party_order,
                     .serial_id = ioDefender.SerialId(),
                     .critical = inBlow.isCritical};
    // Dividing what is left by the hits still to come loses nothing to rounding: 10 over 3 hits
    // gives 3, 3 and 4.
    for (int hits = inBlow.hits; hits > 0; --hits) {
        const Hit& hit = outcome.damage.emplace_back(ioDefender.TakeHit(left / hits, inBlow.passesSoldiers));
        ioAttacker.damageDealt += hit.sword + hit.soldier1 + hit.soldier2 + hit.soldier3;
        left -= left / hits;
    }
    outcome.status = ioDefender.Settle();
    outcome.is_damage_effect = outcome.status < BattleData::DEFEATED && IsScratched(ioDefender, injuryBefore);
    return outcome;
}

bool Field::IsScratched(const Combatant& inDefender, int inInjuryBefore)
{
    return !inDefender.isEnemy && inDefender.IsStanding()
        && inDefender.Injury() > std::max(inInjuryBefore, BattleData::MINOR_INJURY);
}

bool Field::BecomesSerious(Combatant& ioDefender)
{
    if (ioDefender.isSerious || !luck.Percent(ioDefender.EarnestPercent()))
        return false;
    return ioDefender.isSerious = true;
}

void Field::WritePositions(Attack& outAttack)
{
    for (const bool isEnemy : {false, true}) {
        for (const Combatant& one : SideOf(isEnemy)) {
            const bool isInLine = one.IsStanding() || one.isSaved;
            // A reserve can have the same party_order as the one it replaced, so the fallen one
            // must not write its own position there.
            if (!one.isReplaced)
                (isEnemy ? outAttack.enemy : outAttack.player)
                    .Set(one.member->party_order, isInLine ? one.position : BattleData::THUMBNAIL_POS_DEATH);
        }
    }
}

void Field::SendReserves(BattleBattleApi::RBattle& outTurn)
{
    BattleBattleApi::RBattle::RReplenishments arrivals;
    for (; m_nextReserve < m_reserves.size(); ++m_nextReserve) {
        Member& reserve = m_reserves[m_nextReserve].member;
        const std::vector<int> places = placesFor(reserve.size);
        if (places.empty())
            break;
        for (const int place : places) {
            for (Combatant& one : m_enemy)
                one.isReplaced |= one.HasPlace(place);
            arrivals.party.Set(place, {}); // cleared, for one who takes more than one
        }
        reserve.party_order = places.front();
        m_enemy
            .emplace_back(m_reserves[m_nextReserve], true,
                          StanceOf(matchup.enemy.formation_id, matchup.player.formation_id), matchup)
            .position = RESERVE_POSITION;
        arrivals.party.Set(places.front(), reserve);
        arrivals.position.Set(places.front(), RESERVE_POSITION);
    }
    if (!arrivals.party.IsEmpty())
        outTurn.replenishments = std::move(arrivals);
}

std::vector<int> Field::placesFor(int inSize) const
{
    std::vector<int> places;
    for (int place = 1; place <= Party::SIZE && int(places.size()) < inSize; ++place) {
        // A place is new if nobody, standing or fallen, has had it. A place that won't do empties
        // the list, which keeps it an unbroken run: for size 2, with 1, 3 and 4 fallen and 2
        // standing, 1 is dropped again at 2, and the result is 3 and 4.
        bool isNew = true, isTaken = false;
        for (const Combatant& one : m_enemy) {
            isNew = isNew && !one.HasPlace(place);
            isTaken = isTaken || (one.HasPlace(place) && one.IsStanding());
        }
        if (isTaken || (isNew && inSize == 1))
            places.clear();
        else
            places.push_back(place);
    }
    return int(places.size()) == inSize ? places : std::vector<int>();
}

}
