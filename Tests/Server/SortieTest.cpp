/*
 * Plays sorties by mixing requests with direct calls of the rules. setOut opens a sortie on the
 * stored player, a forward request takes the party one step, and fight settles the encounter that
 * the step may have brought, without a battle being sent. An encounter must be settled before the
 * next step is allowed. slayLeader repeats this cycle until a leader's battle finishes the map.
 * Where luck decides, tests either repeat until the case has come up or write the sortie's fields
 * to force it.
 */
#include "Scripts/MasterData/MasterTable/Swords/EquipMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Records/Sorties/SallyParallelPastApi.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Sorties/Encounters.h"
#include "Server/Rules/Sorties/Eras.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Server/Rules/Stories.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

class SortieTest : public ServerTest {
protected:
    // Calls the rule and not the request, so a closed map reaches the test as a thrown Refusal. It
    // may be called while party 1 is still out, which starts a new sortie in place of the running
    // one.
    void setOut(int inEpisodeId, int inFieldId, SortieKind inKind = SortieKind::Normal)
    {
        edit([=](Player& player) {
            OpenSortie(player, {.kind = inKind, .episode_id = inEpisodeId, .field_id = inFieldId, .party_no = 1});
        });
    }

    // Settles the pending encounter by its bare outcome. A won battle can still end the sortie,
    // when the leader of the party is down.
    EncounterEnd fight(bool inIsWon = true, bool inIsLeaderDown = false)
    {
        EncounterEnd end;
        edit([&](Player& player) { end = EndEncounter(player, inIsWon, inIsLeaderDown); });
        return end;
    }

    // Wins every battle, and sets out again after a dead end.
    EncounterEnd slayLeader(int inEpisodeId, int inFieldId, SortieKind inKind = SortieKind::Normal)
    {
        // The two kinds of sortie have their own requests; "/sally/forward" is refused in the
        // parallel past.
        const std::string path = inKind == SortieKind::Normal ? "/sally/forward" : "/sally/parallelpastforward";
        for (;;) {
            // Asked anew in each round, because a step without an enemy may have been a dead end
            // that sent the party home. A sortie that is already under way is carried on instead
            // of being replaced.
            if (!isAway())
                setOut(inEpisodeId, inFieldId, inKind);
            if (!post<SallyForwardApi>(path).scout)
                continue;
            // A victory on the road has no is_finish and the march goes on. The returned finish
            // names the map that has been opened, or has the episode 0 if there is none.
            if (const EncounterEnd end = fight(); end.finish.is_finish)
                return end;
        }
    }

    bool isAway()
    {
        Player player = copyOfPlayer();
        return PartyStatus(player, 1) == PartyStatusType::InQuest;
    }
};

TEST_F(SortieTest, EachMapOpensTheNextUpToTheLastEra)
{
    begin("newcomer");
    EXPECT_THROW(setOut(1, 2), Refusal);

    std::pair map(1, 1);
    int leaders = 0;
    // Reaching 8-4 is not enough, since its leader has to be beaten on several layers before the
    // map counts as cleared.
    while (map != std::pair(8, 4) || !Contains(copyOfPlayer().Get<Progress>().cleared_maps, MapKey(8, 4))) {
        // Open from the seventh era on, thus once 6-4 is cleared.
        EXPECT_EQ(copyOfPlayer().Get<Progress>().is_parallel_past_open, map.first > 6);
        const auto finish = slayLeader(map.first, map.second).finish;
        EXPECT_FALSE(isAway());
        ASSERT_LE(++leaders, 38);
        // An episode of 0 means that no new map was opened, so the same one is entered again for
        // its next layer.
        if (finish.episode_id != 0)
            map = {finish.episode_id, finish.field_id};
    }
    // Eight eras of four maps make 32 leaders, and the three maps with three layers add two each:
    // 32 + 6 = 38.
    EXPECT_EQ(leaders, 38); // three maps have three layers
    Player victor = copyOfPlayer();
    EXPECT_EQ(ScenesDueAtHome(victor), (std::vector {20002, 20003, 20004}));
    EXPECT_EQ(CountItem(victor, ItemData::ID_OVAL_L), 8) << "one at each age's end, with its title";
    // A map that was cleared before opens nothing more.
    EXPECT_EQ(slayLeader(1, 1).finish.episode_id, 0);
}

