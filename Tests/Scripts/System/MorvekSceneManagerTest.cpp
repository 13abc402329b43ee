/*
 * Drives MorvekSceneManager through whole journeys on a GameStage: fades, loading icon, input
 * wall, overlays, portrait mode, errors and the return to Boot. Scenes are small views written as
 * text and registered by name. A test asks the manager for a change and lets frames or time pass,
 * then looks at the current scene, the manager's state or the events that PlainScene noted.
 * Several small scene classes misbehave on purpose, by leading on at once, leaving slowly or
 * failing on exit. Much of this is about requests that overlap, where it matters which one wins.
 */
#include "Engine/Animation/Tween.h"
#include "Engine/Core/Finally.h"
#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Log.h"
#include "Engine/Device/Phone.h"
#include "Engine/Device/ScreenOrientation.h"
#include "Engine/Graphics/Input.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Graphics/SeenPicture.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Graphic.h"
#include "Scripts/Base/Tasks/TaskExtensions.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/Errors/ErrorPopup.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/Requests/RequestSpinner.h"
#include "Tests/Support/GameStage.h"
#include "Tools/Pack/Command.h"

#include <malloc.h>

namespace Morvek {
namespace {

using Events = std::vector<std::string>;
using enum MorvekScene;

// Begins whatever a scene can begin, and ends none of it.
class Restless final : public Component {
    COMPONENT(Restless, Component)
private:
    void awake() override
    {
        // A tween without end, an update subscription, a task and a coroutine: none finishes by
        // itself, so they must end with the component. LeavesNothingOfOldScenesBehind counts what
        // remains of them.
        Tweens::Rotate(GetTransform(), {0, 0, 360}, 1)->SetLoops(-1)->SetTarget(this);
        FrameLoop::EveryUpdate().Subscribe(*this, [](Unit) { });
        Forever(DestroyToken()).Forget();
        StartRoutine(ToMorvekCoroutine(Forever(DestroyToken())));
    }
};
VIEW(Restless)

// Leads on before it has shown anything.
class Passage final : public AbstractScene {
    COMPONENT(Passage, AbstractScene)
private:
    Task<> MorvekSceneStart(Shared<SceneArguments>) override
    {
        // Asks for the next scene from within its own start, while the change that brought it here
        // is still under way.
        MorvekSceneManager::Instance()->LoadSceneLocal(Forge);
        return {};
    }
};
VIEW(Passage)

// Takes its time to say goodbye, and fails at it when it is called so.
class Reluctant final : public AbstractScene {
    COMPONENT(Reluctant, AbstractScene)
private:
    Task<> MorvekSceneStart(Shared<SceneArguments>) override { return showSceneAnimation(DestroyToken()); }
    Task<> MorvekSceneExit(CancellationToken inToken) override
    {
        // Five frames leave a test room to ask for another change in the middle of the exit. The
        // failure depends on the object's name, which the view text sets with "Reluctant Failing".
        co_await Frames(5, inToken);
        if (GetGameObject().Name() == "Failing")
            throw std::runtime_error("The scene can't end");
    }
};
VIEW(Reluctant)

constexpr const char* HOME = R"(
Object Home
  PlainScene  Scene
  Camera      Camera
  Canvas      Canvas  camera=Camera
    Image     Background  size=1388x852 sprite=Look/Pictures/Evening
    Image     Logo  sprite=Logo/TitleLogo size=720x300
)";
// Also registered as Repair, so the name of a scene comes from AddScene and not from the root
// object here. It holds a Restless, which makes each visit start work that has to be cleaned up.
constexpr const char* FORGE = R"(
Object Forge
  PlainScene  Scene
  Restless    Restless
  Camera      Camera
  Canvas      Canvas  camera=Camera
    Image     Background  size=1388x852 sprite=Look/Pictures/Evening color=#b08a7a
    Image     Window  size=700x440 sprite=Look/Pictures/Paper type=Sliced
      Button  Button  size=240x70 bottom=40
        + Image  sprite=Look/Pictures/Button type=Sliced color=#7a1f2b
)";

