/*
 * Follows trips through the fields of events: which field opens next, what is brought home and
 * when a story ends. Few battles are really fought. Tests put an enemy into the Sortie with
 * MeetEnemy, or clear its encounter, and conclude a battle that is filled in by hand. Moving now
 * past an event's end shows what becomes of a trip under way. Other tests compare the tables that
 * games display, for stars and field conditions, with what the server works out.
 */
#include "Server/Rules/Sorties/EventFields.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventLayerMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldConditionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ParallelPastFieldMasterTable.h"
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Sorties/BattleBattleApi.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"
#include "Server/Core/Form.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/Eras.h"
#include "Server/Rules/Sorties/EventKind.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Server/Rules/Stories.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

class Dojos : public ServerTest {
protected:
    Dojos()
    {
        now = *ParseTime("2027-01-01 12:00:00");
        begin("challenger");
    }

    SallyEventSallyApi setOut(int inFieldId)
    {
        return post<SallyEventSallyApi>("/sally/eventsally", eventForm(122, inFieldId));
    }

    // The effects of the steps up to the master's square. Nobody fights.
    std::vector<int> findOnTheWay()
    {
        std::vector<int> effects;
        for (bool isLast = false; !isLast;) {
            const auto step = post<SallyEventForwardApi>("/sally/eventforward", {{"direction", "0"}});
            if (!step.reward.empty())
                effects.push_back(step.item_effect);
            // An open encounter is dropped before the next step, as no battle will settle it.
            edit([](Player& player) { player.Get<Sortie>().encounter.reset(); });
            isLast = step.is_finish;
        }
        return effects;
    }
};

TEST_F(Dojos, OpenOneAfterAnother_AndGiveTheirTreasuresOnce)
{
    // Field 3 is still closed, while field 2 can be entered at once below.
    EXPECT_TRUE(isRefused("/sally/eventsally", eventForm(122, 3)));
    int treasures = 0;
    for (int sortie = 0; sortie < 12; ++sortie) {
        setOut(2);
        // Effect 2 is counted over all twelve trips. Three in total means that no treasure was
        // handed out again on a later trip.
        treasures += int(std::ranges::count(findOnTheWay(), 2));
    }
    EXPECT_EQ(treasures, 3);
    const auto event = post<SallyApi>("/sally").event;
    EXPECT_TRUE(std::ranges::all_of(event->expansion->onetime_item_status.Get(2),
                                    [](const auto& item) { return item.is_obtained; }));
    // Twelve trips without a victory haven't opened another field.
    EXPECT_EQ(event->now_field, 2);
}

// Those of events make their enemies, and the others are only shown.
class Stars : public ServerTest {
protected:
    // Turns DifficultyOf round: it tries each number of stars and takes the one whose difficulty
    // lies nearest. If two are equally near, the lower number wins, since min keeps the first.
    static int starsFor(int inDifficulty)
    {
        constexpr std::array STARS {1, 2, 3, 4, 5};
        return std::ranges::min(STARS, {}, [=](int stars) {
            return std::abs(DifficultyOf(EventFieldMaster {.Difficulty = stars}) - inDifficulty);
        });
    }
};

TEST_F(Stars, MeanTheSameStrengthInEventsAndErasAndOnEachFloorOfTheVault)
{
    for (const FieldMaster& map : Tables::All<FieldMaster>())
        EXPECT_EQ(map.Difficulty, starsFor(DifficultyOf(map))) << map.EpisodeId << "-" << map.FieldId;

    begin("veteran", "now 2026-12-22 12:00:00\nset Vault {\"cleared\": 98}");
    for (const ParallelPastFieldMaster& map : Tables::All<ParallelPastFieldMaster>()) {
        // A fresh copy for each map, so what one round clears doesn't open anything for the next.
        Player player = copyOfPlayer();
        // Marks the maps before this one as cleared: for field 3 these are 1 and 2.
        for (int field = 1; field < map.FieldId; ++field)
            player.Get<Eras>().cleared_parallel_maps.push_back(MapKey(map.EpisodeId, field));
        const Sortie& sortie = OpenSortie(
            player,
            {.kind = SortieKind::ParallelPast, .episode_id = map.EpisodeId, .field_id = map.FieldId, .party_no = 1});
        EXPECT_EQ(map.Difficulty, starsFor(sortie.difficulty)) << "in the parallel past: " << map.FieldId;
    }
    for (const auto* const floor : Tables::Where<EventLayerMaster>({{&EventLayerMaster::EventId, 1}})) {
        Player player = copyOfPlayer();
        Sortie sortie {.kind = SortieKind::Event, .episode_id = 1, .field_id = 1, .party_no = 1};
        const Form::Fields fields {{"event_layer_id", std::to_string(floor->EventLayerId)}, {"item_id", "0"}};
        SallyEventSallyApi reply;
        // Prepare is called without a request. It sets the difficulty of the sortie that is handed
        // in, which is compared below.
        EventKind::Of(1).Prepare(player, Form(fields), sortie, reply);
        EXPECT_EQ(floor->Difficulty, starsFor(sortie.difficulty)) << "floor " << floor->EventLayerId;
    }
}

