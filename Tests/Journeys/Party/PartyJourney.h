#pragma once

#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {

// A journey on the party screen. Parties and slots count from 1 here, as the screen shows them.
class PartyJourney : public PlayerJourney {
protected:
    void enter(const std::string& inPlayer, QuickStart::Options inOptions = {});

    static Shared<SwordBaseData> member(int inPartyNo, int inSlotNo);

    // These return when all that they have set off has come to rest.
    void tap(std::string_view inName);
    void carry(std::string_view inFrom, std::string_view inTo); // holds it until it is lifted
    void settle();
    void look(std::string_view inName); // when the faces have come

    void expectDialog(std::string_view inWords, std::string_view inButton = "SingleButton");
};

}