class SceneManagerTest : public testing::Test {
protected:
    SceneManagerTest()
    {
        stage.AddScene("Home", HOME);
        stage.AddScene("Forge", FORGE);
        stage.AddScene("Repair", FORGE);
    }
    // For tests that open dialogs. They call it before their first GoTo, and without
    // KeepAcrossScenes that change would take the managers away.
    void addDialogs()
    {
        GameObject& managers = Clone(stage.ReadView(R"(
Object Managers
  + PopupManager
  + CommonPopupManager systemFont=SystemFont kaishoFont=KaishoFont
)",
                                                    "Managers"));
        managers.KeepAcrossScenes();
    }

    GameStage stage;
};

TEST_F(SceneManagerTest, LeadsThroughScenesAndBack)
{
    MorvekSceneManager& manager = stage.Manager();
    EXPECT_TRUE(manager.IsBlackScreen());
    stage.GoTo(Home);
    EXPECT_EQ(PlainScene::TakeEvents(), (Events {"start Home", "shown"}));
    stage.Picture("1-home");

    manager.LoadSceneAssetbundle(Forge, {}, true);
    manager.LoadSceneAssetbundle(Repair, {}, true); // ignored: one change at a time
    stage.Pass(0.05);
    EXPECT_TRUE(manager.IsFading());
    EXPECT_TRUE(manager.GetIsWallMaskLocked());
    stage.Picture("2-fading");
    ASSERT_TRUE(stage.Until([&] { return manager.IsLoadingIconActive(); }));
    EXPECT_TRUE(manager.IsBlackScreen());
    stage.Picture("3-loading");
    ASSERT_TRUE(stage.Arrives(Forge));
    EXPECT_FALSE(manager.IsLoadingIconActive());
    // The old scene leaves before the new one starts. There is no trace of Repair, which was asked
    // for during the change.
    EXPECT_EQ(PlainScene::TakeEvents(), (Events {"exit", "start Forge", "shown"}));
    EXPECT_TRUE(manager.CheckIsCurrentScene(Forge));
    EXPECT_EQ(manager.PreviousMorvekScene, Home);
    stage.Picture("4-forge");

    stage.GoTo(Repair);
    MorvekHistoryManager::Back(Repair);
    EXPECT_TRUE(stage.Arrives(Forge));
}

// The tests run without a window; here this journey and those that turn the screen get one, on a display of its own.
TEST(SceneManager, LeadsThroughScenesInAWindow)
{
    const std::string program = std::filesystem::read_symlink("/proc/self/exe");
    // The program runs itself again with a filter. The shard variables are removed because the
    // child would otherwise run just its share of the chosen tests. This test belongs to the suite
    // SceneManager, not SceneManagerTest, so the filter doesn't start it again.
    const auto [code, told] =
        Pack::RunCommand({"env", "-u", "GTEST_TOTAL_SHARDS", "-u", "GTEST_SHARD_INDEX", "-u", "PICTURES", "WATCH=1",
                          "ASAN_OPTIONS=detect_leaks=0", "xvfb-run", "-a", program,
                          "--gtest_filter=SceneManagerTest.Leads*AndBack:SceneManagerTest.Turns*"});
    // The three are LeadsThroughScenesAndBack, TurnsTheInterfaceUpright and
    // TurnsTheScreenForTheWalk. A new test whose name fits the filter changes this number.
    EXPECT_TRUE(told.contains("[  PASSED  ] 3 tests.")) << told;
}

TEST_F(SceneManagerTest, LeavesNothingOfOldScenesBehind)
{
    const auto count = [] {
        return std::array {Object::LivingCount(), TaskState::RunningCount(), FrameWait::Count(), Tweens::All().size()};
    };
    const auto goThereAndBack = [&] {
        stage.GoTo(Home);
        stage.GoTo(Forge);
        stage.Frame(2);
        // Empties the list of events, which would otherwise grow with each round and count as lost
        // memory.
        PlainScene::TakeEvents();
    };
    // Two rounds come before the first count, so that what is made once and then kept is already
    // there.
    goThereAndBack();
    goThereAndBack();
    const auto atFirst = count();
    const size_t memory = mallinfo2().uordblks;
    for (int i = 0; i < 100; ++i)
        goThereAndBack();
    EXPECT_EQ(count(), atFirst);
    // After 100 more rounds the heap may have grown by less than 2000 bytes, which is under 20 a
    // round. Even a small object left behind each time would show.
    EXPECT_LT(mallinfo2().uordblks, memory + 2000);
}

