#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Scenes/Events/QuestTop/AbstractQuestTopEvent.h"

namespace Engine {
class Button;
class Text;
}

namespace Morvek {

class DestroySwordIcon;
class EventItemContent;
class EventPointItem;
class MorvekOrientationButton;

// A tab on which a field is chosen, with the way to the parties, the help and the rewards.
class AbstractQuestTopFieldTab : public AbstractQuestTopEvent {
    COMPONENT(AbstractQuestTopFieldTab, AbstractQuestTopEvent)
public:
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const SallyApi::REvent& inEvent) override;
    void Initialize(const SallyApi::REvent& inEvent) override;

protected:
    virtual std::string orientationLink() const = 0;
    virtual std::vector<int> usefulItems() const; // those of the event's table

    // For events that count points: their name, number and unit, behind the event's icon or the given one.
    void loadPointIcon(std::vector<Asset>& ioAssetList, std::string inPath = pointIconPath());
    void showPoints(const SallyApi::REvent& inEvent);

    Ref<AbstractQuestTopEventField> m_field;
    Ref<Button> m_openPartyButton;
    OptionalRef<Button> m_resumeButton;
    // Not every event has these.
    OptionalRef<EventPointItem> m_pointItem;
    OptionalRef<EventItemContent> m_usefulTool;
    Ref<Sprite> m_pointItemSprite;

private:
    static std::string pointIconPath();
    void showUsefulItems();

    Ref<MorvekOrientationButton> m_orientationButton;
    Ref<DestroySwordIcon> m_destroySwordIcon;
    Ref<Text> m_durationText;
    OptionalRef<Button> m_rewardButton;
};

}
