#pragma once

#include "Tests/Support/GameStage.h"

namespace Morvek {

// A game with the managers that popups, requests and pages of the web site need, in a room with a picture.
class PopupStage : public GameStage {
public:
    PopupStage();

    // Pages live in real time: turns frames until something has come of them.
    bool UntilPage(const std::function<bool()>& inCondition, double inSeconds = 30);
    // Writes what is seen, like Picture, once the page is drawn.
    void PagePicture(const std::string& inName);
};

}
