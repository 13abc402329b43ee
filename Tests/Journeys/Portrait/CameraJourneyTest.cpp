/*
 * Plays through the portrait camera as a player would: choosing who stands in the picture, moving
 * and sizing them, taking pictures, and meeting refused permissions. The tests enter the standby
 * display, open the camera and press buttons by name, then check the figures on the stage or the
 * files in the album. Entries of lists and button rows are given names of their own first, so that
 * press can reach a particular one. The fake phone's permissions and orientation are changed
 * directly, between the steps that depend on them.
 */
#include "Engine/Device/Launcher.h"
#include "Engine/Device/Phone.h"
#include "Engine/Graphics/Picture.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Common/Room/PortraitFigureData.h"
#include "Scripts/Scenes/Portrait/Camera/PortraitCameraMode.h"
#include "Scripts/Scenes/Portrait/PortraitManager.h"
#include "Scripts/Scenes/Portrait/Touch/PortraitTouchCharacterEvent.h"
#include "Tests/Journeys/Portrait/PortraitJourney.h"

namespace Morvek {

namespace {

class CameraJourney : public PortraitJourney {
protected:
    // Finds the figure by the place in its object's name. The underscore after the number keeps
    // place 1 from matching place 10.
    PortraitTouchCharacterEvent& character(int inPlace)
    {
        for (GameObject* const child : stage.Find("SwordsRoom/Swords").Children()) {
            if (child->Name().starts_with(Format("PortraitMoveSwordObject_{}_", inPlace)))
                return *child->GetComponent<PortraitTouchCharacterEvent>();
        }
        // The caller gets a reference, so an empty place can only be reported by throwing.
        throw std::runtime_error(Format("Nobody stands in place {}", inPlace));
    }

    // Measured within ModeCameraGo for every figure, so that the heads of different places can be
    // compared with each other.
    Rect headOf(int inPlace)
    {
        const auto head = character(inPlace).SecretaryImage()->GetComponent<PortraitHeadHitData>();
        return RectTransformExtensions::RectWithin(stage.Find("ModeCameraGo").GetRectTransform(),
                                                   head->HitRectTransform());
    }

    // Where fingers meet him.
    std::string pictureOf(int inPlace)
    {
        const GameObject& picture = character(inPlace).SecretaryImage()->GetGameObject();
        return Format("{}/{}", picture.Parent()->Name(), picture.Name());
    }

