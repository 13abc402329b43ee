/*
 * Sends the type and rank presses of a soldier list to its controller, and sets both groups from
 * what the controller announces. While connecting, it also decides whether the toggle for event
 * soldiers is shown.
 */
#include "Scripts/Common/Sorting/Popups/EquipSortPopup.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/Sorting/Popups/AbstractSortPopupView.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"

namespace Morvek {

using Change = AbstractSortPopupView::Change;

VIEW(EquipSortPopup)

void EquipSortPopup::connectToggles()
{
    SortEquipmentController& soldiers = controller<SortEquipmentController>();
    answer(m_view->OnTopLeftTogglesValueChangedObservable(),
           [&soldiers](Change change) { soldiers.SetEquipmentType(change.sortIndex); });
    answer(m_view->OnBottomLeftTogglesValueChangedObservable(),
           [&soldiers](Change change) { soldiers.SetRankType(change.sortIndex); });

    const std::optional<int> seasonOfOwnSoldiers = EventConst::RunningTraits().SeasonOfOwnSoldiers;
    for (const Ref<AbstractSortPopupToggle>& toggle : m_view->TopLeftToggles()) {
        // Shown when the running event's season of own soldiers is the current one: 5 and 5 show
        // it, 5 and 6 hide it.
        if (toggle->SortIndex() == int(SortEquipmentType::EtcSolder))
            toggle->GetGameObject().SetActive(seasonOfOwnSoldiers == EventMasterTable::GetSeason());
    }
}

// Replaces the base version because the types come from EquipTypeArray here; the right group is
// left alone, as nothing is connected to it.
void EquipSortPopup::UpdateSort(const SortPopupResetArguments& inResetArgs)
{
    m_view->UpdateTopLeftToggles(inResetArgs.EquipTypeArray);
    m_view->UpdateBottomLeftToggles(inResetArgs.OtherHashSet);
}

}
