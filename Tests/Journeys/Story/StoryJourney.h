#pragma once

#include "Scripts/Common/Adv/AdvManager.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {

// A journey through story scenes.
class StoryJourney : public PlayerJourney {
protected:
    // Returns when the screen has nothing of its own in the way.
    void begin(QuickStart::Options inOptions = {}); // as the veteran
    void begin(const std::string& inPlayer, QuickStart::Options inOptions);
    void tapThrough(const Task<>& inPlay); // until it is over
    // Waits for the arrow of a message that has been typed.
    void waitForLine();
    // Nothing of a story is left: no frame, no wall but the screen's own, no lock, and the screen's own music.
    void expectNoStory();

private:
    bool m_hasWall = false; // home stands between walls on a screen that is higher than its rooms
};

}
