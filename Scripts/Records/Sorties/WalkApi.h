/*
 * Holds the replies of the walk mode, from the start page through pins, sparrows and missions to
 * the maintenance check. The ControllerWalk structs serve only as scopes for small records, which
 * the replies further down put together; a pin, reward, title or sparrow therefore has one shape
 * wherever it appears. Replies that share a whole body derive from an abstract struct and add at
 * most a result. Scalars have defaults, and parts that can be missing are Maybe, so a reader tests
 * those before use.
 */
#pragma once

#include "Scripts/Base/IItem.h"
#include "Scripts/Player/WalkConstants.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Rows/RVoice.h"

namespace Morvek {

// The order fixes the numbers: FailedDateChange is 0, Success 1, FailedDistance 2 and
// IncorrectLocation 3. Success is not 0, so neither a truth test nor a comparison with zero tells
// whether the pin was placed. Inserting a value in the middle would shift the ones after it.
enum class PinResult { FailedDateChange, Success, FailedDistance, IncorrectLocation };

// As in PinResult, 0 is the failure and 1 the success, so a record that was never filled in does
// not pass for a success.
enum class RehatchableResult { FailedDateChange, Success };

struct ControllerWalkItem {
    // Offers type and id through IItem so that shared item code can use it. The number is not part
    // of the two overrides and has to be read from num.
    struct RItem : IItem {
        int item_type = 0;
        int item_id = 0;
        int num = 0;

        int ItemType() const override { return item_type; }
        int ItemId() const override { return item_id; }

        RECORD(RItem, item_type, item_id, num)
    };
};

struct ControllerWalkPin {
    struct RLocation {
        int pin_no = 0;
        int sword_id = 0;
        double lat = 0;
        double lng = 0;
        int walk_point = 0;
        int secretary_point = 0;
        int pin_id = 0;
        int distance = 0;
        int sparrow_id = 0; // 0: placed by the player

        // Compares with the named constant, so the meaning of "no sparrow" stays in WalkConstants.
        // Use this instead of testing sparrow_id directly.
        bool IsSparrowUsed() const { return sparrow_id != WalkConstants::INVALID_SPARROW_ID; }

        RECORD(RLocation, pin_no, sword_id, lat, lng, walk_point, secretary_point, pin_id, distance, sparrow_id)
    };

    struct RPin {
        int rest_pin_action_count = 0;
        int rest_free_pin_action_count = 0;
        // Single and optional, whereas location below is a list; it belongs to the pin record as a
        // whole and not to one of the places.
        Maybe<ControllerWalkItem::RItem> item;
        std::vector<RLocation> location; // the last entry is the newest

        // With three places size() - 1 is 2 and the third is returned. With none, the unsigned
        // subtraction wraps round to the largest index, which at() rejects with std::out_of_range;
        // operator[] would read outside the vector instead. The reference points into location, so
        // adding or removing places can leave it dangling.
        const RLocation& Newest() const { return location.at(location.size() - 1); } // throws without a pin

        RECORD(RPin, rest_pin_action_count, rest_free_pin_action_count, item, location)
    };
};

struct ControllerWalkPlayer {
    struct RPlayer {
        int user_exp = 0;
        bool is_level_up = false;
        int level_up_money = 0;
        int level = 0;
        int exp = 0;

        RECORD(RPlayer, user_exp, is_level_up, level_up_money, level, exp)
    };
};

struct ControllerWalkReward {
    // Much like ControllerWalkItem::RItem, but the number is called item_num here and num there.
    // Through IItem both look the same as far as type and id go.
    struct RReward : IItem {
        int item_type = 0; // 1: a consumable
        int item_id = 0;
        int item_num = 0;

        int ItemType() const override { return item_type; }
        int ItemId() const override { return item_id; }

        RECORD(RReward, item_type, item_id, item_num)
    };
};

struct ControllerWalkSparrow {
    struct RSparrow {
        int sparrow_id = 0;
        // The braces give the enum the value 0 until a reply fills it in.
        WalkConstants::SparrowStatus sparrow_status {};
        bool is_item_carryover = false;
        Maybe<ControllerWalkItem::RItem> item; // absent: it keeps the one it had

        RECORD(RSparrow, sparrow_id, sparrow_status, is_item_carryover, item)
    };
};

struct ControllerWalkTitle {
    struct RTitle {
        int title_id = 0;
        std::string created_at;

        RECORD(RTitle, title_id, created_at)
    };

