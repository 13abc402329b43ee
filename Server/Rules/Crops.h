#pragma once

#include "Server/Core/Player.h"

namespace LocalServer {

// The consumables that grow now, on the field duty and where some expeditions go. None between two seasons.
std::vector<int> CropsInSeason(const Player& inPlayer);

}
