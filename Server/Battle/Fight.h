#pragma once

#include "Server/Battle/BattleRecord.h"
#include "Server/Battle/Matchup.h"

namespace LocalServer {

// A whole battle: the same matchup and seed give the same record. Its result tells the rank, the best sword and how
// everybody ends; experience and rewards are for the caller to add. Refuses a side that is empty or has no formation.
BattleRecord Fight(const Matchup& inMatchup, uint64_t inSeed);

inline bool IsWon(const BattleBattleApi& inBattle) { return inBattle.result->rank != BattleData::Rank::Lose; }

}
