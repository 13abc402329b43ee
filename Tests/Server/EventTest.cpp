/*
 * Drives the server with the game's own requests while moving the clock `now`, and checks how
 * timed events open, end, pay out and are announced. A test usually sets the time, loads a named
 * player with `begin`, posts requests and compares the replies. Time passes only when a test
 * changes `now`, so the order of clock, login and request is what is being tested. `edit` changes
 * the stored player between requests, while `copyOfPlayer` gives a copy to inspect. The last tests
 * compare the calendar with the news pages and the master tables.
 */
#include "Engine/Storage/Files.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/MiniBannerMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ExchangeMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Records/Castle/MissionApi.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"
#include "Scripts/Records/Sorties/SallyRaidApi.h"
#include "Scripts/Records/Trade/ShopApi.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Sorties/Passes.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Server/Rules/Stories.h"
#include "Tests/Server/MainTutorial.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

class EventServer : public ServerTest {
protected:
    // Takes the form for event 1, field 1 and adds the floor, which the common form doesn't carry.
    // An item of 0 stands for setting out without one.
    static Request::Values floor(int inFloor, int inItemId = 0)
    {
        Request::Values form = eventForm(1, 1, inItemId);
        form["event_layer_id"] = std::to_string(inFloor);
        return form;
    }

    // As a won battle is booked, with a Tower Map for the way there.
    BattleBattleApi clear(int inFloor)
    {
        // The player must own item 47 for this. The first step forward reports the transfer and
        // the second doesn't, so a clear takes exactly two steps before the won battle is booked.
        // A test that clears twice needs two of the item.
        post("/sally/eventsally", floor(inFloor, 47));
        EXPECT_TRUE(post<SallyEventForwardApi>("/sally/eventforward").is_transfer_effect);
        EXPECT_FALSE(post<SallyEventForwardApi>("/sally/eventforward").is_transfer_effect);
        return conclude(battleThatIs(true));
    }

    // Asks as the game does when it starts, so the answer depends on the clock and on whether the
    // player went home since he set out.
    bool isOffered() { return post<HomeStartUpApi>("/home/startup").is_resume; }
};

TEST_F(EventServer, RunsFromTheTwentiethUntilTheRaidBegins)
{
    begin("veteran");
    // The player's starting date lies outside the event, so the request is answered with status
    // 96. It goes through `send` because the bare status is wanted here, not a parsed reply.
    EXPECT_EQ(send("/sally/eventsally", floor(1))["status"].Int(), 96) << "the game returns to its title";
    // Moves the clock and leaves it there, so each call decides the date for whatever follows it.
    const auto endOn = [this](const char* day) {
        now = *ParseTime(day);
        return TimeText(CurrentEvent(copyOfPlayer()).ends_at);
    };
    EXPECT_EQ(endOn("2026-12-20 00:00:00"), "2026-12-27 23:59:59");
    EXPECT_EQ(endOn("2026-12-28 00:00:00"), "2026-12-31 23:59:59");
    // February 2027 has 28 days, so what begins on the 28th also ends that day, where December's
    // went on to the 31st.
    EXPECT_EQ(endOn("2027-02-28 12:00:00"), "2027-02-28 23:59:59");
}

TEST_F(EventServer, HomeSpeaksOfItOnceThereIsATab)
{
    const auto isTold = [this] { return post<HomeIndexApi>("/home/index").event.has_value(); };
    const auto hasTab = [this] { return post<SallyApi>("/sally").event.has_value(); };
    const auto hasTasks = [this] { return !post<MissionIndexApi>("/mission/index").event.empty(); };
    const auto hasGoods = [this] {
        constexpr const char* TOWER_MAP = "203";
        return !post<AbstractShopApi>("/shop/one", {{"shop_id", TOWER_MAP}}).shop.IsEmpty();
    };

    // The login falls an hour before the event and the first questions an hour after its start, at
    // 01:00 on the 20th. The event is running by then, but home, tab, tasks and shop keep silent
    // until the next login.
    now = *ParseTime("2026-12-19 23:00:00");
    begin("veteran", R"(set Visits {"is_quiet": false})");
    logIn();
    now += 2 * HOUR;
    EXPECT_FALSE(isTold()) << "the game was told of no event at its login";
    EXPECT_FALSE(hasTab() || hasTasks() || hasGoods());
    logIn();
    EXPECT_TRUE(isTold());
    EXPECT_TRUE(hasTab() && hasTasks() && hasGoods());

    // A new player logs in while the event is already running. He hears nothing during the
    // tutorial, and home tells him after its last step in the same session, so the tutorial's end
    // has to open the event as a login does.
    account = game->AddPlayer();
    logIn();
    for (const auto& [progress, path, fields, needed] : MainTutorial(85)) {
        // Asked before each step is posted, so the state after the last step is left to the
        // expectations below the loop.
        EXPECT_FALSE(isTold()) << path;
        post(path, fields);
        now += HOUR;
    }
    EXPECT_TRUE(isTold());
    EXPECT_TRUE(hasTab()) << "without another login";
}

