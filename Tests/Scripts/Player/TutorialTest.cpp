/*
 * Checks how the player's progress through the tutorial rises and what it brings onto the screen.
 * The progress is one number in the shared PlayerData, so each test sets it before anything reads
 * it. Components are cloned from small views written in the tests, and the overlays they lay are
 * counted as children.
 */
#include "Scripts/Player/Tutorial.h"

#include "Engine/Data/JsonValue.h"
#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/Tutorial/Features/TutorialManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Tests/Support/GameStage.h"

namespace Morvek {
namespace {

using Step = Tutorial::Step;

TEST(Tutorial, RisesByKnownStepsOnly_AndHasOneStepDue)
{
    const Stage stage;
    PlayerData::Current().tutorial = 5;
    // None of these may move the progress from 5. 0 and 3 lie below it, 15 is higher but no known
    // step, and 2147483648 is one more than an int holds. 4294967302 is 2^32 + 6, which would pass
    // for the good step 6 if it were cut to 32 bits.
    for (const char* const value : {"0", "3", "15", "2147483648", "4294967302", "null"}) {
        Tutorial::ApplyTutorialStepToPlayerData(JsonValue::Parse(Format(R"({{"tutorial":{}}})", value)));
        EXPECT_EQ(PlayerData::Current().tutorial, 5) << value;
    }
    for (const Step step : {Step::None, Step::ForgeEnd, Step::Party, Step::Battle})
        EXPECT_EQ(Tutorial::NeedExecute(step), step == Step::Party);
    Tutorial::ApplyTutorialStepToPlayerData(JsonValue::Parse(R"({"tutorial":6})"));
    EXPECT_TRUE(Tutorial::IsCompletedTo(Step::Party));
}

TEST(TutorialManager, LaysAnOverlayForTheFirstLinkThatIsNotComplete)
{
    GameStage stage;
    // The Overlay prefab is itself a child of the manager, so one child means that nothing was
    // laid, and two mean one overlay.
    GameObject& view = stage.ReadView("TutorialManager Manager tutorialPrefab=Overlay sceneName=TUTORIAL_PARTY "
                                      "sceneName2=TUTORIAL_EQUIP sceneName3=TUTORIAL_OMAMORI\n  Object Overlay\n",
                                      "Manager");
    const struct {
        int progress;
        std::array<bool, 3> started;
    } CASES[] {{5, {true, false, false}}, {6, {true, true, false}}, {12, {true, false, true}}, {13, {}}};
    // isTutorial_1Start is on whichever link is due, and the other two flags tell whether it is
    // the second or the third: 5 gives the first alone, 6 the first and second, 12 the first and
    // third, and 13 none.
    for (const auto& [progress, started] : CASES) {
        PlayerData::Current().tutorial = progress;
        auto& manager = *Clone(view).GetComponent<TutorialManager>();
        manager.Initialize();
        EXPECT_EQ((std::array {manager.isTutorial_1Start, manager.isTutorial_2Start, manager.isTutorial_3Start}),
                  started)
            << progress;
        EXPECT_EQ(manager.GetGameObject().Children().size(), started[0] ? 2u : 1u) << progress;
    }
}

TEST(CheckTutorial, LaysAnOverlayForEachNameThatIsNotComplete_AndCallsItsMethod)
{
    GameStage stage;
    PlayerData::Current().tutorial = int(Step::Party);
    const GameObject& screen = Clone(stage.ReadView(R"(Object Screen
  CheckTutorial Check tutorialPrefab=Overlay sceneNames=[TUTORIAL_PARTY TUTORIAL_BATTLE TUTORIAL_WORK] funcName=Switch.SetActiveStatus
  Object Overlay
  ActivatingSelectBackLayer Switch selectBackLayerObj=Layer
  Object Layer inactive
)",
                                                    "Screen"));
    // The progress completes the first of the three names, which leaves two overlays. Here the
    // prefab lies beside Check and not in it, so it doesn't count.
    EXPECT_EQ(screen.Find("Check")->Children().size(), 2u);
    // The layer starts inactive, so only the call named in funcName can have shown it.
    EXPECT_TRUE(screen.Find("Layer")->IsActive());
}

}
}