using SingleFields = ServerTest;

TEST_F(SingleFields, LeadOnAfterAVictoryOverTheLeaderAndElseBack)
{
    for (const auto& [name, eventId, last] : {std::tuple("moongazer", 126, 2), {"beanthrower", 127, 3}}) {
        begin(name);
        const auto next = [this] { return post<SallyApi>("/sally").event->now_field; };
        int field = 1;
        // With three fields the trips start in 1, 2, 1, 2, 3, 3, 2, 1, and with two in 1, 2, 1, 2,
        // 2, 2, 1, 1. The list thus tries both ends, where a further victory or defeat changes
        // nothing.
        for (const bool isWon : {true, false, true, true, true, false, false, false}) {
            ASSERT_EQ(next(), field) << name;
            post("/sally/eventsally", eventForm(eventId, field));
            if (isWon) {
                edit([](Player& player) { MeetEnemy(player, player.Get<Sortie>(), true); });
                BattleBattleApi battle = battleThatIs(true);
                battle.result->enemy.emplace();
                conclude(battle);
            }
            // Without a battle before it, this return counts as a defeat and leads one field back.
            post("/sally/eventreturn");
            field = std::clamp(field + (isWon ? 1 : -1), 1, last);
        }
    }
}

using BeanThrowing = ServerTest;

TEST_F(BeanThrowing, CountsWhomItHasDrivenAway)
{
    begin("beanthrower");
    edit([](Player& player) {
        Sortie& sortie = player.Get<Sortie>();
        // Set before the enemy is met. The battle is really fought here, and the count below
        // relies on its ending with rank S.
        sortie.difficulty = 1;
        MeetEnemy(player, sortie, false);
    });
    const auto battle = post<BattleBattleApi>("/battle/battle", {{"formation_id", "1"}});
    ASSERT_EQ(battle.result->rank, BattleData::Rank::S);
    EXPECT_EQ(post<SallyApi>("/sally").event->setsubun->sword_break_count, int(battle.enemy->party.Count()));
}

TEST_F(BeanThrowing, BringsItsBeansHome_AlsoWhenItIsGivenUpThereOrTheEventHasEnded)
{
    constexpr int LUCKY_BEANS = 2101;
    for (const bool isLate : {false, true}) {
        begin("beanthrower", R"(set BeanThrowing {"ogre_beans": 5})");
        if (isLate)
            now += 3 * DAY;
        // After the event the beans are already home at login. While it runs they wait, and the
        // player is asked whether to resume.
        EXPECT_EQ(post<LoginStartApi>("/login/start").item.Contains(LUCKY_BEANS), isLate);
        EXPECT_EQ(post<HomeStartUpApi>("/home/startup").is_resume, !isLate);
        // Sent in both cases: late, it finds nothing more to bring, and the five beans mustn't be
        // counted twice.
        post("/home/discardevent");
        EXPECT_EQ(CountItem(copyOfPlayer(), LUCKY_BEANS), 5);
    }
}

using KeySearch = ServerTest;

TEST_F(KeySearch, BringsAllKeysHomeWhenItIsGivenUpThere_ButNotBeforeAnEnemy)
{
    constexpr int KEY = 31;
    // Each row starts with six keys in hand. Going back brings half of them, giving up brings all
    // six, or half before an enemy, and after the event's end all six come home even then.
    for (const auto& [path, isBeforeEnemy, gain] : {std::tuple("/sally/eventreturn", false, 3),
                                                    {"/home/discardevent", false, 6},
                                                    {"/home/discardevent", true, 3},
                                                    {"/login/start", true, 6}}) { // the event is over: nobody asks
        begin("locksmith");
        post("/sally/eventsally", eventForm(125));
        edit([&](Player& player) {
            // Written after setting out, so that it replaces the hunt which the trip has begun.
            player.Overwrite("KeyHunt", R"({"movement": 0, "keys": 6})");
            if (isBeforeEnemy)
                MeetEnemy(player, player.Get<Sortie>(), false);
        });
        // path is a plain pointer, so comparing it with the literal directly would compare
        // addresses and not text.
        if (path == std::string_view("/login/start"))
            now += 2 * DAY;
        // Taken just before the request, so the difference counts only the keys that this request
        // brings.
        Player poorer = copyOfPlayer();
        post(path);
        EXPECT_EQ(CountItem(copyOfPlayer(), KEY) - CountItem(poorer, KEY), gain) << path;
    }
}