TEST_F(SceneManagerTest, KeepsOverlaysBelowTheFadeForOneScene)
{
    MorvekSceneManager& manager = stage.Manager();
    GameObject& below = stage.ReadView("Image News size=500x300 sprite=Look/Pictures/Paper type=Sliced", "News");
    GameObject& above =
        stage.ReadView("FrontFadeBase Notice\n  Image Frame size=300x80 sprite=Look/Pictures/Lacquer", "Notice");
    stage.GoTo(Home);
    // The first call makes a copy of the view and the second returns the same one. A Ref becomes
    // empty when its object is destroyed, which the checks below rely on.
    const Ref<GameObject> news = &manager.GetPreFadeContents(below);
    EXPECT_EQ(&manager.GetPreFadeContents(below), news.Get());
    EXPECT_TRUE(manager.IsAnyActivePreFadeContents());
    // This view has no FrontFadeBase, so there is nothing to show in front of the fade.
    EXPECT_EQ(manager.GetFrontFadeContents(below, false), nullptr);
    // Unlike the contents below the fade, a second call here replaces the copy; the first is gone
    // one frame later.
    const Ref<GameObject> first = manager.GetFrontFadeContents(above, false);
    const Ref<GameObject> notice = manager.GetFrontFadeContents(above, false);
    stage.Frame();
    EXPECT_FALSE(first);
    stage.Picture("5-overlays");

    // The scene change removes what lies below the fade. What lies in front of it stays until it
    // is destroyed by name.
    stage.GoTo(Forge);
    EXPECT_FALSE(news);
    EXPECT_TRUE(notice);
    EXPECT_NE(&manager.GetPreFadeContents(below), nullptr);
    manager.DestroyFrontFadeContents("Notice");
    stage.Frame();
    EXPECT_FALSE(notice);
}

TEST_F(SceneManagerTest, AnErrorStaysReadableOverASceneChange)
{
    stage.GoTo(Home);
    ErrorPopup& popup = stage.Manager().ErrorPopup();
    popup.Setup("文が届きませんでした", ErrorPopup::Type::Common);
    popup.Enable();
    stage.GoTo(Forge);
    EXPECT_EQ(stage.Read("ErrorPopup"), "文が届きませんでした");
    EXPECT_NE(stage.Read("ReturnButton"), "");
}

TEST_F(SceneManagerTest, FramesAreHurriedOnlyBehindTheSpinner)
{
    MorvekSceneManager& manager = stage.Manager();
    FrameLoop::SetTargetFrameRate(30);
    // Started twice, because the second fade out must not take the raised rate for the one to go
    // back to. Fading in still has to restore 30.
    for (int i = 0; i < 2; ++i)
        manager.StartFade(SceneFadeType::OutToLoading, 0);
    EXPECT_GT(FrameLoop::TargetFrameRate(), 60);
    manager.StartFade(SceneFadeType::In, 0.5f);
    EXPECT_EQ(FrameLoop::TargetFrameRate(), 30);
    manager.StartFade(SceneFadeType::OutToLoading, 0);
    // The hurry also ends by itself: after two seconds behind the spinner the rate is 30 again,
    // with no fade in.
    stage.Pass(2);
    EXPECT_EQ(FrameLoop::TargetFrameRate(), 30) << "behind it, a reply takes long";
}

