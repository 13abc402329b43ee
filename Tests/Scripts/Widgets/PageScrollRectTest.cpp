/*
 * Posts finger events to the packed pager view and checks which page it comes to rest on. The
 * fixture builds the screen, the pager and three page objects, then listens to PageChanged and
 * adds what it hears to one string. A notice is the page's number, with "!" when the page has
 * moved, so a test sees both the outcome and a notice too many. Tests read that string through a
 * call that also empties it.
 */
#include "Scripts/Widgets/Pages/PageScrollRect.h"

#include "Engine/Graphics/Input.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/Stage.h"
#include "Engine/Storage/Files.h"
#include "Engine/Views/NamedColors.h"
#include "Engine/Views/Views.h"
#include "Tests/Support/ProjectFolder.h"

namespace Morvek {
namespace {

// The pager as it is packed, with pages as wide as the screen.
class PageScrollRectTest : public testing::Test {
protected:
    PageScrollRectTest()
    {
        GameObject& screen = Clone(read("Canvas Screen camera=Camera\n  Camera Camera\n", "Screen"));
        GameObject& pager =
            Clone(read(Files::ReadText(ProjectFolder() / "Content/Assetbundle/Common/UI/Viewpager/ViewPager.view"),
                       "ViewPager"),
                  &screen);
        pages = pager.GetComponent<PageScrollRect>();
        pages->SetPageSize({1000, 400});
        for (int slot = 0; slot < 3; ++slot)
            pages->AddPageObject(Clone(read("Object Page size=1000x400", "Page"), &screen), slot);
        pages->PageChanged().Subscribe(*pages, [this](const bool& hasMoved) {
            told += Format("{}{} ", pages->GetCurrentPage(), hasMoved ? "!" : "");
        });
        stage.Frame();
    }

    // This body runs before the members go, so the views are destroyed while the stage still
    // stands.
    ~PageScrollRectTest()
    {
        for (const Ref<Object>& view : views)
            DestroyNow(view);
    }

    GameObject& read(const std::string& inText, const std::string& inName)
    {
        // One colour table answers whatever name or type the view refers to. It is kept in views
        // like the view itself, so both last until the destructor.
        const Ref<Object> colors = new NamedColors({{"Clear", Color {0, 0, 0, 0}}});
        views.push_back(colors);
        GameObject& view =
            Views::Read(inText, inName,
                        AssetReferences([colors](std::string_view, const std::type_info&) { return colors.Get(); }));
        views.push_back(&view);
        return view;
    }
    void show(int inCount, int inPage)
    {
        // The amount is set before the page, and what this set-up tells is thrown away, so a test
        // starts with an empty string.
        pages->UpdatePageAmount(inCount);
        pages->UpdatePage(inPage);
        told.clear();
    }
    std::string tell() { return std::exchange(told, {}); }
    // A finger that rests before it lifts, or doesn't.
    void drag(float inWay, bool inRests, float inWayUp = 0)
    {
        // The way is cut into ten moves with a frame after each, which gives the swipe a speed.
        // Half a second of rest before lifting takes that speed away again.
        const Vec2 start {500, 300};
        Input::Post({.kind = InputEvent::Kind::Down, .position = start});
        for (int i = 1; i <= 10; ++i) {
            Input::Post({.kind = InputEvent::Kind::Move, .position = start + Vec2 {inWay, inWayUp} * (float(i) / 10)});
            stage.Frame();
        }
        if (inRests)
            stage.Pass(0.5);
        Input::Post({.kind = InputEvent::Kind::Up, .position = start + Vec2 {inWay, inWayUp}});
        stage.Pass(0.5);
    }

    Stage stage;
    std::vector<Ref<Object>> views;
    Ref<PageScrollRect> pages;
    std::string told;
};

TEST_F(PageScrollRectTest, TurnsByAFinger)
{
    show(3, 1);
    drag(-100, true);
    EXPECT_EQ(tell(), "") << "a slow, short drag springs back";
    drag(-100, false);
    EXPECT_EQ(tell(), "2! ") << "a swipe turns";
    drag(-400, true);
    EXPECT_EQ(tell(), "") << "no page follows the last one";
    drag(400, true);
    EXPECT_EQ(tell(), "1! ") << "a long drag turns";
    drag(-100, false, -150);
    EXPECT_EQ(tell(), "") << "a drag down turns nothing";

    pages->SetCanShowDraggingAnimation(false);
    drag(-100, false);
    EXPECT_EQ(tell(), "2! ") << "also when the page doesn't follow the finger";
    // Ten moves now take about 0.67 seconds, so the same 100 pixels go by more slowly.
    stage.SetFrameSeconds(1.0 / 15);
    drag(100, false);
    EXPECT_EQ(tell(), "1! ") << "also on a slow phone";
    // Page 0 lies that way from page 1, so the silence is due to the lock.
    pages->SetLock(true);
    drag(400, false);
    EXPECT_EQ(tell(), "");
}

TEST_F(PageScrollRectTest, TurnsOnePageAtATimeAndAroundTheEndsInALoop)
{
    show(3, 2);
    pages->NextPage();
    stage.Pass(1);
    EXPECT_EQ(tell(), "");
    pages->IsLoop = true;
    pages->NextPage();
    // This call comes while the first turn still runs and is dropped: from page 2 one step leads
    // round to 0, two would lead to 1.
    pages->NextPage();
    stage.Pass(1);
    EXPECT_EQ(tell(), "0! ");
    pages->PrevPage();
    stage.Pass(1);
    EXPECT_EQ(tell(), "2! ");
}

TEST_F(PageScrollRectTest, PlacesAPoolAndPassesOverItsInactivePages)
{
    std::vector<Ref<GameObject>> pool;
    for (int i = 0; i < 5; ++i)
        pool.push_back(&Clone(read("Object Sheet size=1000x400", "Sheet")));
    pool[3]->SetActive(false);
    pages->AddPool(pool);
    pages->UpdatePage(2);
    // Page 3 is inactive, so 4 is the neighbour that follows 2. Page 0 lies further off and is
    // switched off.
    EXPECT_TRUE(pool[1]->IsActive() && pool[2]->IsActive() && pool[4]->IsActive());
    EXPECT_FALSE(pool[0]->IsActive());
    pages->NextPage();
    stage.Pass(0.5);
    EXPECT_EQ(pages->GetCurrentPage(), 4);
}

}
}
