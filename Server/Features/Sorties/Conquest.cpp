/*
 * Sends parties on expeditions and brings them back with rewards and experience. A running
 * expedition is a job whose slot is the party's number and whose first target is the destination.
 * Starting checks the request and books the job; cancelling ends it with nothing gained, while
 * completing it and calling the party back early both end it and go on to comeHome. There a grade
 * is drawn, which decides rewards, progress and experience. Progress is kept in Expeditions, which
 * clear advances and isReached reads.
 */
#include "Engine/Data/Json.h"
#include "Scripts/MasterData/MasterTable/Maps/ConquestConditionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ConquestFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ConquestRewardMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Swords/SwordData.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Records/Rows/RParameterUp.h"
#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/Records/Sorties/ConquestApi.h"
#include "Server/Core/Player.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Army.h"
#include "Server/Rules/ClosingTime.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Experience.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Presets.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Seasons.h"
#include "Server/Rules/Sorties/Sparring.h"
#include "Server/Rules/Swords.h"
#include "Server/Rules/Tallies.h"

namespace LocalServer {

// Expeditions. A party that meets a destination's conditions succeeds, and the fresher it is, the more often hugely.
// With exhausted members it may fail; with burnt-out ones, of whom the game warns, it mostly does.

namespace {

using RResult = ControllerConquest::RResult;

// The order matters: giveExperience calculates with these values, and the reply sends them as its
// success.
enum Grade { FAILURE, SUCCESS, HUGE_SUCCESS };

constexpr int LIMITED_ERA = 10001;    // also the id of its first destination
constexpr int FIRST_LIMITED_DAY = 25; // of each month; it is open until the month ends
constexpr int PIGEON = ItemData::ID_EX_PIGEON_;
// The leader's whole share, not the extra: the bonus is what exceeds 1, here half.
constexpr float LEADER_EXP_RATE = 1.5f;
// Paired with the season's crops by position: the first crop grows at 3, the second at 6.
constexpr int FIELDS_WITH_CROPS[] {3, 6}; // each has one of the season's crops

// The game adds these rewards to its counts by itself, so that a reply's counts must not have them yet.
const std::vector<int> ITEMS_ADDED_BY_GAME {7, 8, 13, 14, 15};

// Ordinary destinations open in a row, so the highest open one says enough, and a new player has
// the first. The limited ones are remembered one by one, by id.
struct Expeditions {
    int last_open_field = 1;
    std::vector<int> cleared_limited_fields;

