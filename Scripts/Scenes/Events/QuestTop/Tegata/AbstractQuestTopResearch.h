#pragma once

#include "Scripts/Scenes/Events/QuestTop/Tegata/AbstractQuestTopEventTegata.h"

namespace Morvek {

class EventNextReward;

// The tab of a survey: dice in place of passes, and the way back to a party that is still out. Setting out costs
// nothing, since the dice are thrown on the map.
// View: Events/Common/Research/SurveyTab, which each survey's own one begins with.
class AbstractQuestTopResearch : public AbstractQuestTopEventTegata {
    COMPONENT(AbstractQuestTopResearch, AbstractQuestTopEventTegata)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) override;
    void Initialize(const SallyApi::REvent& inEvent) override;
    std::vector<int> GetRestrictSwordIds(int inFieldId) const override;
    Task<bool> StartQuestVerify(CancellationToken) override { co_return true; }

protected:
    std::string tegataName() const override;

private:
    Ref<EventNextReward> m_nextRewardBubble;

    Maybe<std::vector<int>> m_restrictSwordIds; // of the field that is open, if the server has told
};

}