    // Into the second or the third place, the sword at that place of the list.
    void choose(const char* inPlace, int inSword)
    {
        press(Format("{}/SwordButton", inPlace));
        waitFor("SettingsIconDecideButton");
        // The list counts from zero, so 2 takes the third entry; an entry beyond the end throws.
        GameObject& item = *stage.Find("SwordAdjustScroll").Children().at(size_t(inSword));
        // Sword2/ToggleButton then means this entry's button and no other's.
        item.SetName(Format("Sword{}", inSword));
        press(item.Name() + "/ToggleButton");
        see("List");
        press("SettingsIconDecideButton");
    }
};

TEST_F(CameraJourney, ThreeSwordsArePhotographed)
{
    enter({.language = "en"});
    openCamera();
    EXPECT_TRUE(stage.CanSee("CameraResetButton") && !canPress("CameraResetButton"));
    EXPECT_TRUE(stage.CanSee("CameraAlignButton") && !canPress("CameraAlignButton"));

    press("CameraSettingsButton");
    waitFor("SettingsCharDecideButton");
    choose("Second", 2);
    choose("Third", 5);
    press("Battle");
    see("Settings");
    press("SettingsCharDecideButton");
    // The settings have to be gone and the camera usable again before the figures are measured and
    // dragged.
    ASSERT_TRUE(
        stage.Until([this] { return canPress("CameraSettingsButton") && isOpen() && !stage.CanSee("Settings/Page"); }));
    see("Three");
    EXPECT_FALSE(canPress("CameraAlignButton"));

    PortraitTouchCharacterEvent& leader = character(0);
    // The zoom before any gesture, which the pinch, the alignment and the reset are all measured
    // against.
    const float size = leader.Zoom();
    EXPECT_LT(headOf(1).Centre().x, headOf(0).x) << "each face is seen";
    // Stricter than for the second sword: the middle of the third one's head must lie beyond the
    // right edge of the leader's.
    EXPECT_GT(headOf(2).Centre().x, headOf(0).Max().x);
    const Vec2 start = placeOf(leader.GetGameObject());
    stage.Drag(pictureOf(0), {-40, 60});
    EXPECT_NE(placeOf(leader.GetGameObject()), start);
    EXPECT_TRUE(canPress("CameraResetButton"));
    stage.Pinch(pictureOf(0), 1.4f);
    // The pinch asks for 1.4 times the size, but 1.2 is enough, so that the check doesn't hang on
    // how exactly the gesture is taken up.
    EXPECT_GT(leader.Zoom(), size * 1.2f);
    see("Sized");
    press("CameraAlignButton");
    // Only the leader was pinched, so the third sword can have this zoom only by being aligned
    // with him.
    EXPECT_EQ(character(2).Zoom(), leader.Zoom());
    press("CameraResetButton");
    // The place may be off by less than one unit after the reset, while the zoom must be back
    // exactly.
    EXPECT_LT((placeOf(leader.GetGameObject()) - start).Length(), 1);
    EXPECT_EQ(character(2).Zoom(), size);

    press("CameraAspectRatioChangeButton");
    stage.Pass(0.3);
    see("Ratios");
    // The second button of the popup; it gets a name so that it can be pressed.
    GameObject& square = *stage.Find("PortraitCameraAspectRatioPopup/ButtonContainer").Children().at(1);
    square.SetName("Square");
    press("Square");
    see("Square");

    press("CameraPictureButton");
    answerDialog("PortraitCommonPopup/YesButton");
    // Yes leads to the album outside the game, which the launcher records instead of leaving the
    // test.
    EXPECT_EQ(Launcher::Opened().back(), Gallery::FolderOf("MORVEK"));
    waitFor("StampConfirmCompleteButton");
    ASSERT_EQ(pictures().size(), 1u);
    const Picture picture = Picture::Decode(Files::Read(pictures().front())).value();
    // The saved file is measured, not the preview, to show that the square ratio reaches the
    // picture itself.
    EXPECT_EQ(Vec2(float(picture.width), float(picture.height)), Vec2(640, 640));
    press("StampConfirmCompleteButton");
    waitFor("CameraPictureButton");
    press("CameraReturnButton");
    waitFor("CameraButton");
    // The standby display must have its own figure's picture again after the camera is closed.
    EXPECT_TRUE(stage.Find("Secretary/Normal").GetComponent<Image>()->GetSprite());
    see("Returned");
}

// The album's folder takes no file: the disk is full, say.
TEST_F(CameraJourney, WhatIsRefusedIsToldAndThePlayerGoesOn)
{
    enter({.language = "en"});
    Phone::Current().areCamerasAllowed = false;
    // Not openCamera(), which would wait for the camera, while here the refusal leads to the
    // device's settings.
    press("CameraButton");
    answerDialog("PortraitCommonPopup/YesButton");
    EXPECT_EQ(Launcher::Opened().back(), Launcher::DEVICE_SETTINGS);
    waitFor("ReturnButton");
    // The permission is read again at the next try, so the same visit can go on to the camera.
    Phone::Current().areCamerasAllowed = true;
    openCamera();
    press("CameraChangeButton");
    stage.Pass(0.2);
    see("Front");
    EXPECT_LT(stage.Find("CameraRawImage").GetTransform().LocalScale().x, 0)
        << "the player sees himself as in a mirror";

    Phone::Current().mayAddPictures = false;
    press("CameraPictureButton");
    see("Refused");
    // A picture that can't go to the album still reaches the confirmation, from which the player
    // gets back to the camera.
    answerDialog("PortraitCommonPopup/NoButton");
    press("StampConfirmCompleteButton");
    waitFor("CameraPictureButton");
    Phone::Current().mayAddPictures = true;

    // A plain file now stands where a folder is needed, so the album's folder can't be made
    // beneath it and saving fails although the permission is there.
    Files::Write(Gallery::FolderOf("").parent_path(), std::string_view("no folder"));
    press("CameraPictureButton");
    answerDialog("PortraitCommonPopup/SingleButton");
    press("StampConfirmCompleteButton");
    waitFor("CameraPictureButton");
    EXPECT_FALSE(Files::Exists(Gallery::FolderOf("MORVEK")));
    press("CameraReturnButton");
    waitFor("CameraButton");
}

TEST_F(CameraJourney, TheListLeavesOutWhomTheFilterStops)
{
    // Of these four, 86 and 1 hold 17, while 85 and 5 hold 1. Under DutyUnlocked 85 comes along
    // with 86, so only 5 drops out and 3 remain.
    enter({.changes = R"(set Collection {"album": {"85": 1, "86": 17, "1": 17, "5": 1}})", .language = "en"});
    openCamera();
    press("CameraSettingsButton");
    press("Second/SwordButton");
    waitFor("SettingsIconDecideButton");
    const auto shown = [this] {
        // Entries that are filtered out stay in the list as inactive children, so the number of
        // children alone would not show the filter.
        return std::ranges::count_if(stage.Find("SwordAdjustScroll").Children(), &GameObject::IsActive);
    };
    const auto all = shown();
    press("SettingsIconExcludeButton");
    EXPECT_EQ(shown(), 4);
    press("SettingsIconExcludeButton");
    EXPECT_EQ(shown(), all);
    see("Everybody");

    press("SettingsIconSortButton");
    press("DutyUnlocked");
    answerDialog("ConfirmButton");
    EXPECT_EQ(shown(), 3); // 85 and 86 are forms of one warrior
    // The two filters don't combine: excluding is locked while DutyUnlocked is on, and is free
    // again once it is off.
    EXPECT_FALSE(canPress("SettingsIconExcludeButton"));
    press("SettingsIconSortButton");
    press("DutyUnlocked");
    answerDialog("ConfirmButton");
    EXPECT_EQ(shown(), all);
    EXPECT_TRUE(canPress("SettingsIconExcludeButton"));

    // The camera's next opening begins anew.
    press("SettingsIconSortButton");
    // The filter is left on when the camera closes, as otherwise the last check would pass even if
    // it were remembered.
    press("DutyUnlocked");
    answerDialog("ConfirmButton");
    press("SettingsIconDecideButton");
    press("SettingsCharDecideButton");
    press("CameraReturnButton");
    // Not openCamera(): its warning was already answered in this visit, and waiting for it again
    // would fail.
    press("CameraButton");
    press("CameraSettingsButton");
    press("Second/SwordButton");
    waitFor("SettingsIconDecideButton");
    EXPECT_EQ(shown(), all);
}

TEST_F(CameraJourney, WithoutStampsAPictureLeadsStraightBack)
{
    enter({.language = "en"});
    openCamera();
    // The switch is called up directly on the camera's mode, without a button.
    stage.Find("CameraMode").GetComponent<PortraitCameraMode>()->ShowStampSwitch();
    see("Switch");
    GameObject& off = *stage.Find("PortraitStampPopup/ButtonContainer").Children().back();
    off.SetName("Off");
    press("Off");
    press("CameraPictureButton");
    answerDialog("PortraitCommonPopup/NoButton");
    // No confirmation is answered in between. That the button can be pressed again at once shows
    // that the stamps' step was left out.
    press("CameraPictureButton");
    ASSERT_TRUE(stage.Until([] { return pictures().size() == 2; }));
}

// The screen, the cameras' pictures and all that is turned follow.
TEST_F(CameraJourney, ThePhoneMayBeHeldOnItsOtherSide)
{
    enter({.language = "en"});
    Phone::Current().orientation = DeviceOrientation::LandscapeRight;
    // Gives the screen half a second to turn before it is looked at.
    stage.Pass(0.5);
    see("Display");
    openCamera();
    see("Camera");
    press("CameraPictureButton");
    answerDialog("PortraitCommonPopup/NoButton");
    press("StampConfirmEditButton");
    waitFor("EditButtonSave");
    see("Stamps");
    // Leaving the editor asks first, and Yes leads back to the camera.
    press("EditButtonReturn");
    answerDialog("PortraitCommonPopup/YesButton");
    press("CameraReturnButton");
    press("ReturnButton");
    ASSERT_TRUE(stage.Until(isHome));
    see("Home");
}

TEST_F(CameraJourney, TheViewMayLieAsTheScreenDoes)
{
    enter({.language = "en"});
    openCamera();
    PortraitManager& manager = *stage.Find("PortraitContents").GetComponent<PortraitManager>();
    // Turns the view by the manager's own method while the phone's orientation stays as it was.
    manager.SwitchPortraitAndLandscape();
    stage.Pass(0.2);
    see("Lying");
    press("CameraPictureButton");
    answerDialog("PortraitCommonPopup/NoButton");
    press("StampConfirmCompleteButton");
    const Picture picture = Picture::Decode(Files::Read(pictures().front())).value();
    EXPECT_GT(picture.width, picture.height);
    press("CameraReturnButton");
    waitFor("CameraButton");
    // The lying view belongs to the camera only; closing it must bring the upright state back.
    EXPECT_EQ(manager.CurrentDeviceState(), PortraitManager::DeviceState::Portrait);
}

}

}
