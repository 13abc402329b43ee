/*
 * Forbids tracking in two ways, then allows it, and counts what reaches the attribution service.
 * Each new condition is followed by a fresh start, whose callback is awaited before an event is
 * sent.
 */
#include "Scripts/Common/Tracking/DataTrackingManager.h"

#include "Engine/Device/Attribution.h"
#include "Engine/Device/Phone.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Stage.h"

using namespace Morvek;

TEST(DataTrackingManager, TellsOnlyWhatItMay)
{
    Stage stage;
    GameObject::Create("Tracking").AddComponent<DataTrackingManager>();
    const auto start = [&stage] {
        bool isDecided = false;
        DataTrackingManager::InitializeAndStartTracking([&isDecided] { isDecided = true; });
        ASSERT_TRUE(stage.Until([&isDecided] { return isDecided; }));
    };
    // A reference to the live list, so the checks below see what is sent after this line.
    const std::vector<Attribution::Event>& events = Attribution::Current().events;

    DataTrackingManager::DisableTrackingIfDev(true);
    start();
    DataTrackingManager::TrackSimpleEvent(TrackEventNames::LOGIN);
    EXPECT_TRUE(events.empty()) << "a development server";

    DataTrackingManager::DisableTrackingIfDev(false);
    Phone::Current().isTrackingAllowed = false;
    start();
    DataTrackingManager::TrackSimpleEvent(TrackEventNames::LOGIN);
    EXPECT_TRUE(events.empty()) << "the owner of the device doesn't want it";

    Phone::Current().isTrackingAllowed = true;
    start();
    DataTrackingManager::TrackOneTimeEvent("first", {{"af_quantity", "1"}});
    // The name alone makes this a repeat, although the parameters differ.
    DataTrackingManager::TrackOneTimeEvent("first");
    ASSERT_EQ(events.size(), 1);
    EXPECT_EQ(events[0].parameters.at("af_quantity"), "1");

    // Permission is withdrawn while the game is in the background. The frame lets the game notice
    // that it was left, and coming back has to stop the service.
    Phone::Current().isTrackingAllowed = false;
    Phone::Current().isInBackground = true;
    stage.Frame();
    Phone::Current().isInBackground = false;
    EXPECT_TRUE(stage.Until([] { return !Attribution::Current().isRunning; }));
}
