/*
 * Shows the mission board, pays out achieved missions and adds their number to the replies of
 * other pages. openMissions picks the rows that apply now, stateOf compares progressOf with
 * goalOf, and achievedMissions keeps what can be claimed. Both claiming handlers narrow that list
 * down and pass it to claim, which books the missions, grants the rewards and looks for newly
 * achieved ones. The only state kept here is MissionClaims, so a change in the player's other
 * records shows on the board at once.
 */
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/MasterData/MasterTable/Missions/MissionConditionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Missions/MissionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Missions/MissionRewardMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Records/Castle/HomeIndexApi.h"
#include "Scripts/Records/Castle/MissionApi.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Records/Sorties/SallyApi.h"
#include "Server/Core/Route.h"
#include "Server/Core/Tables.h"
#include "Server/Rules/Collection.h"
#include "Server/Rules/Guides.h"
#include "Server/Rules/MissionTypes.h"
#include "Server/Rules/Parties.h"
#include "Server/Rules/Profile.h"
#include "Server/Rules/Rewards.h"
#include "Server/Rules/Sorties/Eras.h"
#include "Server/Rules/Sorties/Events.h"
#include "Server/Rules/Visits.h"

// The mission board. How far a mission has come is worked out from what the player has done; only claims are kept.
namespace LocalServer {

namespace {

// One time per mission is enough: isClaimed compares it with the present day or month, so nothing
// has to be reset when a new one begins.
struct MissionClaims {
    OrderedMap<int, Seconds> claimed_at; // by mission, the last time

