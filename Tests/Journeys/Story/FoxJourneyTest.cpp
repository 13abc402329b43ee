/*
 * Lets the fox speak, guide and point in a game that has already begun, and checks what the player
 * can see and press while he does. Tests start a play as a task, tap through it on the stage and
 * then await it, so a play that needs one tap too many or too few fails. Small views written as
 * text stand in for real screens; overlay() builds them and the fixture owns them. The counts of
 * the server tell which guides and steps were reported, and they add up within a test.
 */
#include "Engine/Core/Finally.h"
#include "Engine/Device/Platform.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/Views/Views.h"
#include "Scripts/Common/Tutorial/Fox/FoxPopup.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Common/Tutorial/Guides/AbstractTutorialNormal.h"
#include "Scripts/Common/Tutorial/Guides/AbstractTutorialStepGuide.h"
#include "Scripts/Earlier/QuestTop/TutorialQuestTop.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {
namespace {

using Lines = std::vector<std::string>;

// Begins with the "veteran" player in English, so tests may compare English text. Its views are
// destroyed before the base class takes down what they live in.
class FoxJourney : public PlayerJourney {
protected:
    FoxJourney() { begin("veteran", {.language = "en"}); }
    ~FoxJourney() override
    {
        for (const Ref<GameObject>& view : m_views)
            DestroyNow(view);
    }

    static MessageFoxManager& fox() { return *MessageFoxManager::Instance(); }
    static MorvekSceneManager& scenes() { return *MorvekSceneManager::Instance(); }

