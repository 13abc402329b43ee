/*
 * Holds the rows shown for logging in: the state of a stamp sheet, the navigator of an event bonus
 * and the sword that greets on an anniversary.
 */
#pragma once

#include "Engine/Core/Type.h"
#include "Scripts/Base/Engine.h"

namespace Morvek {

struct RLoginStampBonus {
    int event_id = 0;
    int sheet_type = 0;
    int stamp_num = 0;
    int now_stamp = 0;
    std::string sheet_url;

    RECORD(RLoginStampBonus, event_id, sheet_type, stamp_num, now_stamp, sheet_url)
};

struct REventBonus {
    int navigator = 0;

    RECORD(REventBonus, navigator)
};

// A greeting for the anniversary of the service.
struct RAnniversaryEffect {
    int anniversary_id = 0;
    int sword_id = 0;

    RECORD(RAnniversaryEffect, anniversary_id, sword_id)
};

}
