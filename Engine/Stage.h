#pragma once

#include "Engine/Core/FrameLoop.h"
#include "Engine/Core/Time.h"

namespace Engine {

// A whole game without a window, for tests: virtual time, frames turned by hand. Each one starts from nothing.
class Stage {
public:
    Stage();
    ~Stage();

    // Turns frames of 1/60 s.
    void Frame(int inCount = 1);
    void Pass(double inSeconds);
    // Turns frames, and lets workers work, until the condition holds; false when it doesn't within the time.
    bool Until(const std::function<bool()>& inCondition, double inSeconds = 30);
    // The same for a task, whose failure comes out of here.
    void Await(const Task<>& inTask, double inSeconds = 30);
    template<class T>
    T Await(const Task<T>& inTask, double inSeconds = 30)
    {
        Await(Untyped(inTask), inSeconds);
        return std::move(*inTask.State()->result);
    }

    // Failures and errors reported since the start. A test that expects one takes it; others fail at the end.
    std::vector<std::string> TakeReports() { return std::exchange(m_reports, {}); }

private:
    std::vector<std::string> m_reports;
};

}
