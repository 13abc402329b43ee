#include "Scripts/Common/Sorting/Popups/EquipSortPopup.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Common/Sorting/Popups/AbstractSortPopupView.h"
#include "Scripts/MasterData/EventConst.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"

namespace Morvek {

using Change = AbstractSortPopupView::Change;

VIEW(EquipSortPopup)

namespace {

constexpr int SEASON_WITH_LIMITED_SOLDIERS = 3;

bool hasEventLimitedSoldiers()
{
    const int type = EventMasterTable::GetEventQuestType();
    if (type != EventConst::RENTAISEN_TYPE)
        return type == EventConst::SETSUBUN_TYPE;
    const auto settings = EventMasterTable::GetSettings<EventMasterTable::SettingsColumnRentaisen>();
    return settings.season_type == SEASON_WITH_LIMITED_SOLDIERS;
}

}

void EquipSortPopup::connectToggles()
{
    SortEquipmentController& soldiers = controller<SortEquipmentController>();
    answer(m_view->OnTopLeftTogglesValueChangedObservable(),
           [&soldiers](Change change) { soldiers.SetEquipmentType(change.sortIndex); });
    answer(m_view->OnBottomLeftTogglesValueChangedObservable(),
           [&soldiers](Change change) { soldiers.SetRankType(change.sortIndex); });

    for (const Ref<AbstractSortPopupToggle>& toggle : m_view->TopLeftToggles()) {
        if (toggle->SortIndex() == int(SortEquipmentType::EtcSolder))
            toggle->GetGameObject().SetActive(hasEventLimitedSoldiers());
    }
}

void EquipSortPopup::UpdateSort(const SortPopupResetArguments& inResetArgs)
{
    m_view->UpdateTopLeftToggles(inResetArgs.EquipTypeArray);
    m_view->UpdateBottomLeftToggles(inResetArgs.OtherHashSet);
}

}
