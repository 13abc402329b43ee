/*
 * Feeds short scripts and ready-made story records to AdvManager and checks how they run, wait,
 * fail and end. Scripts are put together by script and started by play, which returns once the
 * story is on the screen or over; tests of a record call PlayAdv themselves and wait for a sight
 * of their own. From there tap and tapThrough carry the story on. How a task ends matters
 * throughout: an end or an abort completes it, a skip, a caller's token or a change of scene
 * cancels it, and a mistake in the script throws.
 */
#include "Engine/Storage/Files.h"
#include "Engine/UI/Controls/ScrollView.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/RawImage.h"
#include "Scripts/Common/Adv/Records/AdvGreetingData.h"
#include "Scripts/Common/Adv/Records/AdvRecollectionData.h"
#include "Scripts/Common/Adv/Records/AdvSwordData.h"
#include "Scripts/Common/Adv/Windows/AdvMessageWindow.h"
#include "Scripts/Story/Script/AdvEntry.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/OuterWallController.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/System/Storage/GameDataManager.h"
#include "Tests/Journeys/Story/StoryJourney.h"

using namespace Morvek;
using namespace std::string_view_literals;

namespace {

// On the screen a is found as CharactersGO/Normal and b, through its talk_type, as
// CharactersGO/Work. The piece called away is limited to the Forge: a step that names it elsewhere
// is a mistake, unless that step brings a limited list of its own.
constexpr const char* CAST = R"({"type":"background","key":"bg","file_name":"Gate"},
    {"type":"gameobject","key":"snow","file_name":"Snow"}, {"type":"belt","key":"belt","file_name":"Mist"},
    {"type":"sword","key":"a","sword_id":85}, {"type":"sword","key":"b","sword_id":89,"talk_type":"Work"},
    {"type":"window","key":"w","window_type":0}, {"type":"bgm","key":"music","bgm_id":3},
    {"type":"sword","key":"away","sword_id":1,"limited":["Forge"]})";

struct StoryRunner : StoryJourney {
    // Without fades.
    static Shared<AdvRecollectionData> script(std::string_view inSteps, std::string_view inObjects = CAST,
                                              AdvBaseData::Action inOnComplete = {})
    {
        // Steps and objects are pasted in as raw JSON, so several of them need commas between them
        // but no brackets around them.
        const std::string text = Format(R"({{"objects":[{}],"initialize":[],"play":[{}]}})", inObjects, inSteps);
        return Make<AdvRecollectionData>(JsonValue::Parse(text), false, false, std::move(inOnComplete));
    }

    Task<> play(Shared<AdvBaseData> inData, CancellationToken inToken = {})
    {
        const Task<> playing = AdvManager::PlayAdv(inData, inToken);
        // A story that is over ends the wait too, so one that fails at once does not run into the
        // time limit; its error stays in the task for whoever awaits it. This is an EXPECT because
        // ASSERT cannot be used in a function that returns a value.
        EXPECT_TRUE(stage.Until([&] { return playing.IsDone() || (stage.CanSee("CharactersGO") && isOpen()); }));
        return playing;
    }

    Image& image(const char* inName) { return *stage.Find(inName).GetComponent<Image>(); }
    // The two frames let the tap take effect before the next line of a test looks at the screen.
    void tap() { stage.Tap("NextMessageButton"), stage.Frame(2); }
    static MorvekSceneManager& manager() { return *MorvekSceneManager::Instance(); }
};

}

