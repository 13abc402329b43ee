#pragma once

#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Popups/AbstractPopup.h"

namespace Engine {
class GameObject;
class Sprite;
}

namespace Morvek {

// What the continue popup shows, and which choices it offers.
struct ContinuePopupArguments final : AbstractPopupArguments {
    // Something of an event's own. The callback, which may be none, gets the copy.
    struct PrefabData {
        Ref<GameObject> prefab;
        std::function<void(GameObject&)> callback;
    };

    PartyPlace PartyNo = FIRST_PARTY;
    Ref<Sprite> ScreenshotSprite;
    bool IsBattleSpeedAvailable = false;  // it comes in at the battle's speed
    bool IsMainTutorialAvailable = false; // the screenshot's frame is there even without one
    bool IsPartyLayoutAvailable = false;  // with rows of its own, where no result shows them
    bool IsBackgroundAvailable = false;
    bool IsRestartMapAvailable = false;      // in place of going on
    bool IsTegataRestartButton = false;      // which costs a pass
    bool IsSpecialContinueAvailable = false; // going on is told on a stream of its own
    std::optional<PrefabData> Prefab;        // in the screenshot's place
    std::optional<PrefabData> MapUIPrefab;   // along the top
    std::optional<std::string> OrientationLink;
};

}
