/*
 * Shows one preset with marks on what the server's check found missing, and turns the button
 * presses into a yes or no answer. The cells are built first, then filled with the preset, and
 * marked last. Whether the leader's own sword is missing decides between a question with two
 * buttons and a warning with one.
 */
#include "Scripts/Common/Party/Presets/PresetImpossiblePopup.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/TypedText.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/IconWarningMessage.h"

namespace Morvek {

VIEW(PresetImpossiblePopup, m_swordPrefab, m_partyNameText, m_confirmText, m_warning, m_yesButton, m_noButton,
     m_dismissButton)

Task<> PresetImpossiblePopup::onInitialize(Shared<PresetImpossiblePopupArguments> inArguments, CancellationToken)
{
    const PresetSwordPartyData& presets = *inArguments->PresetSwordPartyData;
    const auto& impossible = inArguments->ImpossibleApi.impossible;
    ShowAsTyped(*m_partyNameText, presets.GetPartyName(inArguments->CurrentPresetPartyId));

    const PresetSwordItem::Panel panel = PresetSwordItem::BuildPanel(*m_swordPrefab, inArguments->Prefabs);
    PresetSwordItem::ShowPreset(panel, presets, inArguments->CurrentPresetPartyId);
    // The reply numbers slots from 1 while the panel starts at 0, so the first cell looks up key 1
    // and the third key 3. A slot without an entry gets no marks.
    for (int slotNo = 1; const Ref<PresetSwordItem>& cell : panel) {
        if (const auto* const marks = impossible.Find(slotNo++))
            cell->UpdateImpossibleData(*marks);
    }

    // An entry for slot 1 isn't enough to forbid applying: if it names only a horse, serial_id is
    // unset and the question is still asked.
    const auto* const leader = impossible.Find(1);
    showButtons(!leader || !leader->serial_id);
    answer(m_yesButton, [this] { closeWith(true); });
    answer(m_noButton, [this] { closeWith(false); });
    answer(m_dismissButton, [this] { closeWith(false); });
    co_return;
}

void PresetImpossiblePopup::showButtons(bool inCanApply)
{
    using CellParts::Show;
    m_confirmText->SetText(LocalizationKeys::COMMON::PARTY::PRESET_REFLECT_CONFIRM);
    m_warning->SetText(LocalizationKeys::COMMON::PARTY::PRESET_REFLECT_CONFIRM_ALERT);
    Show(m_confirmText, inCanApply);
    Show(m_yesButton, inCanApply);
    Show(m_noButton, inCanApply);
    Show(m_warning, !inCanApply);
    Show(m_dismissButton, !inCanApply);
}

}