    // Names a title together with the value its condition asks for. RTitleList holds it as a
    // Maybe, so the list can also stand without a next title.
    struct RNext {
        int title_id = 0;
        int condition_value = 0;

        RECORD(RNext, title_id, condition_value)
    };

    struct RTitleList {
        std::vector<RTitle> title_list;
        Maybe<RNext> next;

        RECORD(RTitleList, title_list, next)
    };
};

// Only gives RVoice a name in the same style as the other walk records. The Morvek:: in front
// makes clear that the outer type is meant and not the alias itself.
struct ControllerWalkVoice {
    using RVoice = Morvek::RVoice;
};

struct ControllerWalkWeekly {
    // The numbers run from None as 0 to Received as 3. WalkMissionApi::MissionChallengeStatus has
    // the same names in the same order but is a type of its own, so the two do not compare without
    // a cast.
    enum class WeeklyStepStatus {
        None,
        Progress,
        Achievement, // reached by this reply: its reward is added
        Received,
    };

    struct RWeekly {
        int step = 0;
        WeeklyStepStatus status {};
        Maybe<ControllerWalkReward::RReward> reward;

        RECORD(RWeekly, step, status, reward)
    };
};

struct ControllerWalkLookBack {
    // Has only the places, without the remaining counts and the item of ControllerWalkPin::RPin,
    // and no Newest() either.
    struct RPin {
        std::vector<ControllerWalkPin::RLocation> location;

        RECORD(RPin, location)
    };

    struct RLookBack {
        std::string look_back_at;
        int total_walk_point = 0;
        Maybe<RPin> pin;
        Maybe<ControllerWalkPlayer::RPlayer> player;
        Maybe<ControllerWalkVoice::RVoice> voice;

        RECORD(RLookBack, look_back_at, total_walk_point, pin, player, voice)
    };
};

// /walk
struct WalkIndexApi {
    struct RSecretary {
        int serial_id = 0;
        int sword_id = 0;
        int symbol = 0;
        int level = 0;
        int falro_level = 0;
        std::string first_walk_at;
        int total_pin_action_count = 0;

        RECORD(RSecretary, serial_id, sword_id, symbol, level, falro_level, first_walk_at, total_pin_action_count)
    };

    struct RStyle {
        // Four fixed parts of the day, each with a text of its own; an empty string is what
        // remains when a part was not given.
        std::string morning;
        std::string afternoon;
        std::string evening;
        std::string night;

        RECORD(RStyle, morning, afternoon, evening, night)
    };

    Maybe<RSecretary> secretary;
    Maybe<ControllerWalkPin::RPin> pin;
    Maybe<ControllerWalkLookBack::RLookBack> look_back; // present when due
    bool is_today_first_login = false;
    // The reset flags are separate from each other, so one reply can set several; handle each by
    // itself and not as a chain of alternatives.
    bool is_reset_weekly_mission = false;
    bool is_reset_pin = false;
    bool is_reset_sparrow = false;
    bool is_reset_used_sparrow_count = false;
    Maybe<ControllerWalkSparrow::RSparrow> sparrow;
    std::string mat; // access token of the map tiles
    Maybe<RStyle> style;
    int map_tile_ver = 0;
    std::vector<RGuide> guide;

    RECORD(WalkIndexApi, secretary, pin, look_back, is_today_first_login, is_reset_weekly_mission, is_reset_pin,
           is_reset_sparrow, is_reset_used_sparrow_count, sparrow, mat, style, map_tile_ver, guide)
};

// The common body for placing a pin by hand and with a sparrow. The two replies derived from it
// add nothing, yet remain distinct types, so handling can differ by type while shared code takes
// the base.
struct AbstractWalkPinApi {
    struct RWalkLevelUp {
        bool is_level_up = false;
        int before_walk_level = 0;
        int walk_level = 0;
        std::vector<ControllerWalkReward::RReward> rewards;
        // Inside the walk level part, this refers to the player record, which has its own
        // is_level_up and level. Do not take one level for the other.
        Maybe<ControllerWalkPlayer::RPlayer> player;

        RECORD(RWalkLevelUp, is_level_up, before_walk_level, walk_level, rewards, player)
    };

    // A title with a stamp added. It can be passed where an RTitle is expected, but copying it
    // into one by value drops stamp_id.
    struct RMedal : ControllerWalkTitle::RTitle {
        int stamp_id = 0;

        RECORD_OF(RMedal, ControllerWalkTitle::RTitle, stamp_id)
    };

