#include "Scripts/Common/Party/Presets/PresetImpossiblePopup.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Localization/TermKey.h"
#include "Scripts/Base/Utility/TypedText.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/PartyHelper.h"
#include "Scripts/Player/SwordRecords/ArtifactData.h"
#include "Scripts/Player/SwordRecords/PartyBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/IconWarningMessage.h"

namespace Morvek {

VIEW(PresetImpossiblePopup, m_swordPrefab, m_partyNameText, m_confirmText, m_warning, m_yesButton, m_noButton,
     m_dismissButton)

namespace {

constexpr TermKey PARTY_IS_AWAY {"COMMON-PARTY-PRESET_PARTY_IS_AWAY"};
constexpr TermKey HAS_NO_LEADER {"COMMON-PARTY-PRESET_HAS_NO_LEADER"};
constexpr TermKey LEADS_FIRST_PARTY {"COMMON-PARTY-PRESET_LEADS_FIRST_PARTY"};

const TermKey& whyNoLeader(const PresetImpossiblePopupArguments& inArguments)
{
    const SwordPartyData& store = *PlayerData::Current().SwordPartyData;
    const PartyBaseData& party = store.GetParty(inArguments.CurrentPartyId);
    const auto& members = inArguments.PresetSwordPartyData->GetPartySwords(inArguments.CurrentPresetPartyId);
    if (PartyHelper::IsPartyUnavailable(&party))
        return PARTY_IS_AWAY;
    if (members.empty() || !members.front())
        return HAS_NO_LEADER;
    if (inArguments.CurrentPartyId != FIRST_PARTY
        && members.front()->SerialId == store.GetParty(FIRST_PARTY).LeaderSerialId())
        return LEADS_FIRST_PARTY;
    return LocalizationKeys::COMMON::PARTY::PRESET_REFLECT_CONFIRM_ALERT;
}

}

Task<> PresetImpossiblePopup::onInitialize(Shared<PresetImpossiblePopupArguments> inArguments, CancellationToken)
{
    const PresetSwordPartyData& presets = *inArguments->PresetSwordPartyData;
    const auto& impossible = inArguments->ImpossibleApi.impossible;
    ShowAsTyped(*m_partyNameText, presets.GetPartyName(inArguments->CurrentPresetPartyId));

    const PresetSwordItem::Panel panel = PresetSwordItem::BuildPanel(*m_swordPrefab, inArguments->Prefabs);
    PresetSwordItem::ShowPreset(panel, presets, inArguments->CurrentPresetPartyId);
    for (int slotNo = 1; const Ref<PresetSwordItem>& cell : panel) {
        if (const auto* const marks = impossible.Find(slotNo++))
            cell->UpdateImpossibleData(*marks);
    }

    const auto* const leader = impossible.Find(1);
    const bool canApply = !leader || !leader->serial_id;
    if (!canApply)
        m_warning->SetText(whyNoLeader(*inArguments));
    showButtons(canApply);
    answer(m_yesButton, [this] { closeWith(true); });
    answer(m_noButton, [this] { closeWith(false); });
    answer(m_dismissButton, [this] { closeWith(false); });
    co_return;
}

void PresetImpossiblePopup::showButtons(bool inCanApply)
{
    using CellParts::Show;
    m_confirmText->SetText(LocalizationKeys::COMMON::PARTY::PRESET_REFLECT_CONFIRM);
    Show(m_confirmText, inCanApply);
    Show(m_yesButton, inCanApply);
    Show(m_noButton, inCanApply);
    Show(m_warning, !inCanApply);
    Show(m_dismissButton, !inCanApply);
}

}
