/*
 * Checks how long a repair takes and then plays the repair screen: slots that end by time, by help
 * bill or at once under a campaign, and the lesson about them. The estimate is tested without a
 * stage. The journeys choose a slot, then a sword, then start, and watch the slot's buttons, the
 * notice and the bills to tell which way a repair ended.
 */
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/Repair/RepairConstants.h"
#include "Scripts/Scenes/Repair/RepairSwordStatus.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Swords.h"
#include "Tests/Journeys/Castle/CastleJourney.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {

namespace {

using namespace std::chrono_literals;
using RepairJourney = CastleJourney;

TEST(RepairEstimate, FollowsLevelDamageRateAndCampaigns)
{
    // Ten damage at level 50 takes 3630 seconds, the time campaign halves that to 1815, and both
    // campaign flags together make it 0. No damage takes no time at all. Levels 11 and 12 stand
    // side by side: at rate 1.5 the step adds 15 seconds.
    const struct {
        int level, damage;
        float rate;
        RepairCampaigns campaigns;
        int seconds;
    } cases[] {{50, 0, 1, {}, 0},
               {50, 10, 1, {}, 3630},
               {50, 10, 1, {.IsTimeHalf = true}, 1815},
               {50, 10, 1, {true, true}, 0},
               {5, 3, 0.5f, {.IsTimeHalf = true}, 52},
               {11, 1, 1.5f, {}, 195},
               {12, 1, 1.5f, {}, 210},
               {101, 1, 1, {}, 685}};
    // The names are bound by the order of the fields, so a field added to the struct needs its
    // place here too.
    for (const auto& [level, damage, rate, campaigns, seconds] : cases)
        EXPECT_EQ(RepairSwordStatus::EstimateSeconds(level, damage, rate, campaigns), seconds) << "level " << level;
}

TEST_F(RepairJourney, EndsRepairsByTimeByBillAndAcrossARestart)
{
    begin({.at = MorvekScene::Repair, .language = "en"});
    see("Slots");
    tap("Slot3/OpenGO");
    tap("Candidates/SelectButton");
    see("Chosen");
    // The text has the form 00:00:00, so its first two characters are the hours that the slot must
    // show once the repair has started.
    const std::string estimate = stage.Read("RepairTimeText");
    tap("StartButton");
    waitFor("Slot3/BillButton");
    EXPECT_EQ(stage.Read("Slot3/HourText"), estimate.substr(0, 2));
    EXPECT_TRUE(hasNotice(13));

    tap("Slot3/BillButton");
    tap("ConfirmButton");
    // The request comes first and the animation after it, so the pause for the picture is counted
    // from here.
    ASSERT_TRUE(stage.Until([this] { return server().CountOf("/repair/fast") == 1 && isOpen(); }));
    stage.Pass(0.45);
    see("Finishing");
    waitFor("Slot3/Unused");
    EXPECT_FALSE(hasNotice(13));
    EXPECT_EQ(stage.Read("HelpBillAmountText"), "19");

    // Long enough for slot 1 and too short for slot 2, which must still offer its bill.
    passTime(46min);
    waitFor("Slot1/Unused");
    EXPECT_TRUE(stage.CanSee("Slot2/BillButton"));

    restart();
    passTime(3h);
    goTo(MorvekScene::Repair);
    waitFor("Slot2/Unused");
    // Slots 1 and 2 ended by time, the second of them while the game was away from this scene.
    // Slot 3 went through /repair/fast and doesn't count here.
    EXPECT_EQ(server().CountOf("/repair/complete"), 2);
    expectSameAsServer();
}

// While the campaign runs, a repair takes no time: the slot is free at once, with no notice and no
// bill spent.
TEST_F(RepairJourney, TellsOfACampaignThatEndsWhileTheScreenIsOpen)
{
    begin({.at = MorvekScene::Repair,
           .changes = "now 2027-01-01 23:50:00\nset Profile {\"repair_slots\": 3}",
           .language = "zhtw"});
    see("Locked");
    tap("Slot3/OpenGO");
    tap("Candidates/SelectButton");
    EXPECT_EQ(stage.Read("RepairTimeText"), "00:00:00");
    tap("StartButton");
    waitFor("Slot3/Unused");
    EXPECT_FALSE(hasNotice(13));
    EXPECT_EQ(stage.Read("HelpBillAmountText"), "20");

    // Moves the clock from 23:50 to ten past midnight with the screen still open. The start is
    // then answered with a message, and the next estimate is no longer zero.
    passTime(20min);
    tap("Slot3/OpenGO");
    tap("Candidates/SelectButton");
    tap("StartButton");
    waitFor("SingleButton");
    see("Ended");
    tap("SingleButton");
    tap("Slot3/OpenGO");
    tap("Candidates/SelectButton");
    EXPECT_NE(stage.Read("RepairTimeText"), "00:00:00");
}

TEST_F(RepairJourney, AWoundedSwordIsListedOnceHeIsNoLongerBurntOut)
{
    // The begin of CastleJourney is called without a starting player, so the recruit has to go
    // through that of PlayerJourney.
    PlayerJourney::begin("recruit",
                         {.at = MorvekScene::Repair,
                          .changes = "set Profile {\"tutorial\": 14}\nchange 85 hp=60 burnout=1h",
                          .language = "en"});
    tap("Slot1/OpenGO");
    EXPECT_TRUE(stage.CanSee("OtRepairListTextGO"));
    see("Nobody");
    // One second past the end of the burnout. The list has to change by itself within two frames,
    // without being opened again.
    passTime(1h + 1s);
    stage.Frame(2);
    EXPECT_FALSE(stage.CanSee("OtRepairListTextGO"));
    EXPECT_TRUE(stage.CanSee("Candidates/SelectButton"));
}

TEST_F(RepairJourney, TeachesWaitingAndHelpBills)
{
    PlayerJourney::begin("recruit",
                         {.at = MorvekScene::Repair,
                          .changes = "set Profile {\"tutorial\": 7}\nchange 85 hp=60\nsword 1 party=1 hp=70",
                          .language = "ja"});
    pressHole();
    pressHole();
    stage.Pass(0.5);
    see("Start");
    pressHole();
    ASSERT_TRUE(stage.Until([] { return PlayerData::Current().tutorial == 8; }));

    passTime(1h); // it waits for the lesson all the same
    stage.Pass(1.5);
    see("Bill");
    pressHole();
    pressHole();
    readFox();
    EXPECT_EQ(PlayerData::Current().tutorial, 9);
    for (int press = 0; press < 4; ++press)
        pressHole();
    readFox();
    ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::Produce); }));
    EXPECT_EQ(PlayerData::Current().tutorial, 10);
    // An hour has passed, yet the repair wasn't completed by time: the bill of the lesson ended
    // it.
    EXPECT_EQ(server().CountOf("/repair/complete"), 0);
    // The bills must agree on both sides, and on the server each sword must be back at its full
    // hp.
    onServer([](LocalServer::Player& player) {
        EXPECT_EQ(LocalServer::CountItem(player, 8), UserItemDataManager::GetItemNum(8));
        for (const auto& [serialId, sword] : player.Get<LocalServer::Army>().swords)
            EXPECT_EQ(sword.hp, LocalServer::StatsOf(sword).hp);
    });
}

}

}
