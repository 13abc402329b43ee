#pragma once

namespace Morvek {

// What the device keeps of the castle that is played on it: last choices, and notices that are still to come. How the
// player likes the game to sound and to look is his own, whichever castle he plays.
class CastleMemory {
public:
    static void Forget(); // another castle is about to begin here
};

}