TEST_F(SortieTest, WhoBreaksLeavesNoEmptyUnitsBehind)
{
    constexpr int RUNNERS = 7;
    begin("newcomer");
    setOut(1, 1);
    edit([](Player& player) {
        const int broken = MembersOf(player, 1)[1]->serial_id;
        const int fallen = AddEquipment(player, RUNNERS), left = AddEquipment(player, RUNNERS);
        GetEquipment(player, fallen).soldiers_left = 0;
        GetEquipment(player, left).soldiers_left = 1;
        RemoveSword(player, broken);
        // The end of the sortie settles both units: the one with 0 soldiers is removed, so looking
        // it up throws, while the one with 1 is filled up to the full number of its row.
        EndSortie(player);
        EXPECT_THROW(GetEquipment(player, fallen), Refusal);
        EXPECT_EQ(GetEquipment(player, left).soldiers_left, EquipRow(RUNNERS).Soldier);
    });
}

TEST_F(SortieTest, ForksThrowTheDieAndFindsAreBooked)
{
    begin("newcomer");
    setOut(1, 1);
    const auto first = post<SallyForwardApi>("/sally/forward");
    // 0 means that no die was thrown, because the road did not fork; a throw gives 1 to 6.
    EXPECT_EQ(first.dice, 0);
    ASSERT_TRUE(first.scout && first.scout->enemy);
    EXPECT_TRUE(isRefused("/sally/forward")); // the battle comes first
    fight();

    Player before = copyOfPlayer();
    const auto second = post<SallyForwardApi>("/sally/forward");
    EXPECT_TRUE(second.dice >= 1 && second.dice <= 6);
    EXPECT_FALSE(second.scout);
    ASSERT_EQ(second.reward.size(), 1u);
    const auto& find = second.reward[0];
    Player after = copyOfPlayer();
    EXPECT_GT(find.item_num, 0);
    // The find is in the player's stock as soon as the step is answered, not only when the party
    // is home.
    EXPECT_EQ(CountOf(after, find.item_type, find.item_id),
              CountOf(before, find.item_type, find.item_id) + find.item_num);
}

TEST_F(SortieTest, WhatWasFoundIsThereAgainAfterABattle)
{
    begin("newcomer", "cleared 1 1");
    // Sets out afresh and takes one step, to the square with the find. A second call without a
    // battle in between finds it empty.
    const auto findFirst = [this] {
        setOut(1, 2);
        return post<SallyForwardApi>("/sally/forward").reward.size();
    };
    EXPECT_EQ(findFirst(), 1u);
    EXPECT_EQ(findFirst(), 0u);
    // Walks on from the second sortie until an enemy appears, since it is the battle that brings
    // the find back.
    while (!post<SallyForwardApi>("/sally/forward").scout) { }
    fight();
    EXPECT_EQ(findFirst(), 1u);
}

TEST_F(SortieTest, TheDieLeadsNobodyAstrayTwiceInARow)
{
    begin("veteran");
    int lost = 0;
    bool wasLost = false;
    for (int sorties = 0; sorties < 60; ++sorties) {
        setOut(2, 4); // one of its roads ends before the leader
        bool isFound = false;
        while (isAway()) {
            // A dead end sends the party home without a battle that finishes the map, so isFound
            // stays false.
            if (post<SallyForwardApi>("/sally/forward").scout)
                isFound = fight().finish.is_finish;
        }
        // Fails only if this sortie and the one before it were both lost.
        ASSERT_TRUE(isFound || !wasLost);
        wasLost = !isFound;
        lost += wasLost;
    }
    // Without a single lost sortie the check above would have proved nothing.
    EXPECT_GT(lost, 0);
}

