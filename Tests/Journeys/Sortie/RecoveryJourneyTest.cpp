/*
 * Opens the recovery popup for a party that is out, feeds or heals its members, and compares the
 * client with the server. Most of the work goes through one popup manager that the fixture creates
 * at the first opening and keeps; its callback counts the uses. Changes to the server's player
 * have to be made before the popup opens, as it lists what the server offers at that time.
 */
#include "Engine/Core/Ranges.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Scripts/Earlier/QuestMap/Recovery/SwordRecoverPopupArguments.h"
#include "Scripts/Earlier/QuestMap/Recovery/SwordRecoverPopupItem.h"
#include "Scripts/Earlier/QuestMap/Recovery/SwordRecoverPopupManager.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Records/Trade/ItemApi.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Parties.h"
#include "Tests/Journeys/Sortie/SortieJourney.h"

namespace Morvek {

namespace {

// Another server than ours may have nothing to offer, for a player who has this record.
struct BareShelf {
    bool is_bare = false;

    RECORD(BareShelf, is_bare)
};

// Runs on the server's finished list of items and empties it, but only for a player whose record
// says so; the others keep their reply untouched.
void offerNothing(LocalServer::Call& ioCall, ItemGetListApi& ioReply)
{
    if (ioCall.player.Get<BareShelf>().is_bare)
        ioReply.item = {};
}

// Constructed once for the whole test program, so it is in place for the other tests too. They are
// spared because is_bare starts as false.
const LocalServer::ReplyAddition NOTHING_TO_OFFER {offerNothing};

}

// The popup of the earlier map, opened over the party screen while the party is on its way.
class RecoveryJourney : public SortieJourney, public testing::WithParamInterface<const char*> {
protected:
    // The first feeds the whole party, the second a single member, and the third heals.
    static constexpr int DUMPLINGS = 3, SINGLE_DUMPLING = 37, SALVE = 32;

    // Party 3 is marked as being out only after the start, together with a loss of soldiers for
    // its first member.
    void enter(const std::string& inChanges, const std::string& inLanguage)
    {
        begin("veteran", {.at = MorvekScene::Party, .changes = inChanges, .language = inLanguage});
        onServer([](LocalServer::Player& player) {
            GetParty(player, 3).is_on_sortie = true;
            GetEquipment(player, MembersOf(player, 3).front()->soldiers[0]).soldiers_left = 2;
        });
    }
    void open(std::vector<int> inCures)
    {
        // A second opening in the same test goes through the same manager, and m_uses counts on.
        if (!m_map)
            m_map = &GameObject::Create("Map").AddComponent<SwordRecoverPopupManager>();
        const auto arguments = Make<SwordRecoverPopupArguments>();
        arguments->PartyId = PartyNumber(3);
        arguments->SpecialItemIdList = std::move(inCures);
        arguments->RecoverCallback = [this] { ++m_uses; };
        m_map->Open(arguments, {}).Forget();
        waitFor("PopupCloseBtn");
    }
    std::vector<int> offered()
    {
        std::vector<int> ids;
        for (const SwordRecoverPopupItem* item : items())
            ids.push_back(item->Item().ItemId);
        return ids;
    }
    // The close button is away while the effect plays, so its return marks the end of the use.
    void use(std::string_view inButton)
    {
        tap(inButton);
        waitFor("PopupCloseBtn");
    }
    // Sets the toggle directly, found by item id and not by its place in the list. An id that
    // isn't offered changes nothing.
    void choose(int inItemId)
    {
        for (const SwordRecoverPopupItem* item : items()) {
            if (item->Item().ItemId == inItemId)
                item->SelectToggle->SetOn(true);
        }
        stage.Pass(0.1);
    }
    // Place 2 is the party that the server calls 3. The slot counts from 0 too, so member(2) is
    // Member3 on the screen.
    static Shared<SwordBaseData> member(size_t inSlot)
    {
        return store().GetSwordsInPartyByPartyId(PartyPlace(2), false).at(inSlot);
    }

