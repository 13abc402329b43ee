/*
 * Tests a dropdown that serves three buttons, each with its own categories, while one choice holds
 * for them together. Choices made by tapping are gathered in a string as button index and category
 * id, such as "1:12 " for Screens, whereas a choice set by code adds nothing to it. The helpers
 * open a list by its button and look up its rows anew each time.
 */
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Text.h"
#include "Scripts/Widgets/Dropdown/DropdownScrollView.h"
#include "Scripts/Widgets/Dropdown/MorvekDropdown.h"
#include "Tests/Support/ControlStage.h"

namespace Morvek {
namespace {

class DropdownTest : public testing::Test {
protected:
    DropdownTest()
    {
        // The order matches dropDownButtonArray, so the first set belongs to All. It has a single
        // category, which a tap on the button chooses at once, without a list.
        dropdown.Initialize({{.CategoryDataList = {{"Everything", 1}}},
                             {.CategoryDataList = {{"Desks", 10}, {"Lamps", 11}, {"Screens", 12}}},
                             {.CategoryDataList = {{"Spring", 20}, {"Autumn", 21}}}});
        dropdown.SelectedCategoryObservable().Subscribe(dropdown, [this](const MorvekDropdown::Selection& selection) {
            told += Format("{}:{} ", selection.DropdownIndex, selection.CategoryId);
        });
        stage.Frame();
    }
    // Opens a list and closes it by a tap beside it.
    std::string chosenIn(std::string_view inButton)
    {
        stage.Tap(inButton);
        // The mark and the label share a parent, so the label is found from the mark. Without a
        // visible mark the list has no choice, and the result is empty.
        const std::string chosen =
            stage.CanSee("Chosen") ? stage.Find("Chosen").Parent()->GetComponentInChildren<Text>()->GetText() : "";
        stage.Finger(InputEvent::Kind::Down, {20, 20});
        stage.Finger(InputEvent::Kind::Up, {20, 20});
        return chosen;
    }
    void choose(std::string_view inButton, size_t inRow)
    {
        stage.Tap(inButton);
        stage.Frame();
        GameObject& row =
            stage.Find("List").GetComponentsInChildren<DropdownScrollViewItem>().at(inRow)->GetGameObject();
        // Tap goes by name, so the row first gets one of its own, such as KindsRow2.
        row.SetName(Format("{}Row{}", inButton, inRow));
        stage.Tap(row.Name());
    }

    ControlStage stage {R"(
Row Filter top=100 gap=8
  + MorvekDropdown dropDownButtonArray=[All Kinds Seasons]
  Controls/CategoryButton All
  Controls/DropdownButton Kinds
  Controls/DropdownButton Seasons)"};
    MorvekDropdown& dropdown = stage.Get<MorvekDropdown>("Filter");
    std::string told;
};

TEST_F(DropdownTest, RemembersOneChoiceOfAllItsButtons)
{
    choose("Kinds", 2);
    EXPECT_FALSE(stage.CanSee("List"));
    EXPECT_EQ(stage.Find("Kinds/Arrow").GetTransform().LocalAngles().z, 0);
    EXPECT_EQ(chosenIn("Kinds"), "Screens");
    // Choosing the same row again is reported again, hence 1:12 twice at the end.
    choose("Kinds", 2);
    choose("Seasons", 0);
    EXPECT_EQ(chosenIn("Kinds"), "");
    stage.Tap("All");
    EXPECT_EQ(chosenIn("Seasons"), "");
    // The second number is a position in the list and not an id: 1 is Lamps, whose id is 11.
    dropdown.SetSelectCategory(1, 1);
    EXPECT_EQ(chosenIn("Kinds"), "Lamps");
    EXPECT_EQ(told, "1:12 1:12 2:20 0:1 ");
}

TEST_F(DropdownTest, OpensBelowItsButtonAndGoesWithIt)
{
    dropdown.SetSelectCategory(1, 1);
    stage.Tap("Kinds");
    stage.Pass(0.3);
    stage.Picture("Dropdown");
    EXPECT_NEAR(stage.CentreOf("List").x, stage.CentreOf("Kinds").x, 1);
    EXPECT_LT(stage.CentreOf("List").y, stage.CentreOf("Kinds").y);
    EXPECT_THROW(stage.Tap("All"), std::runtime_error) << "the mask covers it";

    // The list is still open here, so its mask has to go together with the dropdown.
    Destroy(&dropdown.GetGameObject());
    stage.Frame(3);
    EXPECT_FALSE(stage.CanSee("DropdownMask"));
}

}
}
