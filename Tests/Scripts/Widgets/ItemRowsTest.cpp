/*
 * Tests a wide item row, the amounts it shows before and after a change, the data behind it and a
 * badge with a count. The layout string describes the whole row, and values such as amount=Amount
 * refer to other objects in it by name. The tests set data on a cloned view and then read texts
 * and active states by those names.
 */
#include "Engine/UI/Text.h"
#include "Scripts/Widgets/Items/ItemIconHorizontal.h"
#include "Scripts/Widgets/Items/NoticeIconView.h"
#include "Tests/Support/GameStage.h"

namespace Morvek {
namespace {

constexpr const char* ROW = R"(
ItemIconHorizontal Row amount=Amount view=Row
  + ItemIconHorizontalView  iconImage=Icon button=Choose selectGO=Frame buyButton=Buy useButton=Use
  + ColorManager
  MorvekText  NameText
  MorvekText  DescriptionText
  Object      LimitedDescriptionGO
    MorvekText  LimitedDescriptionText
  Image       Icon
  Image       Frame
  Button      Choose
  Button      Buy
  MorvekNormalButton  Use  targetBackgroundImage=Icon
  BeforeAfterAmount   Amount  beforeView=Before afterView=After view=Amount
    + BeforeAfterAmountView  arrowImage=Arrow
    Image               Arrow
    AmountTextItemView  Before  text=BeforeText rootGO=Before
      MorvekText        BeforeText
    AmountTextItemView  After  text=AfterText rootGO=After
      MorvekText        AfterText
)";

struct Fixture {
    GameStage stage;
    // Declared after the stage, through which the view is read.
    GameObject& row = Clone(stage.ReadView(ROW, "Row"));
};

TEST(BeforeAfterAmount, ShowsWhatAChangeLeaves)
{
    Fixture f;
    auto& amount = *f.row.GetComponentInChildren<BeforeAfterAmount>();
    // The second number is the change and the flag says that it is added: 1234 + 5 = 1239. With
    // false it is taken away, so 3 - 3 leaves 0, which is still shown.
    amount.SetBeforeAfter(BeforeAfterAmountData(1234, 5, true, ""));
    EXPECT_EQ(f.stage.Read("Before"), "1,234");
    EXPECT_EQ(f.stage.Read("After"), "1,239");
    amount.SetBeforeAfter(BeforeAfterAmountData(3, 3, false, ""));
    EXPECT_EQ(f.stage.Read("After"), "0");
    // 2 - 3 would be below zero, so the result and the arrow are hidden while the present amount
    // stays.
    amount.SetBeforeAfter(BeforeAfterAmountData(2, 3, false, ""));
    EXPECT_EQ(f.stage.Read("Before"), "2");
    EXPECT_FALSE(f.row.FindDeep("After")->IsActive()) << "there isn't enough";
    EXPECT_FALSE(f.row.FindDeep("Arrow")->IsActive());
}

TEST(ItemIconHorizontal, OffersToBuyWhatCantBeChosen)
{
    Fixture f;
    auto& row = *f.row.GetComponent<ItemIconHorizontal>();
    const auto& choose = *f.row.FindDeep("Choose")->GetComponent<Button>();
    row.SetButton(false, true, true);
    EXPECT_FALSE(choose.IsInteractable());
    EXPECT_TRUE(f.row.FindDeep("Buy")->IsActive());
    // Only the last argument differs from the call above, and it decides both whether Buy appears
    // and whether the row can be chosen.
    row.SetButton(false, true, false);
    EXPECT_TRUE(choose.IsInteractable()) << "nothing can be bought here";
    EXPECT_FALSE(f.row.FindDeep("Buy")->IsActive());
}

TEST(ItemIconHorizontalData, TakesAUnitInQuotesForAUnit)
{
    // C++ turns a literal in quotes into a bool sooner than into a std::string where overloads
    // offer both, so this checks that the unit still arrives as text.
    EXPECT_EQ(ItemIconHorizontalData(UserItemData(1), 1, true, "個").BeforeAfterAmountData->Unit, "個");
}

TEST(NoticeIconView, CountsUpToItsLimit)
{
    Fixture f;
    GameObject& object = Clone(f.stage.ReadView("NoticeIconView Badge countText=Count\n  MorvekText Count", "Badge"));
    auto& badge = *object.GetComponent<NoticeIconView>();
    // The limit itself is shown as it is, and one more gives the limit with a plus. Zero comes
    // last because the next step builds on it.
    for (const auto& [count, shown] :
         std::vector<std::pair<int, std::string>> {{1000, "999+"}, {999, "999"}, {0, "!"}}) {
        badge.SetCount(count);
        EXPECT_EQ(f.stage.Read("Count"), shown);
    }
    // The count is still 0 from the loop; the call alone has to turn the mark into a digit, with
    // no new count.
    badge.SetAlwaysShowCount(true);
    EXPECT_EQ(f.stage.Read("Count"), "0");
    // A limit of -1 means none, so the full number appears, with its comma.
    badge.SetCountDisplayMax(-1);
    badge.SetCount(12345);
    EXPECT_EQ(f.stage.Read("Count"), "12,345");
}

}
}
