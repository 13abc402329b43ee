#pragma once

#include "Scripts/Common/SwordLists/ScrollviewSwordItem.h"
#include "Scripts/Records/Castle/OrganizationApi.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

// A row of the record book's list of swords: when the sword came, when it first went on a walk, and the buttons for its
// equipment and its training. View: Party/Selection/OrganizationSwordItem.
class OrganizationSwordScrollViewItem final : public ScrollviewSwordItem {
    COMPONENT(OrganizationSwordScrollViewItem, ScrollviewSwordItem)
public:
    using SwordPtr = Shared<SwordBaseData>;
    using WalkDates = OrderedMap<int, OrganizationIndexApi::RSword::RWalk>;

    // By serial ids: who may leave for training, who may be called back. Again whenever the server has told anew.
    void Initialize(std::vector<int> inExtremeLeaveArray, std::vector<int> inExtremeBackArray, WalkDates inWalkDateDic);
    void UpdateData(SwordPtr inSword, EquipBaseList inEquipList, ArtifactList inArtifactList) override;
    void ChangeStatus(StatusEnum inStatus); // which of the two dates is shown

    const Observable<SwordPtr>& OnPressEquipmentButtonObservable() const { return m_onPressEquipmentButtonSubject; }
    const Observable<SwordPtr>& OnPressLeaveButtonObservable() const { return m_onPressLeaveButtonSubject; }
    const Observable<SwordPtr>& OnPressBackButtonObservable() const { return m_onPressBackButtonSubject; }

private:
    void awake() override;
    void showTrainingButtons(const SwordBaseData& inSword);
    bool canLeave(const SwordBaseData& inSword) const;

    Ref<Text> m_createdAtYear, m_createdAtMonthDay, m_walkFirstYear, m_walkFirstMonthDay;
    Ref<GameObject> m_createdAtDateGO, m_walkDateGO, m_walkDateOnGO, m_walkDateOffGO;
    Ref<Button> m_equipmentButton, m_leaveButton, m_backButton;

    std::vector<int> m_extremeLeaveArray, m_extremeBackArray;
    WalkDates m_walkDateDic;
    Subject<SwordPtr> m_onPressEquipmentButtonSubject, m_onPressLeaveButtonSubject, m_onPressBackButtonSubject;
};

}
