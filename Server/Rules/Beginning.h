#pragma once

#include "Server/Core/Player.h"

// What every player begins with.
namespace LocalServer {

// On entering a world: the first room, resources, and the items that the tutorial will use.
void FoundCastle(Player& ioPlayer);

bool IsFirstSword(int inSwordId); // one of the five among which a new player chooses
// It becomes the secretary and leads the first party. Only the first choice counts.
void ChooseFirstSword(Player& ioPlayer, int inSwordId);

}
