/*
 * Checks what a player meets when he starts the game: stamps, feast presents, news, voices, leaves
 * for training, gifts and stories that wait at home. A test sets the clock, begins a sample
 * player, sometimes edits his stored data, and calls the startup or home request. Startup is no
 * mere reading: it books stamps and gifts, so a second call on the same day answers differently.
 * Clock and player live in the fixture and carry over from step to step, while a new begin
 * replaces the player.
 */
#include "Scripts/Player/Swords/FalroLevelData.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Records/Castle/MissionApi.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Experience.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {
namespace {

class LoginSteps : public ServerTest {
protected:
    HomeStartUpApi startUp() { return post<HomeStartUpApi>("/home/startup"); }
    // Counts on a fresh copy of the stored player, so a number taken earlier has to be kept by the
    // caller for comparison.
    int gifts() { return CountGifts(copyOfPlayer()); }
};

TEST_F(LoginSteps, EachDayGivesOneStampAndOneGiftAndAFullSheetBeginsAnew)
{
    now = *ParseTime("2026-12-20 12:00:00"); // a survey would have a sheet of its own
    begin("regular");
    const int before = gifts();
    // The sample sheet goes on at place 3. After 6 comes 0, so a sheet has seven places and the
    // fifth day opens a new one.
    for (const int place : {3, 4, 5, 6, 0}) {
        EXPECT_EQ(startUp().login_stamp_bonus.at(0).now_stamp, place);
        // The same day again must bring neither stamp nor news; the count of five gifts at the end
        // shows that it brought no second gift either.
        const HomeStartUpApi second = startUp();
        EXPECT_TRUE(second.login_stamp_bonus.empty() && second.news.empty());
        now += DAY;
    }
    EXPECT_EQ(gifts(), before + 5);
}

TEST_F(LoginSteps, ASurveysPresentsComeOnceAMonthAndEndWithTheLastSurvey)
{
    // Both cases end with the 17th: from the 11th to the 17th are 7 days, from the 14th to the
    // 17th are 4.
    const std::pair<const char*, int> CASES[] {{"2026-12-11 12:00:00", 7}, {"2026-12-14 12:00:00", 4}};
    for (const auto& [firstDay, expected] : CASES) { // three surveys in a row, to the 17th
        now = *ParseTime(firstDay);
        begin("regular");
        int presents = 0;
        // Fourteen days reach well past the last survey, so presents that went on too long would
        // raise the count.
        for (int day = 0; day < 14; ++day, now += DAY)
            presents += int(std::ranges::count(startUp().login_stamp_bonus, 7, &RLoginStampBonus::sheet_type));
        EXPECT_EQ(presents, expected) << firstDay;
    }
}

TEST_F(LoginSteps, AFeastHasAPresentOfItsOwnOnce)
{
    constexpr int ONE_STAMP = 2;
    begin("regular");
    // The arrival is moved to a 17 May, so that the last date below is his own anniversary, the
    // third.
    edit([](Player& player) { player.Get<Profile>().created_at = *ParseTime("2024-05-17 20:00:00"); });
    for (const auto& [day, isFeast] : {std::pair("2026-12-31 12:00:00", false),
                                       {"2027-01-01 12:00:00", true},
                                       {"2027-01-02 12:00:00", false},
                                       {"2027-04-01 12:00:00", true},
                                       {"2027-05-17 12:00:00", true}}) { // on which he came
        now = *ParseTime(day);
        logIn();
        const int before = gifts();
        const auto sheets = startUp().login_stamp_bonus;
        // The flag counts as 0 or 1, so a feast must bring exactly one such sheet and not merely
        // some.
        EXPECT_EQ(std::ranges::count(sheets, ONE_STAMP, &RLoginStampBonus::sheet_type), isFeast) << day;
        // Each sheet shown has to stand for one gift, whether it is the daily one or the feast's.
        EXPECT_EQ(gifts() - before, int(sheets.size())) << day;
        EXPECT_TRUE(startUp().login_stamp_bonus.empty()) << day;
    }
}

TEST_F(LoginSteps, AMonthEndsWithTheMostAndAComebackBeginsWithIt)
{
    for (const auto& [sheet, koban] :
         {std::pair("\"5\": 6", 1000), {"\"5\": 26", 0}, {"\"5\": 27", 2000}, {"\"4\": 0", 1000}, {"\"4\": 6", 0}}) {
        // The gift box is emptied first, so that the sum below holds nothing the sample player
        // already had. The doubled braces are Format's way to write one: the first case becomes
        // {"sheets": {"5": 6}}.
        begin("regular", Format("set GiftBox {{}}\nset LoginStamps {{\"sheets\": {{{}}}}}", sheet));
        startUp();
        int given = 0;
        // Other kinds of gifts count as 0, so a case that expects 0 may still have received
        // something that isn't money.
        for (const Gift& gift : copyOfPlayer().Get<GiftBox>().gifts)
            given += gift.item.item_type == ItemType::MONEY ? gift.item.item_num : 0;
        EXPECT_EQ(given, koban) << sheet;
    }
}

TEST_F(LoginSteps, TheFirstStampWaitsForTheEndOfTheTutorial)
{
    begin("recruit", R"(set Visits {"is_quiet": false})");
    const int before = gifts();
    // Until the tutorial is over the sheet is shown at each start, but its gift is booked once:
    // two starts, one gift more.
    for (int start = 0; start < 2; ++start)
        EXPECT_EQ(startUp().login_stamp_bonus.size(), 1u);
    EXPECT_EQ(gifts(), before + 1);
    edit([](Player& player) { Reach(player, TutorialStep::Summary); });
    // Finishing the tutorial on the same day must not give the stamp a second time.
    EXPECT_TRUE(startUp().login_stamp_bonus.empty());
}

TEST_F(LoginSteps, NothingOpensForTheVeteranWhateverTheDate)
{
    begin("veteran");
    // Long enough an absence to tempt the welcome, and the new login makes the server look at the
    // date again.
    now += 40 * DAY;
    logIn();
    const HomeStartUpApi reply = startUp();
    EXPECT_TRUE(reply.login_stamp_bonus.empty() && reply.news.empty());
    EXPECT_FALSE(reply.is_welcome_back || reply.is_first_trans || reply.evolution->letter || reply.evolution->leave);
}

TEST_F(LoginSteps, ANewcomerIsLeftAloneUntilHeHasWonAField)
{
    now = *ParseTime("2026-12-28 12:00:00");
    begin("newcomer", R"(set Visits {"is_quiet": false})");
    EXPECT_TRUE(startUp().news.empty());
    EXPECT_FALSE(post<HomeIndexApi>("/home/index").raid->info);
    // The other two swords stand at level 8 in both cases, so sword 9 alone decides: with 7 the
    // call stays away, with 8 it comes.
    for (const auto& [level, isCalled] : {std::pair(7, false), std::pair(8, true)}) {
        begin("newcomer",
              Format("set Visits {{\"is_quiet\": false}}\nset Progress {{\"cleared_maps\": [101]}}\n"
                     "change 85 level=8\nchange 1 level=8\nsword 9 level={} party=1",
                     level));
        const auto home = post<HomeIndexApi>("/home/index");
        EXPECT_EQ(home.raid->info.has_value(), isCalled) << level;
        // Size against flag: exactly one scene when he is called, none otherwise.
        EXPECT_EQ(home.event->scene.size(), isCalled) << "its story, which nothing else explains, at " << level;
    }
}

TEST_F(LoginSteps, EachTipGreetsOnceAndThenOnlyASecretaryWhoHasAWordForANewEvent)
{
    constexpr uint64_t WORD = FalroLevelData::HOME_EVENT_START;
    // The same fortnight is played twice, first with a secretary who has no special voice, then
    // with one who has the word for events.
    for (const uint64_t voices : {uint64_t(0), WORD}) {
        now = *ParseTime("2026-12-17 12:00:00"); // events begin on the 18th, the 20th and the 28th
        begin("regular");
        edit([voices](Player& player) { GetSword(player, SecretaryOf(player).serial_id).special_voices = voices; });
        std::vector<int> tips, wordsOn;
        for (int day = 17; day <= 31; ++day, now += DAY) {
            logIn();
            for (const RNews& news : startUp().news) {
                // Numbers below 1000 are the tips. Each may appear once in the whole span,
                // whichever day it comes on.
                if (news.news_id < 1000)
                    tips.push_back(news.news_id);
                if (news.EventFlg())
                    wordsOn.push_back(day);
            }
        }
        EXPECT_EQ(tips, (std::vector {1, 2, 3}));
        // The 18th is announced in either case; the 20th and the 28th need the secretary's word.
        EXPECT_EQ(wordsOn, voices ? (std::vector {18, 20, 28}) : (std::vector {18}));
    }
}

TEST_F(LoginSteps, GiftsOfTheLastVisitWaitForWhoeverComesBack)
{
    begin("regular");
    edit([](Player& player) {
        player.Get<GiftBox>() = {};
        // One gift lasts an hour, the other is sent without a limit of its own.
        SendGift(player, {ItemType::MONEY, 0, 100}, "", HOUR);
        SendGift(player, {ItemType::MONEY, 0, 200}, "");
    });
    // This visit is the last before the long absence. The first gift is 23 hours too late by then,
    // the second still good.
    now += DAY;
    startUp();
    now += 2 * YEAR;
    logIn();
    // Login alone leaves nothing to count; the startup after it brings the waiting gift back.
    EXPECT_EQ(gifts(), 0);
    startUp();
    Player player = copyOfPlayer();
    // A gift may lie in the box and yet be expired, so both its presence and its term are looked
    // at.
    const auto canTake = [&](int koban) {
        return std::ranges::any_of(player.Get<GiftBox>().gifts, [&](const Gift& gift) {
            return gift.item.item_num == koban && !IsExpired(player, gift);
        });
    };
    EXPECT_TRUE(canTake(200));
    EXPECT_FALSE(canTake(100)) << "it was too late for this one already";
}

TEST_F(LoginSteps, AnEarlyReturnCostsAPigeon)
{
    begin("traveller");
    const std::string serialId = std::to_string(startUp().evolution->leave->serial_id);
    // The way back to an open sortie may have come first: he asks again until he is answered.
    EXPECT_EQ(std::to_string(startUp().evolution->leave->serial_id), serialId);
    // A refusal ends the asking, but it doesn't bind him: the same sword may still be sent off
    // afterwards.
    post("/home/leave", {{"serial_id", serialId}, {"is_leave", "0"}});
    EXPECT_FALSE(startUp().evolution->leave);
    post("/home/leave", {{"serial_id", serialId}, {"is_leave", "1"}});
    // Without the pigeon, item 9, he isn't back and can't be fetched. With it he returns at once
    // as sword 54, and the one pigeon is spent.
    EXPECT_FALSE(post<HomeCheckBackApi>("/home/checkback", {{"serial_id", serialId}, {"item_id", "0"}}).is_back);
    EXPECT_TRUE(isRefused("/home/back", {{"serial_id", serialId}, {"item_id", "0"}}));
    EXPECT_EQ(post<HomeBackApi>("/home/back", {{"serial_id", serialId}, {"item_id", "9"}}).sword->sword_id, 54);
    Player player = copyOfPlayer();
    EXPECT_EQ(CountItem(player, 9), 0);
    const Sword& awakened = GetSword(player, std::stoi(serialId));
    // Experience has to fit level 60 as sword 54 counts it, since level and experience are stored
    // side by side.
    EXPECT_EQ(std::pair(awakened.level, awakened.exp), std::pair(60, ExperienceFor(54, 60)));
}

TEST_F(LoginSteps, NobodyLeavesForHisTrainingWhileHeIsOnDuty)
{
    begin("traveller");
    const int serialId = startUp().evolution->leave->serial_id;
    // Duty begins after the offer was made. The offer must vanish, and the request itself must be
    // refused too, as a game that still shows the old offer could send it.
    edit([=](Player& player) { StartJob(player, {.kind = JobKind::Duty, .swords = {serialId}}, HOUR); });
    EXPECT_FALSE(startUp().evolution->leave);
    EXPECT_TRUE(isRefused("/home/leave", {{"serial_id", std::to_string(serialId)}, {"is_leave", "1"}}));
}

TEST_F(LoginSteps, AnOldCastleIsMended)
{
    begin("traveller", "change 53 form=54\nset Profile {\"max_party\": 2}\nsword 9 5 party=2");
    int next = 0;
    // Brings the stored castle into a state that login has to put right: no experience, no voices,
    // something in the fourth soldier slot, and a gap at the head of the second party.
    edit([&next](Player& player) {
        for (auto& [serialId, sword] : player.Get<Army>().swords) {
            sword.exp = 0;
            sword.falro_level = 3;
            sword.special_voices = 0;
            sword.soldiers[3] = AddEquipment(player, 24);
        }
        GetParty(player, 2).members[0] = 0;
        next = GetParty(player, 2).members[1];
    });
    logIn();
    Player player = copyOfPlayer();
    // The second member moves up to the first place, and the party keeps its six places, with 0
    // for an empty one.
    EXPECT_EQ(GetParty(player, 2).members, (std::vector {next, 0, 0, 0, 0, 0}));
    for (const auto& [serialId, sword] : player.Get<Army>().swords) {
        EXPECT_EQ(sword.exp, ExperienceFor(sword.sword_id, sword.level)) << sword.sword_id;
        EXPECT_EQ(sword.special_voices, 0b1111) << sword.sword_id;
        EXPECT_EQ(sword.soldiers[3], 0) << sword.sword_id;
    }
}

TEST_F(LoginSteps, AVoiceHeardAtHomeIsOpenInTheAlbum)
{
    const auto isOpen = [this](int anniversaryId, int swordId) {
        return Contains(copyOfPlayer().Get<OpenedVoices>().swords[anniversaryId], swordId);
    };
    struct Anniversary {
        const char *arrival, *visit;
        bool isHeard;
    };
    // Days count and not hours: arrival at 23:00 and a visit at 01:00 still match. A visit may
    // come one day early or three days late, as 30 December for the 31st and 13 December for the
    // 10th show. The day after the arrival itself is no anniversary, for no year has passed. Who
    // came on 29 February is heard on the 28th in a common year.
    for (const auto& [arrival, visit, isHeard] : std::initializer_list<Anniversary> {
             {"2024-12-10 23:00:00", "2026-12-10 01:00:00", true},
             {"2025-12-10 12:00:00", "2026-12-13 12:00:00", true}, // the second day after it, further east
             {"2025-12-10 12:00:00", "2026-12-14 12:00:00", false},
             {"2025-12-31 12:00:00", "2026-12-30 12:00:00", true}, // the day itself, further east
             {"2025-12-31 12:00:00", "2026-01-01 12:00:00", false},
             {"2024-02-29 12:00:00", "2026-02-28 12:00:00", true},
             {"2024-02-29 12:00:00", "2027-02-26 12:00:00", false},
             {"2024-02-29 12:00:00", "2028-03-03 12:00:00", true},
             {"2024-02-29 12:00:00", "2028-02-27 12:00:00", false},
         }) {
        now = *ParseTime(visit);
        begin("celebrant");
        edit([&](Player& player) { player.Get<Profile>().created_at = *ParseTime(arrival); });
        startUp();
        EXPECT_EQ(isOpen(1, 85), isHeard) << arrival << ", " << visit;
    }
    now = *ParseTime("2026-12-10 12:00:00");
    begin("celebrant");
    startUp();
    EXPECT_FALSE(isOpen(WELCOME_BACK, 85) || isOpen(CASTLE_ANNIVERSARY, 85));
    // The same player returns after 114 days, and one startup opens both voices that were closed
    // in December.
    now = *ParseTime("2027-04-03 12:00:00");
    logIn();
    startUp();
    EXPECT_TRUE(isOpen(WELCOME_BACK, 85) && isOpen(CASTLE_ANNIVERSARY, 85));
}

TEST_F(LoginSteps, TheReservedSwordIsOfferedUntilItIsGranted)
{
    begin("newcomer", R"(set HomeStory {"reserved_sword_id": 89})");
    // Having seen the story isn't enough to end it; it is offered again until the sword is
    // granted.
    post("/story/update", {{"story_id", std::to_string(post<HomeIndexApi>("/home/index").story.at(0).story_id)}});
    EXPECT_EQ(post<HomeIndexApi>("/home/index").story.size(), 1);
    post("/mission/grant_reserve_reward_sword");
    EXPECT_TRUE(post<HomeIndexApi>("/home/index").story.empty());
    EXPECT_TRUE(isRefused("/mission/grant_reserve_reward_sword"));
}

TEST_F(LoginSteps, WhoFindsAFullHallIsSaidToWaitInTheGiftBox)
{
    // Room for one sword makes the hall full at once, room for a hundred leaves it open. The
    // announcement and the grant must agree on which it is.
    for (const bool isFull : {false, true}) {
        begin("newcomer",
              Format("set HomeStory {{\"reserved_sword_id\": 89}}\nset EventReward {{\"sword_id\": 93}}\n"
                     "set Profile {{\"max_sword\": {}}}",
                     isFull ? 1 : 100));
        const auto announced = post<HomeUpdateEventEffectFlagApi>("/home/update_event_effect_flag");
        const auto granted = post<MissionGrantReserveRewardSwordApi>("/mission/grant_reserve_reward_sword");
        EXPECT_EQ(std::pair(announced.is_reserve, granted.is_reserve), std::pair(isFull, isFull));
        // With a full hall the first sword already waits when the second is granted, so the number
        // is one higher; with room it stays the same.
        EXPECT_EQ(granted.receive - *announced.receive, isFull ? 1 : 0);
    }
}

// No event runs on the 10th.
TEST_F(LoginSteps, AWarriorWhoWasEarnedOnAnEventsLastEveningComesTheNextDay)
{
    begin("newcomer", R"(set EventReward {"sword_id": 17, "special_scene": 11407, "event_id": 146}
set Visits {"is_quiet": false})");
    const auto event = post<HomeIndexApi>("/home/index").event;
    // Stops here if the event is absent, since the next line reads through it.
    ASSERT_TRUE(event && event->reward);
    EXPECT_EQ(event->reward->get_sword_id, 17);
    // The announcement is what uses up the stored reward; without it the home would show the event
    // again.
    post("/home/update_event_effect_flag");
    EXPECT_FALSE(post<HomeIndexApi>("/home/index").event);
}

TEST_F(LoginSteps, TheRaidsLastBattleTakesMoreThanALeader)
{
    // Both players stand in the same chapter and are called, so what differs is whom they can
    // send.
    for (const auto& [name, canGo] : {std::pair("recruit", false), std::pair("newcomer", true)}) {
        begin(name, R"(set RaidStory {"chapter": 3, "is_called": true})");
        EXPECT_EQ(post("/story/sally").Contains("story"), canGo) << name;
    }
}

}
}
