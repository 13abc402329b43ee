/*
 * Plays the walk by requests and checks both the replies and the player that the server keeps. A
 * test begins with a named set of belongings, visits the walk, which opens the day, and then sets
 * pins so many metres north of the town's middle, so that the way between two pins is the
 * difference of their numbers. The first pin of the day makes the egg ready, which must be hatched
 * before the sparrow can carry a pin of its own. Days pass by moving the clock forward.
 */
#include "Scripts/Records/Sorties/WalkApi.h"
#include "Scripts/Records/Trade/ExchangeApi.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Swords.h"
#include "Server/Rules/Walks/WalkProgress.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

namespace {

using Status = WalkConstants::SparrowStatus;
using StepStatus = ControllerWalkWeekly::WeeklyStepStatus;

constexpr Place TOWN {WalkConstants::TOWN_LATITUDE, WalkConstants::TOWN_LONGITUDE};
// Fits steps to the north or south. A degree of longitude gets shorter away from the equator, so
// form() leaves the longitude as it is.
constexpr double DEGREE = 111319.49; // metres, of latitude

class WalkTest : public ServerTest {
protected:
    // Opens the day. Until then a pin answers FailedDateChange, even if the day before had been
    // opened.
    WalkIndexApi visit() { return post<WalkIndexApi>("/walk"); }

    // So far north of the town's middle.
    template<class Reply = WalkPinApi>
    Reply pin(double inMetres, int inItemId = 0)
    {
        return post<Reply>(path<Reply>(), form(inMetres, inItemId));
    }
    bool isPinRefused(double inMetres, int inItemId = 0) { return isRefused("/walk/pin", form(inMetres, inItemId)); }

    static Request::Values form(double inMetres, int inItemId)
    {
        return {{"latitude", Format("{}", TOWN.latitude + inMetres / DEGREE)},
                {"longitude", Format("{}", TOWN.longitude)},
                {"item_id", std::to_string(inItemId)}};
    }

private:
    // The type of the reply picks the address, so that a test can't read one kind of pin as the
    // other.
    template<class Reply>
    static const char* path()
    {
        return std::is_same_v<Reply, WalkPinApi> ? "/walk/pin" : "/walk/pinsparrow";
    }
};

// As plain numbers, so that a whole board can be compared with a short list.
std::vector<int> statuses(const auto& inSteps)
{
    std::vector<int> statuses;
    for (const auto& step : inSteps)
        statuses.push_back(int(step.status));
    return statuses;
}

}

TEST_F(WalkTest, APinEarnsMoreTheFartherItIsFromTheLastOne)
{
    begin("newcomer");
    EXPECT_EQ(pin(0).result, PinResult::FailedDateChange) << "nobody has begun the day";
    EXPECT_EQ(visit().pin->rest_free_pin_action_count, 5);
    EXPECT_EQ(pin(0).walk_point, 10);
    // 100 m is still too near, 100.6 m is enough. The failed pin doesn't become the last one: the
    // next ways are 799.4 m and 8100 m, counted from the pins that succeeded.
    EXPECT_EQ(pin(100).result, PinResult::FailedDistance);
    EXPECT_EQ(pin(100.6).walk_point, 12);
    EXPECT_EQ(pin(900).walk_point, 25);
    const WalkPinApi last = pin(9000);
    EXPECT_EQ(last.walk_point, 30);
    EXPECT_EQ(last.cumulate_walk_point, 10 + 12 + 25 + 30);
    EXPECT_EQ(last.cumulate_secretary_point, 12);
    // Four of six tries: one came before the day was open, and one was too near.
    EXPECT_EQ(last.pin->location.size(), 4u);
    EXPECT_EQ(last.pin->location.back().distance, 8100);
}

TEST_F(WalkTest, EachCompanionSaysSomethingElseFromPinToPinAndFromDayToDay)
{
    constexpr int ASANAGI = 85, ENRAI = 89;
    struct Walk {
        int companion;
        int report;                               // of the walk before, by who was there
        std::vector<std::pair<double, int>> pins; // metres and the line's type
    };
    // The report is 0 without an earlier walk, 1 if another companion was on it and 2 if it was
    // the same one. The first pin gives 1, or 8 when the companion is back after a day on which
    // the other went. Near pins then go round from 2 to 5, and each companion's round goes on over
    // the days: the first has 2, 3 and 4 on one walk, 5 and 2 on the next and 3 on the last. Ways
    // of 1600 m and 1800 m give 6, and one of 2000 m gives 7.
    const Walk walks[] {
        {ASANAGI, 0, {{0, 1}, {200, 2}, {400, 3}, {2000, 6}, {2200, 4}}},
        {ENRAI, 1, {{0, 1}, {200, 2}}},
        {ASANAGI, 1, {{0, 8}, {200, 5}, {2000, 6}, {4000, 7}, {4200, 2}}},
        {ASANAGI, 2, {{0, 1}, {200, 3}}},
        {ENRAI, 1, {{0, 8}, {200, 3}}},
    };
    begin("newcomer");
    for (const Walk& walk : walks) {
        SCOPED_TRACE(TimeText(now));
        edit([&](Player& player) { player.Get<Profile>().secretary = AddSword(player, walk.companion).serial_id; });
        const WalkIndexApi morning = visit();
        EXPECT_EQ(morning.look_back ? morning.look_back->voice->type : 0, walk.report);
        for (const auto& [metres, type] : walk.pins)
            EXPECT_EQ(pin(metres).voice->type, type) << metres;
        // A new day brings back the free pins and makes the next visit report on this walk.
        now += DAY;
    }
}

