#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// The way into the portrait mode and back: bands close over the screen, the interface turns behind them while the
// scene changes, and they open again. The music is silent meanwhile.
//
// A first half covers, the matching second half uncovers. Without a first half the second one does nothing, so that a
// scene need not know how the player came.
class PortraitTransitAnimationManager {
public:
    static constexpr float PORTRAIT_ROTATE_VALUE = 90;
    static constexpr const char* ANIMATION_OBJECT_NAME = "PortraitModeTransition";

    static bool IsInTransition();

    static Task<> PlayGotoPortraitSceneAnimationToMiddle(CancellationToken inToken);
    static Task<> PlayGotoPortraitSceneAnimationToEnd(CancellationToken inToken);
    static Task<> PlayGotoHomeSceneAnimationToMiddle(CancellationToken inToken);
    static Task<> PlayGotoHomeSceneAnimationToEnd(CancellationToken inToken);

    // Takes the bands away at once and lets the music be heard. Happens by itself when a first half fails, when another
    // scene comes than the one it leads to, and when the game starts over.
    static void End();

private:
    static Task<> cover(std::string inDestination, CancellationToken inToken);
    static Task<> uncover(CancellationToken inToken);
};

}