TEST_F(SceneManagerTest, FadesGiveWayToLaterOnes)
{
    MorvekSceneManager& manager = stage.Manager();
    EXPECT_TRUE(manager.StartFade(SceneFadeType::In, 0)->IsDone());
    EXPECT_FALSE(manager.IsFadeOutDone());

    const auto out = manager.StartFade(SceneFadeType::OutToLoading, 1);
    stage.Pass(0.5);
    // The colour can't be changed while a fade is running.
    EXPECT_THROW(manager.SetCurrentFadeColor(Color::WHITE), std::logic_error);
    // Half of the first fade's second is still to come, but the new fade ends it, so whoever waits
    // for it isn't left hanging.
    const auto in = manager.StartFade(SceneFadeType::In, 0.5f);
    stage.Frame(2);
    EXPECT_TRUE(out->IsDone());
    EXPECT_FALSE(in->IsDone());
    stage.Pass(0.6);
    EXPECT_TRUE(in->IsDone());
    EXPECT_FALSE(manager.IsLoadingIconActive());
    EXPECT_FALSE(manager.GetIsWallMaskLocked());

    // The icon now has two reasons to be shown, the request and the fade. Aborting the fade leaves
    // the screen black, and fading in ends the fade's reason; the icon stays until the request
    // gives it up.
    manager.StartLoadingIcon(LoadingCallPlace::Request);
    manager.StartFade(SceneFadeType::OutToLoading, 1);
    manager.AbortFade();
    EXPECT_TRUE(manager.IsBlackScreen());
    manager.StartFade(SceneFadeType::In, 0);
    EXPECT_TRUE(manager.IsLoadingIconActive());
    manager.StopLoadingIcon(LoadingCallPlace::Request);
    EXPECT_FALSE(manager.IsLoadingIconActive());
    // Optionals let the spinners end at chosen moments. The icon must outlast the first and go
    // with the second.
    std::optional<RequestSpinner> first(std::in_place), second(std::in_place);
    first.reset();
    EXPECT_TRUE(manager.IsLoadingIconActive());
    second.reset();
    EXPECT_FALSE(manager.IsLoadingIconActive());
}

TEST_F(SceneManagerTest, TheLoadingSignIsSeenOnlyWhenAnAnswerTakesLong)
{
    stage.GoTo(Forge);
    const auto& sign = *stage.Manager().GetGameObject().FindDeep("Spinner")->GetComponent<Graphic>();
    // The sign is still clear after 0.2 seconds and fully seen after 0.5. The second round shows
    // that the wait starts afresh with a new spinner and doesn't go on from the last one.
    for (int request = 0; request < 2; ++request) {
        const RequestSpinner spinner;
        stage.Frame();
        EXPECT_EQ(sign.Alpha(), 0);
        stage.Pass(0.2);
        EXPECT_EQ(sign.Alpha(), 0);
        stage.Pass(0.3);
        EXPECT_EQ(sign.Alpha(), 1);
    }
}

TEST_F(SceneManagerTest, WallTakesTouchesWhileItIsLocked)
{
    stage.GoTo(Forge);
    auto& button = *Scenes::FindComponent<Button>();
    int clicks = 0;
    button.Clicked().Subscribe(button, [&](Unit) { ++clicks; });
    {
        const InputLock outer;
        const InputLock inner;
        EXPECT_THROW(stage.Tap("Button"), std::runtime_error); // the wall covers it
    }
    EXPECT_EQ(clicks, 0);
    stage.Tap("Button");
    EXPECT_EQ(clicks, 1);
    stage.Manager().SetWallMaskActive(true);
    // Takes back the lock in one go. The release that follows finds nothing to undo, and must
    // leave the wall unlocked.
    stage.Manager().ForceUnlockWallMask();
    EXPECT_FALSE(stage.Manager().GetIsWallMaskLocked());
    stage.Manager().SetWallMaskActive(false);
    EXPECT_FALSE(stage.Manager().GetIsWallMaskLocked());
}

TEST_F(SceneManagerTest, TellsInTheLogWhoHasLockedAllInputForTenSeconds)
{
    stage.GoTo(Forge);
    std::string told;
    const int listener = Log::AddListener([&](const LogLine& line) { told += line.text; });
    // The listener writes into the local told, so it has to be removed before that goes. Finally
    // does so even when a check leaves the test early.
    const Finally stop([listener] { Log::RemoveListener(listener); });
    {
        const InputLock brief;
        stage.Pass(9);
    }
    // The statement below takes its own line number less one to name this line, so nothing may
    // stand between the two. The brief lock lasted 9 seconds and this one is 9 old at the first
    // check. Together that is more than ten, yet nothing is told, since the time is counted anew
    // for a new lock.
    const InputLock lock;
    const int line = std::source_location::current().line() - 1;
    stage.Pass(9);
    EXPECT_EQ(told, "");
    stage.Pass(20);
    EXPECT_TRUE(told.ends_with(Format("for 10 seconds; locked by MorvekSceneManagerTest.cpp:{}", line))) << told;
}

