#pragma once

#include "Scripts/Records/Sorties/SallyApi.h"
#include "Scripts/Scenes/Events/QuestTop/Tegata/TegataUsePopupModel.h"

namespace Engine {
class Button;
}

namespace Morvek {

// The passes on an event's tab, with the button that refills them. View: Event/PassPanel.
class EventTegataContent final : public Component {
    COMPONENT(EventTegataContent, Component)
public:
    // Without a name they are passes.
    void Initialize(const SallyApi::REvent& inEvent, std::string inTegataName = {});

    TegataUsePopupModel& Model() const { return *m_model; } // whose questions the tab asks before a sortie

private:
    void awake() override;
    void updateView();

    Ref<Button> m_recoveryButton;
    Ref<Text> m_recoveryTimeText;
    Ref<EventTegataIconAreaView> m_tegataIconArea;
    const Shared<TegataUsePopupModel> m_model = Make<TegataUsePopupModel>();
};

}
