/*
 * Tests a list that shows many entries with few row objects. Views are written as text, and Open
 * puts one on a stage, counts the rows made and the fillings, and has each filling write the
 * entry's index on its row. Seen then reads the labels inside the window, so a test compares one
 * string with the entries it expects. Counts, jumps, flicks and the loss of all rows are tried on
 * a column, and the row and column layouts on two grids.
 */
#include "Engine/Core/Strings.h"
#include "Engine/UI/Text.h"
#include "Scripts/Widgets/Lists/AbstractScrollViewGenerics.h"
#include "Tests/Support/GameStage.h"

namespace Morvek {
namespace {

class ListRow final : public AbstractScrollViewGenericsItem {
    COMPONENT(ListRow, AbstractScrollViewGenericsItem)
};
VIEW(ListRow)

class TestList final : public AbstractScrollViewGenerics<ListRow> {
    COMPONENT(TestList, AbstractScrollview)
};
VIEW(TestList)

// Rows of 50 with gaps of 10 in a window of 300: six or seven can be seen.
constexpr const char* COLUMN = R"(
Object Home
  PlainScene  Scene
  Camera      Camera
  Canvas      Canvas  camera=Camera
    TestList  List  size=400x300 scrollRect=List scrollviewItemPrefabGO=Entry
      + Image
      + ScrollView  content=Content
      + ClipRect
      Column  Content  size=400x300 top=0 gap=10 padding=0,0,20,20
      ListRow  Entry  size=300x50
        + Image
        + Button
        Text  Label  fill font=SystemFont
)";
// Three entries of 100 in a row.
constexpr const char* GRID = R"(
Object Home
  PlainScene  Scene
  Camera      Camera
  Canvas      Canvas  camera=Camera
    TestList  List  size=400x300 scrollRect=List scrollviewItemPrefabGO=Entry scrollType=GridVertical gridSpacing=10,0
      + ScrollView  content=Content
      + ClipRect
      Column  Content  size=400x300 top=0 gap=10 controlsWidth=yes expandsWidth=yes
      ListRow  Entry  size=100x50
        Text  Label  fill font=SystemFont
)";

// The same lying down: columns of three, 100 wide.
constexpr const char* LYING_GRID = R"(
Object Home
  PlainScene  Scene
  Camera      Camera
  Canvas      Canvas  camera=Camera
    TestList  List  size=400x300 scrollRect=List scrollviewItemPrefabGO=Entry scrollType=GridHorizontal gridConstraint=FixedCount gridConstraintCount=3
      + ScrollView  content=Content
      + ClipRect
      Row  Content  size=400x300 left=0 gap=10 controlsHeight=yes expandsHeight=yes
      ListRow  Entry  size=100x50
        Text  Label  fill font=SystemFont
)";

class RecyclingListTest : public testing::Test {
protected:
    TestList& Open(const char* inView)
    {
        stage.AddScene("Home", inView);
        stage.GoTo(MorvekScene::Home);
        auto& list = *stage.Find("List").GetComponent<TestList>();
        // Both subscriptions come before the list is set up, so rows made during the set-up are
        // counted too.
        list.OnItemObjInstantiatedObservable().Subscribe(list, [this](const Ref<ListRow>&) { ++made; });
        list.OnItemObjRefreshObservable().Subscribe(list, [this](const Ref<ListRow>& row) {
            ++bound;
            // The prefix is written when a row is filled. After a change of prefix, a label
            // therefore tells whether its row has been filled again.
            row->GetGameObject().GetComponentInChildren<Text>()->SetText(Format("{}{}", prefix, row->ItemIndex()));
        });
        list.InitializeScrollview();
        return list;
    }
    // What can be read in the window, from top to bottom and from left to right.
    std::string Seen()
    {
        // Two frames let the list place and fill its rows. A test that looks at a movement calls
        // SeenNow instead, where no time passes.
        stage.Frame(2);
        return SeenNow();
    }
    std::string SeenNow()
    {
        const RectTransform& window = stage.Find("List").GetRectTransform();
        std::vector<std::tuple<int, int, std::string>> entries;
        for (ListRow* row : stage.Find("List/Content").GetComponentsInChildren<ListRow>()) {
            const Vec3 place = window.ToWorld().Inverse().Point(row->GetTransform().Position());
            // A row counts when its centre is inside, so one that is cut off by more than half is
            // left out. At the top of the column the centres lie at 45, 105 and so on to 285,
            // which makes five.
            if (std::abs(place.y) < window.Size().y / 2 && std::abs(place.x) < window.Size().x / 2)
                entries.emplace_back(-std::lround(place.y), std::lround(place.x),
                                     row->GetGameObject().GetComponentInChildren<Text>()->GetText());
        }
        std::ranges::sort(entries);
        return Strings::Join(entries, " ", [](const auto& entry) { return std::get<std::string>(entry); });
    }

    GameStage stage;
    std::string prefix;
    int made = 0;
    int bound = 0;
};

