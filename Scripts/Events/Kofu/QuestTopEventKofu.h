#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Events/QuestTop/Fields/QuestTopEventCommonField.h"
#include "Scripts/Events/QuestTop/Tegata/AbstractQuestTopResearch.h"
#include "Scripts/MasterData/EventConst.h"

namespace Morvek {

class EventNextReward;

// The tab of the survey with the tower defence. Setting out costs nothing: the dice are thrown on the map.
class QuestTopEventKofu final : public AbstractQuestTopResearch {
    COMPONENT(QuestTopEventKofu, AbstractQuestTopResearch)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) override;
    void Initialize(const SallyApi::REvent& inEvent) override;
    Task<bool> StartQuestVerify(CancellationToken) override { co_return true; }

private:
    std::string orientationLink() const override;

    Ref<EventNextReward> m_nextRewardBubble;
    Ref<Sprite> m_pointItemSprite;
};

class QuestTopEventKofuField final : public AbstractQuestTopResearchField {
    COMPONENT(QuestTopEventKofuField, AbstractQuestTopResearchField)
private:
    int researchType() const override { return EventConst::RESEARCH_KOFU_TYPE; }
};

}