    Ref<SwordRecoverPopupManager> m_map;
    int m_uses = 0;

private:
    std::vector<SwordRecoverPopupItem*> items()
    {
        return stage.Find("Items").GetComponentsInChildren<SwordRecoverPopupItem>();
    }
};

TEST_P(RecoveryJourney, GivesFoodToOneAndToAllAndSalveToTheParty)
{
    enter("item 3 count=1\nitem 37 count=2\nitem 32 count=1", GetParam());
    open({SALVE});
    choose(SINGLE_DUMPLING);
    see("FoodForOne");
    EXPECT_FALSE(stage.CanSee("SwordRecoverPopup/UseItemBtn"));
    use("Member3/UseBtn");
    EXPECT_EQ(member(2)->Fatigue, 70);
    // One of the two dumplings is left, so it is his fatigue of 70 that shuts the button, not an
    // empty stock.
    EXPECT_FALSE(canPress("Member3/UseBtn"));

    choose(DUMPLINGS);
    EXPECT_TRUE(stage.Read("Member2/FatigueText").contains("→"));
    tap("SwordRecoverPopup/UseItemBtn");
    // The one helping is taken off at once, before the new fatigue is shown.
    EXPECT_EQ(stage.Read("SwordRecoverPopup/ItemAmountBeforeText"), "0") << "while they eat";
    waitFor("SwordRecoverPopup/PopupCloseBtn");
    EXPECT_EQ(stage.Read("Member2/FatigueText"), "70/100");
    EXPECT_EQ(member(1)->Fatigue, 70);
    tap("SwordRecoverPopup/PurchaseBtn");
    waitFor("PurchasePopup/CloseButton");
    see("Buying");
    tap("PurchasePopup/CloseButton");

    choose(SALVE);
    see("Salve");
    tap("SwordRecoverPopup/UseItemBtn");
    see("Healing");
    waitFor("SwordRecoverPopup/PopupCloseBtn");
    EXPECT_EQ(member(2)->Hp, member(2)->HpMax);
    EXPECT_FALSE(canPress("SwordRecoverPopup/UseItemBtn"));
    // One for the single dumpling, one for the party's meal and one for the salve.
    EXPECT_EQ(m_uses, 3);
    tap("SwordRecoverPopup/PopupCloseBtn");
    expectSameAsServer();

    open({SALVE});
    EXPECT_FALSE(Contains(offered(), SALVE)); // it isn't sold on the way
}

using RecoveryJourneyOnce = RecoveryJourney;

// The meal raises his neighbour to 70 but leaves him at 0.
TEST_P(RecoveryJourneyOnce, WhoeverIsBurntOutGetsNoneOfThePartysMeal)
{
    enter("item 3 count=1\nchange 51 burnout=3h", GetParam());
    open({});
    choose(DUMPLINGS);
    see("Exhausted");
    use("SwordRecoverPopup/UseItemBtn");
    EXPECT_EQ(member(0)->Fatigue, 0);
    EXPECT_EQ(member(1)->Fatigue, 70);
    expectSameAsServer();
}

TEST_P(RecoveryJourneyOnce, ThePartyIsFedAtTheRaidsFront)
{
    // Starts at the raid and not through enter, so the same manager has to bring up the raid's own
    // popup.
    begin("watchman",
          {.at = MorvekScene::QuestTopRaid,
           .changes = "set Guides {\"has_seen_all\": true}\nitem 3 count=1",
           .language = GetParam()});
    open({});
    choose(DUMPLINGS);
    see("AtTheFront");
    use("RaidRecoverPopup/UseItemBtn");
    EXPECT_EQ(member(1)->Fatigue, 70);
    expectSameAsServer();
}

TEST_P(RecoveryJourneyOnce, HasNothingToPressWhenThereIsNothingToUse)
{
    enter("", GetParam());
    open({SALVE});
    tap("SwordRecoverPopup/PopupCloseBtn");
    // Set between two openings: the first still finds the usual list, the second gets the empty
    // one.
    onServer([](LocalServer::Player& player) { player.Get<BareShelf>().is_bare = true; });
    open({SALVE});
    see("Nothing");
    EXPECT_FALSE(canPress("Member1/UseBtn"));
    EXPECT_FALSE(stage.CanSee("SwordRecoverPopup/UseItemBtn"));
}

// The alias gives these tests a suite name of their own, so they run in one language while the
// long test above runs in three.
INSTANTIATE_TEST_SUITE_P(In, RecoveryJourneyOnce, testing::Values("en"));
INSTANTIATE_TEST_SUITE_P(In, RecoveryJourney, testing::Values("ja", "en", "zhtw"),
                         [](const auto& info) { return info.param; });

}
