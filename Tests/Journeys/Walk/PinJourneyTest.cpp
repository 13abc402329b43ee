/*
 * Plays walks on the map and the pins that are placed there, with the local server and a clock
 * that the tests set. Most tests begin with beginWalk, place a pin with placePin and let lookOn
 * tap away whatever appears until the map is free again. The names that lookOn returns are the
 * record of what came and in which order, and pins asks the server how many stand. Time, distance
 * and the sparrow are varied between pins, as they decide what the next one does.
 */
#include "Scripts/Player/ApptimeManager.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Walks/WalkProgress.h"
#include "Tests/Journeys/Walk/WalkJourney.h"

namespace Morvek {
namespace {

using namespace std::chrono_literals;
using LocalServer::Companion;
using LocalServer::WalkDay;
using Names = std::vector<std::string>;

class PinJourney : public WalkJourney {
protected:
    // So little is missing that the next pin brings all that a pin can.
    static constexpr const char* NEARLY_THERE =
        R"(set WalkProgress {"walk_points": 95, "secretary_points": 27, "sword_points": {"85": 27}, "counts": {"1": 2, "2": 700}}
set WalkWeek {"secretary_points": 27}
)";

    // Taps whatever leads on until the map lies open, and tells what that was, with a picture of each.
    Names lookOn(const std::string& inPicture)
    {
        Names seen;
        // Taps at most one button in each call, the first in LEADS_ON that can be tapped. A name
        // is noted and pictured just when it differs from the last one, so Fox, Fox, Words is told
        // as Fox, Words. Pictures are numbered by what was seen before, as in Morning0Fox and
        // Morning1Words.
        const auto tapNext = [&] {
            for (const auto& [name, button] : LEADS_ON) {
                if (!stage.CanTap(button))
                    continue;
                if (seen.empty() || seen.back() != name) {
                    stage.Pass(2); // what moves in it has arrived
                    // During the two seconds something else may have covered the button. Nothing
                    // is noted then, and the next call starts at the top of the list again.
                    if (!stage.CanTap(button))
                        return; // the fox has come before it
                    see(inPicture + std::to_string(seen.size()) + name);
                    seen.push_back(name);
                }
                stage.Tap(button);
                return;
            }
        };
        // The map must stay open with its pin button free for three seconds on end, which is
        // twelve quiet steps of 0.25; a single busy step starts the count again. That bridges the
        // pauses between one popup and the next. The limit of 200 counts these steps and not the
        // time spent on pictures.
        double quiet = 0;
        for (double seconds = 0; seconds < 200 && quiet < 3; seconds += 0.25) {
            stage.Pass(0.25);
            quiet = isOpen() && stage.CanTap("PinButton") ? quiet + 0.25 : 0;
            tapNext();
        }
        EXPECT_GE(quiet, 3) << "it never ends";
        return seen;
    }

    // Starts on the map with all guides marked as seen, so the fox doesn't explain things in
    // between, and clears away what greets the walker. The tests begin their own part with a free
    // map.
    void beginWalk(const std::string& inLanguage, const std::string& inNow = "2026-12-10 11:00:00")
    {
        begin("walker",
              {.at = MorvekScene::Walk,
               .changes = NEARLY_THERE + std::string(R"(set Guides {"has_seen_all": true})"),
               .now = inNow,
               .language = inLanguage});
        arrive();
        lookOn("Arrival");
    }

    // inWay is the name of the button in the confirming popup: Here places the pin where the
    // walker stands, Sparrow sends it with the bird.
    void placePin(const std::string& inWay = "Here")
    {
        press("PinButton");
        press("PinConfirmPopup/" + inWay);
    }

    // The egg needs a long touch, held for 2.5 seconds with a picture taken on the way. Nothing
    // may pop up afterwards, hence the empty list of names.
    void hatchSparrow()
    {
        stage.Press("TopSparrow/Touches");
        stage.Pass(1);
        see("Hatching");
        stage.Pass(1.5);
        stage.Release();
        EXPECT_EQ(lookOn("Hatched"), Names {});
    }

    bool isSparrowThere() { return stage.CanSee("TopSparrow/SparrowSlot/Bird/Sparrow/Bird"); }

