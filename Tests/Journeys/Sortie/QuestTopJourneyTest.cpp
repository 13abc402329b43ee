/*
 * Plays through the screen where a player picks an era, a map and a party, and checks both what is
 * on show and what the local server has recorded. A test opens the scene with a named player and
 * optional changes to that player, then works the controls by name while stage time is passed by
 * hand. Changes made later go to the server's player first, and the scene is entered again so that
 * the client takes them up. Request counts tell whether a step asked the server or made do with
 * what the client already held.
 */
#include "Engine/UI/Controls/Button.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/MorvekEvents.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Scripts/Scenes/QuestTop/Start/SortieWarnings.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Eras.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Tests/Journeys/PlayerJourney.h"

namespace Morvek {

using LocalServer::SortieKind;

class QuestTopJourney : public PlayerJourney {
protected:
    // Ends in a line break so that further changes can be appended to it directly.
    static constexpr const char* UNGUIDED = "set Guides {\"has_seen_all\": false}\n";

    // Without arguments the veteran starts at the list of past eras with no map chosen; with onMap
    // the choice of era and map is already made.
    void open(const std::string& inPlayer, std::string inChanges = {}, std::string inLanguage = "en",
              Shared<QuestTopArguments> inArguments = {})
    {
        begin(inPlayer,
              {.at = MorvekScene::QuestTop, .arguments = inArguments, .changes = inChanges, .language = inLanguage});
    }

    // Names the era and the map up front, so that a test can go straight to FieldOpenPartyButton.
    static Shared<QuestTopArguments> onMap(int inEpisodeId, int inFieldId, SallyType inType = SallyType::Normal)
    {
        return Make<QuestTopArguments>(inType, inEpisodeId, inFieldId, true);
    }

    // Gives the screen 0.4 to react after the press. Where the moment right after a press matters,
    // as in the double tap checks, the tests call press alone, since this wait would hide it.
    void tap(std::string_view inName)
    {
        press(inName);
        stage.Pass(0.4);
    }

    // Steps back through the scene's history instead of pressing a control, with the same wait as
    // tap.
    void back()
    {
        MorvekHistoryManager::Back(MorvekScene::QuestTop);
        stage.Pass(0.4);
    }

    void reach(MorvekScene inScene)
    {
        ASSERT_TRUE(stage.Until([=] { return isAt(inScene); }));
    }

    // The first wait repeats AbortAdv until it reports that it took hold, the second until it no
    // longer does. Without the second, two calls in a row could both count the same story.
    void skipStory()
    {
        ASSERT_TRUE(stage.Until([] { return AdvManager::AbortAdv(); }));
        ASSERT_TRUE(stage.Until([] { return !AdvManager::AbortAdv(); }));
    }

    // Reads the server's record anew at each call and returns a copy, so it shows what was booked
    // and not what the client believes.
    LocalServer::Sortie sortie()
    {
        return ask([](LocalServer::Player& player) { return player.Get<LocalServer::Sortie>(); });
    }