    // A view that may use the entries of tutorials, among the overlays.
    GameObject& overlay(const std::string& inView)
    {
        // A name used in the text is looked up among the common prefabs: "Tutorial/Say" becomes
        // "Morvek/Assetbundle/Common/Tutorial/Say.prefab". The load is awaited on the spot, since
        // the reader needs the object at once.
        const AssetReferences entries([this](std::string_view name, const std::type_info&) {
            const std::string path = Format("Morvek/Assetbundle/Common/{}.prefab", name);
            return stage.Await(AssetBundleManager::Instance()->LoadAsset<GameObject>(path, {})).Get();
        });
        // The reference is kept for the destructor, which removes the view even when a test stops
        // halfway.
        m_views.emplace_back(&Views::Read(inView, "Test.view", entries));
        return scenes().GetPreFadeContents(*m_views.back());
    }

private:
    std::vector<Ref<GameObject>> m_views;
};

TEST_F(FoxJourney, SaysEachPageOfAListInOneWindow_WhichEachRequestFindsAsNew)
{
    Lines events;
    fox().OnFoxActionObservable().Subscribe(
        fox(), [&](auto action) { events.push_back(Format("{}:action{}", action.first, int(action.second))); });
    fox().OnMessagePaginationObservable().Subscribe(
        fox(), [&](auto page) { events.push_back(Format("{}:page{}", page.first, page.second)); });
    // The same message is played twice below, with its box turned and its place set, to find out
    // whether the first play leaves anything behind for the second.
    const auto turned = MessageFoxData::Create(std::string("Over here."))
                            .ReverseTextBox()
                            .SmallTextBox()
                            .SpawnPosition(Vec2 {700, -25})
                            .SetBlackFox(11)
                            .OutAnimType(MessageFoxData::AnimType::Fade);
    // It lives until the end of the test, so all the taps below have to work while it is held.
    const InputLock lock;
    const Task<> play = fox().PlayMessageFox(
        {MessageFoxData::Create(Lines {std::string(60, 'a'), "Second page."}), turned, turned}, {});

    // The three events are two actions and the first page of message 0. The sixty letters are
    // still being written then, so the first tap only completes them and the second turns the
    // page.
    ASSERT_TRUE(stage.Until([&] { return events.size() == 3; }));
    stage.Tap("FoxTapArea");
    EXPECT_TRUE(stage.CanSee("NextArrow")) << "the rest of the page is there at once";
    EXPECT_EQ(events.size(), 3u) << "and it has not turned";
    stage.Tap("FoxTapArea");
    waitFor("NextArrow");
    EXPECT_EQ(stage.Read("MessageText"), "Second page.");
    stage.Tap("FoxTapArea");

    std::vector<Vec3> places;
    // Closing a message gives two events and opening the next gives three. Four are there after
    // the page has turned, so the second message is up at 4 + 5 = 9 and the third at 14.
    for (const size_t count : {9u, 14u}) {
        ASSERT_TRUE(stage.Until([&] { return events.size() == count; }));
        waitFor("NextArrow");
        places.push_back(stage.Find("MessageText").GetTransform().Position());
        stage.Tap("FoxTapArea");
    }
    stage.Await(play);
    stage.Frame();
    // Equal places show that neither the turned box nor the offset piles up when the window is
    // used again.
    EXPECT_EQ(places[0], places[1]);
    EXPECT_EQ(Lines(events.begin(), events.begin() + 9),
              (Lines {"0:action0", "0:action1", "0:page0", "0:page1", "0:action2", "0:action3", "1:action0",
                      "1:action1", "1:page0"}));
    EXPECT_FALSE(stage.CanSee("MessageFox"));
}

TEST_F(FoxJourney, StandsBelowHisBoxOnAnUprightLayer)
{
    scenes().ActivatePortraitMode(true);
    // No values are compared here. The test is that the text can be read to its end in portrait
    // mode and that the play then finishes.
    const Task<> play = fox().PlayMessageFox(
        MessageFoxData::Create(std::string("Hold the phone upright, and I will show you who stands guard tonight."))
            .SmallTextBox(),
        {});
    readFox();
    stage.Await(play);
    scenes().ActivatePortraitMode(false);
}

TEST_F(FoxJourney, TakesHisWindowAlongHoweverAPlayEnds)
{
    CancellationSource source;
    const Task<> cancelled = fox().PlayMessageFox(MessageFoxData::Create(std::string("Wait!")), source.Token());
    waitFor("NextArrow");
    // The play is cancelled while it waits for a tap, which is when the window is surely open.
    source.Cancel();
    EXPECT_TRUE(stage.Await(EndsCancelled(cancelled)));
    // The second way to fail is an exception for a box type that does not exist. The window must
    // be gone after this one as well.
    EXPECT_THROW(stage.Await(fox().PlayFrontFadeMessageFox(MessageFoxData().SetTextBoxType(7), {})), std::out_of_range);
    stage.Frame();
    EXPECT_FALSE(stage.CanSee("MessageFox"));
}

TEST_F(FoxJourney, HasAGuideRecordedWhenItsTypeAsksForThat)
{
    // The server's count runs on through the loop, so the type that records nothing has to come
    // first: the expected totals are 0 and then 1.
    for (const auto& [type, records] :
         {std::pair(GuideType::varkosiNoNeedRecord, 0), {GuideType::PellamiroNeedRecord, 1}}) {
        const Task<> play = fox().PlayGuide({.guide_no = 900, .type = type, .file_name = {"koban_1"}}, {});
        readFox();
        stage.Await(play);
        EXPECT_EQ(server().CountOf("/guide/record"), records);
    }
}

TEST_F(FoxJourney, TurnsThePicturesOfHisPopupWithHisPages)
{
    const Ref<FoxPopup> popup = static_cast<FoxPopup*>(
        stage
            .Await(PopupManager::Instance()->Create(PopupInfoConstants::Tutorial::SAMPLE, CancellationToken()).AsTask())
            .Get());
    // Four pages share three pictures, and the first stays for two pages. Waiting for the arrow
    // makes sure the text is complete, so that one tap turns exactly one page.
    for (const char* const picture : {"Luggage", "Luggage", "Silence", "Farewell"}) {
        waitFor("NextArrow");
        EXPECT_TRUE(stage.CanSee(picture)) << picture;
        stage.Tap("FoxTapArea");
    }
    // The reference turns false once the popup is destroyed, so the popup has to close itself
    // after the last page.
    EXPECT_TRUE(stage.Until([&] { return !popup; }));
}

TEST_F(FoxJourney, AScriptSkipsWhatIsDone_AndItsHoleLiesOverAButtonOfALaterPopup)
{
    // The stored step makes the Party part count as done, and the script has to begin with Equip.
    PlayerData::Current().tutorial = int(Tutorial::Step::Party);
    auto& script = *overlay(R"(PartyTutorial Script fill layer=Tutorial
  TutorialData Done fill tutorialName=Party
    Tutorial/Say Never fileName=duty_1_1
  TutorialData Due fill tutorialName=Equip
    Tutorial/Say Back fileName=duty_1_2 isReturnToTutorial
    Tutorial/Press Agree MaskContent.target=Buttons/YesButton
  TutorialData Next fill tutorialName=Omamori
    Tutorial/Say NotBack fileName=duty_1_3 isReturnToTutorial
    Tutorial/Go Onward scene=Home
    Tutorial/Say TooLate fileName=duty_1_4
)")
                        .GetComponent<PartyTutorial>();
    const Task<> play = script.InitializeTutorial({});
    waitFor("NextArrow");
    // The first word tells which text is spoken: that of Back and not that of Never, which was
    // skipped.
    EXPECT_TRUE(stage.Read("MessageText").starts_with("Horses"));
    stage.Tap("FoxTapArea");
    waitFor("MaskContent");
    EXPECT_FALSE(stage.CanSee("TutorialHole")) << "its control is not there yet";

    const Task<bool> question =
        CommonPopupManager::Instance()->Ask(CommonPopupData("Question", "Shall we?", CommonPopupType::YesNo), {});
    // The hole appears once the script finds Buttons/YesButton in the new popup. All else stays
    // covered, so tapping NoButton fails.
    waitFor("TutorialHole");
    EXPECT_ANY_THROW(stage.Tap("NoButton"));
    Button& yes = *stage.Find("YesButton").GetComponent<Button>();
    // The check at the top of the second round shows that a tap on the disabled button did not
    // move the script on.
    for (const bool isUsable : {false, true}) {
        EXPECT_FALSE(play.IsDone());
        yes.SetInteractable(isUsable);
        stage.Tap("TutorialHole");
    }
    // No tap follows, so the play could not end if NotBack or TooLate waited to be read. It ends
    // with the change of scene that Onward starts.
    stage.Await(play);
    EXPECT_TRUE(scenes().IsLoadingSceneActive);
}

TEST_F(FoxJourney, AStepGuideTellsWhatHasPassed_AndAPressOnNothingDoesNotCount)
{
    // Nothing is an image without a button, and Lever has one, so the two presses differ only in
    // what lies under the hole.
    GameObject& screen = overlay(
        "Object Screen fill\n  Image Nothing size=200x80 pos=-300,0\n  Image Lever size=200x80\n    + Button\n");
    auto& guide = *overlay(R"(QuestTopParallelPastStepGuide43 Guide fill layer=Tutorial
  Tutorial/Say Hello notifyState=StepA
  Tutorial/Press Pull MaskContent.target=Lever notifyState=StepB
  Tutorial/Press Miss MaskContent.target=Nothing notifyState=StepC
)")
                       .GetComponent<AbstractTutorialStepGuide>();
    std::vector<NotifyStepEnum> passed;
    guide.OnChangeStateObservable().Subscribe(guide, [&](NotifyStepEnum step) { passed.push_back(step); });
    int pulls = 0;
    screen.Find("Lever")->GetComponent<Button>()->Clicked().Subscribe(guide, [&](Unit) { ++pulls; });

    CancellationSource source;
    const Task<> play = guide.InitializeTutorial({"koban_1", "koban_2"}, source.Token());
    readFox();
    // The first tap pulls the lever and passes StepB. The second hits Nothing, so StepC is not
    // told and the guide goes on waiting until it is cancelled.
    for (int tap = 0; tap < 2; ++tap)
        press("TutorialHole");
    EXPECT_EQ(pulls, 1);
    EXPECT_EQ(passed, (std::vector {NotifyStepEnum::StepA, NotifyStepEnum::StepB}));
    source.Cancel();
    EXPECT_TRUE(stage.Await(EndsCancelled(play)));
}

TEST_F(FoxJourney, OneSpotlightFollowsAnotherWithoutADip)
{
    overlay("Object Screen fill\n  Image Left size=200x80 pos=-300,0\n    + Button\n"
            "  Image Right size=200x80 pos=300,0\n    + Button\n");
    auto& guide = *overlay(R"(QuestTopParallelPastStepGuide43 Guide fill layer=Tutorial
  Tutorial/Press First MaskContent.target=Left
  Tutorial/Press Then MaskContent.target=Right
)")
                       .GetComponent<AbstractTutorialStepGuide>();
    const Task<> play = guide.InitializeTutorial({}, {});
    waitFor("TutorialHole");
    // The first spotlight gets time to settle, so that the measuring starts from its full shade.
    stage.Pass(0.3);
    stage.Tap("TutorialHole");
    for (int picture = 0; picture < 30; ++picture) {
        float light = 1; // that comes through
        const auto shade = [&light](GameObject& object) {
            // Shades that lie over each other multiply. One with alpha 0.6 lets 0.4 through, two
            // of them only 0.16, and none lets through 1.
            if (object.Name() == "Above" && object.Parent()->Name() == "Bright")
                light *= 1 - CanvasGroup::AlphaOf(object) * object.GetComponent<Image>()->Alpha();
        };
        for (const GameObject* const root : Scenes::Roots())
            root->VisitTree(shade, false);
        // Thirty pictures in a row must stay between 0.35 and 0.45 while one spotlight gives way
        // to the next, so neither a flash nor a dip can slip by.
        EXPECT_NEAR(light, 0.4, 0.05) << picture;
        stage.Frame();
    }
    press("TutorialHole");
    stage.Await(play);
}

TEST_F(FoxJourney, TheEarlierQuestTopLightsOneButtonAfterTheOther)
{
    GameObject& view = overlay(
        R"(TutorialQuestTop Guide fill partySelectBackLayerGO=PartySelectBackLayer startSelectBackLayerGO=StartSelectBackLayer
  Image PartySelectBackLayer size=200x80 inactive
  Image StartSelectBackLayer size=200x80 inactive
)");
    // The test plays the part of the screen and sends its presses and scrolling by hand.
    Subject<> partyPressed, startPressed, scrolled;
    const Task<> play = view.GetComponent<TutorialQuestTop>()->PlayTutorial(partyPressed, startPressed, scrolled, {});
    readFox();
    waitFor("PartySelectBackLayer");
    partyPressed.Send();
    // This press must be dropped and not remembered, or the play would end as soon as the list is
    // scrolled.
    startPressed.Send(); // too early
    EXPECT_FALSE(stage.CanSee("PartySelectBackLayer") || stage.CanSee("StartSelectBackLayer"));
    // No frame passes between sending and checking, so the play has to go on within Send() itself.
    scrolled.Send();
    EXPECT_TRUE(stage.CanSee("StartSelectBackLayer"));
    startPressed.Send();
    EXPECT_TRUE(play.IsDone());
    EXPECT_FALSE(stage.CanSee("StartSelectBackLayer"));
}

TEST_F(FoxJourney, TheButtonsOfAViewEndItsTutorials_AndOnlyAStepIsReported)
{
    // Each button calls a method by object and name, as in "Bow.TutorialEnd", so the names in this
    // text must match the objects.
    overlay(R"(TutorialManager Manager fill tutorialPrefab=Sparring sceneName=TUTORIAL_SUMMARY
  Image Furnishing size=200x80 pos=-300,0
    + TutorialFurnitureManager
    + Button onClick=Furnishing.TutorialEnd
  Object Sparring fill
    Image Bow size=200x80
      + TutorialPractice
      + Button onClick=Bow.TutorialEnd
  Image Onward size=200x80 pos=300,0
    + MovingScene sceneName=Party
    + Button onClick=Onward.MoveToNextScene
)");
    // The count of updates adds up, so the button that reports nothing is tapped first: 0 and then
    // 1.
    for (const auto& [button, reports] : {std::pair("Furnishing", 0), {"Bow", 1}}) {
        stage.Tap(button);
        // Ending a tutorial locks the screen for a while. The view and the count are looked at
        // only when it is free again.
        ASSERT_TRUE(stage.Until([] { return !scenes().GetIsWallMaskLocked(); }));
        EXPECT_FALSE(stage.CanSee(button));
        EXPECT_EQ(server().CountOf("/tutorial/update"), reports);
    }
    stage.Tap("Onward");
    EXPECT_TRUE(stage.Until([] { return scenes().CheckIsCurrentScene(MorvekScene::Party); }));
}

TEST_F(FoxJourney, OnlyTheFirstPressOfATextWindowCallsItsMethod)
{
    // The window calls Switch.SetActiveStatus by its name, and the layer that this shows is the
    // visible proof of the call.
    GameObject& window = overlay(
        R"(TutorialTextWindowScript Window fill typeScriptObj=Writing textWindowAnim=Window nextBtnObj=Next funcName=Switch.SetActiveStatus
  + Animator
  Text Writing
    + TypeScript textFild=Writing intext=Hello
  Image Next size=200x80
    + Button onClick=Window.NextCheck
  ActivatingSelectBackLayer Switch selectBackLayerObj=Layer
  Image Layer size=200x80 pos=300,0 inactive
)");
    Button& next = *window.Find("Next")->GetComponent<Button>();
    for (const bool isFirst : {true, false}) {
        // The first press leaves the layer shown and the button disabled. Both are set back by
        // hand, so that the second press really arrives and a second call could be seen.
        window.Find("Layer")->SetActive(false);
        next.SetInteractable(true);
        stage.Tap("Window/Next");
        EXPECT_EQ(stage.CanSee("Window/Layer"), isFirst);
        EXPECT_FALSE(stage.CanSee("Writing") || next.IsInteractable());
    }
}

TEST_F(FoxJourney, TheBrowserHasEachOfHisPopupsToo)
{
    // Made before the platform changes, so Android is set again however the test ends.
    const Finally restore([] { SetPlatform(Platform::Android); });
    SetPlatform(Platform::Browser);
    // The name goes in twice: "Trade" gives "Trade/Prefabs/FoxPopupTrade". A missing popup does
    // not stop the loop, so one run names all that are missing.
    for (const char* const name : {"Summary", "Furniture", "Trade", "Enhance", "Training", "Fatigue", "Duty",
                                   "Organization", "Party", "SecondUpdate"}) {
        const std::string path = AssetPathUtil::GetTutorialPopupPrefabPath(Format("{0}/Prefabs/FoxPopup{0}", name));
        EXPECT_TRUE(AssetBundleManager::Instance()->AssetPathExists(path)) << path;
    }
}

}
}