TEST_F(EventServer, WhoeverSetsOutBeforeHomeHasToldOfItHearsItsOpeningOnTheWay)
{
    constexpr int OPENING = 10001;
    now = *ParseTime("2026-12-22 12:00:00");
    // Setting out is itself what plays the opening, so each call changes the player. The second
    // call in the loop therefore expects 0 scenes, whichever way he came.
    const auto scenesOnTheWay = [this] { return post<SallyEventSallyApi>("/sally/eventsally", floor(1)).scene.size(); };
    // Runs both orders with a fresh player each time. If he was at home first and has viewed the
    // opening, setting out brings 0 scenes. If he sets out at once, it brings 1, and home then has
    // neither scene nor info left to tell.
    for (const bool isFirstAtHome : {true, false}) {
        begin("veteran", "set Visits {\"is_quiet\": false}\nset Guides {\"has_seen_all\": false}");
        if (isFirstAtHome) {
            // At the tab, and around the story that the event had an earlier time.
            for (const auto& [situation, flag] : {std::pair("1", "1"), {"5", "0"}, {"6", "0"}})
                post("/guide/update", {{"event_id", "1"}, {"situation", situation}, {"guide_flg", flag}});
            // The tab holds its info back until home has delivered its own two entries. The three
            // requests must keep this order, as the one to home is what changes the tab's answer.
            EXPECT_TRUE(post<SallyApi>("/sally").event->info.empty());
            EXPECT_EQ(post<HomeIndexApi>("/home/index").event->info.size(), 2u);
            EXPECT_FALSE(post<SallyApi>("/sally").event->info.empty());
            post("/scene/view", {{"scene_id", std::to_string(OPENING)}});
        }
        EXPECT_EQ(scenesOnTheWay(), isFirstAtHome ? 0u : 1u);
        EXPECT_EQ(scenesOnTheWay(), 0u);
        const HomeIndexApi::REvent home = *post<HomeIndexApi>("/home/index").event;
        EXPECT_TRUE(home.scene.empty());
        EXPECT_EQ(home.info.empty(), !isFirstAtHome) << "he hasn't reported that he has heard the fox";
        EXPECT_TRUE(HasSeenScene(copyOfPlayer(), OPENING));
    }
}

// Who isn't told of it at a login comes to a front without its squads.
TEST_F(EventServer, TheFoxLeadsToARaidOnceTheGameKnowsOfIt)
{
    now = *ParseTime("2026-12-27 23:00:00");
    begin("veteran", R"(set Guides {"has_seen_all": false})");
    // Both parts matter: home may leave out the raid altogether, or name it without the info that
    // leads the player there.
    const auto isLedThere = [this] {
        const auto raid = post<HomeIndexApi>("/home/index").raid;
        return raid && raid->info;
    };
    // It is now 01:00 on the 28th, so the raid has begun, but this session started before it. Only
    // the login below lets home lead the player to it.
    now += 2 * HOUR;
    EXPECT_FALSE(isLedThere());
    logIn();
    EXPECT_TRUE(isLedThere());
    // Takes the guides that the raid's own page hands out and records exactly these as seen. Home
    // must then stop leading the way, so both places have to agree on the same situations and
    // flags.
    const auto guides = post<SallyRaidApi>("/sally/raid_main").info;
    edit([&](Player& player) {
        for (const RInfoForGuide& guide : guides)
            RecordEventInfo(player, CurrentRaid(player).event_id, guide.situation, guide.guide_flg);
    });
    EXPECT_FALSE(isLedThere()) << "he has found it by himself";
}

