/*
 * Gives the sortie replies their common building blocks: costs, money, rewards, scenes, scouting
 * results and the rabbit of one event. The structs hold data and no logic. Each inner struct names
 * its fields a second time in RECORD, in the order of declaration, so a new field belongs in both
 * places. Other replies nest these types by value or in a Maybe, and a changed field therefore
 * reaches each reply that uses the type.
 */
#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Records/Rows/RItem.h"
#include "Scripts/Records/Rows/RVoice.h"

namespace Morvek {

struct ControllerSally {
    struct RCost {
        int rest = 0;
        int max = 0;
        std::vector<int> recover; // price of each way to refill

        RECORD(RCost, rest, max, recover)
    };

    struct RCurrency {
        int money = 0;

        RECORD(RCurrency, money)
    };

    using RCutinVoice = RVoice;
    using RPartyResetItem = RConsumable;
    using RPointUpItem = RConsumable;

    struct RPointReward {
        int point = 0;
        int item_type = 0;
        int item_id = 0;
        int item_num = 0;

        RECORD(RPointReward, point, item_type, item_id, item_num)
    };

    struct RPointRewardInSword {
        int point = 0;
        int item_type = 0; // 2: a sword
        int item_id = 0;
        int item_num = 0;
        bool is_new_sword = false;
        bool is_reserve = false; // it waits in the gift box

        RECORD(RPointRewardInSword, point, item_type, item_id, item_num, is_new_sword, is_reserve)
    };

    struct RReward {
        int item_type = 0;
        int item_id = 0;
        int item_num = 0;
        int bonus = 0; // comes on top of item_num

        RECORD(RReward, item_type, item_id, item_num, bonus)
    };

    struct RScene {
        int scene_id = 0;
        std::vector<int> sword_id;

        RECORD(RScene, scene_id, sword_id)
    };

    struct RScout {
        int formation_id = 0;                  // above 0: scouted
        // A plain vector couldn't tell "no encounter" from "an encounter with no enemies listed".
        // Test the optional itself, not the number of elements.
        std::optional<std::vector<int>> enemy; // present, even if empty: there is an encounter
        int time = 0;
        int situation = 0;
        int image_id = 0;

        RECORD(RScout, formation_id, enemy, time, situation, image_id)
    };

    struct RTsukimi {
        struct RRabbit {
            int item_type = 0;
            int item_id = 0;
            bool has_rabbit = false;
            int num = 0;

            RECORD(RRabbit, item_type, item_id, has_rabbit, num)
        };

        Maybe<RRabbit> rabbit;
        std::vector<int> next;

        RECORD(RTsukimi, rabbit, next)
    };
};

}
