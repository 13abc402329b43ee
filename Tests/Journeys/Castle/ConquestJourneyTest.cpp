/*
 * Follows parties out on expeditions and home again, through the screen, the local server and the
 * scheduled notices. Most cases start from the party that is already away, and let its time run
 * out, recall it or bring it back with a pigeon. A finished party stays occupied until its result
 * has been shown, and the tests close that result before they look at what is left. Where progress
 * matters, the server's data is changed first and the client is compared with it at the end.
 */
#include "Scripts/MasterData/MasterTable/Castle/LevelMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Slots/ConquestSituationManager.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/Notifications/LocalNotificationManager.h"
#include "Server/Rules/Experience.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Swords.h"
#include "Tests/Journeys/Castle/CastleJourney.h"

namespace Morvek {

namespace {

using namespace std::chrono_literals;

// The veteran's fourth party is at the second destination, for 25 more minutes.
class ConquestJourney : public CastleJourney {
protected:
    void turnToNextParty()
    {
        stage.Drag("ScrollViewTrans", {-700, 0}, 0.5);
        stage.Pass(1);
    }

    // The popup's tap mark is awaited, not just the popup, so that the picture is taken when the
    // result can be tapped away. The wait is long because the result may have to follow other
    // scenes or requests.
    void seeResult()
    {
        waitToSee("ConquestResultPopup/TapMarkGO", 60);
        see("Result");
    }

