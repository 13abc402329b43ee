/*
 * Checks the page bar, the view it turns and the list that owns both, mostly by tapping buttons by
 * name and reading labels. NumberedPages is a small owner: it gathers its assets, sets up the view
 * with the bar and fills the page slots with numbers whenever the page changes. Tests then give an
 * amount of pages and a first page before they touch anything. The bar is also tried without a
 * view, and two tests at the end cover the slicing of entries and a sample list.
 */
#include "Engine/Assets/AssetBundle.h"
#include "Engine/Core/Strings.h"
#include "Engine/UI/Text.h"
#include "Scripts/Debug/Templates/SampleScrollviews.h"
#include "Scripts/Widgets/Pages/BaseScrollController.h"
#include "Scripts/Widgets/Pages/PageTypeText.h"
#include "Scripts/Widgets/Pages/PagerHelper.h"
#include "Tests/Support/ControlStage.h"

namespace Morvek {
namespace {

constexpr const char* PAGER = "Assetbundle/Common/UI/Viewpager/Pager";

// A list whose pages show nothing but a number. It makes two inherited helpers public, so that the
// slices can be tested without an instance.
class NumberedPages final : public BaseScrollController {
    COMPONENT(NumberedPages, BaseScrollController)
public:
    using BaseScrollController::getItemsToSetOnPage;
    using BaseScrollController::getPageAmount;

    PagerSetup& Open(PagerDataSetup inBar)
    {
        std::vector<std::string> paths;
        // The base names the paths it needs. Each asset is looked up on the spot and handed back
        // under the same path.
        SetBundleLoadList(paths);
        LoadedAssets assets;
        for (const std::string& path : paths)
            assets[path] = Assets::Find(Asset(path).FullAssetPath());
        BundleInitialize(assets);

        inBar.ParentTrans = m_pagerTrans;
        GameObject& page = ControlStage::BundledView("Assetbundle/Common/UI/Viewpager/TextPage");
        m_setupClass.Initialize(*m_scrollViewTrans, page, {}, getArrowBasicSettings(), "Numbered", inBar);
        // The answer is in place before a test asks for its first page, so the first filling isn't
        // missed. Slots get the start of the update plus their own place: with a start of 2, slot
        // 2 gets 4.
        answer(m_setupClass.GetPageScrollRect().PageChanged(), [this] {
            for (int slot = 0; slot < PagerSetup::PAGE_MAX_AMOUNT; ++slot)
                m_setupClass.GetPageType<PageTypeText>(slot)->UpdateData(PageDataText(getCurrentPageUpdate() + slot));
        });
        InitializePageViewer();
        return m_setupClass;
    }
};
VIEW(NumberedPages)

class PagedListTest : public testing::Test {
protected:
    PagerSetup& open(PagerDataSetup inBar) { return stage.Get<NumberedPages>("List").Open(std::move(inBar)); }
    // "1 (2) 3": that in brackets can't be pressed.
    std::string numbers()
    {
        // Buttons that have no page don't turn up in the row: five buttons for two pages read "1
        // (2)".
        const auto buttons = stage.Find("Pager/Buttons/Pages").GetComponentsInChildren<PagerHelper>();
        return Strings::Join(buttons, " ", [](const PagerHelper* button) {
            const std::string& number = button->GetGameObject().GetComponentInChildren<Text>()->GetText();
            return button->ButtonIntaractable() ? number : Format("({})", number);
        });
    }

