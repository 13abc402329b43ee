#pragma once

#include "Engine/Scenes/Component.h"
#include "Engine/Streams/Stream.h"
#include "Engine/Tasks/Task.h"
#include "Scripts/Common/Party/PartySlot.h"
#include "Scripts/Player/PartyPlace.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

class DragAndDropPartyNew;
class MorvekTabButton;
class SwordPartyData;

// The tab of one party. Its touches go to the drag slot above it, which a party that isn't open doesn't have.
class PartyTabViewItem final : public Component {
    COMPONENT(PartyTabViewItem, Component)
public:
    void InitializeTab(PartyPlace inParty, bool inIsOpen);
    void UpdateTabUI(PartyPlace inCurrentParty, bool inIsOpen);
    void SetLocked(bool inIsLocked);

    Ref<DragAndDropPartyNew> DragAndDrop;

private:
    PartyPlace m_currentPartyIdSlot = FIRST_PARTY;
    Ref<Text> m_titleText;
    Ref<MorvekTabButton> m_partyButton;
    Ref<Image> m_grayoutImage;
};

// A tab for each party. Pressing one asks for its page; dragging it onto another swaps the two parties.
class PartyTabView final : public Component {
    COMPONENT(PartyTabView, Component)
public:
    void InitializeData();
    void InitializePartyTab();
    void UpdatePartyId(PartyPlace inParty);

    const Observable<PartyPlace>& UpdateViewpagerPartyIdObservable() const { return m_updateViewpagerPartyIdSubject; }
    const Observable<Unit>& PartyHasChangedByDropObjectObservable() const { return m_partyHasChangedByDropSubject; }

private:
    void update() override;
    bool isOpen(PartyPlace inParty) const;
    void connect(DragAndDropPartyNew& inSlot);
    void onPress(PartyPlace inParty);
    void lockTabs(bool inIsLocked);
    Task<> swapParties(SlotMove inMove, CancellationToken inToken);
    static Task<> clearDrag(Ref<DragAndDropPartyNew> inSlot, CancellationToken inToken);

    Ref<PartyTabViewItem> m_tabItemPrefab; // the first tab, of which the others are copies
    Ref<GameObject> m_tabItemParentGO;
    std::vector<Ref<PartyTabViewItem>> m_partyTabItemList;

    SwordPartyData* m_swordPartyData = nullptr;
    PartyPlace m_currentPartyId = FIRST_PARTY;
    Subject<PartyPlace> m_updateViewpagerPartyIdSubject;
    Subject<> m_partyHasChangedByDropSubject;
};

}