TEST_F(EventServer, NoSwordBreaksInTheVault_WhoseLastFloorBringsItsStory)
{
    now = *ParseTime("2026-12-22 12:00:00");
    // With 98 floors cleared, the 99th is open at once.
    begin("delver", R"(set Vault {"cleared": 98})");
    edit([](Player& player) {
        // Replaces each member with a bare record that keeps its two ids and has 1 hp. Fields that
        // aren't named fall back to their defaults, so no earlier equipment or strength can win
        // the battle.
        for (Sword* const member : MembersOf(player, 1))
            *member = {.serial_id = member->serial_id, .sword_id = member->sword_id, .hp = 1};
    });
    post("/sally/eventsally", floor(99));
    // Walks on until a step brings a scouting report, which means that an enemy is met. The number
    // of steps isn't fixed, so it can't be counted out here.
    while (!post<SallyEventForwardApi>("/sally/eventforward").scout) { }
    EXPECT_EQ(post<BattleBattleApi>("/battle/battle", {{"formation_id", "1"}}).result->rank, BattleData::Rank::Lose);
    // `MembersOf` returns pointers into the player it is given, so the copy needs a name and must
    // outlive them.
    Player beaten = copyOfPlayer();
    EXPECT_EQ(MembersOf(beaten, 1).size(), size_t(Party::SIZE));

    // The defeat ended the first attempt without opening the story. This win is booked rather than
    // fought, so the 1 hp of the members doesn't hinder it.
    clear(99);
    EXPECT_EQ(ScenesDueAtHome(copyOfPlayer()), std::vector {10002});
}

TEST_F(EventServer, AFloorOpensTheNextPaysOnceAndIsOfferedOnlyAfterALogin)
{
    now = *ParseTime("2026-12-22 12:00:00");
    begin("delver");
    // Floor 10 is the furthest this player may enter, so 11 is refused. So is floor 10 with item
    // 8, which isn't accepted for this event.
    EXPECT_TRUE(isRefused("/sally/eventsally", floor(11)));
    EXPECT_TRUE(isRefused("/sally/eventsally", floor(10, 8)));
    EXPECT_FALSE(clear(10).result->reward.empty());
    // Going home after the win gives up the sortie, so the login that follows has nothing to
    // offer. The second clear leaves this step out, and there the offer appears.
    post("/home/index");
    logIn();
    EXPECT_FALSE(isOffered()) << "the player had gone home";

    // The floor was paid for above, so the same win brings no reward now, though it still counts
    // as a beaten leader when the sortie is resumed.
    EXPECT_TRUE(clear(10).result->reward.empty());
    logIn();
    EXPECT_TRUE(isOffered());
    EXPECT_TRUE(post<SallyEventResumeApi>("/sally/eventresume").koban->is_boss_defeat);
    EXPECT_FALSE(post<SallyEventSallyApi>("/sally/eventsally", floor(11)).koban->is_layer_loop);
}

TEST_F(EventServer, ASortieEndsWithItsEvent_ThoughThatIsHeldAgain)
{
    now = *ParseTime("2026-12-22 12:00:00");
    begin("delver");
    post("/sally/eventsally", floor(1));
    // Five days on is the 27th at 12:00, within the event's last day, so the sortie can still be
    // resumed. On 22 January the same event runs again, but the sortie belongs to December's run
    // and is gone.
    now += 5 * DAY;
    EXPECT_TRUE(isOffered());
    now = *ParseTime("2027-01-22 12:00:00");
    EXPECT_FALSE(isOffered());
}

