/*
 * Lists the rewards of a sword with their levels. They hang on the base id, so the forms of a
 * sword share them, and picking a level is left to the caller.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct SwordFalroLevelRewardMaster {
    int SwordBaseId, Level, RewardId, ItemType, ItemId, ItemNum;

    RECORD(SwordFalroLevelRewardMaster, SwordBaseId, Level, RewardId, ItemType, ItemId, ItemNum)
};

class SwordFalroLevelRewardMasterTable final : public AbstractMasterTable<SwordFalroLevelRewardMaster> {
public:
    static Rows GetAllRewardList(int inSwordBaseId) { return where({{&Row::SwordBaseId, inSwordBaseId}}); }
};

}
