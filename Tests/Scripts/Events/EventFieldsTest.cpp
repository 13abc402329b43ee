#include "Engine/UI/Controls/Button.h"
#include "Scripts/Events/QuestTop/Fields/FieldConditionContent.h"
#include "Scripts/Events/QuestTop/Fields/QuestTopEventCommonField.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/EventFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/FieldConditionMasterTable.h"
#include "Scripts/MasterData/MasterTable/ResearchFieldConditionMasterTable.h"
#include "Tests/Scripts/Events/RunningEvent.h"
#include "Tests/Support/ControlStage.h"

namespace Morvek {

namespace {

// Four rows for three fields, of which the last is locked and only the first has conditions.
class EventFields : public testing::Test {
protected:
    void open(std::string_view inListType, int inRememberedField)
    {
        std::string view = Format("{} List fill fieldItemArray=[Row1 Row2 Row3 Row4]\n", inListType);
        for (int row = 1; row <= 4; ++row)
            view += Format("  QuestTopEventFieldItem Row{} size=300x60 top={} difficultyMeterImageArray=[]\n"
                           "    Look/SmallButton Button\n    Look/Text FieldTitleText\n",
                           row, row * 70);
        stage.emplace(view
                      + "  FieldDescriptionContentView DescriptionView bottom=0 descriptionContentGO=DescriptionView\n"
                        "    Look/Text FieldSwordTypeText\n    Look/Text FieldEquipTypeText");
        RunEvent(EventConst::EDO_TYPE, R"({"progress_status": {"2": "Second stage"}})");
        LoadRows<EventFieldMasterTable>({{{"EventId", "1"}, {"EventFieldId", "1"}, {"Name", "Gate"}, {"Item", "[]"}},
                                         {{"EventId", "1"}, {"EventFieldId", "2"}, {"Name", "Yard"}, {"Item", "[]"}},
                                         {{"EventId", "1"}, {"EventFieldId", "3"}, {"Name", "Keep"}, {"Item", "[]"}}});
        LoadRows<FieldConditionMasterTable>({{{"Type", "5"}, {"FieldId", "1"}, {"SwordType", "Daggers"}}});
        LoadRows<ResearchFieldConditionMasterTable>({{{"ProgressStatus", "2"}, {"SwordType", "Spears"}}});
        PlayerData::Current().SetEventFieldId(inRememberedField);

        SallyApi::REvent event {.now_field = 2};
        for (const int id : {1, 2, 3})
            event.field.Set(id, {.field_id = id});
        event.research.emplace().progress_status = 2;
        auto& list = stage->Get<QuestTopEventCommonField>("List");
        list.OnSelectFieldObservable().Subscribe(list, [this](const auto& field) { chosen.push_back(field->FieldId); });
        list.Initialize(event);
        stage->Frame();
    }

    bool canPress(std::string_view inName) { return stage->Get<Button>(inName).IsInteractable(); }

    std::optional<ControlStage> stage;
    std::vector<int> chosen;
};

TEST_F(EventFields, AFieldOfAnotherEventSelectsTheFirstAndSpareRowsHide)
{
    open("QuestTopEventCommonField", 7);
    EXPECT_EQ(stage->Read("FieldSwordTypeText"), "Daggers");
    EXPECT_FALSE(stage->CanSee("Row4"));
    EXPECT_FALSE(canPress("Row1/Button") || canPress("Row3/Button"));

    stage->Tap("Row2/Button");
    EXPECT_EQ(chosen, (std::vector {1, 2}));
    EXPECT_EQ(stage->Read("FieldSwordTypeText"), "");
    EXPECT_TRUE(canPress("Row1/Button") && !canPress("Row2/Button"));
}

TEST_F(EventFields, TheFieldOfTheLastSortieIsSelectedAgain)
{
    open("QuestTopEventCommonField", 2);
    EXPECT_EQ(chosen, std::vector {2});
}

TEST_F(EventFields, ASurveyShowsTheFieldThatIsReachedUnderItsStagesName)
{
    open("AbstractQuestTopResearchField", 1);
    EXPECT_EQ(chosen, std::vector {2});
    EXPECT_EQ(stage->Read("Row1/FieldTitleText"), "Second stage");
    EXPECT_EQ(stage->Read("FieldSwordTypeText"), "Spears");
}

TEST(FieldConditions, StandInTheSlotOfTheirOrderAndDescribeOneAtATime)
{
    ControlStage stage("Object Place fill");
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

    stage.Tap("Place1/Button");
    stage.Tap("Place3/Button");
    stage.Picture("FieldConditions");
    EXPECT_EQ(stage.Read("FieldSwordTypeText"), "Spears");
    EXPECT_FALSE(stage.CanSee("Place1/Chosen"));
    stage.Tap("Place3/Button");
    EXPECT_FALSE(stage.CanSee("Place3/Chosen") || stage.CanSee("FieldSwordTypeText"));

    stage.Tap("Place1/Button");
    panel.UpdateFieldCondition(2, 1);
    EXPECT_FALSE(stage.CanSee("Place1") || stage.CanSee("FieldSwordTypeText"));
}

}

}
