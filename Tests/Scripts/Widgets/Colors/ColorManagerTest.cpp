/*
 * Checks the game's colour lists against the enums that ask for them, and the image widget that
 * shows a colour while its picture is loading. The colours come from built bundles in the project
 * folder, so that content has to exist before these tests can run. The fixture loads the palette
 * into the colour manager, and the image tests compare against what that manager returns.
 */
#include "Scripts/Widgets/Colors/ColorManager.h"

#include "Engine/Assets/AssetBundle.h"
#include "Engine/Assets/Resources.h"
#include "Engine/Graphics/Sprite.h"
#include "Scripts/Widgets/AsyncImage/AsyncImage.h"
#include "Scripts/Widgets/Colors/ButtonColors.h"
#include "Tests/Support/GameStage.h"
#include "Tests/Support/ProjectFolder.h"

namespace Morvek {
namespace {

class ColorManagerTest : public testing::Test {
protected:
    ColorManagerTest()
    {
        colors.MorvekColor =
            open("common-always").Load<MorvekColor>(COMMON + "AlwaysLoad/MorvekColor/MorvekColor.asset");
    }
    // Runs before the members are destroyed and closes whatever the test opened, since the next
    // test opens the same bundles again.
    ~ColorManagerTest() override { AssetBundle::UnloadAll(true); }

    // The name "common-always" becomes build/content/static/android/common-always.bundle. The
    // result is dereferenced at once, so the bundle must be there.
    static AssetBundle& open(const std::string& inName)
    {
        return *AssetBundle::Open(ProjectFolder() / "build/content/static/android" / (inName + ".bundle"));
    }
    // The options follow the name in the first line, so "inactive" builds the cell switched off.
    GameObject& makeCell(const char* inOptions = "")
    {
        return stage.Manager().GetPreFadeContents(
            stage.ReadView(Format("Object Cell {}\n  + AsyncImageView\n  + AsyncImage\n"
                                  "  Image Image sprite=Look/Pictures/Spinner\n  Object FailureGO\n",
                                  inOptions),
                           "Cell"));
    }

    const std::string COMMON = "Assets/Morvek/Assetbundle/Common/";
    GameStage stage;
    ColorManager& colors = GameObject::Create("Colors").AddComponent<ColorManager>();
};

// Counts how often each enum value occurs as a key in the list. Exactly one is right: 0 means a
// colour was forgotten and 2 that it is defined twice. A value named Empty must have no entry.
template<class Entry, class Key>
void expectAll(const std::vector<Entry>& inList, Key Entry::* inKey)
{
    // The index is cast straight to the enum, which relies on its values running from 0 without
    // gaps.
    for (size_t id = 0; id < EnumNames<Key>().size(); ++id) {
        const std::string_view name = EnumName(Key(id));
        EXPECT_EQ(std::ranges::count(inList, Key(id), inKey), name == "Empty" ? 0 : 1)
            << Entry::Record().name << " " << name;
    }
}

TEST_F(ColorManagerTest, HasEveryColourThatAScreenMayAskFor)
{
    using P = MorvekColor;
    const P& palette = *colors.MorvekColor;
    expectAll(palette.TextColor(), &P::FontColorData::TextType);
    expectAll(palette.StatusColorList(), &P::StatusColorData::StatusType);
    expectAll(palette.BackgroundColorList(), &P::BackgroundColorData::BackgroundType);
    expectAll(palette.InfoFrameColorList(), &P::InfoFrameData::InfoFrameType);
    expectAll(palette.OtherColorList(), &P::OtherData::OtherType);
    expectAll(palette.TabColorList(), &P::TabColorData::TabType);
    expectAll(palette.ButtonColorList(), &P::ButtonColorData::ButtonType);
    expectAll(palette.MeterColorList(), &P::MeterColorData::MeterType);
    AssetBundle& ui = open("scenes-shared-ui");
    const Ref<CloseButtonColors> close = ui.Load<CloseButtonColors>(COMMON + "UI/Buttons/CloseButtonColors.asset");
    const Ref<CommonButtonColors> common = ui.Load<CommonButtonColors>(COMMON + "UI/Buttons/CommonButtonColors.asset");
    expectAll(close->ColorDataList, &CloseButtonColors::ColorData::ColorType);
    expectAll(common->ColorDataList, &CommonButtonColors::ColorData::ColorType);

    // The same colour name gives white for one font and something else for the other, so the
    // font's name takes part in the choice.
    EXPECT_EQ(colors.GetTextColorByFontName("KaishoFont", MorvekColorTextEnum::AutoWhite), Color::WHITE);
    EXPECT_NE(colors.GetTextColorByFontName("SystemFont", MorvekColorTextEnum::AutoWhite), Color::WHITE);
}

// A picture request that finishes when the test says so. The result is set before the success
// flag, so whoever sees the flag finds the picture in place.
class LatePicture final : public AsyncImage::Handler {
public:
    void Bring(Sprite* inSprite)
    {
        m_result = inSprite;
        m_isSucceeded = true;
    }
};

// A cell of a list is used again before its first picture has come.
TEST_F(ColorManagerTest, GreysAnImageUntilThePictureLastAskedForComes)
{
    GameObject& cell = makeCell();
    auto& picture = *cell.GetComponent<AsyncImage>();
    const Image& image = *cell.FindDeep("Image")->GetComponent<Image>();
    const Ref<Sprite> origin = image.GetSprite(), arrow = Resources::Load<Sprite>("Look/Pictures/Arrow");
    const auto first = Make<LatePicture>(), second = Make<LatePicture>();
    picture.Set(first, AsyncImage::WaitDisplayType::Gray);
    stage.Frame(2);
    picture.Set(second, AsyncImage::WaitDisplayType::Gray);
    // The first request has been replaced by the second, so its picture must change nothing:
    // sprite and grey stay as they were.
    first->Bring(arrow.Get());
    stage.Frame(2);
    EXPECT_EQ(image.GetSprite(), origin);
    EXPECT_EQ(image.GetColor(), colors.GetOtherColor(MorvekColorOtherEnum::AsyncImageGray));
    second->Bring(arrow.Get());
    stage.Frame(2);
    EXPECT_EQ(image.GetSprite(), arrow);
    EXPECT_EQ(image.GetColor(), colors.GetOtherColor(MorvekColorOtherEnum::AsyncImageWhite));
    EXPECT_FALSE(stage.CanSee("FailureGO"));
    // No frame passes here; the old picture has to go within the call itself, or the reused cell
    // would briefly show the wrong one.
    picture.Set(Make<LatePicture>(), AsyncImage::WaitDisplayType::Gray);
    EXPECT_EQ(image.GetSprite(), origin) << "the cell's new name has the old picture";
    // An empty picture counts as a failure and shows the object meant for it.
    picture.Set(Ref<Sprite>());
    EXPECT_TRUE(stage.CanSee("FailureGO"));
}

TEST_F(ColorManagerTest, AnImageThatIsFilledWhileItIsHiddenKeepsItsOwnPicture)
{
    GameObject& cell = makeCell("inactive");
    auto& picture = *cell.GetComponent<AsyncImage>();
    const Image& image = *cell.FindDeep("Image")->GetComponent<Image>();
    const Ref<Sprite> origin = image.GetSprite();
    // The cell has not been active yet, so the widget must remember its own sprite before this one
    // replaces it. Otherwise the reset below would bring back the arrow instead of the spinner.
    picture.Set(Resources::Load<Sprite>("Look/Pictures/Arrow"));
    cell.SetActive(true);
    picture.ResetImage();
    EXPECT_EQ(image.GetSprite(), origin);
}

}
}
