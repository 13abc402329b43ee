/*
 * Tests how a text is laid out: line breaks, tags, readings, shrinking, spacing, alignment and
 * fonts that stand in for one another. The fixture's set lays a text out with the m_style of that
 * moment, so a changed style counts from the next set on, and lines() reads the breaks back from
 * the places of the characters. Japanese letters are as wide as the font size, 20, which the
 * expected numbers build on. y is 0 at the top of the box and falls with each line.
 */
#include "Engine/Text/TextLayout.h"

#include "Engine/Core/Time.h"
#include "Engine/Stage.h"
#include "Engine/Text/FontFace.h"
#include "Engine/Text/GlyphWorker.h"

namespace Engine {
namespace {

class TextLayoutTest : public testing::Test {
protected:
    // Runs before the members go, so the font is destroyed while m_stage still lives.
    ~TextLayoutTest() override { DestroyNow(m_font); }

    void set(const std::string& inText, Vec2 inBox = {}) { m_layout.Set(inText, m_style, inBox); }

    // How many characters stand on each line.
    std::vector<int> lines() const
    {
        std::vector<int> counts;
        for (int i = 0; i < m_layout.CharacterCount(); ++i) {
            if (i == 0 || m_layout.CharacterRect(i).y < m_layout.CharacterRect(i - 1).y)
                counts.push_back(0);
            ++counts.back();
        }
        return counts;
    }

