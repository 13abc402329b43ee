/*
 * Describes the reply from which an event sortie is taken up again. The general fields restore the
 * place, the squares walked, the parties with their swords and equipment, and an encounter that
 * may be waiting. The Maybe parts then restore what each kind of event needs on top. Some parts
 * are the very types of the departure reply, taken over by alias; others resemble the forward
 * reply but differ in fields, since they describe a standing state and not the outcome of a step.
 */
#pragma once

#include "Scripts/Records/Rows/RArtifact.h"
#include "Scripts/Records/Rows/REquip.h"
#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Rows/RParty.h"
#include "Scripts/Records/Rows/RSword.h"
#include "Scripts/Records/Sorties/ControllerAllout.h"
#include "Scripts/Records/Sorties/ControllerBattle.h"
#include "Scripts/Records/Sorties/ControllerDefensiveBattle.h"
#include "Scripts/Records/Sorties/ControllerFreesearch.h"
#include "Scripts/Records/Sorties/ControllerKoikoi.h"
#include "Scripts/Records/Sorties/ControllerRaid.h"
#include "Scripts/Records/Sorties/ControllerResearch.h"
#include "Scripts/Records/Sorties/ControllerSally.h"
#include "Scripts/Records/Sorties/SallyEventSallyApi.h"

namespace Morvek {

// /sally/eventresume
struct SallyEventResumeApi {
    struct RAllOut {
        int point = 0;
        int step = 0;
        int step_max = 0;
        // This type and that of point_up_item are both aliases of RConsumable, so the compiler
        // won't notice if the two items are swapped. Go by the field name when passing them on.
        Maybe<ControllerSally::RPartyResetItem> party_reset_item;
        Maybe<ControllerSally::RPointUpItem> point_up_item;
        int gauge = 0;
        OrderedMap<int, ControllerAllout::PartyChangeStatus> party; // by number
        Maybe<ControllerBattle::RNext> next;
        int base_field_id = 0;

        RECORD(RAllOut, point, step, step_max, party_reset_item, point_up_item, gauge, party, next, base_field_id)
    };

    struct RFreesearch {
        int movement = 0;
        int key_num = 0;
        std::vector<int> next;
        OrderedMap<int, int> square;
        bool is_special_sally = false;
        Maybe<ControllerFreesearch::RMovementRecoverItem> movement_recover_item;
        // Test for presence and not for emptiness, as with the forward reply: an empty list says
        // that no square can be reached.
        std::optional<std::vector<int>> reachable_square_ids; // absent: as before
        int sally_item_id = 0;

        RECORD(RFreesearch, movement, key_num, next, square, is_special_sally, movement_recover_item,
               reachable_square_ids, sally_item_id)
    };

    struct RGimmick {
        struct RCard {
            int num = 0;
            int draw_num = 0;
            int order_num = 0;

            RECORD(RCard, num, draw_num, order_num)
        };

        int point = 0;
        int square_id = 0;
        int draw = 0;
        OrderedMap<int, RCard> card;
        bool is_special_sally = false;
        Maybe<ControllerTreasure::RPointUpItem> point_up_item;
        // It holds a whole record, not a number; the rate is the member of the same name inside. A
        // reader that looks at one of the two fields alone can miss the item, so take whichever is
        // filled. Even in a filled record a consumable_id of 0 means that no item is in use.
        Maybe<ControllerTreasure::RPointUpItem> point_up_rate; // the same item, by its other name
        OrderedMap<int, int> instrument;

        RECORD(RGimmick, point, square_id, draw, card, is_special_sally, point_up_item, point_up_rate, instrument)
    };

    using RHanabi = SallyEventSallyApi::RHanabi;

    // Shares only its name with RKoban of the forward reply. That one tells of a rare boss and a
    // voice, this one of the state of the layer, and neither converts to the other.
    struct RKoban {
        int transfer_square_id = 0;
        bool is_layer_loop = false;
        bool is_boss_defeat = false;

        RECORD(RKoban, transfer_square_id, is_layer_loop, is_boss_defeat)
    };

    // Written with a small k, unlike RKoikoi in the forward reply. That one carries just the
    // squares and the moves left, whereas this one also brings points, hands, next cards and the
    // map, so that the game can be set up again from nothing.
    struct Rkoikoi {
        int point = 0;
        OrderedMap<int, ControllerKoikoi::RHands> hands;
        OrderedMap<int, int> square;
        std::vector<int> next;
        OrderedMap<int, ControllerKoikoi::RNextCards> next_cards;
        OrderedMap<int, std::vector<int>> map;
        int remain_move_count = 0;
        int koikoi_count = 0;
        Maybe<ControllerKoikoi::RPointUpItem> point_up_item;
        bool is_koikoi = false;

        RECORD(Rkoikoi, point, hands, square, next, next_cards, map, remain_move_count, koikoi_count, point_up_item,
               is_koikoi)
    };