TEST_F(SceneManagerTest, TurnsTheInterfaceUpright)
{
    MorvekSceneManager& manager = stage.Manager();
    GameObject& view = stage.ReadView(R"(
Object Panel fill
  Image Paper fill=20 sprite=Look/Pictures/Paper type=Sliced
  Button Corner size=120x60 left=60 top=60
    + Image sprite=Look/Pictures/Button type=Sliced color=#7a1f2b
)",
                                      "Panel");
    stage.GoTo(Home);
    auto& button = *manager.GetPreFadeContents(view).GetComponentInChildren<Button>();
    int clicks = 0;
    button.Clicked().Subscribe(button, [&](Unit) { ++clicks; });
    manager.ActivatePortraitMode(true);
    stage.Frame();
    // Width and height change places, from 1136x640 to 640x1136. The tap on Corner then shows that
    // touches are turned along with the picture.
    EXPECT_EQ(manager.PreFadeContents().GetRectTransform().Size(), (Vec2 {640, 1136}));
    stage.Tap("Corner");
    EXPECT_EQ(clicks, 1);
    EXPECT_TRUE(Screen::Seen().IsUpright());
    stage.Picture("6-portrait");
    manager.ActivatePortraitMode(false);
    EXPECT_FALSE(Screen::Seen().IsUpright());
    EXPECT_EQ(manager.PreFadeContents().GetRectTransform().Size(), (Vec2 {1136, 640}));
}

TEST_F(SceneManagerTest, TurnsTheScreenForTheWalk)
{
    MorvekSceneManager& manager = stage.Manager();
    stage.AddScene("Walk", R"(
Object Walk
  PlainScene  Scene
  Camera      Camera
  Canvas      Canvas  camera=Camera referenceSize=640x1136
    Image     Background  size=1890x1160 sprite=Look/Pictures/Evening
    Button    Pin size=120x60 bottom=60
      + Image sprite=Look/Pictures/Button type=Sliced color=#7a1f2b
)");
    stage.GoTo(Home);
    manager.LoadPortraitSceneAssetbundle(Walk, true);
    stage.Pass(0.1);
    stage.Picture("7-turning");
    ASSERT_TRUE(stage.Arrives(Walk));
    EXPECT_TRUE(Screen::IsUpright());
    EXPECT_EQ(manager.CanvasSize(), (Vec2 {640, 1136}));
    auto& pin = *Scenes::FindComponent<Button>();
    int clicks = 0;
    pin.Clicked().Subscribe(pin, [&](Unit) { ++clicks; });
    stage.Tap("Pin");
    EXPECT_EQ(clicks, 1);
    stage.Picture("8-walk");

    // Passing false undoes what true did on the way in: the screen lies again, walk mode ends and
    // the canvas is back at 1136x640.
    manager.LoadPortraitSceneAssetbundle(Home, false);
    ASSERT_TRUE(stage.Arrives(Home));
    EXPECT_FALSE(Screen::IsUpright());
    EXPECT_FALSE(manager.IsWalkMode());
    EXPECT_EQ(manager.CanvasSize(), (Vec2 {1136, 640}));
}

TEST_F(SceneManagerTest, StartsOverFromTheWalkOnce)
{
    stage.AddScene("Boot", HOME);
    stage.AddScene("Walk", HOME);
    stage.Manager().LoadPortraitSceneAssetbundle(Walk, true);
    ASSERT_TRUE(stage.Arrives(Walk));
    stage.Manager().Reboot();
    stage.Pass(0.5);
    stage.Manager().Reboot(); // an impatient player
    ASSERT_TRUE(stage.Until([] { return Scenes::CurrentName() == "Boot"; }));
    // The walk held the screen upright. Turning the phone after the restart shows that this hold
    // has been released.
    Phone::Current().orientation = DeviceOrientation::LandscapeRight;
    stage.Frame(2);
    EXPECT_EQ(ScreenOrientation::Current(), Side::LandscapeRight); // the screen follows the phone again
}

TEST_F(SceneManagerTest, StartsOverLyingThoughTheInterfaceWasUpright)
{
    stage.AddScene("Boot", HOME);
    stage.GoTo(Home);
    // Turns the interface without a walk scene, so Reboot has to set it back here too.
    stage.Manager().ActivatePortraitMode(true);
    stage.Manager().Reboot();
    ASSERT_TRUE(stage.Until([] { return Scenes::CurrentName() == "Boot"; }));
    EXPECT_FALSE(Screen::Seen().IsUpright());
}

