#include "Scripts/MasterData/RewardsColumn.h"

#include "Scripts/MasterData/JsonColumn.h"

namespace Morvek {

std::vector<RewardsColumn::Param> RewardsColumn::Read(std::string_view inText)
{
    return JsonColumn::Read<std::vector<Param>>(inText);
}

}
