#pragma once

#include "Scripts/Player/SwordRecords/SwordBaseData.h"

namespace Morvek {

// A sword after a battle, with the experience that it has gained there. -1 is a gain that the reply didn't give.
class ResultUnitData final : public SwordBaseData {
public:
    explicit ResultUnitData(const JsonValue& inSword) { UpdateData(inSword); }
    void UpdateData(const JsonValue& inSword) override;

    int64_t TotalGetExp() const { return GetExp + GetBonusExp; }

    int64_t GetExp = 0;
    int64_t GetBonusExp = 0;
    int64_t CurrentExp = 0; // before the battle
    bool IsLevelUp = false;
};

}
