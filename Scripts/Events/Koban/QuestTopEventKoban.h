/*
 * Declares the tab that takes the floor from a dial and remembers, between the player's
 * confirmation and the sortie's request, which item to use.
 */
#pragma once

#include "Scripts/Scenes/Events/QuestTop/AbstractQuestTopFieldTab.h"

namespace Morvek {

class EventNextReward;
class NumberPickerController;
class NumberPickerTouchAndFlickCircle;

// The tab of the gold-coin event: one field, and a dial for the floor, which PlayerData.event_layer_num keeps.
class QuestTopEventKoban final : public AbstractQuestTopFieldTab {
    COMPONENT(QuestTopEventKoban, AbstractQuestTopFieldTab)
public:
    void Initialize(const SallyApi::REvent& inEvent) override;

    Task<bool> StartQuestVerify(CancellationToken inToken) override;
    void AddEventSallyParam(FormFields& ioFields) const override;

private:
    std::string orientationLink() const override;
    void setUpDial(const SallyApi::REvent::RSelectLayer& inFloors, int inClearedFloors);

    Ref<EventNextReward> m_nextRewardBubble;
    Ref<GameObject> m_nextRewardBubbleContainerGO;
    Ref<NumberPickerController> m_numberPicker;
    Ref<NumberPickerTouchAndFlickCircle> m_numberPickerCircle;
    float m_numberPickerScale = 0.85f; // of that circle
    Ref<Button> m_voiceSettingsButton;
    // May be missing, so Initialize tests it before showing it for a campaign.
    OptionalRef<GameObject> m_kobanIncreaseGO;

    // Written by a confirmed StartQuestVerify and read by AddEventSallyParam, so the first has to
    // run before the second.
    int m_useItemId = 0;
};

}