    RECORD(MissionClaims, claimed_at)
};

using Missions = std::vector<const MissionMaster*>;
using Reply = AbstractMissionRewardApi;

// Decides both how far back a tally counts and how long a claim holds. A category without a case
// counts forever and pays once.
Period periodOf(const MissionMaster& inMission)
{
    switch (MissionCategory(inMission.Category)) {
    case MissionCategory::Daily:
        return Period::Today;
    case MissionCategory::Monthly:
    case MissionCategory::Event: // each runs once a month, and pays each time
        return Period::ThisMonth;
    default:
        return Period::Ever;
    }
}

bool isClaimed(const Player& inPlayer, const MissionMaster& inMission)
{
    const Seconds* const last = inPlayer.Get<MissionClaims>().claimed_at.Find(inMission.MissionId);
    // Returned as a bool: false if the mission was never claimed, true if it was and can't come
    // back.
    if (!last || periodOf(inMission) == Period::Ever)
        return last;
    return periodOf(inMission) == Period::Today ? DayOf(*last) == DayOf(inPlayer.Now())
                                                : MonthOf(*last) == MonthOf(inPlayer.Now());
}

// The pointers lead to the rows of the master table itself, so they are cheap to pass on and
// mustn't outlive it. Without an event eventId is 0, and only missions that belong to none remain.
Missions openMissions(const Player& inPlayer)
{
    const int eventId = EventWithTab(inPlayer).event_id;
    Missions open;
    for (const MissionMaster& mission : Tables::All<MissionMaster>()) {
        if (IsBetween(inPlayer.Now(), mission.StartAt, mission.EndAt)
            && (mission.EventId == 0 || mission.EventId == eventId))
            open.push_back(&mission);
    }
    return open;
}

int goalOf(const MissionMaster& inMission)
{
    return Tables::Get<MissionConditionMaster>({{&MissionConditionMaster::MissionId, inMission.MissionId}}).Value;
}

// The cases read the player's present state, so their result can also fall, as when a party loses
// a member. The default counts a tally over the mission's period.
int progressOf(Player& ioPlayer, const MissionMaster& inMission)
{
    switch (inMission.Type) {
    case SWORDS_IN_PARTY: {
        // The fullest party counts, not the sum: parties of 2, 6 and 4 give 6.
        size_t most = 0;
        for (int partyNo = 1; partyNo <= ioPlayer.Get<Profile>().max_party; ++partyNo)
            most = std::max(most, MembersOf(ioPlayer, partyNo).size());
        return int(most);
    }
    case MAPS_CLEARED:
        return int(ioPlayer.Get<Progress>().cleared_maps.size());
    case PARALLEL_MAPS_CLEARED:
        return int(ioPlayer.Get<Eras>().cleared_parallel_maps.size());
    case PLAYER_LEVEL:
        return ioPlayer.Get<Profile>().level;
    case DAILIES_DONE:
        // Missions of this same type are left out, or the function would call itself without end.
        // Progress is asked rather than stateOf, so dailies whose reward has been claimed still
        // count as done.
        return int(std::ranges::count_if(openMissions(ioPlayer), [&](const MissionMaster* other) {
            return other->Type != DAILIES_DONE && periodOf(*other) == Period::Today
                && progressOf(ioPlayer, *other) >= goalOf(*other);
        }));
    case SWORDS_MET:
        return CountWarriorsMet(ioPlayer);
    default:
        // A type that has no case above needs an entry with a tally in MISSION_TYPES.
        return TallyOf(ioPlayer, MISSION_TYPES.at(inMission.Type).value(), periodOf(inMission));
    }
}

MissionIndexApi::RMission stateOf(Player& ioPlayer, const MissionMaster& inMission)
{
    const int goal = goalOf(inMission);
    // Claims come first, or a paid mission would look achieved and pay again. It is shown with its
    // full goal, even if the player's progress has fallen since.
    if (isClaimed(ioPlayer, inMission))
        return {inMission.MissionId, goal, MissionStatus::RewardReceived};
    // The cap makes the comparison with == below sufficient: 8 of 5 becomes 5 and counts as
    // achieved, while 3 of 5 stays open.
    const int progress = std::min(progressOf(ioPlayer, inMission), goal);
    return {inMission.MissionId, progress, progress == goal ? MissionStatus::Achieved : MissionStatus::Order};
}

Missions achievedMissions(Player& ioPlayer)
{
    Missions missions = openMissions(ioPlayer);
    std::erase_if(missions, [&](const MissionMaster* mission) {
        return stateOf(ioPlayer, *mission).status != MissionStatus::Achieved;
    });
    return missions;
}

std::vector<RItemAmount> rewardsOf(const MissionMaster& inMission)
{
    const auto& row = Tables::Get<MissionRewardMaster>({{&MissionRewardMaster::MissionId, inMission.MissionId}});
    std::vector<RItemAmount> rewards;
    // The numbers are the resources' item ids. The first pair is spelled out because it gives the
    // list its type; the others follow it.
    for (const auto& [id, count] :
         {std::pair(2, row.Charcoal), {3, row.Steel}, {4, row.Coolant}, {5, row.File}, {1, row.Bill}}) {
        if (count > 0)
            rewards.push_back({ItemType::RESOURCE, id, count});
    }
    std::ranges::copy(ReadRewards(row.Item), std::back_inserter(rewards));
    return rewards;
}

// Equal rewards of several missions are shown as one; swords each come by themselves.
void give(Player& ioPlayer, const RItemAmount& inReward, Reply& ioReply)
{
    const Granted granted = Grant(ioPlayer, inReward);
    // Once set, the flag stays set for the whole claim, even if later rewards find room.
    ioReply.is_reserve |= granted.is_in_gift_box;
    const auto [type, id, count] = inReward;
    for (const NewSword& sword : granted.swords) {
        if (sword.serial_id != 0)
            sword.Describe(ioReply.item.emplace_back(
                Reply::RItem {.item_type = type, .item_id = id, .item_num = 1, .is_rare = true}));
    }
    if (type == ItemType::SWORD)
        return;
    // 300 of a resource from one mission and 200 of it from another become a single entry of 500.
    auto item = std::ranges::find_if(
        ioReply.item, [&](const Reply::RItem& other) { return other.item_type == type && other.item_id == id; });
    if (item == ioReply.item.end())
        item = ioReply.item.insert(item, {.item_type = type, .item_id = id, .is_rare = type == ItemType::ADD_PARTY});
    item->item_num += count;
    // Counted after Grant, so the total includes this reward, and a later equal reward replaces it
    // with the newer total.
    item->total_num = type == ItemType::CONSUMABLES ? CountItem(ioPlayer, id) : 0;
}

// With nothing to claim, the board that asks is out of date.
Reply claim(Player& ioPlayer, const Missions& inMissions)
{
    Reply reply {.reward_status =
                     inMissions.empty() ? MissionRewardStatus::ListUpdated : MissionRewardStatus::Succeeded};
    for (const MissionMaster* const mission : inMissions) {
        // Booked before achievedMissions is asked again below; otherwise the same missions would
        // be listed there as still to be claimed. The function itself doesn't check that they are
        // achieved, so callers must pass only such missions.
        ioPlayer.Get<MissionClaims>().claimed_at[mission->MissionId] = ioPlayer.Now();
        reply.finish_mission_ids.push_back({mission->MissionId, MissionStatus::RewardReceived});
        for (const RItemAmount& reward : rewardsOf(*mission))
            give(ioPlayer, reward, reply);
    }
    // Their rewards may have achieved others.
    const Missions achieved = achievedMissions(ioPlayer);
    for (const MissionMaster* const mission : achieved)
        reply.finish_mission_ids.push_back({mission->MissionId, MissionStatus::Achieved});
    // Read after all rewards have been granted, as is max_party, since a reward can be a further
    // party.
    reply.resource = ResourceRecord(ioPlayer);
    reply.max_party = ioPlayer.Get<Profile>().max_party;
    reply.badge_count = Reply::RBadgeCount {int(achieved.size()), CountGifts(ioPlayer)};
    return reply;
}

MissionIndexApi index(Call& ioCall)
{
    Player& player = ioCall.player;
    MissionIndexApi reply;
    for (const MissionMaster* const mission : openMissions(player))
        reply.mission[mission->MissionId] = stateOf(player, *mission);
    if (const RunningEvent event = EventWithTab(player); event.event_id != 0) {
        const int type = Tables::Get<EventMaster>({{&EventMaster::EventId, event.event_id}}).Type;
        reply.event.push_back({event.event_id, type, TimeText(event.ends_at)});
    }
    reply.guide = OfferGuide(player, GuideNo::MISSION, {"mission_1"});
    return reply;
}

Reply reward(Call& ioCall)
{
    Missions missions = achievedMissions(ioCall.player);
    const int missionId = ioCall.form.Int("mission_id");
    // An id that is unknown, unfinished or already claimed leaves the list empty, and claim
    // answers ListUpdated without paying.
    std::erase_if(missions, [missionId](const MissionMaster* mission) { return mission->MissionId != missionId; });
    return claim(ioCall.player, missions);
}

Reply rewards(Call& ioCall)
{
    Missions missions = achievedMissions(ioCall.player);
    const int category = ioCall.form.Int("category");
    std::erase_if(missions, [category](const MissionMaster* mission) { return mission->Category != category; });
    // All or nothing: if the board asks for 3 but only 2 are achieved now, for instance because a
    // new day has begun, none is paid and the game is told that its list is out of date.
    return claim(ioCall.player, int(missions.size()) == ioCall.form.Int("count") ? missions : Missions());
}

void addBadge(Call& ioCall, HomeIndexApi& ioReply)
{
    // badge_count must have been filled before this runs, as only one field of it is written here.
    ioReply.badge_count->mission_achieved = int(achievedMissions(ioCall.player).size());
}

// A mission of the parallel past is not left on the board: home hands out its sword, once its story has been told.
void addParallelReward(Call& ioCall, HomeIndexApi& ioReply)
{
    if (IsQuiet(ioCall.player))
        return;
    for (const MissionMaster* const mission : achievedMissions(ioCall.player)) {
        // Should several be achieved, each replaces the one before, and the last in the table's
        // order remains.
        if (mission->Type == PARALLEL_MAPS_CLEARED)
            ioReply.parallel_past.emplace() = {mission->MissionId, IsParallelPastEndingDue(ioCall.player)};
    }
}

void addCount(Call& ioCall, SallyApi& ioReply) { ioReply.mission = int(achievedMissions(ioCall.player).size()); }

const ReplyAddition BADGE {addBadge};
const ReplyAddition PARALLEL_REWARD {addParallelReward};
const ReplyAddition AT_QUEST_TOP {addCount};
const Route ROUTES[] {
    {"/mission/index", index},
    {"/mission/reward", reward},
    {"/mission/rewards", rewards},
};

}

}