    // Counts the pins of the day on the server, so a pin that is merely drawn on the map doesn't
    // pass for one that was saved.
    size_t pins()
    {
        return ask([](LocalServer::Player& player) { return player.Get<WalkDay>().pins.size(); });
    }

private:
    // The order is the order of precedence, as lookOn takes the first that can be tapped: the fox
    // lies over the others, and the popups come last. Each popup is left by its own CloseButton.
    const std::vector<std::pair<std::string, std::string>> LEADS_ON = [] {
        std::vector<std::pair<std::string, std::string>> all {
            {"Fox", "WalkTutorialRoot/NextButton"}, {"Words", "Message/NextButton"}, {"Tap", "ScreenButton"}};
        for (const std::string name :
             {"LookBackPopup", "WalkCommonPopup", "PinRewardPopup", "AchievementChallengeMissionPopup",
              "AchievementWalkWeeklyMissionPopup", "TitleGetPopup", "StampGetPopup", "WalkMissionPopup"})
            all.emplace_back(name, name + "/CloseButton");
        return all;
    }();
};

TEST_F(PinJourney, AWalkersFirstPinsBringAllThatTheyCan)
{
    // Doesn't use beginWalk, because the guides have to be unseen for the fox to come, and the way
    // leads from home through the walk button.
    begin("walker", {.changes = NEARLY_THERE, .language = "ja"});
    press("WalkButton");
    arrive();
    EXPECT_EQ(lookOn("Morning"), (Names {"Fox", "Words", "LookBackPopup", "WalkCommonPopup", "Fox"}));

    placePin();
    EXPECT_EQ(lookOn("First"),
              (Names {"Words", "Tap", "Fox", "PinRewardPopup", "AchievementChallengeMissionPopup",
                      "AchievementWalkWeeklyMissionPopup", "TitleGetPopup", "StampGetPopup"}));
    EXPECT_EQ(pins(), 1u);
    see("OnePin");
    // The walker moves on before the second pin, since one placed too near to the last is refused.
    // The second brings fewer popups, as the first has already crossed the marks that NEARLY_THERE
    // set just ahead.
    walk(80, 30);
    placePin();
    EXPECT_EQ(lookOn("Second"), (Names {"Words", "Tap", "PinRewardPopup"}));
    EXPECT_EQ(pins(), 2u);
    see("TwoPins");
    expectSameAsServer();
}

TEST_F(PinJourney, TheSparrowHatchesCarriesAPinAndIsWokenAgain)
{
    stage.SetFrameSeconds(0.25);
    beginWalk("en");
    placePin();
    lookOn("First");
    hatchSparrow();
    // Opening and declining the popup takes the sparrow out of his bar and has to put him back.
    // The way home and back to the map is the second thing he has to survive.
    press("PinButton"); // he leaves the bar meanwhile
    press("PinConfirmPopup/CloseButton");
    lookOn("Declined");
    see("Sparrow");
    EXPECT_TRUE(isSparrowThere()) << "his nest is empty";
    press("ReturnButton");
    ASSERT_TRUE(stage.Until(isHome));
    press("WalkButton");
    arrive();
    lookOn("Back");
    EXPECT_TRUE(isSparrowThere()) << "he has stayed at home";

    // The carried pin counts like one placed by hand, and it leaves the sparrow asleep. Touching
    // him then offers berries, and using them sets his status on the server to EggHatchable.
    placePin("Sparrow");
    EXPECT_EQ(lookOn("Carried"), (Names {"Words", "Tap", "PinRewardPopup"}));
    EXPECT_EQ(pins(), 2u);
    see("Asleep");
    press("TopSparrow/Touches");
    waitFor("WalkItemUsePopup/YesButton");
    see("Berries");
    press("WalkItemUsePopup/YesButton");
    lookOn("Woken");
    see("Awake");
    onServer([](LocalServer::Player& player) {
        EXPECT_EQ(player.Get<Companion>().status, Companion::Status::EggHatchable);
    });
    expectSameAsServer();
}

TEST_F(PinJourney, TheBoardAndTheSecretaryTellHowFarTheWalkerHasCome)
{
    beginWalk("zhtw");
    placePin();
    lookOn("First");
    press("MissionButton");
    waitFor("WalkMissionPopup");
    stage.Pass(1);
    see("Challenge");
    press("WeeklyMissionButton");
    stage.Pass(1);
    see("Week");
    press("WalkMissionPopup/Badges/Icon");
    stage.Pass(2);
    see("Badge");
    press("TitleDetailPopup/CloseButton");
    press("WalkMissionPopup/CloseButton");
    // The popup has to be gone before the secretary is pressed, as she stands on the map beneath
    // it.
    waitUntilGone("WalkMissionPopup");
    press("SecretaryContents/Figure");
    waitFor("WalkSecretaryPopup");
    stage.Pass(1);
    see("Secretary");
    press("WalkSecretaryPopup/Medal1");
    stage.Pass(2);
    see("Medal");
    press("TitleDetailPopup/CloseButton");
    press("WalkSecretaryPopup/CloseButton");
    lookOn("Map");
}

TEST_F(PinJourney, MidnightTakesThePinsAtTheNextTouch)
{
    beginWalk("ja", "2026-12-10 23:58:00");
    placePin();
    lookOn("Last");
    EXPECT_TRUE(stage.CanSee("RestPinBalloon"));
    // Five minutes from 23:58 lead past midnight. The screen still shows the old day until the pin
    // button is pressed; the morning's messages come then instead of a pin, and the count starts
    // again from 0.
    passTime(5min);
    stage.Pass(1);
    EXPECT_TRUE(stage.CanSee("RestPinBalloon")) << "midnight alone changes nothing";
    press("PinButton");
    EXPECT_EQ(lookOn("Morning"), (Names {"Words", "LookBackPopup", "WalkCommonPopup"}));
    EXPECT_EQ(pins(), 0u);
    placePin();
    lookOn("First");
    EXPECT_EQ(pins(), 1u);
}

// The night's music waits until the pin stands.
TEST_F(PinJourney, NightFallsWhileAPinArrives)
{
    beginWalk("ja", "2026-12-10 18:55:00");
    EXPECT_TRUE(isHeard("swr_bgm_200"));
    // Arriving has taken some time, so the step is worked out from the clock as it stands now and
    // cut to whole seconds. It ends about eight seconds before 19:00, so that night falls within
    // the ten seconds that pass while the pin arrives.
    passTime(std::chrono::floor<std::chrono::seconds>(ReadDateTime("2026-12-10 18:59:52")
                                                      - ApptimeManager::Instance()->Now()));
    placePin();
    stage.Pass(10);
    EXPECT_TRUE(isHeard("swr_bgm_202"));
    lookOn("First");
    EXPECT_TRUE(isHeard("swr_bgm_201"));
}

TEST_F(PinJourney, AWalkerWithoutAPinGoesToTheShopAndComesBack)
{
    begin("walker",
          {.at = MorvekScene::Walk,
           .changes = "set Guides {\"has_seen_all\": true}\nstrolled 3 days=0\nitem 3461 count=0",
           .now = "2026-12-10 11:00:00",
           .language = "ja"});
    arrive();
    lookOn("Arrival");
    press("PinButton");
    press("PurchaseButton");
    press("WalkCommonPopup/YesButton");
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::Shop) && isOpen(); }));
    see("Shop");
    // Puts two pins straight into the inventory on the server in place of a purchase; the walk has
    // to show them when it is entered again.
    onServer([](LocalServer::Player& player) { player.Get<LocalServer::Inventory>().items[WalkDay::PIN_ITEM] = 2; });
    press("BackButton");
    arrive();
    lookOn("Back");
    press("PinButton");
    press("WalkItemUsePopup/YesButton");
    press("PinConfirmPopup/Here");
    lookOn("Bought");
    EXPECT_EQ(pins(), 6u) << "two are yesterday's, which no visit has taken away";
    // No step is taken between the two pins, so the second is refused. The count stays at 6, and
    // of the two pins bought one is still there, as a refused pin isn't used up.
    press("PinButton");
    press("WalkItemUsePopup/YesButton");
    press("WalkCommonPopup/OkButton"); // too near
    lookOn("TooNear");
    EXPECT_EQ(pins(), 6u);
    onServer([](LocalServer::Player& player) {
        EXPECT_EQ(player.Get<LocalServer::Inventory>().items[WalkDay::PIN_ITEM], 1) << "a pin that doesn't stand";
    });
}

