#pragma once

#include "Tests/Journeys/Story/StoryJourney.h"

namespace Morvek {

// A journey at the trade screen or the exchange.
class CounterJourney : public StoryJourney {
protected:
    // A line of a player's text: the veteran's gifts include a sword, who would tell his story.
    static inline const std::string NO_GIFTS = "set GiftBox {\"gifts\": []}\n";

    using PlayerJourney::begin;

    // All of the gift box, which opens over the screen.
    void receiveGifts()
    {
        press("MorvekHeader/MenuButton");
        press("ReceiveBoxEntry");
        press("WaitingPage/ReceiveAllButton");
        press("ReceivedItemPopup/ReturnButton");
        press("ReceiveBoxPopup/CloseButton");
        waitUntilGone("ReceiveBoxPopup");
        press("GlobalMenuPopup/CloseButton");
        waitUntilGone("GlobalMenuPopup");
    }
};

}
