#pragma once

#include "Server/Core/Player.h"

// A stand-in until events run by a calendar: one runs only for a prepared player whose record names it.
namespace LocalServer {

struct RunningEvent {
    int event_id = 0; // none runs: 0
    Seconds ends_at = 0;

    RECORD(RunningEvent, event_id, ends_at)
};

inline RunningEvent CurrentEvent(Player& ioPlayer)
{
    const RunningEvent& event = ioPlayer.Get<RunningEvent>();
    return ioPlayer.Now() <= event.ends_at ? event : RunningEvent();
}

}
