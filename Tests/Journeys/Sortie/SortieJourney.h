#pragma once

#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {

// A journey through battles and what follows them, as an impatient player taps.
class SortieJourney : public PlayerJourney {
protected:
    void tapWhatLeadsOn() override; // formations, counts, rewards and notices too

    void tap(std::string_view inName); // once it can be, and returns when that has come to rest

    void tapUntilSeen(std::string_view inName);
    void tapUntilAsked(); // by the continue popup
    // The same, going on after every battle.
    void goOnUntil(const std::function<bool()>& inCondition);

    // One more of an item that has run out, from the shop that opens over the map.
    void buyOnTheRoad(std::string_view inBuyButton);

    static void hurryBattles(); // at double speed, with formations chosen by themselves
};

}
