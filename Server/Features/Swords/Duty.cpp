/*
 * Runs shifts in which pairs of swords work at three duties. start checks the pairs, pays for
 * fertiliser and puts swords and items into a job; complete ends that job, trains the swords,
 * brings in the harvest and lets one pair report. DutyPlan carries over between requests what the
 * job doesn't hold: the preset, who spoke and how many reports each duty has had. Duties count
 * from 1 and slots from 0, so duty 2 has slots 2 and 3, and the tables here follow that order.
 */
#include "Scripts/MasterData/MasterTable/Castle/DutyTalkMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/VoiceMasterTable.h"
#include "Scripts/Player/Items/ItemData.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Slots/DutyConstants.h"
#include "Scripts/Player/Swords/VoiceCategory.h"
#include "Scripts/Records/Castle/DutyApi.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Records/Castle/OrganizationApi.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Server/Core/Player.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Army.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Equipment.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/Inventory.h"
#include "Server/Rules/Jobs.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Seasons.h"
#include "Server/Rules/Sorties/Sparring.h"
#include "Server/Rules/Swords.h"
#include "Server/Rules/Tallies.h"

namespace LocalServer {

// The shifts with the horses, in the field and at drills.

namespace {

using StatusType = DutyConstants::StatusType;
using RTalk = ControllerDutyTalk::RTalk;

constexpr int FIELD = int(DutyConstants::DutyType::Field);
// The form's fields in slot order. Half the index, rounded down, is the row in GAINS: field_id2
// has index 3 and so belongs to row 1.
constexpr const char* SLOT_NAMES[] {"horse_id1", "horse_id2", "field_id1", "field_id2", "bout_id1", "bout_id2"};
constexpr double GAIN_PERCENT = 60;

// Each multiplies the harvest.
constexpr std::pair<int, int> FERTILISERS[] {{ItemData::ID_COMPOST, 2}, {ItemData::ID_SPECIAL_FERTILIZER, 3}};

// Joins the status number that the reply names to the member of Stats that it stands for, so that
// train can raise, read and report it through one entry.
struct Gain {
    StatusType type;
    int Stats::* value;
};
// One row for each duty, in the order of the slots, with the two values that its work can raise.
constexpr Gain GAINS[3][2] {{{StatusType::Mobility, &Stats::mobile}, {StatusType::Scout, &Stats::scout}},
                            {{StatusType::Leadership, &Stats::def}, {StatusType::Impulse, &Stats::back}},
                            {{StatusType::Survival, &Stats::hp}, {StatusType::Attack, &Stats::atk}}};

struct DutyPlan {
    std::vector<int> swords = std::vector<int>(std::size(SLOT_NAMES)); // as the screen was last left
    int talking_duty = 0;                                              // whose pair spoke at the start, and reports
    // Serial ids as pairOf orders them, so two swords that merely swap places still count as the
    // same pair.
    std::vector<int> last_speakers;
    std::vector<int> reports = std::vector<int>(std::size(GAINS)); // that each duty's pairs have given

