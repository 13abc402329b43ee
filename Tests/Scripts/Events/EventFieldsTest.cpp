/*
 * Checks the field lists, the common panel and the condition slots of event screens, using views
 * written as text or taken from the bundles. The fixture first builds a view, then sets the
 * running event, the master rows and the remembered field, and only then initialises the list,
 * which makes its first selection from them. Selections are gathered in one vector, so a test sees
 * both which fields were chosen and in what order.
 */
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Earlier/EventTop/AbstractQuestTopContent.h"
#include "Scripts/Events/Raid/QuestTopRaid/Lines/TweenSetting.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/ResearchFieldConditionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldConditionMasterTable.h"
#include "Scripts/Scenes/Events/QuestTop/Fields/FieldConditionContent.h"
#include "Scripts/Scenes/Events/QuestTop/Fields/QuestTopEventCommonField.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Tests/Scripts/Events/RunningEvent.h"
#include "Tests/Support/ControlStage.h"

namespace Morvek {

// Gives the abstract panel a concrete type that a view can name. The view below sets one of its
// tweens and leaves the other out, to show the defaults.
class MovingPanel final : public AbstractQuestTopContent {
    COMPONENT(MovingPanel, AbstractQuestTopContent)
public:
    TweenSetting m_fadeIn, m_fadeOut;
};

VIEW(MovingPanel, m_fadeIn, m_fadeOut)

namespace {

// Four rows for three fields, of which the last is locked and only the first has conditions.
class EventFields : public testing::Test {
protected:
    // The list's type is a parameter, so the same rows and records serve the common list and the
    // research one. The stage is built here rather than with the fixture because the view depends
    // on that type.
    void open(std::string_view inListType, int inRememberedField)
    {
        std::string view = Format("{} List fill fieldItemArray=[Row1 Row2 Row3 Row4]\n", inListType);
        // Rows are 60 high and begin 70 apart, so none covers the button of another.
        for (int row = 1; row <= 4; ++row)
            view += Format("  QuestTopEventFieldItem Row{} size=300x60 top={} difficultyMeterImageArray=[]\n"
                           "    Look/SmallButton Button\n    Look/Text FieldTitleText\n",
                           row, row * 70);
        stage.emplace(view
                      + "  FieldDescriptionContentView DescriptionView bottom=0 descriptionContentGO=DescriptionView\n"
                        "    Look/Text FieldSwordTypeText\n    Look/Text FieldEquipTypeText");
        // The stage name is filed under "2", the progress_status that the event record gets below;
        // the research list takes its title from there.
        RunEvent(EventConst::EDO_TYPE, R"({"progress_status": {"2": "Second stage"}})");
        LoadRows<EventFieldMasterTable>({{{"EventId", "1"}, {"EventFieldId", "1"}, {"Name", "Gate"}, {"Item", "[]"}},
                                         {{"EventId", "1"}, {"EventFieldId", "2"}, {"Name", "Yard"}, {"Item", "[]"}},
                                         {{"EventId", "1"}, {"EventFieldId", "3"}, {"Name", "Keep"}, {"Item", "[]"}}});
        LoadRows<FieldConditionMasterTable>({{{"Type", "5"}, {"FieldId", "1"}, {"SwordType", "Daggers"}}});
        // Conditions of a research field are found by progress status and not by field id, so they
        // don't mix with the row for field 1 above.
        LoadRows<ResearchFieldConditionMasterTable>({{{"ProgressStatus", "2"}, {"SwordType", "Spears"}}});
        PlayerData::Current().SetEventFieldId(inRememberedField);

        for (const int id : {1, 2, 3})
            event.field.Set(id, {.field_id = id});
        event.research.emplace().progress_status = 2;
        auto& list = stage->Get<QuestTopEventCommonField>("List");
        // Subscribed before Initialize, so that the selection made on opening is recorded along
        // with those made by taps.
        list.OnSelectFieldObservable().Subscribe(list, [this](const auto& field) { chosen.push_back(field->FieldId); });
        list.Initialize(event);
        stage->Frame();
    }

    // The names of the files that the list asks for in an event of that type.
    std::string thumbnailsIn(int inType)
    {
        // Changes the running type after the list was initialised, so the paths depend on the type
        // at the time of asking and one opened list can be asked about several types.
        RunEvent(inType);
        std::vector<Asset> assets;
        stage->Get<QuestTopEventCommonField>("List").SetAssetLoad(assets, event);
        std::string names;
        // Keeps what follows the last "/EventField", which is 11 characters long: a path ending in
        // "/EventFieldThumbnail2.png" adds "Thumbnail2.png ".
        for (const Asset& asset : assets)
            names += asset.AssetPath.substr(asset.AssetPath.rfind("/EventField") + 11) + " ";
        return names;
    }

    bool canPress(std::string_view inName) { return stage->Get<Button>(inName).IsInteractable(); }