TEST_F(SceneManagerTest, LeadsBackToTheTitleWhenASceneFails)
{
    stage.AddScene("Boot", HOME);
    stage.GoTo(Home);
    // Both Refs should become empty: a return to the title also destroys the manager and objects
    // that were kept across scenes.
    const Ref<MorvekSceneManager> old = &stage.Manager();
    const Ref<GameObject> kept = &GameObject::Create("Kept");
    kept->KeepAcrossScenes();
    old->LoadSceneAssetbundle(Shop, {}, true); // there is no such scene
    ASSERT_TRUE(stage.Until([&] { return old->ErrorPopup().IsActive(); }));
    EXPECT_EQ(stage.TakeReports().size(), 1u);
    // The failed change still counts as running, which keeps others from beginning;
    // NoOtherChangeBeginsAfterAFailure relies on it.
    EXPECT_TRUE(old->IsLoadingSceneActive);
    stage.Picture("9-error");

    stage.Tap("ReturnButton");
    stage.Frame(2);
    EXPECT_FALSE(old);
    EXPECT_FALSE(kept);
    EXPECT_EQ(Scenes::CurrentName(), "Boot");
    EXPECT_EQ(MorvekHistoryManager::Count(), 0u);
}

TEST_F(SceneManagerTest, TheTitleWinsAgainstASceneThatIsOnItsWay)
{
    // Boot brings its own manager, because Reboot destroys the old one and the next round needs
    // one.
    stage.AddScene("Boot", std::string(HOME) + "  Prefabs/System/SceneManager  Manager\n");
    // The coroutine goes on after the call has returned. The lambda captures nothing and takes the
    // number as a parameter, which is copied into the coroutine and lives as long as it does.
    const auto reboot = [](int inFrames) static -> Task<> {
        co_await Frames(inFrames);
        MorvekSceneManager::Instance()->Reboot();
    };
    // Moves the restart through the stages of a scene change, one frame later every second round.
    // In round 6 the task reboots after waiting 4 frames; in round 7 the test steps 4 frames and
    // then reboots itself. Wherever it falls, Boot has to be the scene in the end.
    for (int frames = 0; frames < 15; ++frames) {
        const bool isBeforeOthers = frames % 2 == 0; // in the same frame, or between this one and the next
        stage.GoTo(Home);
        if (isBeforeOthers)
            reboot(frames / 2 + 1).Forget();
        stage.Manager().LoadSceneAssetbundle(Forge, {}, false);
        if (!isBeforeOthers) {
            stage.Frame(frames / 2 + 1);
            stage.Manager().Reboot();
        }
        stage.Frame(20);
        EXPECT_EQ(Scenes::CurrentName(), "Boot") << frames;
    }
}

TEST_F(SceneManagerTest, ASceneMayLeadOnAtOnce)
{
    stage.AddScene("Shop", "Object Shop\n  Passage Scene\n");
    stage.Manager().LoadSceneAssetbundle(Shop, {}, true);
    EXPECT_TRUE(stage.Arrives(Forge));
}

TEST_F(SceneManagerTest, EachSceneGetsItsOwnArguments)
{
    stage.AddScene("Shop", "Object Shop\n  Reluctant Scene\n");
    stage.GoTo(Shop);
    const auto forForge = Make<SceneArguments>();
    stage.Manager().LoadSceneAssetbundle(Forge, forForge, false);
    // Three frames lie within the five that Reluctant takes to leave, so the next request comes in
    // the middle of its exit.
    stage.Frame(3);
    stage.Manager().LoadSceneAssetbundle(Repair, Make<SceneArguments>(), false); // while the shop says goodbye
    stage.Frame(20);
    ASSERT_EQ(Scenes::CurrentName(), "Forge"); // the one that was loaded last
    // Compares the object itself: the arguments meant for Repair must not reach Forge.
    EXPECT_EQ(Scenes::FindComponent<PlainScene>()->Arguments, forForge);
}

