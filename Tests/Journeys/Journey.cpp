/*
 * Plays the game through a Stage by polling: a step waits until a condition holds or its time runs
 * out, then touches the screen, and a missed wait fails the test with what was there instead. The
 * constructor must set up media, resources and language before it loads the first scene. waitFor()
 * ends in see(), so a name waited for that way also has the screen checked for faults and, when
 * asked, kept as a picture. Leaving by chance hangs on the stage's turn hook, so it can cut in
 * wherever a step turns a frame.
 */
#include "Tests/Journeys/Journey.h"

#include "Engine/Assets/Media.h"
#include "Engine/Assets/Resources.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Strings.h"
#include "Engine/Data/Culture.h"
#include "Engine/Device/WebView.h"
#include "Engine/Graphics/Input.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/UI/Controls/Selectable.h"
#include "Scripts/Base/Localization/LanguageDefinitions.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Tests/Support/ContactSheet.h"
#include "Tests/Support/FaultsOnScreen.h"
#include "Tests/Support/ForcedLanguage.h"
#include "Tests/Support/ProjectFolder.h"

#include <random>

namespace Morvek {

namespace {

// A bound on tapUntil(): a round waits up to 0.4 seconds before its tap, so a condition that never
// holds gives up after about 1000 * 0.4 = 400 seconds of the stage's time.
constexpr int MOST_TAPS = 1000;

const char* pictureFolder() { return std::getenv("PICTURES"); }

// Pages are drawn by a process of their own, which knows nothing of the stage's clock.
void letPagesBeDrawn()
{
    if (Scenes::FindComponents<WebView>().empty())
        return;
    // A second of real time. Turning the loop by hand in between lets it take in what arrives from
    // the other process.
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(1);
    while (std::chrono::steady_clock::now() < end) {
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        FrameLoop::TurnByHand(0);
    }
}

}

Journey::Journey(Start inStart)
{
    // Pictures are left out unless somebody will look at them, in $PICTURES or by $WATCH.
    Media::LeaveOut({.pictures = !pictureFolder() && !std::getenv("WATCH")});
    Resources::SetFile(ProjectFolder() / "build/content/Resources");
    if (const std::string language = ForcedLanguage(); !language.empty())
        SetDeviceLocale(LanguageDefinitions::CodeToDeviceLanguage(language));
    // The language is set by now, so the first scene already starts in it. With ByItself no scene
    // is loaded here, and the derived journey has to bring its own.
    if (inStart == Start::FromSplash)
        Scenes::Load(SceneData::SCENE_SPLASH).Forget();
    if (const char* const seed = std::getenv("LEAVE"))
        leaveByChance(unsigned(Strings::ToInteger(seed).value()));
}

// The setting is static and would outlast this journey, so the default is put back for the next
// one.
Journey::~Journey() { Media::LeaveOut({}); }

void Journey::leave()
{
    // Taken before the reboot, which changes the current scene, so that a report names the screen
    // that was left.
    const std::string scene = Scenes::CurrentName();
    MorvekSceneManager::Instance()->Reboot();
    stage.Pass(1);
    stage.Until([] { return BusyWorkers() == 0; }); // a load may come back late
    stage.Frame();
    // Lines still on their way have to arrive before the reports are taken, or they would be
    // missed here.
    Log::DeliverLines();
    for (const std::string& report : stage.TakeReports())
        ADD_FAILURE() << "Somebody left " << scene << ": " << report;
}

// Frames are counted from the first screen after the login.
void Journey::leaveByChance(unsigned inSeed)
{
    // The mean of an exponential distribution, so about half of the journeys are left within 700 *
    // ln 2, or some 485 frames, and a few stay far longer.
    constexpr double USUAL_FRAMES = 700;
    const testing::TestInfo& journey = *testing::UnitTest::GetInstance()->current_test_info();
    // Mixing in the test's name gives each journey a moment of its own, while the same seed leads
    // the same journey to the same moment again.
    std::mt19937 chance(inSeed ^ unsigned(std::hash<std::string_view>()(journey.name())));
    m_framesToStay = int(std::exponential_distribution(1 / USUAL_FRAMES)(chance));
    stage.SetOnTurn([this] {
        const std::string& scene = Scenes::CurrentName();
        const bool isInGame = MorvekSceneManager::Instance() && scene != SceneData::SCENE_SPLASH
            && scene != SceneData::SCENE_BOOT && scene != SceneData::SCENE_PREPARATION;
        // Frames outside the game don't count. With 2 to stay, two turns read 2 and 1 and return,
        // and the third reads 0 and leaves.
        if (!isInGame || m_framesToStay-- > 0)
            return;
        // The hook goes first, because leave() turns frames itself and would otherwise come back
        // in here.
        stage.SetOnTurn({});
        leave();
        // GTEST_SKIP() returns from the function that it stands in. The lambda takes that return,
        // so that the throw below is still reached.
        [] { GTEST_SKIP(); }(); // or a journey that is left in its SetUp begins all the same
        // The framework takes this for a failure that it knows already, and ends the journey without a word.
        throw testing::AssertionException({testing::TestPartResult::kSkip, "", 0, ""});
    });
}

void Journey::pressBackKey()
{
    // Down and up get a frame each, so that the game sees the key held before it is released.
    for (const auto kind : {InputEvent::Kind::KeyDown, InputEvent::Kind::KeyUp}) {
        Input::Post({.kind = kind, .key = Key::Back});
        stage.Frame();
    }
}

void Journey::waitFor(std::string_view inName, double inSeconds)
{
    // The outcome is kept and asserted last, so that a screen where the name is missing is also
    // checked and pictured, under "Missing".
    const bool isThere = stage.Until([&] { return stage.CanSee(inName) && isOpen(); }, inSeconds);
    if (pictureFolder()) {
        letPagesBeDrawn();
        stage.Pass(0.6); // it has faded or slid in by then
    }
    see(isThere ? inName : "Missing");
    ASSERT_TRUE(isThere) << inName << " did not come; the scene is " << Scenes::CurrentName();
}

void Journey::readFox()
{
    ASSERT_TRUE(stage.Until([this] { return stage.CanSee("MessageFox/NextArrow"); }, 60)) << "the fox did not speak";
    // The reference turns false once the window is destroyed, which ends the loop.
    const Ref<GameObject> window = &stage.Find("MessageFox");
    while (window) {
        see("Fox");
        stage.Tap("FoxTapArea");
        // After the last page the arrow stays while he leaves.
        const std::string said = stage.Read("MessageFox/MessageText");
        // Read just after the tap. If the arrow has gone, a new page is being written and its
        // return is enough. If it is still there, it may belong to the old page, so the text has
        // to change or the window has to go.
        const bool isLast = stage.CanSee("MessageFox/NextArrow");
        ASSERT_TRUE(stage.Until([&] {
            return !window
                || (stage.CanSee("MessageFox/NextArrow") && (!isLast || stage.Read("MessageFox/MessageText") != said));
        }));
    }
}

void Journey::waitToSee(std::string_view inName, double inSeconds)
{
    ASSERT_TRUE(stage.Until([&] { return stage.CanSee(inName); }, inSeconds)) << inName << " did not come";
}

void Journey::waitUntilUnseen(std::string_view inName, double inSeconds)
{
    ASSERT_TRUE(stage.Until([&] { return !stage.CanSee(inName); }, inSeconds)) << inName << " stays";
}

void Journey::press(std::string_view inName)
{
    // The result is dropped on purpose: if it never becomes tappable, waitFor() tells what is on
    // the screen.
    stage.Until([&] { return stage.CanTap(inName) && isOpen(); });
    waitFor(inName);
    stage.Tap(inName);
}

bool Journey::canPress(std::string_view inName)
{
    // The named object must carry a Selectable itself; its children aren't searched.
    return stage.Find(inName).GetComponent<Selectable>()->IsInteractable();
}

void Journey::waitUntilGone(std::string_view inName)
{
    ASSERT_TRUE(stage.Until([&] { return !stage.CanSee(inName) && isOpen(); })) << inName << " stays";
}

void Journey::tapUntil(const std::function<bool()>& inCondition)
{
    // The condition is tried before each tap, so nothing is tapped if it holds already.
    for (int taps = 0; taps < MOST_TAPS && !stage.Until(inCondition, 0.4); ++taps)
        tapWhatLeadsOn();
    if (!inCondition())
        see("Stuck");
    ASSERT_TRUE(inCondition());
}

void Journey::tapWhatLeadsOn()
{
    // At most one tap a call, in this order, so the fox comes before a story that lies under him.
    // If none can be tapped, nothing happens and the caller waits another round.
    for (const char* const name : {"FoxTapArea", "NextEffectButton", "NextMessageButton"}) {
        if (stage.CanTap(name))
            return stage.Tap(name);
    }
}

void Journey::pressHole()
{
    waitFor("TutorialHole");
    stage.Pass(0.3); // what it lies over has come to rest
    stage.Tap("TutorialHole");
}

bool Journey::isOpen()
{
    // Before the manager exists there is no fade or mask of its to wait for, so the screen counts
    // as open.
    const Ref<MorvekSceneManager> manager = MorvekSceneManager::Instance();
    return !manager || (!manager->IsFading() && !manager->GetIsWallMaskLocked() && !manager->IsBlackScreen());
}

void Journey::see(std::string_view inName)
{
    // Faults are looked for whether or not pictures are kept.
    for (const std::string& fault : FaultsOnScreen())
        ADD_FAILURE() << "At " << inName << ": " << fault;
    if (!pictureFolder())
        return;
    letPagesBeDrawn();
    std::string file = Format("{:02}-{}.png", ++m_pictures, inName);
    // A slash would name a folder: the third picture, of "Row1/SelectButton", becomes
    // "03-Row1-SelectButton.png".
    std::ranges::replace(file, '/', '-');
    stage.Picture(PicturesOfThisTest() / file);
}

void Journey::film(std::string_view inName, int inPictures, double inSecondsApart)
{
    ContactSheet sheet;
    const double start = Time::Now();
    for (int i = 1; i <= inPictures; ++i) {
        if (pictureFolder())
            sheet.Add(SeenScreen());
        // Waits up to a moment counted from the start, so delays don't add up: at 0.5 seconds
        // apart the third wait ends 1.5 seconds after the start. It passes without pictures too,
        // which keeps the journey's timing the same.
        stage.Pass(start + i * inSecondsApart - Time::Now());
    }
    if (pictureFolder())
        sheet.Save(PicturesOfThisTest() / Format("{}.png", inName));
}

}