    RECORD(Expeditions, last_open_field, cleared_limited_fields)
};

const ConquestFieldMaster& fieldRow(int inFieldId)
{
    return Tables::Get<ConquestFieldMaster>({{&ConquestFieldMaster::FieldId, inFieldId}});
}

// Takes a time and not the player, so that start can hand it to IsStillOpen.
bool isLimitedEraOpen(Seconds inTime) { return DateOf(inTime).day >= FIRST_LIMITED_DAY; }

// Each opens with the one before it.
bool isReached(const Player& inPlayer, int inFieldId)
{
    // Tells only of progress, not of the calendar: 10001 counts as reached even while its era is
    // closed, and start checks that separately. 10002 needs 10001 among the cleared ones.
    const Expeditions& progress = inPlayer.Get<Expeditions>();
    if (inFieldId < LIMITED_ERA)
        return inFieldId <= progress.last_open_field;
    return inFieldId == LIMITED_ERA || Contains(progress.cleared_limited_fields, inFieldId - 1);
}

void clear(Player& ioPlayer, int inFieldId)
{
    Expeditions& progress = ioPlayer.Get<Expeditions>();
    // The maximum keeps a repeated early destination from undoing progress: with 5 open, clearing
    // 2 leaves 5, and clearing 5 opens 6.
    if (inFieldId < LIMITED_ERA)
        progress.last_open_field = std::max(progress.last_open_field, inFieldId + 1);
    else
        AddOnce(progress.cleared_limited_fields, inFieldId);
}

// ---- Records.

OrderedMap<int, ControllerConquest::RSummary> summaries(const Player& inPlayer)
{
    OrderedMap<int, ControllerConquest::RSummary> records;
    for (const Job& job : JobsOf(inPlayer, JobKind::Expedition))
        records.Set(job.slot, {.party_no = job.slot, .field_id = job.targets.at(0), .created_at = int(job.started_at)});
    return records;
}

std::vector<ControllerConquest::RSeasonRewardList> seasonRewards(const std::vector<int>& inCrops)
{
    std::vector<ControllerConquest::RSeasonRewardList> rewards;
    // Stops at the shorter list, so that a season with fewer crops gives fewer entries.
    for (size_t i = 0; i < std::min(inCrops.size(), std::size(FIELDS_WITH_CROPS)); ++i)
        rewards.push_back({FIELDS_WITH_CROPS[i], ItemType::CONSUMABLES, inCrops[i]});
    return rewards;
}

ConquestApi index(Call& ioCall)
{
    Player& player = ioCall.player;
    const Expeditions& progress = player.Get<Expeditions>();
    ConquestApi reply;
    WriteSwordStore(player, reply);
    reply.preset = PresetRecords(player);
    reply.conquest = ControllerConquest::RConquest {progress.last_open_field};
    reply.conquest_summary = summaries(player);
    reply.resource = ResourceRecord(player);
    reply.season_reward_list = seasonRewards(CropsInSeason(player.Now()));
    // Outside its days the limited era is left out of the reply altogether.
    if (!isLimitedEraOpen(player.Now()))
        return reply;
    for (const auto* const row : Tables::Where<ConquestFieldMaster>({{&ConquestFieldMaster::ConquestId, LIMITED_ERA}}))
        reply.limited_conquest[LIMITED_ERA][row->FieldId] = {isReached(player, row->FieldId),
                                                             Contains(progress.cleared_limited_fields, row->FieldId)};
    return reply;
}

// ---- Setting out, and turning back.

void requireConditions(const std::vector<Sword*>& inMembers, int inFieldId)
{
    const auto& row = Tables::Get<ConquestConditionMaster>({{&ConquestConditionMaster::FieldId, inFieldId}});
    int levels = 0;
    std::map<int, int> countByType;
    for (const Sword* const member : inMembers) {
        levels += member->level;
        ++countByType[SwordRow(member->sword_id).Type];
    }
    Require(levels >= row.Level, "the party's levels are too low");

    // The table joins its conditions with semicolons. Brackets and commas make a JSON array of
    // them: x;y becomes [x,y].
    std::string conditions = Format("[{}]", row.ConditionValue);
    std::ranges::replace(conditions, ';', ',');
    // A type that nobody in the party has is counted as 0, since the map's brackets add the
    // missing entry.
    for (const ConditionData& condition : Json::Read<std::vector<ConditionData>>(conditions))
        Require(countByType[condition.target] >= condition.value, "the party lacks a type of sword");
}

ConquestStartApi start(Call& ioCall)
{
    Player& player = ioCall.player;
    const ConquestFieldMaster& field = fieldRow(ioCall.form.Int("field_id"));
    const int partyNo = ioCall.form.Int("party_no");
    // The checks stand before StartJob, so that a party is booked only once they have all passed.
    Require(isReached(player, field.FieldId), "that destination isn't reached");
    RequireOpen(field.FieldId < LIMITED_ERA || IsStillOpen(player, isLimitedEraOpen), "that destination has closed");
    for (const Job& job : JobsOf(player, JobKind::Expedition))
        Require(job.targets.at(0) != field.FieldId, "another party is there");
    RequireReady(player, partyNo);
    Require(PartyOf(player, player.Get<Profile>().secretary) != partyNo, "the secretary stays at home");
    requireConditions(MembersOf(player, partyNo), field.FieldId);

    // The table gives the time in minutes, and the job takes seconds. The records below are made
    // after this, so the summaries already show the new expedition.
    StartJob(player, {.kind = JobKind::Expedition, .slot = partyNo, .targets = {field.FieldId}},
             field.NecessaryTime * MINUTE);
    AddTally(player, Tally::ExpeditionsSent);
    return {PartyRecords(player), SwordRecords(player, GetParty(player, partyNo).members), summaries(player)};
}

ConquestCancelApi cancel(Call& ioCall)
{
    Player& player = ioCall.player;
    // Without comeHome, the party gets neither rewards nor experience, and the destination's
    // fatigue isn't charged. The job has ended before the summaries are made, so they no longer
    // list it.
    const Job job = EndJobNow(player, JobKind::Expedition, ioCall.form.Int("party_no"));
    return {.success = FAILURE,
            .field_id = job.targets.at(0),
            .party_no = job.slot,
            .party = PartyRecords(player),
            .conquest_summary = summaries(player),
            .sword = SwordRecords(player, GetParty(player, job.slot).members)};
}

// ---- Coming home.

Grade drawGrade(Player& ioPlayer, int inPartyNo)
{
    // Each member adds to the chances. Six rested ones bring a huge success to 15 + 6 * 14 = 99
    // percent; six burnt-out ones bring failure to 6 * 15 = 90. A burnt-out member counts 15 and
    // not another 3 for being in the red. Higher values of fatigue mean a fresher sword.
    double failurePercent = 0, hugePercent = 15;
    for (const Sword* const member : MembersOf(ioPlayer, inPartyNo)) {
        const int fatigue = FatigueOf(ioPlayer, *member);
        failurePercent += IsBurntOut(ioPlayer, *member) ? 15 : fatigue <= SwordData::FATIGUE_RED ? 3 : 0;
        hugePercent += fatigue > RESTED ? 14 : 0;
    }
    // Failure is drawn first, so the chance of a huge success applies only to what is left.
    if (ioPlayer.Luck().Percent(failurePercent))
        return FAILURE;
    return ioPlayer.Luck().Percent(hugePercent) ? HUGE_SUCCESS : SUCCESS;
}

// Reads the grade and the destination from the reply, which must have both by now.
void giveRewards(Player& ioPlayer, const Job& inJob, ConquestCompleteApi& ioReply)
{
    for (const auto* const row :
         Tables::Where<ConquestRewardMaster>({{&ConquestRewardMaster::FieldId, ioReply.field_id}})) {
        // Rows without the flag are given for either success, the others for a huge one only.
        if (row->HugeFlag == 0 || ioReply.success == HUGE_SUCCESS)
            ioReply.reward.push_back({row->ItemType, row->ItemId, row->ItemNum});
    }
    // Goes by when the party set out, whereas index and skyrocket show the crops of the present
    // moment. Only the two destinations with crops find a match here.
    for (const auto& crop : seasonRewards(CropsOfWorkSince(ioPlayer, inJob.started_at))) {
        if (crop.field_id == ioReply.field_id)
            ioReply.season_reward.push_back({crop.item_type, crop.item_id, ioReply.success == HUGE_SUCCESS ? 2 : 1});
    }
    GrantAll(ioPlayer, ioReply.reward);
    GrantAll(ioPlayer, ioReply.season_reward);
}

// A failure teaches half as much, a huge success half as much again. Whoever has ranked up keeps his old form on the
// screen, until the game has shown that.
void giveExperience(Player& ioPlayer, const ConquestFieldMaster& inField, ConquestCompleteApi& ioReply)
{
    RResult& result = ioReply.result.emplace();
    // The grade turns into halves: with 100 in the table, a failure gives 100 * 1 / 2 = 50, a
    // success 100 and a huge success 150. Multiplying comes first, as (1 + 0) / 2 by itself would
    // be 0 in whole numbers.
    result.user_exp = inField.ExpUser * (1 + ioReply.success) / 2;
    result.sword_exp = inField.ExpMorvek * (1 + ioReply.success) / 2;
    // Taken from the graded amount: of 150, the leader gets 75 more.
    result.sword_bonus_exp = int(float(result.sword_exp) * (LEADER_EXP_RATE - 1));

    const std::vector<Sword*> members = MembersOf(ioPlayer, ioReply.party_no);
    for (Sword* const member : members) {
        // Charged whatever the grade, since comeHome calls this after a failure too.
        AddFatigue(ioPlayer, *member, -inField.Fatigue);
        const Growth growth = AddExperience(
            ioPlayer, *member, result.sword_exp + (member == members.front() ? result.sword_bonus_exp : 0));
        if (growth.parameter_up)
            ioReply.parameter_up.push_back(*growth.parameter_up);
        if (growth.evolution)
            ioReply.evolution.push_back(*growth.evolution);
        ioReply.sword.Set(member->serial_id, SwordRecord(ioPlayer, growth.former ? *growth.former : *member));
    }

    AddPlayerExperience(ioPlayer, result.user_exp, result);
}

// The caller must have ended the job already, or the summaries in the reply would still show the
// party as away.
ConquestCompleteApi comeHome(Player& ioPlayer, const Job& inJob)
{
    const ConquestFieldMaster& field = fieldRow(inJob.targets.at(0));
    // Must be read before the rewards are granted. At the end these counts replace the new ones:
    // with 4 of an item and 2 won, the player owns 6, but the reply says 4 and the game adds the
    // 2.
    const OrderedMap<int, RItem> itemsBefore = ItemRecords(ioPlayer, ITEMS_ADDED_BY_GAME);
    // The grade has to be drawn before giveExperience, which changes the fatigue it depends on.
    ConquestCompleteApi reply {
        .success = drawGrade(ioPlayer, inJob.slot), .field_id = field.FieldId, .party_no = inJob.slot};
    // A failure brings no rewards, opens nothing and isn't tallied as finished, but still teaches
    // something.
    if (reply.success != FAILURE) {
        giveRewards(ioPlayer, inJob, reply);
        clear(ioPlayer, field.FieldId);
        AddTally(ioPlayer, Tally::ExpeditionsFinished);
    }
    giveExperience(ioPlayer, field, reply);

    reply.party = PartyRecords(ioPlayer);
    // Slots count from 1, and the first is the leader's. The mark goes on the finished party
    // records, as writing them later would lose it.
    RParty::RSlot& leader = reply.party[inJob.slot].slot[1];
    leader.is_bonus_exp = true;
    leader.bonus_rate = LEADER_EXP_RATE;
    reply.conquest_summary = summaries(ioPlayer);
    reply.conquest = ControllerConquest::RConquest {ioPlayer.Get<Expeditions>().last_open_field};
    reply.resource = ResourceRecord(ioPlayer);
    reply.item = ItemRecords(ioPlayer);
    for (const auto& [itemId, item] : itemsBefore)
        reply.item.Set(itemId, item);
    return reply;
}

ConquestCompleteApi complete(Call& ioCall)
{
    return comeHome(ioCall.player, FinishJob(ioCall.player, JobKind::Expedition, ioCall.form.Int("party_no")));
}

ConquestSkyrocketApi skyrocket(Call& ioCall)
{
    Player& player = ioCall.player;
    // Paid before comeHome collects the item records, so that the reply shows the count without
    // the spent one.
    PayItem(player, PIGEON);
    return {comeHome(player, EndJobNow(player, JobKind::Expedition, ioCall.form.Int("party_no"))),
            seasonRewards(CropsInSeason(player.Now()))};
}

const Route ROUTES[] {
    {"/conquest", index},
    {"/conquest/start", start},
    {"/conquest/cancel", cancel},
    {"/conquest/complete", complete},
    {"/conquest/skyrocket", skyrocket},
};

}

}
