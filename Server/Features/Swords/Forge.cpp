/*
 * Runs the forge from payment to the finished sword. startAsAsked takes the price, draws the
 * swords and keeps their ids as targets of a job; completing or hurrying ends that job, and
 * handOver turns the targets into swords of the player. Requests for one sword and for ten share
 * this path and differ in the count passed along. Beside it runs the mileage, stored with the
 * player: mileageRecord brings it up to the running event when the forge is opened, and
 * earnMileage adds points only while the stored event is the running one.
 */
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Records/Account/TutorialApi.h"
#include "Scripts/Records/Swords/ForgeApi.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Recipes.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Tallies.h"

// Forging and dismantling. What a forging will bring is drawn when it begins.
namespace LocalServer {

namespace {

// Ten at once cost ten times the resources but only nine tokens.
constexpr int TEN = 10, TOKENS_FOR_TEN = 9, MOST_DISMANTLED = 30;
constexpr int LARGEST_AMOUNT = 999;
constexpr int TUTORIAL_SWORD = 1;
const std::vector<int> TABLETS {4, 5, 6, 7}; // the request items

// ---- Mileage: in the last days of each month, one recipe earns points towards a rare sword.

constexpr int FIRST_MILEAGE_DAY = 21;
constexpr int POINTS_OF_A_FORGING = 10, POINTS_OF_THE_SWORD = 200, POINTS_OF_A_HELP_BILL = 50;
constexpr ForgeApi::RMileage::RConditions MILEAGE_RECIPE {350, 350, 350, 350};
constexpr std::array MILEAGE_SWORDS {53, 45, 77, 117}; // they take turns

// The points belong to the event in event_id and lapse with it; convertOldPoints then turns them
// into bills. An event_id of 0 means that none was running when it was last brought up to date.
struct Mileage {
    int event_id = 0;
    int point = 0;

