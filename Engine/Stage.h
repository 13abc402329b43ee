#pragma once

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Math.h"
#include "Engine/Core/Time.h"

#include <random>

namespace Engine {

class GameObject;

// A whole game without a window, for tests: virtual time, frames turned by hand. Each one starts from nothing.
// A frame begins when workers and transfers have come back, so that a test runs alike on a quick and a busy machine.
class Stage {
public:
    Stage();
    ~Stage();
    // Begins from nothing again, but for the persistent folder: that is as it was before the game could tidy up.
    void KillGame();

    void Frame(int inCount = 1);
    void Pass(double inSeconds);
    // Turns frames until the condition holds; false when it doesn't within the time.
    bool Until(const std::function<bool()>& inCondition, double inSeconds = 30);
    // The same for a task, whose failure comes out of here.
    void Await(const Task<>& inTask, double inSeconds = 30);
    template<class T>
    T Await(const Task<T>& inTask, double inSeconds = 30)
    {
        Await(Untyped(inTask), inSeconds);
        return std::move(*inTask.State()->result);
    }

    // A frame takes 1/60 s, unless a test asks for those of a slow phone: all so long, or one in twenty 0.3 s, as the
    // seed has it. $FRAMES asks for them in every stage: "0.25" or "uneven7".
    void SetFrameSeconds(double inSeconds) { m_frameSeconds = inSeconds; }
    void SetUnevenFrames(unsigned inSeed) { m_unevenness.emplace(inSeed); }

    // Called after each frame. What it throws ends whatever the test is doing.
    void SetOnTurn(std::function<void()> inLook) { m_onTurn = std::move(inLook); }

    // The player's phone: how long its screen is for its height, as "20:9", and on which side it has a notch ("left",
    // "right" or none). $SCREEN and $NOTCH ask for one in every stage; one with a notch is 20:9 unless told.
    void TakePhone(std::string_view inShape, std::string_view inNotch = {});

    // For a test that looks at a transfer on its way, or holds one up: from now on frames don't wait for workers.
    // Only in Until and Await time still stands while they are busy.
    void OutrunWorkers() { m_isOutrunningWorkers = true; }

    // What a person does and sees. Things go by their names, or by a part of their path: "QuitPopup/YesButton".
    // Throws when there is no such thing, when it can't be seen, or when something covers it. Whoever wants something
    // else than what he has just tapped takes his time.
    void Tap(std::string_view inName);
    void TapWithinOneFrame(std::initializer_list<std::string_view> inNames); // one after the other
    void Press(std::string_view inName);
    void Release();
    // By so many pixels to the right and up, as the player sees it, within that time.
    void Drag(std::string_view inName, Vec2 inWay, double inSeconds = 0.2);
    // Two fingers on it, 100 pixels apart, move to so many times their distance, and round each other by so many
    // degrees, counter-clockwise.
    void Pinch(std::string_view inName, float inTimes, float inDegrees = 0, double inSeconds = 0.2);
    void Type(std::string inText);
    std::string Read(std::string_view inName); // the text that it shows, or that something in it shows
    bool CanSee(std::string_view inName);
    bool CanTap(std::string_view inName);
    GameObject& Find(std::string_view inName);
    // The screen as the player sees it now, as a PNG file.
    void Picture(const std::filesystem::path& inPath);

    // Failures and errors reported since the start. A test that expects one takes it; others fail at the end.
    std::vector<std::string> TakeReports() { return std::exchange(m_reports, {}); }
    // How they fail. Without it they are printed.
    static void SetOnUnexpectedReport(void (*inFail)(const std::string& inReport));

private:
    void begin();
    void turn(double inSeconds);
    double nextFrameSeconds();
    int framesIn(double inSeconds) const; // at least one

    std::vector<std::string> m_reports;
    Vec2 m_finger;
    double m_frameSeconds = 1.0 / 60;
    std::optional<std::mt19937> m_unevenness;
    std::function<void()> m_onTurn;
    bool m_isOutrunningWorkers = false;
};

}
