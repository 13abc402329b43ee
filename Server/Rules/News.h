#pragma once

#include "Scripts/Records/Rows/RNews.h"
#include "Server/Core/Player.h"

namespace LocalServer {

// In the player's language.
std::vector<RNews> NewsRecords(const Player& inPlayer);
RNews NewsOfEvent(const Player& inPlayer, int inEventId);
std::string LastNewsAt(); // when the latest of the former was written

}
