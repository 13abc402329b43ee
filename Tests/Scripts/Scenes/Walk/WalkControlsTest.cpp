/*
 * Drives small controls of the walk with simulated fingers and passing time: the sparrow button,
 * the experience gauge and the delayed sound of a sprout. Each test writes its control as a short
 * layout, then listens to the control's events or reads its fill after measured waits. The
 * button's tests call Reset from the handler of the cancel event, so that the button is ready
 * again for what follows.
 */
#include "Engine/UI/Image.h"
#include "Scripts/MasterData/MasterTable/Castle/LevelMasterTable.h"
#include "Scripts/Scenes/Walk/Missions/UserExpGauge.h"
#include "Scripts/Scenes/Walk/Pins/PinActionSoundEventTrigger.h"
#include "Scripts/Scenes/Walk/Sparrow/WalkSparrowButtonComponent.h"
#include "Tests/Support/ControlStage.h"
#include "Tests/Support/MasterRows.h"

namespace Morvek {
namespace {

TEST(SparrowButton, TellsALongPressFromATap)
{
    using enum SparrowButtonMode;
    using Events = std::vector<std::string>;
    ControlStage stage("Image Egg size=100x100\n  + Button transition=None\n  + WalkSparrowButtonComponent");
    auto& button = stage.Get<WalkSparrowButtonComponent>("Egg");
    Events events;
    button.OnBeginPressObservable().Subscribe(button, [&](const Unit&) { events.emplace_back("begun"); });
    button.OnPressObservable().Subscribe(button, [&](const Unit&) { events.emplace_back("pressed"); });
    button.OnClickObservable().Subscribe(button, [&](const Unit&) { events.emplace_back("clicked"); });
    button.OnLongPressCancelObservable().Subscribe(button, [&](const bool& hasBegun) {
        events.emplace_back(hasBegun ? "given up" : "too short");
        button.Reset();
    });
    // The leading "too short" in each list comes before any hold has begun. After it, 0.1 seconds
    // is still a tap, 0.5 is enough to begin a long press but not to finish it, and 1.4 completes
    // it. A tap ends as "clicked" in Click mode and as "too short" in Press mode.
    const struct {
        SparrowButtonMode mode;
        double seconds;
        Events events;
    } cases[] {
        {Press, 0.1, {"too short", "too short"}},
        {Press, 0.5, {"too short", "begun", "given up"}},
        {Press, 1.4, {"too short", "begun", "pressed"}},
        {Click, 0.1, {"too short", "clicked"}},
    };
    for (const auto& [mode, seconds, expected] : cases) {
        // Cleared before SetMode, so whatever the change of mode sets off belongs to the case.
        events.clear();
        button.SetMode(mode);
        stage.Press("Egg");
        stage.Pass(seconds);
        stage.Release();
        EXPECT_EQ(events, expected) << seconds << " s";
    }
    button.SetMode(Inactive);
    EXPECT_FALSE(stage.CanTap("Egg"));
}

TEST(SparrowButton, IsLeftByTheFingerThatSlidesOff)
{
    ControlStage stage("Image Egg size=100x100\n  + Button transition=None\n  + WalkSparrowButtonComponent");
    auto& button = stage.Get<WalkSparrowButtonComponent>("Egg");
    button.SetMode(SparrowButtonMode::Press);
    bool isGivenUp = false;
    button.OnLongPressCancelObservable().Subscribe(button, [&](const bool& hasBegun) {
        // Each cancel overwrites the one before, so the last one counts: it has to tell of a press
        // that had begun.
        isGivenUp = hasBegun;
        button.Reset();
    });
    const auto& pressed = stage.Record(button.OnPressObservable());
    // The egg is 100 wide, so a drag of 300 ends well outside it.
    stage.Drag("Egg", {300, 0}, 3);
    // Long enough for a press to complete if the finger still counted as being on the egg.
    stage.Pass(2);
    EXPECT_TRUE(isGivenUp);
    EXPECT_TRUE(pressed.empty());
}

TEST(UserExpGauge, FillsAnewAtEachLevelThatAWalkBrings)
{
    ControlStage stage(
        "UserExpGauge Gauge size=500x130 userExpGaugeImage=Fill userLevelUpAnimator=LevelUp\n"
        "  Look/Text UserLevelText\n  Look/Text UserExpText\n  Look/Text GetMoneyText\n"
        "  Image Fill type=Filled\n"
        "  OneShotAnimator LevelUp graph=Look/Clips/OneShot\n    Clip play 0.5s  alpha 0 1\n    + CanvasGroup");
    LoadRows<LevelMasterTable>({{{"Level", "1"}, {"Exp", "0"}},
                                {{"Level", "2"}, {"Exp", "100"}},
                                {{"Level", "3"}, {"Exp", "300"}},
                                {{"Level", "4"}, {"Exp", "900"}}});
    auto& gauge = stage.Get<UserExpGauge>("Gauge");
    // Here exp is the total after the walk and user_exp what the walk brought. The gauge starts at
    // 600 - 550 = 50, half of the 100 that lead to level 2.
    const ControllerWalkPlayer::RPlayer player {.user_exp = 550, .is_level_up = true, .exp = 600};
    gauge.SetData(player);
    const float before = stage.Get<Image>("Fill").Fill();
    EXPECT_NEAR(before, 0.5F, 1e-3);
    const Task<> gain = gauge.PlayGain(player, {});
    int beginnings = 0;
    float last = before;
    // The limit on frames ends the test even if the gain never does.
    for (int frames = 0; frames < 1000 && !gain.IsDone(); ++frames) {
        stage.Frame();
        const float fill = stage.Get<Image>("Fill").Fill();
        // A fill below that of the frame before means that the gauge has begun a new level.
        beginnings += fill < last;
        last = fill;
    }
    ASSERT_TRUE(gain.IsDone());
    // The way from 50 to 600 passes 100 and 300, so the gauge starts over twice. It ends at (600 -
    // 300) / (900 - 300) = 0.5.
    EXPECT_EQ(beginnings, 2);
    EXPECT_NEAR(stage.Get<Image>("Fill").Fill(), 0.5F, 1e-3);
}

TEST(PinSounds, OfSproutsInARowAreHeardOneAfterAnother)
{
    ControlStage stage("Object Sprout\n  + PinActionSoundEventTrigger");
    auto& sounds = stage.Get<PinActionSoundEventTrigger>("Sprout");
    const auto& heard = stage.Record(sounds.OnPlayAnimationSoundObservable());
    sounds.SetSproutComeLooseSEDelay(0.2F);
    sounds.PlaySproutComeLooseDelayedSE();
    sounds.SetSproutComeLooseSEDelay(5); // changes nothing for the one that waits
    stage.Pass(0.15);
    EXPECT_TRUE(heard.empty());
    // Together with the 0.15 this makes 0.25 seconds, just past the delay of 0.2 that held when
    // the sound was asked for.
    stage.Pass(0.1);
    EXPECT_EQ(heard, std::vector {WalkSeType::PinSproutComeLoose});
    sounds.PlaySproutComeLooseDelayedSE();
    // This sound waits the 5 seconds set above, so it falls due within the next 6, after its
    // object is gone.
    Destroy(&sounds.GetGameObject());
    stage.Pass(6);
}

}
}
