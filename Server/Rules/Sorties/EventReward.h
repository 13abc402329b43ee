#pragma once

#include "Server/Core/Player.h"

namespace LocalServer {

// A sword that was earned in an event. Home presents him, and he joins once the game says that it has done so.
struct EventReward {
    int sword_id = 0;
    int special_scene = 0; // the story that is told right after; or 0
    int event_id = 0;      // 0 in older castles

    RECORD(EventReward, sword_id, special_scene, event_id)
};

}
