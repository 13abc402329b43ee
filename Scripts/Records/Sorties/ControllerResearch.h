/*
 * Holds the state of a survey on a map of squares and the answers that change it.
 * AbstractResearchApi is the common base, and AbstractForwardResearch extends it with what a step
 * forward brings, such as scenes and the route. The Kofu, TempoEdo and Tosa structs hold pieces
 * for particular variants, and the two /sally answers at the end return smaller sets of fields.
 */
#pragma once

#include "Scripts/Records/Rows/REquip.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/Records/Rows/RSword.h"
#include "Scripts/Records/Sorties/ControllerSally.h"

namespace Morvek {

// Within this struct RItem means RConsumable, not the namespace-level RItem. Outside it, even in a
// type derived from AbstractResearchApi, the alias has to be written ControllerResearch::RItem, as
// SallyShakeDiceApi does.
struct ControllerResearch {
    struct RFieldEffect {
        int big = 0;
        int small = 0;

        RECORD(RFieldEffect, big, small)
    };

    using RItem = RConsumable;
    using RCutInVoice = RVoice;

    // The state of a survey; every variant adds its own fields.
    struct AbstractResearchApi {
        int dice_num = 0; // held
        int dice_max = 0;
        int square_id = 0;
        int layer_num = 0;
        int movement = 0;
        Maybe<RFieldEffect> field_effect;
        int exp_rate = 0;
        bool is_warp = false;
        bool is_interrupt = false;
        int sword_break_count = 0;
        int progress_status = 0;
        int respawn_progress_status = 0;
        bool is_recovery = false;
        std::vector<int> next;
        Maybe<RItem> dice_item;
        Maybe<RItem> warp_item;
        Maybe<RItem> recovery_item;
        bool is_restart = false;
        OrderedMap<int, int> square; // categories
        Maybe<RCutInVoice> cutin_voice;

        RECORD(AbstractResearchApi, dice_num, dice_max, square_id, layer_num, movement, field_effect, exp_rate, is_warp,
               is_interrupt, sword_break_count, progress_status, respawn_progress_status, is_recovery, next, dice_item,
               warp_item, recovery_item, is_restart, square, cutin_voice)
    };

    struct RWarp {
        int layer_id = 0;
        // The starting 0 therefore already means no warp; 1 means the same, and 2 is the lowest
        // square that counts as a target.
        int square_id = 0; // below 2: no warp
        std::vector<int> history;
        OrderedMap<int, int> square;
        int progress_status = 0;
        std::vector<RInfoForSituation> info;

        RECORD(RWarp, layer_id, square_id, history, square, progress_status, info)
    };
};

struct AbstractForwardResearch : ControllerResearch::AbstractResearchApi {
    // Groups swords, parties and equipment so that they arrive or are missing together;
    // recovery_party has to be checked once, not three times.
    struct RRecoveryParty {
        OrderedMap<int, RSwordAndEquip> sword;
        OrderedMap<int, RParty> party;
        OrderedMap<int, REquip> equip;

        RECORD(RRecoveryParty, sword, party, equip)
    };

    Maybe<RRecoveryParty> recovery_party;
    std::vector<int> route;
    std::vector<ControllerSally::RScene> scene;
    std::vector<int> scene_album;
    std::vector<RInfoForSituation> fox_info;

    RECORD_OF(AbstractForwardResearch, ControllerResearch::AbstractResearchApi, recovery_party, route, scene,
              scene_album, fox_info)
};

struct ControllerResearchKofu {
    // Unscoped, so its values compare directly with the int battle_status: 0 is NoEncounter, 1
    // Advance, 2 Invaded.
    enum BattleStatusEnum { NoEncounter, Advance, Invaded }; // who has walked onto whose square
    enum class BattleEnemyTypeEnum { Normal = 1, Move, Cannonball };