    RECORD(DutyPlan, swords, talking_duty, last_speakers, reports)
};

// ---- What a pair says. Those that DutyTalkMaster names have lines of their own. Of any other the game plays the usual
// ones, but every other time each says his second one.

constexpr int CATEGORIES[3][2] {{VoiceCategory::WORK_HORCE_START, VoiceCategory::WORK_HORCE_END},
                                {VoiceCategory::WORK_FIELD_START, VoiceCategory::WORK_FIELD_END},
                                {VoiceCategory::WORK_BOUT_START, VoiceCategory::WORK_BOUT_END}};
constexpr int SECOND = 2, FRIEND = 3, FRIENDS_ANSWER = 4; // types of VoiceMaster

// The pair must be whole, as both places are looked up. Callers pass duties that isPairWhole has
// let through.
std::pair<int, int> formsOfPair(Player& ioPlayer, const std::vector<int>& inSwords, int inDuty)
{
    const size_t first = size_t(inDuty - 1) * 2;
    return {GetSword(ioPlayer, inSwords[first]).sword_id, GetSword(ioPlayer, inSwords[first + 1]).sword_id};
}

bool haveSpecialTalk(int inDuty, std::pair<int, int> inForms)
{
    // Both sides are put in order before comparing, so a row for 3 and 8 also fits a pair standing
    // as 8 and 3.
    return std::ranges::any_of(Tables::Where<DutyTalkMaster>({{&DutyTalkMaster::Type, inDuty}}), [&](const auto* row) {
        return std::minmax(row->LeftSwordId, row->RightSwordId) == std::minmax(inForms.first, inForms.second);
    });
}

// Their serial ids, the smaller first.
std::vector<int> pairOf(const std::vector<int>& inSwords, int inDuty)
{
    // An empty place is 0 and comes to the front, which is why isPairWhole needs to look at the
    // first entry alone.
    const auto [first, second] = std::minmax(inSwords[size_t(inDuty - 1) * 2], inSwords[size_t(inDuty - 1) * 2 + 1]);
    return {first, second};
}

// A sword that breaks in a battle during its shift leaves its place empty.
bool isPairWhole(const std::vector<int>& inSwords, int inDuty) { return pairOf(inSwords, inDuty).front() != 0; }

// Of several pairs, those who spoke last are silent. A pair with something special to say comes first; 0 when no pair
// is whole.
int chooseTalkingDuty(Player& ioPlayer, const std::vector<int>& inSwords)
{
    std::vector<int> duties;
    for (int duty = 1; duty <= int(std::size(GAINS)); ++duty) {
        if (isPairWhole(inSwords, duty))
            duties.push_back(duty);
    }
    if (duties.empty())
        return 0;
    // Narrows the list only if some duty meets the preference. The list therefore never runs
    // empty, and Pick has something to choose from.
    const auto keepOnly = [&duties](const auto& isPreferred) {
        if (std::ranges::any_of(duties, isPreferred))
            std::erase_if(duties, std::not_fn(isPreferred));
    };
    // This comes before the special talk, so a pair with lines of its own still gives way if it
    // spoke last. If 1 and 3 have special lines and 1 spoke last, 2 and 3 remain, and then 3.
    keepOnly([&](int duty) { return pairOf(inSwords, duty) != ioPlayer.Get<DutyPlan>().last_speakers; });
    keepOnly([&](int duty) { return haveSpecialTalk(duty, formsOfPair(ioPlayer, inSwords, duty)); });
    return ioPlayer.Luck().Pick(duties);
}

RTalk talkOf(Player& ioPlayer, const std::vector<int>& inSwords, int inDuty, bool inIsReport)
{
    const std::pair<int, int> forms = formsOfPair(ioPlayer, inSwords, inDuty);
    // The flag serves as an index: false takes the line for the start, true the one for the end.
    const int category = CATEGORIES[inDuty - 1][inIsReport];
    const auto say = [&](int swordId, int type) {
        const VoiceMaster& line = Tables::Get<VoiceMaster>(
            {{&VoiceMaster::SwordId, swordId}, {&VoiceMaster::VoiceCategory, category}, {&VoiceMaster::Type, type}},
            ioPlayer.GetLanguage());
        return RTalk::RSerif {swordId, std::string(line.Message), std::string(line.FileName)};
    };
    RTalk talk {.swords = RTalk::RSword {RTalk::RSword::RLeftOrRight {forms.first, 1},
                                         RTalk::RSword::RLeftOrRight {forms.second, 2}}};
    // If neither case applies, serifs stays empty and the game falls back on the usual lines.
    if (haveSpecialTalk(inDuty, forms))
        talk.serifs = {say(forms.first, FRIEND), say(forms.second, FRIENDS_ANSWER)};
    else if (ioPlayer.Get<DutyPlan>().reports[size_t(inDuty) - 1] % 2 == 1)
        talk.serifs = {say(forms.first, SECOND), say(forms.second, SECOND)};
    return talk;
}

// ---- The screen.

DutyApi index(Call& ioCall)
{
    Player& player = ioCall.player;
    DutyApi reply {.duty = DutyRecord(player),
                   .sword = SwordRecords(player),
                   .equip = EquipRecords(player),
                   .party = PartyRecords(player),
                   .preset = DutySwordsRecord(player.Get<DutyPlan>().swords),
                   .guide = OfferGuide(player, GuideNo::DUTY)};
    // Just the crops that are in season now, each with the player's stock, even if that is 0.
    for (const int crop : CropsInSeason(player.Now())) {
        reply.season_reward_list[FIELD].push_back({ItemType::CONSUMABLES, crop});
        reply.item.Set(crop, {crop, CountItem(player, crop)});
    }
    for (const auto& [itemId, factor] : FERTILISERS)
        reply.item.Set(itemId, {itemId, CountItem(player, itemId)});
    return reply;
}

std::vector<int> readSwords(Call& ioCall)
{
    // swords keeps a 0 for each empty slot, so that the result has one entry per slot name and
    // positions can be relied on.
    std::vector<int> swords, baseIds;
    for (const char* const name : SLOT_NAMES) {
        const int serialId = swords.emplace_back(ioCall.form.Int(name));
        if (serialId != 0)
            Require(AddOnce(baseIds, SwordRow(GetSword(ioCall.player, serialId).sword_id).BaseId),
                    "a sword has two slots");
    }
    return swords;
}

// Half-filled pairs may be stored here. start is where they are refused.
void updatePreset(Call& ioCall) { ioCall.player.Get<DutyPlan>().swords = readSwords(ioCall); }

// ---- A shift.

DutyStartApi start(Call& ioCall)
{
    Player& player = ioCall.player;
    const std::vector<int> swords = readSwords(ioCall), items = ioCall.form.DistinctInts("item_id");
    for (size_t slot = 0; slot < swords.size(); ++slot) {
        // Flipping the lowest bit gives the partner's slot: 0 and 1, 2 and 3, 4 and 5. Both must
        // be filled or both empty.
        Require((swords[slot] == 0) == (swords[slot ^ 1] == 0), "a duty takes two");
        if (swords[slot] == 0)
            continue;
        const Sword& sword = GetSword(player, swords[slot]);
        Require(IsAtHome(player, sword), "the sword is away or in repair");
        UnlockImages(player, sword.sword_id, AlbumImageFlag::Private);
    }
    for (const int itemId : items) {
        Require(Contains(FERTILISERS, itemId, &std::pair<int, int>::first), "that is no fertiliser");
        // One slot is enough to ask about, as the loop above has made sure that its partner is
        // filled too.
        Require(swords[size_t(DutyConstants::SlotType::Field1)] != 0, "nobody works in the field");
        RequireOpen(!CropsOfWorkSince(player, player.Now()).empty(), "nothing grows there now");
        PayItem(player, itemId);
    }

    // The fertilisers travel as the job's targets, where harvest finds them at the end.
    const Job job =
        StartJob(player, {.kind = JobKind::Duty, .swords = swords, .targets = items}, DutyConstants::DUTY_COMPLETE_SEC);
    // Must come before plan is replaced, because the choice looks at who spoke last time.
    const int duty = chooseTalkingDuty(player, swords);
    // Six empty slots pass all the checks on pairs, and are refused here.
    Require(duty != 0, "nobody is on duty");
    DutyPlan& plan = player.Get<DutyPlan>();
    // The reports are carried over. Starting them at 0 again would stop the lines from
    // alternating.
    plan = {swords, duty, pairOf(swords, duty), plan.reports};
    AddTally(player, Tally::Duties);
    return {duty, talkOf(player, swords, duty, false), TimeText(job.finished_at), CostumeRecords(player)};
}

DutyCompleteApi::RParam train(Player& ioPlayer, Sword& ioSword, size_t inSlot)
{
    // Slots 0 and 1 take the first row, 2 and 3 the second, 4 and 5 the third.
    const Gain& gain = ioPlayer.Luck().Pick(GAINS[inSlot / 2]);
    Stats attempt;
    attempt.*gain.value = ioPlayer.Luck().Percent(GAIN_PERCENT) ? 1 : 0;
    // What Enhance returns counts, not the attempt: a value at its limit takes nothing even when
    // luck was good.
    const int gained = Enhance(ioSword, attempt).*gain.value;
    // The last field tells that this value has no more room, measured after the gain.
    return {int(gain.type), gained, RoomToEnhance(ioSword).*gain.value <= 0};
}

std::vector<RItemAmount> harvest(Player& ioPlayer, const Job& inJob)
{
    // The factors multiply: with both fertilisers the harvest is six times as large, so a draw of
    // 5 brings 30. Each crop has its own draw.
    int times = 1;
    for (const auto& [itemId, factor] : FERTILISERS)
        times *= Contains(inJob.targets, itemId) ? factor : 1;
    std::vector<RItemAmount> crops;
    for (const int crop : CropsOfWorkSince(ioPlayer, inJob.started_at))
        crops.push_back({ItemType::CONSUMABLES, crop, times * ioPlayer.Luck().Between(4, 8)});
    GrantAll(ioPlayer, crops);
    return crops;
}

DutyCompleteApi complete(Call& ioCall)
{
    Player& player = ioCall.player;
    const Job job = FinishJob(player, JobKind::Duty);
    std::vector<int> swords = job.swords;
    // Guarantees an entry for each slot, as the pairs are read by position. Any that are missing
    // become 0.
    swords.resize(std::size(SLOT_NAMES));
    const int planned = player.Get<DutyPlan>().talking_duty;
    // The pair that spoke at the start reports if both are still there. Otherwise another whole
    // pair is chosen, or 0 if there is none.
    const int duty = planned != 0 && isPairWhole(swords, planned) ? planned : chooseTalkingDuty(player, swords);

    DutyCompleteApi reply {DutySwordsRecord(swords), duty};
    // A sword whose partner has gone is still trained.
    for (size_t slot = 0; slot < swords.size(); ++slot) {
        if (swords[slot] != 0)
            reply.param.Set(swords[slot], train(player, GetSword(player, swords[slot]), slot));
    }
    // One worker left in the field is enough to bring in the harvest.
    if (reply.field_id1 != 0 || reply.field_id2 != 0)
        reply.reward.Set(FIELD, harvest(player, job));
    if (duty != 0) { // without its swords the game plays no report
        reply.talk = talkOf(player, swords, duty, true);
        ++player.Get<DutyPlan>().reports[size_t(duty) - 1];
        reply.sword = SwordRecords(player, swords);
    }
    reply.preset = DutySwordsRecord(swords);
    return reply;
}

// Between shifts, home names those who are chosen for the next.
void addPlan(Call& ioCall, HomeIndexApi& ioReply)
{
    // A duty that is already in the reply is left as it is.
    if (ioReply.situation->duty)
        return;
    std::vector<int> ids;
    for (const int serialId : ioCall.player.Get<DutyPlan>().swords) {
        const Sword* const sword = ioCall.player.Get<Army>().swords.Find(serialId); // none if he has gone since
        ids.push_back(sword ? sword->sword_id : 0);
    }
    // at() needs six entries. DutyPlan starts with six zeros, and readSwords gives one for each
    // slot name.
    ioReply.situation->duty.emplace() = {ids.at(0), ids.at(1), ids.at(2), ids.at(3), ids.at(4), ids.at(5)};
}

const ReplyAddition AT_HOME {addPlan};
const Route ROUTES[] {
    {"/duty/index", index},
    {"/duty/preset_update", updatePreset},
    {"/duty/start", start},
    {"/duty/complete", complete},
};

}

}
