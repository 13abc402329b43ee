/*
 * Describes the reply to one step on an event map. SallyEventForwardApi takes the general result
 * of a step from AbstractSallyForwardApi and adds a Maybe part for each kind of event. Five of
 * these kinds extend AbstractForwardResearch, so code written for that base can handle what they
 * have in common; each of the five then adds a warp and, for most, some state of its own. Parts
 * that can end the event with this step also carry a settle_up.
 */
#pragma once

#include "Scripts/Records/Sorties/ControllerFreesearch.h"
#include "Scripts/Records/Sorties/ControllerResearch.h"
#include "Scripts/Records/Sorties/ControllerSally.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"
#include "Scripts/Records/Sorties/SallyForwardApi.h"

namespace Morvek {

// /sally/eventforward
struct SallyEventForwardApi : AbstractSallyForwardApi {
    struct RFreesearch {
        struct RIncident {
            int type = 0;
            int key_num = 0;
            int bonus = 0;

            RECORD(RIncident, type, key_num, bonus)
        };

        Maybe<RIncident> incident;
        bool is_finish = false;
        int movement = 0;
        int key_num = 0;
        std::vector<int> next;
        Maybe<ControllerFreesearch::RSettleUp> settle_up;
        Maybe<ControllerFreesearch::RMovementRecoverItem> movement_recover_item;
        // A reader has to hold on to the last list it received and replace it only when this one
        // is present. A present but empty list does replace it, and then no square is reachable.
        std::optional<std::vector<int>> reachable_square_ids; // absent: as before

        RECORD(RFreesearch, incident, is_finish, movement, key_num, next, settle_up, movement_recover_item,
               reachable_square_ids)
    };

    struct RGimmick {
        // Inside RGimmick this name hides the RItem used for item rows elsewhere, so the map item
        // below holds pairs of take and carry.
        struct RItem {
            int take = 0;
            int carry = 0;

            RECORD(RItem, take, carry)
        };

        struct RResult {
            struct REffect {
                int serial_id = 0;
                std::vector<int> value;

                RECORD(REffect, serial_id, value)
            };

            bool is_finish = false;
            int bonus = 0;
            int num = 0;
            std::vector<int> serial_ids;
            std::vector<REffect> effect;

            RECORD(RResult, is_finish, bonus, num, serial_ids, effect)
        };

        int draw = 0;
        int confirm = 0;
        Maybe<RResult> result;
        int point = 0;
        OrderedMap<int, RItem> item;
        OrderedMap<int, int> instrument;
        // The same type as in SallyEventReturnApi::RGimmick: a hunt can end with a step or with
        // going home, and the same code can settle both.
        Maybe<ControllerTreasure::RSettleUp> settle_up;

        RECORD(RGimmick, draw, confirm, result, point, item, instrument, settle_up)
    };

    struct RKoban {
        bool is_rare_boss = false;
        Maybe<ControllerSally::RCutinVoice> cutin_voice;

        RECORD(RKoban, is_rare_boss, cutin_voice)
    };

    struct RKoikoi {
        OrderedMap<int, int> square;
        int remain_move_count = 0;

        RECORD(RKoikoi, square, remain_move_count)
    };

    struct RSetsubun {
        struct RSettleUp {
            int boss_bean_num = 0;
            int equip_bean_num = 0;

            RECORD(RSettleUp, boss_bean_num, equip_bean_num)
        };

        // Because the last position has a meaning, the entries must stay in the order in which
        // they came.
        OrderedMap<int, int> square; // categories; the last entry was drawn at random
        std::vector<int> next;
        Maybe<RSettleUp> settle_up;

        RECORD(RSetsubun, square, next, settle_up)
    };

    using RTsukimi = ControllerSally::RTsukimi;

    // The data comes from AbstractForwardResearch. The second base only lets other code ask about
    // tower defense without knowing this type, which is why RECORD_OF names the first base alone.
    struct RKofu : AbstractForwardResearch, ControllerResearchKofu::ITowerDefenseInterface {
        // Has the same name as its base, which sits in another scope, and adds the route. Within
        // RKofu the short name means this longer type.
        struct RTowerDefense : ControllerResearchKofu::RTowerDefense {
            std::vector<int> route;

