#pragma once

#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"

namespace Morvek {

// The campaigns that the player doesn't want to see at login. Both kinds of one event count as one.
class DismissedCampaigns {
public:
    static bool Contains(int inEventId) { return SaveUtill::GetBoolean(keyOf(inEventId), false); }
    static void Add(int inEventId)
    {
        SaveUtill::SetBoolean(keyOf(inEventId), true);
        SaveUtill::Save();
    }

private:
    static std::string keyOf(int inEventId)
    {
        return Format(PlayerPrefsKeyData::HOME_DONT_DISPLAY_TICKET_APP, inEventId);
    }
};

}
