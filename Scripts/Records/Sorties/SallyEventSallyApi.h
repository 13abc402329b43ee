/*
 * Holds the reply that starts an event sortie, as one common struct with an optional part for each
 * kind of event map. The common fields carry the path walked, scenes, items and fatigue, and the
 * parts add what a single kind of map needs. Kinds built on the research map derive from
 * AbstractResearchApi and list only their own additions through RECORD_OF. The lists given to
 * RECORD name the fields exactly as declared, so a renamed field must be renamed there too.
 * Nothing in the struct ties the parts together, so a reader has to test each one before using it.
 */
#pragma once

#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Sorties/ControllerBattle.h"
#include "Scripts/Records/Sorties/ControllerDefensiveBattle.h"
#include "Scripts/Records/Sorties/ControllerFreesearch.h"
#include "Scripts/Records/Sorties/ControllerHanabi.h"
#include "Scripts/Records/Sorties/ControllerKoikoi.h"
#include "Scripts/Records/Sorties/ControllerResearch.h"
#include "Scripts/Records/Sorties/ControllerSally.h"
#include "Scripts/Records/Sorties/ControllerTreasure.h"

namespace Morvek {

// /sally/eventsally
struct SallyEventSallyApi {
    struct RAllOut {
        int step_max = 0;
        Maybe<ControllerSally::RPartyResetItem> party_reset_item;
        Maybe<ControllerSally::RPointUpItem> point_up_item;
        int gauge = 0;
        Maybe<ControllerBattle::RNext> next;

        RECORD(RAllOut, step_max, party_reset_item, point_up_item, gauge, next)
    };

    // The squares come in two shapes here: next is a plain list, while square holds one int under
    // each key. An index into next is therefore not a key of square.
    struct RFreesearch {
        int movement = 0;
        std::vector<int> next;
        OrderedMap<int, int> square;
        Maybe<ControllerFreesearch::RMovementRecoverItem> movement_recover_item;

        RECORD(RFreesearch, movement, next, square, movement_recover_item)
    };

    struct RGimmick {
        struct RCard {
            int num = 0;
            int order_num = 0;

            RECORD(RCard, num, order_num)
        };

        // Kept apart from RCard, which holds counts and no id. This one names a single card by id
        // and type and is absent as a whole when there is none, so no id needs to stand for "no
        // card".
        struct RFirstCard {
            int card_id = 0;
            int card_type = 0;

            RECORD(RFirstCard, card_id, card_type)
        };

        OrderedMap<int, RCard> card;
        OrderedMap<int, int> item;
        OrderedMap<int, int> instrument;
        Maybe<ControllerTreasure::RPointUpItem> point_up_item;
        Maybe<RFirstCard> first_card;

        RECORD(RGimmick, card, item, instrument, point_up_item, first_card)
    };

    struct RHanabi {
        int point = 0;
        Maybe<ControllerHanabi::RHanabiItem> rare_enemy_up_item;

        RECORD(RHanabi, point, rare_enemy_up_item)
    };

    struct RKoban {
        // The enclosing reply has a field of the same name. They are two separate values, and
        // writing one leaves the other as it was.
        int select_event_layer_num = 0;
        bool is_layer_loop = false;
        int transfer_square_id = 0;
        Maybe<ControllerSally::RCutinVoice> cutin_voice;

        RECORD(RKoban, select_event_layer_num, is_layer_loop, transfer_square_id, cutin_voice)
    };

    struct RKoikoi {
        // Keyed groups of cards; next_cards below uses a type of its own, so the two maps cannot
        // be exchanged.
        OrderedMap<int, ControllerKoikoi::RHands> hands;
        OrderedMap<int, int> square;
        std::vector<int> next;
        OrderedMap<int, ControllerKoikoi::RNextCards> next_cards;
        // One key leads to a list of ints, so a lookup gives a whole group. A key with an empty
        // list and a missing key are different cases for the reader.
        OrderedMap<int, std::vector<int>> map;
        int remain_move_count = 0;
        int koikoi_count = 0;
        Maybe<ControllerKoikoi::RPointUpItem> point_up_item;
        // A plain id and not a Maybe as in RGimmick, so a reply without it leaves 0 here.
        int first_card_id = 0;

