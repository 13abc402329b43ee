#pragma once

#include "Scripts/Api/Repository/Records/Rows/RNews.h"
#include "Server/Core/Player.h"

namespace LocalServer {

std::vector<RNews> NewsRecords(Player& ioPlayer); // all that are running, in the player's language

}
