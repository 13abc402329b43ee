/*
 * Describes how an all-out sortie is settled and which parties may be swapped in battle. RSettleUp
 * is read from the outside in: player leads to a list of parties, and each party to its slots,
 * while the points and the sword rewards sit beside the player. ChangeBattlePartyApi is separate
 * and reports a status for each party number.
 */
#pragma once

#include "Scripts/Records/Rows/RBattleSlot.h"
#include "Scripts/Records/Rows/RParameterUp.h"
#include "Scripts/Records/Sorties/ControllerSally.h"

namespace Morvek {

struct ControllerAllout {
    // The values run 0, 1, 2 from Impossible, so a value-initialised status reads as Impossible
    // and not as leave to change.
    enum class PartyChangeStatus {
        Impossible, // it has handed over, and has to be called back
        Possible,
        PartyEmpty,
    };

    struct RSettleUp {
        struct RTakeOut {
            int bonus_rate = 0; // percent
            int point = 0;
            int gauge = 0;
            int effective_sword_id = 0;

            RECORD(RTakeOut, bonus_rate, point, gauge, effective_sword_id)
        };

        struct RPlayer {
            // Hides the namespace-level RParty within RPlayer: the party list below holds this
            // settlement form, with base_exp and slots.
            struct RParty {
                using RSlot = RSettleUpSlot;

                int party_no = 0;
                std::string party_name;
                int base_exp = 0;
                OrderedMap<int, RSlot> slot;

                RECORD(RParty, party_no, party_name, base_exp, slot)
            };

            int get_exp = 0;
            bool is_level_up = false;
            int level_up_money = 0;
            int level = 0;
            int exp = 0;
            std::vector<REvolution> evolution;
            std::vector<RParty> party;

            RECORD(RPlayer, get_exp, is_level_up, level_up_money, level, exp, evolution, party)
        };

        Maybe<RPlayer> player;
        bool can_sally_bonus_stage = false;
        Maybe<RTakeOut> takeout;
        int point = 0;
        // The same element type serves the Hanabi and Koikoi settlements, so a change to it
        // reaches all three.
        std::vector<ControllerSally::RPointRewardInSword> reward;
        int point_up_rate = 0;

        RECORD(RSettleUp, player, can_sally_bonus_stage, takeout, point, reward, point_up_rate)
    };
};

// /party/change_battle_party
struct ChangeBattlePartyApi {
    Maybe<ControllerSally::RPartyResetItem> party_reset_item;
    OrderedMap<int, ControllerAllout::PartyChangeStatus> party; // by number

    RECORD(ChangeBattlePartyApi, party_reset_item, party)
};

}