TEST_F(StoryRunner, OnlyAnEndOrAnAbortCompletes)
{
    begin();
    manager().OuterWallController().SetNeedDesignedWallBySceneId(20001);
    int completed = 0;
    // The music raises the priority level to 1 and the click_wait holds the story, so each use has
    // something to clean up. The counter is shared by all the stories of this test.
    const auto waiting = [&] {
        return script(R"({"bgm_start":{"key":"music"},"click_wait":1})", CAST, [&] { ++completed; });
    };

    CancellationSource caller;
    Task<> playing = play(waiting(), caller.Token());
    EXPECT_TRUE(stage.CanSee("DesignedOuterWallGO"));
    EXPECT_EQ(MorvekSoundManager::GetBgmPriorityLevel(), 1);
    // A cancel from the caller's side ends the task as cancelled and must not call the completion;
    // the count is still 0 further down.
    caller.Cancel();
    EXPECT_TRUE(stage.Await(EndsCancelled(playing)));
    expectNoStory();

    // Each of these must be refused with AdvScriptError: a piece limited to another scene, a move
    // with nothing but its key, an order for the background, an active for a sword, a fade_color
    // for a belt, and a macro named none.
    const char* const mistakes[] {R"({"fadein":[{"key":"away","duration":1}]})",
                                  R"({"move":[{"key":"a"}]})",
                                  R"({"order":[{"key":"bg","value":1}]})",
                                  R"({"active":[{"key":"a","value":true}]})",
                                  R"({"effect":[{"type":"fade_color","key":"belt"}]})",
                                  R"({"macro:none":{}})"};
    // A script that throws has to clean up as thoroughly as one that ends, so the check follows
    // each mistake and not just the last.
    for (const char* step : mistakes) {
        EXPECT_THROW(stage.Await(AdvManager::PlayAdv(script(step, CAST, [&] { ++completed; }), {})), AdvScriptError)
            << step;
        expectNoStory();
    }
    EXPECT_EQ(completed, 0);
    // The wall is put up by hand to see that the design set at the top went away with the stories.
    // RevertActive takes the change back, as expectNoStory compares the wall again below.
    manager().OuterWallController().SetActive(true);
    EXPECT_FALSE(stage.CanSee("DesignedOuterWallGO"));
    manager().OuterWallController().RevertActive();

    // With nothing playing there is nothing to abort, and the answer is false.
    EXPECT_FALSE(AdvManager::AbortAdv());
    manager().SetWallMaskActive(true); // a caller's lock doesn't keep the taps away
    playing = play(waiting());
    EXPECT_TRUE(AdvManager::AbortAdv());
    stage.Await(playing);
    // An abort counts as an end: the task is awaited without an error and the count goes from 0 to
    // 1, though nobody answered the click_wait.
    EXPECT_EQ(completed, 1);
    expectNoStory();

    playing = AdvManager::PlayAdv(Make<AdvGetSwordData>(85, false), {});
    EXPECT_FALSE(AdvManager::AbortAdv()) << "the screen is still fading out";
    // SkipAdv works even during the fade in which AbortAdv is refused, and it cancels the task.
    AdvManager::SkipAdv();
    EXPECT_TRUE(stage.Await(EndsCancelled(playing)));
    stage.Pass(0.5); // the fade holds a lock of its own
    expectNoStory();
}

TEST_F(StoryRunner, AChangeOfSceneCancelsIt)
{
    begin();
    const Task<> playing = play(script(R"({"click_wait":1})"));
    goTo(MorvekScene::Home);
    // No token was given here, so the cancel comes from the change of scene itself.
    EXPECT_TRUE(stage.Await(EndsCancelled(playing)));
    EXPECT_FALSE(AdvManager::IsPlaying());
}

