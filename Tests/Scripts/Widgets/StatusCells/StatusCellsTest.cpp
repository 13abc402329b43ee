/*
 * Tests the small cells of the status and quest screens as bundled prefabs on a stage that is
 * described in text. The fixture puts a prefab under the object Place and hands back the component
 * asked for; a test then feeds it data and reads texts, colours and visibility by object path. One
 * sprite from the stage stands in wherever a cell needs a picture.
 */
#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Player/SwordRecords/IArtifactParameters.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/StatusCells/ArtifactStatusContent.h"
#include "Scripts/Widgets/StatusCells/EpisodeItemView.h"
#include "Scripts/Widgets/StatusCells/FieldItemView.h"
#include "Scripts/Widgets/StatusCells/QuestStatus.h"
#include "Scripts/Widgets/StatusCells/SwordVoiceActorContent.h"
#include "Tests/Support/ControlStage.h"

namespace Morvek {
namespace {

class StatusCells : public testing::Test {
protected:
    // Cell has to be a component of the instantiated object itself, since the result is
    // dereferenced at once.
    template<class Cell>
    Cell& show(std::string_view inPath)
    {
        GameObject& view = ControlStage::BundledView(Format("Assetbundle/Common/UI/{}", inPath));
        return *ObjectUtil::InstantiatePrefabToObject(view, stage.Find("Place")).GetComponent<Cell>();
    }
    Ref<Sprite> anySprite() { return stage.Get<Image>("Sample").GetSprite(); }

    ControlStage stage {"Object Place fill\nDecoration Sample left=0 top=0 sprite=Look/Pictures/Blossom"};
};

TEST_F(StatusCells, AnArtifactColoursOnlyWhatItRaises)
{
    show<ArtifactStatusContent>("Status/ArtifactStatus").SetData({.Hp = 3, .Def = -2});
    const ColorManager& colors = *ColorManager::Instance();
    EXPECT_EQ(stage.Read("Hp/StatsText"), "3");
    EXPECT_EQ(stage.Get<Image>("Hp/Band").GetColor(), colors.GetStatusColor(MorvekColorStatusEnum::Survival));
    // Atk was left out of the data, and such a value must not be shown as a plain 0.
    EXPECT_NE(stage.Read("Atk/StatsText"), "0");
    EXPECT_EQ(stage.Read("Def/StatsText"), "-2");
    // A lowered value keeps its number but not its status colour: the band of Def at -2 looks
    // unchanged.
    EXPECT_EQ(stage.Get<Image>("Def/Band").GetColor(), colors.GetStatusColor(MorvekColorStatusEnum::NoChange));
}

TEST_F(StatusCells, ANameThatTheBrushLacksStandsOnTheOtherLine)
{
    auto& actor = show<SwordVoiceActorContent>("Status/VoiceActor");
    actor.Set("榊原");
    EXPECT_TRUE(stage.CanSee("SpecialVoiceActor") && !stage.CanSee("NormalVoiceActor"));
    // Set on the same cell, so the line that the first name used has to be hidden again.
    actor.Set("山田");
    EXPECT_TRUE(!stage.CanSee("SpecialVoiceActor") && stage.CanSee("NormalVoiceActor"));
}

TEST_F(StatusCells, AnEpisodeIsChosenOnceAndOnlyWhenItIsUnlocked)
{
    auto& cell = show<EpisodeItemView>("Quest/EpisodeItem");
    const auto& chosen = stage.Record(cell.OnPressSelectEpisodeObservable());
    const auto episode = Make<EpisodeItemData>(12, "Dawn", anySprite(), nullptr, false, false, "");
    cell.UpdateData(episode);
    stage.Tap("EpisodeIconImage");
    EXPECT_TRUE(chosen.empty());

    // The same episode comes back unlocked. Two taps must leave one entry, so tapping a chosen
    // cell again tells nothing.
    episode->UpdateEpisodeUnlockStatus(true);
    cell.UpdateData(episode);
    stage.Tap("EpisodeIconImage");
    stage.Tap("EpisodeIconImage");
    EXPECT_EQ(chosen, std::vector {episode});
    EXPECT_EQ(stage.Read("EpisodeIdText"), "12");
}

TEST_F(StatusCells, AFieldsItemsFillTheirRowInOrder)
{
    auto& row = show<FieldItemView>("Quest/FieldItems");
    // A long row comes first, so that the short one has leftovers to clear. The next call fills 2
    // + 1 + 1 = 4 places, the added item lands in IconView5, and IconView6 has to be empty again.
    row.SetSprite(FieldItemView::Sprites(20, anySprite()));
    row.SetSprite({anySprite(), anySprite()}, {anySprite()}, {anySprite()});
    row.AddFieldItem(anySprite(), true);
    EXPECT_TRUE(stage.CanSee("IconView3/FrameImage") && !stage.CanSee("IconView4/FrameImage"));
    EXPECT_TRUE(stage.CanSee("IconView5/ObtainedImage"));
    EXPECT_FALSE(stage.CanSee("IconView6/IconImage"));
}

TEST_F(StatusCells, TheArrowTellsBetterFromWorse)
{
    auto& status = show<QuestStatus>("Quest/QuestStatus");
    status.SetVallue(1.5f);
    status.SetColor(1.5f, 1);
    EXPECT_EQ(stage.Read("Value"), "1.5");
    EXPECT_EQ(stage.Find("ArrowImage").GetTransform().LocalAngles().z, 180);
    // With nothing to choose between the two values the arrow disappears, whatever way it pointed
    // before.
    status.SetColor(0, 0);
    EXPECT_FALSE(stage.CanSee("ArrowImage"));
}

}
}
