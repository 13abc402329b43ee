/*
 * Orders horses by ascending id and keeps those whose type is among the applied ones. A press
 * changes the preview alone; applying copies it into the set that sorting reads, and cancelling
 * copies that set back.
 */
#include "Scripts/Common/Sorting/SortHorseController.h"

#include "Scripts/Player/SwordRecords/EquipGatheredData.h"

namespace Morvek {

SortHorseController::SortHorseController(EquipmentData::HorseType inEquipStart) : m_equipStart(inEquipStart)
{
    onResetSelection();
}

void SortHorseController::onResetSelection()
{
    m_horseTypePreviewList.clear();
    if (m_equipStart == EquipmentData::HorseType::All)
        m_horseTypePreviewList = {ALL_TYPES};
    // The applied types follow the preview at once, so a cancel right after a reset changes
    // nothing.
    ApplyPreview();
}

void SortHorseController::SetHorseType(EquipmentData::HorseType inType)
{
    toggleType(m_horseTypePreviewList, int(inType));
}

SortPopupResetArguments SortHorseController::previewArguments() const
{
    return SortPopupResetArguments::OfHorses(m_horseTypePreviewList);
}

SortPopupResetArguments SortHorseController::OnPressCancelSort()
{
    m_horseTypePreviewList = m_horseTypeHashSet;
    return previewArguments();
}

SortHorseController::Entries SortHorseController::Sort(Entries& ioEntries) const
{
    // The filter below only copies: horses that it drops stay in the caller's list, in their
    // sorted place.
    std::ranges::stable_sort(ioEntries, {}, [](const Shared<EquipGatheredData>& entry) { return entry->EquipId(); });
    Entries kept;
    for (const Shared<EquipGatheredData>& entry : ioEntries) {
        if (hasType(m_horseTypeHashSet, entry->MasterHorseType()))
            kept.push_back(entry);
    }
    return kept;
}

SortHorseController::Entries SortHorseController::OnPressSortEquipButton(Entries& ioEntries)
{
    ApplyPreview();
    return Sort(ioEntries);
}

}
