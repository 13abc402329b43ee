/*
 * Gives each frame its slot and turns a press on a forge button into the news that a slot was
 * chosen. A press runs through onPressForge to SelectSlot, which puts the slot into the shared
 * ForgeData and then sends whether ten swords are wanted. The token counts are written again when
 * the number of help items changes, and the clocks move on only when UpdateSlots is called.
 */
#include "Scripts/Scenes/Forge/Slots/ForgeStateTabView.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Scenes/Forge/Arrival/ForgeGetAdvManager.h"
#include "Scripts/Scenes/Forge/ForgeDialogs.h"
#include "Scripts/Scenes/Forge/Slots/SelectFrame.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(ForgeStateTabView, m_selectFrameList, m_billPossessionText, m_helpPossessionText, m_forgeGetAdvManager)

void ForgeStateTabView::Initialize(Shared<ForgeData> inForgeData)
{
    m_forgeData = std::move(inForgeData);
    // Slots count from 1 and the list from 0, so SelectSlot takes 1 off again to find the frame.
    // The lambdas below copy the slot's number, because it goes on changing with the loop.
    for (int slot = 1; const Ref<SelectFrame>& frame : m_selectFrameList) {
        frame->Initialize(m_forgeData, Make<ForgeFrameData>(m_forgeData->ForgeApi, slot), m_forgeGetAdvManager);
        for (const bool isMultiple : {false, true})
            answer(frame->SelectForgeButton(isMultiple),
                   [this, slot, isMultiple](CancellationToken token) { return onPressForge(slot, isMultiple, token); });
        ++slot;
    }
    // Also over what was still being said when the player came.
    if (std::ranges::any_of(m_selectFrameList, &SelectFrame::IsStateComplete))
        MorvekSoundManager::PlayVoice(m_forgeData->CompleteVoice, {}, true);
    answer(m_forgeData->HelpNumObservable(), &ForgeStateTabView::UpdateContent);
    UpdateContent();
}

void ForgeStateTabView::UpdateContent() const
{
    m_billPossessionText->SetText(StringExtensions::ToComma(ForgeData::RequestBillNum()));
    m_helpPossessionText->SetText(StringExtensions::ToComma(ForgeData::HelpNum()));
}

// May be called before Initialize; until then there is no data and no frame is touched.
void ForgeStateTabView::UpdateSlots() const
{
    if (m_forgeData)
        std::ranges::for_each(m_selectFrameList, &SelectFrame::UpdateTime);
}

Task<> ForgeStateTabView::onPressForge(int inSlotIndex, bool inIsMultiple, CancellationToken inToken)
{
    // Only a press tells the player of a shortage. SelectSlot checks again for itself, since it
    // can be called directly, and then stays silent.
    if (!ForgeData::HasRequestBill(inIsMultiple))
        return ForgeDialogs::TellOfShortage(ForgeData::RequestBillName(), std::move(inToken));
    SelectSlot(inSlotIndex, inIsMultiple);
    return {};
}

void ForgeStateTabView::SelectSlot(int inSlotIndex, bool inIsMultiple)
{
    const Shared<ForgeFrameData>& slot = m_selectFrameList.at(size_t(inSlotIndex - 1))->Slot();
    if (m_forgeData->IsBusy || slot->ForgeFrameState() != ForgeFrameData::ForgeFrameStateType::Standby
        || !ForgeData::HasRequestBill(inIsMultiple))
        return;
    // Must come before the subject sends, as the message carries only the number of swords and not
    // the slot.
    m_forgeData->SelectedForgeFrameData = slot;
    m_showConsumeResourceSubject.Send(inIsMultiple);
}

}
