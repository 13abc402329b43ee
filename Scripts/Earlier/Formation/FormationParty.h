#pragma once

#include "Engine/Tasks/Task.h"
#include "Scripts/Earlier/Formation/PartyPageType.h"
#include "Scripts/Player/PartyPlace.h"

namespace Morvek {

class FormationPartyTab;

// The party view of a FormationReplaceManager: its tabs, and what the buttons of a slot do.
class FormationParty final : public Component {
    COMPONENT(FormationParty, Component)
public:
    void InitializeParty(); // with the parties shown, and the choice of swords hidden

    const Ref<FormationPartyTab>& GetPartyTab(PartyPlace inParty) const
    {
        return m_partyTabList.at(size_t(inParty.FromZero()));
    }
    void UpdateTabUi(PartyPlace inShownParty);

    // Both show the choice of swords in place of the parties.
    void SwordChangeBtn() { showSwordChoice(true); }
    void SelectSecretary() { showSwordChoice(true); }

    // ---- The buttons of a slot, which counts from 0 and may be empty. Each picks the slot and its sword first.
    void OnPressChangeSwordMobile(int inSlot, Shared<SwordBaseData> inSword,
                                  ReplaceablePartyPageType::DetailStatus inStatus);
    void OnPressChangeSwordWebGL(int inSlot, Shared<SwordBaseData> inSword);
    void OnPressRemoveSwordWebGL(int inSlot, Shared<SwordBaseData> inSword);
    void OnPressOpenEquipmentUi(int inSlot, Shared<SwordBaseData> inSword);
    // Removes the sword that was picked before, and then goes on as told.
    void OnPressRemoveSwordMobile(std::function<void()> inThen = {}) { removeSwordProcess(std::move(inThen)).Forget(); }

    // One card is kept loaded. Nothing can be touched meanwhile.
    Task<> LoadCardAsset(Shared<SwordBaseData> inSword);

private:
    void showSwordChoice(bool inIsShown);
    void pick(int inSlot, const SwordBaseData* inSword);
    Task<> removeSwordProcess(std::function<void()> inThen);

    Ref<GameObject> m_partyUI, m_swordUI;
    std::vector<Ref<FormationPartyTab>> m_partyTabList;

    Ref<FormationReplaceManager> m_managerClass;
    std::vector<std::string> m_unloadCards;
};

}