    // Lets code ask about tower defense without knowing the concrete type. An implementer has to
    // define both questions, and the virtual destructor allows deletion through a pointer to this
    // interface.
    struct ITowerDefenseInterface {
        virtual ~ITowerDefenseInterface() = default;
        virtual bool IsTowerDefense() const = 0;
        virtual bool IsTowerDefenseArea() const = 0;
    };

    struct RTowerDefense {
        struct REnemy {
            struct RShellfire {
                int square_id = 0;
                int target = 0;

                RECORD(RShellfire, square_id, target)
            };

            OrderedMap<int, int> move;
            OrderedMap<int, int> repop;
            Maybe<RShellfire> shellfire;

            RECORD(REnemy, move, repop, shellfire)
        };

        Maybe<REnemy> enemy;
        bool is_finish = false;
        Maybe<ControllerSally::RScout> scout;
        OrderedMap<int, int> enemy_info;
        int until_enemy_turn = 0;
        int defeat_count = 0;
        int max_defeat_count = 0;
        int active_square_status = 0;
        bool is_enemy_phase = false;
        // An int next to a scoped enum, so comparing needs a cast. The starting 0 matches no
        // enumerator, since they run from 1 to 3.
        int battle_enemy_type = 0; // BattleEnemyTypeEnum
        int battle_enemy_no = 0;

        RECORD(RTowerDefense, enemy, is_finish, scout, enemy_info, until_enemy_turn, defeat_count, max_defeat_count,
               active_square_status, is_enemy_phase, battle_enemy_type, battle_enemy_no)
    };

    struct RSneak {
        struct REnemyInfo {
            int square_id = 0;
            int next = 0;

            RECORD(REnemyInfo, square_id, next)
        };

        OrderedMap<int, REnemyInfo> enemy_info;
        Maybe<ControllerSally::RScout> scout;
        bool reload_flg = false; // the map starts again
        // Starts at 0, which is NoEncounter, so an unfilled record reports no battle.
        int battle_status = 0;   // BattleStatusEnum

        RECORD(RSneak, enemy_info, scout, reload_flg, battle_status)
    };
};

struct ControllerResearchTempoEdo {
    // The values run from None at 0 to Tutorial at 3, so Tutorial comes after Finished; a test
    // such as "at least Finished" would take in the tutorial as well.
    enum MineStatusTypeEnum { None, Playing, Finished, Tutorial }; // mine_status
};

struct ControllerResearchTosa {
    struct RTagEnemyInfo {
        // Text, not a number, so comparing two levels goes character by character: "10" sorts
        // before "9".
        std::string level;
        int movement = 0;

        RECORD(RTagEnemyInfo, level, movement)
    };

    struct RTagEnemyMove {
        int square_id = 0;
        // Both categories are kept, so the step can be shown as a change: 16 here with another
        // number after it means the square held a trap before the move and no longer does.
        int before_square_category = 0; // 16: a trap
        int after_square_category = 0;
        Maybe<RTagEnemyInfo> enemy_info;
        int rest_movement = 0;
        int trap_effect = 0;

        RECORD(RTagEnemyMove, square_id, before_square_category, after_square_category, enemy_info, rest_movement,
               trap_effect)
    };
};

// /sally/shakedice
struct SallyShakeDiceApi {
    // The fields from dice_num to next have the same names and types as in AbstractResearchApi, so
    // they can be carried over into a running state one by one; square_move_cost has no
    // counterpart there.
    int dice_num = 0;
    int dice_max = 0;
    int movement = 0;
    Maybe<ControllerResearch::RItem> dice_item;
    std::vector<int> next;
    OrderedMap<int, int> square_move_cost;

    RECORD(SallyShakeDiceApi, dice_num, dice_max, movement, dice_item, next, square_move_cost)
};

// /sally/choosesword
struct SallyChooseSwordApi {
    // The same two fields as in AbstractForwardResearch, so scenes from choosing a sword can go
    // through the same handling as those met on a step.
    std::vector<ControllerSally::RScene> scene;
    std::vector<int> scene_album;

    RECORD(SallyChooseSwordApi, scene, scene_album)
};

}
