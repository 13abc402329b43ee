#pragma once

#include "Scripts/Scenes/Events/QuestTop/AbstractQuestTopEvent.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

// The tab of an event whose top is on the earlier quest top: its picture, its days, and the way there, where the fox
// bids welcome. View: Event/EarlierTopTab.
class QuestTopEventOld final : public AbstractQuestTopEvent {
    COMPONENT(QuestTopEventOld, AbstractQuestTopEvent)
public:
    void Initialize(const SallyApi::REvent& inEvent) override;
    bool HasWelcome() const override { return false; }

private:
    Ref<Text> m_eventNameText, m_durationText, m_descriptionText;
    Ref<Button> m_toEarlierTop;
};

}
