#pragma once

#include "Server/Battle/Fight.h"
#include "Server/Core/Player.h"

namespace LocalServer {

// Between a player's castle and a battle: who goes in, and what comes of it.

// A party as it stands now, without those who sit out. Its leader and the secretary never break.
Side SideOf(Player& ioPlayer, int inPartyNo, int inFormationId, const std::vector<int>& inSittingOut = {});

struct Stakes {
    int partyNo = 0;
    int swordExp = 0;     // for an ordinary member and a fair victory
    bool ranksExp = true; // false: that much, whatever the battle's rank
    int playerExp = 0;
    int expRate = 100;      // in percent
    bool isForReal = true;  // wounds, fallen soldiers and fatigue stay
    bool paysLater = false; // the record tells the experience of swords and player; see below
};

// Books a battle that the party has fought, and adds to its record all that depends on the player.
void BookBattle(Player& ioPlayer, const Stakes& inStakes, BattleRecord& ioBattle);

// Pays what one such battle has told, and writes the side as it is then.
void PayBattle(Player& ioPlayer, BattleBattleApi::RResult::RPlayer& ioSide);
// What a sword has earned in several of them.
RSettleUpSlot SettleMember(Player& ioPlayer, Sword& ioSword, int inExp, int inBonusExp,
                           std::vector<REvolution>& outEvolutions);

// On the way: its units have all their soldiers again, even those that had lost the last one.
void RefillSoldiers(Player& ioPlayer, const Sword& inSword);

// Whether the leader or the secretary is so badly hurt that the game sends the party home.
bool MustGoHome(const Player& inPlayer, const BattleBattleApi& inBattle);
// The same of the leader alone: in some events nobody else ends the sortie.
bool IsLeaderDown(const BattleBattleApi& inBattle);      // as the battle has left him
bool IsLeaderBadlyHurt(Player& ioPlayer, int inPartyNo); // as he is now, perhaps healed since
bool IsAnyBadlyHurt(Player& ioPlayer, int inPartyNo);

}
