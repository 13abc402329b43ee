/*
 * Lets the player tick kinds of equipment and the targets to take them from, and sends the choice
 * as two comma-separated code lists. Opening builds one row per party, clears the toggles, picks a
 * warning and only then connects the controls. The toggle for all targets and the single targets
 * exclude each other, and each change has the confirm button judged again from decision(), the
 * same method whose result is sent in the end.
 */
#include "Scripts/Common/Party/Buttons/EquipRemovePopup.h"

#include "Engine/Scenes/GameObject.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Controls/Toggle.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/Party/PartyTexts.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Swords/PartyStatusType.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Widgets/IconWarningMessage.h"

namespace Morvek {

VIEW(EquipRemoveParty, PartyToggle, m_partyText)
VIEW(EquipRemovePopup, m_selectClearButton, m_selectEquipToggle, m_selectHorseToggle, m_selectAmuletToggle,
     m_selectArtifactToggle, m_selectNonPartyToggle, m_selectAllPartyToggle, m_selectConfirmButton, m_selectWarning,
     m_selectPartyPrefab, m_selectPartyContentGO)

namespace {

constexpr std::string_view PARAM_TYPE_SOLDIER = "1";
constexpr std::string_view PARAM_TYPE_HORSE = "2";
constexpr std::string_view PARAM_TYPE_AMULET = "3";
constexpr std::string_view PARAM_TYPE_ARTIFACT = "4";
// Targets share one list with the party numbers that decision() writes, so neither of these two
// codes may ever equal the number of a party.
constexpr std::string_view PARAM_TARGET_ALL = "0";
constexpr std::string_view PARAM_TARGET_PARTY_NON = "6";

// The comma goes before an entry and only when the list already has one: "1" followed by "3"
// becomes "1,3", with nothing to trim at the end. A toggle that is off leaves the list as it was.
void addIfTicked(std::string& ioList, const Toggle& inToggle, std::string_view inCode)
{
    if (!inToggle.IsOn())
        return;
    if (!ioList.empty())
        ioList += ',';
    ioList += inCode;
}

// Sends no change events, so a caller has to bring the confirm button up to date itself.
void untick(const std::vector<Ref<Toggle>>& inToggles)
{
    for (const Ref<Toggle>& toggle : inToggles)
        toggle->SetOnWithoutNotify(false);
}

}

void EquipRemoveParty::SetText(std::string_view inText) { m_partyText->SetText(inText); }

Task<> EquipRemovePopup::onInitialize(Shared<EquipRemovePopupArguments>, CancellationToken)
{
    // The rows come first, because clearing and connecting both go through m_partyToggleList and
    // would miss rows added later. Clearing also leaves the confirm button disabled to begin with.
    addPartyRows();
    clearToggles();
    showWarning();
    connectControls();
    co_return;
}

void EquipRemovePopup::addPartyRows()
{
    for (const Shared<PartyBaseData>& party : PlayerData::Current().SwordPartyData->PartyList) {
        EquipRemoveParty& row = Clone(*m_selectPartyPrefab, m_selectPartyContentGO.Get());
        row.GetGameObject().SetName(Format("Party{}", party->PartyId));
        row.PartyId = party->Number();
        row.SetText(PartyTexts::Name(party->Place()));
        // Only a waiting party can be ticked. The others still get a row, so the player sees them
        // but can't choose them.
        row.PartyToggle->SetInteractable(party->PartyStatus == int(PartyStatusType::Waiting));
        m_partyToggleList.push_back(&row);
    }
    // The template stands for no party, so it is hidden once the copies exist.
    m_selectPartyPrefab->GetGameObject().SetActive(false);
}

void EquipRemovePopup::showWarning()
{
    namespace Terms = LocalizationKeys::COMMON::PARTY;
    const auto& parties = PlayerData::Current().SwordPartyData->PartyList;
    std::string warning;
    // One warning at most: with one party on a quest and another on an expedition, only the quest
    // is mentioned. With neither, the text stays empty and the warning is hidden.
    if (std::ranges::any_of(parties, [](const auto& party) { return party->CheckIsPartyStatusQuest(); }))
        warning = Terms::WARNING_REMOVE_EQUIP_QUEST.Text();
    else if (std::ranges::any_of(parties, [](const auto& party) { return party->CheckIsConquest(); }))
        warning = Terms::WARNING_REMOVE_EQUIP_EXPEDITION.Text();
    m_selectWarning->SetText(warning);
    m_selectWarning->SetActive(!warning.empty());
}

void EquipRemovePopup::connectControls()
{
    answer(m_selectClearButton, &EquipRemovePopup::clearToggles);
    for (const Ref<Toggle>& toggle : typeToggles())
        answer(toggle->Changed(), &EquipRemovePopup::updateConfirmButton);
    for (const Ref<Toggle>& toggle : singleTargetToggles()) {
        // Ticking a single target switches off the toggle for all. That toggle's own handler acts
        // on the others only when it is switched on, so the two can't chase each other.
        answer(toggle->Changed(), [this](bool isOn) {
            if (isOn)
                m_selectAllPartyToggle->SetOn(false);
            updateConfirmButton();
        });
    }
    // With parties 1 and 3 ticked, ticking this one clears both silently, and Targets goes from
    // "1,3" to "0".
    answer(m_selectAllPartyToggle->Changed(), [this](bool isOn) {
        if (isOn)
            untick(singleTargetToggles());
        updateConfirmButton();
    });
    answer(m_selectConfirmButton, &EquipRemovePopup::decide);
}

std::vector<Ref<Toggle>> EquipRemovePopup::typeToggles() const
{
    return {m_selectEquipToggle, m_selectHorseToggle, m_selectAmuletToggle, m_selectArtifactToggle};
}

std::vector<Ref<Toggle>> EquipRemovePopup::singleTargetToggles() const
{
    // Put together afresh on each call, so it covers whatever rows exist at that moment.
    std::vector<Ref<Toggle>> toggles {m_selectNonPartyToggle};
    for (const Ref<EquipRemoveParty>& row : m_partyToggleList)
        toggles.push_back(row->PartyToggle);
    return toggles;
}

void EquipRemovePopup::clearToggles()
{
    untick(typeToggles());
    untick(singleTargetToggles());
    m_selectAllPartyToggle->SetOnWithoutNotify(false);
    updateConfirmButton();
}

void EquipRemovePopup::updateConfirmButton()
{
    const Decision ticked = decision();
    // Both lists need an entry. Horses ticked without a target give "2" and "", and the button
    // stays disabled.
    m_selectConfirmButton->SetInteractable(!ticked.Types.empty() && !ticked.Targets.empty());
}

EquipRemovePopup::Decision EquipRemovePopup::decision() const
{
    Decision ticked;
    addIfTicked(ticked.Types, *m_selectEquipToggle, PARAM_TYPE_SOLDIER);
    addIfTicked(ticked.Types, *m_selectHorseToggle, PARAM_TYPE_HORSE);
    addIfTicked(ticked.Types, *m_selectAmuletToggle, PARAM_TYPE_AMULET);
    addIfTicked(ticked.Types, *m_selectArtifactToggle, PARAM_TYPE_ARTIFACT);
    // Parties come first, in the order of their rows, then the fixed codes. Horses, party 1 and
    // the swords outside parties give Types "2" and Targets "1,6".
    for (const Ref<EquipRemoveParty>& row : m_partyToggleList)
        addIfTicked(ticked.Targets, *row->PartyToggle, std::to_string(row->PartyId.FromOne()));
    addIfTicked(ticked.Targets, *m_selectNonPartyToggle, PARAM_TARGET_PARTY_NON);
    addIfTicked(ticked.Targets, *m_selectAllPartyToggle, PARAM_TARGET_ALL);
    return ticked;
}

Task<> EquipRemovePopup::decide(CancellationToken inToken)
{
    // The choice is sent before the box closes, while the toggles still hold it. Closing doesn't
    // wait for the server's answer.
    m_onPresDecideButtonSubject.Send(decision());
    return Close(inToken);
}

}