    // Taps until the backdrop is gone, since one tap may only lead to the next page of the result.
    void closeResult()
    {
        tapUntil([this] { return !stage.CanSee("ConquestResultPopup/Backdrop"); });
    }
};

TEST_F(ConquestJourney, SendsAFitPartyAndWelcomesBothAtHome)
{
    begin({.at = MorvekScene::Conquest, .language = "en"});
    see("Destinations");
    tap("PartySelectButton");
    tap("StartButton/Button"); // the secretary's party
    waitFor("PartyWarningPopup");
    see("Refused");
    EXPECT_TRUE(stage.CanSee("Reason2"));
    stage.Await(PopupManager::Instance()->CloseAll({}));
    turnToNextParty();
    see("Party");
    tap("StartButton/Button");
    waitFor("Card1/OnConquestGO");
    // The card can already show the party as away while a popup is still closing, so both
    // conditions are awaited before the next taps.
    ASSERT_TRUE(stage.Until([] { return !PopupManager::Instance()->ExistsOpenedPopup() && isOpen(); }));
    // The notice's id is 20 plus the party's number: 22 for the second party, which was reached by
    // one turn from the first. The fourth party has 24.
    EXPECT_TRUE(hasNotice(22));
    EXPECT_FALSE(canPress("PartySelectButton"));
    see("Away");
    tap("Card3/Ground");
    tap("PartySelectButton"); // shows the party that has just set out
    for (const char* button : {"PartyDisbandView", "EquipRemoveView", "SupplyView"})
        EXPECT_FALSE(canPress(button)) << button;
    tap("PartyEditor/BackButton");
    tap("Card1/Ground");

    passTime(2h);
    // The clock has jumped, and the card's text and buttons follow only when frames are run.
    stage.Frame(2);
    EXPECT_FALSE(canPress("RecallButton"));
    EXPECT_EQ(stage.Read("Card1/OnConquestReaminingTimeText"), "00:00:00");
    see("Back");
    // Another destination is free, but the party that is back has not been welcomed yet and so
    // can't set out again.
    tap("Card3/Ground");
    tap("PartySelectButton");
    tap("StartButton/Button");
    waitFor("PartyWarningPopup");
    EXPECT_TRUE(stage.Read("Reason1/WarningText").contains("welcomed"));
    see("NotYetWelcomed");
    stage.Await(PopupManager::Instance()->CloseAll({}));
    int level = 0;
    onServer([&level](LocalServer::Player& player) {
        LocalServer::Profile& profile = player.Get<LocalServer::Profile>();
        level = profile.level;
        // One point short of the next level, so that the expeditions' experience is sure to raise
        // it. This is set on the server, and the restart below lets the client load it.
        profile.exp = LevelMasterTable::GetData(level + 1)->Exp - 1;
    });
    restart();
    goTo(MorvekScene::Home);
    // Two parties are due, the second and the veteran's fourth, whose 25 minutes ended within the
    // two hours. Their results come one after the other.
    for (int party = 0; party < 2; ++party) {
        seeResult();
        closeResult();
    }
    EXPECT_EQ(stage.Read("MorvekHeader/MainLevelText"), std::to_string(level + 1));
    EXPECT_EQ(server().CountOf("/conquest/complete"), 2);
    EXPECT_FALSE(ConquestSituationManager::ExistCompletedParty());
    ASSERT_TRUE(stage.Until(isOpen));
    stage.Pass(1);
    see("Home");
}

TEST_F(ConquestJourney, SendsNobodyWhoLacksAConditionOrAfterANo)
{
    begin({.at = MorvekScene::Conquest, .language = "en"});
    tap("Card3/Ground");
    tap("PartySelectButton");
    turnToNextParty();
    EXPECT_TRUE(stage.CanSee("StartButton/Warning"));
    see("Lacking");
    tap("PartyEditor/BackButton");
    tap("Card1/Ground");
    tap("PartySelectButton");
    EXPECT_FALSE(stage.CanSee("StartButton/Warning"));

    const auto swords = store().GetSwordsInPartyByPartyId(PartyPlace(1), true);
    // Level 0 must bring the warning and level 30 must take it away, with the same members both
    // times.
    for (const int level : {0, 30}) {
        for (const Shared<SwordBaseData>& sword : swords)
            sword->Level = level;
        // The levels were written straight into the shared records, which tells nobody. An update
        // without any content follows, so that the screen looks at them again.
        store().UpdateData(OrderedMap<int, RParty>(), {});
        EXPECT_EQ(stage.CanSee("StartButton/Warning"), level == 0);
    }
    for (const int status : {SwordData::BURNOUT_STATUS_BEFORE, SwordData::BURNOUT_STATUS_BURNOUT}) {
        // The status also serves as the index, so that each of the two states lands on its own
        // member.
        SwordBaseData& sword = *swords.at(size_t(status));
        sword.Fatigue = 0;
        sword.BurnoutStatus = status;
        sword.RecoveredAt = USUAL_NOW;
        sword.BurnoutRecoveryAt = "2026-12-10 18:00:00";
    }
    tap("StartButton/Button");
    tap("YesButton");
    // Time for the second question to open; the No below answers that one, not the first.
    stage.Pass(1);
    tap("NoButton");
    // A request that was sent by mistake would need a moment to arrive, so the count is taken only
    // after a pause.
    stage.Pass(1);
    EXPECT_EQ(server().CountOf("/conquest/start"), 0);
}

TEST_F(ConquestJourney, EndsAtHomeWhileTheGameRuns)
{
    begin({.language = "en"});
    onServer([](LocalServer::Player& player) {
        LocalServer::Profile& profile = player.Get<LocalServer::Profile>();
        profile.exp = LevelMasterTable::GetData(profile.level + 1)->Exp - 1;
    });
    stage.Pass(2);
    // More than the 25 minutes that are left, while the player stays at home and nothing is
    // reloaded.
    passTime(30min);
    seeResult();
    closeResult();
    ASSERT_TRUE(stage.Until(isOpen));
    EXPECT_FALSE(ConquestSituationManager::ExistCompletedParty());
    expectSameAsServer();
    // The level rises on the way, so the client's own sum is compared with the server's instead of
    // with a fixed number.
    onServer([](LocalServer::Player& player) {
        EXPECT_EQ(PlayerData::Current().exp, player.Get<LocalServer::Profile>().exp);
    });
}

TEST_F(ConquestJourney, RecallsAPartyWithNothing)
{
    begin({.at = MorvekScene::Conquest, .language = "zhtw"});
    tap("Card2/Ground");
    tap("RecallButton");
    waitFor("YesButton");
    see("Question");
    tap("YesButton");
    seeResult();
    EXPECT_EQ(stage.Read("ExpBase"), "0");
    closeResult();
    waitFor("Card2/SelectGO");
    EXPECT_TRUE(canPress("PartySelectButton"));
    expectSameAsServer();
}

TEST_F(ConquestJourney, KeepsTheNoticeWhenARecallIsRefused)
{
    begin({.at = MorvekScene::Conquest});
    // Scheduled by hand to have something that could be lost: 1500 seconds are the 25 minutes
    // left, and party 4 gives the id 24 that is checked below.
    LocalNotificationManager::Send(LocalNotificationManager::Category::EXPEDITION, 1500, 4);
    tap("Card2/Ground");
    tap("RecallButton");
    refuse("/conquest/cancel", "YesButton");
    EXPECT_TRUE(hasNotice(24));
}

TEST_F(ConquestJourney, OffersNoRecallOnceTheTimeIsUp)
{
    begin({.at = MorvekScene::Conquest});
    tap("Card2/Ground");
    tap("RecallButton");
    waitFor("YesButton");
    // The time runs out while the question is open. The answer is then a message with a single
    // button, and no recall is sent.
    passTime(30min);
    tap("SingleButton");
    stage.Pass(1);
    EXPECT_EQ(server().CountOf("/conquest/cancel"), 0);
}

TEST_F(ConquestJourney, APigeonBringsThePartyHomeWithNewRanksAndKeepsTheLimitedEra)
{
    begin({.at = MorvekScene::Conquest, .changes = "now 2026-12-26 12:00:00\nitem 21 count=1", .language = "ja"});
    onServer([](LocalServer::Player& player) {
        LocalServer::Sword& leader = *LocalServer::MembersOf(player, 4).front();
        leader.sword_id = 85;
        leader.level = 19;
        // One point short of level 20, so that the leader's growth can be read from the result as
        // 19 before and 20 after.
        leader.exp = LocalServer::ExperienceFor(85, 20) - 1;
        // Comes after the new kind and level, because the full measure of life depends on both.
        LocalServer::Heal(player, leader);
    });
    see("Limited");
    tap("Eras/RightButton");
    tap("Card2/Ground");
    tap("PigeonButton");
    tap("YesButton");
    seeResult();
    tapUntil([this] { return stage.CanSee("StatusUpRow"); });
    stage.Pass(0.5);
    see("Grown");
    for (const auto& [text, level] : {std::pair("Life/Before", 19), std::pair("Life/After", 20)})
        EXPECT_EQ(stage.Read(text), std::to_string(LocalServer::StatsAt(85, level).hp)) << "in his old form";
    closeResult();
    // The limited era is the leftmost. One step to the right was made before the pigeon, this is
    // the next, and two steps back must find the limited era still there.
    tap("Eras/RightButton");
    see("SecondEra");
    tap("Eras/LeftButton");
    tap("Eras/LeftButton");
    EXPECT_TRUE(stage.CanSee("LimitText"));
    EXPECT_EQ(server().CountOf("/party/getwaitpartyinfo"), 1);
    EXPECT_EQ(UserItemDataManager::GetItemNum(21), 0);
    expectSameAsServer();
}

TEST_F(ConquestJourney, APigeonFromALimitedDestinationOpensTheNext)
{
    begin({.at = MorvekScene::Conquest,
           .changes = "now 2026-12-26 12:00:00\nexpedition 2 10001 left=25m\nitem 21 count=1"});
    // The second card stays grey until the first destination is completed, which the pigeon brings
    // about below.
    EXPECT_TRUE(stage.CanSee("Card2/GrayoutGO"));
    tap("PigeonButton");
    tap("YesButton");
    seeResult();
    closeResult();
    ASSERT_TRUE(stage.Until(isOpen));
    EXPECT_TRUE(stage.CanSee("Card1/CompleteIconGO"));
    EXPECT_FALSE(stage.CanSee("Card2/GrayoutGO"));
}

TEST_F(ConquestJourney, APartyIsRecalledFromAnEraThatHasEndedSince)
{
    begin({.at = MorvekScene::Conquest, .changes = "now 2026-12-31 23:30:00\nexpedition 2 10001 left=2h"});
    // From 23:30 to 00:10, so that the era's last day is over, while 1 hour 20 minutes of the
    // party's 2 hours remain and it can still be recalled.
    passTime(40min);
    // Makes the open screen take in new data without being left, now that the era has ended.
    MorvekEvents::NotifyItemReceived(ItemTypeFlag::Sword);
    stage.Pass(1);
    tap("RecallButton");
    tap("YesButton");
    seeResult();
    closeResult();
    waitFor("Card1/SelectGO");
}

}

}
