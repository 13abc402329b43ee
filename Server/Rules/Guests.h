#pragma once

#include "Server/Rules/Army.h"

// Swords who join a party on its way, and are gone when it comes home. They fight as the others do, but can't break,
// and neither learn anything nor enter the album.
namespace LocalServer {

// In the last place. Refuses when the party is full, or has him already. His experience tells how strong he is.
Sword& WelcomeGuest(Player& ioPlayer, int inPartyNo, int inSwordId, int64_t inExp);
void SeeGuestsOff(Player& ioPlayer, int inPartyNo);

}
