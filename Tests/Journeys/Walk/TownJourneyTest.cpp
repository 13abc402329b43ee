/*
 * Plays whole walks through the town on a simulated phone, from the way in to the way home. The
 * tests steer the phone's position, network, location access and clock, then check what the map,
 * its music, the popups and the server make of it. Map, compass and position are looked up in the
 * running scene at the moment of asking, so those helpers need a walk scene that is already
 * loaded. A test enters the walk by its button or directly through beginWalk, and arrive must
 * close the opening warning before walking and pressing can go on.
 */
#include "Engine/Device/Launcher.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Maps/TileLayer.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Scenes.h"
#include "Engine/Storage/Files.h"
#include "Engine/UI/Controls/Selectable.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Scenes/Walk/Map/MapController.h"
#include "Scripts/Scenes/Walk/Tutorial/WalkTutorial.h"
#include "Scripts/Scenes/Walk/Utils/GeoUtils.h"
#include "Scripts/Scenes/Walk/WalkMapbox/WalkMap.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Server/Net/Site.h"
#include "Server/Rules/Guides.h"
#include "Tests/Journeys/Walk/WalkJourney.h"

namespace Morvek {
namespace {

using namespace std::chrono_literals;

class TownJourney : public WalkJourney {
protected:
    static WalkMap& map() { return *Scenes::FindComponent<WalkMap>(); }
    static bool isFilled() { return !map().Imagery().IsLoading(); }
    static LatLng centre() { return LatLng::FromVector2d(map().CenterLatitudeLongitude()); }
    static float direction() { return Scenes::FindComponent<MapController>()->MapCompassDirection(); }
    // Measures from the middle of the map to the phone's own position, so a small result means the
    // map is following. It dereferences the position, which must therefore be set when this is
    // called.
    static double metresFromPlayer()
    {
        const GeoPoint& place = *phone().place;
        return GeoUtils::CalcDistance(centre(), {place.latitude, place.longitude});
    }