    ControlStage stage {R"(
NumberedPages List size=700x400 scrollViewTrans=Window arrowTrans=Window pagerTrans=Bar
  Look/Panel Window
  Object Bar left=0 right=0 bottom=-60 height=44)"};
};

TEST_F(PagedListTest, TheBarShowsThePagesAroundThePresentOne)
{
    // Pages count from 0 and labels from 1, so page 6 reads "(7)". The row keeps within the pages:
    // on the last of twelve it starts at 8 to fill five buttons. It isn't always centred: with
    // three buttons, page 2 gives "1 2 (3)" among five pages and "2 (3) 4" among six.
    for (const auto& [buttons, count, page, row] :
         {std::tuple(5, 12, 6, "5 6 (7) 8 9"), std::tuple(5, 12, 11, "8 9 10 11 (12)"),
          std::tuple(9, 12, 0, "(1) 2 3 4 5"), std::tuple(5, 2, 1, "1 (2)"), std::tuple(3, 5, 2, "1 2 (3)"),
          std::tuple(3, 6, 2, "2 (3) 4"), std::tuple(1, 4, 2, "(3)")}) {
        auto& bar = PagerController::Create(stage.BundledView(PAGER),
                                            {.ParentTrans = &stage.Find("Bar"), .PagerNumberAmount = buttons}, false);
        // The bar takes the index of the last page, not the number of pages.
        bar.UpdateLocalPageValues(page, count - 1);
        EXPECT_EQ(numbers(), row);
        // The bar goes at once, or the next round could find the buttons of this one.
        DestroyNow(&bar.GetGameObject());
    }
}

TEST_F(PagedListTest, ANumberTurnsTheViewAtOnceUnlessItIsLocked)
{
    int sounds = 0;
    PagerSetup& pages = open({.SoundCallback = [&sounds] { ++sounds; }});
    pages.SetPageAmount(12);
    pages.UpdatePage(0);
    stage.Frame();
    // The fifth button leads to index 4. The test lets no further time pass before it reads the
    // slot and the bar.
    stage.Tap("Page5");
    EXPECT_EQ(stage.Read("Slot2"), "4");
    EXPECT_EQ(numbers(), "3 4 (5) 6 7");
    EXPECT_EQ(sounds, 1);
    stage.Picture("NumberBar");

    // The sound belongs to a turn and not to the press: under the lock neither the page nor the
    // count of sounds changes.
    pages.GetPageScrollRect().SetLock(true);
    stage.Tap("Page1");
    EXPECT_EQ(pages.GetCurrentPage(), 4);
    EXPECT_EQ(sounds, 1);
}

TEST_F(PagedListTest, AListThatIsHiddenWhileItsPageTurnsLeavesTheGameFree)
{
    PagerSetup& pages = open({});
    pages.SetPageAmount(2);
    pages.UpdatePage(0);
    stage.Frame();
    PageScrollRect& view = pages.GetPageScrollRect();
    // With this set, the view holds the manager's wall mask for as long as a page turns. Hiding
    // the list stops the turn halfway, so hiding must also give the mask back, or the game would
    // stay blocked.
    view.SetSceneManagerMaskLock(true);
    view.NextPage();
    EXPECT_TRUE(stage.Manager().GetIsWallMaskLocked());
    GameObject& list = stage.Find("List");
    list.SetActive(false);
    EXPECT_FALSE(stage.Manager().GetIsWallMaskLocked());
    list.SetActive(true);
    stage.Pass(0.5);
    // The turn that was cut short still counts: the list comes back on page 1.
    EXPECT_EQ(pages.GetCurrentPage(), 1);
}

TEST_F(PagedListTest, DotsLeadToThePagesOfThePoolThatCanBeShown)
{
    PagerSetup& pages = open({.PagerNumberAmount = 4, .CellSize = 20, .Template = PagerController::TEMPLATE_ROUND});
    std::vector<Ref<GameObject>> pool;
    for (int page = 0; page < 4; ++page)
        pool.push_back(&Clone(stage.ReadView(page == 2 ? "Object Closed inactive" : "Object Open", "Page")));
    pages.GetPageScrollRect().AddPool(pool);
    pages.UpdatePage(1);
    stage.Frame();
    stage.Picture("PageDots");
    // Page 2 is closed, so the page after 1 is 3.
    EXPECT_EQ(std::pair(pages.GetPrevPageIndex(), pages.GetNextPageIndex()), std::pair(0, 3));
    // The third dot stands for the closed page 2, and its tap changes nothing.
    stage.Tap("Page3");
    EXPECT_EQ(pages.GetCurrentPage(), 1);
    stage.Tap("Page4");
    // Nothing follows page 3, so the next index is 3 itself until the loop leads round to 0.
    EXPECT_EQ(std::pair(pages.GetPrevPageIndex(), pages.GetNextPageIndex()), std::pair(1, 3));
    pages.GetPageScrollRect().IsLoop = true;
    EXPECT_EQ(pages.GetNextPageIndex(), 0);
}

TEST_F(PagedListTest, ABarWithoutAViewTellsItsOwner)
{
    using enum PagerController::PagerButton;
    auto& bar = PagerController::Create(stage.BundledView(PAGER), {.ParentTrans = &stage.Find("Bar")}, true);
    std::vector<std::pair<PagerController::PagerButton, int>> presses;
    bar.InitializeLocalCallback([&](auto button, int page) { presses.emplace_back(button, page); });
    bar.UpdateLocalPageValues(0, 8);
    stage.Frame();
    stage.Picture("NumberBarWithEnds");
    for (const char* name : {"LeftMoveAll", "Page1", "Page3", "RightMoveAll"})
        stage.Tap(name);
    // Four taps give two presses. The bar stands on page 0, so LeftMoveAll and Page1 lead nowhere
    // and tell nothing. A number comes with its index, while the end button comes with -1, and the
    // owner has to work out the page from the button's kind.
    EXPECT_EQ(presses, (decltype(presses) {{None, 2}, {Last, -1}}));
}

TEST(PagedListSlices, EndWithTheEntriesThatAreLeft)
{
    const std::vector entries {0, 1, 2, 3, 4, 5, 6};
    // Seven entries by three make pages of 3, 3 and 1. A page size of 0 gives no pages instead of
    // a division by zero.
    EXPECT_EQ(NumberedPages::getPageAmount(entries, 3), 3);
    EXPECT_EQ(NumberedPages::getPageAmount(entries, 0), 0);
    // The offset counts from page 1, and the last page is 2. Offset 0 gives entries 3 to 5, and 1
    // gives the single one left. Offsets -2 and 2 lead to pages -1 and 3, which don't exist, and
    // give an empty slice.
    const std::map<int, std::vector<int>> entriesByOffset {{-2, {}}, {0, {3, 4, 5}}, {1, {6}}, {2, {}}};
    for (const auto& [offset, expected] : entriesByOffset)
        EXPECT_EQ(NumberedPages::getItemsToSetOnPage(entries, 1, 2, offset, 3), expected);
}

TEST(PagedListSamples, LoadTheirTileAndNumberIt)
{
    ControlStage stage(R"(
GridVerticalScrollview List size=400x300 scrollRect=List scrollType=GridVertical
  + ScrollView content=Content
  MorvekVerticalLayoutGroup Content size=400x300 top=0 controlsWidth expandsWidth scrollViewGO=List)");
    auto& list = stage.Get<GridVerticalScrollview>("List");
    std::vector<Asset> assets;
    list.SetAssetLoad(assets);
    // The callback is run by hand with the asset found, before the list is set up and needs its
    // tile. at(0) throws if the list has asked for no asset.
    assets.at(0).AssetCallback(Assets::Find(assets[0].FullAssetPath()));
    list.InitializeScrollview();
    list.GoToSlot(36);
    EXPECT_EQ(list.GetGameObject().GetComponentsInChildren<Text>().back()->GetText(), "36");
}

}
}
