/*
 * Parses a column that is a bare JSON array of rewards. The array is wrapped in an object first,
 * because the reader fills a record and a record needs a key.
 */
#include "Scripts/MasterData/RewardsColumn.h"

#include "Scripts/MasterData/JsonColumn.h"

namespace Morvek {

std::string RewardsColumn::joinRewardsKey(std::string_view inJson)
{
    // The outer braces are passed as arguments since Format takes a pair of them as a placeholder.
    // The text [] becomes {"rewards":[]}.
    return Format("{}\"rewards\":{}{}", "{", inJson, "}");
}

std::vector<RewardsColumn::Param> RewardsColumn::Read(std::string_view inText)
{
    // Has to look at the raw column: once wrapped, the text begins with a brace whatever the
    // column held.
    JsonColumn::CheckBegin(inText, true);
    return JsonColumn::Read<RewardsColumn>(joinRewardsKey(inText)).rewards;
}

}
