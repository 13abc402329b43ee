/*
 * Asks for the sortie list and checks what it offers: the open maps, the guide that is due, scenes
 * of the parallel past and the lanterns its sorties cost. The tests prepare a castle with a script
 * or with edit, request the list through top and its small readers, and then record a guide,
 * report a scene or set out to see what changes. Guides and scenes stay due until they are
 * reported, so the order of these requests matters.
 */
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Sorties/Boards.h"
#include "Server/Rules/Sorties/Eras.h"
#include "Server/Rules/Sorties/Sorties.h"
#include "Server/Rules/Stories.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

class QuestTopTest : public ServerTest {
protected:
    // The veteran is given guides again by this line of the script.
    static constexpr const char* UNGUIDED = "set Guides {\"has_seen_all\": false}\n";

    SallyApi top() { return post<SallyApi>("/sally"); }
    // The list is asked for twice, which works because a guide stays due until it is recorded.
    int guideNo() { return top().guide ? top().guide->guide_no : 0; }
    void record(int inGuideNo) { post("/guide/record", {{"guide_no", std::to_string(inGuideNo)}}); }

    std::vector<int> dueScenes()
    {
        std::vector<int> ids;
        // The reply is held by a name of its own because the loop runs over scenes inside it; a
        // temporary could be gone before the first of them is read.
        for (const SallyApi reply = top(); const auto& scene : reply.parallel_past->scene)
            ids.push_back(scene.scene_id);
        return ids;
    }

    static Request::Values parallelSortie(int inItemId = 0)
    {
        return {{"episode_id", "1"}, {"field_id", "1"}, {"party_no", "1"}, {"item_id", std::to_string(inItemId)}};
    }

    int expRateOfSortie(int inItemId = 0)
    {
        post("/sally/parallelpastsally", parallelSortie(inItemId));
        // The rate is read from the sortie that the request has just begun.
        return copyOfPlayer().Get<Sortie>().exp_rate;
    }
};

TEST_F(QuestTopTest, ANewcomerHasOneMapAndIsRefusedAllOthers)
{
    begin("newcomer");
    const SallyApi reply = top();
    ASSERT_EQ(reply.episode.size(), 1u);
    EXPECT_EQ(reply.field_condition.size(), 32u);
    EXPECT_EQ(reply.parallel_past->episode.size(), 1u);
    EXPECT_EQ(reply.parallel_past->cost->rest, 0);
    EXPECT_FALSE(reply.event || reply.guide);
    EXPECT_FALSE(reply.preset.IsEmpty());

    EXPECT_TRUE(isRefused("/sally/sally", {{"episode_id", "1"}, {"field_id", "2"}, {"party_no", "1"}}));
    EXPECT_TRUE(isRefused("/sally/dropsword", {{"episode_id", "2"}, {"field_id", "1"}}));
    // With a lantern in hand the refusal below can't come from the cost, which had nothing left
    // before.
    edit([](Player& player) { player.Get<Inventory>().lanterns = 1; });
    EXPECT_TRUE(isRefused("/sally/parallelpastsally", parallelSortie()));
    post("/sally/sally", {{"episode_id", "1"}, {"field_id", "1"}, {"party_no", "1"}});
    EXPECT_EQ(copyOfPlayer().Get<Sortie>().kind, SortieKind::Normal);
}

TEST_F(QuestTopTest, TheListTellsTheGroundOnWhichTheNextSortieBegins)
{
    begin("veteran");
    for (int layer = 1; layer <= 3; ++layer) {
        edit([=](Player& player) { player.Get<Eras>().layers.Set(MapKey(7, 4), layer); });
        const auto conditions = top().field_condition;
        const auto castle = std::ranges::find_if(
            conditions, [](const auto& map) { return MapKey(map.episode_id, map.field_id) == MapKey(7, 4); });
        // The list must name the time of the layer the player has reached, and that alone, as the
        // board itself has it.
        EXPECT_EQ(castle->time, std::vector {BoardOfMap(false, 7, 4, layer).time});
    }
}