TEST_F(WalkTest, OnlyTheWayThatThePlayerHasWalkedCounts)
{
    begin("newcomer");
    const auto metres = [this] { return copyOfPlayer().Get<WalkProgress>().counts.Get(int(Challenge::Metres)); };
    visit();
    edit([](Player& player) { player.Get<WalkProgress>().level = 5; }); // which takes longer
    pin(0);
    post("/walk/hatch");
    pin<WalkPinSparrowApi>(0);
    const WalkPinApi onTheSpot = pin(0);
    EXPECT_GT(onTheSpot.pin->location.back().distance, 250) << "the sparrow's pin is far away";
    // The place list measures from the sparrow's pin, but the points and the metres go by the
    // player's own last pin. He hasn't moved from it, so he gets the 10 points of a pin without a
    // way and no metres.
    EXPECT_EQ(std::pair(onTheSpot.walk_point, metres()), std::pair(10, 0));
    EXPECT_EQ(pin(300).walk_point, 16);
    EXPECT_EQ(pin(20000).walk_point, 30) << "he came by train";
    // The first 300 m count in full. Of the 19,700 m that follow only 1000 do.
    EXPECT_EQ(metres(), 300 + 1000);
}

TEST_F(WalkTest, APinNeedsAPlaceOnEarth)
{
    begin("newcomer");
    visit();
    // Takes raw text, since form() can write nothing but proper numbers near the town.
    const auto resultAt = [&](const char* latitude, const char* longitude) {
        return post<WalkPinApi>("/walk/pin", {{"latitude", latitude}, {"longitude", longitude}, {"item_id", "0"}})
            .result;
    };
    // Both numbers are within their ranges, yet this very point doesn't count as a place.
    EXPECT_EQ(resultAt("0", "0"), PinResult::IncorrectLocation);
    EXPECT_EQ(resultAt("91", "10"), PinResult::IncorrectLocation);
    EXPECT_EQ(resultAt("35", "-180.5"), PinResult::IncorrectLocation);
    // Text that isn't a number from end to end gets the whole request refused, while a number out
    // of range gets a reply with a result.
    for (const char* nothing : {"", "nan", "inf", "35,6", "35 ", "north"})
        EXPECT_TRUE(isRefused("/walk/pin", {{"latitude", nothing}, {"longitude", "139"}, {"item_id", "0"}})) << nothing;
    // A sign and an exponent are fine: 1e1 is 10.
    EXPECT_EQ(resultAt("-35.25", "1e1"), PinResult::Success);
}

TEST_F(WalkTest, AfterFiveFreePinsEachCostsAnItemUpToTen)
{
    begin("newcomer", "item 3461 count=4");
    visit();
    edit([](Player& player) { player.Get<WalkWeek>().steps = 5; }); // they would bring more of them
    EXPECT_TRUE(isPinRefused(0, WalkDay::PIN_ITEM)) << "a free one is left";
    for (int i = 0; i < 5; ++i)
        pin(i * 200);
    // 200 m from the last pin, so it isn't the distance that stands in the way.
    EXPECT_TRUE(isPinRefused(1000));
    EXPECT_TRUE(isPinRefused(1000, 1)) << "an amulet";
    // The sixth to the ninth pin use up the four items: 3 are left after i = 5, and 0 after i = 8.
    for (int i = 5; i < 9; ++i)
        EXPECT_EQ(pin(i * 200, WalkDay::PIN_ITEM).pin->item->num, 8 - i);
    EXPECT_TRUE(isPinRefused(9 * 200, WalkDay::PIN_ITEM)) << "none is held";
    // Two, though only the tenth pin is still to come: one item is left over, so that the last
    // refusal can only come from the limit of ten.
    edit([](Player& player) { player.Get<Inventory>().items[WalkDay::PIN_ITEM] = 2; });
    EXPECT_EQ(pin(9 * 200, WalkDay::PIN_ITEM).pin->rest_pin_action_count, 0);
    EXPECT_TRUE(isPinRefused(10 * 200, WalkDay::PIN_ITEM));
}

