/*
 * Plays the survey of a fort through the server's requests and checks its stages, battles,
 * patrols, checkpoints and grades. The fixture acts as a player who remembers what he was told:
 * look and lookAround copy replies into its fields, and the next move is chosen from these.
 * playUntil and walkToAndFro repeat such moves until a condition holds. Tests that play call begin
 * first and then setOut, since the fields hold nothing of use before the first reply. To start in
 * the middle of things, tests write to the stored FortSurvey record.
 */
#include "Engine/Core/Ranges.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Records/Sorties/SallyEventForwardApi.h"
#include "Scripts/Records/Sorties/SallyEventResumeApi.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/Defense.h"
#include "Server/Rules/Sorties/Eras.h"
#include "Server/Rules/Sorties/Patrols.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Server/Rules/Swords.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

// The survey of the fort, played by somebody who knows its boards, and who sees what the last reply has told.
class SurveyServer : public ServerTest {
protected:
    // Compared with progress_status in the replies and with the stage in the stored record, so the
    // numbers start at 1 and must keep their order.
    enum Stage { Approach = 1, Siege, Sneaking, InnerCourt, BellHall };

    SurveyServer() { now = *ParseTime("2027-01-12 12:00:00"); }

    // ---- What a player does.
    void setOut() { look(*post<SallyEventSallyApi>("/sally/eventsally", eventForm(146, field)).kofu); }
    // inNext decides who meets whom: with 4 the watchman stays and the party can walk into him,
    // with 3 he comes to the square where it stands. The movement of 1 allows a single step.
    void sneakUpToWatchman(int inNext) // he is on 4, the party on 3
    {
        begin("prowler",
              R"(set FortSurvey {"stage": 3, "told": ["first", "siege", "sneak"], "checkpoint": {"square_id": 3, )"
              R"("journey": {"stage": 3, "movement": 1, "patrols": {"1": {"square_id": 4, "next": )"
                  + std::to_string(inNext) + "}}}}}");
        setOut();
    }
    void comeBack() { look(*post<SallyEventResumeApi>("/sally/eventresume").kofu); }
    void throwDie(int inItemId = 52)
    {
        movement = post<SallyShakeDiceApi>("/sally/shakedice", {{"item_id", std::to_string(inItemId)}}).movement;
    }

    static Request::Values towards(int inSquareId, int inItemId = 0)
    {
        return {{"direction", std::to_string(inSquareId)}, {"use_item_id", std::to_string(inItemId)}};
    }

    SallyEventForwardApi step(int inSquareId)
    {
        const auto reply = post<SallyEventForwardApi>("/sally/eventforward", towards(inSquareId));
        look(*reply.kofu);
        // look has just set square from the same reply, so the warp has to be applied after it, or
        // it would be overwritten.
        if (const auto& warp = reply.kofu->warp)
            square = warp->square_id;
        return reply;
    }

    // As a battle is booked.
    BattleBattleApi fight(bool inIsWon = true)
    {
        const BattleBattleApi battle = conclude(battleThatIs(inIsWon));
        lookAround(*battle.research);
        // The research of a battle goes through lookAround alone, which leaves square, stage and
        // movement as they were. When the reply asks for a reload these may be out of date, so the
        // whole block is fetched again.
        if (battle.research->sneak && battle.research->sneak->reload_flg)
            comeBack();
        return battle;
    }

    Sortie sortie() { return copyOfPlayer().Get<Sortie>(); }

    // ---- What he sees.
    void look(const auto& inBlock)
    {
        square = inBlock.square_id;
        stage = inBlock.progress_status;
        movement = inBlock.movement;
        lookAround(inBlock);
    }

    void lookAround(const auto& inBlock)
    {
        next = inBlock.next;
        categories = inBlock.square;
        // Cleared first, since chooseSquare and playUntil would take a value left over from the
        // siege for a siege that still goes on.
        defense.reset();
        if (inBlock.tower_defense)
            defense = *inBlock.tower_defense;
        watch.clear();
        if (inBlock.sneak) {
            for (const auto& [number, enemy] : inBlock.sneak->enemy_info)
                watch.insert({enemy.square_id, enemy.next});
        }
    }

