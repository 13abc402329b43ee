#pragma once

#include "Scripts/Api/Repository/Records/Rows/RNews.h"
#include "Server/Core/Player.h"

namespace LocalServer {

std::vector<RNews> NewsRecords(Player& ioPlayer); // in the player's language. The first one also greets him, once a day

}
