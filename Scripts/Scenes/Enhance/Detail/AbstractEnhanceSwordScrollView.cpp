/*
 * Lists the swords that may be used up for one base sword and keeps those chosen.
 * m_swordSortedList holds what is shown, m_materialList what is chosen, in the order of picking. A
 * new base sword, the toggle or a lock change goes through sortData, which rebuilds the first and
 * drops locked swords from the second; a tap changes only the second and goes through showChoice.
 * Both paths end in the change signal that listeners redraw from.
 */
#include "Scripts/Scenes/Enhance/Detail/AbstractEnhanceSwordScrollView.h"

#include "Engine/Core/Ranges.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Scenes/Enhance/EnhanceConstants.h"
#include "Scripts/Scenes/Enhance/EnhanceSwordData.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/Lists/AbstractScrollviewItem.h"
#include "Scripts/Widgets/Toggles/MorvekToggle.h"

namespace Morvek {

VIEW(EnhanceMaterialItem, m_selectButton, m_selectedFrameButton, m_selectedFrameGO, m_attackText, m_leadershipText,
     m_mobilityText, m_impulseText)
VIEW(AbstractEnhanceSwordScrollView, m_toggle)

void EnhanceMaterialItem::ShowChoice(bool inIsSelected, bool inCanBeSelected)
{
    // Only the plain button obeys the limit. The frame button replaces it on a chosen cell, so a
    // sword can still be dropped when no more can be added.
    m_selectButton->SetInteractable(inCanBeSelected);
    CellParts::Show(m_selectButton, !inIsSelected);
    CellParts::Show(m_selectedFrameButton, inIsSelected);
    m_selectedFrameGO->SetActive(inIsSelected);
    m_swordHelper->IconView->SetUsageScoreIconActive(m_swordData->IsGetArtifactUsageScore);
    // The attack text stands for all four: a view without it shows no gains, and one with it needs
    // the other three too, as showGains writes to them unchecked.
    if (m_attackText)
        showGains();
}

void EnhanceMaterialItem::showGains()
{
    namespace Terms = LocalizationKeys::COMMON::TEXT;
    // The texts must keep the order of Gains, since one index reads both. A gain of 0 becomes a
    // hyphen, a gain of 3 is shown as a plus value.
    const std::array<Ref<Text>, 4> texts {m_attackText, m_leadershipText, m_mobilityText, m_impulseText};
    const EnhanceSwordData::Gains gains = EnhanceSwordData::GainsOf(*m_swordData);
    for (size_t i = 0; i < texts.size(); ++i)
        texts[i]->SetText(gains[i] == 0 ? Terms::DOUBLE_BYTES_HYPHEN.Text() : Format(Terms::STATS_PLUS, gains[i]));
}

// ---- Which swords are listed.

bool AbstractEnhanceSwordScrollView::IsSpare(const SwordBaseData& inSword, const std::vector<int>& inExclusionList)
{
    // Locks are not tested here: sortData hides locked swords if the toggle is on, and canSelect
    // refuses them in either case.
    return !checkIsSecretary(inSword) && !checkIsParty(inSword) && checkIsSwordStatusNormal(inSword)
        && !Contains(inExclusionList, inSword.SerialId);
}

void AbstractEnhanceSwordScrollView::InitializeScrollview()
{
    // On, the default, hides locked swords. It is restored silently, so that loading the setting
    // neither saves it again nor sorts.
    m_toggle->SetOnWithoutNotify(SaveUtill::GetBoolean(toggleKey(), true));
    answer(m_toggle->Changed(), [this](bool isOn) {
        SaveUtill::SetBoolean(toggleKey(), isOn);
        sortData();
    });
    ScrollviewSwordSort::InitializeScrollview();
    createPoolingObjects<EnhanceMaterialItem>();
    setupSort();
    initializeSort();
    postInitializeSwordScrollview();
}

void AbstractEnhanceSwordScrollView::ResetScrollView(SwordPtr inBaseSword, std::vector<int> inExclusionList)
{
    // Must be worked out before the member is overwritten. The list jumps to the top for a
    // different sword only; a refresh of the same one keeps its place.
    const bool isAnother = !m_curCompositionSword || m_curCompositionSword->SerialId != inBaseSword->SerialId;
    m_curCompositionSword = std::move(inBaseSword);
    m_exclusionList = std::move(inExclusionList);
    // Cleared before sorting, so that the signal sent by sortData already reports an empty choice.
    ClearMaterial();
    sortData();
    if (isAnother)
        SetVerticalNormalizedPosition(1);
}

bool AbstractEnhanceSwordScrollView::isMaterial(const SwordBaseData& inSword) const
{
    // Without a base sword nothing is a material. The base itself is ruled out by serial id, so
    // another record of the same sword is caught too.
    return m_curCompositionSword && inSword.SerialId != m_curCompositionSword->SerialId
        && IsSpare(inSword, m_exclusionList) && onFilter(inSword);
}

void AbstractEnhanceSwordScrollView::sortData()
{
    // Calls that come before the sort controller exists do nothing and send no signal.
    if (!m_sortController)
        return;
    // One that was locked after it had been chosen must not be used up.
    std::erase_if(m_materialList, [](const SwordPtr& sword) { return checkIsSwordLocked(*sword); });
    // Rebuilt from the full party data each time, so swords hidden earlier can return. Filters
    // narrow this list alone: a chosen sword that a filter hides stays chosen.
    m_swordSortedList = sortedSwords(swordPartyData().SwordList);
    std::erase_if(m_swordSortedList, [this](const SwordPtr& sword) {
        return !isMaterial(*sword) || (m_toggle->IsOn() && !checkIsSwordNorLocked(*sword));
    });
    ScrollviewSwordSort::sortData();
    m_onChangedSubject.Send();
}

bool AbstractEnhanceSwordScrollView::HasAnySelect() const
{
    // Ignores the limit and what is already chosen; one unlocked sword in the list is enough.
    return std::ranges::any_of(m_swordSortedList, [](const SwordPtr& sword) { return checkIsSwordNorLocked(*sword); });
}

// ---- Cells.

void AbstractEnhanceSwordScrollView::onItemInitialized(AbstractScrollviewItem& inItem)
{
    ScrollviewSwordSort::onItemInitialized(inItem);
    const Ref<EnhanceMaterialItem> cell = &dynamic_cast<EnhanceMaterialItem&>(inItem);
    // The handlers ask the cell for its sword at the moment of the tap, because pooled cells are
    // given other swords as the list scrolls.
    answer(cell->SelectButton(), [this, cell] { onSelect(cell->SwordDataRef()); });
    answer(cell->SelectedFrameButton(), [this, cell] { onSelectFrame(cell->SwordDataRef()); });
    answer(cell->GetSwordHelper().IconView->UpdateLockObservable(), [this] { sortData(); });
}

void AbstractEnhanceSwordScrollView::onItemUpdated(AbstractScrollviewItem& inItem, int inSlot)
{
    const SwordPtr& sword = m_swordSortedList.at(size_t(inSlot));
    showSword(inItem, sword);
    dynamic_cast<EnhanceMaterialItem&>(inItem).ShowChoice(isSelected(*sword), canSelect(*sword));
}

// ---- Choosing.

bool AbstractEnhanceSwordScrollView::isSelected(const SwordBaseData& inSword) const
{
    return bool(FindBySerialId(m_materialList, inSword.SerialId));
}

bool AbstractEnhanceSwordScrollView::canSelect(const SwordBaseData& inSword) const
{
    // The answer depends on how many are chosen: the pick that reaches SELECT_MAX makes it false
    // for every sword, and dropping one opens the list again.
    return std::ssize(m_materialList) < EnhanceConstants::SELECT_MAX && checkIsSwordNorLocked(inSword)
        && canAdd(inSword);
}

void AbstractEnhanceSwordScrollView::onSelect(SwordPtr inSword)
{
    // Guards against a second entry for the same sword, which would send its serial id twice.
    if (isSelected(*inSword) || !canSelect(*inSword))
        return;
    m_materialList.push_back(std::move(inSword));
    showChoice();
}

void AbstractEnhanceSwordScrollView::onSelectFrame(SwordPtr inSword)
{
    std::erase_if(m_materialList, [&](const SwordPtr& chosen) { return chosen->SerialId == inSword->SerialId; });
    showChoice();
}

void AbstractEnhanceSwordScrollView::OnSelectAll()
{
    // Earlier picks are dropped first, as the loop does not check for duplicates. canSelect is
    // asked again after each addition, so swords are taken in list order until the limit is
    // reached.
    ClearMaterial();
    for (const SwordPtr& sword : m_swordSortedList) {
        if (canSelect(*sword))
            m_materialList.push_back(sword);
    }
    showChoice();
}

void AbstractEnhanceSwordScrollView::OnCancelAll()
{
    ClearMaterial();
    showChoice();
}

void AbstractEnhanceSwordScrollView::showChoice()
{
    // All visible cells are redrawn, not just the tapped one, since a single pick can change
    // whether the others may be selected. The listing is unchanged, so no new sort is needed.
    UpdateScrollview();
    m_onChangedSubject.Send();
}

}
