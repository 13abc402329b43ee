/*
 * Runs the real frame loop in the background and measures that it keeps its pace during a transfer
 * and slows down afterwards. The server and the loop depend on each other here.
 */
#include "Engine/Core/FrameLoop.h"
#include "Engine/Device/Phone.h"
#include "Engine/Net/WebTransfer.h"
#include "Engine/Stage.h"
#include "Tests/Support/TestServer.h"

namespace Engine {
namespace {

// In real time.
TEST(FrameLoop, RestsInTheBackgroundWhenAllHasArrived)
{
    using Clock = std::chrono::steady_clock;
    constexpr int WHILE_LOADING = 20, AFTERWARDS = 3;
    const Stage stage;
    std::atomic<int> turns = 0;
    const TestServer server([&turns](const auto&) {
        // The reply is held back until 20 turns have run. A loop that rested too early, at over
        // 160 ms a turn, would miss the limit of 3 seconds.
        while (turns < WHILE_LOADING)
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        return TestServer::Reply {"whole"};
    });
    Phone::Current().isInBackground = true;
    const auto transfer = WebTransfer::Get("https://www.game.test/");
    transfer->Send().Forget();

    const Clock::time_point begin = Clock::now();
    Clock::time_point arrival;
    int turnsAfterwards = 0;
    const Subscription subscription = FrameLoop::EveryUpdate().SubscribeUnowned([&](Unit) {
        ++turns;
        if (!transfer->IsDone())
            return;
        if (turnsAfterwards == 0)
            arrival = Clock::now();
        // The fourth turn after the arrival quits, so three pauses must take over half a second.
        if (++turnsAfterwards > AFTERWARDS)
            FrameLoop::Quit();
    });
    FrameLoop::Run();
    EXPECT_EQ(AsText(transfer->Body()), "whole");
    EXPECT_LT(arrival - begin, std::chrono::seconds(3));
    EXPECT_GT(Clock::now() - arrival, std::chrono::milliseconds(500));
}

}
}
