/*
 * Fills the event's tab from the event data: the cleared floors, the next reward, and a dial whose
 * floor is passed on to the field's row. Initialize has to come first, as it connects the dial.
 * Before a sortie StartQuestVerify asks the player and keeps the chosen item id, which
 * AddEventSallyParam then adds to the request's fields.
 */
#include "Scripts/Events/Koban/QuestTopEventKoban.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Events/Koban/KobanData.h"
#include "Scripts/Events/Koban/QuestTopEventKobanField.h"
#include "Scripts/Events/Koban/StartQuestConfirmKobanPopup.h"
#include "Scripts/Events/Koban/VaultTop.h"
#include "Scripts/Events/Koban/VoiceSettingsPopup.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Scenes/Events/QuestTop/EventNextReward.h"
#include "Scripts/Scenes/Events/QuestTop/EventPointItem.h"
#include "Scripts/Scenes/Events/QuestTop/EventReward.h"
#include "Scripts/Widgets/Pickers/NumberPickerController.h"
#include "Scripts/Widgets/Pickers/NumberPickerTouchAndFlickCircle.h"

namespace Morvek {

VIEW(QuestTopEventKoban, m_nextRewardBubble, m_nextRewardBubbleContainerGO, m_numberPicker, m_numberPickerCircle,
     m_numberPickerScale, m_voiceSettingsButton, m_kobanIncreaseGO)

namespace Terms = LocalizationKeys::EVENT::KOBAN;

std::string QuestTopEventKoban::orientationLink() const { return std::string(LinkParams::Events::Koban); }

void QuestTopEventKoban::Initialize(const SallyApi::REvent& inEvent)
{
    // Both lists are tested before the base sees the event, because First() is taken from
    // select_layer below and from field in QuestTopEventKobanField.
    if (inEvent.field.IsEmpty() || inEvent.select_layer.IsEmpty())
        throw std::invalid_argument("The gold-coin event came without its field or its floors");
    AbstractQuestTopFieldTab::Initialize(inEvent);
    if (m_kobanIncreaseGO)
        m_kobanIncreaseGO->SetActive(KobanData::IsCampaign());

    const SallyApi::REvent::RSelectLayer& floors = inEvent.select_layer.First().second;
    const int cleared = EventReward::ClearedFloors(inEvent);
    m_pointItem->SetPoints(Terms::CLEARED_STAGES, cleared, floors.max, nullptr);
    m_pointItem->SetUnitText(Terms::FLOOR);
    setUpDial(floors, cleared);

    m_nextRewardBubble->SetFromEventLayer(Terms::NEXT_REWARD_FLOOR, cleared,
                                          EventReward::PossessionItems(inEvent.koban));
    // The container follows the bubble's own active state, so this is read only after the bubble
    // has been filled.
    m_nextRewardBubbleContainerGO->SetActive(m_nextRewardBubble->GetGameObject().IsActiveSelf());
    answer(m_voiceSettingsButton, VoiceSettingsPopup::Open);
}

void QuestTopEventKoban::setUpDial(const SallyApi::REvent::RSelectLayer& inFloors, int inClearedFloors)
{
    VaultTop::SetUpDial(*m_numberPicker, *m_numberPickerCircle, m_numberPickerScale, inFloors);
    // The cleared count is captured by value, so each floor on the dial is compared with the count
    // that Initialize worked out.
    m_numberPicker->UpdateValueObservable().Subscribe(*this, [this, inClearedFloors](int floor) {
        dynamic_cast<QuestTopEventKobanField&>(*m_field).UpdateDifficulty(floor, inClearedFloors);
    });
}

Task<bool> QuestTopEventKoban::StartQuestVerify(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    const std::optional<int> itemId = co_await StartQuestConfirmKobanPopup::Ask(linked.Token());
    // An answer of 0 is still a yes, so has_value decides and not the id. A refusal leaves
    // m_useItemId as it was.
    if (itemId)
        m_useItemId = *itemId;
    co_return itemId.has_value();
}

void QuestTopEventKoban::AddEventSallyParam(FormFields& ioFields) const
{
    VaultTop::AddSallyParam(ioFields, m_useItemId);
}

}
