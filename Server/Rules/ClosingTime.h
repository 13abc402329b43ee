#pragma once

#include "Server/Core/Player.h"

namespace LocalServer {

// What the calendar closes at midnight can still be had for an hour, since its screen may be open. Lists tell what is
// open at Now(); whoever asks for something of theirs, and what he is answered, goes by this.
constexpr Seconds TIME_TO_FINISH = HOUR;

template<class IsOpen>
bool IsStillOpen(const Player& inPlayer, const IsOpen& inIsOpen)
{
    return inIsOpen(inPlayer.Now()) || inIsOpen(inPlayer.Now() - TIME_TO_FINISH);
}

}
