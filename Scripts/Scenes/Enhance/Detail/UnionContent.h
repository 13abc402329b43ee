#pragma once

#include "Scripts/Common/Enhancement/LevelGauge.h"
#include "Scripts/Common/Enhancement/LevelRewardList.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Scenes/Enhance/Detail/AbstractEnhanceDetailContent.h"
#include "Scripts/Scenes/Enhance/Detail/AbstractEnhanceSwordScrollView.h"

namespace Engine {
}

namespace Morvek {

class LevelRewardList;
class SwordBaseData;

// Lists the other copies of the base sword, in any form.
class UnionSwordScrollView final : public AbstractEnhanceSwordScrollView {
    COMPONENT(UnionSwordScrollView, AbstractEnhanceSwordScrollView)

private:
    const char* toggleKey() const override;
    bool onFilter(const SwordBaseData& inMaterial) const override;
    bool canAdd(const SwordBaseData& inMaterial) const override;
    Task<Ref<ISortPopup>> createSortPopup(CancellationToken inToken) override;
};

// View: Enhance/UnionDetail.
class UnionContent final : public AbstractEnhanceDetailContent {
    COMPONENT(UnionContent, AbstractEnhanceDetailContent)

public:
    // After a union the panel shows the new sword; these two set its gauge back, and let it run up.
    void SetBeforeFalroLevel(const LevelGauge::Growth& inGrowth) { m_gauge->ShowBefore(inGrowth); }
    Task<> PlayFalroLevelUp(const LevelGauge::Growth& inGrowth, CancellationToken inToken)
    {
        return m_gauge->Play(inGrowth, inToken);
    }

private:
    void onInitialize() override;
    void setInfo() override;
    void showProjection(const SwordBaseList& inMaterials) override;

    Ref<LevelGauge> m_gauge;
    Ref<LevelRewardList> m_rewardList;
};

class UnionRewardResultPopup final : public LevelRewardPopup {
    COMPONENT(UnionRewardResultPopup, LevelRewardPopup)
};

}
