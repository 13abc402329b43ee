#pragma once

#include "Scripts/Common/SwordLists/VerticalScrollview.h"
#include "Scripts/Scenes/Organization/Sword/OrganizationSwordScrollViewItem.h"

namespace Engine {
class Toggle;
}

namespace Morvek {

// All swords of the player; with its tick, only those that are on their training journey or else may set out on it.
class OrganizationSwordScrollView final : public VerticalScrollview {
    COMPONENT(OrganizationSwordScrollView, VerticalScrollview)
public:
    void SetupExtendData(const OrganizationIndexApi::RSword& inSwords); // before it is initialised
    void InitializeScrollview() override;

    const Observable<SwordPtr>& OnPressEquipmentButtonObservable() const { return m_onPressEquipmentButtonSubject; }
    const Observable<SwordPtr>& StartLeaveObservable() const { return m_startLeaveSubject; }
    const Observable<SwordPtr>& BackFromLeaveObservable() const { return m_backFromLeaveSubject; }

private:
    StatusEnum getStartStatus() const override { return StatusEnum::SingleEquipment; }
    void onItemInitialized(AbstractScrollviewItem& inItem) override;
    void onItemUpdated(AbstractScrollviewItem& inItem, int inSlot) override;
    void sortData() override;

    Ref<Toggle> m_leaveToggle;

    RExtreme m_extreme;
    OrganizationSwordScrollViewItem::WalkDates m_walkDateDic;
    Subject<SwordPtr> m_onPressEquipmentButtonSubject, m_startLeaveSubject, m_backFromLeaveSubject;
};

}
