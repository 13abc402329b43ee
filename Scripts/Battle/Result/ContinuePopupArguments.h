#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Common/Popups/AbstractPopup.h"

namespace Morvek {

// A stand-in until there is a continue popup: as much of its arguments as the map gives.
struct ContinuePopupArguments final : AbstractPopupArguments {
    int PartyNo = 0; // from 0
    Ref<Sprite> ScreenshotSprite;
    bool IsBattleSpeedAvailable = false;
    bool IsPartyLayoutAvailable = false;
    bool IsRestartMapAvailable = false;
    bool IsBackgroundAvailable = false;
    std::optional<std::string> OrientationLink;
};

}
