/*
 * Fills one row in one of three ways, for soldiers, a horse or amulets. The same row object can
 * change from one kind to another, so each way sets the look, both texts, the status cells and the
 * wearer, even if only to clear them.
 */
#include "Scripts/Common/Party/Equipment/Lists/ChangeEquipmentScrollViewItem.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/MasterData/MasterTable/Trade/ConsumableMasterTable.h"
#include "Scripts/Player/SwordRecords/EquipGatheredData.h"

namespace Morvek {

VIEW(ChangeEquipmentScrollViewItem, m_statusRootGO, m_soldier, m_atk, m_def, m_mobile, m_back, m_scout, m_hide,
     m_amountText, m_descriptionText)

void ChangeEquipmentScrollViewItem::ShowSoldiers(const EquipGatheredData& inEntry)
{
    showEquipment(*inEntry.EquipData);
    m_amountText->SetText(Format(LocalizationKeys::COMMON::TEXT::AMOUNT, inEntry.SerialIdList.size()));
    setWearer({}, false);
}

void ChangeEquipmentScrollViewItem::ShowHorse(const EquipGatheredData& inEntry)
{
    showEquipment(*inEntry.EquipData);
    m_amountText->SetText("");
    setWearer(inEntry.IsSwordEquip() ? std::optional(inEntry.SwordBaseData->SwordStatus) : std::nullopt,
              inEntry.IsSwordUnavailable);
}

void ChangeEquipmentScrollViewItem::ShowAmulet(int inConsumableId, int inCount)
{
    const ConsumableMaster* const row = ConsumableMasterTable::GetData(inConsumableId);
    setLook(EquipLook::OfAmulet(inConsumableId));
    // An id that the master table doesn't know gives an empty description instead of a null
    // access.
    m_descriptionText->SetText(row ? row->Description : "");
    m_amountText->SetText(Format(LocalizationKeys::COMMON::TEXT::AMOUNT, inCount));
    m_statusRootGO->SetActive(false);
    setWearer({}, false);
}

void ChangeEquipmentScrollViewItem::showEquipment(const EquipBaseData& inEquip)
{
    setLook(EquipLook::Of(inEquip));
    m_descriptionText->SetText("");
    m_statusRootGO->SetActive(true);
    m_soldier.SetView(inEquip.Soldier);
    // Cells and parameters are paired by position: m_atk takes entry 0, m_mobile entry 2 and
    // m_hide entry 5. The list must keep the order of MasterParameterArray, which needs at least
    // six entries.
    for (size_t i = 0; const StatusElement* element : {&m_atk, &m_def, &m_mobile, &m_back, &m_scout, &m_hide})
        element->SetView(inEquip.MasterParameterArray[i++]);
}

}
