/*
 * Declares a quest top that leaves the sortie item to a view of its own. The overrides take the
 * base class's calls for assets, filling, the check before the start and the request fields, and
 * share the popup, button and texts below.
 */
#pragma once

#include "Scripts/Earlier/EventTop/AbstractNowFieldQuestTop.h"

namespace Engine {
class Button;
}

namespace Morvek {

class EventRewardPopup;
class EventUseItemView;

// The fireworks' top on the earlier quest top.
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
    // This view holds the item's id, so the class keeps no copy that could differ from it.
    Ref<EventUseItemView> m_useItemView;
    Ref<Button> m_openRewardPopupButton;
    Ref<Text> m_pointPossessionText, m_pointText;
};

}
