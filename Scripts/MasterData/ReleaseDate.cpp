/*
 * Decides whether a release date has been reached, measured against the player's ServerTime.
 */
#include "Scripts/MasterData/ReleaseDate.h"

#include "Scripts/Player/PlayerData.h"

namespace Morvek {

bool IsReleased(std::string_view inReleasedAt)
{
    // The empty text is tested first so that it is not parsed. The very moment of release counts
    // as released.
    return inReleasedAt.empty() || ReadDateTime(inReleasedAt) <= PlayerData::Current().ServerTime;
}

}
