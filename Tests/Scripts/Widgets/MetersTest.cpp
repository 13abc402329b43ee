/*
 * Tests that meters, frames and sprite numbers turn the values they get into the right colours,
 * fills, widths and digits. Expected meter colours are looked up in the ColorManager and not
 * written out, so the tests follow a change of its table. The meter and number tests run several
 * values through one control, so each value also has to replace what the one before it left, while
 * the frame tests put their settings into the layout.
 */
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Image.h"
#include "Scripts/Player/ApptimeManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Scripts/Widgets/Frames/MorvekInfoFrame.h"
#include "Scripts/Widgets/Frames/MorvekRectFrame.h"
#include "Scripts/Widgets/Meters/MorvekFatigueMeter.h"
#include "Scripts/Widgets/Meters/SpriteNumberSetter.h"
#include "Tests/Support/ControlStage.h"

namespace Morvek {
namespace {

using enum MorvekColorMeterEnum;

const MorvekColor::MeterColorData& colorsOf(MorvekColorMeterEnum inType)
{
    // Goes through the manager's instance, so the tests call it once their stage is there.
    return *ColorManager::Instance()->GetMeterColor(inType);
}

TEST(Meters, ShowFatigueOrTheRestThatIsLeft)
{
    using Type = SwordData::FatigueType;
    ControlStage stage("Controls/FatigueMeter Meter");
    // The clock has to exist before its instance can be set. It is fixed at three hours before the
    // recovery time used below, so the fill doesn't depend on when the test runs.
    GameObject::Create("Clock").AddComponent<ApptimeManager>();
    PlayerData::Current().IsAutoFatigueRecover = true;
    ApptimeManager::Instance()->SetNow(*ParseDateTime("2026-07-26 18:00:00"));
    auto& meter = stage.Get<MorvekFatigueMeter>("Meter");
    // Fatigue counts up to 100, so 49 fills 0.49. In burnout the fill comes from the time left and
    // not from the fatigue, which is 0: three hours give a half. Just before burnout the same
    // recovery time counts for nothing.
    for (const auto& [fatigue, type, color, fill] :
         {std::tuple(49, Type::Normal, FatigueNormal, 0.49f), std::tuple(0, Type::BurnoutBefore, FatigueRed, 0.f),
          std::tuple(0, Type::Burnout, FatigueBurnout, 0.5f)}) {
        meter.SetFatigue(fatigue, "2026-07-26 21:00:00", type, 1);
        EXPECT_EQ(meter.MeterMainImage().GetColor(), colorsOf(color).MainColor);
        EXPECT_NEAR(meter.MeterMainImage().Fill(), fill, 0.001);
    }
    meter.SetFatigueGain(100, Type::Great);
    EXPECT_EQ(meter.MeterGainImage().GetColor(), colorsOf(FatigueGreat).GainColor);
    meter.ResetFatigueGain();
    EXPECT_EQ(meter.MeterGainImage().Fill(), 0);
}

TEST(Meters, ShowAnyInjury)
{
    ControlStage stage("Controls/LifeMeter Meter");
    auto& meter = stage.Get<MorvekLifeMeter>("Meter");
    // Values on either side of the known injuries, here -1 and 5, fall back to the normal colour.
    for (const auto& [injury, color] : std::map<int, MorvekColorMeterEnum> {
             {-1, LifeNormal}, {0, LifeNormal}, {1, LifeMinor}, {4, LifeDeath}, {5, LifeNormal}}) {
        meter.SetLife(injury);
        EXPECT_EQ(meter.MeterMainImage().GetColor(), colorsOf(color).MainColor) << injury;
    }
}

TEST(InfoFrame, IsSplitWhereTheLanguageWantsIt)
{
    // The length of 100 set for ja is the one in use, and not the 50 for en: the content gets 300
    // - 100 = 200, and the splitter is 2 wider than its length. Reversed, the two swap their
    // widths.
    const std::map<std::string, std::pair<float, float>> widthsBySettings {
        {"", {102, 200}}, {"isReverse", {200, 102}}, {"displayType=HalfSplit", {112, 170}}};
    for (const auto& [settings, widths] : widthsBySettings) {
        ControlStage stage("Controls/InfoFrame Info size=300x36 languageInfoFrameSettingsArray=[{languageCode=en "
                           "splitterLength=50} {languageCode=ja splitterLength=100}] "
                           + settings);
        EXPECT_EQ(stage.Get<RectTransform>("Splitter").Size().x, widths.first) << settings;
        EXPECT_EQ(stage.Get<RectTransform>("Content").Size().x, widths.second) << settings;
    }
}

TEST(InfoFrame, FollowsTheWidthThatAColumnGivesIt)
{
    ControlStage stage("Column Facts size=500x100 controlsWidth expandsWidth\n  Controls/InfoFrame Info");
    // The splitter keeps its share of 110 and the content takes the rest of the 500.
    EXPECT_EQ(stage.Get<RectTransform>("Content").Size().x, 390);
}

TEST(RectFrame, KeepsAColourThatItGotBeforeItWoke)
{
    // The frame starts inactive, so it gets its colour before it wakes, and waking must not put
    // the one from colorEnum over it.
    ControlStage stage("Object Holder\n  Controls/RectFrame Frame colorEnum=Settings inactive");
    GameObject& frame = *stage.Find("Holder").Find("Frame");
    frame.GetComponent<MorvekRectFrame>()->SetColor(Color::BLACK);
    frame.SetActive(true);
    EXPECT_EQ(stage.Get<Image>("Line").GetColor(), Color::BLACK);
    // The colour set by code is for the line and leaves the ground alone.
    EXPECT_NE(stage.Get<Image>("Ground").GetColor(), Color::BLACK);
}

TEST(SpriteNumber, ShowsItsDigitsAndCountsToTheEnd)
{
    ControlStage stage("Controls/GoldNumber Number");
    auto& number = stage.Get<SpriteNumberSetter>("Number");
    // Turns the sprites back into digits by comparing each image with the ten digit sprites. An
    // image with another sprite adds nothing, and two digits with the same sprite would both be
    // added.
    const auto shown = [&] {
        std::string digits;
        for (const Image* image : number.GetGameObject().GetComponentsInChildren<Image>()) {
            for (int digit = 0; digit <= 9; ++digit)
                digits += number.GetSpriteNumberList()->GetSpriteNumber(digit) == image->GetSprite()
                    ? Format("{}", digit)
                    : "";
        }
        return digits;
    };
    EXPECT_EQ(shown(), "");
    // A number that is too long loses its last digits: nine of them are cut to the first seven.
    for (const auto& [value, digits] : std::map<int, std::string> {{0, "0"}, {1000, "1000"}, {123456789, "1234567"}}) {
        number.SetNum(value);
        EXPECT_EQ(shown(), digits);
    }
    // The arguments are duration, end and start, so this counts down from 100 to 0 in a second.
    // Halfway it shows about 50, and the 3 allow for the length of a frame.
    const Task<> counting = number.SetPointAnimation(1, 0, 100, {});
    stage.Pass(0.5);
    EXPECT_NEAR(std::stoi(shown()), 50, 3);
    stage.Await(counting);
    EXPECT_EQ(shown(), "0");
    // With no duration the end value is there at once, so the task needn't be awaited.
    number.SetPointAnimation(0, 77, 0, {}).Forget();
    EXPECT_EQ(shown(), "77");
}

}
}