    // ---- What he knows.
    int bossSquare() const { return field == 1 ? 35 : 36; }
    // Outside the siege a stage has one fixed goal, for example 17 while sneaking. In the siege,
    // the squares with an enemy or a cannon are the goals until the defense is won, and then
    // square 43 alone.
    bool isGoal(int inSquareId) const
    {
        const int* const category = categories.Find(inSquareId);
        if (!defense)
            return inSquareId
                == (stage == Approach         ? 16
                        : stage == Sneaking   ? 17
                        : stage == InnerCourt ? 32
                                              : bossSquare());
        if (defense->active_square_status == Defense::Won)
            return inSquareId == 43;
        return category && (*category == BattleData::TILE_ENEMY || *category == BattleData::TILE_CANNON);
    }

    // The best way on that nobody of the watch crosses, and that has no gate.
    int chooseSquare()
    {
        const std::vector<BoardPlan::Square>& squares = GetBoard(sortie().board).squares;
        const int status = defense ? defense->active_square_status : 0;
        std::vector<int> ways;
        for (const BoardPlan::Square& place : squares) {
            if (isGoal(place.id))
                ways.push_back(place.id);
        }
        // Searches backwards from the goals. The list grows while it is read, hence the index, and
        // it stays ordered by distance: if A leads to B and B to the goal C, it becomes C, B, A.
        // AddOnce lets the search end even where roads form a circle.
        for (size_t i = 0; i < ways.size(); ++i) {
            for (const BoardPlan::Square& place : squares) {
                if (place.category != BattleData::TILE_SHORTCUT && Contains(place.NextAt(status), ways[i]))
                    AddOnce(ways, place.id);
            }
        }
        // Squares nearer to a goal come first, so the first one that can be entered now is the
        // best. One where a guard stands or is about to go is passed over. If that leaves none,
        // the first of next is taken, so next must not be empty.
        for (const int way : ways) {
            const auto crosses = [way](const auto& guard) { return guard.first == way || guard.second == way; };
            if (Contains(next, way) && std::ranges::none_of(watch, crosses))
                return way;
        }
        return next.front();
    }

    void playUntil(const std::function<bool()>& inCondition)
    {
        // The condition is asked before each move, so nothing happens if it already holds. A
        // battle is dealt with first, then the enemy phase, and only then the party's own move.
        // The limit stops a party that gets nowhere, but the assertion leaves only this function,
        // and the test itself goes on.
        for (int steps = 0; !inCondition(); ++steps) {
            ASSERT_LT(steps, 600) << "in stage " << stage << " on square " << square;
            if (sortie().encounter) {
                lastBattle = fight();
            } else if (defense && defense->is_enemy_phase) {
                post("/sally/enemyphaseend");
                // The reply to this request is not looked at, so the flag is cleared by hand, or
                // the same phase would be ended again and again.
                defense->is_enemy_phase = false;
                if (defense->is_finish) { // the siege begins anew
                    ++defeats;
                    setOut();
                }
            } else if (next.empty()) {
                step(0);
            } else if (movement == 0) {
                throwDie();
            } else {
                step(chooseSquare());
            }
        }
    }

    // In the fort, whatever the enemies do.
    void walkToAndFro(int inHere, int inThere, const std::function<bool()>& inCondition)
    {
        // Needs a defense from setOut, since it is read without a check. The condition is asked
        // before the end of an enemy phase is sent, so a test that waits for is_finish stops with
        // that message still owed.
        for (int steps = 0; !inCondition(); ++steps) {
            ASSERT_LT(steps, 400);
            if (sortie().encounter)
                fight();
            else if (std::exchange(defense->is_enemy_phase, false))
                post("/sally/enemyphaseend");
            else if (movement == 0)
                throwDie();
            else
                step(square == inHere ? inThere : inHere);
        }
    }

    int field = 1, defeats = 0;
    int square = 0, stage = 0, movement = 0;
    std::vector<int> next;
    OrderedMap<int, int> categories;
    Maybe<ControllerResearchKofu::RTowerDefense> defense;
    std::set<std::pair<int, int>> watch; // where each of them stands, and goes next
    BattleBattleApi lastBattle;
};

