#pragma once

#include "Engine/Graphics/Input.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Canvas.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {

// What the journeys through home, its gimmicks and its furniture share.
class HomeJourney : public PlayerJourney {
protected:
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
    // Whatever takes the touch there.
    void tapMiddleOf(std::string_view inName)
    {
        const GameObject& object = stage.Find(inName);
        const RectTransform& rect = object.GetRectTransform();
        tapAt(Canvas::Of(object)->ToScreen(rect.PointToWorld(rect.GetRect().Centre())));
    }
    void waitForQuiet()
    {
        ASSERT_TRUE(stage.Until(
            [] { return isOpen() && !MorvekSoundManager::IsPlayingVoice() && !MorvekSoundManager::IsPlayingSe(); }));
        stage.Frame();
    }
};

}