TEST_F(SortieTest, EveryWayHomeFreesTheParty)
{
    begin("newcomer");
    const std::function<void()> ways[] {
        [this] { EXPECT_EQ(fight(false).info.size(), 1u) << "the fox tells why"; },
        [this] { EXPECT_EQ(fight(true, true).info.size(), 1u); },
        [this] { post("/sally/homereturn"); },
        [this] { logIn(); },
    };
    for (const auto& goHome : ways) {
        setOut(1, 1);
        // The first step on this map meets an enemy, so the ways that end a battle have one to
        // end.
        post("/sally/forward");
        EXPECT_TRUE(isAway());
        goHome();
        EXPECT_FALSE(isAway());
        EXPECT_TRUE(isRefused("/sally/forward"));
    }
    // With nobody away the request is still answered with the status 0, or post would throw.
    post("/sally/homereturn");
}

TEST_F(SortieTest, AFleeingLeaderIsFoundDeeperAfterARestart)
{
    begin("veteran");
    // The first leader here flees, so the victory shows a movie but opens no map.
    const EncounterEnd fled = slayLeader(6, 4);
    EXPECT_TRUE(fled.finish.play_movie);
    EXPECT_EQ(fled.finish.episode_id, 0);

    logIn();
    setOut(6, 4);
    // The login ends a sortie, but the layer reached is kept with the player.
    EXPECT_EQ(post<SallyStartupApi>("/sally/startup").layer_num, 2);
}

TEST_F(SortieTest, WhoMeetsEnemiesUnderARoofFightsThemThere)
{
    struct Case {
        int era, map, background;
    };
    // On the shore and in the streets the background equals the era, 2 and 6. Under a roof the map
    // has one of its own, 14 or 35.
    constexpr Case BOAT_SHEDS {2, 1, 14}, SHORE {2, 2, 2}, STREETS {6, 2, 6}, MANSION {6, 3, 35};
    begin("veteran");
    for (const auto& [era, map, background] : {BOAT_SHEDS, SHORE, STREETS, MANSION}) {
        setOut(era, map);
        Player player = copyOfPlayer();
        EXPECT_EQ(GetSortie(player, SortieKind::Normal).image_id, background);
        post("/sally/homereturn");
    }
}

TEST_F(SortieTest, TheStrongEnemyComesToAMapThatIsCrossedOften)
{
    begin("newcomer");
    // Only the last of the required victories announces the strong enemy; the earlier ones must
    // not.
    for (int victories = 1; victories <= VICTORIES_BEFORE_POWERFUL; ++victories)
        EXPECT_EQ(slayLeader(1, 1).finish.is_powerful, victories == VICTORIES_BEFORE_POWERFUL);

    std::vector<bool> firsts;
    // Looks at the first step of up to 100 sorties until the enemy has come twice. Only his first
    // coming is marked as such, and too few appearances fail the comparison below.
    for (int sorties = 0; sorties < 100 && firsts.size() < 2; ++sorties) {
        setOut(1, 1);
        if (const auto step = post<SallyForwardApi>("/sally/forward"); step.powerful && step.powerful->is_appear)
            firsts.push_back(step.powerful->is_first);
    }
    EXPECT_EQ(firsts, (std::vector {true, false}));
}

TEST_F(SortieTest, AStrongEnemysDefeatIsPraisedOnTheWayWhereHeFell)
{
    begin("veteran");
    const auto isPraised = [&] { return post<SallyForwardApi>("/sally/forward").powerful.has_value(); };
    const auto beatStrongEnemy = [&] {
        setOut(1, 1);
        // 100 makes his coming certain on the next step. It is set to 0 after the fight, so that
        // he does not come again and pass for the praise, which uses the same field of the reply.
        edit([](Player& player) { player.Get<Sortie>().powerful_percent = 100; });
        EXPECT_TRUE(post<SallyForwardApi>("/sally/forward").powerful->is_appear);
        fight();
        edit([](Player& player) { player.Get<Sortie>().powerful_percent = 0; });
    };
    beatStrongEnemy();
    post("/sally/homereturn");
    setOut(1, 1);
    // He fell on an earlier sortie, and the praise does not carry over to a new one.
    EXPECT_FALSE(isPraised());
    post("/sally/homereturn");
    beatStrongEnemy();
    edit([](Player& player) { player.Get<Sortie>().has_lost_anyone = true; });
    // Same sortie this time, but a loss in the party silences the praise.
    EXPECT_FALSE(isPraised());
    post("/sally/homereturn");
    beatStrongEnemy();
    EXPECT_TRUE(isPraised());
}

