#pragma once

#include "Scripts/Earlier/Formation/SwordScrollController.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"

namespace Engine {
class Camera;
class RectTransform;
}

namespace Morvek {

class PartyPageType;

// A sword pager with a page for each party. Parties are named by their index here: their number less one, which is
// also their page.
class PartyScrollController : public SwordScrollController {
    COMPONENT(PartyScrollController, SwordScrollController)
public:
    // Called at every change of the page, with whether it has moved there.
    void AddUpdateAction(std::function<void(bool)> inAction);

    Shared<PartyBaseData> GetFullPartyData(PartyPlace inParty) const; // none when it is unknown
    bool IsPartySlotAvailable(PartyPlace inParty) const;              // the player has opened it
    bool IsPartyEmpty(PartyPlace inParty, bool inSkipsLeader) const;
    bool IsAnyPartyStatus(int inPartyStatus) const;

    // ---- The party that is shown.
    PartyPlace GetCurrentPartyId() const { return PartyPlace(m_setupClass.GetCurrentPage()); }
    Shared<PartyBaseData> GetCurrentFullPartyData() const { return GetFullPartyData(GetCurrentPartyId()); }
    SwordBaseList GetCurrentPartySwordList() const;      // an entry for each slot
    SwordBaseList GetCurrentPartyAliveSwordList() const; // without the empty ones
    Shared<SwordBaseData> GetSelectedSwordBySlot(int inSlot) const;

protected:
    virtual bool m_canUseDragAndDrop() const { return false; }
    // For the page so far from the current one; nothing beyond the ends.
    virtual SwordBaseList getPartyMembersToSetOnPage(int inCurrentPage, int inLastPage, int inPageOffset) const;
    Shared<PartyBaseData> getPartyData(int inCurrentPage, int inLastPage, int inPageOffset) const;

    void clearJsonData(const JsonValue& inData) override;
    void setupPerPartyData(const JsonValue& inParty, PartyNumber inNumber) override;
    void setupPerPartyData(const RParty& inParty, PartyNumber inNumber) override;
    void setupSwordPartyData(SwordBaseData& ioSword) override;

    std::vector<Shared<PartyBaseData>> m_partyList; // in the order in which they came

    // For subclasses whose swords can be dragged.
    OptionalRef<GameObject> m_dragAndDropPrefab, m_dragAndDropParentRect;
    OptionalRef<Camera> m_dragAndDropCamera;
    Ref<PartyPageType> m_centerPartyPageClass;

private:
    template<class Source>
    void setupParty(PartyPlace inParty, const Source& inSource);
    SwordBaseList swordsOf(const Shared<PartyBaseData>& inParty) const;
};

}
