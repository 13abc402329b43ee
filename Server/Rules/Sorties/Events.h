#pragma once

#include "Server/Core/Player.h"

// Which event runs. The calendar opens the coin vault from the 20th of each month to its end, for those who are through
// the tutorial; a prepared player's record can name an event at any other time.
namespace LocalServer {

struct RunningEvent {
    int event_id = 0; // none runs: 0
    Seconds ends_at = 0;
    Seconds starts_at = 0;

    RECORD(RunningEvent, event_id, ends_at, starts_at)
};

RunningEvent CurrentEvent(Player& ioPlayer);

// The cellars of treasure boxes are an event without sorties, beside that one: from the 10th of each month to its end.
RunningEvent CellarsEvent(Player& ioPlayer);

}