    // Starts as FailedDateChange, the value 0, so an unfilled reply reads as a failure. Look at it
    // before relying on the parts below.
    PinResult result {};
    Maybe<ControllerWalkPin::RPin> pin;
    Maybe<ControllerWalkVoice::RVoice> voice;
    int walk_point = 0;
    int cumulate_walk_point = 0;
    int cumulate_secretary_point = 0;
    Maybe<RWalkLevelUp> walk_level_up;
    // A list, because one pin can add enough points for more than one weekly step.
    std::vector<ControllerWalkWeekly::RWeekly> weekly_reward;
    std::vector<ControllerWalkTitle::RTitle> badge;
    std::vector<RMedal> medal;
    Maybe<ControllerWalkSparrow::RSparrow> sparrow;
    std::vector<RGuide> guide;

    RECORD(AbstractWalkPinApi, result, pin, voice, walk_point, cumulate_walk_point, cumulate_secretary_point,
           walk_level_up, weekly_reward, badge, medal, sparrow, guide)
};

struct WalkPinApi : AbstractWalkPinApi { };

struct WalkPinSparrowApi : AbstractWalkPinApi { };

// /walk/mission
struct WalkMissionApi {
    enum class MissionChallengeStatus { None, Progress, Achievement, Received };

    struct RUser {
        std::string name;
        int walk_level = 0;
        int cumulate_walk_point = 0;
        int cumulate_secretary_point = 0;
        int pin_action_sword_count = 0;

        RECORD(RUser, name, walk_level, cumulate_walk_point, cumulate_secretary_point, pin_action_sword_count)
    };

    // Carries both the value reached and the maximum, for example 3 of 10, and the status
    // separately. Since the status is given, it need not be worked out from the two numbers.
    struct RChallenge {
        int challenge_mission_id = 0;
        int value = 0;
        int max_value = 0;
        MissionChallengeStatus status {};

        RECORD(RChallenge, challenge_mission_id, value, max_value, status)
    };

    // Hides the name of its base within WalkMissionApi, hence the full
    // ControllerWalkWeekly::RWeekly in the list. The step, status and reward come from there.
    struct RWeekly : ControllerWalkWeekly::RWeekly {
        struct RProgressInfo {
            int walk_point = 0;
            int secretary_point = 0;

            RECORD(RProgressInfo, walk_point, secretary_point)
        };

        int weekly_mission_id = 0;
        Maybe<RProgressInfo> progress_info;

        RECORD_OF(RWeekly, ControllerWalkWeekly::RWeekly, weekly_mission_id, progress_info)
    };

    struct RMission {
        std::vector<RChallenge> challenge;
        std::vector<RWeekly> weekly;

        RECORD(RMission, challenge, weekly)
    };

    Maybe<RUser> user;
    Maybe<RMission> mission;
    // Each key has a whole RTitleList, so the titles gained and the next one are kept apart for
    // each group.
    OrderedMap<int, ControllerWalkTitle::RTitleList> badge;
    std::vector<RGuide> guide;

    RECORD(WalkMissionApi, user, mission, badge, guide)
};

// /walk/secretary
struct WalkSecretaryApi {
    int total_secretary_point = 0;
    Maybe<ControllerWalkTitle::RTitleList> medal;

    RECORD(WalkSecretaryApi, total_secretary_point, medal)
};

struct AbstractWalkHatchApi {
    Maybe<ControllerWalkSparrow::RSparrow> sparrow;
    std::vector<RGuide> guide;

    RECORD(AbstractWalkHatchApi, sparrow, guide)
};

struct WalkHatchApi : AbstractWalkHatchApi { };

// Adds a result to the hatch reply. WalkHatchApi has none, so code working on the common base
// cannot ask whether hatching again succeeded.
struct WalkRehatchableAPI : AbstractWalkHatchApi {
    RehatchableResult result {};

    RECORD_OF(WalkRehatchableAPI, AbstractWalkHatchApi, result)
};

// /walk/checkmaintenance
struct WalkCheckMaintenanceApi {
    // Two independent flags: both may be set, so testing the first must not skip the second.
    bool is_maintenance_walk = false;
    bool is_data_modified = false;

    RECORD(WalkCheckMaintenanceApi, is_maintenance_walk, is_data_modified)
};

// /walk/log
struct WalkLogApi {
    // Has no fields, and RECORD gets only the type name. The type still gives this path a reply of
    // its own.
    RECORD(WalkLogApi)
};

}