TEST_F(SortieTest, OnceSomebodyHasBrokenTheFoxOnlyLeadsThePartyHome)
{
    // Puts the party on a square, lets it meet the enemy there and books a battle made by hand, in
    // which the last member breaks if asked. The fox's words are what the conclusion has written
    // into the battle.
    const auto fightOn = [this](int inSquareId, bool inIsWon, bool inBreaks) {
        BattleRecord battle {battleThatIs(inIsWon)};
        edit([&](Player& player) {
            Sortie& sortie = player.Get<Sortie>();
            sortie.square_id = inSquareId;
            // A square from which no road leads on is taken as the leader's.
            MeetEnemy(player, sortie, SquareOf(sortie).next.empty());
            if (const Sword& last = *MembersOf(player, 1).back(); inBreaks) {
                RPlayerResultSlot& slot = battle.result->player->party->slot[Party::SIZE];
                slot.serial_id = last.serial_id;
                slot.sword_id = last.sword_id;
                slot.status = BattleData::DEATH;
            }
            const Encounter enemy = PendingEncounter(player);
            ConcludeEncounter(player, enemy, StakesOf(player, enemy), battle);
        });
        return battle.info;
    };
    struct Case {
        const char* wayHome;
        int era, map;
        std::function<std::vector<RInfoForSituation>()> go;
    };
    for (const Case& one : {Case {"a defeat", 1, 1, [&] { return fightOn(4, false, false); }},
                            Case {"a leader who flees", 6, 4, [&] { return fightOn(8, true, false); }},
                            Case {"a dead end", 2, 4, [&] {
                                      edit([](Player& player) {
                                          player.Get<Sortie>().square_id = 7;
                                          player.Luck().state = 9; // throws odd numbers, which lead astray
                                      });
                                      return post<SallyForwardApi>("/sally/forward").info;
                                  }}}) {
        begin("newcomer", "cleared 6 3");
        setOut(one.era, one.map);
        // Somebody breaks in this first battle, and the fox keeps silent until the party is on its
        // way home.
        EXPECT_TRUE(fightOn(2, true, true).empty()) << "the party goes on";
        const std::vector<RInfoForSituation> words = one.go();
        ASSERT_EQ(words.size(), 1u) << one.wayHome;
        // The word about the broken sword replaces those that a defeat or a fleeing leader would
        // bring; it does not join them.
        EXPECT_EQ(words.front().file_name, std::vector<std::string> {"swr_broken"}) << one.wayHome;
        EXPECT_FALSE(isAway());
    }
}

TEST_F(SortieTest, LeadersOfTheFarmlandLeaveTheSeasonsCrops)
{
    begin("veteran");
    // The list names map and item of each crop, so the test follows whatever season the date falls
    // in.
    const auto crops = post<SallyApi>("/sally").season_reward_list;
    ASSERT_EQ(crops.size(), 2u);
    const auto count = [&] { return CountItem(copyOfPlayer(), crops.front().item_id); };
    const int before = count();
    const std::vector<RItemAmount> drops = slayLeader(crops.front().episode_id, crops.front().field_id).drops;
    ASSERT_EQ(drops.size(), 1u);
    EXPECT_EQ(count(), before + drops.front().item_num);
    // The first map is no farmland, so its leader leaves nothing.
    EXPECT_TRUE(slayLeader(1, 1).drops.empty());

    now = *ParseTime("2027-06-20 12:00:00"); // nothing grows in the rains
    EXPECT_TRUE(post<SallyApi>("/sally").season_reward_list.empty());
}

