/*
 * Keeps the player's saved presets in step with the sword store and opens the popup that shows
 * them. The server's records must arrive through InitializePresetResponse before InitializePreset
 * builds the display records from them. The popup works on those same shared records, and what it
 * saves returns through InitializePresetResponse, so later rebuilds start from the newest reply.
 */
#include "Scripts/Common/Party/Presets/PartyPresetView.h"

#include "Scripts/Common/Party/Presets/PresetPopup.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/Widgets/Buttons/MorvekNormalButton.h"

namespace Morvek {

VIEW(PartyPresetView)

void PartyPresetView::InitializePreset()
{
    answer(m_button, &PartyPresetView::openPopup);
    // Only this call passes true, so names and preset numbers are taken here and kept by the later
    // rebuilds.
    m_recordSwordPartyData->UpdateData(m_presetDic, *m_swordPartyData, true);
    // The presets hold copies of the swords, which must follow their levels, wounds and fatigue.
    answer(m_swordPartyData->UpdateDataObservable(),
           [this] { m_recordSwordPartyData->UpdateData(m_presetDic, *m_swordPartyData, false); });
}

Task<> PartyPresetView::openPopup(CancellationToken inToken)
{
    // Reset at each opening, or a preset applied in an earlier popup would be announced again when
    // this one closes.
    m_isChangeAvailable = false;
    const auto arguments = Make<PresetPopupArguments>();
    arguments->PresetSwordPartyData = m_recordSwordPartyData;
    arguments->CurrentPartyId = m_currentPartyId;
    const Ref<PresetPopup> popup =
        co_await PopupManager::Instance()->Create(PopupInfoConstants::Scene::PARTY_PRESET, arguments, inToken);

    answer(popup->OnPresetChangeAvailableObservable(), [this] { m_isChangeAvailable = true; });
    answer(popup->OnPresetApiUpdateObservable(), &PartyPresetView::InitializePresetResponse);
    MorvekHistoryManager::PushAction([self = Ref(this), popup] { self->closePopup(popup); });
}

void PartyPresetView::closePopup(Ref<PresetPopup> inPopup)
{
    // Closing is started but not awaited, so the event below can go out while the popup is still
    // closing.
    if (inPopup)
        inPopup->Close(DestroyToken()).Forget();
    if (m_isChangeAvailable)
        m_onPresetCloseWithChangeSubject.Send();
}

}