TEST_F(StoryRunner, AStepMovesFirstAndSpeaksThen)
{
    begin();
    // The first step uses durations of 0, so its results can be read as soon as play returns. In
    // the second, message_play is written first on purpose of the check: the order in the JSON
    // must not decide what happens first.
    const Shared<AdvRecollectionData> data = script(R"(
        {"fadeout":[{"key":"a","duration":0,"alpha":0.5},{"key":"b","duration":0}], "order":[{"key":"b","value":-5}],
         "scale":[{"key":"bg","duration":0,"y":3},{"key":"a","duration":0,"x":2}],
         "move":[{"key":"away","duration":0,"limited":[]}], "click_wait":1},
        {"message_play":{"window_key":"w","text":"Here I am"}, "move":[{"key":"a","duration":1,"pos_x":200}],
         "effect":[{"type":"event_action"},
                   {"type":"fade_color","key":"a","color_r":"default","color_g":0.5,"color_b":0,"duration":1}],
         "click_wait":1})");
    // This takes 2 seconds, longer than the move of 1 second beside it.
    data->EventAction = [](CancellationToken token) -> Task<> { return Delay(2, token); };
    const Task<> playing = play(data);
    // The entry for b gives no alpha, and its figure ends at the 0.5 of the entry for a before it.
    EXPECT_EQ(image("CharactersGO/Work").Alpha(), 0.5f);
    EXPECT_EQ(stage.Find("CharactersGO/Work").SiblingIndex(), 0);
    // Axes that a scale leaves out stay at 1. The figure of a keeps its size on the next check,
    // although the script gives it an x of 2.
    EXPECT_EQ(stage.Find("AdvBg").GetTransform().LocalScale(), Vec3(1, 3, 1));
    EXPECT_EQ(stage.Find("CharactersGO/Normal").GetTransform().LocalScale(), Vec3::ONE);
    EXPECT_EQ(stage.Find("Snow").SiblingIndex(), 1) << "between the background and the band";

    tap();
    // After 2.5 seconds the move is over, but the effects, 2 seconds of event action and 1 second
    // of colour, still hold the message back.
    stage.Pass(2.5);
    EXPECT_EQ(stage.Find("CharactersGO/Normal").GetRectTransform().AnchoredPosition().x, 200);
    EXPECT_FALSE(stage.CanSee("MessageText") && !stage.Read("MessageText").empty());
    waitForLine();
    // The red named default stays at 1, and the alpha of 0.5 is left from the first step, as
    // fade_color changes neither.
    EXPECT_EQ(image("CharactersGO/Normal").GetColor(), (Color {1, 0.5f, 0, 0.5f}));
    tapThrough(playing);
}

TEST_F(StoryRunner, ATapCompletesALongTextWhichEnglishReadersScroll)
{
    begin({.language = "en"});
    // There is no click_wait: with a wait_duration of -1 the message itself waits for the player.
    // Six lines are more than the window shows at once.
    const Task<> playing = play(script(
        R"({"message_play":{"window_key":"w","text":"One\nTwo\nThree\nFour\nFive\nSix, and the last","wait_duration":-1}})"));
    const auto& window = *stage.Find("AdvCommonWindow").GetComponent<AdvMessageWindow>();
    const RectTransform& content = stage.Find("MessageScrollRect").GetComponent<ScrollView>()->Content();
    stage.Pass(0.4);
    EXPECT_EQ(content.AnchoredPosition().y, 0);
    stage.Pass(1);
    // The content moves up as the view scrolls down, so a greater y means a later line.
    const float whileTyping = content.AnchoredPosition().y;
    EXPECT_GT(whileTyping, 0) << "the view follows the newest line";
    EXPECT_FALSE(window.IsFinishedShowMessage());

    // The first tap completes the typing and brings the view to the end; it does not close the
    // message.
    tap();
    EXPECT_TRUE(window.IsFinishedShowMessage() && window.IsScrollable());
    EXPECT_GT(content.AnchoredPosition().y, whileTyping);
    see("LongText");
    // A tap on the text and a drag back to the top belong to the reader, so the story must still
    // be waiting after both.
    stage.Tap("MessageScrollRect");
    stage.Drag("MessageScrollRect", {0, -300});
    stage.Pass(1);
    EXPECT_NEAR(content.AnchoredPosition().y, 0, 1);
    EXPECT_FALSE(playing.IsDone());
    tap();
    EXPECT_TRUE(playing.IsDone());
}

