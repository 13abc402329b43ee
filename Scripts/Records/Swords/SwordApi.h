/*
 * Carries two flat replies, one about the secretary and one about the protection of a sword.
 */
#pragma once

#include "Scripts/Records/Rows/RCostume.h"

namespace Morvek {

// /sword/secretary
struct SwordSecretaryApi {
    int secretary = 0;
    int secretary_serial_id = 0;
    int secretary_hp = 0;
    int secretary_hp_max = 0;
    int secretary_bgm_id = 0;
    int secretary_bgm_flg = 0;
    // Unsigned and 64 bits wide, unlike the fields around it, so a copy into an int would lose its
    // upper half.
    uint64_t secretary_special_voice_status = 0;
    OrderedMap<int, RCostume> costume;

    RECORD(SwordSecretaryApi, secretary, secretary_serial_id, secretary_hp, secretary_hp_max, secretary_bgm_id,
           secretary_bgm_flg, secretary_special_voice_status, costume)
};

// /sword/protect
struct SwordProtectApi {
    int serial_id = 0;
    int protect = 0;

    RECORD(SwordProtectApi, serial_id, protect)
};

}
