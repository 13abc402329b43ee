/*
 * Shows the counts for horses and artifacts and the sort button for horses alone, so the numbers
 * passed for other types are set but stay hidden.
 */
#include "Scripts/Common/Party/Equipment/Lists/ChangeEquipmentSortInfoView.h"

#include "Engine/Scenes/GameObject.h"
#include "Scripts/Widgets/Items/AmountCurAndMaxContent.h"

namespace Morvek {

VIEW(ChangeEquipmentSortInfoView, m_sortButtonGO, m_curAndMaxView)

void ChangeEquipmentSortInfoView::Set(EquipType inType, int inUnequipped, int inTotal)
{
    m_curAndMaxView->Set(inUnequipped, inTotal);
    m_curAndMaxView->SetActive(inType == EquipType::Horse || inType == EquipType::Artifact);
    m_sortButtonGO->SetActive(inType == EquipType::Horse);
}

}
