/*
 * Builds one page of controls from a layout string, gives some of them values by code, has a
 * picture made of the whole and then taps twelve by name. The layout decides which names the stage
 * can find, so a control renamed there must be renamed in the calls and in the list of taps as
 * well. The values are set before the picture so that it shows them, and the taps come after it
 * because they may change what the controls show.
 */
#include "Engine/UI/Image.h"
#include "Scripts/Widgets/Buttons/HexagonButton.h"
#include "Scripts/Widgets/Buttons/StartButtonWithWarningIcon.h"
#include "Scripts/Widgets/Charts/RadarChartController.h"
#include "Scripts/Widgets/Meters/MorvekFatigueMeter.h"
#include "Scripts/Widgets/Meters/SpriteNumberSetter.h"
#include "Scripts/Widgets/Pickers/NumberPickerController.h"
#include "Scripts/Widgets/Pickers/QuantityPicker.h"
#include "Tests/Support/ControlStage.h"

namespace Morvek {
namespace {

// Indentation nests the controls, and the second word of a line is the name by which the test
// finds one. A property with a dot, such as Label.text, is set on a part within the control and
// not on the control itself.
constexpr const char* CONTROLS = R"(
Column Sheet fill=20 gap=16
  Row Toggles size=1100x60 gap=16
    Controls/CheckBoxToggle CheckBox size=200x48 Label.text=確認する isOn
    Controls/CheckBoxTextButton CheckText size=200x48 Label.text=使用する
    Controls/NormalToggle Toggle Label.text=昇順
    Controls/NormalToggle OtherToggle Label.text=降順 isOn
    Controls/SwapToggle Swap
    Controls/SlideSwitch Switch
    Controls/SlideSwitch OtherSwitch isOn
  Row Counters size=1100x150 gap=16
    Controls/Slider Slider value=6 sliderTypeEnum=Produce
    Controls/QuantityPicker Quantity
    Controls/NumberPicker Number
  Row Buttons size=1100x120 gap=16
    Controls/StartButton Start
    Controls/HexagonButton Hexagon
    Controls/BackButton Return
    Controls/ShopButton Shop
    Controls/HelpButton Help
    Controls/DropdownButton Dropdown Label.text=調度品
  Row Figures size=1100x210 gap=24
    Controls/RadarChart Chart
    Column Meters size=280x200 gap=14
      Controls/Meter Meter meterTypeEnum=MorvekLevel MeterMainImage.fillAmount=0.3
      Controls/LifeMeter Life MeterMainImage.fillAmount=0.8
      Controls/FatigueMeter Fatigue
      Controls/InfoFrame Info colorEnum=Attack Title.text=打撃 Value.text=1200
      Controls/RectFrame Frame colorEnum=Negative
    Column Numbers size=280x200
      Controls/GoldNumber Gold
      Controls/InkNumber Ink)";

// Its picture is the sheet of all controls.
TEST(ControlViews, EachIsHeardWhenItIsPressed)
{
    ControlStage stage(CONTROLS);
    stage.Get<NumberPickerController>("Number").Initialize(350, 50, 999);
    stage.Get<QuantityPicker>("Quantity").Initialize();
    stage.Get<QuantityPicker>("Quantity").InitializeValue(24);
    stage.Get<StartButtonWithWarningIcon>("Start").SetStartButtonWithWarningIcon(
        StartButtonWithWarningIcon::ButtonStatus::GrayOutAndWarning, MorvekColorButtonEnum::QuestTop);
    stage.Get<HexagonButton>("Hexagon").SetText("進軍");
    // Eight different values give an uneven shape, so two swapped corners would show in the
    // picture.
    stage.Get<RadarChartController>("Chart").SetVertexValuesImmediate(
        std::array<float, 8> {900, 650, 800, 300, 700, 450, 850, 200});
    stage.Get<MorvekLifeMeter>("Life").SetLife(0);
    stage.Get<MorvekFatigueMeter>("Fatigue").SetFatigue(19, "", SwordData::FatigueType::Orange, 1);
    stage.Get<MorvekFatigueMeter>("Fatigue").SetFatigueGain(80, SwordData::FatigueType::High);
    // Seven digits are as many as this number shows; the sprite number test has 123456789 come out
    // as 1234567.
    stage.Get<SpriteNumberSetter>("Gold").SetNum(1234567);
    stage.Get<SpriteNumberSetter>("Ink").SetNum(8902);
    stage.Frame(2);
    stage.Picture("Controls");

    // AddButton and the parts of Ones aren't in the layout; the controls bring them along. The
    // part before a slash narrows the search to one parent.
    for (const char* name : {"CheckBox", "CheckText", "Toggle", "Swap", "Switch", "Slider/PlusButton", "AddButton",
                             "Ones/UpButton", "Ones/DigitButton", "Start", "Hexagon", "Dropdown"}) {
        stage.Tap(name);
        // Asked after each tap and not once at the end, so that a silent control fails under its
        // own name.
        EXPECT_TRUE(stage.TakeSound()) << name;
    }
}

}
}
