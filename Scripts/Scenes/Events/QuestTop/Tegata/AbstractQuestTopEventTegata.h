#pragma once

#include "Scripts/Scenes/Events/QuestTop/AbstractQuestTopFieldTab.h"

namespace Morvek {

class EventTegataContent;

// The tab of an event whose sorties cost passes.
class AbstractQuestTopEventTegata : public AbstractQuestTopFieldTab {
    COMPONENT(AbstractQuestTopEventTegata, AbstractQuestTopFieldTab)
public:
    void Initialize(const SallyApi::REvent& inEvent) override;
    Task<bool> StartQuestVerify(CancellationToken inToken) override;
    void AddEventSallyParam(FormFields& ioFields) const override; // the item that takes the place of a pass

protected:
    virtual std::string tegataName() const { return {}; } // empty: passes

    Ref<EventTegataContent> m_tegataContent;
};

}
