/*
 * Plays sorties of the flower card event by tapping through the client's screens while a local
 * server answers. Nearly every test opens a tab as the same player, sets out through the fixture,
 * and taps on until an object of a certain name can be seen or tapped. Rare situations are not
 * played for but written into the server's records, and where a sortie is to be resumed or given
 * up, a restart follows that write. Two reply additions make the server answer more barely, but
 * just for a player whose BareRoad record is on. Where a test ends at home, it mostly closes by
 * comparing the client with the server.
 */
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Scripts/Events/Koikoi/KoikoiData.h"
#include "Scripts/Events/Koikoi/Map/QuestMapKoikoiNew.h"
#include "Scripts/Events/Koikoi/Result/QuestMapRewardKoikoi.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleSettingClass.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Scenes/QuestMap/Board/MapManager.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardManager.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Server/Battle/BattleRecord.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Tests/Journeys/Events/EventJourney.h"

namespace Morvek {

namespace {

// What another server than ours might send, for a player who has this record: no roads at first, and a victory that
// brings nothing but its card.
struct BareRoad {
    // Off by default, so only a test that sets the record gets the bare replies.
    bool is_on = false;

    // The changes text of openTab goes by these names, as in set BareRoad {"is_on": true}.
    RECORD(BareRoad, is_on)
};

void startBarely(LocalServer::Call& ioCall, SallyEventSallyApi& ioReply)
{
    if (ioCall.player.Get<BareRoad>().is_on)
        ioReply.koikoi->map = {};
}

// Leaves the reply alone unless the record is on. Otherwise the points become 0 and the drop
// reward is replaced by an empty one, so that field is still there but has nothing filled in.
void winBarely(LocalServer::Call& ioCall, LocalServer::BattleRecord& ioReply)
{
    if (!ioCall.player.Get<BareRoad>().is_on)
        return;
    ioReply.koikoi->enemy_point = 0;
    ioReply.result->drop_reward.emplace();
}

// Built at namespace scope and so not tied to one test, which is why both functions look at the
// player's record themselves.
const LocalServer::ReplyAddition BARE_START {startBarely}, BARE_VICTORY {winBarely};

}

// The flower cards, whose player has passes and an item that deals the first card.
class KoikoiJourney : public EventJourney {
protected:
    // Hides the setOut() of the base, hence the qualified call inside. A failed ASSERT_TRUE leaves
    // only this function: the test goes on, but without the difficulty having been set.
    void setOut(bool inIsWithItem, int inDifficulty = 1)
    {
        EventJourney::setOut();
        waitFor("DecisionButton");
        if (inIsWithItem)
            tap("UseToggle");
        see("Confirm");
        tap("DecisionButton");
        // The scene alone is not enough: the tests use data() without a null check once this has
        // returned.
        ASSERT_TRUE(stage.Until([] { return isAt(MorvekScene::QuestMap) && data(); }));
        // Written after the start, so it replaces whatever difficulty the sortie began with and
        // counts for the battles still to come.
        onServer([=](LocalServer::Player& player) { player.Get<LocalServer::Sortie>().difficulty = inDifficulty; });
    }

    // Null as long as no map of this event is up, which is what setOut polls for.
    static KoikoiData* data()
    {
        const auto map = QuestMapScene::Setter<QuestMapKoikoiNew>();
        return map ? map->GetEventData<KoikoiData>() : nullptr;
    }

