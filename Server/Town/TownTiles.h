#pragma once

#include "Server/Core/Common.h"
#include "Server/Net/Request.h"

// The map service: it draws a tile when somebody first asks for it.
//     /en/styles/jovwalk-morning/17/116407/51625.png    and the same with "@2x" for a finer one
//     /en/token?access_token=...                        whether that is what "/walk" has sent
namespace LocalServer::TownTiles {

Response Answer(const Request& inRequest);

std::string StyleAddress(std::string_view inStyle, Language inLanguage);
int Version(); // another one for another town
std::string AccessToken();

}