TEST_F(KeySearch, MayOutlastTheEvent_AlsoWhenNoOtherFollows)
{
    begin("locksmith", "now 2026-12-10 12:00:00");
    edit([this](Player& player) { player.Get<RunningEvent>() = {125, now + HOUR}; });
    post("/sally/eventsally", {{"event_id", "125"}, {"event_field_id", "1"}, {"party_no", "1"}});
    // The event ended two hours ago by now, and yet the next step has to be answered as part of
    // it.
    now += 3 * HOUR;
    const auto step = post<SallyEventForwardApi>("/sally/eventforward", {{"direction", "4"}});
    EXPECT_GE(step.freesearch->movement, 7);

    BattleBattleApi battle;
    // Filled in by hand, so the victory doesn't depend on luck.
    battle.result.emplace().rank = BattleData::Rank::A;
    battle.result->player.emplace().party.emplace();
    edit([&](Player& player) {
        Sortie& sortie = player.Get<Sortie>();
        // The step may have met an enemy or not, so one is added only where none is waiting.
        if (!sortie.encounter)
            MeetEnemy(player, sortie, false);
        // Copied because EndEncounter changes the player's sortie, while Conclude is also given
        // the state from before.
        const Sortie before = sortie;
        battle.finish = EndEncounter(player, true, false).finish;
        EventKind::Conclude(player, before, battle);
    });
    EXPECT_EQ(battle.freesearch->cost->rest, 5) << "what was left when the event ended";
}

using EventStories = ServerTest;

TEST_F(EventStories, EndAtHomeAfterTheVictoryThatDecidesThem)
{
    struct Story {
        const char* player;
        int event_id, last_field, ending;
    };
    constexpr Story STORIES[] {
        {"challenger", 122, 4, 10202}, {"treasurehunter", 123, 2, 10302}, {"sailor", 104, 3, 10402},
        {"locksmith", 125, 2, 10502},  {"beanthrower", 127, 3, 10702},    {"gambler", 113, 3, 11302},
    };
    for (const Story& story : STORIES) {
        SCOPED_TRACE(story.player);
        begin(story.player);
        std::vector<int> due;
        for (int field = 1; field <= story.last_field; ++field) {
            // Nothing may be due before a field is entered, so each victory but the last must
            // leave the story open. The gambler wins fields 1, 2 and 3, and only then is 11302
            // due.
            EXPECT_TRUE(due.empty());
            Request::Values form = eventForm(story.event_id, field);
            // Every story gets a layer, but emplace doesn't replace one that the form already has.
            form.emplace("event_layer_id", "1");
            post("/sally/eventsally", std::move(form));
            edit([](Player& player) { MeetEnemy(player, player.Get<Sortie>(), true); });
            BattleBattleApi battle = battleThatIs(true);
            battle.result->enemy.emplace();
            battle.result->player->party->party_no = 1;
            conclude(battle);
            due = ScenesDueAtHome(copyOfPlayer());
        }
        EXPECT_EQ(due, std::vector {story.ending});
    }
}

// The tab reads a field's conditions in a table, and its battles are fought under those of its board.
using EventConditions = ServerTest;

TEST_F(EventConditions, AreToldAsTheyAre)
{
    // Events of these types, and those without fields, are passed over: they have no boards to
    // compare with.
    static constexpr int WITHOUT_BOARDS[] {EventConst::RENTAISEN_TYPE, EventConst::KUNREN_TYPE};
    for (const EventMaster& event : Tables::All<EventMaster>()) {
        if (event.FieldNum == 0 || Contains(WITHOUT_BOARDS, event.Type))
            continue;
        for (const auto* const row : Tables::Where<FieldConditionMaster>({{&FieldConditionMaster::Type, event.Type}})) {
            const BoardPlan& board = GetBoard(Format("event {} {} 1", event.EventId, row->FieldId));
            // Only the first time, weather and horse of a row are compared, but the whole list of
            // locations, in its order and length.
            const std::array told {row->Time.front(), row->Weather.front(), row->Horse.front()};
            EXPECT_EQ(told, (std::array {board.time, board.weather, board.horse})) << board.name;
            EXPECT_TRUE(std::ranges::equal(row->Location, board.location)) << board.name;
        }
    }
}

}
