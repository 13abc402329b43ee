#pragma once

#include "Scripts/Story/AdvManager.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {

// A journey through story scenes.
class StoryJourney : public PlayerJourney {
protected:
    // Returns when the screen has nothing of its own in the way.
    void begin(QuickStart::Options inOptions = {});
    // Taps whatever leads on, a fox too, until the condition holds or the play is over.
    void tapUntil(const std::function<bool()>& inCondition);
    void tapThrough(const Task<>& inPlay);
    // Waits for the arrow of a message that has been typed.
    void waitForLine();
    // Nothing of a story is left: no frame, no wall, no lock, and the screen's own music.
    void expectNoStory();
};

}
