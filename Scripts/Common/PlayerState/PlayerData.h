#pragma once

#include "Engine/Data/DateTime.h"
#include "Scripts/Common/Engine.h"

namespace Morvek {

// The player's state in the running game. It holds no authority: every value comes from the server.
class PlayerData {
public:
    static PlayerData& Current();

    int EventId = 0;          // of the running event, 0 for none
    int SecretaryBgmId = 0;   // the music chosen for the home screen
    DateTime ServerTime; // of the last reply; it stands still between replies
};

}
