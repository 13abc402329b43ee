#pragma once

#include "Scripts/Common/Enhancement/LevelGauge.h"
#include "Scripts/Common/Enhancement/LevelRewardList.h"
#include "Scripts/Records/Rows/RItem.h"

namespace Morvek {

class SwordBaseData;

// Where a number of materials would take a sword's falro level.
struct UnionFalroData {
    int CurLevel = 0;
    int CurExp = 0;      // above the start of that level
    int NextLeveExp = 0; // from that level to the next
    int RemainNum = 0;   // materials that the next level still takes
    bool IsLevelUp = false;
    bool IsLevelMax = false;
};

// The sums of a union, for one base sword. They are a preview: the server decides.
class UnionModel {
public:
    static constexpr int MATERIAL_EXP = 100;

    explicit UnionModel(const SwordBaseData& inSword);

    int MaxNeedCount() const; // the materials that take it to its highest level
    UnionFalroData CreateFalroData(int inMaterialCount) const;
    LevelGauge::Growth GrowthTo(const UnionModel& inAfter) const;

    // Level by level; those that are still to come stand first.
    std::vector<LevelRewardRow> CreateRewardList() const;
    // What a reply has granted, by level.
    static std::vector<LevelRewardRow> CreateResultList(const OrderedMap<int, std::vector<RItemAmount>>& inRewards);

private:
    int getExp(int inLevel) const;

    int m_baseId, m_level, m_exp;
    int m_maxLevel = 0, m_growType = 0;
};

}
