/*
 * Records for the Koikoi sortie, a card game played on the map. RHands and RCompleteHand describe
 * hands by card ids, RNextCards a card and the hands tied to it, and RSettleUp the points at the
 * end. SallyKoikoiApi brings the squares, next cards and remaining moves together in one answer.
 */
#pragma once

#include "Scripts/Records/Rows/RGuide.h"
#include "Scripts/Records/Sorties/ControllerSally.h"

namespace Morvek {

struct ControllerKoikoi {
    enum HandRecoverEffectType { SWORD = 1, EQUIP = 2 }; // whom a hand heals

    struct RHands {
        std::vector<int> card_ids;
        int addition = 0; // further cards beyond the complete hand
        bool is_complete = false;
        bool is_active = false;

        RECORD(RHands, card_ids, addition, is_complete, is_active)
    };

    struct RCompleteHand {
        std::vector<int> card_ids;
        // A list here, whereas addition in RHands is a plain count, so the two can't be copied
        // across directly.
        std::vector<int> addition;
        int base_point = 0;
        int hand_point = 0;

        RECORD(RCompleteHand, card_ids, addition, base_point, hand_point)
    };

    struct RNextCards {
        int card_id = 0;
        std::vector<int> hand_ids;
        bool is_rare = false;

        RECORD(RNextCards, card_id, hand_ids, is_rare)
    };

    struct RPointUpItem {
        // Check this before using point_up_rate; at 0 there is no item for a rate to belong to.
        int consumable_id = 0; // 0: none in use
        int point_up_rate = 0;

        RECORD(RPointUpItem, consumable_id, point_up_rate)
    };

    struct RSettleUp {
        // Points come in three pairs, total, enemy and hand, each with its base_ value. The rate
        // is kept alongside, so a display can show both ends without working backwards from a
        // rounded number.
        struct RTakeOut {
            int point = 0;
            int base_point = 0;    // before the rate
            int point_up_rate = 0; // percent
            int enemy_point = 0;
            int base_enemy_point = 0;
            int hand_point = 0;
            int base_hand_point = 0;

            RECORD(RTakeOut, point, base_point, point_up_rate, enemy_point, base_enemy_point, hand_point,
                   base_hand_point)
        };

        Maybe<RTakeOut> takeout;
        int point = 0;
        OrderedMap<int, int> instrument;
        std::vector<ControllerSally::RPointRewardInSword> reward;

        RECORD(RSettleUp, takeout, point, instrument, reward)
    };
};

// /sally/koikoi
struct SallyKoikoiApi {
    OrderedMap<int, int> square;
    std::vector<int> next;
    OrderedMap<int, ControllerKoikoi::RNextCards> next_cards;
    OrderedMap<int, std::vector<int>> map;
    // Starts at 0, which is also the count when no moves remain, so an unfilled record looks like
    // a finished one.
    int remain_move_count = 0;
    int koikoi_count = 0;
    std::vector<RInfoForSituation> info;

    RECORD(SallyKoikoiApi, square, next, next_cards, map, remain_move_count, koikoi_count, info)
};

}