TEST_F(WalkTest, AnEggHatchesCarriesOnePinAndSleeps)
{
    begin("newcomer", "item 3462 count=1");
    EXPECT_EQ(visit().sparrow->sparrow_status, Status::Unavailable);
    EXPECT_TRUE(isRefused("/walk/hatch"));
    EXPECT_EQ(pin(0).sparrow->sparrow_status, Status::EggHatchable);
    EXPECT_TRUE(isRefused("/walk/pinsparrow", form(0, 0)));
    EXPECT_EQ(post<WalkHatchApi>("/walk/hatch").sparrow->sparrow_status, Status::Sparrow);

    const auto carried = pin<WalkPinSparrowApi>(20);
    const ControllerWalkPin::RLocation& place = carried.pin->location.back();
    EXPECT_EQ(place.sparrow_id, WalkConstants::DEFAULT_SPARROW_ID);
    // The sparrow doesn't stay where it was sent from, 20 m north of the middle, but sets its pin
    // some 300 m away, with 41 m to spare either way.
    EXPECT_NEAR(DistanceBetween({TOWN.latitude + 20 / DEGREE, TOWN.longitude}, {place.lat, place.lng}), 300, 41);
    EXPECT_EQ(carried.sparrow->sparrow_status, Status::EggUnhatchable);
    EXPECT_TRUE(isRefused("/walk/hatch"));

    // An item of another kind doesn't wake the egg, and the right one is still there for the next
    // request.
    EXPECT_TRUE(isRefused("/walk/rehatchable", {{"consumable_id", "3461"}}));
    const auto woken = post<WalkRehatchableAPI>("/walk/rehatchable", {{"consumable_id", "3462"}});
    EXPECT_EQ(woken.result, RehatchableResult::Success);
    EXPECT_EQ(woken.sparrow->item->num, 0);
    EXPECT_TRUE(isRefused("/walk/rehatchable", {{"consumable_id", "3462"}})) << "it is awake";

    post("/walk/hatch");
    const ControllerWalkPin::RLocation second = pin<WalkPinSparrowApi>(20).pin->location.back();
    EXPECT_EQ(second.secretary_point, 6) << "the day's second sparrow counts twice";
}

TEST_F(WalkTest, AWakingThatMidnightMadeNeedlessIsKeptForTheNextEgg)
{
    begin("newcomer", "item 3462 count=1");
    // One whole round of the egg. The pin comes first because a new day's egg can't be hatched
    // before it.
    const auto carry = [&] {
        pin(0);
        post("/walk/hatch");
        return pin<WalkPinSparrowApi>(20).sparrow;
    };
    visit();
    carry();
    // Wakes the egg on the first day, but it isn't hatched again before midnight, and the new day
    // would have brought a fresh one anyway.
    post("/walk/rehatchable", {{"consumable_id", "3462"}});
    now += DAY;
    EXPECT_TRUE(visit().sparrow->is_item_carryover);
    // Here the kept waking is spent: the egg is ready again right after the flight, where it would
    // otherwise sleep, as it does after the next flight below.
    const auto woken = carry();
    EXPECT_EQ(woken->sparrow_status, Status::EggHatchable);
    EXPECT_FALSE(woken->is_item_carryover);
    post("/walk/hatch");
    EXPECT_EQ(pin<WalkPinSparrowApi>(20).sparrow->sparrow_status, Status::EggUnhatchable);
    now += DAY;
    const WalkIndexApi morning = visit();
    EXPECT_TRUE(morning.is_reset_sparrow && morning.is_reset_used_sparrow_count);
    EXPECT_EQ(morning.sparrow->sparrow_status, Status::EggHatchable);
    EXPECT_FALSE(morning.sparrow->is_item_carryover);
}

TEST_F(WalkTest, MidnightTakesThePinsOnceTheWalkIsVisited)
{
    begin("newcomer");
    now = *ParseTime("2026-12-13 23:50:00"); // a Sunday
    const WalkIndexApi first = visit();
    EXPECT_TRUE(first.is_today_first_login);
    EXPECT_FALSE(first.is_reset_pin || first.is_reset_weekly_mission || first.look_back);
    pin(0);
    pin(1000);
    EXPECT_FALSE(visit().is_today_first_login);

    // Now it is ten past midnight on Monday, so both the day and the week have changed.
    now += 20 * MINUTE;
    EXPECT_EQ(pin(2000).result, PinResult::FailedDateChange);
    // Read before the visit, because it is the visit that turns the points of the day before into
    // experience.
    const int exp = copyOfPlayer().Get<Profile>().exp;
    const WalkIndexApi monday = visit();
    EXPECT_TRUE(monday.is_today_first_login && monday.is_reset_pin && monday.is_reset_weekly_mission);
    EXPECT_TRUE(monday.pin->location.empty());
    ASSERT_TRUE(monday.look_back);
    EXPECT_TRUE(monday.look_back->look_back_at.starts_with("2026-12-13"));
    // 10 for the first pin and 30 for the way of 1000 m.
    EXPECT_EQ(monday.look_back->total_walk_point, 40);
    EXPECT_EQ(monday.look_back->player->exp, exp + 40);
    EXPECT_NE(monday.look_back->voice->sword_id, 0);
    EXPECT_EQ(monday.secretary->first_walk_at, "2026-12-13 23:50:00");

    // The report and the resets are told once; a second visit on the same day is silent about
    // them.
    const WalkIndexApi again = visit();
    EXPECT_FALSE(again.look_back || again.is_reset_pin || again.is_reset_weekly_mission);
}

