/*
 * Holds the requirements of season exchanges. One RequirementId may stand on several rows, so the
 * lookup returns a list of matches and not a single row.
 */
#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

struct SeasonExchangeRequirementMaster {
    int RequirementId, ItemType, ItemId, ItemNum;

    RECORD(SeasonExchangeRequirementMaster, RequirementId, ItemType, ItemId, ItemNum)
};

class SeasonExchangeRequirementMasterTable final : public AbstractMasterTable<SeasonExchangeRequirementMaster> {
public:
    static Rows GetDataList(int inRequirementId) { return where({{&Row::RequirementId, inRequirementId}}); }
};

}
