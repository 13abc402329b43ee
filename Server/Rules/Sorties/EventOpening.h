#pragma once

#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"
#include "Server/Core/Player.h"

// The story that an event begins with. Home tells it between two texts of the fox, and whoever sets out before that
// hears it on the way to his first battle.
namespace LocalServer {

void OfferOpening(Player& ioPlayer, int inEventId, HomeIndexApi::REvent& ioHome);
void OfferOpening(Player& ioPlayer, int inEventId, SallyEventSallyApi& ioSortie);

// The fox leads whoever he tells of the raid straight to its front: not a newcomer, who first comes home to his story,
// wins a field of his own, and has three warriors who are a match for the first squad of each line. Two mostly lose.
bool IsReadyForRaid(Player& ioPlayer);

}