TEST_F(WalkTest, EachOfTheWalkersPinsBringsSomethingElse)
{
    begin("walker");
    now = *ParseTime("2026-12-10 11:00:00");
    EXPECT_TRUE(visit().look_back);
    const auto board = post<WalkMissionApi>("/walk/mission");
    EXPECT_EQ(board.mission->challenge.at(1).value, 400) << "no more than is asked for";
    // The first step goes from 1 to 2 with the first pin and to 3 with the second, while the next
    // step moves up to 1 and waits there.
    EXPECT_EQ(statuses(board.mission->weekly), (std::vector {1, 0, 0, 0, 0}));

    const WalkPinApi first = pin(0);
    EXPECT_EQ(statuses(first.weekly_reward), (std::vector {2, 1, 0, 0, 0}));
    EXPECT_TRUE(first.voice);
    // Neither a level nor a badge nor a medal yet, so that those below must come from the second
    // and third pins.
    EXPECT_FALSE(first.walk_level_up || !first.badge.empty() || !first.medal.empty());

    const WalkPinApi second = pin(200);
    EXPECT_EQ(statuses(second.weekly_reward), (std::vector {3, 1, 0, 0, 0}));
    ASSERT_EQ(second.medal.size(), 1u);
    EXPECT_EQ(second.medal[0].stamp_id, 103);

    // Counted just before the third pin, so that the gain belongs to the new level.
    const int seals = copyOfPlayer().Get<Inventory>().items[3403];
    const WalkPinApi third = pin(400);
    ASSERT_TRUE(third.walk_level_up && third.walk_level_up->is_level_up);
    EXPECT_EQ(third.walk_level_up->walk_level, 2);
    EXPECT_EQ(third.walk_level_up->player->user_exp, 50);
    EXPECT_GT(copyOfPlayer().Get<Inventory>().items[3403], seals);
    EXPECT_EQ(third.badge.size(), 1u);

    const auto medals = post<WalkSecretaryApi>("/walk/secretary");
    EXPECT_EQ(medals.total_secretary_point, 33);
    EXPECT_EQ(medals.medal->title_list.size(), 1u);
    // 33 points have earned one title, and the next asks for 150.
    EXPECT_EQ(medals.medal->next->condition_value, 150);
    EXPECT_EQ(WalkStamps(copyOfPlayer()).at(0).sword_id, 85);
}

// Five free pins a day, 500 m apart.
TEST_F(WalkTest, AWeekOfFreePinsReachesTheLastStep)
{
    begin("newcomer");
    // A Monday, so that all seven days fall into one week and no reset takes the steps back.
    now = *ParseTime("2026-12-14 09:00:00");
    std::vector<int> last;
    for (int day = 0; day < 7; ++day, now += DAY) {
        visit();
        for (int i = 0; i < 5; ++i)
            last = statuses(pin(i * 500).weekly_reward);
    }
    // The reply to the last of the 35 pins, since each pin overwrites the list.
    EXPECT_EQ(last.back(), int(StepStatus::Received));
    EXPECT_GE(copyOfPlayer().Get<WalkProgress>().level, 2);
}

TEST_F(WalkTest, GuidesComeUntilTheyAreRecorded)
{
    begin("newcomer");
    const auto numbers = [](const std::vector<RGuide>& guides) {
        std::vector<int> numbers;
        for (const RGuide& guide : guides)
            numbers.push_back(guide.guide_no);
        return numbers;
    };
    // Nothing here records a guide, so they come again: 39 with the pin and with the missions, 14
    // and 15 with both kinds of pin.
    EXPECT_EQ(numbers(visit().guide), (std::vector {13}));
    EXPECT_EQ(numbers(pin(0).guide), (std::vector {14, 15, 39}));
    EXPECT_EQ(numbers(post<WalkMissionApi>("/walk/mission").guide), (std::vector {16, 39}));
    EXPECT_EQ(numbers(post<WalkHatchApi>("/walk/hatch").guide), (std::vector {41}));
    EXPECT_EQ(numbers(pin<WalkPinSparrowApi>(0).guide), (std::vector {14, 15, 40}));
}

}
