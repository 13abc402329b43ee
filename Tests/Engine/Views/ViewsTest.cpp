/*
 * Checks how Views::Read turns indented text into templates: fields set by name, parts found by
 * name, views built on other views, sizes and places, and the message for each mistake.
 * Indentation says what lies inside what. Two test components declare, through macros, which
 * fields and methods a view may use. Most tests read a text with a lookup for the assets it names,
 * examine the template or a copy of it, and destroy the template at the end. The last one makes
 * sure that a failed Read leaves nothing behind.
 */
#include "Engine/Views/Views.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/Stage.h"
#include "Engine/UI/Image.h"
#include "Engine/Views/NamedColors.h"

namespace Engine {
namespace {

// A group of values that a view writes in braces, as in look={color=#ff0000 weight=2}.
struct TestLook {
    Color color;
    float weight = 1;
    RECORD(TestLook, color, weight)
};

// Views write its fields without the "m_". Its own size is a whole number, so the word does not
// set the box as it does elsewhere; the popup's title gives width and height for that.
class TestLabel final : public Component {
    COMPONENT(TestLabel, Component)
public:
    std::string m_text;
    int m_size = 20;
    std::vector<float> m_steps;
    TestLook m_look;
};
VIEW(TestLabel, m_text, m_size, m_steps, m_look)

class TestPopup final : public Component {
    COMPONENT(TestPopup, Component)
public:
    void Close(int inAnswer) { m_answer = inAnswer; }
    int m_answer = 0;
    // Filled with the part called Title. Reading fails if there is none, whereas m_subtitle below
    // may stay empty.
    Ref<TestLabel> m_title;
    OptionalRef<TestLabel> m_subtitle;
    // Collects the labels inside the part called Tabs, in their order and including inactive ones.
    std::vector<Ref<TestLabel>> m_tabs;
    MethodCall m_onClose;
};
// Close is listed so that a view can name it. m_answer is left out: it is what the tests read, not
// something a view sets.
VIEW_WITH_METHODS(TestPopup, (m_title, m_subtitle, m_tabs, m_onClose), Close)

const AssetReferences NOTHING([](std::string_view, const std::type_info&) { return nullptr; });

// A "#" within quotes belongs to the text, and in a value it begins a colour; after the spaces
// behind the steps it begins a comment.
constexpr const char* POPUP = R"(
TestPopup                  size=560x300 onClose=TestPopup.Close(7)
  TestLabel   Title        text="Good \"day\" # lord" size=30 top=28 width=200 height=40 look={color=#ff0000 weight=2}
  Object      Tabs         fill=10
    TestLabel First        steps=[1 2.5]  # the one shown first
    TestLabel Second       inactive
  Clip show   1s  x 10 20 linear
)";

TEST(Views, MakeTemplatesThatFillTheirParts)
{
    Stage stage;
    GameObject& view = Views::Read(POPUP, "Popup.view", NOTHING);
    auto& popup = *Clone(view).GetComponent<TestPopup>();
    EXPECT_EQ(popup.m_title->m_text, "Good \"day\" # lord");
    EXPECT_EQ(popup.m_title->m_size, 30);
    EXPECT_EQ(popup.m_title->m_look.color, (Color {1, 0, 0, 1}));
    EXPECT_FALSE(popup.m_subtitle);
    ASSERT_EQ(popup.m_tabs.size(), 2u);
    EXPECT_EQ(popup.m_tabs[0]->m_steps, (std::vector {1.f, 2.5f}));
    EXPECT_FALSE(popup.m_tabs[1]->GetGameObject().IsActive());
    popup.m_onClose();
    EXPECT_EQ(popup.m_answer, 7) << "the copy calls itself, not the template";

    const auto& title = popup.m_title->GetRectTransform();
    EXPECT_EQ(title.Size(), (Vec2 {200, 40}));
    // The popup is 300 high, so its upper edge is at 150. The title's centre lies 28 and half of
    // its own 40 below that: 102.
    EXPECT_NEAR(title.LocalPosition().y, 150 - 28 - 20, 0.01) << "28 below the upper edge";
    EXPECT_EQ(popup.m_tabs[0]->GetGameObject().Parent()->GetRectTransform().Size(), (Vec2 {540, 280}));
    DestroyNow(&view);
}

TEST(Views, AVariantOfAnotherViewIsATemplateToo)
{
    Stage stage;
    GameObject& view = Views::Read(POPUP, "Popup.view", NOTHING);
    // Hands out the popup for any name, so "Common/Popup" in the variant means that view.
    const AssetReferences references([&view](std::string_view, const std::type_info&) { return &view; });
    GameObject& variant = Views::Read("Common/Popup Variant Title.size=12", "Variant.view", references);
    EXPECT_TRUE(variant.IsTemplate());
    EXPECT_EQ(Clone(variant).GetComponent<TestPopup>()->m_title->m_size, 12);
    DestroyNow(&variant);
    DestroyNow(&view);
}

TEST(Views, BuildOnAKit)
{
    Stage stage;
    // A kit of named colours, a text and a window. The map's std::less<> lets find take a
    // string_view without making a string of it.
    std::map<std::string, Object*, std::less<>> kit {
        {"NamedColors", new NamedColors({{"Gold", Color {1, 1, 0, 1}}})},
        {"Words", &Views::Read("Text size=20", "Words.view", NOTHING)},
        {"Window",
         &Views::Read("Object size=400x300\n  Object Frame fill\n    Object Body fill=20\n  Image Seal size=9 left=4",
                      "Window.view", NOTHING)}};
    const AssetReferences references([&kit](std::string_view name, const auto&) { return kit.find(name)->second; });
    // "In Body" adds no object but goes on inside the window's own Body, two levels down.
    // "Seal.color" and "Seal.width" change a part of the window from outside, and "Gold/50" is
    // Gold at half its opacity.
    GameObject& view = Views::Read(R"(
Window Ask size=600x400 Seal.color=Gold/50 Seal.width=30
  + TestPopup
  In Body bottom=100
    TestLabel Title
    Words Large size=40 left=10
    Words Small width=80 pos=5,0
)",
                                   "Ask.view", references);
    const auto rectOf = [&view](const char* path) -> RectTransform& { return view.Find(path)->GetRectTransform(); };
    EXPECT_EQ(view.GetComponent<TestPopup>()->m_title, view.Find("Frame/Body/Title")->GetComponent<TestLabel>());
    // Body keeps 20 on three sides and gets 100 below: 600 - 40 = 560 wide and 400 - 120 = 280
    // high.
    EXPECT_EQ(rectOf("Frame/Body").Size(), (Vec2 {560, 280})) << "the three other edges hold";
    // A left edge of 10 leaves 560 - 10 = 550. The height follows the size of 40 set here, not the
    // 20 in the kit.
    EXPECT_EQ(rectOf("Frame/Body/Large").Size(), (Vec2 {550, 60})) << "a line of the size that it is given here";
    EXPECT_EQ(rectOf("Frame/Body/Small").LocalPosition().x, 5) << "from the centre";
    EXPECT_EQ(rectOf("Seal").Size(), (Vec2 {30, 9}));
    EXPECT_EQ(rectOf("Seal").OffsetMin().x, 4) << "it grows away from its edge";
    EXPECT_EQ(view.Find("Seal")->GetComponent<Image>()->GetColor(), (Color {1, 1, 0, 0.5f}));
    EXPECT_THROW(Views::Read("Window\n  In Attic", "V", references), ContentError);
    EXPECT_THROW(Views::Read("Image color=Golden", "V", references), ContentError);
    DestroyNow(&view);
    // The kit's objects are destroyed by hand, since the map holds plain pointers.
    for (const auto& [name, asset] : kit)
        DestroyNow(asset);
}

TEST(Views, ThingsHaveASizeByThemselves)
{
    Stage stage;
    GameObject& view = Views::Read(R"(
Canvas
  Image Panel        size=400x300
    Text Title       size=20 top=10
    Row Buttons      bottom=30
      Image Yes      size=100x40
      Image No       size=100x60
)",
                                   "Panel.view", NOTHING);
    const GameObject& panel = *Clone(view).Find("Panel");
    // The row learns its height from its images in the layout of this frame: the higher one is 60.
    stage.Frame();
    const RectTransform& buttons = panel.Find("Buttons")->GetRectTransform();
    EXPECT_EQ(buttons.Size(), (Vec2 {400, 60})) << "as wide as its parent, as high as what is in it";
    // The panel's lower edge is at -150, so the row's position is -120, on its own lower edge, and
    // more height goes upwards.
    EXPECT_NEAR(buttons.LocalPosition().y, 30 - 150, 0.01) << "and grows away from its edge";
    EXPECT_EQ(panel.Find("Title")->GetRectTransform().Size(), (Vec2 {400, 30}));
    DestroyNow(&view);
}

