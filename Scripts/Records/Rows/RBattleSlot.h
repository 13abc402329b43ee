/*
 * Describes fighters after a battle. A common slot holds health, status and equipment for both
 * sides; the player's slot adds experience and other gains, while the enemy's adds nothing. A
 * separate, shorter row sums up a sword at the end of a series, and another names a sword that
 * lends support.
 */
#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

// How a fighter came out of a battle.
struct RResultSlot {
    int serial_id = 0;
    int hp = 0;
    int hp_max = 0;
    int status = 0;
    int sword_id = 0;
    // Equipment comes in groups of three numbered alike: the kind of item, the particular piece
    // and its soldiers. Keep the numbers together when reading; equip_id2 belongs with
    // equip_serial_id2 and soldier2.
    int equip_id1 = 0;
    // Optional, so a missing piece is told apart from a serial id of 0.
    std::optional<int> equip_serial_id1;
    int soldier1 = 0;
    int equip_id2 = 0;
    std::optional<int> equip_serial_id2;
    int soldier2 = 0;
    int equip_id3 = 0;
    std::optional<int> equip_serial_id3;
    int soldier3 = 0;
    int equip_id4 = 0;
    std::optional<int> equip_serial_id4;
    int soldier4 = 0;
    int fatigue = 0;
    int size = 0;

    RECORD(RResultSlot, serial_id, hp, hp_max, status, sword_id, equip_id1, equip_serial_id1, soldier1, equip_id2,
           equip_serial_id2, soldier2, equip_id3, equip_serial_id3, soldier3, equip_id4, equip_serial_id4, soldier4,
           fatigue, size)
};

// A type of its own without further fields, so that code can treat enemies differently by type
// while the data stays that of RResultSlot.
struct REnemyResultSlot : RResultSlot { };

// A sword of the player also gains something.
struct RPlayerResultSlot : RResultSlot {
    int get_exp = 0;
    bool is_level_up = false;
    // Total experience is 64 bits wide, as in RSword; storing it in an int could overflow. The
    // gain of one battle, get_exp, is an int.
    int64_t exp = 0;
    int level = 0;
    bool is_bonus_exp = false;
    float bonus_rate = 0;
    // Clamp before adding or showing it: -5 is to be taken as 0, not deducted.
    int get_bonus_exp = 0; // below 0 counts as 0
    int usage_score = 0;
    int get_usage_score = 0;
    std::optional<int> item_id;
    int falro_level = 0;
    int falro_exp = 0;
    int symbol = 0;
    int rarity = 0;
    bool is_serious = false;
    bool is_temporary = false; // gains no experience
    bool is_skill_bonus_exp = false;
    int burnout_status = 0;
    std::string burnout_recovery_at;
    bool is_artifact_rename = false;

    RECORD_OF(RPlayerResultSlot, RResultSlot, get_exp, is_level_up, exp, level, is_bonus_exp, bonus_rate, get_bonus_exp,
              usage_score, get_usage_score, item_id, falro_level, falro_exp, symbol, rarity, is_serious, is_temporary,
              is_skill_bonus_exp, burnout_status, burnout_recovery_at, is_artifact_rename)
};

struct REnemyResultParty {
    using RSlot = REnemyResultSlot;

    // RSlot, party_no, party_name and slot are named as in the player's result party, so a
    // template can walk either side.
    int party_no = 0;
    std::string party_name;
    OrderedMap<int, RSlot> slot;

    RECORD(REnemyResultParty, party_no, party_name, slot)
};

// A sword of the player at the end of a battle series.
struct RSettleUpSlot {
    int serial_id = 0;
    int hp = 0;
    int hp_max = 0;
    int status = 0;
    int sword_id = 0;
    int get_exp = 0;
    bool is_level_up = false;
    int64_t exp = 0;
    int level = 0;
    float bonus_rate = 0;
    // Add the two for the full gain: get_exp 100 with get_bonus_exp 20 makes 120.
    int get_bonus_exp = 0; // comes on top of get_exp
    int symbol = 0;
    int fatigue = 0;
    int rarity = 0;
    bool is_skill_bonus_exp = false;

    RECORD(RSettleUpSlot, serial_id, hp, hp_max, status, sword_id, get_exp, is_level_up, exp, level, bonus_rate,
           get_bonus_exp, symbol, fatigue, rarity, is_skill_bonus_exp)
};

// A sword of another party that joins one attack.
struct RSupportSword {
    // Needed besides the serial id because the helper stands in a different party from the one
    // fighting.
    int party_no = 0;
    int serial_id = 0;
    int sword_id = 0;
    int status = 0;

    RECORD(RSupportSword, party_no, serial_id, sword_id, status)
};

}
