#pragma once

#include "Server/Rules/Army.h"

// The training journey, from which a sword comes home in its last form.
namespace LocalServer {

// It is at home and not on duty, has a last form ahead and the level for it, and nobody else is on the journey. Items
// aren't asked for, nor who the secretary is: the game knows that he stays, and when another takes his place.
bool IsReadyForTraining(Player& ioPlayer, const Sword& inSword);

}
