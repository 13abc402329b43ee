/*
 * Works in two passes: the first gathers the distinct levels in the range, the second picks one
 * row for each.
 */
#include "Scripts/MasterData/MasterTable/Swords/SwordLevelParameterMasterTable.h"

#include "Engine/Core/Ranges.h"

namespace Morvek {

SwordLevelParameterMasterTable::Rows SwordLevelParameterMasterTable::GetDataList(int inBeforeLevel, int inAfterLevel,
                                                                                 int inSwordId, int inSwordType)
{
    std::vector<int> levels; // in the order of the file
    for (const Row& row : all()) {
        // Levels 3 to 5 give 4 and 5. Many rows can share a level, and without the Contains check
        // it would be chosen repeatedly.
        if (row.Level > inBeforeLevel && row.Level <= inAfterLevel && !Contains(levels, row.Level))
            levels.push_back(row.Level);
    }

    Rows chosen;
    for (const int level : levels) {
        const Row* row = nullptr;
        // Goes from the exact sword to the most general row, and the first hit wins.
        for (const auto& [swordId, type] : {std::pair(inSwordId, inSwordType), {0, inSwordType}, {0, 0}}) {
            if (!row)
                row = first({{&Row::Level, level}, {&Row::SwordId, swordId}, {&Row::SwordType, type}});
        }
        // A level without a fitting row is left out, so the result can be shorter than the range.
        if (row)
            chosen.push_back(row);
    }
    return chosen;
}

}
