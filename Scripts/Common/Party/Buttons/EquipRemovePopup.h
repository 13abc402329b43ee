/*
 * Declares a popup that turns ticked toggles into a Decision, and the row component it clones for
 * each party. The popup only reports the choice through an observable; acting on it is left to the
 * subscriber.
 */
#pragma once

#include "Scripts/Player/PartyPlace.h"
#include "Scripts/Popups/AbstractPopup.h"

namespace Engine {
class Text;
class Toggle;
}

namespace Morvek {

class IconWarningMessage;

// Carries nothing, since the popup reads the parties from the player's data itself.
struct EquipRemovePopupArguments final : AbstractPopupArguments { };

// The box of one party in an EquipRemovePopup.
class EquipRemoveParty final : public Component {
    COMPONENT(EquipRemoveParty, Component)
public:
    void SetText(std::string_view inText);

    Ref<Toggle> PartyToggle;
    // Holds 1 until addPartyRows gives the row its party; decision() writes it into Targets.
    PartyNumber PartyId {1};

private:
    Ref<Text> m_partyText;
};

// Asks what is to be taken off, and from whom. PopupInfoConstants::Scene::PARTY_EQUIP_REMOVE.
class EquipRemovePopup final : public AbstractPopupWith<EquipRemovePopupArguments> {
    COMPONENT(EquipRemovePopup, AbstractPopup)
public:
    // As the server takes them: "1,2" and "1,3,6".
    struct Decision {
        std::string Types;
        std::string Targets;
    };

    // Sends once the player confirms, just before the popup closes, so subscribe while it is open.
    const Observable<Decision>& OnPresDecideButtonObservable() const { return m_onPresDecideButtonSubject; }

private:
    Task<> onInitialize(Shared<EquipRemovePopupArguments> inArguments, CancellationToken inToken) override;
    void addPartyRows();
    void showWarning();
    void connectControls();

    std::vector<Ref<Toggle>> typeToggles() const;
    std::vector<Ref<Toggle>> singleTargetToggles() const; // all targets but "every sword"
    void clearToggles();
    void updateConfirmButton();
    Decision decision() const;
    Task<> decide(CancellationToken inToken);

    Ref<Button> m_selectClearButton, m_selectConfirmButton;
    Ref<Toggle> m_selectEquipToggle, m_selectHorseToggle, m_selectAmuletToggle, m_selectArtifactToggle;
    Ref<Toggle> m_selectNonPartyToggle, m_selectAllPartyToggle;
    Ref<IconWarningMessage> m_selectWarning;
    Ref<EquipRemoveParty> m_selectPartyPrefab;
    Ref<GameObject> m_selectPartyContentGO;
    // Filled by addPartyRows. Its order is also the order of the party numbers in Targets.
    std::vector<Ref<EquipRemoveParty>> m_partyToggleList;
    Subject<Decision> m_onPresDecideButtonSubject;
};

}
