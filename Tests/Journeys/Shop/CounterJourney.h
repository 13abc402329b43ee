#pragma once

#include "Engine/UI/Controls/Selectable.h"
#include "Tests/Journeys/Story/StoryJourney.h"

namespace Morvek {

// A journey at the trade screen or the exchange.
class CounterJourney : public StoryJourney {
protected:
    // A line of a player's text: the veteran's gifts include a sword, who would tell his story.
    static inline const std::string NO_GIFTS = "set GiftBox {\"gifts\": []}\n";

    using PlayerJourney::begin;

    bool canUse(std::string_view inName) { return stage.Find(inName).GetComponent<Selectable>()->IsInteractable(); }
    // All of the gift box, which opens over the screen.
    void receiveGifts()
    {
        press("MorvekHeader/MenuButton");
        press("ReceiveBoxEntry");
        press("WaitingPage/ReceiveAllButton");
        press("ReceivedItemPopup/ReturnButton");
        press("ReceiveBoxPopup/CloseButton");
        ASSERT_TRUE(stage.Until([this] { return !stage.CanSee("ReceiveBoxPopup") && isOpen(); }));
        press("GlobalMenuPopup/CloseButton");
        ASSERT_TRUE(stage.Until([this] { return !stage.CanSee("GlobalMenuPopup") && isOpen(); }));
    }
};

}
