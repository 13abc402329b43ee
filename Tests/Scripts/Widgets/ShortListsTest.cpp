/*
 * Tests two simpler lists, one whose entries keep their own objects and one that turns pages by a
 * swipe. The first fixture creates its list in code from view resources and names the entries, so
 * that the stage can find them. The second starts a view that is ready made and records its page
 * turns. Both mostly check where things stand and what can be seen after a few frames.
 */
#include "Engine/Assets/Resources.h"
#include "Scripts/Widgets/Lists/ListScroll.h"
#include "Scripts/Widgets/Lists/ReactionScrollView.h"
#include "Tests/Support/ControlStage.h"

namespace Morvek {
namespace {

using enum InputEvent::Kind;

// Entries of 100 with gaps of 6 in a window of 300.
class SimpleListTest : public testing::Test {
protected:
    ReactionScrollView& open(int inCount, BaseScrollArgument::ScrollTypeEnum inType = {})
    {
        const auto view = [](std::string_view name) -> GameObject& {
            return *Resources::Load<GameObject>(Format("Look/Controls/{}", name));
        };
        const bool isVertical = inType == BaseScrollArgument::ScrollTypeEnum::Vertical;
        auto& list = BaseScrollView::CreateScrollView<ReactionScrollView>(
            view("ScrollList"), stage.Find("Place"), view(isVertical ? "ScrollColumn" : "ScrollRow"),
            BaseScrollArgument {ScrollMovement::Clamped, true, !isVertical, inType});
        // AddItem gives a new object for the same template, and its own name tells it from the
        // others.
        for (int i = 0; i < inCount; ++i)
            list.AddItem(entry)->GetGameObject().SetName(Format("Entry{}", i));
        // The scroll is brought up to date after the last entry is added, and a frame passes
        // before a test asks for places.
        list.UpdateScroll();
        stage.Frame();
        return list;
    }

    ControlStage stage {"Object Place size=300x300"};
    GameObject& entry = stage.ReadView("ReactionScrollItem Entry size=100x100 showAndHideGo=Picture\n"
                                       "  + Button\n"
                                       "  Image Picture fill color=#884444",
                                       "Entry");
};

TEST_F(SimpleListTest, DrawsWhatIsNearTheWindowUpToItsLastEntry)
{
    ReactionScrollView& list = open(40);
    // Entries start 106 apart. Entry2 begins at 212, inside the window, and Entry3 at 318, outside
    // it. Its picture is hidden while the entry stays in the list.
    EXPECT_TRUE(stage.CanSee("Entry2/Picture"));
    EXPECT_FALSE(stage.CanSee("Entry3/Picture"));
    list.GoToSlot(10);
    stage.Frame(2);
    // Half the window less half an entry is 100, so the entry touches the upper edge.
    EXPECT_NEAR(stage.CentreOf("Entry10").y, stage.CentreOf("Place").y + 100, 1);
    EXPECT_FALSE(stage.CanSee("Entry2/Picture"));
    // A slot past the end leads to the last entry, which then stands at the lower edge.
    list.GoToSlot(99);
    stage.Frame(2);
    EXPECT_NEAR(stage.CentreOf("Entry39").y, stage.CentreOf("Place").y - 100, 1);
    EXPECT_TRUE(stage.CanSee("Entry39/Picture"));
}

TEST_F(SimpleListTest, JumpsSideways)
{
    open(10, BaseScrollArgument::ScrollTypeEnum::Horizontal).GoToSlot(4);
    stage.Frame(2);
    EXPECT_NEAR(stage.CentreOf("Entry4").x, stage.CentreOf("Place").x - 100, 1);
}

TEST_F(SimpleListTest, ListsAnEntryOnceHoweverOftenItIsFilled)
{
    ReactionScrollView& list = open(3);
    // Slot 1 is filled already, so the call gives back its item and adds none.
    EXPECT_EQ(list.UpdateItem(entry, 1), list.GetItemSlot(1));
    EXPECT_EQ(list.ItemCount(), 3);
    list.InsertItem(entry, 0)->GetGameObject().SetName("New");
    // The order is now New, Entry0, Entry1, Entry2, so 2 removes Entry1. There is no slot 7, and
    // that call changes nothing.
    list.RemoveItem(2);
    list.RemoveItem(7);
    stage.Frame(2);
    EXPECT_GT(stage.CentreOf("New").y, stage.CentreOf("Entry0").y);
    EXPECT_FALSE(stage.CanSee("Entry1"));
    // Two entries stay, New and Entry0.
    list.RemoveSurplusItems(2);
    EXPECT_TRUE(stage.CanSee("Entry0") && !stage.CanSee("Entry2"));
}

TEST_F(SimpleListTest, HandsOneFrameFromEntryToEntry)
{
    ReactionScrollView& list = open(3);
    const Ref<GameObject> frame = &Clone(stage.ReadView("Object Frame size=1x1 inactive", "Frame"));
    list.OnItemPressedObservable().Subscribe(list, [&](const Ref<ReactionScrollItem>& pressed) {
        // The old entry is released before the new one is selected. Its SelectEnd takes the frame
        // off, and the SelectStart that follows can put the same frame on the pressed entry.
        for (const Ref<ReactionScrollItem>& item : list.SelectedItemList())
            item->SetSelected(false);
        pressed->SetSelected(true);
    });
    list.OnItemReactionObservable().Subscribe(list, [&](const ReactionScrollView::ReactionEventData& data) {
        if (data.Event == ReactionScrollItem::ReactionEvent::SelectStart)
            data.Item->AttachSelectFrameObject(frame, true);
        if (data.Event == ReactionScrollItem::ReactionEvent::SelectEnd)
            EXPECT_EQ(data.Item->DetachSelectFrameObject(), frame);
    });
    stage.Tap("Entry0");
    stage.Tap("Entry2");
    // The frame was 1 by 1 and has been stretched to the size of its entry.
    EXPECT_EQ(stage.Get<RectTransform>("Entry2/Frame").Size(), (Vec2 {100, 100}));
    EXPECT_EQ(list.SelectedItemList().size(), 1);
}

// Nodes of 600 on a screen of 1136: a flick is 68 pixels or more.
class SwipeListTest : public testing::Test {
protected:
    SwipeListTest()
    {
        // This is the index of the last page, so there are three. It is set before the scroll is
        // initialised.
        list.NodeMaxCount = 2;
        list.InitScroll();
    }
    float strip() { return stage.Get<RectTransform>("Strip").AnchoredPosition().x; }