TEST_F(SortieTest, AStoryOpensOnceWhenItsSwordsSetOutTogether)
{
    begin("newcomer", "sword 90 party=1");
    setOut(1, 1);
    EXPECT_EQ(post<SallyStartupApi>("/sally/startup").scene_album, std::vector {1});
    setOut(1, 1);
    // The same party sets out again, but the story has been opened already and is now found among
    // the memories.
    EXPECT_TRUE(post<SallyStartupApi>("/sally/startup").scene.empty());
    EXPECT_EQ(post("/memory/index")["scene"].Write(), "[1]");
}

TEST_F(SortieTest, TheFoxSpeaksOfEachLayerOnce_AndOfNoneOnAClearedMap)
{
    constexpr int FOUNDRY = 7, SOURCE = 8; // from the second, leaders flee
    begin("newcomer", "cleared 8 3");
    const auto wordsAtTheStart = [this](int era) {
        setOut(era, 4);
        return post<SallyStartupApi>("/sally/startup").info.size();
    };
    // The fox greets the party at the first start on layer 1 and speaks again when the leader
    // flees from layers 1 and 2. That already tells of the next layer, so the starts on 2 and 3
    // are silent, as is the final victory. slayLeader carries on the sortie that the second start
    // has opened.
    for (int layer = 1; layer <= 3; ++layer) {
        EXPECT_EQ(wordsAtTheStart(SOURCE), layer == 1 ? 1u : 0u);
        EXPECT_EQ(wordsAtTheStart(SOURCE), 0u);
        EXPECT_EQ(slayLeader(SOURCE, 4).info.size(), layer < 3 ? 1u : 0u);
    }
    EXPECT_EQ(slayLeader(SOURCE, 4).info.size(), 0u);
    // The preparation has cleared this map, so even its first start is silent.
    EXPECT_EQ(wordsAtTheStart(FOUNDRY), 0u);
}

TEST_F(SortieTest, TheFoxTellsOnceThatTheHallIsFull)
{
    begin("newcomer");
    const auto isTold = [this] {
        setOut(1, 1);
        const auto reply = post<SallyStartupApi>("/sally/startup");
        return std::ranges::any_of(
            reply.info, [](const auto& info) { return Contains(info.file_name, std::string("swr_hall_full")); });
    };
    const auto fill = [this](bool inIsFull) {
        // Full means as many places as swords, otherwise one more: with 6 swords the limit becomes
        // 6 or 7.
        edit([=](Player& player) { player.Get<Profile>().max_sword = CountSwords(player) + !inIsFull; });
    };
    for (int time = 0; time < 2; ++time) {
        fill(false);
        // This start with room to spare is what lets the fox speak again in the second round.
        EXPECT_FALSE(isTold());
        fill(true);
        EXPECT_TRUE(isTold());
        EXPECT_FALSE(isTold());
    }
}

TEST_F(SortieTest, TheParallelPastWaitsOverALogin)
{
    begin("veteran");
    // The parallel past keeps its own progress: its second map is closed, although the veteran is
    // far along in the normal ones.
    EXPECT_THROW(setOut(1, 2, SortieKind::ParallelPast), Refusal);
    setOut(1, 1, SortieKind::ParallelPast);
    EXPECT_TRUE(isRefused("/sally/forward"));
    const int square = post<SallyParallelPastForwardApi>("/sally/parallelpastforward").square_id;

    logIn();
    const auto resumed = post<SallyParallelPastResumeApi>("/sally/parallelpastresume");
    // The login, which would end a normal sortie, has kept the square walked and the enemy still
    // waiting there.
    EXPECT_EQ(resumed.history, std::vector {square});
    EXPECT_TRUE(resumed.is_encount && resumed.scout);
    fight();

    const EncounterEnd end = slayLeader(1, 1, SortieKind::ParallelPast);
    EXPECT_EQ(end.finish.field_id, 2);
    EXPECT_FALSE(end.drops.empty());
    // The leader's defeat has ended the sortie, so there is nothing to resume.
    EXPECT_TRUE(isRefused("/sally/parallelpastresume"));
}

}
