/*
 * Mission replies list the missions with their states and then report what a claim has granted.
 * Both reward replies share one base, whose finish_mission_ids give missions with a status of the
 * same type as in the index, so a listed mission can be updated from them. The reserved sword has
 * a smaller reply of its own.
 */
#pragma once

#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Records/Rows/RResource.h"

namespace Morvek {

// Numbered in order from 1, so RewardReceived is 3. A name inserted in the middle would shift the
// later ones and change how received numbers are read.
enum class MissionStatus { Order = 1, Achieved, RewardReceived, AchievedRewardReceiveLater };

// ListUpdated is 2 and an unfilled status 0, so test for Succeeded rather than for anything but
// ListUpdated.
enum class MissionRewardStatus { Succeeded = 1, ListUpdated };

// /mission/index
struct MissionIndexApi {
    struct RMission {
        int mission_id = 0;
        int value = 0;
        MissionStatus status {};

        RECORD(RMission, mission_id, value, status)
    };

    struct REvent {
        int event_id = 0;
        int event_type = 0;
        std::string period_at;

        RECORD(REvent, event_id, event_type, period_at)
    };

    using ROverwriteMissionReward = RItemAmount;

    OrderedMap<int, RMission> mission;
    std::vector<REvent> event;
    std::vector<int> ignore_mission_ids; // not shown
    // Looked up before the tables; one key can hold several rewards.
    OrderedMap<int, std::vector<ROverwriteMissionReward>>
        overwrite_mission_reward; // instead of the rewards in the tables
    Maybe<RGuide> guide;

    RECORD(MissionIndexApi, mission, event, ignore_mission_ids, overwrite_mission_reward, guide)
};

struct AbstractMissionRewardApi {
    // Hides the namespace's RItem here and in the derived replies.
    struct RItem {
        int item_type = 0;
        int item_id = 0;
        int item_num = 0;
        // Someone who holds 5 and gains 3 gets item_num 3 and total_num 8; adding item_num to this
        // would count the gain twice.
        int total_num = 0; // held afterwards
        bool is_rare = false;
        bool is_new_sword = false;
        bool is_first_get_sword = false;

        RECORD(RItem, item_type, item_id, item_num, total_num, is_rare, is_new_sword, is_first_get_sword)
    };

    // One mission despite the plural name; the vector below makes the list.
    struct RFinishMissionIds {
        int mission_id = 0;
        MissionStatus status {};

        RECORD(RFinishMissionIds, mission_id, status)
    };

    struct RBadgeCount {
        int mission_achieved = 0;
        int receive_box = 0;

        RECORD(RBadgeCount, mission_achieved, receive_box)
    };

    std::vector<RItem> item;
    Maybe<RResource> resource;
    int max_party = 0;
    std::vector<RFinishMissionIds> finish_mission_ids;
    MissionRewardStatus reward_status {};
    bool is_reserve = false; // the rewards wait in the gift box
    Maybe<RBadgeCount> badge_count;

    RECORD(AbstractMissionRewardApi, item, resource, max_party, finish_mission_ids, reward_status, is_reserve,
           badge_count)
};

// Adds nothing to the base, but stays a type distinct from MissionRewardsApi.
struct MissionRewardApi : AbstractMissionRewardApi { };

struct MissionRewardsApi : AbstractMissionRewardApi { };

// /mission/grant_reserve_reward_sword
struct MissionGrantReserveRewardSwordApi {
    int sword_id = 0;
    int receive = 0;         // gifts that wait
    bool is_reserve = false; // among them the sword
    bool is_new_sword = false;
    bool is_first_get_sword = false;

    RECORD(MissionGrantReserveRewardSwordApi, sword_id, receive, is_reserve, is_new_sword, is_first_get_sword)
};

}