TEST_F(QuestTopTest, GuidesComeOneAfterAnotherAndOnlyOnce)
{
    begin("newcomer", "cleared 2 4");
    for (const int due : {43, 26, 33}) {
        EXPECT_EQ(guideNo(), due);
        record(due);
    }
    EXPECT_EQ(guideNo(), 0);
    EXPECT_EQ(dueScenes(), std::vector {30002});
    post("/tutorial/updateparallelpast");
    EXPECT_EQ(dueScenes(), std::vector<int>());
}

TEST_F(QuestTopTest, RoomInThePartyIsOnlyToldWhileSomebodyCouldTakeIt)
{
    const auto isToldTo = [this](const std::string& changes) {
        // Each call opens a new castle, so the cases don't affect each other.
        begin("newcomer", "cleared 1 1\n" + changes);
        return Contains(top().guide->file_name, "guide_32_1");
    };
    EXPECT_TRUE(isToldTo("sword 45"));
    EXPECT_FALSE(isToldTo(""));
    EXPECT_FALSE(isToldTo("sword 1")) << "his like is in the party";
    // He is in the castle but under repair, and so can't take the place.
    EXPECT_FALSE(isToldTo("sword 45 repair=45m"));
}

// Its end isn't reported by a game that was closed meanwhile.
TEST_F(QuestTopTest, TheGlimpseOfTheParallelPastIsAmongTheMemoriesOnceThatIsOpen)
{
    for (const int seen : {1, 30004}) {
        begin("veteran", Format(R"(set SeenScenes {{"ids": [{}]}})", seen));
        // The list is requested for its effect: with 30004 seen it also marks 30002 as seen, while
        // with scene 1 alone it doesn't.
        top();
        EXPECT_EQ(HasSeenScene(copyOfPlayer(), 30002), seen == 30004);
    }
}

TEST_F(QuestTopTest, TheLastParallelMapBringsItsStoriesOnceAndThenTheGuide)
{
    begin("veteran", UNGUIDED);
    edit([](Player& player) { player.Get<Eras>().cleared_parallel_maps = {101, 102, 103, 104}; });
    EXPECT_EQ(dueScenes(), (std::vector {30023, 30024}));
    // The guide has to wait as long as the stories are due.
    EXPECT_NE(guideNo(), GuideNo::ARTIFACT_PIECES);
    // Reporting the second story settles both; the first isn't reported on its own.
    post("/scene/reproduce", {{"scene_id", "30024"}});
    EXPECT_EQ(dueScenes(), std::vector<int>());
    EXPECT_EQ(guideNo(), GuideNo::ARTIFACT_PIECES);
}

TEST_F(QuestTopTest, GivenLanternsBoughtOnesAndTheItemEachHaveTheirRate)
{
    begin("veteran");
    // Three sorties use up the day's given lanterns at a rate of 150, so the fourth is refused.
    for (int i = 0; i < 3; ++i)
        EXPECT_EQ(expRateOfSortie(), 150);
    EXPECT_TRUE(isRefused("/sally/parallelpastsally", parallelSortie()));
    // Item 3 doesn't stand in for a lantern, while 6001 does and brings a rate of 200.
    EXPECT_TRUE(isRefused("/sally/parallelpastsally", parallelSortie(3)));
    EXPECT_EQ(expRateOfSortie(6001), 200);

    EXPECT_TRUE(isRefused("/sally/parallelpastrecovercost", {{"num", "-1"}}));
    const auto bought = post<SallyRecoverCostApi>("/sally/parallelpastrecovercost", {{"num", "2"}});
    EXPECT_EQ(std::tuple(bought.result, bought.cost->rest, bought.currency->money), std::tuple(1, 2, 49000));
    // One of the two bought lanterns is spent here, at the lower rate of 100.
    EXPECT_EQ(expRateOfSortie(), 100);

    now += DAY;
    const auto late = post<SallyRecoverCostApi>("/sally/parallelpastrecovercost", {{"num", "1"}});
    // One lantern was left the day before. The new day brings the count to 3, so the purchase
    // doesn't go through and the money stays as it was.
    EXPECT_EQ(std::tuple(late.result, late.cost->rest, late.currency->money), std::tuple(0, 3, 49000));
    EXPECT_TRUE(late.can_free_sally);
}

}
