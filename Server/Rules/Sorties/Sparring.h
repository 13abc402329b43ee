#pragma once

#include "Server/Rules/Sorties/Battles.h"

namespace LocalServer {

// A bout against another castle's party, in which nobody is really hurt.
//     ChallengeToSparring, FightSparring

// Only the bout that was challenged last can be fought.
struct Sparring {
    int party_no = 0; // 0: none waits
    int opponent_no = 0;
    Side opponent;
    OrderedMap<int, int> ranks; // of the bouts that were fought, by opponent; whoever renews the opponents clears it

    RECORD(Sparring, party_no, opponent_no, opponent, ranks)
};

// The opponent may be any player's SideOf: its serial ids are made its own here. Returns what the scouts report.
BattlePracticeScoutApi ChallengeToSparring(Player& ioPlayer, int inPartyNo, int inOpponentNo, Side inOpponent);
BattleRecord FightSparring(Player& ioPlayer, int inFormationId); // and books it

}