TEST_F(EventServer, WhoeverIsOutAsItIsProlongedGoesOnAndHasWhatHeReached)
{
    begin("delver", "now 2026-12-27 12:00:00");
    clear(10);
    post("/sally/eventsally", floor(11));
    // By the calendar the event ends on the 27th at 23:59:59. The stored copy moves this to the
    // 29th, so a day later, on the 28th at 12:00, the sortie is still offered and floor 11 is
    // still open through the clear of floor 10.
    edit([](Player& player) {
        RunningEvent prolonged = CurrentEvent(player);
        prolonged.ends_at += 2 * DAY;
        player.Get<RunningEvent>() = prolonged;
    });
    now += DAY;
    EXPECT_TRUE(isOffered());
    EXPECT_FALSE(isRefused("/sally/eventsally", floor(11)));
}

TEST_F(EventServer, PrizesOfASortieThatItsEventHasLeftBehindWaitInTheGiftBox)
{
    constexpr int FIREWORKS = 112;
    // The gift box is emptied first, so the single gift counted at the end can only be the prize.
    begin("pyrotechnist", R"(set GiftBox {"gifts": []})");
    post("/sally/eventsally", eventForm(FIREWORKS));
    edit([](Player& player) { player.Overwrite("Fireworks", R"({"gathered": 20})"); }); // enough for one
    // Three days later the event is over with the sortie still open. The login settles it, and the
    // one prize that 20 gathered fireworks are worth goes to the gift box under the event's name.
    now += 3 * DAY;
    logIn();
    Player player = copyOfPlayer();
    const std::vector<Gift>& gifts = player.Get<GiftBox>().gifts;
    // Has to be an ASSERT, since `front()` on an empty vector below would be undefined.
    ASSERT_EQ(gifts.size(), 1u);
    EXPECT_EQ(gifts.front().reason, "川開きの花火");
}

TEST_F(EventServer, TheLastFloorLoopsAndReplacesASwordThatIsOwned)
{
    now = *ParseTime("2026-12-22 12:00:00");
    begin("delver", "sword 117\nset Vault {\"cleared\": 98}");
    // The player owns sword 117 already, so the floor's first reward is of another kind, type 4.
    EXPECT_EQ(clear(99).result->reward.front().item_type, 4);
    EXPECT_TRUE(isRefused("/sally/eventsally", floor(100)));
    // Floor 99 may be entered again and says that it loops, while floor 11, entered after floor
    // 10, doesn't.
    EXPECT_TRUE(post<SallyEventSallyApi>("/sally/eventsally", floor(99)).koban->is_layer_loop);
}

TEST_F(EventServer, TheVaultsLastWarriorIsPresentedOrSaidToWaitInTheGiftBox)
{
    now = *ParseTime("2026-12-22 12:00:00");
    // A limit of 1 sword is already reached by the newcomer, a limit of 100 isn't. With room,
    // sword 117 is among the drops and marked as a first one. Without room, it is neither, and
    // `is_reserve` is set instead.
    for (const bool isFull : {false, true}) {
        begin("newcomer",
              Format(R"(item 47 count=2
set Vault {{"cleared": 98}}
set Profile {{"max_sword": {}}})",
                     isFull ? 1 : 100));
        const BattleBattleApi battle = clear(99);
        EXPECT_EQ(Contains(battle.result->Drops(), 117, &ControllerSally::RReward::item_id), !isFull);
        EXPECT_EQ(battle.result->is_first_get_sword, !isFull);
        EXPECT_EQ(battle.koban->is_reserve, isFull);

        // Sets the vault back so that floor 99 counts as uncleared and pays again. Money is
        // expected in both rounds, so a sword that still waits in the gift box must count as
        // owned.
        edit([](Player& player) { player.Overwrite("Vault", R"({"cleared": 98})"); }); // as a month later
        EXPECT_EQ(clear(99).result->reward.front().item_type, ItemType::MONEY) << "he is the player's already";
    }
}

