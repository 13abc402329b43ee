#pragma once

#include "Scripts/Records/Sorties/ControllerBattle.h"
#include "Server/Core/Common.h"
#include "Server/Rules/Army.h"

namespace Morvek {
enum class SwordTypeEnum;
}

namespace LocalServer {

// Who fights, and by which rules. It holds all that a battle depends on, but for luck.

using Member = ControllerBattle::RPlayerBase::RParty;

// The enemies at whom beans are thrown.
constexpr int FIRST_OGRE = 120001, LAST_OGRE = 120003;

struct Fighter {
    Member member;          // as the record shows it when the battle begins
    Stats stats;            // with all that it wears
    int loyalties = 0;      // that its relic adds to the member's own
    Stats horse;            // what of that its horse gives
    bool is_spared = false; // it retires, where another would break

    RECORD(Fighter, member, stats, loyalties, horse, is_spared)
};

struct Side {
    int formation_id = 1;
    std::string name, party_name;
    int level = 1;
    std::vector<Fighter> fighters; // the first leads

    RECORD(Side, formation_id, name, party_name, level, fighters)
};

// What the place does to those who fight there.
struct Ground {
    bool favoursSmallBlades = false; // under a roof, or in the dark
    bool isWet = false;              // no gun fires
    int horsePercent = 100;          // how much of use a horse is
};

// Whether there is too little room for his blade, or too little light.
bool IsHindered(SwordTypeEnum inType, const Ground& inGround);

// More enemies come than find room, and the party has to hold out for a number of turns.
struct DefensiveBattle {
    struct Helper {
        int party_no = 0;
        Fighter fighter;
    };

    int turns = 0;
    std::vector<Fighter> reserves; // of the enemy: they take the places of the fallen
    std::vector<Helper> helpers;   // from other parties: one of them strikes in each turn
};

struct Matchup {
    Side player, enemy;
    bool isSparring = false; // everybody is spared
    bool isBoss = false;
    Ground ground;
    int waterTurns = 0; // in which both sides fire water guns before the battle
    std::optional<DefensiveBattle> defence;
};

// The injury of a sword by its health alone, as the game shows it.
int InjuryAt(int inHp, int inHpMax);
// Puts a fighter at the end of the side.
void Enlist(Side& ioSide, Fighter inFighter);
// As a record shows it.
ControllerBattle::RPlayerBase SideRecord(const Side& inSide);
// Into a slot from 1 to 4.
void GiveSoldiers(Member& ioMember, int inSlot, int inSerialId, int inEquipId, int inSoldiers);

}
