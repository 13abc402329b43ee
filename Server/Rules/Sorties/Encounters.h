#pragma once

#include "Server/Rules/Sorties/Battles.h"
#include "Server/Rules/Sorties/Sorties.h"

namespace LocalServer {

// The battle between a party on its sortie and the enemy on its square.
BattleRecord FightEncounter(Player& ioPlayer, const Encounter& inEncounter, int inFormationId);

// The steps of it, for events whose battles differ:
//     BattleRecord battle = Fight(MatchupWith(player, encounter, formationId), player.Luck().Next());
//     ConcludeEncounter(player, encounter, StakesOf(player, encounter), battle);

Matchup MatchupWith(Player& ioPlayer, const Encounter& inEncounter, int inFormationId);
Stakes StakesOf(const Player& inPlayer, const Encounter& inEncounter);
void DropSword(Player& ioPlayer, const Encounter& inEncounter, BattleBattleApi::RResult& outResult); // or none
// The fox's text for a party that has to turn back: after a defeat, what would have helped most, but no advice when
// somebody has broken on the way. The sortie still has the enemy whom it has met.
const char* WhyHome(const Sortie& inSortie, const BattleBattleApi& inBattle);
// Books it with the castle, with the map, and by the rules of its event.
void ConcludeEncounter(Player& ioPlayer, const Encounter& inEncounter, const Stakes& inStakes, BattleRecord& ioBattle);

}
