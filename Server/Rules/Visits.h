#pragma once

#include "Server/Core/Player.h"

namespace LocalServer {

// The player's arrivals at home.
struct Visits {
    bool is_quiet = false;    // nothing opens by itself: for prepared players, whose journeys begin at home
    int last_day = 0;         // of the last login that was greeted
    int raised_level_cap = 0; // announced once
    int tips = 0;             // that have greeted him

    RECORD(Visits, is_quiet, last_day, raised_level_cap, tips)
};

inline bool IsQuiet(const Player& inPlayer) { return inPlayer.Get<Visits>().is_quiet; }

}