    // Starts directly in the walk scene and returns with the opening warning closed, so a test can
    // move the phone or change its settings straight away.
    void beginWalk(const std::string& inNow = USUAL_NOW)
    {
        begin("veteran", {.at = MorvekScene::Walk, .now = inNow, .language = "ja"});
        arrive();
    }
};

TEST_F(TownJourney, TheMapFollowsThePlayerThroughTheTownAndLetsHimLookAround)
{
    begin("veteran", {.language = "en"});
    press("WalkButton");
    arrive();
    EXPECT_LT(Screen::Width(), Screen::Height());
    see("Town");

    const LatLng start = centre();
    // A minute at the default 5 km/h covers about 83 m. The bounds below leave room for a map that
    // trails a little behind the player.
    walk(60, 60);
    see("Walking");
    EXPECT_GT(GeoUtils::CalcDistance(start, centre()), 60);
    EXPECT_LT(metresFromPlayer(), 15);
    // While the map is already on the player there is nothing to return to, so the button can't be
    // pressed. It is pressed further down, once the drag has taken the map away.
    EXPECT_FALSE(canPress("CurrLocationButton"));

    stage.Drag("MapTouchArea", {150, -300});
    stage.Pass(1);
    EXPECT_GT(metresFromPlayer(), 50);
    stage.Pinch("MapTouchArea", 0.5F, 40, 0.75);
    stage.Pass(1);
    EXPECT_GT(std::abs(direction()), 20);
    see("LookingAround");
    press("CompassButton");
    // The compass is waited for before the location button is pressed, so turning north and
    // returning to the player are tested one after the other.
    ASSERT_TRUE(stage.Until([] { return std::abs(direction()) < 0.1F; }, 3));
    press("CurrLocationButton");
    ASSERT_TRUE(stage.Until([&] { return metresFromPlayer() < 15; }, 5));

    press("AttributionButton");
    waitFor("WalkAttributionPopup");
    for (const auto& [button, page] :
         {std::pair("MapboxButton", "about"), {"OpenStreetMapButton", "terms"}, {"ImproveMapButton", "improve"}}) {
        stage.Tap(button);
        const std::string path = Format("/maps/{}", page);
        // The question mark makes sure that the opened address carries a query after the path. The
        // inner loop then checks that the server has a file for each of the three language ids,
        // whatever language the game runs in.
        EXPECT_TRUE(Launcher::Opened().back().contains(path + "?"));
        for (const char* const language : {"1", "2", "3"})
            EXPECT_TRUE(Files::Exists(LocalServer::Site::Page({.path = path, .query = {{"lang_id", language}}}).file));
    }
    stage.Tap("WalkAttributionPopup/CloseButton");
    press("ReturnButton");
    ASSERT_TRUE(stage.Until(isHome));
    EXPECT_GT(Screen::Width(), Screen::Height());
}

TEST_F(TownJourney, BeginsAtTheTitleToo)
{
    begin("veteran", {.language = "ja"});
    MorvekSceneManager::Instance()->Reboot();
    waitFor("TapToStart");
    stage.Tap("ClickButton");
    press("DownloadMenu");
    press("YesButton");
    press("WalkButton");
    arrive();
    walk(10, 90);
    press("ReturnButton");
    ASSERT_TRUE(stage.Until(isHome, 60));
    see("Home");
}

TEST_F(TownJourney, TheFoxExplainsTheFirstWalk)
{
    // The veteran's guides are set back to unseen, or the tutorial would have no reason to play.
    begin("veteran", {.at = MorvekScene::Walk, .changes = R"(set Guides {"has_seen_all": false})", .language = "zhtw"});
    arrive();
    waitToSee("WalkTutorialRoot/NextArrowGO");
    // The tutorial is already on its first page here, so a second Play has to give up with false
    // and leave the running one alone.
    EXPECT_FALSE(stage.Await(Scenes::FindComponent<WalkTutorial>()->Play({.guide_no = GuideNo::WALK}, {})))
        << "one at a time";
    const InputLock lock; // as some of his guides come under one
    int pages = 0;
    // Turns pages until the arrow stays away for the whole limit of 5, which ends the loop. The
    // count is thus the number of pages tapped through.
    for (; stage.Until([this] { return stage.CanSee("WalkTutorialRoot/NextArrowGO"); }, 5); ++pages) {
        see("Fox");
        stage.Tap("WalkTutorialRoot/NextButton");
        stage.Pass(0.5);
    }
    EXPECT_EQ(pages, 4);
    waitUntilUnseen("WalkTutorialRoot");
    onServer([](LocalServer::Player& player) { EXPECT_TRUE(LocalServer::HasSeenGuide(player, GuideNo::WALK)); });
}

TEST_F(TownJourney, TheMapAndItsMusicGoByTheHour)
{
    beginWalk("2026-12-10 09:55:00");
    // The waits add up from 09:55: 10:01 is afternoon, 16:01 evening, 19:01 night, 05:01 the next
    // day morning, and 36 hours later, at 17:01, evening again. The first pair fixes the type as
    // minutes, to which the hours convert.
    for (const auto& [wait, light] : {std::pair(0min, "morning"),
                                      {6min, "afternoon"},
                                      {6h, "evening"},
                                      {3h, "night"},
                                      {10h, "morning"},
                                      {36h, "evening"}}) {
        // Long waits are cut into steps of at most 3 hours: 10h passes as 3, 3, 3 and 1, and a
        // wait of 0 skips the loop.
        for (std::chrono::minutes left = wait; left > 0min; left -= 3h)
            passTime(std::min<std::chrono::minutes>(left, 3h)); // the walk tells the server of itself in between
        EXPECT_TRUE(map().Imagery().Source().contains(light)) << light;
        EXPECT_TRUE(stage.Until(isFilled, 5));
        stage.Pass(0.5);
        // The string_view makes this a comparison of text; two plain character pointers would be
        // compared by address.
        EXPECT_TRUE(isHeard(light == std::string_view("night") ? "swr_bgm_201" : "swr_bgm_200")) << light;
        see(light);
    }
}

TEST_F(TownJourney, EndsWhenThePlayerNoLongerTellsWhereHeIs)
{
    beginWalk();
    phone().locationAccess = LocationAccess::None;
    waitFor("WalkCommonPopup");
    // Access is granted at the moment the game sends the player to the settings, so the popup
    // closes without a further tap.
    phone().onLocationSettings = [] { phone().locationAccess = LocationAccess::Precise; };
    stage.Tap("WalkCommonPopup/YesButton");
    waitUntilGone("WalkCommonPopup");
    const LatLng before = centre();
    // Twenty seconds southwards are about 28 m, enough to show that the map follows again after
    // access has come back.
    walk(20, 180);
    EXPECT_GT(GeoUtils::CalcDistance(before, centre()), 10);

    phone().locationAccess = LocationAccess::Approximate;
    waitFor("WalkCommonPopup");
    stage.Tap("WalkCommonPopup/NoButton");
    ASSERT_TRUE(stage.Until(isHome));

    press("WalkButton");
    // Access is still approximate from before, so the new walk asks again at once.
    ASSERT_TRUE(stage.Until([this] { return stage.CanTap("WalkCommonPopup/NoButton"); }));
    goTo(MorvekScene::Home); // as when the server closes for maintenance
    EXPECT_FALSE(stage.CanSee("WalkCommonPopup")) << "it ends with the walk";
}

TEST_F(TownJourney, ARideBringsOneWarningAnHour)
{
    beginWalk();
    walk(30, 0);
    phone().isInBackground = true;
    passTime(10min);
    phone().isInBackground = false;
    stage.Pass(2);
    // 0.01 degrees are about 1.1 km. Covered within seconds it would look like a ride, but after
    // ten minutes in the background it must not count as one.
    phone().place->latitude += 0.01; // the first fix after a sleep comes late
    walk(15, 0);
    EXPECT_FALSE(stage.CanSee("WalkWarningPopup"));
    // Takes the position out and leaves the phone without one. It has to be set again before the
    // next walk, which dereferences it.
    const GeoPoint entrance = *std::exchange(phone().place, std::nullopt);
    stage.Pass(240); // underground
    // 0.003 degrees are about 334 m, which over the 240 seconds without a signal is a walker's 5
    // km/h.
    phone().place = {entrance.latitude + 0.003, entrance.longitude};
    walk(15, 0);
    EXPECT_FALSE(stage.CanSee("WalkWarningPopup"));
    walk(30, 0, 25);
    // The first ride at 25 km/h has to bring the warning, since arrive waits for it. The second
    // ride comes within the hour and stays silent; the third comes after it and warns again.
    arrive();
    walk(30, 0, 25);
    EXPECT_FALSE(stage.CanSee("WalkWarningPopup"));
    passTime(1h);
    walk(30, 0, 25);
    EXPECT_TRUE(stage.CanSee("WalkWarningPopup"));
}

TEST_F(TownJourney, WaitsForASignalBeforeItBegins)
{
    const GeoPoint town = *phone().place;
    // The position is removed before the game begins, so that the walk meets a phone without a
    // signal from its first moment.
    phone().place.reset();
    begin("veteran", {.language = "en"});
    press("WalkButton");
    const auto isAsked = [this] { return stage.CanTap("WalkCommonPopup/NoButton"); }; // before anything else is seen
    ASSERT_TRUE(stage.Until(isAsked));
    stage.Tap("WalkCommonPopup/NoButton");
    ASSERT_TRUE(stage.Until(isHome));
    // Turning back at the question must leave no trace: the server isn't told of a walk that has
    // no position.
    EXPECT_EQ(server().CountOf("/walk"), 0);

    press("WalkButton");
    ASSERT_TRUE(stage.Until(isAsked));
    see("Question");
    phone().place = town;
    stage.Tap("WalkCommonPopup/YesButton");
    arrive();
}

TEST_F(TownJourney, AMapWithoutANetworkWaitsInSilence)
{
    beginWalk("2026-12-10 18:55:00");
    stage.Pass(5);
    phone().network = Reachability::None;
    // Four long drags bring up ground that wasn't loaded while there was a network, so the map has
    // something to wait for.
    for (int drags = 0; drags < 4; ++drags)
        stage.Drag("MapTouchArea", {0, -500});
    stage.Pass(5);
    see("Waiting");
    EXPECT_FALSE(isFilled());
    // The clock passes 19:00 while offline, so both the tiles and the night's music are owed when
    // the network returns.
    passTime(6min); // the night's music isn't there yet either
    stage.Pass(20);
    EXPECT_TRUE(isOpen() && !stage.CanSee("ErrorPopup"));
    phone().network = Reachability::LocalNetwork;
    EXPECT_TRUE(stage.Until(isFilled, 5));
    stage.Pass(0.5);
    EXPECT_TRUE(isHeard("swr_bgm_201"));
    see("Filled");
}

}
}
