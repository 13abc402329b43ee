#pragma once

#include "Scripts/Common/Party/PartySlot.h"
#include "Scripts/Common/Party/Selection/SwordChoice.h"
#include "Scripts/Common/SwordLists/ScrollviewSwordItem.h"
#include "Scripts/Common/SwordLists/ScrollviewSwordSort.h"
#include "Scripts/Player/PartyPlace.h"

namespace Morvek {

// A row of a ScrollviewSelectSword, which answers its buttons. View: Party/Selection/SelectSwordItem.
class ScrollviewSelectSwordItem final : public ScrollviewSwordItem {
    COMPONENT(ScrollviewSelectSwordItem, ScrollviewSwordItem)
public:
    Ref<Button> SelectButton, EquipmentButton;
    OptionalRef<Button> SecretaryButton;
};

// All swords of the player, to choose a member of a party or the secretary from. It offers no sword that the rules
// would refuse, and sends no request. View: Party/Selection/SelectSword.
class ScrollviewSelectSword : public ScrollviewSwordSort {
    COMPONENT(ScrollviewSelectSword, ScrollviewSwordSort)
public:
    enum class StyleTypeEnum { PartySword, Secretary };

    void InitializeScrollview() override;
    virtual void UpdatePartyId(PartyPlace inParty) { m_currentPartyId = inParty; }

    // These show at the next UpdateScrollview. The slot is one of the current party; without a sword it is empty.
    void SetCurrentSelected(int inSlot, const SwordBaseData* inSword);
    void ClearCurrentSelected() { m_choice = {}; }

    void OpenSecretaryTypeFromOrganizationChart() { setStyleType(StyleTypeEnum::Secretary); }
    StyleTypeEnum StyleType() const { return m_styleType; }

    const Observable<PartySlot>& OnPressSelectButtonObservable() const { return m_onPressSelectButtonSubject; }
    const Observable<SwordPtr>& OnPressEquipmentButtonObservable() const { return m_onPressEquipmentButtonSubject; }
    const Observable<SwordPtr>& OnPressSecretaryButtonObservable() const { return m_onPressSecretaryButtonSubject; }
    // Its secretaryButton, which stands outside the list, was pressed; the list has taken that style.
    const Observable<Unit>& OnPressOpenSecretaryButtonObservable() const { return m_onPressOpenSecretaryButtonSubject; }

protected:
    void onItemInitialized(AbstractScrollviewItem& inItem) override;
    void onItemUpdated(AbstractScrollviewItem& inItem, int inSlot) override;
    DisplayOrderEnum startDisplayOrder() const override;
    void sortData() override;

private:
    void setStyleType(StyleTypeEnum inStyle);
    void applyStyle(ScrollviewSelectSwordItem& ioItem) const;

    OptionalRef<Button> m_secretaryButton;
    std::vector<Ref<ScrollviewSelectSwordItem>> m_itemList;

    PartyPlace m_currentPartyId = FIRST_PARTY;
    StyleTypeEnum m_styleType = StyleTypeEnum::PartySword;
    SwordChoice m_choice;

    Subject<PartySlot> m_onPressSelectButtonSubject;
    Subject<SwordPtr> m_onPressEquipmentButtonSubject, m_onPressSecretaryButtonSubject;
    Subject<> m_onPressOpenSecretaryButtonSubject;
};

}
