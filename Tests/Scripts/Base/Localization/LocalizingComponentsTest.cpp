/*
 * Builds single elements from short view texts and checks what the localizing components make of
 * them when the language changes. Texts follow a change at once, while pictures stay until
 * LocalizeAllResources runs. Rows of settings are picked by language code, and a row can also be
 * taken from a standing element and applied to another. Tests with pictures fill the
 * LocalizedResourceCache before they show the element, and unload it before they destroy the
 * texture that its sprites are made from.
 */
#include "Engine/Scenes/Transform.h"
#include "Engine/Text/TextShaping.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/Views/Views.h"
#include "Scripts/Base/Localization/Assets/LocalizedResourceCache.h"
#include "Scripts/Widgets/Buttons/MorvekImage.h"
#include "Scripts/Widgets/Localized/LocalizeTransform.h"
#include "Scripts/Widgets/Localized/MorvekTextLocalize.h"
#include "Tests/Scripts/Base/Localization/TermShelf.h"
#include "Tests/Support/GameStage.h"

namespace Morvek {
namespace {

// The caller gets the clone, since the view it was made from is destroyed before the return. Asset
// references resolve to null here, so views that need a font or a material are read by a GameStage
// instead.
GameObject& show(std::string_view inView)
{
    const AssetReferences nothing([](std::string_view, const std::type_info&) { return nullptr; });
    GameObject& view = Views::Read(inView, "Test.view", nothing);
    GameObject& shown = Clone(view);
    DestroyNow(&view);
    return shown;
}

std::string textOf(const GameObject& inObject) { return inObject.GetComponent<MorvekText>()->GetText(); }

TEST(LocalizeText, FollowsTheLanguageAtOnce)
{
    TermShelf shelf;
    // The term holds a backslash and an n; the line break appears in the shown text.
    shelf.Add("Terms", {{"Japanese", {{"A-B-C", "城へ\\n戻る"}}}, {"English", {{"A-B-C", "Return"}}}});
    shelf.stage.Await(Localization::ChangeLanguage("Japanese"));
    GameObject& title = show("MorvekTextLocalize Title width=200 height=50 term=A-B-C "
                             "languageTextSettings=[{languageCode=en fontSize=18 rotation=Left} "
                             "{languageCode=ja fontSize=30 fontStyle={isVertical}}]");
    auto& text = *title.GetComponent<LocalizeText>();
    EXPECT_EQ(textOf(title), "城へ\n戻る");
    EXPECT_EQ(text.FontSize(), 30);
    EXPECT_TRUE(text.IsVertical());

    shelf.stage.Await(Localization::ChangeLanguage("English"));
    EXPECT_EQ(textOf(title), "Return");
    EXPECT_EQ(text.FontSize(), 18);
    EXPECT_FALSE(text.IsVertical()) << "nothing stays of the language before";
    EXPECT_EQ(text.GetRectTransform().Size(), (Vec2 {50, 200})) << "a quarter turn exchanges width and height";
    EXPECT_NEAR(text.GetRectTransform().LocalAngles().z, 90, 0.01);
    // Left and Right are both quarter turns, so going from one to the other must not exchange
    // width and height a second time.
    text.SetCurrentRotation(RotationMode::Right);
    EXPECT_EQ(text.GetRectTransform().Size(), (Vec2 {50, 200}));

    text.SetLocalizeKey("A-B-D", true);
    EXPECT_EQ(textOf(title), "") << "without a term it shows nothing, unless the settings say so";
}

TEST(LocalizeImage, ShowsThePictureOfTheLanguage)
{
    TermShelf shelf;
    shelf.Load("Japanese");
    Texture& texture = *new Texture(Picture::Empty(4, 2));
    Ref<Sprite> japanese = new Sprite(texture);
    Ref<Sprite> english = new Sprite(texture);
    // Cache paths are the key with Assets/ in front and the language code in place of ##:
    // UI/##/Title.png becomes Assets/UI/ja/Title.png.
    LocalizedResourceCache::Add("Assets/UI/ja/Title.png", japanese.Get());
    LocalizedResourceCache::Add("Assets/UI/en/Title.png", english.Get());
    auto& image = *show("LocalizeImage Title key=UI/##/Title.png").GetComponent<LocalizeImage>();
    EXPECT_EQ(image.GetSprite(), japanese.Get());
    shelf.stage.Frame();
    EXPECT_EQ(image.GetRectTransform().Size(), (Vec2 {4, 2}));

    shelf.stage.Await(Localization::ChangeLanguage("English"));
    EXPECT_EQ(image.GetSprite(), japanese.Get()) << "pictures follow when their screen is built again";
    Localization::LocalizeAllResources();
    EXPECT_EQ(image.GetSprite(), english.Get());
    image.SetLocalizeKey("", true);
    EXPECT_EQ(image.GetSprite(), nullptr);
    LocalizedResourceCache::UnloadSceneResources();
    DestroyNow(&texture);
}

TEST(LocalizeImageButton, ShowsItsStatesInTheLanguage)
{
    TermShelf shelf;
    shelf.Load("English");
    Texture& texture = *new Texture(Picture::Empty(4, 2));
    std::map<std::string, Ref<Sprite>> sprites;
    for (const std::string path : {"en/Home", "en/Pressed", "ja/Home", "ja/Pressed"}) {
        sprites[path] = new Sprite(texture);
        LocalizedResourceCache::Add("Assets/UI/" + path, sprites[path].Get());
    }
    // The second line adds a Button to the same object, and button=Home refers to it by name. The
    // pressed sprite is set on the image, yet it is the button that receives the touch.
    GameObject& home = show("MorvekImageButton Home key=UI/##/Home pressedSprite={key=UI/##/Pressed} button=Home\n"
                            "  + Button transition=Sprites");
    const auto& image = *home.GetComponent<Image>();
    auto& button = *home.GetComponent<Button>();
    PointerEvent touch;
    button.OnPointerDown(touch);
    EXPECT_EQ(image.ShownSprite(), sprites["en/Pressed"].Get());
    button.OnPointerUp(touch);
    EXPECT_EQ(image.ShownSprite(), sprites["en/Home"].Get());

    // The button was released before, so the first check sees Home. The pressed sprite has a key
    // of its own and must follow the language as well.
    shelf.stage.Await(Localization::ChangeLanguage("Japanese"));
    Localization::LocalizeAllResources();
    EXPECT_EQ(image.ShownSprite(), sprites["ja/Home"].Get());
    button.OnPointerDown(touch);
    EXPECT_EQ(image.ShownSprite(), sprites["ja/Pressed"].Get());
    LocalizedResourceCache::UnloadSceneResources();
    DestroyNow(&texture);
}

TEST(LocalizeTransform, GivesAnElementItsPlaceInEachLanguage)
{
    TermShelf shelf;
    shelf.Load("Taiwanese");
    // The first row with the current code counts: ja is passed over, and the second zhtw row,
    // which would give 1 by 1, has no effect.
    const GameObject& box = show("LocalizeTransform Box size=100x40 "
                                 "languageTransformSettingsArray=[{languageCode=ja sizeDelta=9x9} "
                                 "{languageCode=zhtw localScale=1 sizeDelta=60x20} {languageCode=zhtw sizeDelta=1x1}]");
    EXPECT_EQ(box.GetRectTransform().Size(), (Vec2 {60, 20}));
}

TEST(LanguageRows, CanBeTakenFromWhatStands)
{
    const TermShelf shelf;
    const GameObject& model = show("MorvekTextLocalize Model width=100 height=40 pos=7,9 pivot=0,1 rotation=15 "
                                   "scale=0.5 size=31 wordSpacing=4 isBold=yes");
    GameObject& copy = show("MorvekTextLocalize Copy");
    auto& text = *copy.GetComponent<LocalizeText>();
    // The row applies although the shelf has loaded no language.
    text.ApplyOverrideSettings(LanguageTextSettings::FromTextComponent("en", *model.GetComponent<MorvekText>()));
    EXPECT_EQ(text.FontSize(), 31);
    EXPECT_EQ(text.WordSpacing(), 4);
    EXPECT_TRUE(text.IsBold());

    auto& layout = copy.AddComponent<LocalizeTransform>();
    const RectTransform& rect = model.GetRectTransform();
    layout.ApplyOverrideSettings(LanguageTransformSettings::FromRectComponent("en", rect));
    // Corners in the world depend on position, pivot, rotation, scale and size together, so this
    // covers them in one comparison. The rotation brings rounding, hence the tolerance.
    for (size_t i = 0; i < rect.WorldCorners().size(); ++i)
        EXPECT_NEAR((text.GetRectTransform().WorldCorners()[i] - rect.WorldCorners()[i]).Length(), 0, 0.01);
}

TEST(LanguageRows, ShareAFontMaterial)
{
    GameStage stage;
    auto& text = *Clone(stage.ReadView("MorvekTextLocalize Title font=SystemFont "
                                       "languageTextSettings=[{languageCode=ja fontSharedMaterial=Look/Outlined}]",
                                       "Title"))
                      .GetComponent<LocalizeText>();
    // The ja row has put this material on the text, as the stage starts in Japanese.
    const Ref<FontMaterial> outlined = text.GetFontMaterial();
    ASSERT_TRUE(outlined);
    EXPECT_GT(outlined->look.outlineWidth, 0);

    LanguageTextSettings row("en");
    // UpdateSettings copies from the text into the row. The override then takes the material off
    // the text; a second call returns false and leaves the row with the one it had.
    EXPECT_TRUE(row.UpdateSettings(text));
    text.ApplyOverrideSettings(LanguageTextSettings("zhtw"));
    EXPECT_EQ(text.GetFontMaterial(), nullptr);
    EXPECT_FALSE(row.UpdateSettings(text));
    EXPECT_EQ(row.FontSharedMaterial(), outlined.Get());
}

TEST(LocalizeText, WritesCharactersAsTheLanguageDoes)
{
    GameStage stage;
    const TextStyle style {
        .font = Clone(stage.ReadView("Text Label font=SystemFont", "Label")).GetComponent<Text>()->GetFont()};
    // Neither reading nor shaping is told the language. Both run again on each call, so that the
    // glyph is chosen under the language of that moment.
    const auto fullStop = [&style] {
        TextMarkup markup = TextMarkup::Read("城。", style);
        return TextShaping::Make(markup, style).glyphs.back().id;
    };
    const auto japanese = fullStop();
    stage.Await(Localization::ChangeLanguage("Taiwanese"));
    EXPECT_NE(fullStop(), japanese) << "in Traditional Chinese it stands in the middle of its square";
}

}
}
