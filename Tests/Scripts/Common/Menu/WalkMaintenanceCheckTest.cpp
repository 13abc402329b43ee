/*
 * Takes one maintenance answer through three rounds, asked for, remembered and asked for again,
 * with the phone's clock set back in between.
 */
#include "Scripts/Common/Menu/WalkMaintenanceCheck.h"

#include "Engine/Core/Time.h"
#include "Scripts/System/Requests/RequestManager.h"
#include "Tests/Support/PopupStage.h"
#include "Tests/Support/TestServer.h"

using namespace Morvek;

TEST(WalkMaintenanceCheck, AsksAgainAfterAWhileWhateverThePhonesClockSays)
{
    PopupStage stage;
    RequestManager::Instance()->AppUrl = "https://app.game.test";
    TestServer server([](const auto&) { return TestServer::Reply {R"({"is_maintenance_walk":true})"}; });
    const auto isClosed = [&] {
        const Task<bool> check = WalkMaintenanceCheck::CheckMaintenance({});
        stage.Until([&] { return check.IsDone() || stage.CanTap("SingleButton"); });
        if (!check.IsDone())
            stage.Tap("SingleButton");
        return stage.Await(check);
    };
    EXPECT_TRUE(isClosed());
    // An age taken from the wall clock would now be negative, and the old answer would still hold
    // after the six seconds below.
    Time::SetWall(Time::Wall() - std::chrono::hours(1));
    server.SetHandler([](const auto&) { return TestServer::Reply {"{}"}; });
    EXPECT_TRUE(isClosed()) << "it isn't asked about again so soon";
    stage.Pass(6);
    EXPECT_FALSE(isClosed());
}