TEST_F(RecyclingListTest, ShowsTheRightEntriesWhereverItStands)
{
    TestList& list = Open(COLUMN);
    list.SetItemCount(1000);
    EXPECT_EQ(Seen(), "0 1 2 3 4");
    EXPECT_LT(made, 12) << "only what the window needs";
    // Padding takes 40, each row with its gap 60, and the last row has no gap: 60030.
    EXPECT_NEAR(stage.Find("List/Content").GetRectTransform().Size().y, 40 + 1000 * 60 - 10, 1);

    stage.Drag("List", {0, 240});
    stage.Pass(3);
    const int first = std::stoi(Seen());
    EXPECT_GT(first, 3);
    // The glide may stop between two rows, so four entries are compared and not a fifth.
    EXPECT_TRUE(Seen().starts_with(Format("{} {} {} {}", first, first + 1, first + 2, first + 3))) << Seen();
    list.GoToSlot(500);
    EXPECT_EQ(Seen(), "500 501 502 503 504");
    // 0 is the bottom end, not the top.
    list.SetVerticalNormalizedPosition(0);
    EXPECT_EQ(Seen(), "995 996 997 998 999");
    list.GoToSlot(3);
    EXPECT_EQ(Seen(), "3 4 5 6 7");

    prefix = "n";
    list.SetItemCount(1000); // the same count: filled anew, where it stands
    EXPECT_EQ(Seen(), "n3 n4 n5 n6 n7");
    bound = 0;
    stage.Frame(5);
    EXPECT_EQ(bound, 0) << "a list at rest does nothing";
}

TEST_F(RecyclingListTest, ADoubleTapMeetsNobodyWhoHasMovedUpIntoTheRow)
{
    TestList& list = Open(COLUMN);
    list.SetItemCount(2);
    stage.Tap("Entry");
    list.SetItemCount(2);
    EXPECT_TRUE(stage.CanTap("Entry")) << "it shows the same one";
    stage.Tap("Entry");
    // Another count can bring another entry into the row under the finger, so that row can't be
    // tapped straight away. After the same count it can.
    list.SetItemCount(1);
    EXPECT_FALSE(stage.CanTap("Entry"));
}

TEST_F(RecyclingListTest, HasNoHoleWhileItIsFlicked)
{
    Open(COLUMN).SetItemCount(1000);
    stage.SetFrameSeconds(0.03);
    // The drag takes three frames, and then one long frame comes. Reading without a further frame
    // shows whether rows were missing at that moment.
    stage.Drag("List", {0, 600}, 0.09);
    stage.SetFrameSeconds(0.1); // a phone that is busy for a moment
    stage.Frame();
    const std::string seen = SeenNow();
    const int first = std::stoi(seen);
    EXPECT_GT(first, 4) << "it glides on";
    EXPECT_TRUE(seen.starts_with(Format("{} {} {} {}", first, first + 1, first + 2, first + 3))) << seen;
}

TEST_F(RecyclingListTest, CanBecomeShorterAndEmpty)
{
    TestList& list = Open(COLUMN);
    // The copy has not been initialised, and such a list refuses a count.
    EXPECT_THROW(Clone(stage.Find("List")).GetComponent<TestList>()->SetItemCount(1), std::logic_error);
    list.SetItemCount(100);
    list.GoToSlot(90);
    // Entry 90 is gone, so the list moves back to its new end. Three entries fit in the window and
    // start at the top again, and a negative count is taken as 0.
    list.SetItemCount(20);
    EXPECT_EQ(Seen(), "15 16 17 18 19");
    list.SetItemCount(3);
    EXPECT_EQ(Seen(), "0 1 2");
    list.SetItemCount(-3);
    EXPECT_EQ(Seen(), "");
    EXPECT_EQ(list.ItemCount(), 0);
    list.SetItemCount(100);
    EXPECT_EQ(Seen(), "0 1 2 3 4");
}

TEST_F(RecyclingListTest, CanStillBeFilledWhenAChangeOfScenesHasTakenItsRows)
{
    TestList& list = Open(COLUMN);
    list.SetItemCount(100);
    // The search starts at the root, so rows kept outside the content are destroyed too. The list
    // isn't told, and filling, shortening and jumping must all cope with that.
    for (auto* const row : list.GetGameObject().Root().GetComponentsInChildren<AbstractScrollviewItem>())
        DestroyNow(&row->GetGameObject());
    EXPECT_NO_THROW(list.SetItemCount(100));
    EXPECT_NO_THROW(list.SetItemCount(20));
    EXPECT_NO_THROW(list.GoToSlot(10));
}

TEST_F(RecyclingListTest, HoldsSeveralEntriesInARow)
{
    TestList& list = Open(GRID);
    list.SetItemCount(100);
    // Three entries with their spacing take 320 of the 400, and a fourth would need 430. Five rows
    // of three are in the window.
    EXPECT_EQ(Seen(), "0 1 2 3 4 5 6 7 8 9 10 11 12 13 14");
    list.SetVerticalNormalizedPosition(0);
    // A hundred entries make 33 full rows and one with 99 alone.
    EXPECT_EQ(Seen(), "87 88 89 90 91 92 93 94 95 96 97 98 99") << "the last row isn't full";
    // Entry 7 stands in the row of 6 to 8, so the jump brings 6 to the front.
    list.GoToSlot(7);
    EXPECT_EQ(Seen(), "6 7 8 9 10 11 12 13 14 15 16 17 18 19 20");
}

TEST_F(RecyclingListTest, ScrollsSidewaysAsWell)
{
    TestList& list = Open(LYING_GRID);
    list.SetItemCount(100);
    // Entries run down the columns, but the string is read across, so neighbours differ by three.
    // Four columns have their centres in the window, at 50, 160, 270 and 380.
    EXPECT_EQ(Seen(), "0 3 6 9 1 4 7 10 2 5 8 11");
    // Entry 31 is in the column that starts at 30, and that whole column moves to the left edge.
    list.GoToSlot(31);
    EXPECT_EQ(Seen(), "30 33 36 39 31 34 37 40 32 35 38 41");
    list.SetHorizontalNormalizedPosition(1);
    EXPECT_EQ(Seen(), "90 93 96 99 91 94 97 92 95 98");
}

}
}
