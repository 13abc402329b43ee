/*
 * Declares the row that ChangeEquipmentScrollView reuses for its three kinds of content, with
 * showEquipment as the part that soldiers and horses share.
 */
#pragma once

#include "Scripts/Common/Party/Equipment/Lists/AbstractEquipmentScrollViewItem.h"
#include "Scripts/Widgets/StatusCells/StatusView.h"

namespace Morvek {

class EquipBaseData;
class EquipGatheredData;

// A row of soldiers of one kind, of a horse, or of amulets. View: Party/Equipment/EquipmentRow.
class ChangeEquipmentScrollViewItem final : public AbstractEquipmentScrollViewItem {
    COMPONENT(ChangeEquipmentScrollViewItem, AbstractEquipmentScrollViewItem)
public:
    void ShowSoldiers(const EquipGatheredData& inEntry);
    void ShowHorse(const EquipGatheredData& inEntry);
    void ShowAmulet(int inConsumableId, int inCount);

private:
    void showEquipment(const EquipBaseData& inEquip);

    // Holds the status display as a whole, so that it can be switched off for amulets, which have
    // no such values.
    Ref<GameObject> m_statusRootGO;
    StatusElement m_soldier, m_atk, m_def, m_mobile, m_back, m_scout, m_hide;
    Ref<Text> m_amountText, m_descriptionText;
};

}
