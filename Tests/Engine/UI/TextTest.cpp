/*
 * Checks two things that Text keeps steady: the width of a number that changes, and the look of
 * its letters after the font has dropped its drawn glyphs. Each test opens its own font and
 * destroys it at the end.
 */
#include "Engine/UI/Text.h"

#include "Engine/Graphics/Screen.h"
#include "Engine/Stage.h"
#include "Tests/Engine/UI/Scenery.h"

namespace Engine {
namespace {

TEST(Text, DigitsStandStillOnceTheyCount)
{
    Stage stage;
    const Ref<Font> font = Font::Open("System", "/usr/share/fonts/opentype/noto/NotoSerifCJK-Regular.ttc");
    Text& text = GameObject::Create("Number", &MakeCanvas().GetGameObject()).AddComponent<Text>();
    text.SetFont(font);
    const auto widthOf = [&](const std::string& number) {
        text.SetText(number);
        return text.GetLayout().Size().x;
    };
    // Has to be measured first: once the text has changed from one number to another, its digits
    // share one width, and even the same number stays wider than at first.
    const float usual = widthOf("+1,111");
    const float even = widthOf("+1,098");
    EXPECT_EQ(widthOf("+1,111"), even);
    EXPECT_GT(even, usual);
    DestroyNow(font);
}

TEST(Text, LettersThatAFontHasForgottenAreDrawnAgain)
{
    Stage stage;
    const Ref<Font> font = Font::Open("System", "/usr/share/fonts/opentype/noto/NotoSerifCJK-Regular.ttc");
    Text& text = GameObject::Create("Word", &MakeCanvas().GetGameObject()).AddComponent<Text>();
    text.SetFont(font);
    const std::vector<uint8_t> empty = Screen::Capture().pixels;
    text.SetText("朝霧");
    const std::vector<uint8_t> drawn = Screen::Capture().pixels;
    EXPECT_NE(drawn, empty);
    font->ForgetDrawn();
    EXPECT_EQ(font->DrawnCount(), 0);
    // The text itself has not changed, so drawing must notice that the glyphs are missing and make
    // them again.
    EXPECT_EQ(Screen::Capture().pixels, drawn);
    DestroyNow(font);
}

}
}