        RECORD(RKoikoi, hands, square, next, next_cards, map, remain_move_count, koikoi_count, point_up_item,
               first_card_id)
    };

    // Takes the common research fields from its base. RECORD_OF is given that base first and then
    // only the fields added here; repeating a base field in the list would name it twice.
    struct RResearch : ControllerResearch::AbstractResearchApi {
        struct RTagEnemyInfo {
            // Text, unlike the numeric levels elsewhere in these records, so it has to be
            // converted before it can be compared as a number.
            std::string level;
            int movement = 0;

            RECORD(RTagEnemyInfo, level, movement)
        };

        Maybe<RTagEnemyInfo> tag_enemy_info;
        int tag_forward_count = 0;

        RECORD_OF(RResearch, ControllerResearch::AbstractResearchApi, tag_enemy_info, tag_forward_count)
    };

    struct RTosa : ControllerResearch::AbstractResearchApi {
        // A different type from RResearch::RTagEnemyInfo although the field has the same name.
        // Code written for one does not accept the other without a conversion or a template.
        Maybe<ControllerResearchTosa::RTagEnemyInfo> tag_enemy_info;
        int tag_forward_count = 0;
        bool is_trap_enable = false;
        Maybe<ControllerResearch::RWarp> warp;

        RECORD_OF(RTosa, ControllerResearch::AbstractResearchApi, tag_enemy_info, tag_forward_count, is_trap_enable,
                  warp)
    };

    struct RTempoEdo : ControllerResearch::AbstractResearchApi {
        OrderedMap<int, int> square_move_cost;
        // One square can have several hints, so each key holds a list and not a single value.
        OrderedMap<int, std::vector<int>> hints;
        int remain_mine_count = 0;
        int mine_status = 0;
        Maybe<ControllerResearch::RWarp> warp;

        RECORD_OF(RTempoEdo, ControllerResearch::AbstractResearchApi, square_move_cost, hints, remain_mine_count,
                  mine_status, warp)
    };

    struct RKumamoto : ControllerResearch::AbstractResearchApi {
        struct RMapInfo {
            OrderedMap<int, std::vector<int>> map; // from each square the squares it leads to
            std::vector<int> lantern_square_ids;
            int gateway_square_id = 0;

            RECORD(RMapInfo, map, lantern_square_ids, gateway_square_id)
        };

        // Within RKumamoto this name hides ControllerResearch::RWarp, which RTosa, RTempoEdo and
        // RKofu use. The warp here also carries its own layer, square and history, so a handler
        // for the shared type does not fit it.
        struct RWarp {
            int layer_id = 0;
            int square_id = 0;
            // Belongs to the warp alone; the history of the sortie is the field of that name in
            // the enclosing reply.
            std::vector<int> history;
            int progress_status = 0;

            RECORD(RWarp, layer_id, square_id, history, progress_status)
        };

        Maybe<RWarp> warp;
        Maybe<RMapInfo> map_info;
        int active_square_status = 0;
        // The default is -1 because 0 is a real count: 0 says that keys are counted and none is
        // held. Test for a negative value before showing or adding to it.
        int key_possession_num = -1; // no keys are counted
        int lantern_status = 0;
        // Has the same shape as RMapInfo::map but a different meaning. With map {5: [6, 9]} and
        // square_history {5: [6]}, square 5 leads to 6 and 9, and only the way to 6 has been
        // walked.
        OrderedMap<int, std::vector<int>> square_history; // from each square the squares walked to
        bool is_soon_lantern_status_down = false;
        bool is_medi_boss_defeat = false;

