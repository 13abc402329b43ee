#pragma once

#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Server/Battle/BattleRecord.h"
#include "Server/Battle/Formations.h"
#include "Server/Battle/Matchup.h"
#include "Server/Core/Chance.h"

namespace LocalServer {

// A battle while it is fought: how everybody stands, and what a blow does. Each phase writes its part of the record.

class Combatant {
public:
    Combatant(const Fighter& inFighter, bool inIsEnemy, Stance inStance, const Matchup& inMatchup);

    int SerialId() const { return member->serial_id; }
    SwordTypeEnum Type() const { return SwordTypeEnum(member->type); }
    bool IsUltimate(SwordTypeEnum inType) const
    {
        return Type() == inType && member->symbol == int(SwordSymbolEnum::Kiwame);
    }
    bool IsStanding() const { return !m_isDown; }
    int Injury() const { return InjuryAt(hp, member->hp_max); }
    int Status() const; // the same, but defeated or broken when it is down
    int CountSoldiers() const { return soldiers[0] + soldiers[1] + soldiers[2]; }
    bool HasPlace(int inPlace) const // of the line, from 1, also when it has fallen there; a large one has several
    {
        return member->party_order <= inPlace && inPlace < member->party_order + member->size;
    }

    double AttackPower() const;
    double MissilePower() const { return AttackPower() * m_stance.missiles; }
    double Defence() const { return m_stats.def * m_stance.defence; }
    double Speed() const { return m_stats.mobile * m_stance.speed; }
    double Force() const { return m_stats.back * m_stance.force; }
    double CriticalPercent() const;
    double EarnestPercent() const { return m_loyalties; } // that a new wound makes it fight in earnest

    // Its soldiers take most of it, unless it passes them by. Nobody loses more than is left.
    Hit TakeHit(int inDamage, bool inPassesSoldiers);
    int MostItStands() const { return std::max(hp - m_leastHp - 1, 0); } // the most damage that can't beat it
    void Fall() { m_isDown = true; }                                     // with the health that is left
    // After the hits of an attack, or of all volleys: an amulet may save it now. Returns its status for the record.
    int Settle();
    void Heal(int inHp) { hp += inHp; }

    const Member* member;
    bool isEnemy;
    int hp;
    std::array<int, 3> soldiers;
    int fatigue;
    int amulet;
    int position = 0;        // down to -9 as it is driven back
    bool isReplaced = false; // a reserve stands where it fell
    bool isSaved = false;    // by a plain amulet: it stays in the line, but fights no more
    bool isSerious = false, isStunned = false, hasHealed = false;
    int damageDealt = 0;

private:
    Stats m_stats;
    int m_loyalties;
    Stance m_stance;
    int m_leastHp; // at which it is down: 0, or 1 for one that can't break
    bool m_isDown = false;
};

using Combatants = std::vector<Combatant*>;

struct Blow {
    double power = 1; // times the attacker's
    int hits = 1;
    bool passesSoldiers = false;
    bool isCritical = false;
    bool beatsNobody = false;
};

class Field {
public:
    Field(const Matchup& inMatchup, uint64_t inSeed);

    std::span<Combatant> SideOf(bool inIsEnemy) { return inIsEnemy ? m_enemy : m_player; }
    Combatants Standing(bool inIsEnemy);
    bool IsDecided() { return Standing(false).empty() || Standing(true).empty(); }
    // The same, once no reserves are left to come.
    bool IsOver() { return Standing(false).empty() || (Standing(true).empty() && m_nextReserve == m_reserves.size()); }
    Combatants PickSome(Combatants inAmong, size_t inMost); // in the order of the party

    int RollDamage(double inAttackPower, const Combatant& inDefender);
    // Deals the hits, settles the defender, and tells all that.
    Outcome Strike(Combatant& ioAttacker, Combatant& ioDefender, const Blow& inBlow);
    // Whether a sword of the player that had that injury before shows a new, worse wound.
    static bool IsScratched(const Combatant& inDefender, int inInjuryBefore);
    // Such a wound may make it fight in earnest.
    bool BecomesSerious(Combatant& ioDefender);
    // Where everybody stands after an attack.
    void WritePositions(Attack& outAttack);

    // In a defence, as a turn begins: who comes, in the order of the reserves, to the places of the fallen. A large
    // enemy waits for some that lie side by side, and those behind him with him; he alone also stands beside a small
    // squad.
    void SendReserves(BattleBattleApi::RBattle& outTurn);

    const Matchup& matchup;
    Chance luck;
    BattleRecord record;

private:
    std::vector<int> placesFor(int inSize) const; // the first that lie side by side, or none

    std::vector<Combatant> m_player, m_enemy;
    std::vector<Fighter> m_reserves;
    size_t m_nextReserve = 0;
};

// The phases, in their order.
void FireWaterGuns(Field& ioField); // where the matchup has them
void StrikePreEmptively(Field& ioField);
void ShootVolleys(Field& ioField);
void FightInCloseCombat(Field& ioField);

}
