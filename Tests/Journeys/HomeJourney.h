#pragma once

#include "Engine/Graphics/Input.h"
#include "Scripts/Common/Sound/MorvekSoundManager.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {

// What the journeys through home, its gimmicks and its furniture share.
class HomeJourney : public PlayerJourney {
protected:
    void tap(std::string_view inName)
    {
        waitFor(inName);
        stage.Tap(inName);
    }
    // For what has no rectangle of its own, or is held. In pixels from the lower left.
    void finger(InputEvent::Kind inKind, Vec2 inPixel)
    {
        Input::Post({.kind = inKind, .position = inPixel});
        stage.Frame();
    }
    void tapAt(Vec2 inPixel)
    {
        finger(InputEvent::Kind::Down, inPixel);
        finger(InputEvent::Kind::Up, inPixel);
    }
    void waitForQuiet()
    {
        ASSERT_TRUE(stage.Until(
            [] { return isOpen() && !MorvekSoundManager::IsPlayingVoice() && !MorvekSoundManager::IsPlayingSe(); }));
        stage.Frame();
    }
    void waitUntilGone(std::string_view inName)
    {
        ASSERT_TRUE(stage.Until([&] { return !stage.CanSee(inName) && isOpen(); })) << inName;
    }
    static MorvekScene scene() { return MorvekSceneManager::Instance()->CurrentMorvekScene(); }
};

}
