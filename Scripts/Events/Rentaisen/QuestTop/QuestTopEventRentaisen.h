/*
 * Declares the event tab that shows the banner, the points and the next reward, and that checks
 * and describes a sortie. It follows the order of its base class: SetAssetLoad, then Initialize
 * once the assets are there, then StartQuestVerify and AddEventSallyParam for the sortie itself.
 */
#pragma once

#include "Scripts/Scenes/Events/QuestTop/Tegata/AbstractQuestTopEventTegata.h"

namespace Engine {
class Image;
class Sprite;
}

namespace Morvek {

class EventNextReward;

// The tab of the battle series.
class QuestTopEventRentaisen final : public AbstractQuestTopEventTegata {
    COMPONENT(QuestTopEventRentaisen, AbstractQuestTopEventTegata)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) override;
    void Initialize(const SallyApi::REvent& inEvent) override;
    Task<bool> StartQuestVerify(CancellationToken inToken) override;
    void AddEventSallyParam(FormFields& ioFields) const override;

    static std::string HelpLink(); // of the season

private:
    std::string orientationLink() const override { return HelpLink(); }
    std::vector<int> usefulItems() const override;

    Ref<Image> m_bannerImage;
    Ref<EventNextReward> m_nextRewardBubble;

    Ref<GameObject> m_bonusStageGaugePrefab; // none in a season without a bonus stage
    // Copied from the event in Initialize and shown in the confirmation of the bonus stage.
    int m_gauge = 0;
};

}
