#pragma once

#include "Scripts/Events/QuestTop/AbstractQuestTopEvent.h"

namespace Morvek {

class EventNextReward;
class NumberPickerController;
class NumberPickerTouchAndFlickCircle;
class QuestTopEventFieldItem;

// The tab of the gold-coin event: one field, and a dial for the floor, which PlayerData.event_layer_num keeps.
class QuestTopEventKoban final : public AbstractQuestTopEvent {
    COMPONENT(QuestTopEventKoban, AbstractQuestTopEvent)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) override;
    void Initialize(const SallyApi::REvent& inEvent) override;

    int SelectedFieldId() const override { return m_event.field.begin()->second.field_id; }
    Task<bool> StartQuestVerify(CancellationToken inToken) override;
    void AddEventSallyParam(FormFields& ioFields) const override;
    Shared<EventData> MakeEventData() const override;

private:
    std::string orientationLink() const override;
    Task<> openRewardList(CancellationToken inToken) override;
    Task<> openVoiceSettings(CancellationToken inToken);
    void selectFloor(int inFloor);
    const SallyApi::REvent::RSelectLayer& floors() const { return m_event.select_layer.begin()->second; }

    Ref<QuestTopEventFieldItem> m_fieldItem;
    Ref<EventNextReward> m_nextRewardBubble;
    Ref<NumberPickerController> m_numberPicker;
    Ref<NumberPickerTouchAndFlickCircle> m_numberPickerCircle;
    Ref<Button> m_voiceSettingsButton;
    OptionalRef<GameObject> m_kobanIncreaseGO;

    SallyApi::REvent m_event;
    int m_useItemId = 0;
};

}