    struct RResearch : ControllerResearch::AbstractResearchApi {
        // The spelling is repeated in RECORD_OF below, so the two places can only be changed
        // together.
        int swrd_break_count = 0;

        RECORD_OF(RResearch, ControllerResearch::AbstractResearchApi, swrd_break_count)
    };

    // Starts from a different base than RTosa of the forward reply and doesn't declare
    // tag_enemy_move or is_trap_enable. Code for one of the two types can't simply be given the
    // other.
    struct RTosa : ControllerResearch::AbstractResearchApi {
        Maybe<ControllerResearchTosa::RTagEnemyInfo> tag_enemy_info;
        int tag_forward_count = 0;
        Maybe<ControllerResearch::RWarp> warp;

        RECORD_OF(RTosa, ControllerResearch::AbstractResearchApi, tag_enemy_info, tag_forward_count, warp)
    };

    // Adds the hints and the state of the mines, which RTempoEdo of the forward reply doesn't
    // declare. In return it has no transfer_square_id.
    struct RTempoEdo : AbstractForwardResearch {
        OrderedMap<int, int> square_move_cost;
        OrderedMap<int, std::vector<int>> hints;
        int remain_mine_count = 0;
        int mine_status = 0;
        Maybe<ControllerResearch::RWarp> warp;

        RECORD_OF(RTempoEdo, AbstractForwardResearch, square_move_cost, hints, remain_mine_count, mine_status, warp)
    };

    // The counterpart of RKumamoto in the forward reply, without warp and transfer_square_id.
    // RMapInfo is the same type in both, so the map can be handled by shared code.
    struct RKumamoto : AbstractForwardResearch {
        using RMapInfo = SallyEventSallyApi::RKumamoto::RMapInfo;

        Maybe<RMapInfo> map_info;
        int active_square_status = 0;
        int lantern_status = 0;
        OrderedMap<int, std::vector<int>> square_history; // from each square the squares walked to
        bool is_soon_lantern_status_down = false;
        // As in the forward reply, -1 keeps "not counted" apart from a count of 0.
        int key_possession_num = -1; // no keys are counted
        bool is_medi_boss_defeat = false;

        RECORD_OF(RKumamoto, AbstractForwardResearch, map_info, active_square_status, lantern_status, square_history,
                  is_soon_lantern_status_down, key_possession_num, is_medi_boss_defeat)
    };

    using RKofu = SallyEventSallyApi::RKofu;

    // Has no settle_up, unlike the part of the forward reply: a sortie that goes on has nothing to
    // settle yet.
    struct RSetsubun {
        OrderedMap<int, int> square; // categories; the last entry was drawn at random
        std::vector<int> next;

        RECORD(RSetsubun, square, next)
    };

    using RTsukimi = SallyEventSallyApi::RTsukimi;

    // Adds no field, yet is a type of its own and not interchangeable with RJurakudai of the
    // forward reply, which has a warp.
    struct RJurakudai : AbstractForwardResearch { };

    int event_id = 0;
    int field_id = 0;
    int layer_num = 0;
    int square_id = 0;
    std::vector<int> history;
    bool is_auto_fatigue_recover = false;
    OrderedMap<int, RParty> party;
    OrderedMap<int, RSwordAndEquip> sword;
    OrderedMap<int, REquip> equip;
    OrderedMap<int, RArtifact> artifact;
    bool is_encount = false;
    // Reaching the enemies takes two tests: first this Maybe, then RScout::enemy, which can be
    // absent inside a filled scout.
    Maybe<ControllerSally::RScout> scout;
    int current_party = 0;
    // From here on, the parts for the kinds of event. Each must be tested before it is read.
    Maybe<RKoban> koban;
    Maybe<RGimmick> gimmick;
    Maybe<RAllOut> allout;
    Maybe<RFreesearch> freesearch;
    Maybe<RTsukimi> tsukimi;
    Maybe<RHanabi> hanabi;
    Maybe<RJurakudai> jurakudai;
    Maybe<RTosa> tosa;
    Maybe<RTempoEdo> tempoedo;
    Maybe<RKumamoto> kumamoto;
    Maybe<RKofu> kofu;
    Maybe<Rkoikoi> koikoi;
    Maybe<RSetsubun> setsubun;
    Maybe<ControllerKunren::RSallyKunren> kunren;
    Maybe<ControllerRaid::RSallyRaid> raid;
    Maybe<RResearch> research;

    RECORD(SallyEventResumeApi, event_id, field_id, layer_num, square_id, history, is_auto_fatigue_recover, party,
           sword, equip, artifact, is_encount, scout, current_party, koban, gimmick, allout, freesearch, tsukimi,
           hanabi, jurakudai, tosa, tempoedo, kumamoto, kofu, koikoi, setsubun, kunren, raid, research)
};

}
