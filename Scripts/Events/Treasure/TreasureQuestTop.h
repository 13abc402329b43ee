#pragma once

#include "Scripts/Earlier/EventTop/AbstractTegataQuestTop.h"

namespace Engine {
class Button;
}

namespace Morvek {

class EventRewardPopup;

// The top of the treasure hunt, with its points and the instruments that were found.
class TreasureQuestTop : public AbstractTegataQuestTop {
    COMPONENT(TreasureQuestTop, AbstractTegataQuestTop)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) override;
    void Initialize(const Host& inHost) override;

private:
    Ref<EventRewardPopup> m_eventRewardPopup;
    Ref<Button> m_openRewardPopupButton;
    Ref<Text> m_pointText;
    std::vector<Ref<Text>> m_instrumentTextArray; // by their ids, from the lowest
};

}
