/*
 * Offers the materials of a union and previews its result. The list and the panel both ask a
 * UnionModel built afresh from the base sword: the list for how many materials still fit, the
 * panel for its reward rows and for the level that the chosen number would reach. Only the number
 * of materials counts, not which copies they are.
 */
#include "Scripts/Scenes/Enhance/Detail/UnionContent.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Common/Sorting/Popups/SwordSortPopup.h"
#include "Scripts/Common/Sorting/SortSwordController.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/Enhance/Detail/UnionModel.h"

namespace Morvek {

VIEW(UnionSwordScrollView)
VIEW(UnionContent, m_gauge, m_rewardList)
VIEW(UnionRewardResultPopup)

const char* UnionSwordScrollView::toggleKey() const { return PlayerPrefsKeyData::UNION_IS_UNION_LOCK; }

bool UnionSwordScrollView::onFilter(const SwordBaseData& inMaterial) const
{
    // At its highest level the base sword needs nothing more, so the list is then empty even if
    // there are copies.
    return inMaterial.BaseId == m_curCompositionSword->BaseId && UnionModel(*m_curCompositionSword).MaxNeedCount() > 0;
}

bool UnionSwordScrollView::canAdd(const SwordBaseData&) const
{
    // The test runs before the sword is added: with room for 3, a third passes while 2 are chosen,
    // and a fourth fails.
    return std::ssize(m_materialList) < UnionModel(*m_curCompositionSword).MaxNeedCount();
}

// All materials are of one type, so the types can't be chosen.
Task<Ref<ISortPopup>> UnionSwordScrollView::createSortPopup(CancellationToken inToken)
{
    const auto arguments =
        Make<SwordSortPopup::Arguments>(dynamic_cast<SortSwordController*>(m_sortController.Get()), true);
    co_return co_await PopupManager::Instance()->Create(PopupInfoConstants::Sort::SWORD, arguments, inToken);
}

void UnionContent::onInitialize() { m_rewardList->InitializeScrollview(); }

void UnionContent::setInfo()
{
    m_iconView->SetUnionData(*m_selectSwordData);
    m_rewardList->SetItems(UnionModel(*m_selectSwordData).CreateRewardList());
}

void UnionContent::showProjection(const SwordBaseList& inMaterials)
{
    namespace Terms = LocalizationKeys::SCENE::ENHANCE;
    const UnionFalroData falro = UnionModel(*m_selectSwordData).CreateFalroData(int(inMaterials.size()));
    // At the highest level there is no next step to measure against, so the gauge is simply shown
    // full.
    if (falro.IsLevelMax) {
        m_gauge->Show(falro.CurLevel, falro.IsLevelUp, 1, Terms::UNION_NEXT_LEVEL_MAX.Text());
        return;
    }
    const std::string nextLevel = Format(LocalizationKeys::COMMON::TEXT::LEVEL_FORMAT, falro.CurLevel + 1);
    // A step of 0 would divide by zero, hence the lower bound of 1. With 100 of 400 gained the
    // gauge stands at 0.25.
    m_gauge->Show(falro.CurLevel, falro.IsLevelUp, float(falro.CurExp) / float(std::max(falro.NextLeveExp, 1)),
                  Format(Terms::UNION_NEXT_LEVEL_REMAIN_FORMAT, nextLevel, falro.RemainNum));
}

}
