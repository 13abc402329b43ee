#include "Scripts/MasterData/ReleaseDate.h"

#include "Scripts/Common/PlayerState/PlayerData.h"

namespace Morvek {

bool IsReleased(std::string_view inReleasedAt)
{
    return inReleasedAt.empty() || ReadDateTime(inReleasedAt) <= PlayerData::Current().ServerTime;
}

}
