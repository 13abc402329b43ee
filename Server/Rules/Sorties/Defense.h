#pragma once

#include "Server/Core/Chance.h"
#include "Server/Rules/Sorties/BoardPlan.h"

// The defence of a survey's fort: bases that the party holds, enemies who come for them, and the cannons behind those.
// Enough fallen enemies open the road to the cannons; the last cannon ends it, and opens the way out.
//     Defense defense = BeginDefense(board, rules);
//     NextSquares ..., RouteTo, BeatEnemyAt ..., and when no move is left: PlayEnemyTurn
namespace LocalServer {

struct DefenseRules {
    int movesBetweenTurns = 3;
    int enemiesToBeat = 4;
    int enemiesAtFirst = 2;
    int enemiesAtMost = 3;
    int steps = 2; // of an enemy in one turn
    int shotPercent = 35;
};

// What the enemies have done, as long as the game is still showing it. A battle may come in between.
struct EnemyTurn {
    OrderedMap<int, int> before; // where they stood who have moved,
    OrderedMap<int, int> moves;  // and where they went; both by number
    OrderedMap<int, int> newcomers;
    int cannon = 0, target = 0; // 0: no shot
    int attacker = 0;           // who has come onto the party's square
    std::vector<int> lost;      // bases

    RECORD(EnemyTurn, before, moves, newcomers, cannon, target, attacker, lost)
};

struct Defense {
    enum Status { Siege = 1, Sally = 2, Won = 3 }; // which roads are open

    int status = Siege;
    std::vector<int> bases, cannons;
    std::vector<int> shelled;     // squares where a shell has brought enemies
    OrderedMap<int, int> enemies; // by number, the squares where they stand
    int last_number = 0;
    int beaten = 0;
    int moves_left = 0;
    Maybe<EnemyTurn> turn;

    bool IsLost() const { return bases.empty(); }
    bool HasEnemyOn(int inSquareId) const; // one who moves
    bool IsHostile(int inSquareId) const;  // or any other

    RECORD(Defense, status, bases, cannons, shelled, enemies, last_number, beaten, moves_left, turn)
};

Defense BeginDefense(const BoardPlan& inBoard, const DefenseRules& inRules);

// One move leads to a neighbour, or along bases, resting places and the road between them as far as no enemy stands
// there. The route is without the square that it begins on.
std::vector<int> NextSquares(const BoardPlan& inBoard, const Defense& inDefense, int inFrom);
std::vector<int> RouteTo(const BoardPlan& inBoard, const Defense& inDefense, int inFrom, int inTo);

// Whoever stood there has been beaten.
void BeatEnemyAt(Defense& ioDefense, const DefenseRules& inRules, int inSquareId);
// Into ioDefense.turn.
void PlayEnemyTurn(const BoardPlan& inBoard, const DefenseRules& inRules, Defense& ioDefense, int inPartySquareId,
                   Chance& ioLuck);

// How the game describes the board until it has shown the enemies' turn: with the bases that fall in it, and without
// those who move or come, whom it brings itself.
Defense BeforeTurn(Defense inDefense);

// What a square is now, as BattleData numbers it.
int CategoryNow(const BoardPlan::Square& inSquare, const Defense& inDefense);

}