    // The server has filled them up for today by now, so that they stay empty.
    void reopenWithoutLanterns(int inKoban, int inItems)
    {
        // The server's stock is set before the scene is entered again, because a change made here
        // does not reach a screen that is already open.
        onServer([=](LocalServer::Player& player) {
            auto& inventory = player.Get<LocalServer::Inventory>();
            inventory.lanterns = 0;
            inventory.money = inKoban;
            inventory.items.Set(6001, inItems);
        });
        // The arguments name a parallel past map, so the caller lands where lanterns are needed
        // and the party button is at hand.
        goTo(MorvekScene::QuestTop, onMap(1, 1, SallyType::ParallelPast));
        stage.Pass(0.6);
    }
};

// Repeats the same walk for each language given below; GetParam is the language code.
class QuestTopLanguageJourney : public QuestTopJourney, public testing::WithParamInterface<const char*> { };

// Walks through both tabs, era to map to party, opens the lists of what a map gives, and then goes
// back the whole way.
TEST_P(QuestTopLanguageJourney, ShowsErasMapsAndWhatTheyGive)
{
    open("veteran", R"(set Eras {"leaders_slain": {"101": 9}, "opened_scenes": [1]})", GetParam());
    stage.Pass(0.4);
    waitFor("PastEras");
    press("EpisodeDecideButton"); // of the first, while none was chosen yet
    EXPECT_FALSE(stage.CanTap("FieldOpenPartyButton")) << "a double tap chooses no map";
    waitFor("PastMaps");
    EXPECT_TRUE(stage.CanSee("Map1/PowerfulIconImage"));
    EXPECT_FALSE(stage.CanSee("Map2/PowerfulIconImage"));

    tap("AvailableSwordButton");
    waitFor("AvailableSwordsPopup");
    tap("OnlyNotOwnedToggle");
    EXPECT_TRUE(stage.CanSee("AvailableSwordsPopup/Message")); // the veteran has them all
    tap("AvailableSwordsPopup/CloseButton");

    // The second visit has to do with what the first one fetched: two openings, but /sally/memory
    // is counted once after the loop.
    for (int visit = 0; visit < 2; ++visit) {
        tap("AvailableRecollectionButton");
        waitFor("AvailableRecollectionPopup");
        tap("UncollectedToggle");
        EXPECT_TRUE(stage.CanSee("WarningMessage"));
        EXPECT_FALSE(stage.CanSee("EmptyNote")); // which would cover it
        tap("AvailableRecollectionPopup/CloseButton");
    }
    EXPECT_EQ(server().CountOf("/sally/memory"), 1);

    back();
    tap("ParallelPastTab");
    waitFor("ParallelEras");
    tap("EpisodeDecideButton");
    waitFor("ParallelMaps");
    // The parallel maps have ArtifactPieceButton to offer instead.
    EXPECT_FALSE(stage.CanSee("AvailableSwordButton"));
    tap("ArtifactPieceButton");
    waitFor("AvailableArtifactPiecePopup");
    tap("OnlyNotOwnedToggle");
    EXPECT_TRUE(stage.CanSee("AvailableArtifactPiecePopup/Message"));
    tap("AvailableArtifactPiecePopup/CloseButton");
    // A plain press, so that the next line looks at the start button before any time has passed.
    press("FieldOpenPartyButton");
    EXPECT_FALSE(stage.CanTap("StartButton/Button")) << "a double tap sets nobody out";
    waitFor("StartButton");
    tap("StartButton/Button");
    waitFor("StartQuestConfirmLanternPopup");
    tap("StartQuestConfirmLanternPopup/CloseButton");

    // Undoes one step at a time: from the party to the maps, from the maps to the eras, and from
    // there to the other tab, as the change of tab is a step of its own.
    for (const char* const shown : {"ParallelMaps", "ParallelEras", "PastEras"}) {
        back();
        waitFor(shown);
    }
}

INSTANTIATE_TEST_SUITE_P(In, QuestTopLanguageJourney, testing::Values("ja", "en", "zhtw"));

TEST_F(QuestTopJourney, EraMapAndPartyLeadToTheQuestMap)
{
    open("veteran");
    // The veteran's progress ends in the seventh era at its first map: slot 7 opens but slot 8
    // does not, and inside slot 7 the second map is still shut.
    EXPECT_FALSE(canPress("PastEras/Slot8/Era"));
    tap("PastEras/Slot7/Era");
    tap("EpisodeDecideButton");
    waitFor("PastMaps");
    EXPECT_FALSE(canPress("PastMaps/Map2/Button"));
    back();
    tap("PastEras/Slot2/Era");
    tap("EpisodeDecideButton");
    tap("PastMaps/Map3/Button");
    tap("FieldOpenPartyButton");
    EXPECT_EQ(stage.Read("Fatigue/Value"), "-14");
    EXPECT_TRUE(stage.CanSee("Fatigue/ArrowImage")) << "worse than none";

    press("StartButton/Button");
    // The limit of 0.7 is part of the check: the animation has to begin soon after the press, not
    // merely at some time.
    ASSERT_TRUE(stage.Until([this] { return stage.CanSee("QuestStartAnimation"); }, 0.7))
        << "the button's sound is short";
    stage.Pass(0.8);
    see("March");
    reach(MorvekScene::QuestMap);
    // Slot 2 and Map3 were tapped, so the server has to hold era 2 and field 3; a mix-up of slots
    // or a choice left over from slot 7 would show here.
    EXPECT_EQ(std::tuple(sortie().kind, sortie().episode_id, sortie().field_id), std::tuple(SortieKind::Normal, 2, 3));
}

// Party 4 gets a plain warning with no way on, party 3 gets two questions in a row.
TEST_F(QuestTopJourney, TheWoundedAreAskedAboutTwiceAndAPartyThatIsAwayIsToldSo)
{
    open("veteran", {}, "en", onMap(1, 1));
    tap("FieldOpenPartyButton");
    tap("PartyTab4");
    tap("StartButton/Button");
    waitFor("PartyWarningPopup");
    // The warning has to be gone before another tab can be tapped.
    stage.Await(PopupManager::Instance()->CloseAll({}));

    tap("PartyTab3");
    tap("StartButton/Button");
    waitFor("CommonPopup");
    // Yes to the first question and No to the second: a single refusal is enough to stop the
    // request, hence the count of 0.
    tap("CommonPopup/YesButton");
    tap("CommonPopup/NoButton");
    EXPECT_EQ(server().CountOf("/sally/sally"), 0);

    // The earlier Yes isn't remembered, so both questions come again.
    tap("StartButton/Button");
    tap("CommonPopup/YesButton");
    tap("CommonPopup/YesButton");
    reach(MorvekScene::QuestMap);
    EXPECT_EQ(sortie().party_no, 3);
}

// Calls GetSortieWarnings directly instead of going through the screen, so that the order of the
// dialogs and the number of their lines can be compared.
TEST_F(QuestTopJourney, BurnoutIsAskedAboutBeforeWoundsAndASeriesOfBattlesLooksAtAllPartiesAtHome)
{
    open("veteran");
    // Takes a place counted from 0 and changes the leader in the client's own data; the server
    // knows nothing of it.
    const auto burnOut = [](int partyId) {
        const auto leader =
            PlayerData::Current().SwordPartyData->GetSwordsInPartyByPartyId(PartyPlace(partyId), true).front();
        leader->BurnoutStatus = SwordData::BURNOUT_STATUS_BURNOUT;
        // Far enough ahead that the burnout can't end while the test runs.
        leader->BurnoutRecoveryAt = "2099-01-01 00:00:00";
        return leader;
    };
    // Reduces the dialogs to title and number of lines, in their order. A null event stands for an
    // ordinary sortie.
    const auto linesOfDialogs = [](int partyId, const EventMaster* event) {
        std::vector<std::pair<std::string, size_t>> dialogs;
        for (const CommonPopupData& dialog : GetSortieWarnings(PartyPlace(partyId), event))
            dialogs.emplace_back(dialog.TitleText(), dialog.ContentDataList().size());
        return dialogs;
    };
    using Dialogs = std::vector<std::pair<std::string, size_t>>;
    const EventMaster series {.Type = EventConst::RENTAISEN_TYPE, .DeathFlag = 0};

    // This leader is burnt out but under repair, so even the series, which looks beyond the party
    // that sets out, has nothing to ask about.
    burnOut(1)->SwordStatus = SwordData::SwordStatusEnum::Repair;
    EXPECT_EQ(linesOfDialogs(0, &series), Dialogs());
    // Now place 2 has a burnt out leader who is not under repair. Party 0 on an ordinary sortie
    // still gets no question, while in a series it gets one on his account.
    burnOut(2);
    EXPECT_EQ(linesOfDialogs(0, nullptr), Dialogs());
    EXPECT_EQ(linesOfDialogs(0, &series), (Dialogs {{"Take Care", 2}}));
    // Sent out itself, this party is asked about burnout first and then twice about wounds. In a
    // series the two dialogs about wounds have one line instead of two.
    EXPECT_EQ(linesOfDialogs(2, nullptr), (Dialogs {{"Take Care", 2}, {"Badly Hurt", 2}, {"Badly Hurt", 2}}));
    EXPECT_EQ(linesOfDialogs(2, &series), (Dialogs {{"Take Care", 2}, {"Badly Hurt", 1}, {"Badly Hurt", 1}}));
}

// Koban and resources leave the count at the one request made on opening; a sword raises it to 2.
TEST_F(QuestTopJourney, OnlyItemsOfUseForASortieAskTheServerAgain)
{
    open("newcomer");
    MorvekEvents::NotifyItemReceived(ItemTypeFlag::Money | ItemTypeFlag::Resource);
    stage.Pass(0.2);
    EXPECT_EQ(server().CountOf("/sally"), 1);
    MorvekEvents::NotifyItemReceived(ItemTypeFlag::Sword);
    // Waits for the screen as well as for the count, so that the next tap doesn't come while the
    // answer is still being taken in.
    ASSERT_TRUE(stage.Until([this] { return server().CountOf("/sally") == 2 && isOpen(); }));

    tap("ParallelPastTab");
    // The tab is still shut to a newcomer: a popup says so and the past eras stay where they are.
    waitFor("CommonPopup");
    EXPECT_TRUE(stage.CanSee("PastEras"));
}

TEST_F(QuestTopJourney, WhoComesForAnEventThatIsOverSeesTheEras)
{
    open("veteran", {}, "en", Make<QuestTopArguments>(SallyType::Event));
    waitFor("PastEras");
    EXPECT_TRUE(canPress("EpisodeDecideButton"));
}

// Goes from too little koban, through an offer declined and one bought, to a sortie on the lantern
// just bought.
TEST_F(QuestTopJourney, LanternsAreBoughtWithKoban)
{
    open("veteran");
    // With 499 koban the refill button brings a plain popup, not the choice of offers.
    reopenWithoutLanterns(499, 0);
    tap("RefillButton");
    waitFor("CommonPopup");
    stage.Await(PopupManager::Instance()->CloseAll({}));

    reopenWithoutLanterns(1000, 0);
    tap("FieldOpenPartyButton");
    tap("StartButton/Button");
    waitFor("ShortageLanternPopup");
    tap("ChargeButton");
    waitFor("ChargeLanternSelectPopup");
    // 1000 koban reach for the second offer but not for the third.
    EXPECT_FALSE(canPress("Offer3/SelectButton"));
    tap("Offer1/SelectButton");
    // Declining leads back to the offers and costs nothing: the second offer can still be bought
    // afterwards, and it takes the 1000 down to exactly 0.
    tap("ChargeLanternConfirmPopup/NoButton");
    tap("Offer2/SelectButton");
    waitFor("ChargeLanternConfirmPopup");
    tap("ChargeLanternConfirmPopup/YesButton");
    waitFor("CommonPopup");
    EXPECT_EQ(PlayerData::Current().money, 0);
    stage.Await(PopupManager::Instance()->CloseAll({}));

    tap("StartButton/Button");
    tap("DecisionButton");
    reach(MorvekScene::QuestMap);
    // 100 is the plain rate; with the item it is 200, as the test of the item shows.
    EXPECT_EQ(std::pair(sortie().kind, sortie().exp_rate), std::pair(SortieKind::ParallelPast, 100));
}

TEST_F(QuestTopJourney, KobanFromTheGiftBoxBuyLanternsAtOnce)
{
    open("veteran");
    onServer([](LocalServer::Player& player) {
        // Emptied first, so that receiving everything brings just the 1000 koban.
        player.Get<LocalServer::GiftBox>() = {};
        SendGift(player, {ItemType::MONEY, 0, 1000}, "");
    });
    reopenWithoutLanterns(0, 0);
    press("MorvekHeader/MenuButton");
    press("ReceiveBoxEntry");
    press("WaitingPage/ReceiveAllButton");
    press("ReceivedItemPopup/ReturnButton");
    // A popup has to be gone before the one beneath it can be pressed, so each closing is waited
    // for.
    waitUntilGone("ReceivedItemPopup");
    press("ReceiveBoxPopup/CloseButton");
    waitUntilGone("ReceiveBoxPopup");
    press("GlobalMenuPopup/CloseButton");
    waitUntilGone("GlobalMenuPopup");
    // The scene isn't entered again after the gift, so the client must have counted the koban
    // itself for the offers to appear.
    press("RefillButton");
    waitFor("ChargeLanternSelectPopup");
}

// Without lanterns the sortie can't be decided on until the item is ticked. Ticking raises the
// rate shown from 1 to 2, and giving up, at either popup, has to bring it back to 1.
TEST_F(QuestTopJourney, TheItemStandsForALanternAndShowsItsRate)
{
    open("veteran");
    reopenWithoutLanterns(0, 2);
    tap("FieldOpenPartyButton");
    tap("StartButton/Button");
    waitFor("DecisionButton");
    EXPECT_FALSE(canPress("DecisionButton"));
    tap("UseToggle");
    see("Ticked");
    EXPECT_EQ(stage.Read("Experience/Value"), "2");
    EXPECT_TRUE(stage.CanSee("Experience/ArrowImage"));
    tap("StartQuestConfirmLanternPopup/CloseButton");
    EXPECT_EQ(stage.Read("Experience/Value"), "1");
    EXPECT_FALSE(stage.CanSee("Experience/ArrowImage"));

    tap("PartyTab3");
    tap("StartButton/Button");
    tap("UseToggle");
    tap("DecisionButton");
    tap("CommonPopup/NoButton"); // to the wounded
    EXPECT_EQ(stage.Read("Experience/Value"), "1");

    tap("PartyTab1");
    tap("StartButton/Button");
    tap("UseToggle");
    tap("DecisionButton");
    reach(MorvekScene::QuestMap);
    EXPECT_EQ(sortie().exp_rate, 200);
}

TEST_F(QuestTopJourney, TheFoxLeadsToTheFirstSortieWithoutARequest)
{
    open("newcomer", R"(set Profile {"tutorial": 6})");
    readFox();
    // Each press goes through the hole that the fox leaves open, and three of them lead to the
    // map.
    for (int step = 0; step < 3; ++step)
        pressHole();
    reach(MorvekScene::QuestMap);
    EXPECT_EQ(server().CountOf("/sally/sally"), 0);
    // As no sortie was asked for, the era and the map have to come from the client's own data.
    EXPECT_EQ(std::pair(PlayerData::Current().SelectEpisodeId, PlayerData::Current().SelectFieldId), std::pair(1, 1));
}

TEST_F(QuestTopJourney, TheFoxAsksANewcomerOnceToTakeEverybodyAlong)
{
    open("newcomer", "cleared 1 1\nsword 45", "en", onMap(1, 2));
    readFox();
    // The server has to note that he has spoken, or he would say it again next time.
    ASSERT_TRUE(stage.Until([this] { return server().CountOf("/guide/record") == 1 && isOpen(); }));
    // Time for him to turn up again, without which the next check would prove little.
    stage.Pass(1);
    EXPECT_FALSE(stage.CanSee("MessageFox")) << "he says it once";
}

TEST_F(QuestTopJourney, TheFoxShowsTheParallelPastOnceAndThenTheGuidesThatWait)
{
    // Opened on a map, where he has nothing to say; only the step back to the eras brings him out.
    open("newcomer", "cleared 2 4", "en", onMap(1, 1));
    stage.Pass(1);
    ASSERT_FALSE(stage.CanSee("MessageFox")) << "he speaks of the eras";
    back();
    readFox();
    pressHole();
    skipStory();
    ASSERT_TRUE(stage.Until([this] { return server().CountOf("/tutorial/updateparallelpast") == 1; }));

    tap("PastEras/Slot3/Era");
    waitFor("FoxPopupFatigue");
    readFox();
    readFox(); // about this era
    // The count covers the whole visit, including what was recorded before the third era was
    // chosen.
    EXPECT_TRUE(stage.Until([this] { return server().CountOf("/guide/record") == 3 && isOpen(); }));
}

TEST_F(QuestTopJourney, TheFirstPiecesLeadToTheMenu)
{
    // The veteran is made to count as not yet guided, so that the fox still has something to tell.
    open("veteran", std::string(UNGUIDED) + R"(set Eras {"cleared_parallel_maps": [101]})", "en",
         Make<QuestTopArguments>(SallyType::ParallelPast, std::nullopt, std::nullopt, false, true));
    readFox();
    waitFor("TutorialHole");
    EXPECT_TRUE(stage.CanSee("ArtifactEntry"));
}

TEST_F(QuestTopJourney, TheOpeningStoryEndsInTheHelpAndTheLastOneAtHome)
{
    // With no scene marked as seen, the opening story plays as soon as the tab is tapped.
    open("veteran", R"(set SeenScenes {"ids": []})");
    tap("ParallelPastTab");
    skipStory();
    ASSERT_TRUE(stage.Until([this] { return server().CountOf("/tutorial/updateparallelpast") == 1; }));
    waitFor("OrientationPopup");
    stage.Await(PopupManager::Instance()->CloseAll({}));

    onServer([](LocalServer::Player& player) {
        // Set on the server while the scene is open, so it takes the new entry below to have any
        // effect.
        player.Get<LocalServer::Eras>().cleared_parallel_maps = {101, 102, 103, 104};
    });
    goTo(MorvekScene::QuestTop, Make<QuestTopArguments>(SallyType::ParallelPast));
    // Two stories follow one another here, and each needs a skip of its own.
    skipStory();
    skipStory();
    waitFor("CommonPopup");
    tap("CommonPopup/YesButton");
    reach(MorvekScene::Home);
}

}