TEST_F(EventServer, PassesComeEachDayAndCanBeBought)
{
    now = *ParseTime("2026-12-22 12:00:00");
    begin("veteran");
    edit([](Player& player) {
        // The number of passes is read once before the loop, because `PayPass` lowers `rest` with
        // each call. The call after the loop must then throw.
        for (int pass = PassRecord(player).rest; pass > 0; --pass)
            PayPass(player);
        EXPECT_THROW(PayPass(player), Refusal);
    });
    const auto buy = [&](const char* count) {
        return post<SallyRecoverCostApi>("/sally/recovercost", {{"num", count}});
    };
    // Two passes can't be bought but three can. The purchase reports result 1, 3 passes left and
    // 49100 money.
    EXPECT_TRUE(isRefused("/sally/recovercost", {{"num", "2"}}));
    const SallyRecoverCostApi bought = buy("3");
    EXPECT_EQ(std::tuple(bought.result, bought.cost->rest, bought.currency->money), std::tuple(1, 3, 49100));

    // Overnight the 3 passes have become 6. Buying one more then gives result 0 and leaves the
    // money at 49100, so the new day has to be applied before the purchase is judged.
    now += DAY;
    const SallyRecoverCostApi late = buy("1");
    EXPECT_EQ(std::tuple(late.result, late.cost->rest, late.currency->money), std::tuple(0, 6, 49100));

    now = *ParseTime("2026-12-28 00:00:00");
    EXPECT_EQ(send("/sally/recovercost", {{"num", "1"}})["status"].Int(), 96) << "as for a sortie of that event";
}

TEST_F(EventServer, ASurveyThatOutlastsItsEventKeepsItsBoughtDiceAndTakesNoneOfTheNext)
{
    now = *ParseTime("2026-12-12 23:50:00"); // another survey begins at midnight
    begin("veteran", "survey 1");
    // Pays a pass directly instead of posting a move, so the count changes without anything else
    // happening on the survey.
    const auto throwDie = [](Player& player) { PayPass(player); };
    edit(throwDie);
    post("/sally/recovercost", {{"num", "6"}});
    now += HOUR;
    edit(throwDie);
    const auto diceLeft = [&] {
        Player player = copyOfPlayer();
        return PassRecord(player).rest;
    };
    // One die thrown, six bought and another thrown after midnight: from six at the start that is
    // 6 - 1 + 6 - 1 = 10, with nothing added by the new event.
    EXPECT_EQ(diceLeft(), 10);
    // The return ends the old survey, and from then on the count is the new event's own. Its 6
    // show that the throw after midnight wasn't charged to it.
    post("/sally/eventreturn");
    EXPECT_EQ(diceLeft(), 6);
}

TEST_F(EventServer, ASurveyThatOutlastsItsEventHasTheNewDaysDice)
{
    now = *ParseTime("2026-12-12 23:50:00");
    begin("veteran", "survey 1");
    // There is no expectation here because `PayPass` throws once nothing is left. The test fails
    // by that exception if the day after midnight brings fewer than six dice.
    const auto throwAll = [](Player& player) {
        for (int i = 0; i < 6; ++i)
            PayPass(player);
    };
    edit(throwAll);
    now += HOUR;
    edit(throwAll);
}

// His new form is whole. The game judges a leader by how the battle has left him, and goes home.
TEST_F(EventServer, WhoRanksUpInTheBattleThatFellsHimIsNotBeaten)
{
    now = *ParseTime("2026-12-18 12:00:00");
    begin("locksmith");
    const auto start = post<SallyEventSallyApi>("/sally/eventsally", eventForm(125));
    // `members` points into this copy, so it must live to the end of the test. It also keeps the
    // serial ids as they were at the start.
    Player player = copyOfPlayer();
    const std::vector<Sword*> members = MembersOf(player, 1);
    EXPECT_EQ(start.member_fatigue.Get(members[0]->serial_id), FatigueOf(player, *members[0]));

    // Books a won battle in which the given places end with the given status and one member ranks
    // up. An enemy must be met first so that there is a battle to conclude. Places count from 1 as
    // in the reply's slots, while the vector counts from 0.
    const auto fight = [&](std::initializer_list<int> inHurt, int inStatus, int inRankedUp) {
        edit([](Player& player) { MeetEnemy(player, player.Get<Sortie>(), false); });
        BattleBattleApi battle = battleThatIs(true);
        for (const int place : inHurt) {
            RPlayerResultSlot& slot = battle.result->player->party->slot[place];
            slot.serial_id = members[size_t(place - 1)]->serial_id;
            slot.status = inStatus;
        }
        battle.result->player->evolution.push_back({members[size_t(inRankedUp - 1)]->serial_id});
        return conclude(std::move(battle));
    };
    // Places 2 and 3 both fall, but 2 ranks up in the same battle, so only 3 is listed as beaten
    // and the sortie goes on.
    EXPECT_FALSE(fight({2, 3}, BattleData::DEFEATED, 2).freesearch->is_finish);
    EXPECT_EQ(copyOfPlayer().Get<Sortie>().beaten, std::vector {members[2]->serial_id});
    // The leader ranks up too, yet his serious injury still ends the sortie: the new form spares
    // him from being beaten, not the party from going home.
    EXPECT_TRUE(fight({1}, BattleData::SERIOUS_INJURY, 1).freesearch->is_finish);
}