    std::optional<ControlStage> stage;
    // With now_field at 2, fields 1 and 2 can be chosen and field 3 is locked.
    SallyApi::REvent event {.now_field = 2};
    std::vector<int> chosen;
};

TEST_F(EventFields, AFieldOfAnotherEventSelectsTheFirstAndSpareRowsHide)
{
    // Field 7 is none of the three, so the list falls back to field 1 and shows its conditions.
    open("QuestTopEventCommonField", 7);
    EXPECT_EQ(stage->Read("FieldSwordTypeText"), "Daggers");
    EXPECT_FALSE(stage->CanSee("Row4"));
    // Row1 can't be pressed because it is selected already, Row3 because its field is locked.
    EXPECT_FALSE(canPress("Row1/Button") || canPress("Row3/Button"));

    stage->Tap("Row2/Button");
    EXPECT_EQ(chosen, (std::vector {1, 2}));
    // Field 2 has no condition row, so the text of field 1 must be cleared and not left standing.
    EXPECT_EQ(stage->Read("FieldSwordTypeText"), "");
    EXPECT_TRUE(canPress("Row1/Button") && !canPress("Row2/Button"));
}

TEST_F(EventFields, TheFieldOfTheLastSortieIsSelectedAgain)
{
    open("QuestTopEventCommonField", 2);
    // A single entry shows that the list goes straight to field 2 without selecting the first on
    // the way.
    EXPECT_EQ(chosen, std::vector {2});
}

TEST_F(EventFields, ASurveyShowsTheFieldThatIsReachedUnderItsStagesName)
{
    // The remembered field 1 has no say here: progress status 2 decides, and the field reached
    // takes the first row.
    open("AbstractQuestTopResearchField", 1);
    EXPECT_EQ(chosen, std::vector {2});
    EXPECT_EQ(stage->Read("Row1/FieldTitleText"), "Second stage");
    EXPECT_EQ(stage->Read("FieldSwordTypeText"), "Spears");
    EXPECT_EQ(thumbnailsIn(EventConst::TOSA_TYPE), "Thumbnail2.png ");
}

TEST_F(EventFields, ShareAThumbnailUnlessTheTypeHasOneForEach)
{
    open("QuestTopEventCommonField", 1);
    // One path for each of the three fields, even when they are all the same; the spare fourth row
    // asks for nothing.
    EXPECT_EQ(thumbnailsIn(EventConst::EDO_TYPE), "Thumbnail.png Thumbnail.png Thumbnail.png ");
    EXPECT_EQ(thumbnailsIn(EventConst::POWER_TYPE), "Thumbnail1.png Thumbnail2.png Thumbnail3.png ");
}

TEST(EventPanel, AsksForItsTitleTellsOfItsButtonsAndTakesItsTweensFromTheView)
{
    ControlStage stage(R"(MovingPanel Panel fill fadeIn={value=0.4 ease=out-cubic}
  Look/SmallButton BackButton top=0
  Image TitleImage size=100x100
  Look/Text DurationText
  MorvekCommonButton PartySelectButton size=200x60 bottom=0 target=Face
    Image Face fill
  Look/Text PartySelectButtonText)");
    RunEvent(EventConst::RAID_TYPE);
    auto& panel = stage.Get<MovingPanel>("Panel");
    EXPECT_EQ(std::pair(panel.m_fadeIn.Value, panel.m_fadeIn.Ease), std::pair(0.4f, Ease::OutCubic));
    // The view doesn't mention fadeOut, so it keeps a value of 1 and linear easing.
    EXPECT_EQ(std::pair(panel.m_fadeOut.Value, panel.m_fadeOut.Ease), std::pair(1.f, Ease::Linear));

    std::vector<Asset> assets;
    panel.SetAssetLoad(assets);
    EXPECT_TRUE(assets.at(0).AssetPath.ends_with("/FontSprite/ja/EventTitle.png")) << assets[0].AssetPath;

    // Both buttons are recorded so that a tap on one is also shown not to reach the other.
    const auto& backs = stage.Record(panel.BackButtonOnClickObservable());
    const auto& choices = stage.Record(panel.PartySelectButtonOnClickObservable());
    stage.Tap("PartySelectButton");
    EXPECT_EQ(std::pair(backs.size(), choices.size()), std::pair(0uz, 1uz));
}

TEST(FieldConditions, StandInTheSlotOfTheirOrderAndDescribeOneAtATime)
{
    ControlStage stage("Object Place fill");
    // The orders 1 and 3 leave a gap. Hall is the second row but must stand in Place3, and Place2
    // must stay hidden.
    LoadRows<FieldConditionMasterTable>(
        {{{"Type", "2"}, {"FieldId", "1"}, {"LayerId", "1"}, {"Order", "1"}, {"Place", "Gate"}, {"SwordType", "Any"}},
         {{"Type", "2"},
          {"FieldId", "1"},
          {"LayerId", "1"},
          {"Order", "3"},
          {"Place", "Hall"},
          {"SwordType", "Spears"}}});
    auto& panel = *Clone(ControlStage::BundledView("Assetbundle/Common/UI/Event/FieldConditions"), &stage.Find("Place"))
                       .GetComponent<FieldConditionContent>();
    panel.Initialize(2, 0);
    panel.UpdateFieldCondition(1, 1);
    stage.Frame();
    EXPECT_EQ(stage.Read("Place3/PlaceText"), "Hall");
    EXPECT_FALSE(stage.CanSee("Place2") || stage.CanSee("FieldSwordTypeText"));

    // Choosing Place3 takes the choice away from Place1, and a second tap on Place3 leaves nothing
    // chosen and no description.
    stage.Tap("Place1/Button");
    stage.Tap("Place3/Button");
    stage.Picture("FieldConditions");
    EXPECT_EQ(stage.Read("FieldSwordTypeText"), "Spears");
    EXPECT_FALSE(stage.CanSee("Place1/Chosen"));
    stage.Tap("Place3/Button");
    EXPECT_FALSE(stage.CanSee("Place3/Chosen") || stage.CanSee("FieldSwordTypeText"));

    // Chosen once more so that the update has a description to clear. No row fits the new pair, so
    // the slots vanish together with it.
    stage.Tap("Place1/Button");
    panel.UpdateFieldCondition(2, 1);
    EXPECT_FALSE(stage.CanSee("Place1") || stage.CanSee("FieldSwordTypeText"));
}

}

}
