/*
 * Fills the top list of swords that may be enhanced and keeps it in step with the selected type.
 * UpdateScrollView stores the type and the exclusions, picks that type's sort controller and ends
 * in sortData, which rebuilds m_swordSortedList from the player's swords; onItemUpdated then reads
 * that list by slot. A change of the check box or of a sword's lock runs sortData again, so the
 * filter and the empty message follow. InitializeScrollview has to come first, as it makes the two
 * sort controllers.
 */
#include "Scripts/Scenes/Enhance/EnhanceScrollView.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Preferences/PlayerPrefsKeyData.h"
#include "Scripts/Base/Preferences/SaveUtill.h"
#include "Scripts/Common/Sorting/SortEnums.h"
#include "Scripts/Common/Sorting/SortSwordController.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/ScrollviewStatusSwordView.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Common/SwordLists/ScrollviewSword.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Scenes/Enhance/Detail/AbstractEnhanceSwordScrollView.h"
#include "Scripts/Scenes/Enhance/EnhanceConstants.h"
#include "Scripts/Scenes/Enhance/EnhanceSwordData.h"
#include "Scripts/Widgets/IconWarningMessage.h"
#include "Scripts/Widgets/Lists/AbstractScrollviewItem.h"
#include "Scripts/Widgets/Toggles/MorvekToggle.h"

