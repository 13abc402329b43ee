/*
 * Places experience between two neighbouring thresholds of the master tables, for a sword or for
 * the player. Both report a full bar where there is no further step to climb.
 */
#include "Scripts/Player/Swords/LevelProgress.h"

#include "Scripts/MasterData/MasterTable/Castle/LevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordLevelMasterTable.h"
#include "Scripts/MasterData/MasterTable/Swords/SwordMasterTable.h"
#include "Scripts/Player/PlayerData.h"

namespace Morvek {

LevelProgress LevelProgress::Of(int inSwordId, int64_t inExp)
{
    const SwordMaster* const master = SwordMasterTable::GetData(inSwordId);
    if (!master)
        return {};
    // The lower cap wins: a sword limited to 50 stops there even if its growth table goes on to
    // 99.
    const int maxLevel = std::min(master->MaxLevel, SwordLevelMasterTable::GetMaxLevel(master->GrowType));
    const int level = SwordLevelMasterTable::GetLevel(std::max<int64_t>(inExp, 0), master->GrowType);
    if (level >= maxLevel)
        return {.level = maxLevel};

    const int64_t from = SwordLevelMasterTable::GetExp(level, master->GrowType);
    const int64_t to = SwordLevelMasterTable::GetExp(level + 1, master->GrowType);
    // With thresholds 100 and 300, experience 150 leaves 150 needed and fills 1 - 150 / 200 =
    // 0.25.
    return {.level = level, .needed = to - inExp, .fill = 1 - float(to - inExp) / float(to - from), .isMax = false};
}

float PlayerLevelFill() { return PlayerLevelFill(PlayerData::Current().level, PlayerData::Current().exp); }

float PlayerLevelFill(int inLevel, int inExp)
{
    const LevelMaster* const level = LevelMasterTable::GetData(inLevel);
    const LevelMaster* const next = LevelMasterTable::GetData(inLevel + 1);
    // A missing row or a threshold that doesn't rise counts as the last level, which also keeps
    // the division below from dividing by 0.
    if (!level || !next || next->Exp <= level->Exp)
        return 1;
    return std::clamp(float(inExp - level->Exp) / float(next->Exp - level->Exp), 0.f, 1.f);
}

}
