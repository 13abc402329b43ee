#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"
#include "Scripts/Player/Swords/SwordData.h"

namespace Morvek {

// A sword of the player, as the server reports it.
struct RSword {
    int serial_id = 0;
    int sword_id = 0;
    int symbol = 0;
    int rarity = 0;
    int level = 0;
    int64_t exp = 0;
    int falro_level = 0;
    int falro_exp = 0;
    uint64_t special_voice_status = 0; // bits of the voices unlocked
    int evol_num = 0;
    int hp = 0;
    int hp_max = 0;
    int atk = 0;
    int def = 0;
    int mobile = 0;
    int back = 0;
    int scout = 0;
    int hide = 0;
    int hp_up = 0; // what enhancing can still add, as all that end in _up
    int atk_up = 0;
    int def_up = 0;
    int mobile_up = 0;
    int back_up = 0;
    int scout_up = 0;
    int hide_up = 0;
    int loyalties = 0;
    int fatigue = 0;
    bool is_get_artifact_usage_score = false;
    int protect = 0; // locked, see SwordData
    SwordData::SwordStatusEnum status {};
    std::string recovered_at;
    std::string created_at;
    int burnout_status = 0;
    std::string burnout_recovery_at;

    RECORD(RSword, serial_id, sword_id, symbol, rarity, level, exp, falro_level, falro_exp, special_voice_status,
           evol_num, hp, hp_max, atk, def, mobile, back, scout, hide, hp_up, atk_up, def_up, mobile_up, back_up,
           scout_up, hide_up, loyalties, fatigue, is_get_artifact_usage_score, protect, status, recovered_at,
           created_at, burnout_status, burnout_recovery_at)
};

// The same with what it wears. Empty slots are none.
struct RSwordAndEquip : RSword {
    std::optional<int> equip_serial_id1;
    std::optional<int> equip_serial_id2;
    std::optional<int> equip_serial_id3;
    std::optional<int> equip_serial_id4;
    std::optional<int> horse_serial_id;
    std::optional<int> item_id; // the amulet
    std::optional<int> artifact_serial_id1;
    std::optional<int> artifact_serial_id2;

    RECORD_OF(RSwordAndEquip, RSword, equip_serial_id1, equip_serial_id2, equip_serial_id3, equip_serial_id4,
              horse_serial_id, item_id, artifact_serial_id1, artifact_serial_id2)
};

}
