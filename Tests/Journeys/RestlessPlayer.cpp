/*
 * Plays the game at random but repeatably: a step waits for something touchable, picks it, touches
 * it in one of several ways, lets frames pass and then looks for reports that no failed transfer
 * explains. The choices draw from one generator seeded in wander, so an added or dropped draw
 * changes the rest of a walk. Faults are planned here but dealt by the server's handler, and the
 * shared counts of those left and dealt decide which errors are forgiven. A walk ends at the first
 * failure or with comeHome, which compares the game with the server unless a sortie is under way.
 */
#include "Tests/Journeys/RestlessPlayer.h"

#include "Engine/Device/WebView.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Controls/InputField.h"
#include "Engine/UI/Pointer/EventSystem.h"
#include "Scripts/Common/System/Errors/ErrorPopup.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/Common/Widgets/Pickers/NumberPickerTouchAndFlickCircle.h"

namespace Morvek {

namespace {

using namespace std::chrono_literals;
using Fault = EmbeddedServer::Fault;
using Kind = InputEvent::Kind;

constexpr const char* REPORT_PATH = "/error/client_report";
constexpr double LONGEST_WAIT = 120; // for anything to touch, in seconds of the game
constexpr int LONGEST_STAY_AWAY = 12;
constexpr int STEPS_BETWEEN_FAULTS = 40;
constexpr int MORE_THAN_ALL_RETRIES = 12;
constexpr size_t STEPS_TOLD = 25;
constexpr const char* TYPED[] {"Aoi", "<b>1000000</b>", "月\"{0}", " ", "a name far longer than any field will take"};

MorvekSceneManager* scenes() { return MorvekSceneManager::Instance().Get(); }
bool showsError() { return scenes() && scenes()->ErrorPopup().IsActive(); }

bool isStartingOver()
{
    const std::string& scene = Scenes::CurrentName();
    return scene == SceneData::SCENE_SPLASH || scene == SceneData::SCENE_BOOT || scene == SceneData::SCENE_PREPARATION;
}

bool answersTouches(const GameObject& inObject)
{
    if (inObject.GetComponent<NumberPickerTouchAndFlickCircle>())
        return true; // it watches the finger by itself
    return (inObject.GetComponent<IPointerClick>() || inObject.GetComponent<IPointerDown>()
            || inObject.GetComponent<IDrag>())
        && !inObject.GetComponent<WebView>(); // pages keep their own time
}

bool isPartOf(const GameObject* inObject, const GameObject& inWhole)
{
    // Climbs from the object towards its root and stops at null, so a null hit under the finger
    // counts as no part.
    return inObject && (inObject == &inWhole || isPartOf(inObject->Parent(), inWhole));
}

// Its centre, or a place near its edge where something lies over that.
std::optional<Vec2> openPointOf(const GameObject& inObject)
{
    const RectTransform* const rect = inObject.GetTransform().AsRect();
    const Canvas* const canvas = Canvas::Of(inObject);
    if (!rect || !canvas)
        return {};
    // Clamping keeps the point a pixel inside the screen: the centre of an object that hangs off
    // the left edge, at x -20, becomes x 1, and the hit test then tells whether the object is
    // really there.
    const Rect screen = Rect::Between({1, 1}, Screen::Size() - Vec2 {1, 1});
    for (const Vec2 part : {Vec2 {0.5f, 0.5f}, Vec2 {0.05f, 0.05f}}) {
        Vec2 pixel = canvas->ToScreen(rect->PointToWorld(rect->GetRect().Min() + rect->Size() * part));
        pixel = {std::clamp(pixel.x, screen.x, screen.Max().x), std::clamp(pixel.y, screen.y, screen.Max().y)};
        if (isPartOf(EventSystem::ObjectAt(pixel), inObject))
            return pixel;
    }
    return {};
}

std::string nameOf(const GameObject& inObject)
{
    const std::string around = inObject.Parent() ? inObject.Parent()->Name() : "";
    return Format("{}: {}/{}", Scenes::CurrentName(), around, inObject.Name());
}

}

void RestlessPlayer::wander(const std::string& inPlayer, QuickStart::Options inOptions, int inSteps)
{
    m_options = std::move(inOptions);
    m_random.seed(unsigned(m_options.seed.value_or(1)));
    begin(inPlayer, m_options);
    // The handler runs on the server's threads, so it holds its own share of the counts and not
    // this object. Reports pass untouched and use up none of the planned faults.
    server().SetFaults([faults = m_faults](const LocalServer::Request& request) {
        if (faults->left <= 0 || request.path == REPORT_PATH)
            return Fault::None;
        --faults->left, ++faults->dealt;
        return faults->kind.load();
    });
    for (int i = 0; i < inSteps && !HasFailure(); ++i)
        step();
    if (!HasFailure())
        comeHome();
}

void RestlessPlayer::step()
{
    const std::optional<Target> target = waitForTarget();
    if (!target)
        return fail("nothing can be touched any more");
    if (showsError())
        return leaveErrorPopup();
    if (isStartingOver()) {
        m_faults->left = 0;
        return startAgain();
    }
    if (upTo(STEPS_BETWEEN_FAULTS) == 0)
        planFault();
    touch(*target);
    // In a third of the steps he waits only 0 to 3 frames, so the next touch can land while the
    // last one is still being answered.
    rest(upTo(3) == 0 ? upTo(4) : 30);
    if (upTo(100) == 0 && isOpen())
        passTime(3h);
    lookForReports();
    keepToScene();
}

std::optional<RestlessPlayer::Target> RestlessPlayer::waitForTarget()
{
    for (const double end = Time::Now() + LONGEST_WAIT; Time::Now() < end; rest(10)) {
        // While the game starts over there may be nothing to touch. An empty target ends the wait,
        // and step returns before it would touch it.
        if (isStartingOver())
            return Target();
        if (const std::vector<Target> targets = findTargets(); !targets.empty())
            return choose(targets);
    }
    return {};
}

std::vector<RestlessPlayer::Target> RestlessPlayer::findTargets()
{
    std::vector<Target> targets;
    const auto visit = [&targets](GameObject& object) {
        if (const std::optional<Vec2> pixel = answersTouches(object) ? openPointOf(object) : std::nullopt)
            targets.push_back({nameOf(object), *pixel});
    };
    for (const GameObject* const root : Scenes::Roots())
        root->VisitTree(visit, false);
    return targets;
}

// Of a few, the one that was touched least: a list of a hundred cells doesn't keep him from its one button.
const RestlessPlayer::Target& RestlessPlayer::choose(const std::vector<Target>& inTargets)
{
    const Target* best = nullptr;
    // Draws four times, repeats allowed, and a tie keeps the earlier draw: with counts 5, 2, 2 and
    // 7 the second is taken. The result refers into inTargets, which must not be empty and must
    // outlive its use.
    for (int i = 0; i < 4; ++i) {
        const Target& other = inTargets[size_t(upTo(int(inTargets.size())))];
        if (!best || m_touchCounts[other.name] < m_touchCounts[best->name])
            best = &other;
    }
    return *best;
}

void RestlessPlayer::touch(const Target& inTarget)
{
    ++m_touchCounts[inTarget.name];
    const Vec2 at = inTarget.pixel;
    std::string how = "tap";
    Vec2 end = at;
    post(0, Kind::Down, at);
    // Of the sixteen draws two give a double tap, two a drag, and one each the switch to another
    // target, the second finger and the hold; the other nine leave a plain tap.
    switch (upTo(16)) {
    case 0:
    case 1:
        how = "two taps";
        post(0, Kind::Up, at);
        post(0, Kind::Down, at);
        break;
    case 2:
        // Searched again after the press, since the frame that passed may have moved or removed
        // things. end must follow the finger, because the last Up is posted there.
        if (const std::vector<Target> others = findTargets(); !others.empty()) {
            const Target& other = choose(others);
            how = Format("tap, and at once {}", other.name);
            post(0, Kind::Up, at);
            post(0, Kind::Down, end = other.pixel);
        }
        break;
    case 3:
        how = "two fingers";
        post(1, Kind::Down, at);
        post(1, Kind::Up, at);
        break;
    case 4:
        how = "hold";
        rest(50);
        break;
    case 5:
    case 6:
        how = "drag";
        // Six equal moves of at most 60 pixels sideways and 40 up or down, so a drag spans at most
        // 360 by 240 and may leave the screen.
        const Vec2 way {float(upTo(121) - 60), float(upTo(81) - 40)};
        for (int i = 0; i < 6; ++i)
            post(0, Kind::Move, end = end + way);
        break;
    }
    m_lastSteps.push_back(Format("{} ({})", inTarget.name, how));
    if (m_lastSteps.size() > STEPS_TOLD)
        m_lastSteps.pop_front();
    post(0, Kind::Up, end);
    if (const GameObject* const selected = EventSystem::Selected(); selected && selected->GetComponent<InputField>())
        stage.Type(TYPED[upTo(int(std::size(TYPED)))]);
}

void RestlessPlayer::post(int inFinger, Kind inKind, Vec2 inPixel)
{
    Input::Post({.kind = inKind, .pointer = inFinger, .position = inPixel});
    rest(1);
}

// Transfers and workers take no time, so that a busy machine doesn't change the walk.
void RestlessPlayer::rest(int inFrames)
{
    for (int i = 0; i < inFrames; ++i) {
        stage.Frame();
        stage.Until([] { return BusyWorkers() == 0; });
    }
}

void RestlessPlayer::planFault()
{
    // Failed is listed twice: as a single failure, and as a run of twelve that is meant to outlast
    // the retries.
    constexpr std::pair<Fault, int> FAULTS[] {
        {Fault::Refused, 1}, {Fault::Failed, 1}, {Fault::ReplyLost, 2}, {Fault::Failed, MORE_THAN_ALL_RETRIES}};
    const auto [kind, count] = FAULTS[upTo(int(std::size(FAULTS)))];
    m_faults->kind = kind;
    m_faults->left = count;
    m_lastSteps.push_back(Format("(the next {} requests fail)", count));
}

void RestlessPlayer::leaveErrorPopup()
{
    // With no fault dealt, no transfer explains the popup, so it is a finding.
    if (m_faults->dealt == 0)
        return fail(Format("the error popup says: {}", stage.Read("ErrorText")));
    // The rest of the plan is cancelled first, so that the retry gets through.
    m_faults->left = 0;
    stage.Tap(stage.CanSee("ErrorPopup/RetryButton") ? "ErrorPopup/RetryButton" : "ErrorPopup/ReturnButton");
    rest(2);
}

void RestlessPlayer::lookForReports()
{
    Log::DeliverLines();
    const std::vector<std::string> logged = stage.TakeReports();
    const int sent = server().CountOf(REPORT_PATH);
    // Stores the new count while comparing it with the last one, so a report is judged once, even
    // when faults explain it.
    const bool isNew = std::exchange(m_explainedReports, sent) != sent;
    if (m_faults->dealt > 0) {
        // Once the game goes on as usual, the failures explain nothing more.
        if (m_faults->left <= 0 && isOpen() && !showsError() && !isNew && logged.empty())
            m_faults->dealt = 0;
    } else if (!logged.empty()) {
        fail(Format("reported: {}", logged.front()));
    } else if (isNew) {
        fail("the game has sent a report, which the server prints");
    }
}

void RestlessPlayer::keepToScene()
{
    // A sortie is played to its end.
    const std::string& scene = Scenes::CurrentName();
    const bool isAway =
        m_options.at && scene != SceneData::SceneNameOf(*m_options.at) && scene != SceneData::SCENE_QUESTMAP;
    m_stepsAway = isAway ? m_stepsAway + 1 : 0;
    // The thirteenth step away in a row brings him back, but not while a wall, an error, a restart
    // or a planned fault is in the way. The count goes on meanwhile, so he leaves as soon as the
    // way is clear.
    if (m_stepsAway > LONGEST_STAY_AWAY && isOpen() && !showsError() && !isStartingOver() && m_faults->left <= 0)
        scenes()->LoadSceneAssetbundle(*m_options.at, m_options.arguments, true);
}

void RestlessPlayer::comeHome()
{
    m_faults->left = 0;
    rest(120);
    // A step may find the popup or the restart gone after its wait and go on to plan new faults,
    // so they are cleared after it too.
    while (!HasFailure() && (showsError() || isStartingOver()))
        step(), m_faults->left = 0;
    if (HasFailure() || scenes()->CheckIsCurrentScene(MorvekScene::QuestMap))
        return;
    stage.Until([] { return isOpen() && !scenes()->IsLoadingSceneActive; });
    goTo(MorvekScene::Home);
    rest(60);
    lookForReports();
    // Home learns nothing of koban and items: the screens that show them ask for them.
    for (const std::string& difference : differencesFromServer()) {
        if (!difference.starts_with("koban") && !difference.starts_with("item"))
            fail(difference);
    }
}

void RestlessPlayer::fail(const std::string& inWhat)
{
    std::string steps;
    // Emptying the list as it is read keeps a second failure from telling the same steps again.
    for (const std::string& line : std::exchange(m_lastSteps, {}))
        steps += Format("\n    {}", line);
    ADD_FAILURE() << Format("Seed {}, in {}: {}\nThe last steps:{}", m_options.seed.value_or(1), Scenes::CurrentName(),
                            inWhat, steps);
    see("Finding");
}

}