TEST_F(SurveyServer, LeadsThroughAllStagesToTheBossOfEachField)
{
    begin("surveyor", "item 52 count=900");
    for (field = 1; field <= 2; ++field) {
        setOut();
        EXPECT_EQ(stage, Approach);
        playUntil([this] { return sortie().kind == SortieKind::None; });
        ASSERT_TRUE(lastBattle.research && lastBattle.research->settle_up) << "field " << field;
        EXPECT_EQ(square, bossSquare());
        EXPECT_EQ(lastBattle.research->settle_up->reward.size(), 1u);
        const auto& settleUp = *lastBattle.research->settle_up;
        // Each bit that is set takes one off the 5: an evaluation_item of 6 has two bits and gives
        // grade 3.
        EXPECT_EQ(settleUp.grade, 5 - std::popcount(unsigned(settleUp.evaluation_item))) << "one for each that is met";
        EXPECT_EQ(settleUp.scene_id.IsEmpty(), field == 2) << "the end is told once";
        // Otherwise the battle of the first field could satisfy the checks for the second.
        lastBattle = {};
    }
}

// The map of a survey takes the fox's words for those of the first, which opens the tips.
TEST_F(SurveyServer, ThatTheHallIsFullIsLeftToTheNextOtherSortie)
{
    begin("surveyor", R"(set FortSurvey {"told": ["first"]})");
    edit([](Player& player) { player.Get<Profile>().max_sword = CountSwords(player); });
    EXPECT_TRUE(post<SallyEventSallyApi>("/sally/eventsally", eventForm(146)).info.empty());
    edit([](Player& player) {
        OpenSortie(player, {.kind = SortieKind::Normal, .episode_id = 1, .field_id = 1, .party_no = 1});
    });
    EXPECT_FALSE(post<SallyStartupApi>("/sally/startup").info.empty());
}

TEST_F(SurveyServer, ASortieOfAnotherKindMakesWay)
{
    begin("surveyor");
    post("/sally/parallelpastsally", {{"episode_id", "1"}, {"field_id", "1"}, {"party_no", "1"}, {"item_id", "0"}});
    setOut();
    EXPECT_EQ(sortie().kind, SortieKind::Event);
}

TEST_F(SurveyServer, BasesThatNobodyDefendsAreLost_AndTheSiegeBeginsAnew)
{
    begin("defender", "item 52 count=900");
    setOut();
    EXPECT_EQ(stage, Siege);
    walkToAndFro(16, 17, [this] { return defense->is_finish; });
    logIn();
    comeBack();
    EXPECT_TRUE(std::ranges::any_of(categories, [](auto& entry) {
        return entry.second == BattleData::TILE_BATTLE_FLAG;
    })) << "the game has still to tell of the last one";
    // walkToAndFro stopped before the end of the last enemy phase was sent, so the sortie was
    // still open and could be resumed after the login. This request closes it.
    post("/sally/enemyphaseend");
    EXPECT_EQ(sortie().kind, SortieKind::None);
    setOut();
    EXPECT_EQ(stage, Siege);
}

TEST_F(SurveyServer, AFortThatFellBeforeTheEventEndedStandsAgainAtTheNext)
{
    begin("defender", "item 52 count=900");
    setOut();
    walkToAndFro(16, 17, [this] { return defense->is_finish; });
    // The fort has fallen, but the end of that phase was never sent. One login comes ten days
    // later and one on a day when the event is held again, and the fallen fort must not come back
    // after them.
    now += 10 * DAY;
    logIn();
    now = *ParseTime("2027-03-12 12:00:00");
    logIn();
    setOut();
    EXPECT_FALSE(defense->is_finish);
}

TEST_F(SurveyServer, AnAttackThatALoginInterruptsIsPlayedAgain)
{
    begin("defender", "item 52 count=900");
    setOut();
    walkToAndFro(22, 28, [this] { return defense->is_enemy_phase && defense->scout; });
    const auto seen = *defense;
    logIn();
    const auto reply = post<SallyEventResumeApi>("/sally/eventresume");
    EXPECT_FALSE(reply.is_encount);
    look(*reply.kofu);
    EXPECT_TRUE(defense->scout);
    EXPECT_EQ(defense->enemy->move, seen.enemy->move);
    // The state must be the one from before the attack: the enemies have not reached their
    // targets, and those are not marked as enemy squares yet.
    for (const auto& [number, target] : defense->enemy->move) {
        EXPECT_NE(*defense->enemy_info.Find(number), target) << "he has still to come";
        EXPECT_NE(categories.Get(target), int(BattleData::TILE_ENEMY));
    }
    fight();
    EXPECT_TRUE(defense->is_enemy_phase) << "the phase goes on";
    EXPECT_TRUE(defense->enemy->move.IsEmpty());
}

