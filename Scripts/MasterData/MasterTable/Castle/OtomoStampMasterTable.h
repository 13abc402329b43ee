#pragma once

#include "Scripts/MasterData/AbstractMasterTable.h"

namespace Morvek {

// A stamp that the portrait mode can place on a picture.
struct OtomoStampMaster {
    int StampId;
    int CategoryId; // above 100 those that a player has to earn
    int OrderNum, ReverseFlag;
    std::string_view ReleasedAt; // empty means always

    RECORD(OtomoStampMaster, StampId, CategoryId, OrderNum, ReverseFlag, ReleasedAt)
};

class OtomoStampMasterTable final : public AbstractMasterTable<OtomoStampMaster> {
public:
    static constexpr int LIMITED_START_CATEGORY = 100;

    static Rows GetReleasedStamp(int inCategory);
    static const Row* GetData(int inCategoryId, int inStampId, bool inCheckReleaseAt);
    static std::vector<int> GetCategories();             // ascending, without those that have to be earned
    static const Row* GetLimitedCategory(int inStampId); // an unknown stamp is an exception
};

}
