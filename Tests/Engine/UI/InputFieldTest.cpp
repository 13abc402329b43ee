/*
 * Drives one InputField through a Stage as a player would, with taps, typed text, keys and
 * unfinished compositions, and checks its text, selection, focus and events. The fixture reads a
 * small view, puts a copy of it on the stage and records what Changed reports in m_heard. Input is
 * either posted raw, and then needs a frame before its effect can be checked, or sent through the
 * stage's own helpers. GetText gives the field's accepted text, while reading Written gives what
 * is shown; the two differ during a composition.
 */
#include "Engine/UI/Controls/InputField.h"
#include "Engine/Graphics/Input.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Stage.h"
#include "Engine/UI/Pointer/EventSystem.h"
#include "Engine/UI/Text.h"
#include "Engine/Views/Views.h"
#include "Tests/Engine/UI/Scenery.h"

namespace Engine {
namespace {

class InputFieldTest : public testing::Test {
protected:
    InputFieldTest()
    {
        // Whatever asset the view asks for, it gets m_font, which is already open because member
        // initialisers run before this body.
        const AssetReferences assets([this](std::string_view, const std::type_info&) { return m_font.Get(); });
        m_view = &Views::Read(R"(
Canvas
  InputField Name    size=300x40 text=Written placeholder=Hint
    Image Box        fill
    Text Hint        text=Name font=System size=20
    Text Written     font=System size=20
  Image Elsewhere    size=40x40 top=0
)",
                              "Name.view", assets);
        // The tests work on this copy; m_view stays behind as the template, and the destructor
        // destroys it apart.
        Clone(*m_view);
        m_field = m_stage.Find("Name").GetComponent<InputField>();
        m_field->Changed().Subscribe(*m_field, [this](const std::string& text) { m_heard.push_back(text); });
    }
    ~InputFieldTest() override
    {
        DestroyNow(m_view);
        DestroyNow(m_font);
    }

    // Posts only the key going down, then runs the frame that handles it. A test that needs the
    // release posts KeyUp itself.
    void press(Key inKey, bool inIsShiftDown = false, bool inIsControlDown = false)
    {
        Input::Post({.kind = InputEvent::Kind::KeyDown,
                     .key = inKey,
                     .isControlDown = inIsControlDown,
                     .isShiftDown = inIsShiftDown});
        m_stage.Frame();
    }

