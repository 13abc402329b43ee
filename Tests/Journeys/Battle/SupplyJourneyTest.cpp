/*
 * Feeds, heals and trains swords through the supply popup and checks the outcome in the client's
 * store, often against the server's data as well. A test enters the party screen with a prepared
 * player, then reaches the popup by tapping or, through open, with a chosen party and tab. Closing
 * the popup after a change raises an event that open counts in m_changes.
 */
#include "Engine/UI/Text.h"
#include "Scripts/Common/Supply/SupplyPopup.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Parties.h"
#include "Tests/Journeys/Sortie/SortieJourney.h"

namespace Morvek {

// Only the parameterized test reads GetParam, as its language. The others share the fixture and
// run in English by default, which their checks of texts rely on.
class SupplyJourney : public SortieJourney, public testing::WithParamInterface<const char*> {
protected:
    using Tab = SupplyPopupArguments::Tab;
    using Start = SupplyPopupArguments::StartSupplyType;

    void enter(const std::string& inPlayer, std::string inChanges = {}, std::string inLanguage = "en")
    {
        begin(inPlayer, {.at = MorvekScene::Party, .changes = std::move(inChanges), .language = std::move(inLanguage)});
        waitFor("SupplyView");
    }

    // The party index counts from 0 while the server's party numbers count from 1, so open(2, ...)
    // shows the party that GetParty(player, 3) changes.
    void open(int inPartyIndex, Tab inTab, Start inStart)
    {
        const auto arguments = Make<SupplyPopupArguments>();
        arguments->CurrentPartyId = PartyPlace(inPartyIndex);
        arguments->TabType = inTab;
        arguments->StartType = inStart;
        stage.Await(PopupManager::Instance()
                        ->Create(PopupInfoConstants::Supply::SUPPLY_MAIN, arguments, CancellationToken())
                        .AsTask());
        SupplyPopup& popup = *stage.Find("SupplyPopup").GetComponent<SupplyPopup>();
        popup.OnSupplyCloseWithChangeObservable().Subscribe(popup, [this](const Unit&) { ++m_changes; });
    }

    // Asks the store anew on each call, so a check after feeding sees the present state. A slot
    // that is not there throws.
    static Shared<SwordBaseData> member(int inPartyIndex, size_t inSlot)
    {
        return CurrentSortie::Store().GetSwordsInPartyByPartyId(PartyPlace(inPartyIndex), false).at(inSlot);
    }

    // The first row's button is the one that a name finds.
    void feedCandies(int inCount)
    {
        tap("SupplyPopup/SingleButton");
        // The slider starts at one, so three candies take two taps on plus.
        for (int more = 1; more < inCount; ++more)
            tap("MorvekSlider/PlusButton");
        see("HowMany");
        tap("SupplyKonpeitouPopup/UseButton");
        // Returns while the count is still running, so a caller can picture it, skip it or close
        // the popup in the middle.
        waitFor("KonpeitouSkipButton");
    }

