#pragma once

#include "Scripts/Common/Engine.h"

namespace Morvek {

class PurchaseConstants {
public:
    // Goods of which nobody asks how many one has: those that raise a limit, and a few more.
    static constexpr std::array<int, 5> INCREASE_SLOT_LIST {10, 11, 12, 16, 3009};
    static constexpr std::array<int, 1> HIDE_POSSESSION_LIST {47};
};

}
