/*
 * Makes a temporary sword for a party and removes it again afterwards. The guest is levelled and
 * healed as a local value, then stored, and then joins by his serial id, so the sword exists
 * before the party names it.
 */
#include "Server/Rules/Guests.h"

#include "Server/Rules/Experience.h"
#include "Server/Rules/Parties.h"

namespace LocalServer {

Sword& WelcomeGuest(Player& ioPlayer, int inPartyNo, int inSwordId, int64_t inExp)
{
    Army& army = ioPlayer.Get<Army>();
    // is_guest is set before the experience is added, since that is what keeps him from being
    // upgraded.
    Sword guest {.serial_id = ++army.last_serial_id,
                 .sword_id = inSwordId,
                 .fatigue = RESTED,
                 .fatigue_at = ioPlayer.Now(),
                 .created_at = ioPlayer.Now(),
                 .is_guest = true};
    AddExperience(ioPlayer, guest, inExp);
    // After the experience, so that he starts with the full health of his level.
    Heal(ioPlayer, guest);
    army.swords.Set(guest.serial_id, guest);
    JoinParty(ioPlayer, inPartyNo, guest.serial_id);
    // The stored sword, as guest is a local that ends here.
    return GetSword(ioPlayer, guest.serial_id);
}

void SeeGuestsOff(Player& ioPlayer, int inPartyNo)
{
    // A copy, so the loop doesn't depend on the party's list while swords are removed. A 0 is an
    // empty place.
    const std::vector<int> members = GetParty(ioPlayer, inPartyNo).members;
    for (const int serialId : members) {
        if (serialId != 0 && GetSword(ioPlayer, serialId).is_guest)
            RemoveSword(ioPlayer, serialId);
    }
}

}