TEST_F(EventServer, OneFortuneIsDrawnFromTheSecondToTheSeventhOfEachYear)
{
    begin("veteran");
    // The rows build on each other. The draw on 2 January 2027 uses up that year, so the evening
    // and the 7th are refused, while the 7th of 2028 is open again. The 8th of 2030 is too late,
    // though nothing was drawn that year.
    for (const auto& [day, isOffered] : {std::pair("2027-01-01 09:00:00", false),
                                         {"2027-01-02 09:00:00", true},
                                         {"2027-01-02 21:00:00", false},
                                         {"2027-01-07 09:00:00", false},
                                         {"2028-01-07 09:00:00", true},
                                         {"2029-01-02 09:00:00", true},
                                         {"2030-01-08 09:00:00", false}}) {
        now = *ParseTime(day);
        logIn();
        // Asking whether it is refused also draws the fortune when it isn't, which is what the
        // later rows depend on.
        EXPECT_EQ(isRefused("/login/eventbonus", {{"select_id", "2"}}), !isOffered) << day;
    }
}

TEST_F(EventServer, TheSecretaryHoldsTheFortune_AlsoWhenTheGameWasClosedDuringHisSortie)
{
    begin("veteran", "now 2027-01-02 09:00:00");
    edit([](Player& player) {
        // The party is looked up from the secretary, so it is certainly the secretary who is out
        // when the session ends. The new login must still find somebody to present the fortune.
        const int partyNo = PartyOf(player, player.Get<Profile>().secretary);
        OpenSortie(player, {.kind = SortieKind::Normal, .episode_id = 1, .field_id = 1, .party_no = partyNo});
    });
    newSession();
    EXPECT_NE(post<LoginStartApi>("/login/start").event_bonus->navigator, 0);
}

TEST_F(EventServer, OnlyTheJapaneseGameGivesInstrumentsForPoints_WhileThereIsMusicToBuy)
{
    constexpr int FLOWER_CARDS = 113, TREASURE_HUNT = 123, FLUTE = 25, BELLS = 29;
    begin("veteran");
    for (const auto& [language, hasAllMusic] : {std::pair(Language::Japanese, false),
                                                {Language::Japanese, true},
                                                {Language::English, false},
                                                {Language::Chinese, false}}) {
        // Each case works on its own copy, so neither the music nor the rewards granted carry over
        // to the next.
        Player player = copyOfPlayer();
        player.Get<Session>().language = language;
        for (const ExchangeMaster& piece : Tables::All<ExchangeMaster>()) {
            if (hasAllMusic)
                AddOnce(player.Get<Collection>().music, piece.ItemId);
        }
        for (const int eventId : {FLOWER_CARDS, TREASURE_HUNT}) {
            const bool hasInstruments =
                std::ranges::any_of(GrantPointRewards(player, eventId, 0, 10000), [](const auto& prize) {
                    return prize.item_type == ItemType::CONSUMABLES && prize.item_id >= FLUTE && prize.item_id <= BELLS;
                });
            EXPECT_EQ(hasInstruments, language == Language::Japanese && !hasAllMusic) << CodeOf(language) << eventId;
        }
    }
}

