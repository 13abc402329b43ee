#pragma once

#include "Scripts/Common/Party/Presets/PresetSwordItem.h"
#include "Scripts/Common/Party/Presets/PresetSwordPartyData.h"
#include "Scripts/Popups/AnsweringPopup.h"

namespace Engine {
class Text;
}

namespace Morvek {

class IconWarningMessage;

struct PresetImpossiblePopupArguments final : AbstractPopupArguments {
    Shared<Morvek::PresetSwordPartyData> PresetSwordPartyData;
    int CurrentPresetPartyId = 0;
    PartyCheckPresetApi ImpossibleApi;
    PresetCellPrefabs Prefabs;
};

// Shows what can't be had of a preset, and asks whether to apply the rest. Without its leader it can only be closed.
class PresetImpossiblePopup final : public AnsweringPopup<bool, AbstractPopupWith<PresetImpossiblePopupArguments>> {
    COMPONENT(PresetImpossiblePopup, AbstractPopup)
private:
    Task<> onInitialize(Shared<PresetImpossiblePopupArguments> inArguments, CancellationToken inToken) override;
    void showButtons(bool inCanApply);

    Ref<PresetSwordItem> m_swordPrefab;
    Ref<Text> m_partyNameText, m_confirmText;
    Ref<IconWarningMessage> m_warning;
    Ref<Button> m_yesButton, m_noButton, m_dismissButton;
};

}
