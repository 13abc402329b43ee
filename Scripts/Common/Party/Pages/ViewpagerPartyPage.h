#pragma once

#include "Scripts/Common/Party/PartySlot.h"
#include "Scripts/Common/SwordPages/ViewpagerSwordPage.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"

namespace Engine {
class Button;
class Image;
class Text;
}

namespace Morvek {

class DragAndDropSwordNew;
class PageScrollRect;

// What a slot of a party's page has beside its SwordHelper. View: Party/Pages/PartySlot.
class ViewpagerPartyPageItem final : public Component {
    COMPONENT(ViewpagerPartyPageItem, Component)
public:
    Ref<Button> EquipmentButton, ChangeButton, RemoveButton;
    Ref<Text> ChangeText;
    Ref<Image> WarningIconImage;
    Ref<GameObject> VacancyGO;       // the ground of a slot without a sword
    Ref<GameObject> PaddingObjectGO; // in the place of the status panels, while the expedition is shown
    Ref<DragAndDropSwordNew> DragSlot;
};

// One party of a ViewpagerParty. It decides which buttons a slot offers and which swords can be lifted.
class ViewpagerPartyPage final : public ViewpagerSwordPage {
    COMPONENT(ViewpagerPartyPage, ViewpagerSwordPage)
public:
    using SlotFlags = std::array<bool, PartyBaseData::SLOT_COUNT>;

    void InitializeButtons(bool inIsCenterPage); // after InitializeSwords
    // For the centre page. Its drags come from the pager, which doesn't turn while a sword is lifted.
    void InitializeDragging(PageScrollRect& ioPager);

    void UpdateData(const SwordBaseList& inSwords, const EquipBySlot& inEquipment, const ArtifactsBySlot& inArtifacts,
                    int inCurrentPage) override;
    void SetWarningIcons(const SlotFlags& inIsShown);

    const Observable<PartySlot>& OnPressEquipmentButtonObservable() const { return m_onPressEquipmentButtonSubject; }
    const Observable<PartySlot>& OnPressChangeButtonObservable() const { return m_onPressChangeButtonSubject; }
    const Observable<PartySlot>& OnPressRemoveButtonObservable() const { return m_onPressRemoveButtonSubject; }
    const Observable<SlotMove>& OnDropObservable() const { return m_onDropSubject; }

private:
    void update() override;
    void setPartyId(SwordHelper& ioCell, const SwordBaseData* inSword, int inSlot, int inCurrentPage) override;
    void updateRadarChart() override;
    void updateConquestInfo() override { updateButtons(); }

    void updateButtons();
    bool offersChange(int inSlot) const;
    bool offersRemove(int inSlot) const;

    void onSwordLifted(int inSlot, GameObject* inGhost);
    Task<> unlockPager(CancellationToken inToken);

    std::vector<Ref<ViewpagerPartyPageItem>> m_partyPageItemList;
    Ref<PageScrollRect> m_pager;
    Ref<DragAndDropSwordNew> m_pressedSlot; // where the finger went down last, and its drag with it

    Subject<PartySlot> m_onPressEquipmentButtonSubject, m_onPressChangeButtonSubject, m_onPressRemoveButtonSubject;
    Subject<SlotMove> m_onDropSubject;
};

}
