#pragma once

#include "Scripts/Records/Rows/RItem.h"

namespace Morvek {

// /login/eventbonus
struct LoginEventBonusApi {
    int result = -1; // 1 the great blessing, 2 the middle one, 3 the small one
    std::vector<RItemAmount> reward;

    RECORD(LoginEventBonusApi, result, reward)
};

}
