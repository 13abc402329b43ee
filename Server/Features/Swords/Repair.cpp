/*
 * Lists the hurt swords with their prices, starts repairs as timed jobs, and ends them by waiting
 * or by paying a help bill. A repair is a job that holds a slot and the sword's serial id; the
 * sword regains its health only when heal() gets the ended job. Price and duration both grow with
 * the hit points lost, so they are worked out before any healing. Campaigns can waive the price,
 * halve the time or end the job at once, but start() honours only those that the request claims
 * and that still run. The tutorial's requests wrap the ordinary ones and then move the tutorial
 * one step on.
 */
#include "Engine/Core/Strings.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordTypeMasterTable.h"
#include "Scripts/Records/Account/TutorialApi.h"
#include "Scripts/Records/Swords/RepairApi.h"
#include "Server/Core/Player.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Army.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Swords.h"
#include "Server/Rules/Tallies.h"

namespace LocalServer {

// Repairing hurt swords, also in the tutorial.

namespace {

// A campaign's number, what a start is told that counts on it too late, and the day of each month on which it runs.
struct Campaign {
    int type, endedStatus, day;
};
using CampaignType = RepairApi::RepairCampaignTypeEnum;
using RepairStatus = AbstractRepairRepairApi::RepairStatusEnum;
constexpr Campaign HALF_TIME {int(CampaignType::TimeHalf), int(RepairStatus::RepairTimeHalfCampaign), 15},
    NO_TIME {int(CampaignType::TimeZero), int(RepairStatus::RepairTimeZeroCampaign), 1},
    NO_COST {int(CampaignType::ResourcesZero), int(RepairStatus::RepairResourcesZeroCampaign), 20};
constexpr Campaign CAMPAIGNS[] {HALF_TIME, NO_TIME, NO_COST};

// Has to stay in ascending order, because durationOf() searches it by halves. Level 11 is still in
// band 0, level 12 is the first of band 1.
constexpr int LAST_LEVELS_OF_BANDS[] {11, 14, 19, 26, 35, 46, 59, 74, 91, 100};
constexpr int DAMAGE_FOR_WHOLE_COST = 20; // a row's costs are those of so many hit points

// None runs for a player who is still learning what repairs cost. After that a beginner, who has few warriors to go in
// their place, always waits half the time.
bool isRunning(const Player& inPlayer, const Campaign& inCampaign)
{
    // More than one can run at once: on the 1st, a beginner past that step has both HALF_TIME and
    // NO_TIME, anybody else only NO_TIME.
    const bool isForBeginners = inCampaign.type == HALF_TIME.type && IsBeginner(inPlayer);
    return HasReached(inPlayer, TutorialStep::RepairFast)
        && (isForBeginners || DateOf(inPlayer.Now()).day == inCampaign.day);
}

int damageOf(Player& ioPlayer, const Sword& inSword) { return MostHealth(ioPlayer, inSword) - inSword.hp; }

Resources costOf(Player& ioPlayer, const Sword& inSword)
{
    const SwordMaster& row = SwordRow(inSword.sword_id);
    // Rounds up, so that even one lost point costs something wherever the row has a cost. A cost
    // of 50 at 7 points of damage gives (350 + 19) / 20 = 18; no damage gives 19 / 20 = 0.
    const auto share = [damage = damageOf(ioPlayer, inSword)](int cost) {
        return (cost * damage + DAMAGE_FOR_WHOLE_COST - 1) / DAMAGE_FOR_WHOLE_COST;
    };
    return {share(row.CareCharcoal), share(row.CareSteel), share(row.CareCoolant), share(row.CareFile)};
}

Seconds durationOf(Player& ioPlayer, const Sword& inSword)
{
    // Finds the first band whose last level isn't below the sword's. Above level 100 the search
    // stops behind the last entry and gives band 10, which the formula takes without reading the
    // array.
    const int band = int(std::ranges::lower_bound(LAST_LEVELS_OF_BANDS, inSword.level) - LAST_LEVELS_OF_BANDS);
    // Seconds for each lost point: level 11 needs 110, level 12 in band 1 needs 50 + 10 + 60 =
    // 120, level 15 in band 2 needs 50 + 20 + 75 = 145.
    const int perPoint = band == 0 ? 10 * inSword.level : 50 + 10 * band + 5 * inSword.level;
    const auto& type = Tables::Get<SwordTypeMaster>({{&SwordTypeMaster::Id, SwordRow(inSword.sword_id).TypeReal}});
    // At a rate of 1, a sword of level 12 with 10 points lost takes 120 * 10 + 30 = 1230 seconds.
    // The 30 are added once for each repair, whatever the rate.
    const float work = Strings::ToFloat(type.RepairRate).value() * float(perPoint) * float(damageOf(ioPlayer, inSword));
    return Seconds(work + 30);
}

OrderedMap<int, RepairApi::RRepair> repairRecords(const Player& inPlayer)
{
    OrderedMap<int, RepairApi::RRepair> records;
    for (const Job& job : JobsOf(inPlayer, JobKind::Repair))
        records.Set(job.slot, {job.slot, PatientOf(job), TimeText(job.finished_at)});
    return records;
}

RepairApi index(Call& ioCall)
{
    Player& player = ioCall.player;
    RepairApi reply {
        .resource = ResourceRecord(player), .repair = repairRecords(player), .party = PartyRecords(player)};
    // Every sword is listed, also the unhurt ones, whose costs come out as 0.
    for (const auto& [serialId, sword] : player.Get<Army>().swords) {
        const Resources cost = costOf(player, sword);
        reply.sword.Set(serialId, {SwordRecord(player, sword), cost.charcoal, cost.steel, cost.coolant, cost.file});
    }
    for (const Campaign& campaign : CAMPAIGNS) {
        if (isRunning(player, campaign))
            reply.campaign.push_back(campaign.type);
    }
    return reply;
}

// ---- Ending.

int heal(Player& ioPlayer, const Job& inJob)
{
    // The job brings the serial ids along, so the ended job is all that healing needs. The slot
    // goes back to the caller for its reply.
    for (const int serialId : inJob.swords)
        Heal(ioPlayer, GetSword(ioPlayer, serialId));
    return inJob.slot;
}

int finishWithBill(Player& ioPlayer, int inSlot)
{
    // Start() also comes here for a repair it has only just begun, when the player wants it done
    // at once.
    PayItem(ioPlayer, Item::HELP_BILL);
    return heal(ioPlayer, EndJobNow(ioPlayer, JobKind::Repair, inSlot));
}

AbstractRepairCompleteApi complete(Call& ioCall)
{
    return {heal(ioCall.player, FinishJob(ioCall.player, JobKind::Repair, ioCall.form.Int("slot_no")))};
}

AbstractRepairCompleteApi fast(Call& ioCall) { return {finishWithBill(ioCall.player, ioCall.form.Int("slot_no"))}; }

// ---- Starting.

// Only the campaigns that the player was shown count.
AbstractRepairRepairApi start(Call& ioCall)
{
    Player& player = ioCall.player;
    const std::vector<int> claimed = ioCall.form.Ints("campaign_type");
    std::vector<int> ended;
    for (const Campaign& campaign : CAMPAIGNS) {
        // Collects all ended claims before anything is paid. Whoever opened the screen on the 15th
        // and starts on the 16th, no longer a beginner, gets HALF_TIME's status back, with nothing
        // spent and no job begun.
        if (Contains(claimed, campaign.type) && !isRunning(player, campaign))
            ended.push_back(campaign.endedStatus);
    }
    if (!ended.empty())
        return {repairRecords(player), ResourceRecord(player), Strings::Join(ended, ",")};

    const Sword& sword = GetSword(player, ioCall.form.Int("serial_id"));
    Require(IsAtHome(player, sword), "the sword is away");
    Require(damageOf(player, sword) > 0, "the sword isn't hurt");
    // Goes by the claim, not by the day: a free day that the request doesn't mention is paid for
    // in full.
    if (!Contains(claimed, NO_COST.type))
        PayResources(player, costOf(player, sword));

    const int slot = ioCall.form.Int("slot_no");
    StartJob(player, {.kind = JobKind::Repair, .slot = slot, .swords = {sword.serial_id}},
             durationOf(player, sword) / (Contains(claimed, HALF_TIME.type) ? 2 : 1));
    AddTally(player, Tally::Repairs);
    // Comes before the help bill, so that no bill is spent on a repair that takes no time anyway.
    if (Contains(claimed, NO_TIME.type))
        heal(player, EndJobNow(player, JobKind::Repair, slot));
    else if (ioCall.form.Flag("use_assist"))
        finishWithBill(player, slot);
    return {repairRecords(player), ResourceRecord(player), std::to_string(int(RepairStatus::Ok))};
}

// ---- The tutorial.

int takeStep(Player& ioPlayer, TutorialStep inStep)
{
    // Steps can be neither skipped nor repeated: the stored number has to be exactly one below the
    // new step.
    Require(ioPlayer.Get<Profile>().tutorial == int(inStep) - 1, "that isn't the tutorial's next step");
    return Reach(ioPlayer, inStep);
}

TutorialRepairApi tutorialStart(Call& ioCall)
{
    // Braces evaluate from left to right, so the repair starts before the step is taken. In
    // tutorialFast() this means that start() still finds the RepairFast step not reached, and so
    // no campaign running.
    return {start(ioCall), takeStep(ioCall.player, TutorialStep::RepairStart)};
}
TutorialRepairFinishApi tutorialFinish(Call& ioCall)
{
    return {fast(ioCall), takeStep(ioCall.player, TutorialStep::RepairEnd)};
}
TutorialRepairFastApi tutorialFast(Call& ioCall)
{
    return {start(ioCall), takeStep(ioCall.player, TutorialStep::RepairFast)};
}

const Route ROUTES[] {
    {"/repair", index},
    {"/repair/repair", start},
    {"/repair/complete", complete},
    {"/repair/fast", fast},
    {"/tutorial/repair", tutorialStart},
    {"/tutorial/repairfinish", tutorialFinish},
    {"/tutorial/repairfast", tutorialFast},
};

}

}
