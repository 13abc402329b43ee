/*
 * Fills the event's part of the quest top: the cleared floors, the rewards, the item to use, the
 * voice settings and the dial that picks a floor. Initialize works out the cleared floors once and
 * shares the figure with the counter, the reward popup and the dial. A turn of the dial goes to
 * PlayerData and then to the listeners of m_updateLayerSubject. Checks before the start are left
 * to the item view, whose chosen item also goes into the request.
 */
#include "Scripts/Events/Koban/Earlier/KobanQuestTop.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/WebView/MorvekOrientationButton.h"
#include "Scripts/Earlier/EventTop/EventUseItemView.h"
#include "Scripts/Events/Koban/Earlier/EventLayerNumber.h"
#include "Scripts/Events/Koban/VaultTop.h"
#include "Scripts/Events/Koban/VoiceSettingsPopup.h"
#include "Scripts/MasterData/MasterTable/Events/EventFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/Events/QuestTop/EventReward.h"
#include "Scripts/Scenes/Events/QuestTop/EventRewardPopup.h"
#include "Scripts/Widgets/Pickers/NumberPickerController.h"
#include "Scripts/Widgets/Pickers/NumberPickerTouchAndFlickCircle.h"

namespace Morvek {

VIEW(KobanQuestTop, m_eventRewardPopup, m_useItemView, m_numberPicker, m_numberPickerCircle, m_descriptionText,
     m_eventLayerNumber, m_openRewardPopupButton, m_eventVoiceSettingButton, m_fixIconGO, m_tipsButton)

namespace {

constexpr float NUMBER_PICKER_SCALE = 0.85f;

auto settings() { return EventMasterTable::GetSettings<EventMasterTable::SettingsColumnForKoban>(); }

}

void KobanQuestTop::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    m_useItemView->SetAssetLoad(ioAssetList, inEvent.purchase_limit);
    m_eventRewardPopup->SetAssetLoad(ioAssetList, settings());
}

void KobanQuestTop::Initialize(const Host& inHost)
{
    const int cleared = EventReward::ClearedFloors(inHost.Event);
    // Reads the first entry of select_layer, so the event must have one. The reference points into
    // the host's event and is not kept after Initialize.
    const SallyApi::REvent::RSelectLayer& floors = inHost.Event.select_layer.First().second;
    // A field without a master row leaves the description as it was.
    if (const EventFieldMaster* const row = EventFieldMasterTable::GetData(inHost.Event.now_field))
        m_descriptionText->SetText(row->Description);
    m_eventLayerNumber->SetNumber(cleared, floors.max);
    m_eventRewardPopup->Initialize(settings(), cleared, inHost.Event.now_field);
    answer(m_openRewardPopupButton, [this] { m_eventRewardPopup->Open(); });
    m_useItemView->Initialize();
    VoiceSettingsPopup::SwitchOnInNewEvent();
    answer(m_eventVoiceSettingButton, VoiceSettingsPopup::Open);
    m_tipsButton->SetLink(std::string(LinkParams::Events::Koban));
    setUpPicker(floors, cleared);
}

void KobanQuestTop::setUpPicker(const SallyApi::REvent::RSelectLayer& inFloors, int inClearedFloors)
{
    VaultTop::SetUpDial(*m_numberPicker, *m_numberPickerCircle, NUMBER_PICKER_SCALE, inFloors);
    // The callback outlives this call, so it copies the cleared count and does not capture
    // inFloors, which belongs to the caller's event.
    m_numberPicker->UpdateValueObservable().Subscribe(*this, [this, inClearedFloors](int floor) {
        // The floor is stored before the subject sends it, so that a listener who reads PlayerData
        // finds the new one.
        PlayerData::Current().SetEventLayerId(floor);
        // With 12 floors cleared, the icon shows for floor 12 and below, and is hidden from 13 on.
        m_fixIconGO->SetActive(inClearedFloors >= floor);
        m_updateLayerSubject.Send(floor);
    });
}

Task<bool> KobanQuestTop::StartQuestVerify(CancellationToken inToken)
{
    return m_useItemView->StartQuestVerify(std::move(inToken));
}

void KobanQuestTop::AddEventSallyParam(FormFields& ioFields) const
{
    VaultTop::AddSallyParam(ioFields, m_useItemView->UseItemId);
}

}
