/*
 * Takes a picture with the portrait camera and decorates it with stamps from the editor's drawer,
 * using single touches, drags and two fingers at once. The fixture's helpers lead there in order:
 * takePicture opens the editor, openTab shows a category, and place puts a stamp on the picture.
 * Stamps are renamed Placed1, Placed2 and so on as they are made, and the tests then press and
 * drag them by these names.
 */
#include "Engine/Graphics/Input.h"
#include "Engine/Storage/Preferences.h"
#include "Engine/UI/Canvas.h"
#include "Scripts/Scenes/Portrait/Stamps/PortraitTouchStampEvent.h"
#include "Tests/Journeys/Portrait/PortraitJourney.h"

namespace Morvek {

namespace {

class StampJourney : public PortraitJourney {
protected:
    // Pass null when no question about the gallery comes up, since answering one that never opens
    // would fail.
    void takePicture(const char* inGalleryAnswer = "PortraitCommonPopup/NoButton")
    {
        press("CameraPictureButton");
        if (inGalleryAnswer)
            answerDialog(inGalleryAnswer);
        press("StampConfirmEditButton");
        waitFor("EditButtonSave");
    }

    void openTab(size_t inTab)
    {
        GameObject& tab = *stage.Find("CategoryScroll").Children().at(inTab);
        tab.SetName(Format("Tab{}", inTab));
        // A tab that can't be tapped means a closed drawer, so the handle is pressed first and
        // given time to slide. An open drawer is left alone, as a press might close it.
        if (!stage.CanTap(tab.Name() + "/Tab")) { // the drawer is closed
            press("Drawer/Handle");
            stage.Pass(0.6);
        }
        press(tab.Name() + "/Tab");
        stage.Pass(0.6);
    }

    size_t stampsInDrawer() { return stage.Find("StampScroll").Children().size(); }