namespace Morvek {

VIEW(EnhanceScrollViewItem, m_selectButton)
VIEW(EnhanceScrollView, m_toggle, m_warningMessage)

namespace Terms = LocalizationKeys::SCENE::ENHANCE;

// Two conditions act on the button separately: a sword that is at its maximum for this type has no
// button at all, while one whose status isn't normal keeps a button that can't be pressed.
void EnhanceScrollViewItem::ShowFor(EnhanceType inType)
{
    if (inType == EnhanceType::Union)
        m_swordHelper->StatusSwordView->SetUnionStatusColor();
    else
        m_swordHelper->StatusSwordView->SetCompositionStatusColor();
    m_selectButton->SetInteractable(ScrollviewSword::checkIsSwordStatusNormal(*m_swordData));
    m_selectButton->GetGameObject().SetActive(!EnhanceSwordData(*m_swordData).IsMax(inType));
    m_swordHelper->IconView->SetUsageScoreIconActive(m_swordData->IsGetArtifactUsageScore);
}

void EnhanceScrollView::InitializeScrollview()
{
    ScrollviewSwordSort::InitializeScrollview();
    createPoolingObjects<EnhanceScrollViewItem>();
    m_compositionSortController = createSortController();
    m_unionSortController = Make<SortSwordController>(startSortSwordType(), DisplayOrderEnum::FalroLevel);
    initializeSort();
    postInitializeSwordScrollview();
    answer(m_toggle->Changed(), [this](bool isOn) {
        SaveUtill::SetBoolean(toggleKey(), isOn);
        sortData();
    });
}

void EnhanceScrollView::UpdateScrollView(EnhanceType inType, std::vector<int> inExclusionList)
{
    m_currEnhanceType = inType;
    m_exclusionList = std::move(inExclusionList);
    m_sortController = inType == EnhanceType::Union ? m_unionSortController : m_compositionSortController;
    m_toggle->SetText(Format(Terms::TOP_TOGGLE_FORMAT, EnhanceConstants::TypeName(inType)));
    m_warningMessage->SetText(Format(Terms::WARNING_TOP_EMPTY, EnhanceConstants::TypeName(inType)));
    // The key depends on m_currEnhanceType, so the type has to be set before this. Setting the box
    // without notice keeps the Changed handler from saving the default as if the player had chosen
    // it, and from sorting once more than the call below.
    m_toggle->SetOnWithoutNotify(SaveUtill::GetBoolean(toggleKey(), true));
    sortData();
}

const char* EnhanceScrollView::toggleKey() const
{
    return m_currEnhanceType == EnhanceType::Union ? PlayerPrefsKeyData::UNION_IS_UNION_SELECT
                                                   : PlayerPrefsKeyData::COMPOSITION_IS_COMPOSITION_SELECT;
}

void EnhanceScrollView::onItemInitialized(AbstractScrollviewItem& inItem)
{
    ScrollviewSwordSort::onItemInitialized(inItem);
    const Ref<EnhanceScrollViewItem> cell = &dynamic_cast<EnhanceScrollViewItem&>(inItem);
    // The handler asks the cell for its sword at the time of the press, because a cell shows
    // different swords as its slot changes.
    answer(cell->SelectButton(), [this, cell] { m_onSelectSubject.Send(SwordPtr(cell->SwordDataRef())); });
    answer(cell->GetSwordHelper().IconView->UpdateLockObservable(),
           [this] { sortData(); }); // one material more or less
}

void EnhanceScrollView::onItemUpdated(AbstractScrollviewItem& inItem, int inSlot)
{
    showSword(inItem, m_swordSortedList.at(size_t(inSlot)));
    dynamic_cast<EnhanceScrollViewItem&>(inItem).ShowFor(m_currEnhanceType);
}

void EnhanceScrollView::sortData()
{
    // Without a controller there is no order to sort by, so the list stays as it is.
    if (!m_sortController)
        return;
    m_swordSortedList = sortedSwords(swordPartyData().SwordList);
    if (m_toggle->IsOn()) {
        // Gathered once for the whole pass, so that each sword is checked against the forms of
        // material and not against every other sword.
        const std::vector<Material> materials = findMaterials();
        std::erase_if(m_swordSortedList, [&](const SwordPtr& sword) { return !canBeEnhancedNow(*sword, materials); });
    }
    // Judged after the filter, so the message also appears when the player has swords but none of
    // them can be enhanced now.
    m_warningMessage->SetActive(m_swordSortedList.empty());
    ScrollviewSwordSort::sortData();
}

bool EnhanceScrollView::isMaterialCandidate(const SwordBaseData& inSword) const
{
    return checkIsSwordNorLocked(inSword) && AbstractEnhanceSwordScrollView::IsSpare(inSword, m_exclusionList);
}

// Groups the candidates by SwordId: three spare swords with SwordId 7 become one entry with swords
// = 3 and the first of them as its example.
std::vector<EnhanceScrollView::Material> EnhanceScrollView::findMaterials() const
{
    std::unordered_map<int, Material> bySwordId;
    for (const SwordPtr& sword : swordPartyData().SwordList) {
        if (!isMaterialCandidate(*sword))
            continue;
        Material& material = bySwordId[sword->SwordId];
        // The count is 0 only at the first sword of a form, so later ones raise the count but
        // don't replace the example.
        if (material.swords++ == 0)
            material.first = sword;
    }
    std::vector<Material> materials;
    for (auto& [swordId, material] : bySwordId) {
        // Union compares BaseId and never reads the gains, so they stay zero there.
        if (m_currEnhanceType == EnhanceType::Composition)
            material.gains = EnhanceSwordData::GainsOf(*material.first);
        materials.push_back(std::move(material));
    }
    return materials;
}

bool EnhanceScrollView::canBeEnhancedNow(const SwordBaseData& inSword, const std::vector<Material>& inMaterials) const
{
    const EnhanceSwordData room(inSword);
    if (!checkIsSwordStatusNormal(inSword) || room.IsMax(m_currEnhanceType))
        return false;
    return std::ranges::any_of(inMaterials, [&](const Material& material) {
        const bool isOfUse = m_currEnhanceType == EnhanceType::Union ? material.first->BaseId == inSword.BaseId
                                                                     : room.CheckStatusCanPlus(material.gains);
        // A sword can be among the candidates itself but can't be its own material. With a count
        // of 1 the entry helps only if its one sword is another; with 2 or more there is at least
        // one other, whichever is first.
        return isOfUse && (material.swords > 1 || material.first->SerialId != inSword.SerialId);
    });
}

}
