#pragma once

#include "Scripts/Earlier/Formation/PartyScrollController.h"
#include "Scripts/Player/PartyPlace.h"

namespace Morvek {

class FormationReplaceManager;
struct SwordSecretaryApi;

// The party pager of the screens on which parties are changed before a sortie. It turns through the opened parties
// only, and takes swords that are new to it.
class ReplaceablePartyScrollController : public PartyScrollController {
    COMPONENT(ReplaceablePartyScrollController, PartyScrollController)
public:
    void UpdatePage(int inPageIndex) override; // one that it lacks: the present one anew
    void UpdateArrowStatus(bool inIsShown);

    // ---- Replies. Those of several parties or swords show the pages anew.
    void UpdateParty(const Parties& inParties);
    void UpdateParty(const JsonValue& inParties); // what a reply holds under "party"
    void UpdateSingleSwordData(const JsonValue& inReply) { setupSingleSword(inReply[TYPE_SWORD]); }
    void UpdateSingleSwordData(const RSwordAndEquip& inSword) { setupSingleSword(inSword); }
    void UpdateMultipleEquipSwordData(const JsonValue& inReply);
    static void UpdateSecretaryInformation(const SwordSecretaryApi& inReply);

    Shared<SwordBaseData> GetMainLeader() const;
    int GetPartySlotBySword(const SwordBaseData& inSword) const; // -1 outside the parties

    // ---- For subclasses whose slots have two status panels, or whose pages aren't numbered as the parties.
    virtual void InitStatus() { }
    virtual void OnPressChangeStatus() { }
    virtual void ChangeStatus(bool inIsFirstStatus) { }
    virtual PartyNumber GetPartyIdCalcOffset(PartyNumber inParty, int inCoefficient) const { return inParty; }

protected:
    virtual int getPartyPageAmount(const std::vector<Shared<PartyBaseData>>& inParties) const;
    bool checkAddException(const SwordBaseData&) const override { return true; }

    Ref<FormationReplaceManager> m_managerClass;
    OptionalRef<GameObject> m_partySwordPagePrefab, m_partySwordPanelPrefab;
};

}
