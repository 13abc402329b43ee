/*
 * Holds the answers of the /conquest calls: the conquest screen itself, start, cancel, complete
 * and skyrocket. ControllerConquest supplies the nested pieces they share, and conquest_summary
 * comes back in every answer with the same type, so one routine can take it over after any call.
 * Numbers and flags start at 0 or false instead of being left indeterminate. RECORD repeats the
 * field names, so a new field has to be added in both places.
 */
#pragma once

#include "Scripts/Records/AbstractSwordStoreApi.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Records/Rows/RParameterUp.h"
#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/Records/Rows/RResource.h"
#include "Scripts/Records/Rows/RSword.h"

namespace Morvek {

struct ControllerConquest {
    struct RSummary {
        // Inside RSummary this struct is what RSeasonReward means.
        // ControllerConquest::RSeasonReward further down is an alias of RItemAmount, an unrelated
        // type, so write the full scope when naming either from outside.
        struct RSeasonReward {
            OrderedMap<int, int> reward;
            int season_id = 0;

            RECORD(RSeasonReward, reward, season_id)
        };

        int party_no = 0;
        int field_id = 0;
        // Optional so that having no id stays distinct from the number 0; test for a value before
        // reading it.
        std::optional<int> push_serial_id;
        Maybe<RSeasonReward> season_reward;
        int created_at = 0;

        RECORD(RSummary, party_no, field_id, push_serial_id, season_reward, created_at)
    };

    struct RConquest {
        int field_id = 0;

        RECORD(RConquest, field_id)
    };

    struct RResult {
        int user_exp = 0;
        int sword_exp = 0;
        bool is_level_up = false;
        int level_up_money = 0;
        int level = 0;
        int exp = 0;
        int sword_bonus_exp = 0; // only for slots with a bonus rate above 1

        RECORD(RResult, user_exp, sword_exp, is_level_up, level_up_money, level, exp, sword_bonus_exp)
    };

    using RReward = RItemAmount;
    using RSeasonReward = RItemAmount;

    // Names an item by type and id for a field, with no amount. The season_reward of a completed
    // conquest is a list of RItemAmount instead, so the two lists can't stand in for each other.
    struct RSeasonRewardList {
        int field_id = 0;
        int item_type = 0;
        int item_id = 0;

        RECORD(RSeasonRewardList, field_id, item_type, item_id)
    };
};

// /conquest
struct ConquestApi : AbstractSwordStoreApi {
    // Carries two flags and no id, whatever the name says; an entry is told apart only by its keys
    // in limited_conquest.
    struct RFieldId {
        bool is_active = false;
        bool is_clear = false;

        RECORD(RFieldId, is_active, is_clear)
    };

    OrderedMap<int, RPreset> preset;
    Maybe<ControllerConquest::RConquest> conquest;
    OrderedMap<int, ControllerConquest::RSummary> conquest_summary;
    Maybe<RResource> resource;
    std::vector<ControllerConquest::RSeasonRewardList> season_reward_list;
    // Two int keys lead to an entry, so a lookup has to cope with a missing outer key before it
    // tries the inner one.
    OrderedMap<int, OrderedMap<int, RFieldId>> limited_conquest;
    Maybe<RGuide> guide;

    RECORD_OF(ConquestApi, AbstractSwordStoreApi, preset, conquest, conquest_summary, resource, season_reward_list,
              limited_conquest, guide)
};

// /conquest/start
struct ConquestStartApi {
    OrderedMap<int, RParty> party;
    OrderedMap<int, RSwordAndEquip> sword;
    OrderedMap<int, ControllerConquest::RSummary> conquest_summary;

    RECORD(ConquestStartApi, party, sword, conquest_summary)
};

// /conquest/cancel
struct ConquestCancelApi {
    int success = 0;
    int field_id = 0;
    int party_no = 0;
    OrderedMap<int, RParty> party;
    OrderedMap<int, ControllerConquest::RSummary> conquest_summary;
    OrderedMap<int, RSwordAndEquip> sword;

    RECORD(ConquestCancelApi, success, field_id, party_no, party, conquest_summary, sword)
};

// /conquest/complete
struct ConquestCompleteApi {
    int success = 0;
    int field_id = 0;
    int party_no = 0;
    OrderedMap<int, RParty> party;
    OrderedMap<int, RSwordAndEquip> sword;
    OrderedMap<int, ControllerConquest::RSummary> conquest_summary;
    Maybe<ControllerConquest::RConquest> conquest;
    std::vector<REvolution> evolution;
    Maybe<ControllerConquest::RResult> result;
    Maybe<RResource> resource;
    OrderedMap<int, RItem> item;
    std::vector<ControllerConquest::RReward> reward;
    std::vector<ControllerConquest::RSeasonReward> season_reward;
    std::vector<RParameterUp> parameter_up;

    RECORD(ConquestCompleteApi, success, field_id, party_no, party, sword, conquest_summary, conquest, evolution,
           result, resource, item, reward, season_reward, parameter_up)
};

// /conquest/skyrocket
struct ConquestSkyrocketApi : ConquestCompleteApi {
    // Comes on top of the inherited season_reward, which has another element type. RECORD_OF names
    // only this added field and takes the base as an argument.
    std::vector<ControllerConquest::RSeasonRewardList> season_reward_list;

    RECORD_OF(ConquestSkyrocketApi, ConquestCompleteApi, season_reward_list)
};

}