    // Only popups made by open are counted, not those reached by tapping.
    int m_changes = 0;
};

TEST_P(SupplyJourney, ThePartyScreenFeedsOneSwordThenAllThenGivesCandy)
{
    enter("veteran", "change 86 fatigue=12\nchange 54 fatigue=30", GetParam());
    tap("SupplyView");
    waitFor("SupplyPopup/SingleButton");
    see("OneSword");
    EXPECT_EQ(server().CountOf("/supply"), 0);
    tap("SupplyPopup/SingleButton");
    waitFor("SupplyPopup/PartyTab");
    // A meal brings the sword to 70, and the button then refuses another. In the party's turn
    // below, the sword in slot 5 reads 100, so feeding everybody does not pull a rested one down
    // to 70.
    EXPECT_EQ(member(0, 0)->Fatigue, 70);
    EXPECT_FALSE(canPress("SupplyPopup/SingleButton"));

    tap("SupplyPopup/PartyTab");
    see("Party");
    tap("FatiguePartyButton");
    waitFor("KonpeitouTab");
    EXPECT_EQ(member(0, 1)->Fatigue, 70);
    EXPECT_EQ(member(0, 5)->Fatigue, 100);
    EXPECT_FALSE(canPress("FatiguePartyButton"));

    tap("KonpeitouTab");
    feedCandies(3);
    stage.Pass(0.6);
    see("Counting");
    EXPECT_FALSE(canPress("SupplyPopup/SingleButton"));
    // The button comes back when the count is over. Waiting for it keeps the comparison with the
    // server out of the running animation.
    ASSERT_TRUE(stage.Until([this] { return canPress("SupplyPopup/SingleButton"); }));
    EXPECT_EQ(UserItemDataManager::GetItemNum(1000), 17);
    expectSameAsServer();
}

INSTANTIATE_TEST_SUITE_P(In, SupplyJourney, testing::Values("ja", "en", "zhtw"),
                         [](const auto& info) { return info.param; });

TEST_F(SupplyJourney, AtHomeWhatHasRunOutComesLast)
{
    // Item 37 is emptied so that its row has to sink. The name that is read comes from the first
    // row, which must be one still in stock.
    enter("veteran", "item 37 count=0");
    tap("SupplyView");
    see("Supplies");
    EXPECT_EQ(stage.Read("SupplyItemRow/NameText"), "Toasted Rice Cake");
}

TEST_F(SupplyJourney, CandyFromTheBubbleStopsAtTheNextFormAndBringsIt)
{
    // Starts two levels below the limit with far more candy than that takes. Even with the slider
    // dragged to its end, the level offered must be 20.
    enter("newcomer", "change 85 level=18\nitem 1000 count=99\nset Guides {\"has_seen_all\": true}");
    const int oldForm = member(0, 0)->SwordId;
    stage.Find("SpeechBubbleButton").GetComponent<Button>()->Click(); // a tap reaches it through the drag slot
    tap("LevelButton");
    tap("SupplyPopup/SingleButton");
    waitFor("MorvekSlider/Handle");
    stage.Drag("MorvekSlider/Handle", {600, 0});
    see("AtTheLimit");
    EXPECT_EQ(stage.Read("AfterLevelText"), "20");
    EXPECT_TRUE(stage.Read("SupplyKonpeitouPopup/WarningText").contains("next form"));
    tap("SupplyKonpeitouPopup/UseButton");
    tap("KonpeitouSkipButton");
    EXPECT_EQ(stage.Read("KonpeitouSwordLevelText"), "18") << "the running level's count goes on";
    stage.Pass(2.5);
    EXPECT_EQ(stage.Read("KonpeitouSwordLevelText"), "20") << "the next one's is left out";
    tapUntilSeen("RankUpAnimation");
    // Both are needed: the new id shows that the data has changed, and isOpen that the screen can
    // be used again.
    tapUntil([&] { return member(0, 0)->SwordId != oldForm && isOpen(); });
    see("NewForm");
    expectSameAsServer();
}

TEST_F(SupplyJourney, ClosingDuringTheCountKeepsTheNewLevel)
{
    enter("newcomer", "item 1000 count=5");
    open(0, Tab::Konpeitou, Start::FatigueAndKonpeitou);
    feedCandies(2);
    // Closed while the levels are still being counted. The level above 2 and the single change
    // show that the outcome does not depend on watching to the end.
    stage.Await(PopupManager::Instance()->CloseAll({}));
    stage.Pass(3);
    EXPECT_GT(member(0, 0)->Level, 2);
    EXPECT_EQ(m_changes, 1);
    expectSameAsServer();
}

TEST_F(SupplyJourney, ABurntOutSwordKeepsFoodFromItsPartyAndOnlySaltsHelpIt)
{
    enter("veteran", "change 51 burnout=3h");
    open(2, Tab::Fatigue, Start::FatigueOnly);
    tap("SupplyPopup/PartyTab");
    waitFor("PartyWarningPopup");
    see("Warning");
    EXPECT_FALSE(canPress("FatiguePartyButton"));
    stage.Await(stage.Find("PartyWarningPopup").GetComponent<AbstractPopup>()->Close({}));

    tap("SupplyPopup/SingleTab");
    EXPECT_FALSE(canPress("SupplyPopup/SingleButton"));
    stage.Drag("SupplyPopup/Scrollview", {0, 200}, 0.6);
    stage.Pass(1);
    // The rows have the same object names, so the right one is found by the text it shows. The
    // click goes straight to its button, wherever the scrolling has left it.
    for (const ItemIconHorizontal* row : stage.Find("SupplyPopup").GetComponentsInChildren<ItemIconHorizontal>()) {
        if (row->GetGameObject().FindDeep("NameText")->GetComponent<Text>()->GetText() == "Smelling Salts")
            row->GetGameObject().FindDeep("Button")->GetComponent<Button>()->Click();
    }
    see("Salts");
    tap("SupplyPopup/SingleButton");
    waitFor("SupplyPopup/CloseButton");
    EXPECT_EQ(server().CountOf("/supply/inject"), 1);
    EXPECT_EQ(member(2, 0)->Fatigue, SwordData::FATIGUE_NORMAL);
}

TEST_F(SupplyJourney, SalveRestoresHealthAndSoldiersOnTheRoad)
{
    enter("veteran", "item 22 count=1");
    // The party is sent out and the soldiers are reduced on the server alone.
    onServer([](LocalServer::Player& player) {
        GetParty(player, 3).is_on_sortie = true;
        GetEquipment(player, MembersOf(player, 3).front()->soldiers[0]).soldiers_left = 2;
    });
    // The client's list is emptied, so that it does not go on showing the soldiers as they were
    // before that change.
    CurrentSortie::Store().EquipList.clear();
    open(2, Tab::Recovery, Start::FatigueAndRecovery);
    see("Hurt");
    tap("FatiguePartyButton");
    waitFor("SupplyPopup/CloseButton");
    see("Healed");
    EXPECT_EQ(member(2, 2)->Hp, member(2, 2)->HpMax);
    EXPECT_FALSE(canPress("FatiguePartyButton"));
    tap("SupplyPopup/CloseButton");
    EXPECT_EQ(m_changes, 1);
    expectSameAsServer();

    // Opened again and closed without using anything: the count stays at 1, so a mere look raises
    // no change.
    open(2, Tab::Fatigue, Start::FatigueAndRecovery);
    tap("SupplyPopup/CloseButton");
    EXPECT_EQ(m_changes, 1);
}

TEST_F(SupplyJourney, APartyMayBeLeftWhileItHeals)
{
    enter("veteran", "item 22 count=1");
    onServer([](LocalServer::Player& player) { GetParty(player, 3).is_on_sortie = true; });
    open(2, Tab::Recovery, Start::FatigueAndRecovery);
    tap("FatiguePartyButton");
    // Waits until the request has reached the server, then lets a moment of the healing play, so
    // that leaving falls into the middle of it. The test passes if leave can finish.
    ASSERT_TRUE(stage.Until([this] { return server().CountOf("/supply/repair") == 1; }));
    stage.Pass(0.6);
    leave();
}

}