    ControlStage stage {"Controls/SwipeList Pages\nImage Cover size=100x100 pos=0,100"};
    ListScroll& list = stage.Get<ListScroll>("Strip");
    const std::vector<Unit>& turns = stage.Record(list.PageTurned());
};

TEST_F(SwipeListTest, TurnsOnePageForEachSwipeThatGoesFarEnough)
{
    // The steps build on each other. The first has no page before it, the second is too short, -90
    // turns to page 1, and -500 turns one page and not several. The fifth finds no page after 2,
    // and the last goes back, which makes three turns.
    for (const auto& [way, page] : {std::pair(200.f, 0), std::pair(-50.f, 0), std::pair(-90.f, 1), std::pair(-500.f, 2),
                                    std::pair(-200.f, 2), std::pair(200.f, 1)}) {
        stage.Drag("Window", {way, 0});
        stage.Pass(0.3);
        EXPECT_EQ(list.NodeCount, page) << way;
        // The strip comes back to the same place after every swipe, whichever page is shown.
        EXPECT_EQ(strip(), -600);
        EXPECT_EQ(stage.CanSee("PrevButton"), page > 0);
        EXPECT_EQ(stage.CanSee("NextButton"), page < 2);
    }
    EXPECT_EQ(turns.size(), 3);
}

TEST_F(SwipeListTest, IgnoresWhatCoversItAndTapsWhileItSlides)
{
    stage.Drag("Cover", {-200, 0});
    EXPECT_FALSE(list.MoveFlag());
    stage.Tap("NextButton");
    // The second tap falls into the slide and is dropped, so the list ends on page 1 and not on 2.
    stage.Tap("NextButton");
    stage.Pass(0.6);
    EXPECT_EQ(list.NodeCount, 1);
}

TEST_F(SwipeListTest, SlidesBackAfterACancelledTouch)
{
    const Vec2 centre = stage.CentreOf("Window");
    stage.Finger(Down, centre);
    stage.Finger(Move, centre - Vec2 {250, 0});
    EXPECT_LT(strip(), -700);
    // 250 pixels would be enough for a turn, but a cancelled touch doesn't count as a swipe.
    stage.Finger(Cancel, centre - Vec2 {250, 0});
    stage.Pass(0.3);
    EXPECT_EQ(strip(), -600);
    EXPECT_TRUE(turns.empty());
}

}
}
