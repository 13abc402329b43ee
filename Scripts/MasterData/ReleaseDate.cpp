#include "Scripts/MasterData/ReleaseDate.h"

#include "Scripts/Common/PlayerState/PlayerData.h"

namespace Morvek {

bool IsReleased(std::string_view inReleasedAt)
{
    if (inReleasedAt.empty())
        return true;
    const std::optional<DateTime> date = ParseDateTime(inReleasedAt);
    if (!date)
        throw std::invalid_argument(Format("\"{}\" is no date", inReleasedAt));
    return *date <= PlayerData::Current().ServerTime;
}

}
