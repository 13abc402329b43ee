/*
 * Holds the single PlayerData that every caller of Current shares.
 */
#include "Scripts/Common/PlayerState/PlayerData.h"

#include "Engine/Core/Static.h"

namespace Morvek {

PlayerData& PlayerData::Current()
{
    static Static<PlayerData> s_current;
    return *s_current;
}

}
