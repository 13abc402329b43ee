/*
 * Tests how a letter is read: the title appears by itself, each tap writes a line of the message,
 * and one more tap ends it. The helper that opens a letter loads a single row, starts the reading
 * and keeps its task, which tells the tests when it is over. Lines are parted in the data by a
 * backslash and an n, two characters, and the first of them is the title.
 */
#include "Engine/Graphics/Screen.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Text.h"
#include "Scripts/MasterData/MasterTable/Castle/LetterMasterTable.h"
#include "Scripts/Widgets/Letters/AbstractLetterView.h"
#include "Tests/Support/ControlStage.h"
#include "Tests/Support/MasterRows.h"

namespace Morvek {
namespace {

class LetterViewTest : public testing::Test {
protected:
    // Its title is there when this returns.
    void open(std::string_view inLanguageCode, std::string_view inLetter)
    {
        LoadRows<LetterMasterTable>({{{"Id", "1"}, {"SwordId", "3"}, {"LetterId", "1"}, {"Text", inLetter}}});
        GameObject& view = stage.BundledView(Format("Assetbundle/Common/Letter/{}/LetterView", inLanguageCode));
        // The 3 and the 1 must match SwordId and LetterId in the row above. The token lets a test
        // break off the reading.
        reading = stage.Manager().GetPreFadeContents<AbstractLetterView>(view).Play(3, 1, leaving.Token());
        stage.Pass(1.5);
    }
    void tap()
    {
        stage.Finger(InputEvent::Kind::Down, Screen::Size() / 2);
        stage.Finger(InputEvent::Kind::Up, Screen::Size() / 2);
    }
    // The rest of the letter, in as many taps as it takes.
    int readToTheEnd()
    {
        int taps = 0;
        // The limit ends the loop even if the letter doesn't, and the 99 then fails the expected
        // count.
        for (; !reading.IsDone() && taps < 99; ++taps) {
            stage.Picture(Format("Letter-{}", testing::UnitTest::GetInstance()->current_test_info()->name()));
            tap();
            // Long enough for a line to be finished, so that the next tap isn't spent on hurrying
            // it.
            stage.Pass(2);
        }
        return taps;
    }
    int written() { return stage.Get<Text>("MessageText").VisibleCharacters(); }

    // Declared first and so destroyed last, after the task and its token source.
    ControlStage stage {""};
    CancellationSource leaving;
    Task<> reading;
};

TEST_F(LetterViewTest, TakesATapForEachLineAndOneToHurry)
{
    open("ja",
         "拝啓　城主\\n旅に出て、三日になります。\\n見知らぬ町の朝は、城の朝より少し早いようです。\\nでは、また。");
    EXPECT_EQ(stage.Get<Text>("TitleText").VisibleCharacters(), 5);
    EXPECT_EQ(written(), 0);
    tap();
    stage.Pass(0.3);
    // The line has 13 characters and is still being written, so the next tap hurries it instead of
    // beginning another.
    EXPECT_LT(written(), 10);
    tap();
    stage.Pass(1);
    EXPECT_EQ(written(), 13) << "the tap that hurries a line doesn't begin the next";
    // Two taps for the lines that are left and one to end the letter.
    EXPECT_EQ(readToTheEnd(), 3);
    EXPECT_TRUE(stage.Manager().IsBlackScreen());
}

TEST_F(LetterViewTest, CountsABlankAsOneCharacterAndATagAsNone)
{
    open("zhtw", "敬啟\\nab@b<b>cd</b>@bef\\ngh");
    tap();
    stage.Pass(2);
    // The line break and the two letters of the last line are still hidden, which makes 3. Tags or
    // blanks counted wrongly in the first line would shift this.
    EXPECT_EQ(written(), stage.Get<Text>("MessageText").GetLayout().CharacterCount() - 3);
    // One line is still unread, so only the cancelling can end the task here.
    leaving.Cancel();
    stage.Frame(2);
    EXPECT_TRUE(reading.IsDone());
}

TEST_F(LetterViewTest, AnEmptyOneEndsAtTheFirstTap)
{
    open("en", "");
    EXPECT_EQ(readToTheEnd(), 1);
}

TEST_F(LetterViewTest, ALongOneFollowsTheWritingAndScrollsAfterwards)
{
    constexpr int LINES = 8;
    std::string letter = "Dear lord";
    for (int line = 0; line < LINES; ++line)
        letter += "\\nMorning comes a little earlier in this town than at the castle and I rise with it.";
    open("en", letter);
    const auto scrolled = [&] { return stage.Get<RectTransform>("MessageText").AnchoredPosition().y; };
    for (int line = 0; line < LINES; ++line) {
        // Checked before each tap: up to the third one, with two lines written, the text must not
        // have moved.
        EXPECT_TRUE(line > 2 || scrolled() == 0);
        tap();
        stage.Pass(1);
    }
    const float end = scrolled();
    EXPECT_GT(end, 150);
    stage.Picture("LongLetter");

    stage.Drag("Body", {0, -100});
    // Dragging down brings back earlier lines, so the offset falls.
    EXPECT_LT(scrolled(), end - 50);
    EXPECT_GT(stage.Get<CanvasGroup>("BarFade").Alpha(), 0.9);
    stage.Pass(2);
    EXPECT_EQ(stage.Get<CanvasGroup>("BarFade").Alpha(), 0);
    // The eight lines are written, so one tap is left. Had the drag counted as a tap, the reading
    // would be over and the result 0.
    EXPECT_EQ(readToTheEnd(), 1) << "the drag was no tap";
}

}
}
