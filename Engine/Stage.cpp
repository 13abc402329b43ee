#include "Engine/Stage.h"

#include "Engine/Core/Log.h"
#include "Engine/Storage/PersistentFolder.h"

namespace Engine {

Stage::Stage()
{
    FrameLoop::EndGame();
    PersistentFolder::UseTemporary();
    Log::AddListener([this](const LogLine& line) {
        if (line.level == LogLevel::Exception || line.level == LogLevel::Error)
            m_reports.push_back(line.text);
    });
}

Stage::~Stage()
{
    Log::DeliverLines();
    for (const std::string& report : m_reports)
        std::fprintf(stderr, "Reported and not expected: %s\n", report.c_str());
    FrameLoop::EndGame();
}

void Stage::Frame(int inCount)
{
    for (int i = 0; i < inCount; ++i)
        FrameLoop::TurnByHand(1.0 / 60);
}

void Stage::Pass(double inSeconds)
{
    const double end = Time::Now() + inSeconds - 1e-6;
    while (Time::Now() < end)
        Frame();
}

bool Stage::Until(const std::function<bool()>& inCondition, double inSeconds)
{
    const double end = Time::Now() + inSeconds;
    const auto patience = std::chrono::steady_clock::now() + std::chrono::minutes(1);
    while (!inCondition()) {
        if (Time::Now() >= end || std::chrono::steady_clock::now() >= patience)
            return false;
        // While a worker or a transfer is busy outside, virtual time waits for it.
        if (BusyWorkers() > 0) {
            std::this_thread::sleep_for(std::chrono::microseconds(200));
            FrameLoop::TurnByHand(0);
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
    if (inTask.State())
        inTask.State()->ThrowFailure();
}

}