TEST_F(StoryRunner, ATextThatFitsItsWindowKeepsNoTapFromEnglishReaders)
{
    begin({.language = "en"});
    const Task<> playing = play(script(R"({"message_play":{"window_key":"w","text":"One\nTwo","wait_duration":-1}})"));
    waitToSee("ArrowIconGO");
    stage.Frame(2);
    // With two lines there is nothing to scroll. If the text area still took taps, it would
    // swallow those meant for the story.
    EXPECT_FALSE(stage.CanTap("MessageScrollRect"));
    tap();
    EXPECT_TRUE(playing.IsDone());
}

TEST_F(StoryRunner, AnEvolutionIgnoresTapsUntilItsLineIsSpoken)
{
    begin();
    const Task<> playing = AdvManager::PlayAdv(Make<AdvUltimateEvolutionSwordData>(54, 55, true), {});
    ASSERT_TRUE(stage.Until([this] { return stage.CanSee("TextObject/MessageText") && isOpen(); }));
    see("AtTheGate");
    // The tap has to fall while the voice is heard, and it must not bring the arrow early.
    ASSERT_TRUE(stage.Until(MorvekSoundManager::IsPlayingVoice));
    tap();
    EXPECT_FALSE(stage.CanSee("ArrowIconGO"));
    waitForLine();
    EXPECT_FALSE(manager().IsFading());
    tap();
    stage.Await(playing);
}

TEST_F(StoryRunner, SwordsInARowComeOutOfTheDarkAndTheirBundlesMayGo)
{
    begin();
    // Bundles carry the sword's number padded to six digits, so sword 117 is looked for as
    // s-000117.
    const auto isLoaded = [] {
        return std::ranges::any_of(AssetBundleManager::Instance()->GetNewSceneList(),
                                   [](const std::string& bundle) { return bundle.starts_with("s-000117"); });
    };
    for (const bool isLast : {false, true}) {
        // The first round is a new sword with another to follow, the second the last of the row.
        // Between the two the screen has to stay black, and after the last it must be clear; the
        // bundle goes both times.
        const Task<> playing =
            AdvManager::PlayAdv(Make<AdvGetSwordData>(117, !isLast, false, !isLast, isLast), {}, true);
        // Not until a voice is heard: that may be the secretary's greeting.
        ASSERT_TRUE(stage.Until([this] { return stage.CanSee("MessageText") && !stage.Read("MessageText").empty(); }));
        EXPECT_TRUE(MorvekSoundManager::IsPlayingVoice());
        EXPECT_EQ(stage.CanSee("NewSwordIcon"), !isLast);
        EXPECT_TRUE(isLoaded());
        tap(); // in the middle of the line
        stage.Await(playing);
        stage.Frame(2);
        EXPECT_EQ(manager().IsBlackScreen(), !isLast);
        EXPECT_FALSE(isLoaded());
    }
}

TEST_F(StoryRunner, AMovieShowsAndOneThatIsBrokenIsPassedOver)
{
    begin();
    // The click_wait holds the story between the two movies, which leaves time to spoil the file
    // before it is played again.
    const Task<> playing = play(script(R"({"movie_play":{"key":"m"},"click_wait":1},{"movie_play":{"key":"m"}})",
                                       R"({"type":"movie","key":"m","file_name":"TheRoad"})"));
    ASSERT_TRUE(stage.Until([this] { return stage.Find("Picture").GetComponent<RawImage>()->IsEnabled(); }));
    see("Movie");
    waitUntilUnseen("AdvMovie");
    // Plain text in place of a movie makes the second movie_play fail. The story must still end
    // without an error and remove the folder.
    Files::Write(GameDataManager::GetRecollectionMovieDirectory() / "TheRoad.mp4", "no movie");
    tap();
    stage.Await(playing);
    expectNoStory();
    stage.TakeReports();
    EXPECT_FALSE(Files::Exists(GameDataManager::GetRecollectionMovieDirectory()));
}

