#pragma once

#include "Scripts/Records/Sorties/ControllerSally.h"
#include "Server/Battle/Matchup.h"
#include "Server/Core/Player.h"

namespace LocalServer {

struct Encounter;

// Who waits on a square, and what they leave behind. All follows from the encounter, so scouts and battle agree.

bool IsGeneral(int inSwordId);
Side EnemyParty(const Player& inPlayer, const Encounter& inEncounter); // the player only tells the language
// Who comes after a squad of so many to a battle of many turns; a general is among them, the leader himself if he is
// one.
std::vector<Fighter> Reserves(const Encounter& inEncounter, int inSquadSize);

// The better the party's eyes, the likelier it learns the formation; 0 when it doesn't.
int ScoutFormation(Player& ioPlayer, int inPartyNo, const Side& inEnemy);
ControllerSally::RScout ScoutEnemy(Player& ioPlayer, const Encounter& inEncounter, int inPartyNo);

enum class EnemyRank { Usual, Boss, Powerful };
EnemyRank RankOf(const Encounter& inEncounter);
// Ids of the swords that such enemies may drop by now on a map of that difficulty.
std::vector<int> DroppableSwords(Seconds inNow, int inDifficulty, EnemyRank inRank);

}