TEST_F(EventServer, NewsAndTablesTellTheDaysOfTheCalendar)
{
    constexpr int ODD = 1, DAYS[] {0, 31, 28};
    std::map<int, std::set<std::pair<int, int>>> runs; // by event: months and days
    begin("veteran");
    // Steps at noon through January and February, one odd and one even month, so an event held in
    // alternate months shows up in just one of them. The sets are ordered, so their ends are the
    // first and the last day seen.
    for (now = *ParseTime("2027-01-01 12:00:00"); now < *ParseTime("2027-03-01 00:00:00"); now += DAY) {
        Player player = copyOfPlayer();
        for (const RunningEvent& event : {CurrentEvent(player), CellarsEvent(player)})
            runs[event.event_id].emplace(DateOf(now).month, DateOf(now).day);
    }

    // Collects each run of digits as a number. When the digits reach the end of the text,
    // `find_first_not_of` returns npos, and the `min` keeps `remove_prefix` within the text.
    const auto numbersIn = [](std::string_view text) {
        std::vector<int> numbers;
        for (size_t at; (at = text.find_first_of("0123456789")) != std::string_view::npos;) {
            text.remove_prefix(at);
            numbers.push_back(std::atoi(text.data()));
            text.remove_prefix(std::min(text.find_first_not_of("0123456789"), text.size()));
        }
        return numbers;
    };
    const std::tuple<Language, const char*, const char*, const char*> months[] {
        {Language::Japanese, "毎月", "奇数月", "偶数月"},
        {Language::English, "each month", "odd months", "even months"},
        {Language::Chinese, "每月", "奇數月", "偶數月"}};
    for (const auto& [language, each, odd, even] : months) {
        const std::string page =
            Files::ReadText(Folders::Get().server / "Pages" / CodeOf(language) / "notice/event.html");
        for (const EventMaster& event : Tables::All<EventMaster>(language)) {
            SCOPED_TRACE(event.Name);
            const size_t start = page.find("<time>", page.find("<summary>" + std::string(event.Name) + "<"));
            const std::string told = page.substr(start, page.find("</time>", start) - start);
            // `at` throws for an event in the table that never ran in the two months, so such a
            // row fails the test.
            const auto& days = runs.at(event.EventId);
            const auto [month, last] = *days.rbegin();
            const int first = days.begin()->second;
            // Days in two different months mean "each month", otherwise the single month decides
            // between odd and even.
            EXPECT_TRUE(told.contains(days.begin()->first != month ? each : month == ODD ? odd : even)) << told;
            EXPECT_EQ(numbersIn(told).front(), first);
            EXPECT_EQ(numbersIn(told).back(), numbersIn(told).size() == 1 ? first : last);
            // The duration names the last day unless that is the month's end. For an event last
            // seen on 28 February, `last` equals `DAYS[2]`, so its duration must hold no number.
            EXPECT_EQ(numbersIn(event.Duration), last == DAYS[month] ? std::vector<int>() : std::vector {last});
        }
    }
}

TEST_F(EventServer, NewsAndBannersTellOfEachEventWhatItsRowDoes)
{
    for (const Language language : {Language::Japanese, Language::English, Language::Chinese}) {
        const std::string page =
            Files::ReadText(Folders::Get().server / "Pages" / CodeOf(language) / "notice/event.html");
        for (const EventMaster& event : Tables::All<EventMaster>(language)) {
            EXPECT_TRUE(page.contains("<summary>" + std::string(event.Name) + "<time>")) << event.Name;
            if (event.FieldNum == 0)
                continue; // the cellars, which have a picture of their own
            // An event has two banner rows. This one is found by its own id, for example 1113 for
            // event 113, and must carry a part of the event's name. The other is found by the
            // event's id and must repeat its duration.
            const int bannerId = 1000 + event.EventId;
            const std::string_view banner =
                Tables::Get<MiniBannerMaster>({{&MiniBannerMaster::MiniBannerId, bannerId}}, language).Description;
            EXPECT_TRUE(!banner.empty() && event.Name.contains(banner)) // a long one by its place alone
                << event.Name;
            EXPECT_EQ(
                Tables::Get<MiniBannerMaster>({{&MiniBannerMaster::EventId, event.EventId}}, language).Description,
                event.Duration);
        }
    }
}

}