            RECORD_OF(RTowerDefense, ControllerResearchKofu::RTowerDefense, route)
        };

        Maybe<ControllerResearch::RWarp> warp;
        Maybe<RTowerDefense> tower_defense;
        bool is_tower_defense = false;
        bool is_tower_defense_area = false;
        Maybe<ControllerResearchKofu::RSneak> sneak;
        bool is_sneak = false;

        // Answers from the flag alone and doesn't look at tower_defense. A true result is
        // therefore no proof that the part is filled; test the Maybe as well before reading the
        // route.
        bool IsTowerDefense() const override { return is_tower_defense; }
        bool IsTowerDefenseArea() const override { return is_tower_defense_area; }

        RECORD_OF(RKofu, AbstractForwardResearch, warp, tower_defense, is_tower_defense, is_tower_defense_area, sneak,
                  is_sneak)
    };

    struct RKumamoto : AbstractForwardResearch {
        using RMapInfo = SallyEventSallyApi::RKumamoto::RMapInfo;

        Maybe<RMapInfo> map_info;
        int active_square_status = 0;
        int lantern_status = 0;
        // The direction counts: key 4 with the list 5, 7 says that the party walked from 4 to 5
        // and from 4 to 7, and nothing about a way back.
        OrderedMap<int, std::vector<int>> square_history; // from each square the squares walked to
        bool is_soon_lantern_status_down = false;
        Maybe<ControllerResearch::RWarp> warp;
        // It starts at -1 because 0 is a real count, namely no keys left. Check for a negative
        // value before showing or adding up the number.
        int key_possession_num = -1; // no keys are counted
        int transfer_square_id = 0;
        bool is_medi_boss_defeat = false;

        RECORD_OF(RKumamoto, AbstractForwardResearch, map_info, active_square_status, lantern_status, square_history,
                  is_soon_lantern_status_down, warp, key_possession_num, transfer_square_id, is_medi_boss_defeat)
    };

    struct RJurakudai : AbstractForwardResearch {
        Maybe<ControllerResearch::RWarp> warp;

        RECORD_OF(RJurakudai, AbstractForwardResearch, warp)
    };

    struct RTempoEdo : AbstractForwardResearch {
        Maybe<ControllerResearch::RWarp> warp;
        OrderedMap<int, int> square_move_cost;
        int transfer_square_id = 0;

        RECORD_OF(RTempoEdo, AbstractForwardResearch, warp, square_move_cost, transfer_square_id)
    };

    struct RTosa : AbstractForwardResearch {
        Maybe<ControllerResearch::RWarp> warp;
        Maybe<ControllerResearchTosa::RTagEnemyInfo> tag_enemy_info;
        int tag_forward_count = 0;
        std::vector<ControllerResearchTosa::RTagEnemyMove> tag_enemy_move;
        bool is_trap_enable = false;

        RECORD_OF(RTosa, AbstractForwardResearch, warp, tag_enemy_info, tag_forward_count, tag_enemy_move,
                  is_trap_enable)
    };

    // Brings no fields of its own and so relies on the RECORD of its base.
    struct RResearch : ControllerResearch::AbstractResearchApi { };

    bool is_transfer_effect = false;
    // From here on, one part for each kind of event. Test a part before reading it, and don't take
    // an absent one for a change of state.
    Maybe<RKoban> koban;
    Maybe<RGimmick> gimmick;
    Maybe<RFreesearch> freesearch;
    Maybe<RTsukimi> tsukimi;
    Maybe<RSetsubun> setsubun;
    Maybe<RKoikoi> koikoi;
    Maybe<RKumamoto> kumamoto;
    Maybe<RJurakudai> jurakudai;
    Maybe<RKofu> kofu;
    Maybe<RTosa> tosa;
    Maybe<RTempoEdo> tempoedo;
    Maybe<RResearch> research;

    RECORD_OF(SallyEventForwardApi, AbstractSallyForwardApi, is_transfer_effect, koban, gimmick, freesearch, tsukimi,
              setsubun, koikoi, kumamoto, jurakudai, kofu, tosa, tempoedo, research)
};

}
