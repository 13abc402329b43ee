/*
 * Tests two components that change a text before or while it is shown. MorvekText groups digits,
 * sets readings beside their characters and breaks lines, and the tests compare what was given
 * with what is read back. TypeScript writes a text bit by bit, so its test lets time pass and
 * looks in between. The fixture makes a label from common properties plus those that a test adds.
 */
#include "Scripts/Widgets/MorvekText.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Widgets/TypeScript.h"
#include "Tests/Support/GameStage.h"

namespace Morvek {
namespace {

struct Fixture {
    GameStage stage;
    MorvekText& Read(const std::string& inProperties)
    {
        return *Clone(stage.ReadView("MorvekText Label size=20 font=SystemFont " + inProperties, "Test"))
                    .GetComponent<MorvekText>();
    }
};

TEST(MorvekText, MakesTextsReadyToBeRead)
{
    Fixture f;
    MorvekText& text = f.Read("");
    // A number gets its comma only if no tag stands behind it, so in the fourth case the first
    // 1200 stays and the second becomes 1,200. Twenty nines don't fit into 64 bits and are left as
    // they are. A reading over no characters vanishes with its tags.
    for (const auto& [given, shown] : std::map<std::string, std::string> {
             {"12345", "12,345"},
             {"123", "123"},
             {"<size=1200>1200</size>", "<size=1200>1200</size>"}, // a tag stands behind them
             {"1200 <b>x</b>\\n1200", "1200 <b>x</b>\n1,200"},
             {"99999999999999999999", "99999999999999999999"},
             {"<ruby=よみ></ruby>!", "!"}}) {
        text.SetText(given);
        EXPECT_EQ(text.GetText(), shown) << given;
    }
    text.SetText("<ruby=かたな>刀</ruby>");
    // The width of the space is left out of the comparison. The reading itself follows at half
    // size.
    EXPECT_TRUE(text.GetText().starts_with("刀<nobr><space=")) << text.GetText();
    EXPECT_NE(text.GetText().find("<size=50%>かたな</size>"), std::string::npos);
}

TEST(MorvekText, WithoutTagsShowsWhatAPlayerTyped)
{
    Fixture f;
    MorvekText& text = f.Read("hasTags=no");
    // A raw string, so it holds a backslash and an n. These, the ungrouped number and the tags
    // must all come through unchanged.
    const std::string typed = R"(\n1234 <ruby=a>b</ruby>)";
    text.SetText(typed);
    EXPECT_EQ(text.GetText(), typed);
}

TEST(MorvekText, BreaksJapaneseLinesAfterSoManyCharacters)
{
    Fixture f;
    MorvekText& text = f.Read("charCountForForceInsertNewLine=3");
    // Tags don't count towards the three characters, so the break in the third case falls inside
    // them. A break that is already there starts the count anew, and none is added at the end of a
    // text.
    for (const auto& [given, shown] :
         std::map<std::string, std::string> {{"あいうえおか", "あいう\nえおか"},
                                             {"あいう\nえおか", "あいう\nえおか"},
                                             {"あ<b><i>いうえ</i></b>", "あ<b><i>いう\nえ</i></b>"},
                                             {"<b>あい</b>\nうえお", "<b>あい</b>\nうえお"}}) {
        text.SetText(given);
        EXPECT_EQ(text.GetText(), shown) << given;
    }
}

TEST(MorvekText, AReadingTakesNoRoomInItsLine)
{
    Fixture f;
    MorvekText& text = f.Read("isUseRubyLineSpaceHeightSettings");
    text.SetText("<ruby=かたな>刀</ruby>と城");
    const Vec2 withReading = text.PreferredSize();
    // Three characters at size 20 make 60, so the reading adds no width.
    EXPECT_NEAR(withReading.x, 60, 0.01);
    text.SetText("刀と城\n");
    EXPECT_NEAR(text.PreferredSize().x, withReading.x, 0.01);
    EXPECT_NEAR(text.PreferredSize().y, withReading.y, 0.01) << "lines without one are as high";
}

TEST(MorvekText, RevealsAReadingAtOnce)
{
    Fixture f;
    MorvekText& text = f.Read("");
    text.SetText("あい<ruby=かたな>刀</ruby>う"); // the reading is shown as characters 3 to 5
    std::set<int> seen;
    // Subscribed before the animation starts, so that the 0 at its beginning is seen too.
    text.OnMaxVisibleCharactersChangedObservable().Subscribe(
        text, [&](const Unit&) { seen.insert(text.VisibleCharacters()); });
    f.stage.Await(text.PlayTypingAnimation(0.1f, {}));
    // After 2 the count jumps to 6, which takes in 刀 and the three characters of its reading
    // together; 7 adds the last one.
    EXPECT_EQ(seen, (std::set {0, 1, 2, 6, 7}));
}

constexpr const char* WINDOW = R"(
Object Window
  Object Frame
    TypeScript  Writing  inactive nextArrowObj=Arrow textFild=Writing intext=城へ&ようこそ keyWord=よう writingSpeed=0.1
      + Text  font=SystemFont
    Object Arrow inactive
)";

TEST(TypeScript, WritesCharacterByCharacterAndCanBeSkipped)
{
    Fixture f;
    GameObject& window = Clone(f.stage.ReadView(WINDOW, "Window"));
    // The object is inactive in the layout, so the search has to include inactive ones.
    auto& writing = *window.GetComponentInChildren<TypeScript>(true);
    writing.GetGameObject().SetActive(true);
    f.stage.Pass(0.25);
    // At 0.1 seconds a character, 0.25 are enough for two, and the & that follows has become a
    // line break.
    EXPECT_EQ(f.stage.Read("Writing"), "城へ\n");
    EXPECT_FALSE(f.stage.CanSee("Arrow"));
    writing.TextSkipCheck();
    f.stage.Pass(0.2);
    // The wait of 0.2 would do for two more characters, so the whole text shows that the skip
    // worked. Each character of the key word gets its own colour tags.
    EXPECT_EQ(f.stage.Read("Writing"), "城へ\n<color=red>よ</color><color=red>う</color>こそ");
    EXPECT_TRUE(f.stage.CanSee("Arrow"));
    // Nothing is left to write, which the result tells.
    EXPECT_FALSE(writing.DisplayTextLine());
    writing.Reset();
    EXPECT_FALSE(f.stage.CanSee("Writing"));
}

}
}