    RECORD(Mileage, event_id, point)
};

// 0 while none runs. A beginner is spared it: he couldn't pay for its recipe, and would be warned before each forging.
int mileageEventOf(const Player& inPlayer)
{
    const Date today = DateOf(inPlayer.Now());
    // The id counts months, so that each event has its own and neighbouring months have
    // neighbouring ids: month 5 of 2024 gives 2024 * 12 + 5 = 24293.
    return today.day >= FIRST_MILEAGE_DAY && !IsBeginner(inPlayer) ? today.year * 12 + today.month : 0;
}

// The remainder picks the sword: 24293 % 4 is 1, hence sword 45, and the next month brings 77.
// Changing the number of swords shifts the turns, also for an event whose points are yet to be
// converted.
int mileageSwordOf(int inEventId) { return MILEAGE_SWORDS[size_t(inEventId) % MILEAGE_SWORDS.size()]; }
// A tablet with a Value of 3 adds 15 points. Without a tablet the id is 0, and no row is looked up
// for it.
int pointsOfTablet(int inItemId) { return inItemId == 0 ? 0 : 5 * ItemRow(inItemId).Value; }

// Points of an event that is over become help bills. They come as a gift: the forge's reply has no counts of items.
Maybe<ForgeApi::RMileage::RConvert> convertOldPoints(Player& ioPlayer)
{
    Mileage& mileage = ioPlayer.Get<Mileage>();
    // Nothing to settle while the stored event is still the running one, or while neither exists.
    if (mileage.event_id == mileageEventOf(ioPlayer))
        return {};
    // Stores the new event with 0 points and hands out the old state in one step, so the same
    // points can't be converted twice.
    const Mileage old = std::exchange(mileage, {mileageEventOf(ioPlayer)});
    if (old.point == 0)
        return {};
    // Rounds up, so that even a single point earns a bill: 120 points give (120 + 49) / 50 = 3
    // bills, and 1 point gives 1.
    const RItemAmount bills {ItemType::CONSUMABLES, Item::HELP_BILL,
                             (old.point + POINTS_OF_A_HELP_BILL - 1) / POINTS_OF_A_HELP_BILL};
    SendGift(ioPlayer, bills, ioPlayer.Text("SERVER-GIFT-FORGING_POINTS_LEFT"));
    // Names the sword of the event that is over, which needs the old id and not the one just
    // stored.
    return ForgeApi::RMileage::RConvert {mileageSwordOf(old.event_id), bills, old.point};
}

ForgeApi::RMileage mileageRecord(Player& ioPlayer)
{
    // convertOldPoints runs here, before the points are read further down; the other way round the
    // game would be shown points of an event that has passed.
    ForgeApi::RMileage record {.mileage_event_id = mileageEventOf(ioPlayer), .convert = convertOldPoints(ioPlayer)};
    // Outside an event only the conversion is told; the recipe, the points and the sword keep
    // their defaults.
    if (record.mileage_event_id == 0)
        return record;
    record.conditions = MILEAGE_RECIPE;
    // Key 0 stands for forging without a tablet. The tablets' own entries hold only what they add
    // to it.
    record.bill_points[0] = POINTS_OF_A_FORGING;
    for (const int tablet : TABLETS)
        record.bill_points[tablet] = pointsOfTablet(tablet);
    record.exchange_point = POINTS_OF_THE_SWORD;
    record.sword_id = mileageSwordOf(record.mileage_event_id);
    record.point = ioPlayer.Get<Mileage>().point;
    return record;
}

// Adds the points of a forging and gives away a sword for each full 200. Expects the recipe of a
// single forging, not the price of ten, since it is compared with MILEAGE_RECIPE. A forging that
// earns nothing still reports the present points.
RMileage earnMileage(Player& ioPlayer, const Resources& inRecipe, int inTablet, int inCount)
{
    Mileage& mileage = ioPlayer.Get<Mileage>();
    const auto& [charcoal, steel, coolant, file] = MILEAGE_RECIPE;
    const bool isTheRecipe = std::tie(inRecipe.charcoal, inRecipe.steel, inRecipe.coolant, inRecipe.file)
        == std::tie(charcoal, steel, coolant, file);
    RMileage record;
    // The stored event must be the running one, or new points would be mixed with those of an old
    // event before convertOldPoints has settled them.
    if (isTheRecipe && mileage.event_id != 0 && mileage.event_id == mileageEventOf(ioPlayer))
        record.add_point = (POINTS_OF_A_FORGING + pointsOfTablet(inTablet)) * inCount;
    mileage.point += record.add_point;
    if (const int earned = mileage.point / POINTS_OF_THE_SWORD; earned > 0) { // two of him, at times, for ten at once
        const RItemAmount swords {ItemType::SWORD, mileageSwordOf(mileage.event_id), earned};
        SendGift(ioPlayer, swords, ioPlayer.Text("SERVER-GIFT-FORGING_POINTS"));
        // Only full prices are taken and the rest is kept: 190 points and 100 new ones make 290,
        // which gives one sword and leaves 90.
        mileage.point -= earned * POINTS_OF_THE_SWORD;
        record.exchange = RMileage::RExchange {swords, earned * POINTS_OF_THE_SWORD};
    }
    record.point = mileage.point;
    return record;
}

// ---- Slots.

std::vector<RMultipleTime> timesOf(const Job& inJob)
{
    // Each sword of a forging has its own end, counted from the common start. The job itself lasts
    // as long as its slowest sword.
    std::vector<RMultipleTime> times;
    for (const int swordId : inJob.targets)
        times.push_back({TimeText(inJob.started_at + ForgingTime(swordId))});
    return times;
}

// Begins a job that carries the drawn swords as targets. The list must not be empty, as the
// longest time is sought in it.
Job startForging(Player& ioPlayer, int inSlot, std::vector<int> inSwordIds)
{
    AddTally(ioPlayer, Tally::Forgings, int(inSwordIds.size()));
    // Finds the sword that takes longest and then its time. This has to precede the next line,
    // which moves the list away.
    const Seconds longest = ForgingTime(std::ranges::max(inSwordIds, {}, ForgingTime));
    return StartJob(ioPlayer, {.kind = JobKind::Forge, .slot = inSlot, .targets = std::move(inSwordIds)}, longest);
}

// Turns the targets of an ended job into swords of the player. The expected number ties the
// request to the slot: a request for one sword is refused for a slot of ten, and the other way
// round.
std::vector<RForgeSword> handOver(Player& ioPlayer, const Job& inJob, size_t inExpected)
{
    Require(inJob.targets.size() == inExpected, "the slot holds another number of swords");
    // Room is asked for all of them before the first is added.
    Require(RoomFor(ioPlayer, ItemType::SWORD, inJob.targets.front()) >= int(inExpected),
            "there is no room for more swords");
    std::vector<RForgeSword> swords;
    for (const int swordId : inJob.targets) {
        const NewSword sword = WelcomeSword(ioPlayer, swordId);
        sword.Describe(swords.emplace_back(sword.sword_id, sword.serial_id));
    }
    return swords;
}

// A help bill for each sword that isn't done; the only one of a slot always takes one.
std::vector<RForgeSword> finishAtOnce(Player& ioPlayer, int inSlot, size_t inExpected)
{
    const Job job = EndJobNow(ioPlayer, JobKind::Forge, inSlot);
    // Looks at each sword's own time and not at the job's end, so of ten swords with four done
    // only six cost a bill.
    const auto isUnfinished = [&](int swordId) { return job.started_at + ForgingTime(swordId) > ioPlayer.Now(); };
    PayItem(ioPlayer, Item::HELP_BILL, inExpected == 1 ? 1 : int(std::ranges::count_if(job.targets, isUnfinished)));
    return handOver(ioPlayer, job, inExpected);
}

template<class Reply>
Reply withHelpCount(const Player& inPlayer, Reply ioReply)
{
    ioReply.assist_item_id = Item::HELP_BILL;
    ioReply.assist_item_num = CountItem(inPlayer, Item::HELP_BILL);
    return ioReply;
}

template<class Reply>
Reply withSword(const Player& inPlayer, const RForgeSword& inSword, Reply ioReply = {})
{
    ioReply.sword_id = inSword.sword_id;
    ioReply.serial_id = inSword.serial_id;
    ioReply.is_new_sword = inSword.is_new_sword;
    ioReply.is_first_get_sword = inSword.is_first_get_sword;
    return withHelpCount(inPlayer, std::move(ioReply));
}

// Tells all about the forge when it is opened. It isn't a mere reading, since mileageRecord may
// convert old points and send a gift.
ForgeApi index(Call& ioCall)
{
    Player& player = ioCall.player;
    ForgeApi reply {.resource = ResourceRecord(player), .bill = TABLETS, .mileage = mileageRecord(player)};
    WriteArmy(player, reply);
    // Slots without a job get no entry from here. The list of times is filled only for a forging
    // of several; for one sword finished_at is enough.
    for (const Job& job : JobsOf(player, JobKind::Forge))
        reply.forge[job.slot] = {.slot_no = job.slot,
                                 .finished_at = TimeText(job.finished_at),
                                 .multiple = job.targets.size() > 1 ? timesOf(job) : std::vector<RMultipleTime>()};
    if (const Job* const duty = FindJob(player, JobKind::Duty))
        reply.duty = ForgeApi::RDuty {DutySwordsRecord(duty->swords), 0, TimeText(duty->finished_at)};
    return reply;
}

// What startAsAsked has brought about. If the event named in the request is over, neither job nor
// swords are there and only the mileage speaks.
struct Started {
    RMileage mileage;
    std::optional<Job> job;          // while it runs,
    std::vector<RForgeSword> swords; // or at once with help bills
};

// Both kinds of start come here, with a count of 1 or TEN. The event is checked before anything is
// paid, and the price is paid before anything is drawn.
Started startAsAsked(Call& ioCall, int inCount)
{
    Player& player = ioCall.player;
    // The game names the event that it showed to the player. If another one runs by now, or none,
    // it is told so and nothing is paid or forged; 0 names no event and is let through.
    if (const int eventId = ioCall.form.Int("mileage_event_id"); eventId != 0 && eventId != mileageEventOf(player))
        return {.mileage {.is_expired = true}};

    const Resources recipe = ReadRecipe(ioCall.form, LARGEST_AMOUNT);
    const int tablet = PayRequestItem(player, ioCall.form, TABLETS, inCount);
    // The recipe itself stays as it was, because the draw and the mileage both go by a single
    // forging.
    Resources price = recipe * inCount;
    price.bill = inCount == TEN ? TOKENS_FOR_TEN : 1;
    PayResources(player, price);

    std::vector<int> swordIds;
    // Every sword is drawn on its own from the same recipe and tablet, so ten at once may bring
    // duplicates.
    std::generate_n(std::back_inserter(swordIds), inCount,
                    [&] { return DrawSword(player, recipe, tablet == 0 ? 0 : ItemRow(tablet).Value); });
    const Job job = startForging(player, ioCall.form.Int("slot_no"), std::move(swordIds));
    const RMileage mileage = earnMileage(player, recipe, tablet, inCount);
    // The job is begun in any case and then ended at once, so this way shares its payment of bills
    // and its check for room with a later hurrying.
    if (ioCall.form.Flag("use_assist"))
        return {.mileage = mileage, .swords = finishAtOnce(player, job.slot, size_t(inCount))};
    return {.mileage = mileage, .job = job};
}

ForgeStartApi start(Call& ioCall)
{
    const Started started = startAsAsked(ioCall, 1);
    // The finishing time is left empty if help bills have ended the job already, or if the event
    // had expired.
    ForgeStartApi reply {{ioCall.form.Int("slot_no"), started.job ? TimeText(started.job->finished_at) : "",
                          ResourceRecord(ioCall.player)}};
    reply.mileage = started.mileage;
    // While the job runs, a default sword fills the fields, so the drawn one isn't given away
    // early.
    return withSword(ioCall.player, started.swords.empty() ? RForgeSword() : started.swords.front(), reply);
}

ForgeStartMultipleApi startMultiple(Call& ioCall)
{
    const Started started = startAsAsked(ioCall, TEN);
    return withHelpCount(
        ioCall.player,
        ForgeStartMultipleApi {.slot_no = ioCall.form.Int("slot_no"),
                               .multiple = started.job ? timesOf(*started.job) : std::vector<RMultipleTime>(),
                               .resource = ResourceRecord(ioCall.player),
                               .sword = started.swords,
                               .mileage = started.mileage});
}

// The ordinary end of a job: FinishJob gets the slot and no bills are paid, unlike in hurried.
std::vector<RForgeSword> completed(Call& ioCall, size_t inExpected)
{
    return handOver(ioCall.player, FinishJob(ioCall.player, JobKind::Forge, ioCall.form.Int("slot_no")), inExpected);
}

std::vector<RForgeSword> hurried(Call& ioCall, size_t inExpected)
{
    return finishAtOnce(ioCall.player, ioCall.form.Int("slot_no"), inExpected);
}

ForgeCompleteApi complete(Call& ioCall)
{
    return withSword<ForgeCompleteApi>(ioCall.player, completed(ioCall, 1).front());
}
ForgeFastApi fast(Call& ioCall) { return withSword<ForgeFastApi>(ioCall.player, hurried(ioCall, 1).front()); }
ForgeCompleteMultupleApi completeMultiple(Call& ioCall)
{
    return withHelpCount(ioCall.player, ForgeCompleteMultupleApi {completed(ioCall, TEN)});
}
ForgeFastMultipleApi fastMultiple(Call& ioCall)
{
    return withHelpCount(ioCall.player, ForgeFastMultipleApi {hurried(ioCall, TEN)});
}

SwordDismantleApi dismantle(Call& ioCall)
{
    Player& player = ioCall.player;
    // Distinct ids matter, since a sword named twice would be gone when its second turn comes.
    const std::vector<int> serialIds = ioCall.form.DistinctInts("serial_id");
    Require(!serialIds.empty() && serialIds.size() <= MOST_DISMANTLED, "that is no number of swords to dismantle");
    for (const int serialId : serialIds) {
        const Sword& sword = GetSword(player, serialId);
        // Asked for each sword just before it goes, so the check sees the army without those
        // already dismantled.
        RequireSpare(player, sword);
        const SwordMaster& row = SwordRow(sword.sword_id);
        // The resources have to be granted before RemoveSword, after which the reference to the
        // sword must no longer be used.
        GrantResources(player, {row.GetCharcoal, row.GetSteel, row.GetCoolant, row.GetFile});
        RemoveSword(player, serialId);
    }
    AddTally(player, Tally::Dismantlings, int(serialIds.size()));
    return {ResourceRecord(player), ItemRecords(player)};
}

// ---- The tutorial: a request that comes again only repeats its answer.

TutorialForgeApi tutorialStart(Call& ioCall)
{
    Player& player = ioCall.player;
    // Repeating is possible from the first sword until the forging is fetched; after that the
    // request is refused.
    Require(HasReached(player, TutorialStep::FirstSword) && !HasReached(player, TutorialStep::ForgeEnd),
            "the tutorial is elsewhere");
    // Only the first request pays and starts the job. A repeated one skips this and reads the
    // running job below.
    if (!HasReached(player, TutorialStep::ForgeStart)) {
        Resources price = ReadRecipe(ioCall.form, LEAST_AMOUNT);
        price.bill = 1;
        PayResources(player, price);
        startForging(player, ioCall.form.Int("slot_no"), {TUTORIAL_SWORD});
    }
    const Job job = JobsOf(player, JobKind::Forge).at(0);
    TutorialForgeApi reply {{job.slot, TimeText(job.finished_at), ResourceRecord(player)}};
    reply.tutorial = Reach(player, TutorialStep::ForgeStart);
    return reply;
}

TutorialForgeFinishApi tutorialFinish(Call& ioCall)
{
    Player& player = ioCall.player;
    Require(HasReached(player, TutorialStep::ForgeStart), "the tutorial is elsewhere");
    // On the first request this costs one help bill and adds the sword. A repeated one must not do
    // it again, as the job is gone by then.
    if (!HasReached(player, TutorialStep::ForgeEnd))
        hurried(ioCall, 1);
    int serialId = 0;
    // Searches the army, since a repeated request gets no sword from hurried. The first match
    // stays, because serialId is no longer 0 afterwards.
    for (const auto& [id, sword] : player.Get<Army>().swords)
        serialId = serialId == 0 && sword.sword_id == TUTORIAL_SWORD ? id : serialId;
    // Both flags are given as true outright, so that a repeated answer equals the first.
    return withSword(player, {TUTORIAL_SWORD, serialId, true, true},
                     TutorialForgeFinishApi {.tutorial = Reach(player, TutorialStep::ForgeEnd)});
}

const Route ROUTES[] {
    {"/forge", index},
    {"/forge/start", start},
    {"/forge/startmultiple", startMultiple},
    {"/forge/complete", complete},
    {"/forge/completemultiple", completeMultiple},
    {"/forge/fast", fast},
    {"/forge/fastmultiple", fastMultiple},
    {"/forge/dismantle", dismantle},
    {"/tutorial/forge", tutorialStart},
    {"/tutorial/forgefinish", tutorialFinish},
};

}

}
