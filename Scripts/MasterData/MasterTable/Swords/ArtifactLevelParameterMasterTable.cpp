/*
 * Finds the highest level an artifact has a row for, whatever the order of its rows.
 */
#include "Scripts/MasterData/MasterTable/Swords/ArtifactLevelParameterMasterTable.h"

namespace Morvek {

int ArtifactLevelParameterMasterTable::GetMaxLevel(int inArtifactId)
{
    const Rows levels = where({{&Row::ArtifactId, inArtifactId}});
    // max must not be given an empty range, so an artifact without rows is reported instead.
    if (!levels.empty())
        return std::ranges::max(column(&Row::Level, levels));
    throwMasterDataNotFountException(createNoMatchPredicateMessage(Format("inArtifactId == {}", inArtifactId)));
    return 0;
}

}
