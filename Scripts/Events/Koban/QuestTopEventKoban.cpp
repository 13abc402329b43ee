#include "Scripts/Events/Koban/QuestTopEventKoban.h"

#include "Engine/UI/Controls/Button.h"
#include "Scripts/Common/Localization/LocalizationKeys.h"
#include "Scripts/Common/PlayerState/PlayerData.h"
#include "Scripts/Common/Popups/PopupInfoConstants.h"
#include "Scripts/Common/Popups/PopupManager.h"
#include "Scripts/Common/WebView/LinkParams.h"
#include "Scripts/Common/Widgets/Pickers/NumberPickerController.h"
#include "Scripts/Common/Widgets/Pickers/NumberPickerTouchAndFlickCircle.h"
#include "Scripts/Events/Koban/KobanData.h"
#include "Scripts/Events/Koban/StartQuestConfirmKobanPopup.h"
#include "Scripts/Events/Koban/VoiceSettingsPopup.h"
#include "Scripts/Events/QuestTop/EventItemContent.h"
#include "Scripts/Events/QuestTop/EventNextReward.h"
#include "Scripts/Events/QuestTop/EventPointItem.h"
#include "Scripts/Events/QuestTop/EventRewardListPopup.h"
#include "Scripts/Events/QuestTop/QuestTopEventFieldItem.h"
#include "Scripts/MasterData/MasterTable/EventLayerMasterTable.h"
#include "Scripts/MasterData/MasterTable/EventMasterTable.h"

namespace Morvek {

VIEW(QuestTopEventKoban, m_fieldItem, m_nextRewardBubble, m_numberPicker, m_numberPickerCircle, m_voiceSettingsButton,
     m_kobanIncreaseGO)

namespace {

namespace Words = LocalizationKeys::EVENT::KOBAN;

constexpr int NUMBER_PICKER_DIGITS = 2;
constexpr float NUMBER_PICKER_SCALE = 0.85f;

}

std::string QuestTopEventKoban::orientationLink() const { return std::string(LinkParams::Events::Koban); }

Shared<EventData> QuestTopEventKoban::MakeEventData() const { return Make<KobanData>(); }

void QuestTopEventKoban::SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent)
{
    AbstractQuestTopEvent::SetAssetLoad(ioAssetList, inEvent);
    m_fieldItem->SetAssetLoad(ioAssetList);
}

void QuestTopEventKoban::Initialize(const SallyApi::REvent& inEvent)
{
    if (inEvent.field.begin() == inEvent.field.end() || inEvent.select_layer.begin() == inEvent.select_layer.end())
        throw std::invalid_argument("The gold-coin event came without its field or its floors");
    AbstractQuestTopEvent::Initialize(inEvent);
    m_event = inEvent;
    m_fieldItem->UpdateData(SelectedFieldId());
    if (m_kobanIncreaseGO)
        m_kobanIncreaseGO->SetActive(KobanData::IsCampaign());

    const int cleared = EventReward::ClearedFloors(m_event);
    m_pointItem->SetPoints(Words::CLEARED_STAGES, cleared, floors().max, nullptr);
    m_pointItem->SetUnitText(Words::FLOOR);
    m_nextRewardBubble->SetFromEventLayer(Words::NEXT_REWARD_FLOOR, cleared, m_event.koban->possession_item);

    m_numberPicker->Initialize(floors().before_select_num, floors().select_min, floors().select_max,
                               NUMBER_PICKER_DIGITS);
    m_numberPicker->SetupTouchAndFlickCircle(*m_numberPickerCircle);
    m_numberPickerCircle->SetScale(NUMBER_PICKER_SCALE);
    m_numberPickerCircle->SetBackgroundMask(false);
    m_numberPicker->UpdateValueObservable().Subscribe(*this, [this](int floor) { selectFloor(floor); });
    answer(m_voiceSettingsButton, &QuestTopEventKoban::openVoiceSettings);
}

void QuestTopEventKoban::selectFloor(int inFloor)
{
    const EventLayerMaster* const layer = EventLayerMasterTable::GetData(SelectedFieldId(), inFloor);
    if (!layer)
        return;
    m_fieldItem->SetTitle(Format(Words::QUESTTOP_TITLE_FORMAT, layer->Name, inFloor, Words::FLOOR.Text()));
    m_fieldItem->UpdateFromLayer(layer->Difficulty, EventReward::ClearedFloors(m_event) >= inFloor);
    PlayerData::Current().SetEventLayerId(inFloor);
}

Task<> QuestTopEventKoban::openRewardList(CancellationToken inToken)
{
    const auto list = Make<EventRewardListArguments>();
    list->Words = EventMasterTable::GetSettings<EventMasterTable::SettingsColumnForKoban>().reward_view;
    list->Rewards = EventReward::OfFloors(m_event.koban->possession_item);
    list->Point = EventReward::ClearedFloors(m_event);
    list->MaxTotalPoints = floors().max;
    co_await PopupManager::Instance()->Create(PopupInfoConstants::Events::QuestTop::EVENT_REWARD_LIST_MAX_POINTS, list,
                                              inToken);
}

Task<> QuestTopEventKoban::openVoiceSettings(CancellationToken inToken)
{
    co_await PopupManager::Instance()->Create(PopupInfoConstants::Events::Koban::VOICE_SETTING_POPUP, inToken);
}

Task<bool> QuestTopEventKoban::StartQuestVerify(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    const auto question = Make<StartQuestConfirmKobanPopup::Arguments>(
        PlayerData::Current().event_layer_num, Words::GO_TO_FRONTLINE, EventItemContent::ItemsOfEvent());
    const Ref<StartQuestConfirmKobanPopup> popup = co_await PopupManager::Instance()->Create(
        PopupInfoConstants::Events::Koban::START_QUEST_CONFIRM, question, linked.Token());
    const std::optional<int> itemId = co_await popup->AnswerAsync(linked.Token());
    m_useItemId = itemId.value_or(m_useItemId);
    co_return itemId.has_value();
}

void QuestTopEventKoban::AddEventSallyParam(FormFields& ioFields) const
{
    ioFields.emplace_back("item_id", std::to_string(m_useItemId));
    ioFields.emplace_back("event_layer_id", std::to_string(PlayerData::Current().event_layer_num));
}

}
