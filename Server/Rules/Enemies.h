#pragma once

#include "Server/Rules/Sorties.h"

namespace LocalServer {

// A stand-in until there are enemy parties: the scouts see that somebody is there, and nothing more.
inline ControllerSally::RScout ScoutEnemy(Player& ioPlayer, const Encounter& inEncounter, int inPartyNo)
{
    return {.enemy = std::vector<int>(), .time = inEncounter.time, .image_id = inEncounter.image_id};
}

}
