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

    static void hurryBattles(); // at double speed, with formations chosen by themselves
};

}
