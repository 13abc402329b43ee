#pragma once

#include "Scripts/Common/Party/PartySlot.h"
#include "Scripts/Common/SwordPages/ViewpagerSword.h"
#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Player/Sortie/PartyHelper.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"

namespace Morvek {

class ViewpagerPartyPage;

// The player's open parties, one on each page. Only the page in the centre can be pressed and dragged on; the viewer
// tells of that, and changes nothing itself.
class ViewpagerParty final : public ViewpagerSword {
    COMPONENT(ViewpagerParty, ViewpagerSword)
public:
    void InitializePageViewer() override;
    void PostInitialize(int inPageIndex) override;
    void UpdatePage(int inPageIndex) override;

    // Marks those slots of the shown party that the result blames. Without a complete result, none.
    void SetWarningIconActive(const PartyHelper::PartyStatusResult* inResult, bool inIsComplete);

    const ObservableValue<PartyPlace>& CurrentPartyIdObservable() const { return m_currentPartyIdReactive; }
    const Observable<SlotMove>& OnDragAndDropResultObservable() const { return m_onDragAndDropResultSubject; }
    const Observable<PartySlot>& OnPressEquipmentButtonObservable() const { return m_onPressEquipmentButtonSubject; }
    const Observable<PartySlot>& OnPressChangeButtonObservable() const { return m_onPressChangeButtonSubject; }
    const Observable<PartySlot>& OnPressRemoveButtonObservable() const { return m_onPressRemoveButtonSubject; }
    // Each page's "ConquestInfo", from the left, while InitializePageViewer makes them.
    const Observable<Ref<GameObject>>& OnInitializeConquest() const { return m_onInitializeConquest; }

private:
    void updateData(bool inCanClearData) override;
    void connectCenterPage(ViewpagerPartyPage& ioPage);
    void fillPages();
    SwordBaseList getSwordPerPage(int inPage) const;

    Ref<GameObject> m_pagePrefab, m_pageItemPrefab;
    std::vector<Ref<ViewpagerPartyPage>> m_pageList; // left, centre, right

    ObservableValue<PartyPlace> m_currentPartyIdReactive {FIRST_PARTY};
    Subject<SlotMove> m_onDragAndDropResultSubject;
    Subject<PartySlot> m_onPressEquipmentButtonSubject, m_onPressChangeButtonSubject, m_onPressRemoveButtonSubject;
    Subject<Ref<GameObject>> m_onInitializeConquest;
};

}