TEST_F(StoryRunner, TheStaffRollCanBeSkippedAndAbortedWhileItIs)
{
    begin({.language = "en"});
    for (const bool isAborted : {false, true}) {
        const Task<> playing = play(script(
            R"({"effect":[{"type":"finale_staff_roll","key":"roll","data":{"text":"Thank you","fontSize":30,
                "fadeinDuration":0.2,"fadeoutDuration":1,"waitDurationBeforeScroll":0,"staffRollDuration":90,
                "appendStaffRollScrollValue":0,"waitDurationAfterStaffRoll":0,"waitFinishBgm":true,
                "incrementPetalParticleInterval":1,"incrementPetalParticleArray":[5,10]}}]})",
            R"({"type":"effect","key":"roll","file_name":"StaffRoll/FinaleStaffRoll","extension":"prefab"})"));
        // Going back from the popup must leave the roll running, with its skip button still in
        // use, so the question is asked twice.
        stage.Pass(0.5);
        stage.Tap("SkipButton");
        stage.Tap("PopupBackButton");
        stage.Tap("SkipButton");
        if (!isAborted)
            see("Question");
        stage.Tap("PopupYesButton");
        EXPECT_ANY_THROW(stage.Tap("SkipButton")) << "the input wall lies over what sorts itself in the frame";
        if (isAborted)
            AdvManager::AbortAdv();
        // The limit of 2 has room for the fadeout of 1 but not for the 90 of the roll, so passing
        // shows that the skip or the abort really cut it short.
        stage.Await(playing, 2);
        expectNoStory();
    }
}

TEST_F(StoryRunner, ASurveyWithOneSpeakerWaitsForItsCallToBeTaken)
{
    begin({.language = "en"});
    const Task<> playing = play(script(
        R"({"effect":[{"type":"research_opening_start","character_window_1":"fox"},{"type":"research_opening_noise"}],
            "click_wait":1})",
        R"({"type":"effect","key":"research_opening","file_name":"Research/ResearchOpening","extension":"prefab"},
           {"type":"effect","key":"fox","file_name":"Research/Fox","extension":"png"})"));
    // This tap must be lost. If it counted, the call would be gone before it is seen below.
    stage.Tap("NextEffectButton"); // too early
    stage.Pass(4);
    see("Call");
    stage.Tap("NextEffectButton");
    for (const char* step : {"Effect2GO", "Effect3GO", "Effect6GO"}) {
        waitToSee(step);
        // The sv makes this a comparison of text; two plain literals would be compared by address.
        stage.Pass(step == "Effect6GO"sv ? 1.5 : 0.3);
        see(step);
    }
    waitToSee("NextMessageButton");
    stage.Pass(1);
    see("Speaker");
    // A single speaker stands in the middle, at x 0, and the second window stays without a
    // picture.
    EXPECT_EQ(stage.Find("CharacterWindow1").GetTransform().LocalPosition().x, 0);
    EXPECT_FALSE(stage.CanSee("CharacterWindow2/Image"));
    tapThrough(playing);
}

TEST_F(StoryRunner, WhoHasMutedTheVoicesIsOfferedTheSettings)
{
    begin();
    MorvekSoundManager::MuteVoice();
    const Task<> playing = AdvManager::PlayAdv(Make<AdvWelcomeBackData>(85), {});
    tapUntil([this] { return stage.CanSee("YesButton") && isOpen(); });
    stage.Pass(0.5);
    // Yes opens the settings but does not settle the question: it is still there when they close,
    // and No leads on to the greeting.
    stage.Tap("YesButton");
    waitFor("CloseButton");
    stage.Pass(0.5);
    stage.Tap("CloseButton");
    waitUntilGone("SoundTab");
    stage.Tap("NoButton");
    waitForLine();
    see("Greeting");
    tapThrough(playing);
    EXPECT_TRUE(manager().IsBlackScreen()) << "home's login steps go on in the dark";
}
