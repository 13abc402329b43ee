/*
 * Sends a sword away for four days, hands out its letters meanwhile, and changes it into its last
 * form on its return. The journey is a job of the Training kind, and its targets record which
 * letters were read. Leave() starts it, checkBack() tells whether it can end, and back() ends it
 * and changes the sword. Additions to the replies at login and at home announce the journey, a due
 * letter, or a sword that would like to go. TrainingWishes remembers which swords have had their
 * answer.
 */
#include "Server/Rules/Training.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Records/Castle/HomeApi.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Server/Core/Route.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Swords.h"
#include "Server/Rules/Visits.h"

// The training journey, from which a sword comes home in its last form.
namespace LocalServer {

namespace {

constexpr Seconds JOURNEY_TIME = 4 * DAY;
const std::vector<int> TRAVEL_ITEMS {18, 19, 20}; // one of each
constexpr int RECALL_ITEM = 9;                    // brings the sword home at once
// Has to stay below the days of the journey, so that the last letter is due before the sword is
// back.
constexpr int LETTERS = 3;                        // one a day. The job's targets are those that were read

struct TrainingWishes {
    std::vector<int> asked; // serial ids: a sword asks by itself only until it is answered

    RECORD(TrainingWishes, asked)
};

ControllerHome::REvolution journeyRecord(Player& ioPlayer)
{
    ControllerHome::REvolution record;
    // Without a journey, back stays empty, which is how a reply says that nobody is away.
    if (const Job* const journey = FindJob(ioPlayer, JobKind::Training))
        record.back.emplace() = {journey->swords.at(0), TimeText(journey->finished_at)};
    return record;
}

const SwordMaster& lastFormOf(const Sword& inSword)
{
    // Also finds a form for a sword that already has its last one; depart() therefore compares the
    // ids as well.
    const SwordMaster* const lastForm = FindForm(inSword.sword_id, int(SwordSymbolEnum::Kiwame));
    return lastForm ? *lastForm : throw Refusal("the sword has nothing to learn");
}

void depart(Player& ioPlayer, const Sword& inSword)
{
    // All checks come before the first travel item is taken.
    Require(lastFormOf(inSword).SwordId != inSword.sword_id, "the sword has nothing to learn");
    Require(IsAtHome(ioPlayer, inSword) && !FindJobOf(ioPlayer, JobKind::Duty, inSword.serial_id), "the sword is busy");
    for (const int itemId : TRAVEL_ITEMS)
        PayItem(ioPlayer, itemId);
    StartJob(ioPlayer, {.kind = JobKind::Training, .swords = {inSword.serial_id}}, JOURNEY_TIME);
}

// The player's answer to a sword that asks to leave.
HomeLeaveApi leave(Call& ioCall)
{
    Player& player = ioCall.player;
    const Sword& sword = GetSword(player, ioCall.form.Int("serial_id"));
    // Noted for a yes and a no alike, so that the sword doesn't ask by itself again. The player
    // can still send it later, as depart() doesn't look at this list.
    AddOnce(player.Get<TrainingWishes>().asked, sword.serial_id);
    if (ioCall.form.Flag("is_leave"))
        depart(player, sword);

    HomeLeaveApi reply {.sword = RSword(SwordRecord(player, sword)), .item = ItemRecords(player, TRAVEL_ITEMS)};
    reply.evolution = journeyRecord(player);
    return reply;
}

Job& journeyOf(Call& ioCall)
{
    // Gives the job itself and not a copy, because readLetter() writes into its targets.
    Job* const journey = FindJobOf(ioCall.player, JobKind::Training, ioCall.form.Int("serial_id"));
    return journey ? *journey : throw Refusal("the sword is on no journey");
}

// A request without item_id counts as 0 and so as no recall.
bool isRecalled(Call& ioCall) { return ioCall.form.IntOr("item_id", 0) == RECALL_ITEM; }

HomeCheckBackApi checkBack(Call& ioCall)
{
    Player& player = ioCall.player;
    const Job& journey = journeyOf(ioCall);
    const Sword& sword = GetSword(player, journey.swords.front());
    // Only looks whether a recall item is there; back() is what spends it.
    const bool isBack = IsOver(player, journey) || (isRecalled(ioCall) && CountItem(player, RECALL_ITEM) > 0);
    return {isBack, sword.sword_id, lastFormOf(sword).SwordId};
}

HomeBackApi back(Call& ioCall)
{
    Player& player = ioCall.player;
    // A copy, since the job is ended below while its sword's id is still needed.
    const Job journey = journeyOf(ioCall);
    // Once the time is up the return is free, even if the request names the recall item.
    if (!IsOver(player, journey)) {
        Require(isRecalled(ioCall), "the journey isn't over");
        PayItem(player, RECALL_ITEM);
    }
    EndJobNow(player, JobKind::Training);
    Sword& sword = GetSword(player, journey.swords.front());
    // Kept before ChangeForm(), because the reply names the old form while the voice belongs to
    // the new one.
    const int oldSwordId = sword.sword_id;
    ChangeForm(player, sword, lastFormOf(sword).SwordId);
    Heal(player, sword);
    HearVoice(player, HOME_FROM_TRAINING, sword.sword_id);
    return {SwordRecord(player, sword), journeyRecord(player), ItemRecords(player, {RECALL_ITEM}), oldSwordId};
}

// A letter read twice must count once, as dueLetter() takes the next number from how many were
// read.
void readLetter(Call& ioCall) { AddOnce(journeyOf(ioCall).targets, ioCall.form.Int("letter_id", 1, LETTERS)); }

Maybe<HomeStartUpApi::REvolution::RLetter> dueLetter(Player& ioPlayer, const Job& inJourney)
{
    const int next = int(inJourney.targets.size()) + 1;
    // The end less the journey's length is the departure. With one letter read, next is 2, and it
    // is due two days after leaving, that is two days before the end. With all three read, next is
    // 4 and nothing more comes.
    if (next > LETTERS || ioPlayer.Now() < inJourney.finished_at - JOURNEY_TIME + next * DAY)
        return {};
    const Sword& writer = GetSword(ioPlayer, inJourney.swords.at(0));
    return HomeStartUpApi::REvolution::RLetter {writer.serial_id, FindForm(writer.sword_id, 0)->SwordId, next};
}

// A sword asks only when the player could say yes.
Maybe<HomeStartUpApi::REvolution::RLeave> wishToLeave(Player& ioPlayer)
{
    if (std::ranges::any_of(TRAVEL_ITEMS, [&](int itemId) { return CountItem(ioPlayer, itemId) == 0; }))
        return {};
    const std::vector<int>& asked = ioPlayer.Get<TrainingWishes>().asked;
    const int secretary = ioPlayer.Get<Profile>().secretary;
    // The first sword that fits asks, one at a time. The secretary is passed over, as are those
    // already answered.
    for (const auto& [serialId, sword] : ioPlayer.Get<Army>().swords) {
        if (serialId != secretary && !Contains(asked, serialId) && IsReadyForTraining(ioPlayer, sword))
            return HomeStartUpApi::REvolution::RLeave {serialId, sword.sword_id};
    }
    return {};
}

void addJourney(Call& ioCall, HomeStartUpApi& ioReply)
{
    Player& player = ioCall.player;
    // The journey itself is reported even to a quiet player; only letters and wishes are held
    // back. The two exclude each other, since a sword asks only while no other is travelling.
    ioReply.evolution.emplace().back = journeyRecord(player).back;
    if (IsQuiet(player))
        return;
    if (const Job* const journey = FindJob(player, JobKind::Training))
        ioReply.evolution->letter = dueLetter(player, *journey);
    else
        ioReply.evolution->leave = wishToLeave(player);
}

// When somebody asks for the first time, the fox explains the journey, unless another guide comes before.
void explainJourney(Call& ioCall, HomeIndexApi& ioReply)
{
    Player& player = ioCall.player;
    // The wish is only tested here, not passed on; the sword itself asks through addJourney().
    if (!ioReply.guide && !IsQuiet(player) && !FindJob(player, JobKind::Training) && wishToLeave(player))
        ioReply.guide = OfferGuide(player, GuideNo::TRAINING);
}

const ReplyAddition AT_LOGIN {addJourney};
// Ranked last, because only after the other additions is it certain that no guide was set.
const ReplyAddition AT_HOME {explainJourney, ReplyAddition::Rank::Last};
const Route ROUTES[] {
    {"/home/checkback", checkBack},
    {"/home/back", back},
    {"/home/readletter", readLetter},
    {"/home/leave", leave},
};

}

}