        RECORD_OF(RKumamoto, ControllerResearch::AbstractResearchApi, warp, map_info, active_square_status,
                  key_possession_num, lantern_status, square_history, is_soon_lantern_status_down, is_medi_boss_defeat)
    };

    // Has two bases, but RECORD_OF names only the research one, since the tower defense interface
    // is served by the two getters below. Code that knows just ITowerDefenseInterface can thus ask
    // for the state without knowing this record.
    struct RKofu : ControllerResearch::AbstractResearchApi, ControllerResearchKofu::ITowerDefenseInterface {
        bool is_tower_defense = false;
        bool is_tower_defense_area = false;
        // Separate from the flag is_tower_defense: the flag can be set while this is absent, so
        // test this field itself before reading it.
        Maybe<ControllerResearchKofu::RTowerDefense> tower_defense;
        Maybe<ControllerResearchKofu::RSneak> sneak;
        bool is_sneak = false;
        Maybe<ControllerResearch::RWarp> warp;
        std::vector<RInfoForSituation> fox_info;

        // Answers from the received flag and not from the presence of tower_defense. The same
        // holds for the area getter, so changing a flag changes the answer at once.
        bool IsTowerDefense() const override { return is_tower_defense; }
        bool IsTowerDefenseArea() const override { return is_tower_defense_area; }

        RECORD_OF(RKofu, ControllerResearch::AbstractResearchApi, is_tower_defense, is_tower_defense_area,
                  tower_defense, sneak, is_sneak, warp, fox_info)
    };

    struct RSetsubun {
        std::vector<int> next;

        RECORD(RSetsubun, next)
    };

    struct RTsukimi {
        struct RRabbit {
            std::vector<int> square;

            RECORD(RRabbit, square)
        };

        // An absent rabbit differs from a rabbit with an empty square list, so check for the part
        // first and for its squares second.
        Maybe<RRabbit> rabbit;
        std::vector<int> next;

        RECORD(RTsukimi, rabbit, next)
    };

    // Adds no fields and so has no list of its own. It is still a distinct type, which lets the
    // reply tell this map from RResearch.
    struct RJurakudai : ControllerResearch::AbstractResearchApi { };

    std::vector<int> history;
    std::vector<ControllerSally::RScene> scene;
    std::vector<int> scene_album;
    std::vector<RInfoForSituation> info;
    int select_event_layer_num = 0;
    // The order of the entries carries meaning, so a copy that sorts or regroups them loses which
    // item is in use.
    OrderedMap<int, int> sally_item; // held; the first entry names the special one in use
    bool is_auto_fatigue_recover = false;
    OrderedMap<int, int> member_fatigue; // by sword
    // From here on come the parts for the kinds of map. A new kind needs its struct, a field here
    // and an entry in the list below; SallyRaidSallyApi derives from this struct and gets the
    // field as well.
    Maybe<RGimmick> gimmick;
    Maybe<RAllOut> allout;
    Maybe<RFreesearch> freesearch;
    Maybe<RTsukimi> tsukimi;
    Maybe<RSetsubun> setsubun;
    Maybe<RKoban> koban;
    Maybe<RHanabi> hanabi;
    Maybe<RKoikoi> koikoi;
    Maybe<ControllerKunren::RSallyKunren> kunren;
    Maybe<RResearch> research;
    Maybe<RJurakudai> jurakudai;
    Maybe<RTosa> tosa;
    Maybe<RTempoEdo> tempoedo;
    Maybe<RKumamoto> kumamoto;
    Maybe<RKofu> kofu;

    RECORD(SallyEventSallyApi, history, scene, scene_album, info, select_event_layer_num, sally_item,
           is_auto_fatigue_recover, member_fatigue, gimmick, allout, freesearch, tsukimi, setsubun, koban, hanabi,
           koikoi, kunren, research, jurakudai, tosa, tempoedo, kumamoto, kofu)
};

}
