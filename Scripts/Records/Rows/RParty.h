/*
 * Describes parties as the server reports them, a shorter form of the same, and presets from which
 * a party can be filled. Slots name swords by optional serial ids, so an empty place is told from
 * a real id.
 */
#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct RParty {
    struct RSlot {
        std::optional<int> serial_id;
        bool is_bonus_exp = false;
        // Starts at 0, which like 1 means no extra; don't multiply by it unless it is above 1.
        float bonus_rate = 0; // above 1: extra experience on expeditions
        int sword_id = 0;
        bool deadly_flg = false;

        RECORD(RSlot, serial_id, is_bonus_exp, bonus_rate, sword_id, deadly_flg)
    };

    int party_no = 0;
    int status = 0;
    std::string party_name;
    std::string finished_at; // end of its expedition
    OrderedMap<int, RSlot> slot;

    RECORD(RParty, party_no, status, party_name, finished_at, slot)
};

// Like RParty, but its slots lack is_bonus_exp and bonus_rate. The two slot types are unrelated,
// so one can't be assigned to the other.
struct RPartyAndResumeFlg {
    struct RSlot {
        std::optional<int> serial_id;
        int sword_id = 0;
        bool deadly_flg = false;

        RECORD(RSlot, serial_id, sword_id, deadly_flg)
    };

    int party_no = 0;
    int status = 0;
    std::string party_name;
    std::string finished_at;
    OrderedMap<int, RSlot> slot;

    RECORD(RPartyAndResumeFlg, party_no, status, party_name, finished_at, slot)
};

struct RPreset {
    struct RSlot {
        // Sword, equipment, horse and item are each optional, so a preset may leave single places
        // open. The details aren't copied: the ids have to be looked up in the stores.
        std::optional<int> serial_id;
        std::optional<int> equip_id1;
        std::optional<int> equip_id2;
        std::optional<int> equip_id3;
        std::optional<int> equip_id4;
        std::optional<int> horse_id;
        std::optional<int> item_id;

        RECORD(RSlot, serial_id, equip_id1, equip_id2, equip_id3, equip_id4, horse_id, item_id)
    };

    int preset_no = 0;
    std::string preset_name;
    // Called party here, but it plays the part of RParty::slot: the places of one preset.
    OrderedMap<int, RSlot> party;

    RECORD(RPreset, preset_no, preset_name, party)
};

}
