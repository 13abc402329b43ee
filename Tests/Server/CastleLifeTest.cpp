/*
 * Plays a player's daily life at the castle against the server: duty shifts, repairs, expeditions,
 * sparring and the home page. A test lays out its player with begin, a preset name and optional
 * extra lines, then sends forms with post, isRefused or isOutOfDate and checks the replies. Time
 * passes by changing now, which has to happen before the request that should notice it. Stored
 * state is altered through edit, while copyOfPlayer gives a snapshot that later requests leave as
 * it was.
 */
#include "Scripts/MasterData/MasterTable/Castle/DutyTalkMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Slots/SlotStatusType.h"
#include "Scripts/Records/Castle/DutyApi.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Records/Castle/OrganizationApi.h"
#include "Scripts/Records/Castle/PartyApi.h"
#include "Scripts/Records/Castle/PracticeApi.h"
#include "Scripts/Records/Sorties/ConquestApi.h"
#include "Scripts/Records/Swords/RepairApi.h"
#include "Server/Core/Tables.h"
#include "Server/Net/Request.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Swords.h"
#include "Tests/Server/ServerTest.h"

namespace LocalServer {

namespace {

using CastleLife = ServerTest;

// The refused requests run one after another on the same player and must change nothing that the
// accepted one at the end needs. That one pairs field 1 with party 2, so neither of them can be
// the sole cause of a refusal above.
TEST_F(CastleLife, RefusesWhatIsNotDueOrNotAllowed)
{
    begin("veteran", "duty 1 5 0 0 0 0 left=2h");
    post("/practice");
    const std::pair<const char*, Request::Values> cases[] {
        {"/repair/complete", {{"slot_no", "1"}}},                    // too early
        {"/conquest/complete", {{"party_no", "4"}}},                 // too early
        {"/duty/complete", {}},                                      // too early
        {"/repair/repair", {{"serial_id", "1"}, {"slot_no", "3"}}},  // not hurt
        {"/tutorial/repairfinish", {{"slot_no", "1"}}},              // long past
        {"/conquest/start", {{"field_id", "1"}, {"party_no", "1"}}}, // the secretary
        {"/conquest/start", {{"field_id", "2"}, {"party_no", "2"}}}, // taken
        {"/conquest/start", {{"field_id", "3"}, {"party_no", "3"}}}, // not of the right types
        {"/conquest/start", {{"field_id", "9"}, {"party_no", "2"}}}, // not open yet
        {"/practice/offer", {{"num", "6"}}},
    };
    for (const auto& [path, fields] : cases)
        EXPECT_TRUE(isRefused(path, fields)) << path;
    EXPECT_FALSE(isRefused("/conquest/start", {{"field_id", "1"}, {"party_no", "2"}}));
}

// The list shows the leader's face beside the secretary's name.
TEST_F(CastleLife, OpponentsInSparringAreLedByTheirSecretaries)
{
    begin("veteran");
    for (const auto& [number, opponent] : post<PracticeApi>("/practice").summary)
        EXPECT_EQ(opponent.secretary, opponent.sword_id) << number;
}

// Everything is stored under a clock 365 days ahead and then read under the right one. Unless the
// stored times move back too, recovery and jobs would wait for a year. The duty was to end at
// right + 365 days + 3 hours and must now end at right + 3 hours.
TEST_F(CastleLife, GoesOnWhenAClockThatWasAheadIsSetRight)
{
    const Seconds right = now;
    now += 365 * DAY;
    begin("newcomer");
    edit([](Player& player) {
        player.Get<Inventory>().resources = {};
        SetFatigue(player, GetSword(player, 1), 10);
        StartJob(player, {.kind = JobKind::Duty, .swords = {2, 3, 0, 0, 0, 0}}, 3 * HOUR);
    });
    now = right;
    logIn();
    now += HOUR;
    Player player = copyOfPlayer();
    EXPECT_GT(ResourcesOf(player).charcoal, 0);
    EXPECT_GT(FatigueOf(player, GetSword(player, 1)), 10);
    EXPECT_EQ(FindJob(player, JobKind::Duty)->finished_at, right + 3 * HOUR);
    EXPECT_EQ(player.Get<Profile>().created_at, right);
}

TEST_F(CastleLife, ALimitedDestinationStaysOpenToWhoeverSawIt)
{
    begin("veteran");
    const Request::Values limited {{"field_id", "10001"}, {"party_no", "2"}};
    // The request is already too late at 01:00:00 sharp, and 00:59:59 is still in time. The late
    // one goes first because a success sends party 2 away.
    now = *ParseTime("2027-01-01 01:00:00");
    EXPECT_TRUE(isOutOfDate("/conquest/start", limited));
    now -= 1;
    post("/conquest/start", limited);
}

TEST_F(CastleLife, RepairsTakeHalfTheTimeUntilTheSecondEraOpens)
{
    constexpr int HALF_TIME = 1;
    begin("newcomer");
    EXPECT_EQ(post<RepairApi>("/repair").campaign, std::vector {HALF_TIME});
    edit([](Player& player) {
        for (const int map : {1, 2, 3, 4})
            ClearMap(player, 1, map);
    });
    EXPECT_TRUE(post<RepairApi>("/repair").campaign.empty());
}

TEST_F(CastleLife, ARepairedSwordIsFreeBeforeAnybodyLooks)
{
    begin("veteran");
    Player player = copyOfPlayer();
    const Job repair = JobsOf(player, JobKind::Repair).at(0);
    // The clock stands exactly on finished_at, so a repair is over at that second and not just
    // after it. The party list is the first request since then and must show the healed sword
    // without a visit to the repair room.
    now = repair.finished_at;
    const auto list = post<PartyListApi>("/party/list");
    const RSwordAndEquip& sword = *list.sword.Find(repair.swords.at(0));
    EXPECT_EQ(sword.status, SwordStatus::Normal);
    EXPECT_EQ(sword.hp, sword.hp_max);

    // His slot stays busy, but keeps nobody else from being repaired.
    const auto hurt = std::ranges::find_if(list.sword, [](const auto& entry) {
        return entry.second.status == SwordStatus::Normal && entry.second.hp < entry.second.hp_max;
    });
    const auto started = post<RepairRepairApi>(
        "/repair/repair", {{"serial_id", std::to_string(hurt->first)}, {"slot_no", "3"}, {"use_assist", "0"}});
    EXPECT_TRUE(started.repair.Find(3));

    // Home tells of him until the player has met him in the repair room.
    const auto home = post<HomeIndexApi>("/home/index");
    EXPECT_EQ(home.situation->repair.Find(repair.slot)->sword_id, sword.sword_id);
    EXPECT_EQ(post<RepairApi>("/repair").repair.Get(repair.slot).sword_serial_id, repair.swords.at(0));
    post("/repair/complete", {{"slot_no", std::to_string(repair.slot)}});
    EXPECT_FALSE(post<RepairApi>("/repair").repair.Find(repair.slot));
}

TEST_F(CastleLife, NobodyIsCalledToARepairedSwordWhoIsHurtAgainOrAway)
{
    for (const bool isHurt : {true, false}) {
        begin("newcomer", "sword 5 hp=20 repair=45m");
        const Job repair = JobsOf(copyOfPlayer(), JobKind::Repair).at(0);
        now = repair.finished_at;
        // The party list settles the finished repair before the edit. The other way round, the
        // healing could undo the wound of 1 hit point.
        post("/party/list");
        edit([=](Player& owner) {
            if (isHurt)
                GetSword(owner, PatientOf(repair)).hp = 1;
            else
                StartJob(owner, {.kind = JobKind::Training, .swords = repair.swords}, DAY);
        });
        // Home keeps an entry for the slot and marks it Empty, whereas the repair room has no
        // entry at all. No completion was posted, so the slot must be cleared without one.
        const auto slots = post<HomeIndexApi>("/home/index").situation->repair;
        EXPECT_EQ(slots.Get(repair.slot).status, int(SlotStatusType::Empty));
        EXPECT_FALSE(post<RepairApi>("/repair").repair.Find(repair.slot));
    }
}

// Builds the form of a shift from serial ids, where 0 leaves a place empty. Only the horses are
// filled in here; callers overwrite the other places, and may add item_id, before posting.
Request::Values shiftWithHorses(int inFirst, int inSecond)
{
    return {{"horse_id1", std::to_string(inFirst)},
            {"horse_id2", std::to_string(inSecond)},
            {"field_id1", "0"},
            {"field_id2", "0"},
            {"bout_id1", "0"},
            {"bout_id2", "0"}};
}

TEST_F(CastleLife, HomeNamesThoseWhoAreChosenForTheNextShift)
{
    begin("newcomer");
    // Place 1 stays empty and place 2 takes serial id 1, which home must translate into sword id
    // 85. The empty finished_at tells a mere choice from a running shift.
    post("/duty/preset_update", shiftWithHorses(0, 1));
    const auto duty = post<HomeIndexApi>("/home/index").situation->duty;
    EXPECT_EQ(std::tie(duty->horse_sword_id1, duty->horse_sword_id2, duty->finished_at), std::tuple(0, 85, ""));
}

TEST_F(CastleLife, AShiftEndsWithoutTheSwordsThatBroke)
{
    begin("veteran", "duty 1 5 105 93 0 0 left=2h");
    Player player = copyOfPlayer();
    const std::vector<int> swords = SwordsOnDuty(player);
    const auto endWithout = [&](int serialId) {
        edit([=](Player& owner) { RemoveSword(owner, serialId); });
        now += 20 * HOUR;
        return post<DutyCompleteApi>("/duty/complete");
    };
    // Without swords[0] the first pair is broken, so the field pair, type 2, speaks. Three of the
    // four swords remain and appear in both lists.
    const DutyCompleteApi told = endWithout(swords[0]);
    EXPECT_EQ(told.type, 2) << "the pair that is whole tells of the day";
    EXPECT_EQ(told.sword.Count(), 3u);
    EXPECT_EQ(told.param.Count(), 3u);

    // Two of the survivors form a new pair, and then swords[1] is lost as well. The one who is
    // left still has an entry in param, but the sword list stays empty.
    post("/duty/start", shiftWithHorses(swords[1], swords[2]));
    const DutyCompleteApi silent = endWithout(swords[1]);
    EXPECT_TRUE(silent.sword.IsEmpty()) << "no pair is whole";
    EXPECT_EQ(silent.param.Count(), 1u);
}

TEST_F(CastleLife, WorkIsNotInVainWhenItsSeasonEnds)
{
    constexpr int FIELD = 2, SPRING_CROP = 2003, VILLAGES = 3;
    const auto spring = [=](const auto& rewards) { return Contains(rewards, SPRING_CROP, &RItemAmount::item_id); };
    Request::Values shift = shiftWithHorses(0, 0);
    shift["item_id"] = std::to_string(ItemData::ID_COMPOST);
    now = *ParseTime("2027-06-07 23:00:00"); // an hour before the rains
    begin("veteran");
    Player player = copyOfPlayer();
    shift["field_id1"] = std::to_string(MembersOf(player, 1).at(0)->serial_id);
    shift["field_id2"] = std::to_string(MembersOf(player, 1).at(1)->serial_id);
    edit([](Player& owner) {
        // Three hours from 23:00 end at 02:00, so this expedition, like the shift, starts in one
        // season and ends in the next. Its slot is the party number that the completion asks for.
        StartJob(owner, {.kind = JobKind::Expedition, .slot = 2, .targets = {VILLAGES}}, 3 * HOUR);
    });
    post("/duty/start", shift);
    now += DAY;
    EXPECT_TRUE(spring(post<DutyCompleteApi>("/duty/complete").reward.Get(FIELD)));
    ConquestCompleteApi home = post<ConquestCompleteApi>("/conquest/complete", {{"party_no", "2"}});
    // An expedition can fail by chance, so the spring crop is demanded only of a successful one.
    EXPECT_TRUE(home.success == 0 || spring(home.season_reward));
    EXPECT_TRUE(isOutOfDate("/duty/start", shift)) << "compost would be wasted";
}

TEST_F(CastleLife, FriendsOnDutyLetOthersSpeakEverySecondDay)
{
    constexpr int HORSES = 1, FIELD = 2;
    begin("newcomer", "sword 41 9");
    Player player = copyOfPlayer();
    std::map<int, std::string> serialIds;
    for (const auto& [serialId, sword] : player.Get<Army>().swords)
        serialIds[sword.sword_id] = std::to_string(serialId);
    Request::Values shift = shiftWithHorses(0, 0);
    shift["horse_id1"] = serialIds.at(85);
    shift["horse_id2"] = serialIds.at(41);
    shift["field_id1"] = serialIds.at(1);
    shift["field_id2"] = serialIds.at(9);
    // The turn passes to the other pair with each new shift, which gives 1, 2, 1, 2. One value
    // serves both checks because the pair that speaks at the start must also speak at the end.
    for (const int speaking : {HORSES, FIELD, HORSES, FIELD}) {
        EXPECT_EQ(post<DutyStartApi>("/duty/start", shift).type, speaking);
        now += 20 * HOUR;
        EXPECT_EQ(post<DutyCompleteApi>("/duty/complete").type, speaking);
    }
}

TEST_F(CastleLife, WhoeverSpeaksAgainOnDutyHasOtherWords)
{
    begin("newcomer", "sword 41 9");
    Player player = copyOfPlayer();
    std::vector<std::string> serialIds;
    for (const auto& [serialId, sword] : player.Get<Army>().swords)
        serialIds.push_back(std::to_string(serialId));
    Request::Values shift = shiftWithHorses(0, 0);
    shift["bout_id1"] = serialIds.at(0);
    shift["bout_id2"] = serialIds.at(1);
    shift["field_id1"] = serialIds.at(2);
    shift["field_id2"] = serialIds.at(3);
    // Shifts 1 and 2 are the first turn of either pair, and no lines are sent. In shifts 3 and 4
    // each speaks for the second time and the reply brings two lines; shifts 5 and 6 are back to
    // the usual words.
    for (const size_t lines : {0, 0, 2, 2, 0, 0}) { // the two pairs take turns, and the game knows their usual lines
        EXPECT_EQ(post<DutyStartApi>("/duty/start", shift).talk->serifs.size(), lines);
        now += 20 * HOUR;
        EXPECT_EQ(post<DutyCompleteApi>("/duty/complete").talk->serifs.size(), lines);
    }
}

TEST_F(CastleLife, FriendsStayFriendsInEachForm)
{
    constexpr const char* DUTIES[] {"horse", "field", "bout"};
    begin("veteran");
    Player player = copyOfPlayer();
    // Collects the serial ids of all forms of a sword, which share a BaseId. It reads the snapshot
    // from the start, so shifts begun in the loop do not change who counts as being at home.
    const auto formsOf = [&](int baseId) {
        std::vector<int> serialIds;
        for (const auto& [serialId, sword] : player.Get<Army>().swords) {
            if (SwordRow(sword.sword_id).BaseId == baseId && IsAtHome(player, sword))
                serialIds.push_back(serialId);
        }
        return serialIds;
    };
    std::map<std::pair<int, int>, std::string> openings; // by the pair
    for (const DutyTalkMaster& friends : Tables::All<DutyTalkMaster>()) {
        for (const int first : formsOf(friends.LeftSwordId)) {
            for (const int second : formsOf(friends.RightSwordId)) {
                Request::Values shift = shiftWithHorses(0, 0);
                // Type counts from 1, so 1 becomes horse, 2 field and 3 bout. The other places
                // stay empty, and no other pair can speak instead.
                shift[Format("{}_id1", DUTIES[friends.Type - 1])] = std::to_string(first);
                shift[Format("{}_id2", DUTIES[friends.Type - 1])] = std::to_string(second);
                const auto talk = post<DutyStartApi>("/duty/start", shift).talk;
                ASSERT_EQ(talk->serifs.size(), 2u) << GetSword(player, first).sword_id;
                std::string& opening = openings[{friends.LeftSwordId, friends.RightSwordId}];
                // The first combination of forms finds an empty string and merely records its
                // opening; later ones must begin with the same words.
                EXPECT_TRUE(opening.empty() || talk->serifs[0].message == opening);
                opening = talk->serifs[0].message;
                now += 20 * HOUR;
                EXPECT_EQ(post<DutyCompleteApi>("/duty/complete").talk->serifs.size(), 2u);
            }
        }
    }
}

TEST_F(CastleLife, OnlySwordsAtHomeGoOnDuty)
{
    begin("veteran");
    Player player = copyOfPlayer();
    const auto memberOf = [&](int partyNo) { return MembersOf(player, partyNo).at(0)->serial_id; };
    const int patient = JobsOf(player, JobKind::Repair).at(0).swords.at(0), traveller = memberOf(4);
    // Both refused shifts and the accepted one contain the same member of party 1, so the refusals
    // are due to the patient and the traveller.
    EXPECT_TRUE(isRefused("/duty/start", shiftWithHorses(memberOf(1), patient)));
    EXPECT_TRUE(isRefused("/duty/start", shiftWithHorses(memberOf(1), traveller)));
    EXPECT_FALSE(isRefused("/duty/start", shiftWithHorses(memberOf(1), memberOf(2))));
}

TEST_F(CastleLife, ASuccessfulExpeditionOpensTheNextDestination_AndIsRecordedOnceItIsOver)
{
    // Failures are counted as expeditions minus successes. An expedition recorded on departure
    // would raise only the first number and look like a failure until the party returned.
    const auto failures = [this] {
        const auto summary = *post<OrganizationIndexApi>("/organization/index").record->summary;
        return summary.conquest - summary.conquest_success;
    };
    begin("veteran", "set Expeditions {\"last_open_field\": 2}");
    const int before = failures();
    EXPECT_FALSE(isRefused("/conquest/start", {{"field_id", "1"}, {"party_no", "2"}}));
    EXPECT_EQ(failures(), before) << "the party is still away";
    now += HOUR;
    const auto reply = post<ConquestCompleteApi>("/conquest/complete", {{"party_no", "4"}});
    EXPECT_GT(reply.success, 0);
    EXPECT_EQ(reply.reward.at(0).item_num, 150);
    EXPECT_EQ(reply.conquest->field_id, 3);
    EXPECT_TRUE(isRefused("/conquest/complete", {{"party_no", "4"}}));
}

TEST_F(CastleLife, APartyThatIsSentOutAgainAtOnceMostlySucceeds_ButNotABurntOutOne)
{
    // Sends party 2 out 40 times and counts the failures. The outcome is left to chance, so the
    // limits are wide: below 14 of 40, or 35 percent, for a fit party, and above 26, or 65
    // percent, for a burnt-out one.
    const auto failuresOfForty = [this](Seconds burntOutFor) {
        begin("veteran");
        int failures = 0;
        for (int i = 0; i < 40; ++i) {
            // The state is set anew before each departure. With 0 it ends at the present moment,
            // whatever the last trip left behind; with an hour it outlasts the 30 minutes until
            // the return.
            edit([=](Player& player) {
                for (Sword* const member : MembersOf(player, 2))
                    member->burnt_out_until = player.Now() + burntOutFor;
            });
            post("/conquest/start", {{"field_id", "1"}, {"party_no", "2"}});
            now += 30 * MINUTE;
            failures += post<ConquestCompleteApi>("/conquest/complete", {{"party_no", "2"}}).success == 0;
        }
        return failures;
    };
    EXPECT_LT(failuresOfForty(0), 14);
    EXPECT_GT(failuresOfForty(HOUR), 26);
}

}

}
