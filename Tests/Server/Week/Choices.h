#pragma once

#include "Server/Rules/Army.h"
#include "Server/Rules/Sorties/BoardPlan.h"

// What a sensible player would choose, from what the screens show him.
namespace LocalServer {

int HealthPercent(const Sword& inSword);
std::vector<Sword*> HurtMembers(Player& ioPlayer); // of the first party, the worst first

// One of each sword, the strongest first; of two alike, the one in a party. A board counts where it favours small
// blades.
std::vector<int> Ranking(Player& ioPlayer, const BoardPlan* inBoard = nullptr);
// All who are neither of use in a party nor needed as the only one of their kind, as many as one request takes.
std::vector<const Sword*> SpareSwords(Player& ioPlayer);
std::string ListOf(const std::vector<const Sword*>& inSwords); // their serial ids, for a request

// Out of these, whom a destination takes; nobody when they don't meet its conditions.
std::vector<int> ExpeditionParty(Player& ioPlayer, int inFieldId, std::vector<int> inSerialIds);

}
