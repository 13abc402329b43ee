/*
 * Declares a quest top that keeps the id of the sortie item itself, beside a reward popup, its
 * button and two texts for the points. The overrides take the base class's calls for assets,
 * filling, the check before the start and the request fields.
 */
#pragma once

#include "Scripts/Events/EventTop/AbstractNowFieldQuestTop.h"

namespace Engine {
class Button;
}

namespace Morvek {

class EventRewardPopup;

// The fireworks' top on the earlier quest top. It asks what its tab asks.
class HanabiQuestTop final : public AbstractNowFieldQuestTop {
    COMPONENT(HanabiQuestTop, AbstractNowFieldQuestTop)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) override;
    void Initialize(const Host& inHost) override;
    Task<bool> StartQuestVerify(CancellationToken inToken) override;
    void AddEventSallyParam(FormFields& ioFields) const override;

private:
    std::string orientationLink() const override;

    Ref<EventRewardPopup> m_eventRewardPopup;
    Ref<Button> m_openRewardPopupButton;
    Ref<Text> m_pointPossessionText, m_pointText;
    // It starts at 0, the value that QuestMapHanabiNew::ContinueEventSally takes for no item.
    int m_useItemId = 0;
};

}
