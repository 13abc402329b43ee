#pragma once

#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {

// A journey through battles and what follows them, as an impatient player taps.
class SortieJourney : public PlayerJourney {
protected:
    void tap(std::string_view inName); // once it can be, and returns when that has come to rest
    bool canPress(std::string_view inName);

    // Taps whatever only leads on (foxes, stories, formations, counts, rewards, notices) until the condition holds.
    void tapUntil(const std::function<bool()>& inCondition);
    void tapUntilSeen(std::string_view inName);
    void tapUntilAsked(); // by the continue popup
    // The same, going on after every battle.
    void goOnUntil(const std::function<bool()>& inCondition);

    static void hurryBattles(); // at double speed, with formations chosen by themselves
    static bool isAt(MorvekScene inScene);
};

}
