#pragma once

#include "Scripts/Common/SwordLists/ScrollviewSword.h"
#include "Scripts/Common/SwordLists/ScrollviewSwordItem.h"

namespace Morvek {

// Some of the player's swords, in a given order.
class SwordSelectDetailScrollView final : public ScrollviewSword {
    COMPONENT(SwordSelectDetailScrollView, ScrollviewSword)
public:
    // Loads what the cells need.
    Task<> Initialize(std::vector<SwordPtr> inSwordList, CancellationToken inToken);
    void SetupScrollView();

private:
    void onItemUpdated(AbstractScrollviewItem& inItem, int inSlot) override;

    std::vector<SwordPtr> m_swordList;
};

// Its cell, which marks a sword that has earned points with an artifact.
class SwordSelectDetailScrollViewItem final : public ScrollviewSwordItem {
    COMPONENT(SwordSelectDetailScrollViewItem, ScrollviewSwordItem)
public:
    void SetUsageScoreIconActive(bool inIsActive) { m_usageScoreIconGO->SetActive(inIsActive); }

private:
    Ref<GameObject> m_usageScoreIconGO;
};

}
