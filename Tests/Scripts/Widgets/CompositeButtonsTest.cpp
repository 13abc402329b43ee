/*
 * Taps composite buttons on a stage and looks at what they report, show or open. Their look and
 * their willingness to be tapped are separate matters: one grey button still clicks, another does
 * not. Several cases turn on order, such as a colour set before the object is first active, or
 * player data changed after the button has woken.
 */
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/Widgets/Buttons/HexagonButton.h"
#include "Scripts/Widgets/Buttons/MorvekShopButton.h"
#include "Scripts/Widgets/Buttons/StartButtonWithWarningIcon.h"
#include "Scripts/Widgets/Colors/ColorManager.h"
#include "Tests/Support/ControlStage.h"

namespace Morvek {
namespace {

TEST(StartButton, CanBePressedWhileItWarns)
{
    using Status = StartButtonWithWarningIcon::ButtonStatus;
    ControlStage stage("Controls/StartButton Start");
    auto& start = stage.Get<StartButtonWithWarningIcon>("Start");
    const auto& clicks = stage.Record(start.OnStartButtonObservable());
    start.SetStartButtonWithWarningIcon(Status::Disable, MorvekColorButtonEnum::QuestTop);
    // This tap is swallowed, so the single click recorded further down belongs to the second tap.
    stage.Tap("Start");
    EXPECT_FALSE(stage.CanSee("Warning"));

    // Grey with a warning looks disabled, but the button still reports its click.
    start.SetStartButtonWithWarningIcon(Status::GrayOutAndWarning, MorvekColorButtonEnum::GrayOut);
    stage.Tap("Start");
    EXPECT_EQ(clicks.size(), 1);
    EXPECT_TRUE(stage.CanSee("Warning"));
    EXPECT_EQ(stage.Get<Image>("Face").GetColor(),
              ColorManager::Instance()->GetButtonColor(MorvekColorButtonEnum::GrayOut)->NormalColor.Background);
}

TEST(HexagonButton, IsGreyWhileItIsLocked)
{
    ControlStage stage("Controls/HexagonButton Dice");
    auto& button = stage.Get<HexagonButton>("Dice");
    const auto& clicks = stage.Record(button.OnClickObservable());
    button.SetInteractable(false);
    // Taken while locked, to be compared with the brighter label after unlocking.
    const Color locked = stage.Get<Text>("Label").GetColor();
    stage.Tap("Dice");
    button.SetInteractable(true);
    stage.Tap("Dice");
    EXPECT_EQ(clicks.size(), 1);
    EXPECT_GT(stage.Get<Text>("Label").GetColor().r, locked.r);
}

TEST(HexagonButton, KeepsTheColorThatItGetsWhileItIsHidden)
{
    ControlStage stage("Object Menu\n  Controls/HexagonButton Dice inactive");
    GameObject& dice = *stage.Find("Menu").Find("Dice");
    // Set before the button was ever active; waking up must not replace the white with a default.
    dice.GetComponent<HexagonButton>()->SetInteractable(true);
    dice.SetActive(true);
    EXPECT_EQ(stage.Get<Text>("Label").GetColor(), Color::WHITE);
}

TEST(ReturnButton, CallsWhatTheScreenHasAskedFor)
{
    ControlStage stage("Controls/BackButton Return");
    int calls = 0;
    // Two actions are pushed, so an unwanted second call would show in the count. After the first
    // tap the button is blocked for a while; the later tap gets through and takes the other
    // action.
    for (int i = 0; i < 2; ++i)
        MorvekHistoryManager::PushAction([&] { ++calls; });
    stage.Tap("Return");
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(stage.CanTap("Return")) << "a double tap leads back one step";
    stage.Tap("Return");
    EXPECT_EQ(calls, 2);
}

TEST(ShopButton, OpensTheShopWhereItWasTold)
{
    using enum ShopCategoryType;
    using Category = NormalShopCategoryType;
    // The button is told Bill each time, but the category counts for the normal shop alone; the
    // others open with All. Likewise the event number is passed on for the event shop and is 0
    // elsewhere.
    for (const auto& [type, category, eventId] :
         {std::tuple(Special, Category::All, 0), std::tuple(Normal, Category::Bill, 0),
          std::tuple(Event, Category::All, 7)}) {
        ControlStage stage("Object Holder\n  Controls/ShopButton Shop inactive");
        stage.AddScene("Shop", "Object Shop\n  PlainScene ShopScene");
        // The button starts inactive, so that 7 is in place when it wakes. It keeps that number,
        // and the 8 set afterwards has no effect.
        PlayerData::Current().EventId = 7;
        stage.Find("Holder").Find("Shop")->SetActive(true);
        PlayerData::Current().EventId = 8; // too late
        stage.Get<MorvekShopButton>("Shop").SetShopArguments(type, Category::Bill);
        stage.Tap("Shop");
        ASSERT_TRUE(stage.Arrives(MorvekScene::Shop));
        // The cast to a reference throws if the scene was given arguments of another type.
        const auto& given = dynamic_cast<ShopSceneArguments&>(*stage.Get<PlainScene>("ShopScene").Arguments);
        EXPECT_EQ(std::tie(given.ShopType, given.NormalShopCategoryType, given.EventId),
                  std::tie(type, category, eventId));
    }
}

}
}