    Stage m_stage;
    Ref<Font> m_font = Font::Open("System", "/usr/share/fonts/opentype/noto/NotoSerifCJK-Regular.ttc");
    // Reads m_font, so it has to be declared after it.
    TextStyle m_style {.font = m_font, .size = 20};
    TextLayout m_layout;
};

using Counts = std::vector<int>;

TEST_F(TextLayoutTest, LinesEndWherePrintersEndThem)
{
    set("夕暮れの、城だ。", {80, 0});
    // Four letters of 20 fit into 80, but の goes down with the comma, which leaves 3.
    EXPECT_EQ(lines(), (Counts {3, 2, 3})) << "commas and full stops never begin a line";
    set("「夕暮れ」「城」", {120, 0});
    EXPECT_EQ(lines(), (Counts {5, 3})) << "an opening bracket never ends a line";
    set("The evening light", {100, 0});
    EXPECT_EQ(lines(), (Counts {4, 8, 5}));
    set("A<nobr>夕暮れ</nobr>", {60, 0});
    EXPECT_EQ(lines(), (Counts {1, 3}));
    set("夕暮れの城", {45, 0});
    EXPECT_EQ(lines(), (Counts {2, 2, 1}));
    set("夕暮れの城に灯がともる", {200, 0});
    // Ten of the eleven letters would fit, which would leave one alone.
    EXPECT_EQ(lines(), (Counts {6, 5})) << "a last line of few letters takes more from the one before";
    set("The light of the evening", {200, 0});
    EXPECT_EQ(lines(), (Counts {13, 11})) << "and so does a word that would stand alone";
    set("一\n\n二");
    EXPECT_EQ(m_layout.LineCount(), 3);
}

TEST_F(TextLayoutTest, WordsStayWholeWhereThereIsRoom)
{
    // The second argument lists words to keep whole; in the third text below, a full line of three
    // would cut 刀士 in two.
    Font::SetLanguage("ja", "刀士 木漏日");
    for (const auto& [text, letters, counts] : std::vector<std::tuple<std::string, int, Counts>> {
             {"選んでください", 5, {3, 4}},
             {"お茶とお菓子", 4, {3, 3}},
             {"城の刀士", 3, {2, 2}},
             {"夕暮れの夕暮れの夕暮れの", 6, {4, 4, 4}},
         }) {
        set(text, {float(letters) * m_style.size, 0});
        EXPECT_EQ(lines(), counts) << text;
    }
    // Whole words would need three lines, 4, 4 and 4; with room for two, the lines are filled to 6
    // and the words give way.
    const float twoLines = TextLayout::Measure("城\n影", m_style).y;
    set("夕暮れの夕暮れの夕暮れの", {6 * m_style.size, twoLines});
    EXPECT_EQ(lines(), (Counts {6, 6}));
}

TEST_F(TextLayoutTest, TagsStyleWithoutBeingCounted)
{
    set("<b>城</b>と<color=#ff0000>月</color><size=150%>影</size><oops>");
    EXPECT_EQ(m_layout.CharacterCount(), 10) << "what is no tag is text";
    EXPECT_FLOAT_EQ(m_layout.CharacterRect(3).width, 30);
    set("城<space=15>影");
    EXPECT_FLOAT_EQ(m_layout.CharacterRect(1).x, 35);
    m_style.hasTags = false;
    set("<b>城");
    EXPECT_EQ(m_layout.CharacterCount(), 4);
}

TEST_F(TextLayoutTest, ReadingsStandInTheMiddleAboveTheirBase)
{
    set("<ruby=とう>刀剣</ruby>。");
    EXPECT_EQ(m_layout.CharacterCount(), 5);
    // The base is 40 wide and the reading two letters of 10, so it begins at (40 - 20) / 2 = 10.
    EXPECT_FLOAT_EQ(m_layout.CharacterRect(2).x, 10);
    EXPECT_FLOAT_EQ(m_layout.CharacterRect(4).x, 40) << "the line goes on behind the base";
    const float height = m_layout.Size().y;
    set("刀剣。");
    EXPECT_GT(height, m_layout.Size().y);

    // The same, spelled out.
    set("刀剣<nobr><space=-30><voffset=0.95em><size=50%>とう</size></voffset><space=10></nobr>。");
    // From 40 back 30 to 10, then on by 20 for the small letters and by 10 for the space, which is
    // 40 again.
    EXPECT_FLOAT_EQ(m_layout.CharacterRect(2).x, 10);
    EXPECT_FLOAT_EQ(m_layout.CharacterRect(4).x, 40);
}

TEST_F(TextLayoutTest, LongTextsShrinkOrEndInDots)
{
    m_style.isWrapped = false;
    set("夕暮れの城に灯", {70, 40});
    EXPECT_TRUE(m_layout.IsOverflowing());
    m_style.overflow = TextOverflow::Ellipsis;
    set("夕暮れの城に灯", {70, 40});
    EXPECT_LE(m_layout.Size().x, 50) << "room is left for the dots";
    m_style.minSize = 5;
    set("夕暮れの城に灯", {70, 40});
    EXPECT_FALSE(m_layout.IsOverflowing());
    // Seven letters of 20 are 140 wide, so they fit into 70 at half the size.
    EXPECT_NEAR(m_layout.FontSize(), 10, 0.2);
    EXPECT_EQ(TextLayout::Measure("夕暮れ", m_style).x, 60);
}

TEST_F(TextLayoutTest, LettersNarrowAndLinesCloseUpBeforeATextShrinks)
{
    m_style.minSize = 10;
    m_style.widthAdjustment = 50;
    m_style.isWrapped = false;
    set("夕暮れの城", {80, 0});
    // 100 wide at first; a fifth off the widths is within the 50 that widthAdjustment allows, so
    // the size stays 20.
    EXPECT_LE(m_layout.Size().x, 80.1f);
    EXPECT_LT(m_layout.CharacterRect(0).width, 20);
    EXPECT_EQ(m_layout.FontSize(), 20);
    m_style.lineSpacingAdjustment = 50;
    const float height = TextLayout::Measure("城\n影", m_style).y;
    set("城\n影", {0, height - 5});
    // Closing up the lines wins the missing 5 but not the 15 below, where the size has to give.
    EXPECT_EQ(m_layout.FontSize(), 20);
    EXPECT_NEAR(m_layout.Size().y, height - 5, 0.5f);
    set("城\n影", {0, height - 15});
    EXPECT_LT(m_layout.FontSize(), 20);
    set("城", {100, 20});
    EXPECT_LT(m_layout.FontSize(), 20);
    EXPECT_EQ(m_layout.CharacterRect(0).width, m_layout.FontSize()) << "narrow letters make no line lower";
}

TEST_F(TextLayoutTest, WordsAndParagraphsStandApart)
{
    const std::string text = "A B\nC";
    const Vec2 before = TextLayout::Measure(text, m_style);
    m_style.wordSpacing = 50;
    m_style.paragraphSpacing = 100;
    const Vec2 added = TextLayout::Measure(text, m_style) - before;
    // Spacing counts in hundredths of the font size: 50 gives 20 * 0.5 = 10 for the one space, 100
    // gives 20 for the one paragraph break.
    EXPECT_NEAR(added.x, 10, 0.01);
    EXPECT_NEAR(added.y, 20, 0.01);

    m_style.align = TextAlign::Justified;
    const auto letterGap = [this] { return m_layout.CharacterRect(1).x - m_layout.CharacterRect(0).Max().x; };
    set("AB CD EFG", {90, 0});
    EXPECT_NEAR(letterGap(), 0, 0.01);
    m_style.wrappingRatio = 0.5f;
    set("AB CD EFG", {90, 0});
    EXPECT_GT(letterGap(), 1);
}

TEST_F(TextLayoutTest, AlignsInItsBoxAndFindsCharacters)
{
    m_style.align = TextAlign::Right;
    m_style.alignVertical = TextAlignVertical::Bottom;
    set("夕暮れ", {100, 100});
    EXPECT_EQ(m_layout.CharacterRect(0).x, 40);
    EXPECT_NEAR(m_layout.CharacterRect(0).y, -100, 0.01);
    EXPECT_EQ(m_layout.CharacterAt({65, -90}), 1);
    EXPECT_EQ(m_layout.CharacterAt({500, -90}), 3);
    EXPECT_EQ(m_layout.CaretRect(3).x, 100);
    const Rect line = m_layout.CaretRect(0);
    set("", {100, 100});
    EXPECT_EQ(m_layout.CaretRect(0).y, line.y) << "where the first character will stand";
    EXPECT_EQ(m_layout.CaretRect(0).height, line.height);

    m_style.isVertical = true;
    set("夕暮れ\n城", {100, 100});
    // The column is 60 long and ends at the bottom, -100, so it begins at -40.
    EXPECT_EQ(m_layout.CharacterRect(0).Max().y, -40);
    EXPECT_NEAR(m_layout.CharacterRect(0).Max().x, 100, 0.01) << "the first line stands on the right";
    EXPECT_LT(m_layout.CharacterRect(4).x, m_layout.CharacterRect(0).x);
}

TEST_F(TextLayoutTest, AFontMayDrawAnotherFormOfWhatItLacks)
{
    const Ref<Font> latin = Font::Open("Latin", "/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf");
    latin->Fallbacks() = {m_font};
    m_style.font = latin;
    set("W");
    const float width = m_layout.Size().x;
    // Letters in pairs: 城 is drawn as W, so it takes W's width and no fallback is asked.
    latin->SetOtherForms("城W");
    EXPECT_EQ(&latin->FontFor(U'城'), latin.Get());
    EXPECT_EQ(&latin->FontFor(U'宵'), m_font.Get());
    set("城");
    EXPECT_EQ(m_layout.Size().x, width);
    DestroyNow(latin);
}

TEST_F(TextLayoutTest, FallbacksLendWhatAFontLacks)
{
    const Ref<Font> latin = Font::Open("Latin", "/usr/share/fonts/truetype/dejavu/DejaVuSans.ttf");
    EXPECT_EQ(&latin->FontFor(U'城'), latin.Get());
    latin->Fallbacks() = {m_font};
    // The two now name each other, and a search for what neither has must still come to an end,
    // with the font that was asked first.
    m_font->Fallbacks() = {latin};
    EXPECT_EQ(&latin->FontFor(U'城'), m_font.Get());
    EXPECT_EQ(&latin->FontFor(U'\U0010fffd'), latin.Get());
    EXPECT_THROW(new Font("Broken", Bytes {1, 2, 3}), std::runtime_error);
    DestroyNow(latin);
}

TEST_F(TextLayoutTest, WhatALateFrameLeavesToTheThreadIsDrawnOnce)
{
    Font::Face& face = m_font->GetFace();
    // The sleep makes the frame late before the glyph is asked for, so that Find leaves it to the
    // worker and returns nothing.
    const auto findLate = [&face](uint32_t glyph) {
        Time::Advance(0, false);
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
        return face.Find(glyph, 20);
    };
    constexpr uint32_t A = 34, B = 35, C = 36;
    std::mutex mutex;
    std::unique_lock lock(mutex);
    GlyphWorker::Do([&mutex] { const std::scoped_lock isHeldUp(mutex); });
    EXPECT_FALSE(findLate(A));
    m_stage.Frame();
    // On a fresh frame A is drawn at once, though the worker, held up by the mutex, still has it
    // to do.
    const Rect drawn = face.Find(A, 20)->textureRect;
    EXPECT_FALSE(findLate(B));
    EXPECT_FALSE(findLate(C));
    lock.unlock();
    GlyphWorker::Finish();
    m_stage.Frame();
    EXPECT_TRUE(face.Find(B, 20));
    // A, B and C once each: the A that the worker was also asked for is neither counted again nor
    // moved.
    EXPECT_EQ(face.DrawnCount(), 3) << "the other one came along";
    EXPECT_EQ(face.Find(A, 20)->textureRect, drawn);
}

}
}
