/*
 * Turns the reply of the mission board into tasks and events, and answers queries on them. The
 * constructor joins each available row with its reward, its condition and the player's state,
 * drops what doesn't belong on the board, and records the event of each task it keeps. The queries
 * filter and sort m_tasks anew on each call, so a status changed by ChangeTaskDataStatus moves a
 * task in the next list without further steps.
 */
#include "Scripts/Scenes/Mission/MissionData.h"

#include "Engine/Core/Ranges.h"
#include "Scripts/MasterData/MasterTable/Missions/MissionConditionMasterTable.h"
#include "Scripts/MasterData/MasterTable/Missions/MissionEventTabMasterTable.h"
#include "Scripts/MasterData/MasterTable/Missions/MissionRewardMasterTable.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/PlayerData.h"

namespace Morvek {

namespace {

using enum MissionStatus;

// The server's list, even an empty one, replaces the row's items; its resources stay.
std::vector<RewardData> createMissionRewardInfoList(const MissionRewardMaster& inRow,
                                                    const std::vector<RItemAmount>* inOverwrite)
{
    std::vector<RewardData> rewards;
    // Pairs of item id and amount; their order here is the order of the rewards. Amounts of zero
    // are skipped: 0 charcoal and 50 steel give one reward, with id 3.
    for (const auto& [id, count] :
         {std::pair(2, inRow.Charcoal), {3, inRow.Steel}, {4, inRow.Coolant}, {5, inRow.File}, {1, inRow.Bill}}) {
        if (count > 0)
            rewards.emplace_back(id, ItemType::RESOURCE, count);
    }
    const auto addAll = [&rewards](const auto& items) {
        for (const auto& item : items)
            rewards.emplace_back(item.item_id, item.item_type, item.item_num);
    };
    if (inOverwrite)
        addAll(*inOverwrite);
    else
        addAll(inRow.GetItemDataList());
    return rewards;
}

// Reward and condition rows are both required, and the lack of one ends the building of the whole
// board. The player's state is optional: a mission missing from the reply counts as ordered, with
// progress 0.
MissionTaskData createTask(const MissionMaster& inRow, const MissionIndexApi& inReply)
{
    const MissionRewardMaster* const reward = MissionRewardMasterTable::GetData(inRow.MissionId);
    const MissionConditionMaster* const condition = MissionConditionMasterTable::GetData(inRow.MissionId);
    if (!reward || !condition)
        throw Cancelled(); // the error popup shows, and leads out
    const MissionIndexApi::RMission* const state = inReply.mission.Find(inRow.MissionId);
    return {.MissionId = inRow.MissionId,
            .Category = MissionCategory(inRow.Category),
            .Type = inRow.Type,
            .OrderNum = inRow.OrderNum,
            .Name = std::string(inRow.Name),
            .Description = std::string(inRow.Description),
            .IsVisibleAlways = inRow.VisibleFlag == 1,
            .EventId = inRow.EventId,
            .StartAt = ReadDateTime(inRow.StartAt),
            .EndAt = ReadDateTime(inRow.EndAt),
            .RewardDataList =
                createMissionRewardInfoList(*reward, inReply.overwrite_mission_reward.Find(inRow.MissionId)),
            .MaxProgress = condition->Value,
            .Progress = state ? state->value : 0,
            .Status = state ? state->status : Order};
}

// Two tests must pass. A mission that isn't always visible must be achieved or claimed. Then the
// time must lie within its period, both ends included, except that a claimed main mission stays
// after its period too. An achieved main mission past its end is therefore left out, a claimed one
// isn't.
bool isOnBoard(const MissionTaskData& inTask, DateTime inNow)
{
    const bool isClaimed = inTask.Status == RewardReceived || inTask.Status == AchievedRewardReceiveLater;
    if (!inTask.IsVisibleAlways && !isClaimed && inTask.Status != Achieved)
        return false;
    return (inTask.Category == MissionCategory::Main && isClaimed)
        || (inTask.StartAt <= inNow && inNow <= inTask.EndAt);
}

MissionEventData createEvent(int inEventId, const MissionIndexApi& inReply)
{
    const auto event = Find(inReply.event, inEventId, &MissionIndexApi::REvent::event_id);
    // Id 0, or an event the reply doesn't hold, gets an entry with no name and no expiration, so
    // that a lookup by the task's event id still finds one.
    if (inEventId == 0 || !event)
        return {.EventId = inEventId};
    const auto* const tab = MissionEventTabMasterTable::Find({{&MissionEventTabMaster::EventType, event->event_type}});
    return {inEventId, tab ? std::string(tab->Name) : "", ReadDateTime(event->period_at)};
}

// Lower comes first. An ordered task with progress 3 gets 1, and one with progress 0 gets 2.
int checkComparePriority(const MissionTaskData& inTask)
{
    switch (inTask.Status) {
    case Achieved:
        return 0;
    case Order:
        return inTask.Progress > 0 ? 1 : 2;
    case RewardReceived:
    case AchievedRewardReceiveLater:
        return 3;
    }
    return 4;
}

}

MissionData::MissionData(const MissionIndexApi& inReply)
{
    std::vector<int> eventIds;
    std::ranges::transform(inReply.event, std::back_inserter(eventIds), &MissionIndexApi::REvent::event_id);
    for (const MissionMaster* const row : MissionMasterTable::GetAvailableData(eventIds)) {
        if (Contains(inReply.ignore_mission_ids, row->MissionId))
            continue;
        MissionTaskData task = createTask(*row, inReply);
        // Judged by the server's time, once, when the data is built; a task whose period ends
        // later stays until the next build.
        if (!isOnBoard(task, PlayerData::Current().ServerTime))
            continue;
        // Made for the first kept task of an event, so each event id found in m_tasks has its
        // entry, which GetEventData needs, as it throws for an unknown id.
        if (!m_events.contains(task.EventId))
            m_events[task.EventId] = createEvent(task.EventId, inReply);
        m_tasks.push_back(std::move(task));
    }
}

// The pointers lead into m_tasks and are void once this object is replaced or destroyed; don't
// keep them across a reload.
std::vector<const MissionTaskData*> MissionData::GetTaskDataList(MissionCategory inCategory, int inEventId) const
{
    std::vector<const MissionTaskData*> tasks;
    for (const MissionTaskData& task : m_tasks) {
        if (task.Category == inCategory && (inEventId == ALL_EVENTS || task.EventId == inEventId))
            tasks.push_back(&task);
    }
    // Status rank goes before OrderNum: an achieved task with number 9 is (0, 9) and precedes one
    // under way with number 1, which is (1, 1). Equal pairs keep the order of the table.
    std::ranges::stable_sort(
        tasks, {}, [](const MissionTaskData* task) { return std::pair(checkComparePriority(*task), task->OrderNum); });
    return tasks;
}

int MissionData::GetTaskCount(MissionCategory inCategory, MissionStatus inStatus, int inEventId) const
{
    return int(std::ranges::count(GetTaskDataList(inCategory, inEventId), inStatus, &MissionTaskData::Status));
}

int MissionData::GetTotalTaskCount(MissionStatus inStatus) const
{
    return int(std::ranges::count(m_tasks, inStatus, &MissionTaskData::Status));
}

std::vector<int> MissionData::GetTaskEventIdList(MissionCategory inCategory) const
{
    std::vector<int> ids;
    for (const MissionTaskData& task : m_tasks) {
        if (task.Category == inCategory && !Contains(ids, task.EventId))
            ids.push_back(task.EventId);
    }
    // An empty expiration compares less than any date, so ids without one come first, in the order
    // in which their tasks were met.
    std::ranges::stable_sort(ids, {}, [this](int id) { return GetEventData(id).ReceiveExpiration; });
    return ids;
}

void MissionData::ChangeTaskDataStatus(std::span<const AbstractMissionRewardApi::RFinishMissionIds> inFinished)
{
    for (const auto& finished : inFinished) {
        // Ids that aren't on the board are skipped. Only the status changes; progress stays as it
        // was loaded.
        if (const auto task = Find(m_tasks, finished.mission_id, &MissionTaskData::MissionId))
            task->Status = finished.status;
    }
}

}
