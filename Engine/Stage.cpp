/*
 * Plays the game in place of a person: finds active objects by name, looks for a pixel where a
 * finger would meet them, posts input events there and turns frames so that the game reacts.
 * Waiting goes through Until, which turns frames until a condition holds or time runs out. Logged
 * errors gather in m_reports, and those that nobody took are reported by the destructor. Press,
 * Drag and Release share m_finger, so a Release lifts the finger where the last Press or Drag left
 * it.
 */
#include "Engine/Stage.h"

#include "Engine/Assets/Media.h"
#include "Engine/Core/Log.h"
#include "Engine/Core/Strings.h"
#include "Engine/Device/Phone.h"
#include "Engine/Device/ScreenOrientation.h"
#include "Engine/Graphics/Input.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Graphics/SeenPicture.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/Storage/PersistentFolder.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Graphic.h"
#include "Engine/UI/Layout/Layout.h"
#include "Engine/UI/Pointer/EventSystem.h"
#include "Engine/UI/Text.h"

namespace Engine {

namespace {

// Real time, not the game's: it ends a wait for workers that hang while virtual time stands still.
constexpr std::chrono::minutes PATIENCE_WITH_WORKERS {2};

void (*s_onUnexpectedReport)(const std::string&) = [](const std::string& report) {
    std::fprintf(stderr, "Reported and not expected: %s\n", report.c_str());
};

// "QuitPopup/YesButton": a "YesButton" anywhere below a "QuitPopup". A name may go on after a dash, as those of
// open popups do.
bool isCalled(const GameObject& inObject, std::string_view inPath)
{
    // Works from the end of the path: the last part must fit this object, the rest may fit an
    // ancestor at any height.
    const size_t slash = inPath.rfind('/');
    const std::string_view name = inObject.Name(),
                           last = inPath.substr(slash == std::string_view::npos ? 0 : slash + 1);
    // "QuitPopup-3" fits "QuitPopup" by the part before its first dash. The full name is tried
    // too, so a path may also name the dash.
    if (name != last && name.substr(0, name.find('-')) != last)
        return false;
    if (slash == std::string_view::npos)
        return true;
    for (const GameObject* above = inObject.Parent(); above; above = above->Parent()) {
        if (isCalled(*above, inPath.substr(0, slash)))
            return true;
    }
    return false;
}

std::vector<GameObject*> activeOnes(std::string_view inName)
{
    std::vector<GameObject*> found;
    const auto visit = [&](GameObject& object) {
        if (object.IsActive() && isCalled(object, inName))
            found.push_back(&object);
    };
    for (const GameObject* root : Scenes::Roots())
        root->VisitTree(visit, false);
    return found;
}

bool isOnScreen(Vec2 inPixel) { return Rect {0, 0, Screen::Size().x, Screen::Size().y}.Contains(inPixel); }

// Wholly faded; or clear, and neither part of a button nor the ground of any.
bool isUnseen(const GameObject& inCover)
{
    const auto graphic = inCover.GetComponent<Graphic>();
    const bool isClear = graphic && graphic->Alpha() == 0 && !inCover.GetComponentInParents<IPointerClick>()
        && !inCover.GetComponentInChildren<IPointerClick>();
    return isClear || CanvasGroup::AlphaOf(inCover) == 0;
}

// Where a finger can meet it: its centre, or another place when something lies over that. No player would look for
// another place when what lies there can't be seen.
std::optional<Vec2> openPointOf(GameObject& inObject, std::string& outWhyNot)
{
    const RectTransform* const rect = inObject.GetTransform().AsRect();
    const auto canvas = Canvas::Of(inObject);
    if (!rect || !canvas) {
        outWhyNot = "is on no canvas";
        return {};
    }
    if (CanvasGroup::AlphaOf(inObject) == 0) {
        outWhyNot = "can't be seen";
        return {};
    }
    // Fractions of the rectangle from its lower left, the centre first. In one of 200 by 100,
    // {0.25, 0.5} is 50 to the right and 50 up.
    for (const Vec2 part :
         std::initializer_list<Vec2> {{0.5f, 0.5f}, {0.25f, 0.5f}, {0.75f, 0.5f}, {0.5f, 0.2f}, {0.5f, 0.8f}}) {
        const Vec2 point = rect->GetRect().Min() + rect->Size() * part;
        const Vec2 pixel = canvas->ToScreen(rect->PointToWorld(point));
        if (!isOnScreen(pixel)) {
            // A reason found at an earlier spot is kept, since being covered tells more than a
            // spot outside the screen.
            outWhyNot = outWhyNot.empty() ? "is outside the screen" : outWhyNot;
            continue;
        }
        const GameObject* const met = EventSystem::ObjectAt(pixel);
        // A finger often meets a child, such as the label on a button; that counts as meeting the
        // object.
        if (met && met->IsWithin(inObject))
            return pixel;
        outWhyNot = met ? Format("is covered by \"{}\"", met->Name()) : "takes no touches";
        if (met && isUnseen(*met)) {
            outWhyNot += ", which can't be seen";
            return {};
        }
    }
    return {};
}

Vec2 findOpenPoint(std::string_view inName)
{
    // The game may have changed things since the last frame, and points taken from old places
    // would miss.
    Canvas::FitAll();
    Layout::ArrangeAll();
    // Stands when no active object has the name. Where several have it and none is open, the
    // message gives the last one's reason.
    std::string whyNot = "is not there";
    for (GameObject* object : activeOnes(inName)) {
        whyNot.clear();
        if (const auto point = openPointOf(*object, whyNot))
            return *point;
    }
    throw std::runtime_error(Format("\"{}\" {}", inName, whyNot));
}

}

Stage::Stage()
{
    constexpr std::string_view UNEVEN = "uneven";
    const char* const wish = std::getenv("FRAMES");
    const std::string_view frames = wish ? wish : "";
    // "uneven7" gives seed 7 and "0.25" a fixed frame length; unset or empty leaves 1/60 s.
    if (frames.starts_with(UNEVEN))
        SetUnevenFrames(unsigned(Strings::ToInteger(frames.substr(UNEVEN.size())).value()));
    else if (!frames.empty())
        SetFrameSeconds(Strings::ToFloat(frames).value());
    begin();
}

void Stage::begin()
{
    FrameLoop::EndGame();
    const char* const shape = std::getenv("SCREEN");
    const char* const notch = std::getenv("NOTCH");
    // Either variable alone is enough; the other then takes its default.
    if (shape || notch)
        TakePhone(shape ? shape : "20:9", notch ? notch : "");
    PersistentFolder::UseTemporary();
    Log::AddListener([this](const LogLine& line) {
        if (line.level == LogLevel::Exception || line.level == LogLevel::Error)
            m_reports.push_back(line.WithTrace());
    });
}

void Stage::TakePhone(std::string_view inShape, std::string_view inNotch)
{
    constexpr float NOTCH_HEIGHT = 75;
    const size_t colon = std::min(inShape.find(':'), inShape.size() - 1);
    // The height stays and the width follows: "20:9" at a height of 900 gives a width of 2000.
    const float length =
        Strings::ToFloat(inShape.substr(0, colon)).value() / Strings::ToFloat(inShape.substr(colon + 1)).value();
    // Any other word counts as left, and so does no notch, which only leaves out the cut. Phone
    // and ScreenOrientation get the same side, so that they agree.
    const bool isRight = inNotch == "right";
    Screen::SetSize(int(std::round(float(Screen::Height()) * length)), Screen::Height());
    Phone::Current().cutOff = {0, 0, 0, inNotch.empty() ? 0 : NOTCH_HEIGHT};
    Phone::Current().orientation = isRight ? DeviceOrientation::LandscapeRight : DeviceOrientation::LandscapeLeft;
    ScreenOrientation::Set(isRight ? Side::LandscapeRight : Side::LandscapeLeft);
}

void Stage::KillGame()
{
    Until([] { return BusyWorkers() == 0; }); // no file may come or go while the folder is copied
    const std::filesystem::path left = PersistentFolder::Path().string() + "-left";
    // Copied before begin, which ends the game and changes to a temporary folder.
    std::filesystem::copy(PersistentFolder::Path(), left, std::filesystem::copy_options::recursive);
    // Errors of the killed game that are still waiting in the log reach m_reports before the
    // restart.
    Log::DeliverLines();
    begin();
    // Path() is asked again, as begin may have changed it. On POSIX systems a folder can replace
    // another only if that one is empty, so nothing may write there before this line.
    std::filesystem::rename(left, PersistentFolder::Path());
}

Stage::~Stage()
{
    // Lines still waiting must be in m_reports before the loop reads it.
    Log::DeliverLines();
    for (const std::string& report : m_reports)
        s_onUnexpectedReport(report);
    FrameLoop::EndGame();
    Media::LeaveOut({});
}

void Stage::SetOnUnexpectedReport(void (*inFail)(const std::string&)) { s_onUnexpectedReport = inFail; }

double Stage::nextFrameSeconds()
{
    constexpr int SLOW_ONES = 20; // one in so many
    constexpr double SLOW_SECONDS = 0.3;
    // Draws one number per frame, so a seed gives the same series of slow frames each time. The
    // slow ones last 0.3 s whatever SetFrameSeconds says.
    return m_unevenness && (*m_unevenness)() % SLOW_ONES == 0 ? SLOW_SECONDS : m_frameSeconds;
}

// The small addition keeps rounding from costing a frame: 0.2 s at 1/60 s is 12 frames, even if
// the division gives 11.9999999. With frames of 0.25 s the same time would give 0, hence the lower
// bound.
int Stage::framesIn(double inSeconds) const { return std::max(int(inSeconds / m_frameSeconds + 1e-6), 1); }

void Stage::Frame(int inCount)
{
    for (int i = 0; i < inCount; ++i) {
        // After OutrunWorkers the wait is skipped altogether, and so is its failure.
        if (!m_isOutrunningWorkers && !FrameLoop::WaitForWorkers(PATIENCE_WITH_WORKERS))
            throw std::runtime_error("A worker or a transfer does not come back");
        turn(nextFrameSeconds());
    }
}

void Stage::turn(double inSeconds)
{
    FrameLoop::TurnByHand(inSeconds);
    // Runs a copy, because a SetOnTurn from inside would otherwise destroy the function while it
    // runs.
    if (const std::function<void()> look = m_onTurn)
        look(); // it may ask for another, or for none
}

void Stage::Pass(double inSeconds)
{
    // The margin keeps rounding in the summed frame times from adding one frame too many.
    const double end = Time::Now() + inSeconds - 1e-6;
    while (Time::Now() < end)
        Frame();
}

bool Stage::Until(const std::function<bool()>& inCondition, double inSeconds)
{
    const double end = Time::Now() + inSeconds;
    const auto patience = std::chrono::steady_clock::now() + PATIENCE_WITH_WORKERS;
    // Asked before the time is looked at: a condition that holds already turns no frame, and one
    // that comes true in the last frame still counts.
    while (!inCondition()) {
        if (Time::Now() >= end)
            return false;
        // Frames of 0 s leave virtual time where it is, so `end` can't come while workers are
        // busy; the real clock has to end this wait. The short sleep keeps the loop from taking a
        // whole processor core.
        if (m_isOutrunningWorkers && BusyWorkers() > 0) {
            if (std::chrono::steady_clock::now() >= patience)
                return false;
            std::this_thread::sleep_for(std::chrono::microseconds(200));
            turn(0);
        } else {
            Frame();
        }
    }
    return true;
}

void Stage::Await(const Task<>& inTask, double inSeconds)
{
    if (!Until([&inTask] { return inTask.IsDone(); }, inSeconds))
        throw std::runtime_error("The task did not end in time");
    // A failed task is done as well, so its failure is thrown only here, after the wait. A task
    // without a state has none to throw.
    if (inTask.State())
        inTask.State()->ThrowFailure();
}

GameObject& Stage::Find(std::string_view inName)
{
    const std::vector<GameObject*> found = activeOnes(inName);
    if (found.empty())
        throw std::runtime_error(Format("\"{}\" is not there", inName));
    // The first in the order of Scenes::Roots. It only has to be active: unlike Tap, this doesn't
    // ask whether it is covered or faded.
    return *found.front();
}

bool Stage::CanTap(std::string_view inName)
{
    Canvas::FitAll();
    Layout::ArrangeAll();
    std::string whyNot;
    return std::ranges::any_of(activeOnes(inName), [&](GameObject* object) {
        const std::optional<Vec2> point = openPointOf(*object, whyNot);
        // The same test that Press waits for, so true means that a Tap now needs no extra frames
        // first.
        return point && !EventSystem::IsSecondTap(*point);
    });
}

bool Stage::CanSee(std::string_view inName)
{
    // Asks only for opacity: an object that is covered or outside the screen counts as seen.
    return std::ranges::any_of(activeOnes(inName),
                               [](const GameObject* object) { return CanvasGroup::AlphaOf(*object) > 0; });
}

void Stage::Press(std::string_view inName)
{
    // Looks for the point anew before each frame, so a moving object is met where it stands in the
    // end. When there is no open point, findOpenPoint throws at once; this doesn't wait for things
    // to appear.
    Until([&] { return !EventSystem::IsSecondTap(m_finger = findOpenPoint(inName)); });
    Input::Post({.kind = InputEvent::Kind::Down, .position = m_finger});
    Frame();
}

void Stage::Release()
{
    Input::Post({.kind = InputEvent::Kind::Up, .position = m_finger});
    Frame();
}

void Stage::Tap(std::string_view inName)
{
    Press(inName);
    Release();
}

void Stage::TapWithinOneFrame(std::initializer_list<std::string_view> inNames)
{
    std::vector<Vec2> points;
    // All points are found before the first event is posted, so every object must be open at the
    // start. No frame turns between the taps, so the game gets them together.
    std::ranges::transform(inNames, std::back_inserter(points), findOpenPoint);
    for (const Vec2 point : points) {
        Input::Post({.kind = InputEvent::Kind::Down, .position = point});
        Input::Post({.kind = InputEvent::Kind::Up, .position = point});
    }
    Frame();
}

void Stage::Drag(std::string_view inName, Vec2 inWay, double inSeconds)
{
    Press(inName);
    // Taken once, so the whole way is measured in the picture as it was when the drag began, even
    // if the screen turns meanwhile.
    const SeenPicture seen = Screen::Seen();
    const Vec2 start = seen.FromScreen(m_finger);
    const int steps = framesIn(inSeconds);
    for (int i = 1; i <= steps; ++i) {
        // Counted from the start and not from the last place, so rounding doesn't add up and the
        // last step, with part 1, ends the full way off.
        m_finger = seen.ToScreen(start + inWay * (float(i) / float(steps)));
        Input::Post({.kind = InputEvent::Kind::Move, .position = m_finger});
        Frame();
    }
    Release();
}

void Stage::Pinch(std::string_view inName, float inTimes, float inDegrees, double inSeconds)
{
    using Kind = InputEvent::Kind;
    constexpr float DISTANCE = 100;
    const Vec2 middle = findOpenPoint(inName);
    const auto post = [&](Kind kind, float part) {
        // Half the distance, as each finger stands that far from the middle. For two times the
        // distance it goes from 50 over 75 to 100.
        const float reach = DISTANCE / 2 * Lerp(1.f, inTimes, part);
        const Vec2 finger = Vec2::Towards(inDegrees * part) * reach;
        // The fingers mirror each other, so the middle between them stays put while they spread
        // and turn.
        Input::Post({.kind = kind, .position = middle - finger});
        Input::Post({.kind = kind, .pointer = 1, .position = middle + finger});
        Frame();
    };
    post(Kind::Down, 0);
    const int steps = framesIn(inSeconds);
    for (int i = 1; i <= steps; ++i)
        post(Kind::Move, float(i) / float(steps));
    // Part 1 is where the last Move ended, so lifting the fingers adds no movement.
    post(Kind::Up, 1);
}

void Stage::Type(std::string inText)
{
    Input::Post({.kind = InputEvent::Kind::Text, .text = std::move(inText)});
    Frame();
}

std::string Stage::Read(std::string_view inName)
{
    for (const GameObject* object : activeOnes(inName)) {
        // Objects of that name without a text are passed over; the first that holds one gives the
        // answer, even if it is empty.
        if (const auto text = object->GetComponentInChildren<Text>())
            return text->GetText();
    }
    throw std::runtime_error(Format("There is no text in \"{}\"", inName));
}

void Stage::Picture(const std::filesystem::path& inPath)
{
    Canvas::FitAll();
    Layout::ArrangeAll();
    // A bare file name has no folder to make.
    if (inPath.has_parent_path())
        std::filesystem::create_directories(inPath.parent_path());
    // Turned back by as many turns as the seen picture has, so the file stands upright as the
    // player sees it.
    Screen::Capture().Turned(-Screen::Seen().turns).SavePng(inPath);
}

}