TEST_F(SurveyServer, WhoIsSeenBeginsTheStageAgain)
{
    begin("prowler", "item 52 count=900");
    setOut();
    // Square 1 is where the party is sent back to, so it has to leave it first, or finding it
    // there later would prove nothing.
    playUntil([this] { return square != 1 && !watch.empty(); });
    for (int steps = 0; !sortie().encounter; ++steps) {
        ASSERT_LT(steps, 400);
        step(square); // waits until somebody comes, which takes no movement
    }
    fight();
    EXPECT_EQ(square, 1);
    EXPECT_EQ(stage, Sneaking);
    EXPECT_FALSE(sortie().encounter);
}

TEST_F(SurveyServer, AFindUnderAPatrolStaysThere)
{
    sneakUpToWatchman(4);
    EXPECT_TRUE(step(4).scout);
    EXPECT_EQ(categories.Get(4), int(BattleData::TILE_NOTHING)) << "only the patrol is met";
    EXPECT_EQ(fight().research->square.Get(4), int(BattleData::TILE_ITEM));
}

TEST_F(SurveyServer, WhoeverCatchesThePartyHasComeToIt)
{
    sneakUpToWatchman(3);
    step(3); // waits
    EXPECT_EQ(watch.begin()->first, 3);
}

TEST_F(SurveyServer, WhoLosesToTheWatchWasSeenToo)
{
    constexpr int UNSEEN = 2;
    for (const bool isCaught : {false, true}) {
        begin("prowler", "item 52 count=900");
        setOut();
        if (isCaught) {
            // Puts a patrol on square 2 that stays there, so the first step is sure to meet it.
            edit([](Player& player) {
                player.Overwrite("FortSurvey",
                                 R"({"journey": {"stage": 3, "movement": 1, "patrols": )"
                                 R"({"1": {"square_id": 2, "next": 2}}}})");
            });
            ASSERT_TRUE(step(2).scout);
            fight(false);
        }
        // Jumps to the last stage to save the way there. That the party was seen has to outlast
        // this, until the grade is given.
        edit([](Player& player) { player.Overwrite("FortSurvey", R"({"stage": 5})"); });
        setOut();
        playUntil([this] { return sortie().kind == SortieKind::None; });
        EXPECT_EQ(lastBattle.research->settle_up->evaluation_item & UNSEEN, isCaught ? 0 : UNSEEN);
    }
}

TEST_F(SurveyServer, ADefeatInTheHallIsNeverGradedWell)
{
    begin("bellringer", "item 52 count=900");
    setOut();
    playUntil([this] { return sortie().encounter.has_value(); });
    // Grades count down from 5 as conditions are met, so this is the worst one.
    EXPECT_EQ(fight(false).research->settle_up->grade, 5);
}

TEST_F(SurveyServer, TheHarderFieldWaitsForThoseWhoHaveComeFarEnough)
{
    // With map 4-4 cleared the second field is the current one, with only 4-3 it is still the
    // first. The name hides the member next, which is not used here.
    for (const int next : {1, 2}) {
        begin("bellringer", "item 52 count=900");
        edit([=](Player& player) { player.Get<Progress>().cleared_maps = {next == 2 ? MapKey(4, 4) : MapKey(4, 3)}; });
        setOut();
        playUntil([this] { return sortie().encounter.has_value(); });
        fight(true);
        const SallyApi::REvent tab = *post<SallyApi>("/sally").event;
        EXPECT_EQ(tab.now_field, next);
        EXPECT_EQ(tab.field.Get(next).is_finish, next == 1);
    }
}