    Stage m_stage;
    Ref<Font> m_font = Font::Open("System", "/usr/share/fonts/opentype/noto/NotoSerifCJK-Regular.ttc");
    Ref<GameObject> m_view;
    Ref<InputField> m_field;
    std::vector<std::string> m_heard;
};

TEST_F(InputFieldTest, TakesWhatIsTyped)
{
    EXPECT_TRUE(m_stage.Find("Hint").GetComponent<Text>()->IsEnabled());
    // Not tapped yet, the field has no focus, so these words must leave no trace in m_heard.
    m_stage.Type("nobody listens");
    m_field->SetCharacterLimit(4);
    m_stage.Tap("Name");
    m_stage.Type("夕暮れの城");
    EXPECT_EQ(m_field->GetText(), "夕暮れの");
    EXPECT_FALSE(m_stage.Find("Hint").GetComponent<Text>()->IsEnabled());

    // The caret goes from 4 to 3, then Shift takes it to 2 and selects the third letter, which the
    // typed one replaces. Backspace removes that new letter and Delete the one behind the caret,
    // which leaves two.
    press(Key::Left);
    press(Key::Left, true);
    m_stage.Type("月");
    EXPECT_EQ(m_stage.Read("Written"), "夕暮月の") << "in place of the selection";
    press(Key::Backspace);
    press(Key::Delete);
    EXPECT_EQ(m_field->GetText(), "夕暮");
    EXPECT_EQ(m_heard, (std::vector<std::string> {"夕暮れの", "夕暮月の", "夕暮の", "夕暮"}));
    // Cutting puts both letters on the clipboard. "<b>" then uses three of the four places, so
    // only the first letter pasted still fits. The tag is shown as plain letters, not obeyed.
    press(Key::A, false, true);
    press(Key::X, false, true);
    m_stage.Type("<b>");
    press(Key::V, false, true);
    EXPECT_EQ(m_stage.Read("Written"), "<b>夕");
}

TEST_F(InputFieldTest, ADoubleTapLeavesAllOfItSelected)
{
    m_field->SetText("月の城");
    m_stage.Tap("Name");
    m_stage.Tap("Name");
    // Positions count letters, not bytes: these three take nine bytes in UTF-8.
    EXPECT_EQ(m_field->Selection(), std::pair(0, 3));
    // The field is 300 wide about the centre, so this is 5 inside its left edge, before the first
    // letter.
    Input::Post({.kind = InputEvent::Kind::Down, .position = Screen::Size() / 2 - Vec2 {145, 0}});
    m_stage.Frame();
    EXPECT_EQ(m_field->Selection(), std::pair(0, 0)) << "a tap elsewhere puts the caret there";
}

TEST_F(InputFieldTest, ADragSelectsFromWhereItBegan)
{
    using Kind = InputEvent::Kind;
    m_field->SetText("月の城");
    // Letters are 20 wide at size 20, so 40 from the left edge lies between the second and the
    // third: position 2.
    const Vec2 left = Screen::Size() / 2 - Vec2 {150, 0}, beforeLast = left + Vec2 {40, 0};
    // The first Down and Up are a tap that selects everything. The second Down must start afresh
    // at 2, and the move to the edge then stretches the selection to 0.
    for (const auto& [kind, place] :
         {std::pair(Kind::Down, beforeLast), {Kind::Up, beforeLast}, {Kind::Down, beforeLast}, {Kind::Move, left}}) {
        Input::Post({.kind = kind, .position = place});
        m_stage.Frame();
    }
    EXPECT_EQ(m_field->Selection(), std::pair(0, 2)) << "though a tap has just selected all";
}

TEST_F(InputFieldTest, ShowsWhatIsBeingComposed)
{
    m_stage.Tap("Name");
    m_stage.Type("城");
    // Text being composed is shown at the caret but is not yet part of GetText. Typing a letter
    // ends the composition and replaces it, so the result holds nothing of what was composed.
    Input::Post({.kind = InputEvent::Kind::Composition, .text = "つき"});
    m_stage.Frame();
    press(Key::Backspace); // meant for the one who composes
    EXPECT_EQ(m_stage.Read("Written"), "城つき");
    EXPECT_EQ(m_field->GetText(), "城");
    m_stage.Type("月");
    EXPECT_EQ(m_field->GetText(), "城月");

    press(Key::A, false, true);
    Input::Post({.kind = InputEvent::Kind::Composition, .text = "もり"});
    m_stage.Frame();
    EXPECT_EQ(m_stage.Read("Written"), "もり") << "in place of the selection";
    EXPECT_EQ(m_field->GetText(), "城月");
    const Vec2 left = Screen::Size() / 2 - Vec2 {145, 0};
    // Had this tap dropped the selection, the composed text would end up beside the old one
    // instead of in its place.
    Input::Post({.kind = InputEvent::Kind::Down, .position = left}); // moves nothing now
    Input::Post({.kind = InputEvent::Kind::Up, .position = left});
    m_stage.Press("Elsewhere");
    EXPECT_EQ(m_field->GetText(), "もり") << "a button that is pressed takes what is seen";
}

TEST_F(InputFieldTest, EndsWhenItIsLeft)
{
    std::string heard;
    m_field->Ended().Subscribe(*m_field, [&heard](const std::string& text) { heard += " left " + text; });
    m_field->SetContentType(ContentType::Alphanumeric);
    m_stage.Tap("Name");
    // The hyphen and the dot are dropped, and the full-width digit becomes an ordinary 1.
    m_stage.Type("-１a.5");
    press(Key::Enter);
    EXPECT_EQ(heard, " left 1a5");
    EXPECT_FALSE(m_field->IsFocused());

    m_stage.Tap("Name");
    // Cleared after the tap, so that the comparison below also proves that going away reports the
    // end just once.
    heard.clear();
    m_field->GetGameObject().SetActive(false);
    m_field->GetGameObject().SetActive(true);
    EXPECT_EQ(heard, " left 1a5") << "also by going away";
    EXPECT_FALSE(m_field->IsFocused());

    m_field->SetReadOnly(true);
    m_stage.Tap("Name");
    m_stage.Type("7");
    EXPECT_EQ(m_field->GetText(), "1a5");
    m_field->GetGameObject().SetActive(false);
    EXPECT_FALSE(m_field->IsFocused());
}

TEST_F(InputFieldTest, TheBackKeyLeadsOutOfItFirst)
{
    // Presses and releases Back in two frames, then asks whether the release is still there for
    // the rest of the game. A focused field uses it up to give up its focus, so only the second
    // round gets true.
    const auto goesBack = [this] {
        press(Key::Back);
        Input::Post({.kind = InputEvent::Kind::KeyUp, .key = Key::Back});
        m_stage.Frame();
        return EventSystem::WasReleased(Key::Back);
    };
    m_stage.Tap("Name");
    EXPECT_FALSE(goesBack());
    EXPECT_FALSE(m_field->IsFocused());
    EXPECT_TRUE(goesBack());
}

}
}
