/*
 * Builds the event's part of the quest top and ties the floor dial to the player's data.
 * Initialize reads the event once, fills the texts, the counter and the reward popup, connects the
 * buttons and sets up the dial last. A floor chosen on the dial is stored in PlayerData, and
 * AddEventSallyParam later reads it from there for the request. The item comes from the item view,
 * which also decides whether the quest may start.
 */
#include "Scripts/Events/Koban/KobanQuestTop.h"

#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Text.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/Popups/PopupInfoConstants.h"
#include "Scripts/Common/Popups/PopupManager.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/Widgets/Buttons/MorvekOrientationButton.h"
#include "Scripts/Common/Widgets/Pickers/NumberPickerController.h"
#include "Scripts/Common/Widgets/Pickers/NumberPickerTouchAndFlickCircle.h"
#include "Scripts/Events/EventTop/EventLayerNumber.h"
#include "Scripts/Events/EventTop/EventUseItemView.h"
#include "Scripts/Events/Koban/VoiceSettingsPopup.h"
#include "Scripts/Events/QuestTop/EventReward.h"
#include "Scripts/Events/QuestTop/EventRewardPopup.h"
#include "Scripts/MasterData/MasterTable/Events/EventFieldMasterTable.h"
#include "Scripts/MasterData/MasterTable/Events/EventMasterTable.h"

namespace Morvek {

VIEW(KobanQuestTop, m_eventRewardPopup, m_useItemView, m_numberPicker, m_numberPickerCircle, m_descriptionText,
     m_eventLayerNumber, m_openRewardPopupButton, m_eventVoiceSettingButton, m_fixIconGO, m_tipsButton)

namespace {

constexpr int NUMBER_PICKER_DIGITS = 2;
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
    // Dereferences begin, so select_layer must not be empty. The reference stays valid only as
    // long as the host's event does.
    const SallyApi::REvent::RSelectLayer& floors = inHost.Event.select_layer.begin()->second;
    // If the field has no row in the master table, the description keeps its former text.
    if (const EventFieldMaster* const row = EventFieldMasterTable::GetData(inHost.Event.now_field))
        m_descriptionText->SetText(std::string(row->Description));
    m_eventLayerNumber->SetNumber(cleared, floors.max);
    m_eventRewardPopup->Initialize(settings(), cleared, inHost.Event.now_field);
    answer(m_openRewardPopupButton, [this] { m_eventRewardPopup->Open(); });
    m_useItemView->Initialize();
    answer(m_eventVoiceSettingButton, &KobanQuestTop::openVoiceSettings);
    m_tipsButton->SetLink(std::string(LinkParams::Events::Koban));
    setUpPicker(floors, cleared);
}

void KobanQuestTop::setUpPicker(const SallyApi::REvent::RSelectLayer& inFloors, int inClearedFloors)
{
    // The dial opens on the floor selected before and is bounded by the event's own minimum and
    // maximum, not by the number of cleared floors.
    m_numberPicker->Initialize(inFloors.before_select_num, inFloors.select_min, inFloors.select_max,
                               NUMBER_PICKER_DIGITS);
    m_numberPicker->SetupTouchAndFlickCircle(*m_numberPickerCircle);
    m_numberPickerCircle->SetScale(NUMBER_PICKER_SCALE);
    m_numberPickerCircle->SetBackgroundMask(false);
    // The cleared count is captured by value, because the callback runs long after this method's
    // arguments are gone.
    m_numberPicker->UpdateValueObservable().Subscribe(*this, [this, inClearedFloors](int floor) {
        // Storing comes before sending: whoever reacts to the subject can already read the new
        // floor from PlayerData.
        PlayerData::Current().SetEventLayerId(floor);
        // The mark includes the last cleared floor: with 20 cleared, it shows on 20 and not on 21.
        m_fixIconGO->SetActive(inClearedFloors >= floor);
        m_updateLayerSubject.Send(floor);
    });
}

Task<> KobanQuestTop::openVoiceSettings(CancellationToken inToken)
{
    // Waits for the popup manager's Create, and a cancelled token reaches it too.
    co_await PopupManager::Instance()->Create(PopupInfoConstants::Events::Koban::VOICE_SETTING_POPUP, inToken);
}

Task<bool> KobanQuestTop::StartQuestVerify(CancellationToken inToken)
{
    // The token is taken by value and not used again here, so it is moved on.
    return m_useItemView->StartQuestVerify(std::move(inToken));
}

void KobanQuestTop::AddEventSallyParam(FormFields& ioFields) const
{
    ioFields.emplace_back("item_id", std::to_string(m_useItemView->UseItemId));
    // Taken from PlayerData and not from the dial, so the subscription in setUpPicker must have
    // kept it up to date. Both values travel as text.
    ioFields.emplace_back("event_layer_id", std::to_string(PlayerData::Current().event_layer_num));
}

}
