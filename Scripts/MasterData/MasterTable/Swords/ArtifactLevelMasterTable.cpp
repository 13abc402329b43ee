/*
 * Looks up artifact levels by the level that is meant, while the rows store one less.
 */
#include "Scripts/MasterData/MasterTable/Swords/ArtifactLevelMasterTable.h"

namespace Morvek {

const ArtifactLevelMaster* ArtifactLevelMasterTable::GetData(int inRarity, int inLevel)
{
    // Level 5 is searched for as 4, but the message names the 5 that the caller passed.
    return orException(first({{&Row::Rarity, inRarity}, {&Row::Level, inLevel - 1}}),
                       createNoMatchPredicateMessage(Format("x.inRarity == {} && x.inLevel == {}", inRarity, inLevel)));
}

int ArtifactLevelMasterTable::GetArtifactMaxLevelByRarity(int inRarity)
{
    const Rows levels = where({{&Row::Rarity, inRarity}});
    // Rows 0 to 9 give 10. The check comes first because max needs at least one element.
    if (!levels.empty())
        return std::ranges::max(column(&Row::Level, levels)) + 1;
    throwMasterDataNotFountException(createNoMatchPredicateMessage(Format("inRarity == {}", inRarity)));
    return 0;
}

}