    // The stamp at that place of the open tab, on the picture.
    PortraitTouchStampEvent& place(size_t inStamp)
    {
        GameObject& item = *stage.Find("StampScroll").Children().at(inStamp);
        item.SetName(Format("Item{}", inStamp));
        press(item.Name() + "/Image");
        stage.Pass(0.6);
        // A new stamp is added as the last child, which is how it is found.
        GameObject& made = *stage.Find("StampContentGo").Children().back();
        // The count never goes back, so a name tells the order of placing and isn't used again
        // after a stamp is deleted.
        made.SetName(Format("Placed{}", ++m_placed));
        return *made.GetComponentInChildren<PortraitTouchStampEvent>();
    }

private:
    int m_placed = 0;
};

TEST_F(StampJourney, AStampIsPlacedTurnedAndSavedWithASecondPicture)
{
    enter({.language = "en"});
    openCamera();
    takePicture();
    openTab(1);
    EXPECT_EQ(stampsInDrawer(), 10u);
    see("Drawer");
    PortraitTouchStampEvent& stamp = place(0);
    EXPECT_FALSE(stamp.IsBorderActivated());
    press("Placed1/StampImage");
    EXPECT_TRUE(stamp.IsBorderActivated());
    see("Selected");

    const GameObject& moved = stage.Find("Placed1");
    const Vec2 start = placeOf(moved);
    stage.Drag("Placed1/StampImage", {60, 80});
    // The drag is 100 long (60 and 80 at right angles); half of that is enough to show that the
    // stamp followed.
    EXPECT_GT((placeOf(moved) - start).Length(), 50);
    stage.Drag("Placed1/ZoomRotateButton", {-90, 30});
    EXPECT_NE(moved.GetTransform().LocalAngles().z, 0);
    press("Placed1/FlipButton");
    // Flipping turns the image half round its upright axis, separately from the z angle that the
    // zoom button changes.
    EXPECT_EQ(stage.Find("Placed1/StampImage").GetTransform().LocalAngles().y, 180);
    see("Turned");

    openTab(3);
    place(4);
    openTab(5);
    EXPECT_EQ(stampsInDrawer(), 2u); // the castle has earned them
    place(0);
    // The stamp is selected first, because its buttons belong to the selection.
    press("Placed3/StampImage");
    press("Placed3/DeleteButton");
    // The deleted stamp may remain among the children until the frame is over.
    stage.Frame();
    EXPECT_EQ(stage.Find("StampContentGo").Children().size(), 2u);

    press("EditButtonSave");
    waitFor("FinalButtonReturnToCamera");
    // One file from the camera and one from the editor: saving the stamps adds a picture and
    // doesn't replace the first.
    EXPECT_EQ(pictures().size(), 2u);
    press("FinalButtonReturnToEdit");
    waitFor("EditButtonSave");
    // Going back to the edit keeps the stamps; leaving the editor for the camera, further down,
    // clears them.
    EXPECT_TRUE(stage.CanSee("Placed2"));
    press("EditButtonReturn");
    answerDialog("PortraitCommonPopup/YesButton");
    waitFor("CameraPictureButton");
    EXPECT_TRUE(stage.Find("StampContentGo").Children().empty());
    press("CameraReturnButton");

    // What was used last outlasts the game's restart.
    restart();
    press("PortraitButton");
    waitFor("CameraButton");
    openCamera();
    // This time the picture is taken without the gallery's question, hence null.
    takePicture(nullptr);
    openTab(0);
    // Three stamps were placed, and the deleted one counts as used too.
    EXPECT_EQ(stampsInDrawer(), 3u);
    see("Recent");
}

TEST_F(StampJourney, TheDrawerStaysWhereItIsPulled)
{
    enter({.language = "en"});
    openCamera();
    takePicture();
    const RectTransform& drawer = stage.Find("Drawer").GetRectTransform();
    // Pulls the handle by so much, lets the drawer come to rest, and gives its height.
    const auto heightAfter = [&](float way) {
        stage.Drag("Drawer/Handle", {0, way});
        stage.Pass(1);
        return drawer.Size().y;
    };
    // Closed, the drawer is as high as its handle alone.
    const float closed = stage.Find("Drawer/Handle").GetRectTransform().Size().y;
    const float open = heightAfter(900);
    EXPECT_GT(open, 2 * closed);
    EXPECT_EQ(heightAfter(-900), closed);
    EXPECT_EQ(heightAfter(60), open) << "it slides on";
    // A short pull is enough either way: its direction decides where the drawer ends, not its
    // length.
    EXPECT_EQ(heightAfter(-60), closed);
}

TEST_F(StampJourney, OneOfTwoFingersMayComeAndGoBesideAStamp)
{
    using Kind = InputEvent::Kind;
    enter({.language = "en"});
    openCamera();
    takePicture();
    openTab(1);
    // The size is read from the inner object, the place from the one around it.
    const Transform& sized = place(0).GetTransform();
    const GameObject& moved = stage.Find("Placed1");
    Vec2 finger = Canvas::Of(moved)->Root().ToScreen(sized.Position());
    // Each event gets a frame of its own, so that the game sees the touches one after another.
    const auto post = [this](Kind kind, int pointer, Vec2 position) {
        Input::Post({.kind = kind, .pointer = pointer, .position = position});
        stage.Frame();
    };
    const auto moveFirst = [&](Vec2 way) { post(Kind::Move, 0, finger += way); };
    post(Kind::Down, 0, finger);
    moveFirst({0, 40});
    // The second finger lies 160 from the first. The two moves make that 150 and then 200, which
    // is 1.25 or 1.33 times the start, depending on where the measuring begins; both exceed 1.2.
    const Vec2 beside = finger + Vec2 {0, 160};
    post(Kind::Down, 1, beside);
    moveFirst({0, 10});
    moveFirst({0, -50});
    const float size = sized.LocalScale().x;
    EXPECT_GT(size, 1.2f);

    const Vec2 place = placeOf(moved);
    post(Kind::Up, 1, beside);
    moveFirst({0, 2});
    // With one finger gone the stamp must follow the other one's small step and not jump to a new
    // middle.
    EXPECT_LT((placeOf(moved) - place).Length(), 5);
    post(Kind::Down, 1, beside + Vec2 {0, 60});
    moveFirst({0, 2});
    // The finger returns 60 further away. The greater distance must count as a new beginning, not
    // as a stretch.
    EXPECT_EQ(sized.LocalScale().x, size);
    post(Kind::Up, 1, beside + Vec2 {0, 60});
    post(Kind::Up, 0, finger);

    // Now the first one comes down beside it, and leaves first.
    post(Kind::Down, 0, beside);
    // The pointers have changed roles: number 1 now holds the stamp, while number 0 lies beside
    // it.
    post(Kind::Down, 1, finger);
    post(Kind::Move, 1, finger - Vec2 {0, 40});
    // Saving is locked while fingers are at work, and must be free again after both have left, in
    // whichever order.
    EXPECT_FALSE(canPress("EditButtonSave"));
    post(Kind::Up, 0, beside);
    post(Kind::Up, 1, finger - Vec2 {0, 40});
    EXPECT_TRUE(canPress("EditButtonSave"));
}

TEST_F(StampJourney, MedalsOfAWalkBringStampsOfTheSwords)
{
    // Two titles are given, and the tab is expected to hold two stamps.
    enter({.changes = R"(set WalkProgress {"titles": [{"title_id": 101}, {"title_id": 501}]})", .language = "en"});
    openCamera();
    takePicture();
    openTab(6);
    EXPECT_EQ(stampsInDrawer(), 2u);
    see("Drawer");
    place(1);
    press("Placed1/StampImage");
    const GameObject& placed = stage.Find("Placed1");
    const Vec2 start = placeOf(placed);
    stage.Drag("Placed1/StampImage", {60, 80});
    EXPECT_GT((placeOf(placed) - start).Length(), 50);
    stage.Drag("Placed1/ZoomRotateButton", {-90, 30});
    see("Placed");
}

TEST_F(StampJourney, ADamagedListOfRecentStampsBeginsAnew)
{
    // Not enter(), which would open the display at once: the damaged list has to be stored after
    // the player begins and before the display is opened.
    begin("veteran", {.changes = "", .language = "en"});
    Preferences::SetString("Portrait:StampRecent", "[{\"Sprite\":");
    press("PortraitButton");
    waitFor("CameraButton");
    openCamera();
    takePicture();
    openTab(0);
    // The text breaks off in the middle of an entry, so nothing of it is shown and the editor
    // still opens.
    EXPECT_EQ(stampsInDrawer(), 0u);
}

}

}
