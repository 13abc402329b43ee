/*
 * Checks when a scene may be read, when it is told and when it counts as seen. The tests put
 * scenes on offer with OfferScene or TellAtHome, or prepare the state of a story through the
 * changes given to begin. They then send the request that should react, and look at its reply or
 * at HasSeenScene on a copy of the player. The last two tests follow a sword's departure on a
 * journey and the greeting of the new year.
 */
#include "Scripts/Records/Account/LoginApi.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Stories.h"
#include "Server/Rules/Swords.h"
#include "Tests/Server/ServerTest.h"

using namespace LocalServer;

namespace {

struct StoryServer : ServerTest {
    // The same request asks about the journey and starts it: with is_leave 0 the sword stays and
    // the reply's back is empty.
    Request::Values departure(bool inIsLeave) const
    {
        return {{"serial_id", "1"}, {"is_leave", inIsLeave ? "1" : "0"}};
    }
};

}

TEST_F(StoryServer, SendsAScriptInThePlayersLanguageAndRemembersWhatWasSeen)
{
    begin("recruit");
    edit([](Player& player) { player.Get<Session>().language = Language::English; });
    // A known scene that is locked is answered with an empty script and the status 0. Only an id
    // that does not exist is refused.
    EXPECT_EQ(post("/scene/reproduce", {{"scene_id", "20002"}})["script"].Write(), "{}") << "it is still locked";
    edit([](Player& player) { OfferScene(player, 20002); });
    EXPECT_TRUE(post("/scene/reproduce", {{"scene_id", "20002"}})["script"].Write().contains("twice as many brooms"));
    EXPECT_TRUE(isRefused("/scene/reproduce", {{"scene_id", "9999"}}));
    EXPECT_TRUE(isRefused("/scene/view", {{"scene_id", "9999"}}));

    post("/scene/view", {{"scene_id", "20002"}});
    Player player = copyOfPlayer();
    EXPECT_TRUE(HasSeenScene(player, 20002));
    // This scene was neither offered nor viewed, so viewing one has not marked others.
    EXPECT_FALSE(HasSeenScene(player, 20001));
}

TEST_F(StoryServer, TheSecretaryTellsOfTheArrivalWithHisOwnVoice)
{
    constexpr int FIRST_FORM = 93, TEMPERED = 97;
    begin("newcomer");
    for (const int form : {FIRST_FORM, TEMPERED}) {
        edit([form](Player& player) {
            player.Get<Profile>().secretary = AddSword(player, form).serial_id;
            OfferScene(player, 20001);
        });
        std::multimap<std::string, int> parts;
        for (const JsonValue& object :
             post("/scene/reproduce", {{"scene_id", "20001"}})["script"]["objects"].Elements()) {
            // Objects without a sword, which the script also holds, do not matter here.
            if (object.Contains("sword_id"))
                parts.emplace(object["type"].Text(), object["sword_id"].Int());
        }
        // The picture follows the secretary's present form, but both voices are those of the
        // first: for 97 the parts are sword 97 and twice voice 93.
        EXPECT_EQ(parts, (decltype(parts) {{"sword", form}, {"voice", FIRST_FORM}, {"voice", FIRST_FORM}}));
    }
}

TEST_F(StoryServer, TheCastlesOwnStoryIsToldBeforeAnEventOpens)
{
    // Set before begin, so that the player already logs in while the event runs.
    now = *ParseTime("2026-12-22 12:00:00");
    begin("newcomer", R"(set Visits {"is_quiet": false})");
    edit([](Player& player) { TellAtHome(player, 20001); });
    // The event is in the reply, but its scene waits until the castle's story has been reported as
    // told below.
    EXPECT_TRUE(post<HomeIndexApi>("/home/index").event->scene.empty());
    post("/story/update", {{"story_id", "20001"}, {"scene_id", "20001"}});
    EXPECT_FALSE(post<HomeIndexApi>("/home/index").event->scene.empty());
}

TEST_F(StoryServer, TheTaleThatWasNotChosenCanBeReadInTheEnd)
{
    for (const bool isOver : {false, true}) {
        // The doubled braces come out as single ones. For isOver the text ends in "is_called":
        // false, and only then do both tales count as seen after the visit home.
        begin("veteran", Format(R"(set RaidStory {{"chapter": 3, "is_called": {}}})", !isOver));
        post("/home/index");
        Player player = copyOfPlayer();
        EXPECT_EQ(HasSeenScene(player, 20010), isOver);
        EXPECT_EQ(HasSeenScene(player, 20011), isOver);
    }
}

TEST_F(StoryServer, WhatASortieHasToldIsAmongTheMemoriesOnceItsPartyIsHome)
{
    constexpr int OPENING = 10901, ON_THE_WAY = 10902, NOT_TOLD = 10903, DUE_AT_HOME = 10002, WITH_THE_REWARD = 11407;
    begin("newcomer", R"(set EventReward {"sword_id": 17, "special_scene": 11407})");
    edit([](Player& player) {
        for (const int scene : {OPENING, ON_THE_WAY, WITH_THE_REWARD})
            OfferScene(player, scene);
        TellAtHome(player, DUE_AT_HOME);
    });
    post("/home/index");
    Player player = copyOfPlayer();
    // Only the scene told on the way is booked by the visit home. NOT_TOLD was not offered,
    // DUE_AT_HOME has still to be shown there, and WITH_THE_REWARD is held by the reward that
    // names it.
    for (const int scene : {OPENING, ON_THE_WAY, NOT_TOLD, DUE_AT_HOME, WITH_THE_REWARD})
        EXPECT_EQ(HasSeenScene(player, scene), scene == ON_THE_WAY) << scene;
}

TEST_F(StoryServer, AJourneyTakesOneOfEachTravelItem)
{
    begin("recruit", "item 18 19 count=2");
    EXPECT_FALSE(post<HomeLeaveApi>("/home/leave", departure(false)).evolution->back);
    EXPECT_TRUE(isRefused("/home/leave", departure(true))) << "there is nothing to write letters with";

    edit([](Player& player) { player.Get<Inventory>().items.Set(20, 2); });
    const auto reply = post<HomeLeaveApi>("/home/leave", departure(true));
    // Four days after the departure, which is at the clock's 2026-12-10 12:00:00.
    EXPECT_EQ(reply.evolution->back->finished_at, "2026-12-14 12:00:00");
    for (const int itemId : {18, 19, 20})
        EXPECT_EQ(reply.item.Find(itemId)->num, 1);
    // One of each item is left, so it is his absence that refuses the second journey and not a
    // lack of items.
    EXPECT_TRUE(isRefused("/home/leave", departure(true))) << "he is away already";
}

TEST_F(StoryServer, TheNewYearIsGreetedOnce)
{
    begin("recruit");
    // Outside the new year the effect is missing altogether; after the greeting it is still sent,
    // but with special_effect off.
    EXPECT_FALSE(post<LoginStartApi>("/login/start").new_year_effect);
    now = *ParseTime("2027-01-02 09:00:00");
    for (int start = 0; start < 2; ++start) // the first ends at the title, before the greeting
        EXPECT_TRUE(post<LoginStartApi>("/login/start").new_year_effect->special_effect);
    // Reaching home is what counts as having been greeted.
    post("/home/startup");
    EXPECT_FALSE(post<LoginStartApi>("/login/start").new_year_effect->special_effect);
}
