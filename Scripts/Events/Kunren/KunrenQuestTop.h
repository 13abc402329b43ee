#pragma once

#include "Scripts/Earlier/EventTop/AbstractTegataQuestTop.h"
#include "Scripts/Earlier/EventTop/EventFieldContent.h"

namespace Engine {
class Button;
}

namespace Morvek {

class EventItemContent;

// Each field of the training has a picture of its own.
class KunrenFieldContent final : public EventFieldContent {
    COMPONENT(KunrenFieldContent, EventFieldContent)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList) override;

private:
    Ref<Sprite> getThumbnailSprite(int inFieldId) const override
    {
        return m_thumbnailSpriteList.at(size_t(inFieldId - 1));
    }

    std::vector<Ref<Sprite>> m_thumbnailSpriteList;
};

// The top of the training. Only the first party goes; the others can help.
class KunrenQuestTop final : public AbstractTegataQuestTop {
    COMPONENT(KunrenQuestTop, AbstractTegataQuestTop)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) override;
    void Initialize(const Host& inHost) override;
    void ShowTips() override;
    void AddEventSallyParam(FormFields& ioFields) const override; // all items that are taken along

private:
    void onEnable() override;
    std::string orientationLink() const override;
    void showChosenParty(); // the one of the last sortie, whichever was looked at since

    Ref<Button> m_openCommonPurchaseButton;
    Ref<EventItemContent> m_eventItemList;
    Ref<QuestTopPartyScrollController> m_parties;
    bool m_isHelpExplained = false;
};

}
