#pragma once

#include "Engine/Data/DateTime.h"
#include "Scripts/Common/RewardReceive/RewardData.h"
#include "Scripts/MasterData/MasterTable/Missions/MissionMasterTable.h"
#include "Scripts/Records/Castle/MissionApi.h"

namespace Morvek {

struct MissionTaskData {
    int MissionId = 0;
    MissionCategory Category {};
    int Type = 0; // what it counts
    int OrderNum = 0;
    std::string Name;
    std::string Description;
    bool IsVisibleAlways = false; // else only once it is achieved
    int EventId = 0;
    DateTime StartAt;
    DateTime EndAt;
    std::vector<RewardData> RewardDataList;
    int MaxProgress = 0;
    int Progress = 0;
    MissionStatus Status = MissionStatus::Order;
};

// An event whose missions are on the board. Those of no event have one too, with the id 0.
struct MissionEventData {
    int EventId = 0;
    std::string ShortName;
    std::optional<DateTime> ReceiveExpiration;
};

// What the mission board shows, from one reply and the tables. Until the next reply only the tasks' states change.
class MissionData {
public:
    static constexpr int ALL_EVENTS = -1;

    MissionData() = default;
    explicit MissionData(const MissionIndexApi& inReply);

    const std::vector<MissionTaskData>& AllTaskData() const { return m_tasks; }
    // Achieved ones first, then those under way, those not begun, and those that are done.
    std::vector<const MissionTaskData*> GetTaskDataList(MissionCategory inCategory, int inEventId) const;
    int GetTaskCount(MissionCategory inCategory, MissionStatus inStatus, int inEventId = ALL_EVENTS) const;
    int GetTotalTaskCount(MissionStatus inStatus) const;

    // The one whose rewards expire first comes first.
    std::vector<int> GetTaskEventIdList(MissionCategory inCategory) const;
    const MissionEventData& GetEventData(int inEventId) const { return m_events.at(inEventId); }

    void ChangeTaskDataStatus(std::span<const AbstractMissionRewardApi::RFinishMissionIds> inFinished);

private:
    std::vector<MissionTaskData> m_tasks; // in the order of the table
    std::map<int, MissionEventData> m_events;
};

}
