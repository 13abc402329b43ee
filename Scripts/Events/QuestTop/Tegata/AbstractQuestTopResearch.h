#pragma once

#include "Scripts/Events/QuestTop/Tegata/AbstractQuestTopEventTegata.h"
#include "Scripts/MasterData/EventSettings.h"

namespace Morvek {

// The tab of a survey: dice in place of passes, and the way back to a party that is still out.
class AbstractQuestTopResearch : public AbstractQuestTopEventTegata {
    COMPONENT(AbstractQuestTopResearch, AbstractQuestTopEventTegata)
public:
    void Initialize(const SallyApi::REvent& inEvent) override;
    std::vector<int> GetRestrictSwordIds(int inFieldId) const override;

protected:
    std::string tegataName() const override;
    virtual EventSettings::SettingsColumnForResearchBase GetResearchSettings() const;
};

}