TEST(Views, PlaceThingsInTheDepth)
{
    Stage stage;
    GameObject& view = Views::Read("Object Field\n  Object Road pos=3,1 depth=12 tilt=90", "Field.view", NOTHING);
    const Transform& road = view.Find("Road")->GetTransform();
    // One step along the road's own y. The tilt of 90 turns it into depth, so the height stays 1
    // and z goes from 12 to 13.
    const Vec3 ahead = road.PointToWorld({0, 1, 0});
    EXPECT_NEAR(ahead.y, 1, 0.001) << "it lies on the ground,";
    EXPECT_NEAR(ahead.z, 13, 0.001) << "and leads away from the viewer";
    AnimationPose pose;
    pose.Bind(view);
    // Half way through the second, z is half way from 12 to 20, that is 16. The clip names only z,
    // so x and y keep what the view gave them.
    pose.Add(*AnimationClip::Parse("go 1s  Road.z 12 20 linear"), 0.5f, 1);
    pose.Apply();
    EXPECT_EQ(road.LocalPosition(), (Vec3 {3, 1, 16}));
    DestroyNow(&view);
}

TEST(Views, NameTheLineThatIsWrong)
{
    Stage stage;
    // Counted before any text is read, to show at the end that the objects made before a mistake
    // was found are gone again.
    const size_t living = Object::LivingCount();
    // Pairs a faulty text with its whole message, which begins with the view's name and the line,
    // counted from 1. For a misspelt word the closest one, "height", comes first and the others
    // follow in alphabetical order.
    for (const auto& [text, expected] : std::map<std::string, std::string> {
             {"TestPoppup", "V:1: There is no component and no view \"TestPoppup\""},
             {"TestPopup", "V:1: TestPopup needs a part \"Title\""},
             {"TestLabel\n  Object heigth=20\n    + TestLabel",
              "V:2: Object has no \"heigth\", but height, anchor, bottom, depth, fill, graph, inactive, layer, left, "
              "mirrored, pivot, pos, right, rotation, scale, size, tilt, top, width"},
             {"TestLabel size=big", "V:1: size takes a whole number, not \"big\""},
             {"TestPopup onClose=Leave\n  TestLabel Title",
              "V:1: onClose: nothing called \"TestPopup\" has a method \"Leave\""},
             {"TestLabel\n  +", "V:2: \"+\" names no component"},
             {"TestLabel text=\"open", "V:1: A quote or a bracket is not closed"},
             {"TestLabel\nTestLabel", "V:2: A view has one object that holds all others"}}) {
        try {
            Views::Read(text, "V", NOTHING);
            // Reached only if Read accepts the faulty text; otherwise the test would pass without
            // having compared anything.
            ADD_FAILURE() << text;
        } catch (const ContentError& failure) {
            EXPECT_EQ(failure.what(), expected);
        }
    }
    EXPECT_EQ(Object::LivingCount(), living);
}

}
}
