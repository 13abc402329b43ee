/*
 * Connects the single group of a horse popup to its controller and sets it from what that
 * announces.
 */
#include "Scripts/Common/Sorting/Popups/HorseSortPopup.h"

#include "Scripts/Common/Sorting/Popups/AbstractSortPopupView.h"

namespace Morvek {

VIEW(HorseSortPopup)

void HorseSortPopup::connectToggles()
{
    answer(m_view->OnTopLeftTogglesValueChangedObservable(),
           [&horses = controller<SortHorseController>()](AbstractSortPopupView::Change change) {
               // SortIndex made the number from this same enum, so the cast restores the type.
               horses.SetHorseType(EquipmentData::HorseType(change.sortIndex));
           });
}

void HorseSortPopup::UpdateSort(const SortPopupResetArguments& inResetArgs)
{
    m_view->UpdateTopLeftToggles(inResetArgs.HorseTypeHashSet);
}

}
