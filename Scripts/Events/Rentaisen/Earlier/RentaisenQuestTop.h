#pragma once

#include "Scripts/Earlier/EventTop/AbstractEventQuestTop.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class EventItemContent;
class EventRewardPopup;
class MorvekOrientationButton;
class QuestTopEventRentaisenField;
class RentaisenTegataContent;

// The battle series' top on the earlier quest top, with the fields of its tab. A bonus stage costs its gauge, not a
// pass.
class RentaisenQuestTop final : public AbstractEventQuestTop {
    COMPONENT(RentaisenQuestTop, AbstractEventQuestTop)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) override;
    void Initialize(const Host& inHost) override;
    std::string StartQuestInjuryMessage() const override;
    Task<bool> StartQuestVerify(CancellationToken inToken) override;
    void AddEventSallyParam(FormFields& ioFields) const override;

private:
    void showField();

    Ref<QuestTopEventRentaisenField> m_eventFieldContent;
    Ref<RentaisenTegataContent> m_tegataContent;
    Ref<EventRewardPopup> m_eventRewardPopup;
    Ref<Button> m_openRewardPopupButton, m_openCommonPurchaseButton;
    Ref<Text> m_fieldDescriptionText, m_pointNameText, m_pointText;
    Ref<EventItemContent> m_itemContent;
    Ref<MorvekOrientationButton> m_tipsButton;

    Ref<GameObject> m_bonusStageGaugePrefab; // none in a season without a bonus stage
};

}