    // Chooses the first card that lies there, or answers what is asked, until the condition holds.
    void playUntil(const std::function<bool()>& inCondition)
    {
        // A fatal failure in a helper returns from that helper alone, so without this check the
        // loop would go round forever on a screen that never comes.
        while (!HasFatalFailure()) {
            // Whatever is waited for here needs a branch below. The last branch takes for granted
            // that it is the next card.
            tapUntil([&] {
                return inCondition() || stage.CanTap("ContinuePopup/ContinueButton") || stage.CanTap("Cards/NextCard")
                    || stage.CanTap("Finish/Toggle") || stage.CanTap("Place1/SelectCard");
            });
            // The condition goes before any answer. A caller that waits for Finish/Toggle gets the
            // choice still open, although this loop could answer it.
            if (inCondition() || HasFatalFailure())
                return;
            if (stage.CanTap("ContinuePopup/ContinueButton")) {
                tap("ContinuePopup/ContinueButton");
            } else if (stage.CanTap("Finish/Toggle")) {
                // The choice is always answered with going on, so a test that wants to finish has
                // to tap that itself.
                see("Choice");
                tap("Continue/Toggle");
                tap("SelectFrame");
            } else if (stage.CanTap("Place1/SelectCard")) {
                see("LeadersCards");
                // Places count from 1 without gaps. With three cards, Place1 to Place3 are tapped
                // and the missing Place4 ends the loop.
                for (int place = 1; stage.CanTap(Format("Place{}/SelectCard", place)); ++place)
                    tap(Format("Place{}/SelectCard", place));
            } else {
                tap("Cards/NextCard");
                see("Chosen");
                tap("SelectAreaButton");
            }
        }
    }
};

// The longest way through: the item deals a first card, a battle is won, and playUntil picks the
// rest until the settlement, where the collected hands can be opened and closed again before going
// home.
TEST_F(KoikoiJourney, CardsAreCollectedAndSettledForOrbs)
{
    openTab("gambler", {.language = "en"});
    PlayerData::Current().SetEventFieldId(3); // as after another event, which was further on
    goTo(MorvekScene::QuestTop, Make<QuestTopArguments>(SallyType::Event));
    setOut(true);
    waitFor("MessageWindowCG/MessageText");
    see("FirstCard");
    tapUntilSeen("TapWaitButton");
    stage.Pass(4);
    see("Won");
    tapUntilAsked();
    see("Continue");
    tap("ContinuePopup/ContinueButton");
    waitFor("Cards/NextCard");
    stage.Pass(1);
    see("Map");
    playUntil([this] { return stage.CanSee("GoToHomeButton"); });
    see("Settled");
    tap("CompleteHandsButton");
    see("Hands");
    tap("BackButton");
    tap("GoToHomeButton");
    tapUntil(isHome);
    expectSameAsServer();
}

TEST_F(KoikoiJourney, WithoutRoadsAllSquaresAreSeenAndWithoutItemsAndOrbsOnlyTheCards)
{
    openTab("gambler", {.changes = R"(set BareRoad {"is_on": true})", .language = "en"});
    setOut(false);
    waitFor("Cards/NextCard");
    see("Squares");
    const MapManager& board = *QuestMapScene::Instance()->MapCommon().MapManager;
    // With the map emptied in the reply, each square the event data knows must still be drawn, or
    // the player would have no board to choose on.
    for (const auto& [squareId, category] : data()->SquareDic)
        EXPECT_TRUE(board.GetSquareImage(squareId).IsActiveAndEnabled()) << squareId;
    tapUntilSeen("TapWaitButton");
    stage.Pass(4);
    see("Cards");
    // The victory brought 0 points and an empty drop, so the reward window has nothing to tell and
    // must stay away.
    EXPECT_FALSE(stage.CanSee("QuestMapReward/BgImage"));
    tapUntilAsked();
}

// Needs no sortie: the reward manager is made by hand and given two finds. The orbs come second on
// purpose, as the icon has to show after another kind of reward has used the same image.
TEST_F(KoikoiJourney, OrbsShowTheirIconAlsoAfterOtherFinds)
{
    openTab("gambler", {.language = "en"});
    GameObject::Create("Rewards").AddComponent<QuestMapRewardManager>();
    const std::vector<QuestMapRewardItemData> rewards {{{ItemType::CONSUMABLES, 8}, "A help bill"},
                                                       {{ItemType::ICON_ORB, 1}, "12 orbs"}};
    // Not waited for here, because the effect moves on while the loop below taps.
    const Task<> telop = QuestMapRewardManager::Instance()->PlayRewardEffect<QuestMapRewardKoikoi>(
        Make<QuestMapRewardKoikoiData>(rewards, QuestMapRewardKoikoiData::ReturnTypeEnum::None), true, {});
    for (const QuestMapRewardItemData& reward : rewards) {
        // Seeing the text is not enough for the second reward, since the words of the first may
        // still stand there. So the message itself is compared.
        tapUntil([&] {
            return stage.CanSee("RewardItemKoikoiText") && stage.Read("RewardItemKoikoiText") == reward.Message;
        });
        stage.Pass(1);
        see(reward.Message);
        EXPECT_EQ(stage.Find("RewardItemImage").GetComponent<Image>()->Alpha(), 1);
    }
}

TEST_F(KoikoiJourney, AnOpenChoiceOutlastsARestartAndLeadsToTheLeader)
{
    openTab("gambler", {.language = "ja"});
    setOut(false);
    playUntil([this] { return stage.CanTap("Finish/Toggle"); });
    restart();
    hurryBattles();
    waitFor("YesButton");
    tap("YesButton");
    tapUntilAsked();
    see("Resumed");
    tap("ContinuePopup/ContinueButton");
    waitFor("Finish/Toggle");
    // Changes its mind twice before confirming: SelectFrame must take the toggle tapped last,
    // which is Finish.
    tap("Finish/Toggle");
    tap("Continue/Toggle");
    tap("Finish/Toggle");
    see("Finish");
    tap("SelectFrame");
    playUntil([this] { return stage.CanSee("ContinueQuestButton"); });
    EXPECT_EQ(data()->KoikoiCount, 0);
    see("Settled");
    tap("ContinueQuestButton");
    // This button leads back to the quest top and not home, so the next road can be chosen at
    // once.
    tapUntil([] { return isAt(MorvekScene::QuestTop) && isOpen(); });
    see("NextRoad");
}

// At the highest level, with only the leader ahead, nothing is left but to face him.
TEST_F(KoikoiJourney, TheLastChoiceHasOneOptionAlsoAfterARestart)
{
    openTab("gambler", {.language = "en"});
    setOut(false);
    tapUntilAsked();
    onServer([](LocalServer::Player& player) {
        LocalServer::Sortie& sortie = player.Get<LocalServer::Sortie>();
        // The history ends with 15, the same square that square_id names. Keep the two in step
        // when changing the way.
        sortie.history = {2, 3, 5, 8, 10, 13, 15};
        sortie.square_id = 15;
        player.Overwrite("FlowerCards", R"({"koikoi_count": 3, "must_choose": true, "dealt": {}})");
    });
    // Brings the client to the state just written on the server, which it did not play itself.
    restart();
    hurryBattles();
    waitFor("YesButton");
    tap("YesButton");
    tapUntilAsked();
    tap("ContinuePopup/ContinueButton");
    waitFor("Finish/Toggle");
    stage.Pass(1);
    see("OneOption");
    EXPECT_FALSE(stage.CanSee("Continue/Toggle"));
    // Answered by hand, because playUntil would tap Continue/Toggle, which is not there.
    tap("Finish/Toggle");
    tap("SelectFrame");
    playUntil([this] { return stage.CanSee("GoToHomeButton"); });
    tap("GoToHomeButton");
    tapUntil(isHome);
    expectSameAsServer();
}

TEST_F(KoikoiJourney, TheInstrumentsThatTheRoadPaysBuyMusic)
{
    // Item 29 starts at 0, yet 8 of it are expected after the trade, so the sortie has to pay some
    // first.
    openTab("gambler",
            {.changes = "item 25 count=10\nitem 26 count=8\nitem 27 count=6\nitem 28 count=4\nitem 29 count=0\n"
                        R"(set FlowerCards {"point": 278})",
             .language = "ja"});
    setOut(false);
    tapUntilAsked();
    tap("ContinuePopup/HomeButton");
    tap("YesButton");
    tapUntilSeen("GoToHomeButton");
    see("Instrument");
    tap("GoToHomeButton");
    tapUntil(isHome);

    goTo(MorvekScene::QuestTop);
    const Image& mapRoom = *stage.Find("Scene/Backdrop").GetComponent<Image>();
    // Goes there and back, so that the backdrop is seen to vanish, return and vanish again. It
    // ends on the event's tab, where the collection button is tapped.
    for (const std::string tab : {"EventTab", "NormalTab", "EventTab"}) {
        tap(tab);
        stage.Pass(0.5);
        EXPECT_EQ(mapRoom.IsActiveAndEnabled(), tab == "NormalTab") << "the event has its own ground";
    }
    tap("EventContent/CollectionButton");
    tap("SecretaryBgmContentParentGO/ExcludeObtainToggle");
    see("Music");
    tap("ExchangeButton");
    tap("YesButton");
    tapUntil([] { return UserItemDataManager::GetItemNum(29) == 8 && isOpen(); });
    see("Traded");
    expectSameAsServer();
}

TEST_F(KoikoiJourney, GoingHomeSettlesWhatWasWon)
{
    openTab("gambler", {.language = "zhtw"});
    setOut(false);
    tapUntilAsked();
    tap("ContinuePopup/HomeButton");
    tap("YesButton");
    tapUntilSeen("GoToHomeButton");
    see("Settled");
    tap("GoToHomeButton");
    tapUntil(isHome);
    expectSameAsServer();
}

TEST_F(KoikoiJourney, ADefeatEndsTheRoad)
{
    openTab("gambler", {.language = "en"});
    // A difficulty of 60 against a party at level 1 with 1 health. The soldiers go too, 0 being an
    // empty slot.
    setOut(false, 60);
    onServer([](LocalServer::Player& player) {
        for (LocalServer::Sword* sword : MembersOf(player, 1)) {
            sword->hp = sword->level = 1;
            std::ranges::fill(sword->soldiers, 0);
        }
    });
    tapUntilSeen("RewardItemKoikoiText");
    stage.Pass(1.5);
    see("Defeat");
    tapUntil(isHome);
    expectSameAsServer();
}

TEST_F(KoikoiJourney, ABadlyHurtLeaderBringsHalfOfItHome)
{
    openTab("gambler", {.language = "en"});
    setOut(false);
    // Only the first of the party is hurt. The others keep their strength, so the battle can still
    // be won.
    onServer([](LocalServer::Player& player) { MembersOf(player, 1).front()->hp = 1; });
    tapUntilSeen("GoToHomeButton");
    see("Settled");
    tap("GoToHomeButton");
    tapUntil(isHome);
    expectSameAsServer();
}

TEST_F(KoikoiJourney, ASortieGivenUpAtHomeIsSettledThere)
{
    openTab("gambler", {.language = "en"});
    setOut(false);
    tapUntilAsked();
    onServer([](LocalServer::Player& player) {
        player.Overwrite("FlowerCards", R"({"won": [1, 9, 29], "point": 19})"); // a complete hand, and nearly a prize
    });
    restart();
    waitFor("NoButton");
    tap("NoButton");
    tapUntilSeen("GoToHomeButton");
    see("Settled");
    tap("CompleteHandsButton");
    see("Hands");
    tap("BackButton");
    tap("GoToHomeButton");
    // The question about resuming is asked at home already, so isHome() alone might hold too
    // early. The flag tells that the sortie is really over.
    tapUntil([] { return !PlayerData::Current().CanWeReturnToEvent && isHome(); });
    expectSameAsServer();
}

TEST_F(KoikoiJourney, HandsHealTheLeaderInTimeAndBringSoldiersBack)
{
    openTab("gambler", {.language = "en"});
    setOut(false);
    // Everyone is hurt and each soldier unit is down to 1, so that both kinds of healing have
    // something to restore. Slots with 0 hold no equipment to look up.
    onServer([](LocalServer::Player& player) {
        player.Overwrite("FlowerCards", R"({"won": [9, 29, 3, 7], "dealt": {"2": 34}})");
        for (LocalServer::Sword* sword : MembersOf(player, 1)) {
            sword->hp = 20;
            for (const int serialId : sword->soldiers) {
                if (serialId != 0)
                    GetEquipment(player, serialId).soldiers_left = 1;
            }
        }
    });
    tapUntilSeen("KoikoiCompleteHandInfo/PointUnitGO");
    stage.Pass(1);
    see("Hand");
    // The text object can be visible before its words are set, hence the second condition.
    tapUntil([this] { return stage.CanSee("RewardItemKoikoiText") && stage.Read("RewardItemKoikoiText") != ""; });
    EXPECT_GT(data()->HandPoint, 0);
    EXPECT_TRUE(stage.Read("RewardItemKoikoiText").contains(Format("×{}.", data()->EnemyPoint)));
    stage.Pass(1);
    see("Orbs");
    tapUntilSeen("ContinuePopup/HomeButton");
    stage.Pass(0.5);
    see("Healing");
    tapUntilAsked();
    stage.Pass(1);
    see("Healed");
    // The number on the screen is held against the server's own count for the leader's first slot,
    // which must not be empty.
    const int soldiers = ask([](LocalServer::Player& player) {
        return GetEquipment(player, MembersOf(player, 1).front()->soldiers[0]).soldiers_left;
    });
    EXPECT_EQ(stage.Read("ExperienceVisibleAnimator/EquipSoldier1/HpText"), std::to_string(soldiers));
    expectSameAsServer();
    // Changes the client alone and therefore comes after expectSameAsServer, which would otherwise
    // find a difference.
    data()->KoikoiCount = 4; // another server may count on
    tap("ContinuePopup/ContinueButton");
    waitFor("Finish/Toggle");
    EXPECT_EQ(stage.Find("Continue/CardImage").GetComponent<Image>()->GetSprite()->Name(), "Limit");
}

TEST_F(KoikoiJourney, NothingOfTheMapLiesOverABattle)
{
    openTab("gambler", {.language = "en"});
    // With the automatic choice off, the battle waits for a formation. That tap is the test: it
    // has to reach a button which the map could cover.
    PlayerData::Current().BattleSetting->IsFormationAuto.Set(false);
    setOut(false);
    waitFor("Formation2");
    tap("Formation2");
    tapUntilAsked();
}

}
