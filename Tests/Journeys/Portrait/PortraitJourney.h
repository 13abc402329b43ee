/*
 * Carries a test from the start of the game to the standby display and on into its camera, and
 * gives it the saved pictures and the places of objects to check. enter comes first, then
 * openCamera, which needs the display's CameraButton.
 */
#pragma once

#include "Engine/Device/Gallery.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {

// What the journeys through the standby display and its camera share.
class PortraitJourney : public PlayerJourney {
protected:
    // Hides PlayerJourney's private enter, which begin still uses.
    void enter(QuickStart::Options inOptions = {})
    {
        begin("veteran", std::move(inOptions));
        press("PortraitButton");
        waitFor("CameraButton");
    }

    // The warning comes once in each visit.
    void openCamera()
    {
        press("CameraButton");
        answerDialog("PortraitCommonPopup/SingleButton");
        waitFor("CameraPictureButton");
    }

    void answerDialog(const char* inButton)
    {
        press(inButton);
        // Waits until no popup is left, so that the next press doesn't meet one that is still
        // closing.
        ASSERT_TRUE(stage.Until([] { return !PopupManager::Instance()->ExistsOpenedPopup(); }));
    }

    static std::vector<Files::Path> pictures() { return Files::List(Gallery::FolderOf("MORVEK")); }

    static Vec2 placeOf(const GameObject& inObject) { return inObject.GetTransform().Position().XY(); }
};

}