TEST_F(SurveyServer, ACheckpointKeepsWhatADefeatLoses)
{
    begin("surveyor", "item 52 count=900");
    setOut();
    EXPECT_TRUE(isRefused("/sally/eventinterrupt")) << "this is no checkpoint";
    playUntil([this] { return square == 9 && movement > 0; });
    const int left = movement;
    // Plants an exp_rate of 150, so that the test needn't pass the training ground. The movement
    // is written with the value that it already has.
    edit([left](Player& player) {
        player.Overwrite("FortSurvey", Format(R"({{"journey": {{"movement": {}, "exp_rate": 150}}}})", left));
    });
    post("/sally/eventinterrupt");
    EXPECT_EQ(sortie().kind, SortieKind::None);
    setOut();
    EXPECT_EQ(square, 9);
    EXPECT_EQ(movement, left);
    EXPECT_EQ(sortie().exp_rate, 150) << "of the training ground";

    // Once the party has gone on from the checkpoint and lost, it starts from square 1 again,
    // without movement.
    playUntil([this] { return sortie().encounter.has_value(); });
    fight(false);
    EXPECT_EQ(sortie().kind, SortieKind::None);
    setOut();
    EXPECT_EQ(square, 1);
    EXPECT_EQ(movement, 0);
}

TEST_F(SurveyServer, ABoardHasTheSameEnemiesWhereverAPartySetsOut)
{
    // Stages may share a board, so the difficulties are collected by board, and a second value in
    // a set means that two stages disagree.
    std::map<int, std::set<int>> difficulties; // by board
    for (int begun = Approach; begun <= BellHall; ++begun) {
        begin("surveyor", Format(R"(set FortSurvey {{"stage": {}}})", begun));
        setOut();
        difficulties[sortie().layer_id].insert(sortie().difficulty);
    }
    for (const auto& [board, found] : difficulties)
        EXPECT_EQ(found.size(), 1u) << board;
}

TEST_F(SurveyServer, APartyThatTakesABreakIsTheOnlyOneToGoOn)
{
    begin("surveyor");
    setOut();
    throwDie(0);
    step(2);
    post("/sally/eventbreak");
    EXPECT_TRUE(isRefused("/sally/eventsally", eventForm(146, field, 0, 2)));
    setOut();
    EXPECT_EQ(square, 2);

    post("/sally/eventbreak");
    now = *ParseTime("2027-03-12 12:00:00"); // it is held again
    logIn();
    setOut();
    EXPECT_EQ(square, 2);

    now = *ParseTime("2027-05-12 12:00:00"); // the game was closed, without a break
    logIn();
    setOut();
    EXPECT_EQ(square, 2);
}

TEST_F(SurveyServer, StepsCostMovement_AndTheGateATicket)
{
    begin("surveyor", "item 45 count=1\nitem 52 count=900");
    setOut();
    EXPECT_TRUE(isRefused("/sally/eventforward", towards(2))) << "no die was thrown";
    throwDie(0);
    EXPECT_TRUE(isRefused("/sally/shakedice", {{"item_id", "0"}})) << "there is movement left";
    EXPECT_TRUE(isRefused("/sally/eventforward", towards(5))) << "no road leads there";
    playUntil([this] { return square == 2 && movement > 0; });
    EXPECT_TRUE(isRefused("/sally/eventforward", towards(6))) << "the gate is closed";
    post("/sally/eventforward", towards(6, 45));
    EXPECT_EQ(CountItem(copyOfPlayer(), 45), 0);
}

TEST_F(SurveyServer, TheWatchStepsAsItHasShown_EachToASquareOfItsOwn)
{
    begin("prowler");
    const BoardPlan& board = GetBoard("event 146 1 2");
    Player player = copyOfPlayer();
    Patrols patrols = PostPatrols(board, {8, 11, 14, 24, 26, 29}, player.Luck());
    for (int steps = 0; steps < 500; ++steps) {
        std::set<int> taken;
        std::map<int, int> shown;
        // Noted before the step, as StepPatrols changes the patrols in place.
        for (const auto& [number, patrol] : patrols)
            shown[number] = patrol.next;
        StepPatrols(board, patrols, 1, player.Luck());
        for (const auto& [number, patrol] : patrols) {
            EXPECT_EQ(patrol.square_id, shown[number]);
            // insert reports false when two patrols end up on the same square.
            EXPECT_TRUE(taken.insert(patrol.square_id).second);
        }
    }
}

}