TEST_F(SceneManagerTest, NoOtherChangeBeginsAfterAFailure)
{
    stage.AddScene("Shop", "Object Shop\n  Reluctant Failing\n");
    stage.GoTo(Shop);
    stage.Manager().LoadSceneAssetbundle(Forge, {}, false);
    ASSERT_TRUE(stage.Until([&] { return stage.Manager().ErrorPopup().IsActive(); }));
    EXPECT_EQ(stage.TakeReports().size(), 1u);
    // The exit threw, so Shop is still there. This second request must be ignored, even after 20
    // frames.
    stage.Manager().LoadSceneAssetbundle(Forge, {}, false);
    stage.Frame(20);
    EXPECT_EQ(Scenes::CurrentName(), "Shop");
}

TEST_F(SceneManagerTest, TheFirstManagerStays)
{
    const Ref<MorvekSceneManager> first = &stage.Manager();
    // The scene brings a manager of its own, which has to give way to the one that is already
    // running.
    stage.AddScene("Shop", std::string(FORGE) + "  Prefabs/System/SceneManager  Second\n");
    stage.GoTo(Shop);
    EXPECT_EQ(&stage.Manager(), first.Get());
    EXPECT_EQ(Scenes::FindComponents<MorvekSceneManager>(true).size(), 1u);
}

TEST_F(SceneManagerTest, BackKeyWaitsForEverythingElse)
{
    MorvekSceneManager& manager = stage.Manager();
    const auto pressBack = [&] {
        Input::Post({.kind = InputEvent::Kind::KeyUp, .key = Key::Back});
        stage.Frame();
    };
    stage.GoTo(Forge);
    stage.GoTo(Repair);
    pressBack();
    EXPECT_FALSE(manager.IsLoadingSceneActive); // still in the tutorial
    // With the tutorial at this step the key is no longer held back, so the lock alone stops the
    // next press.
    PlayerData::Current().tutorial = int(Tutorial::Step::Summary);
    {
        const InputLock lock;
        pressBack();
    }
    EXPECT_FALSE(manager.IsLoadingSceneActive);
    pressBack();
    EXPECT_TRUE(manager.IsLoadingSceneActive);
    EXPECT_TRUE(stage.Arrives(Forge));
}

TEST_F(SceneManagerTest, AsksBeforeItQuits)
{
    addDialogs();
    stage.GoTo(Home);
    const auto ask = [&] {
        // Home is the one entry in the history, so going back from it means quitting and opens the
        // question.
        MorvekHistoryManager::Back(Home);
        ASSERT_TRUE(stage.Until([] { return PopupManager::Instance()->ExistsOpenedPopup(); }));
        stage.Pass(0.5);
    };
    ask();
    stage.Picture("10-quit");
    stage.Tap("NoButton");
    ASSERT_TRUE(stage.Until([] { return !PopupManager::Instance()->ExistsOpenedPopup(); }));
    EXPECT_FALSE(FrameLoop::IsQuitting());
    ask();
    stage.Tap("YesButton");
    stage.Frame();
    EXPECT_TRUE(FrameLoop::IsQuitting());
}

TEST_F(SceneManagerTest, AsksBeforeItLeadsToTheStore)
{
    addDialogs();
    stage.GoTo(Home);
    const Task<> question = stage.Manager().OpenPurchaseKoshuGoldConfirmPopup({});
    ASSERT_TRUE(stage.Until([] { return PopupManager::Instance()->ExistsOpenedPopup(); }));
    stage.Pass(0.5);
    // The task stays open while the popup waits for an answer, and a no completes it without a
    // report.
    EXPECT_FALSE(question.IsDone());
    stage.Tap("NoButton"); // a yes needs the store's popups and a login: ShopJourney
    stage.Await(question);
    EXPECT_TRUE(stage.TakeReports().empty());
}

TEST_F(SceneManagerTest, PetalsFlyWhereTheScreenIsPressed)
{
    stage.GoTo(Home);
    GameObject& layer = *stage.Manager().GetGameObject().FindDeep("TapLayer");
    stage.Tap("Logo");
    EXPECT_EQ(layer.Children().size(), 1u);
    stage.Pass(0.2);
    stage.Picture("11-petals");
    // The petals remove themselves; 1.2 seconds after the tap the layer is empty, so taps don't
    // pile up objects.
    stage.Pass(1);
    EXPECT_TRUE(layer.Children().empty());
    stage.Manager().SetTapEffect(false, true);
    stage.Tap("Logo");
    EXPECT_TRUE(layer.Children().empty());
}

}
}
