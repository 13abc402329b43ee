/*
 * Names the ranks of a battle, numbered from Duel at 1 to Lose at 6.
 */
#pragma once

namespace Morvek {

class BattleData {
public:
    enum class Rank { Duel = 1, S, A, B, C, Lose };
};

}
