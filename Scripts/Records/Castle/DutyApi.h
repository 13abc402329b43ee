/*
 * Duty replies follow three stages: the index shows the running duty or a preset, the start gives
 * a talk and the end time, and the completion gives the gains and rewards. RDutySwords is the base
 * of the running duty and of the completion, and also the type of both presets, so the assigned
 * swords are read the same way everywhere.
 */
#pragma once

#include "Scripts/Records/Rows/RCostume.h"
#include "Scripts/Records/Rows/RDutySwords.h"
#include "Scripts/Records/Rows/REquip.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/Records/Rows/RSword.h"

namespace Morvek {

struct ControllerDutyTalk {
    struct RTalk {
        // Hides the namespace's RSword inside RTalk: it holds places on the screen, not a sword's
        // data.
        struct RSword {
            struct RLeftOrRight {
                int sword_id = 0;
                int display_order = 0;

                RECORD(RLeftOrRight, sword_id, display_order)
            };

            // Each side is optional by itself, so one can be present while the other is absent.
            Maybe<RLeftOrRight> left;
            Maybe<RLeftOrRight> right;

            RECORD(RSword, left, right)
        };

        struct RSerif {
            int sword_id = 0;
            std::string message;
            std::string voice_file_name;

            RECORD(RSerif, sword_id, message, voice_file_name)
        };

        Maybe<RSword> swords;
        // A vector keeps the lines in the order sent, and sword_id in each line ties it to a
        // sword.
        std::vector<RSerif> serifs;

        RECORD(RTalk, swords, serifs)
    };
};

// /duty/index
struct DutyApi {
    struct RDuty : RDutySwords {
        int type = 0;
        std::vector<int> item_ids;
        std::string finished_at;

        RECORD_OF(RDuty, RDutySwords, type, item_ids, finished_at)
    };

    struct RSeasonRewardList {
        int item_type = 0;
        int item_id = 0;

        RECORD(RSeasonRewardList, item_type, item_id)
    };

    Maybe<RDuty> duty;
    OrderedMap<int, RSwordAndEquip> sword;
    OrderedMap<int, REquip> equip;
    OrderedMap<int, RParty> party;
    OrderedMap<int, RItem> item;
    OrderedMap<int, std::vector<RSeasonRewardList>> season_reward_list;
    Maybe<RDutySwords> preset; // offered when no duty runs
    Maybe<RGuide> guide;

    RECORD(DutyApi, duty, sword, equip, party, item, season_reward_list, preset, guide)
};

// /duty/start
struct DutyStartApi {
    int type = 0;
    Maybe<ControllerDutyTalk::RTalk> talk;
    std::string finished_at;
    OrderedMap<int, RCostume> costume;

    RECORD(DutyStartApi, type, talk, finished_at, costume)
};

// /duty/complete
struct DutyCompleteApi : RDutySwords {
    struct RParam {
        int up_type = 0;
        int up_value = 0;
        // Sent along because the record holds no limit against which up_value could be compared.
        bool is_max = false;

        RECORD(RParam, up_type, up_value, is_max)
    };

    using RReward = RItemAmount;

    int type = 0;
    OrderedMap<int, RParam> param; // by sword
    Maybe<ControllerDutyTalk::RTalk> talk;
    OrderedMap<int, RSwordAndEquip> sword;        // absent: no story plays
    // One kind can bring several rewards: a key with two entries in its vector means that both
    // were given.
    OrderedMap<int, std::vector<RReward>> reward; // by kind of duty
    // Has the same type as DutyApi::preset, so the same code can handle both.
    Maybe<RDutySwords> preset;

    RECORD_OF(DutyCompleteApi, RDutySwords, type, param, talk, sword, reward, preset)
};

}