TEST_F(PinJourney, ASkippedPinStandsLikeAnyOther)
{
    beginWalk("ja");
    // The skip comes 0, 1 and 2 seconds after its button appears, so each round breaks off the
    // arrival at another point. The walk in the loop's last part takes the walker far enough for
    // the next pin.
    for (size_t i = 0; i < 3; ++i, walk(90, 30)) {
        placePin();
        press("Message/NextButton");
        waitFor("SkipButton");
        stage.Pass(double(i));
        press("SkipButton");
        lookOn("Skipped" + std::to_string(i));
        EXPECT_EQ(pins(), i + 1);
    }
    see("ThreePins");
}

// Whatever the pin is about to do, until the next scene stands.
TEST_F(PinJourney, AWalkCanBeLeftWhileAPinArrives)
{
    beginWalk("ja");
    // Places a pin, lets its arrival run for the given time while tapping on where it can, then
    // leaves for home and comes back. The scene changes in the middle of the arrival, and lookOn
    // clears what is waiting on the return.
    const auto leaveDuring = [this](const std::string& inWay, double inSeconds) {
        placePin(inWay);
        press("Message/NextButton");
        for (double seconds = 0; seconds < inSeconds; seconds += 0.1) {
            stage.Pass(0.1);
            if (stage.CanTap("ScreenButton"))
                stage.Tap("ScreenButton");
        }
        goTo(MorvekScene::Home);
        goTo(MorvekScene::Walk);
        arrive();
        lookOn("Back");
    };
    leaveDuring("Here", 6); // its sprouts shine
    walk(80, 30);
    leaveDuring("Here", 0.5); // it shows its face
    hatchSparrow();
    // The third pin goes with the sparrow, without a walk before it. All three must be on the
    // server, although each arrival was cut short.
    leaveDuring("Sparrow", 1.5);
    EXPECT_EQ(pins(), 3u);
}

}
}
