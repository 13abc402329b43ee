#pragma once

#include "Engine/Graphics/Sprite.h"
#include "Scripts/MasterData/EventSettings.h"
#include "Scripts/Scenes/Events/QuestTop/EventReward.h"
#include "Scripts/System/AssetBundleManager/Asset.h"
#include "Scripts/Widgets/Lists/AbstractScrollview.h"

namespace Engine {
class Button;
class Image;
class Text;
}

namespace Morvek {

class EventRewardItem final : public AbstractScrollviewItem {
    COMPONENT(EventRewardItem, AbstractScrollviewItem)
public:
    void UpdateItem(const std::string& inName, Ref<Sprite> inIcon, int inPoint, bool inIsClear);

private:
    Ref<Image> m_itemIconImage;
    Ref<Text> m_itemNameAndNumText, m_pointNumText;
    Ref<GameObject> m_clearStampGO;
};

class EventRewardPopupScrollview final : public AbstractScrollview {
    COMPONENT(EventRewardPopupScrollview, AbstractScrollview)
public:
    struct EventRewardPopupData {
        std::string ItemNameText;
        int Point = 0;
        bool IsClear = false;
        Ref<Sprite> ItemSprite;
    };

    void Initialize(std::vector<EventRewardPopupData> inDataList);

private:
    void onItemInitialized(AbstractScrollviewItem&) override { }
    void onItemUpdated(AbstractScrollviewItem& inItem, int inSlot) override;

    std::vector<EventRewardPopupData> m_scrollviewDataList;
};

// The rewards of an event as a part of its own screen, in the order of the table. It is no popup of PopupManager: it
// waits hidden in that screen, and lies over everything while it is open. Asks for its icons first:
//     popup.SetAssetLoad(assets, settings); ... popup.Initialize(settings, points, fieldId); ... popup.Open();
class EventRewardPopup final : public Component {
    COMPONENT(EventRewardPopup, Component)
public:
    // What a kind of event counts for its rewards: its points, or its floors.
    struct Source {
        Source(const EventSettings::AbstractSettingsColumn& inSettings) : Words(inSettings.reward_view) { }
        Source(const EventSettings::AbstractSettingsColumnForPointEvent& inSettings)
            : Words(inSettings.reward_view), PointId(inSettings.point.id)
        {
        }

        EventSettings::RewardViewParam Words;
        std::optional<int> PointId;
    };

    // The list names the items that the player owns already, which others may replace.
    void SetAssetLoad(std::vector<Asset>& ioAssetList, const Source& inSource,
                      const std::vector<int>& inPossessionItemList = {});

    // ---- Once, by the way in which the event tells its rewards.
    void Initialize(const Source& inSource, int inPoint, int inNowFieldId);
    void Initialize(const Source& inSource, int inPoint, const std::vector<int>& inPossessionItemList);
    void Initialize(const Source& inSource, int inPoint, const SallyApi::REvent::RHanabi& inHanabi);

    void Open();

private:
    void awake() override;
    void show(const Source& inSource, int inPoint, const std::vector<EventReward>& inRewards);

    Ref<Button> m_closeButton;
    Ref<Text> m_titleText, m_pointNameText, m_pointText, m_pointDistanceNameText;
    Ref<EventRewardPopupScrollview> m_scrollview;

    Ref<GameObject> m_home; // where it is when it is closed
    int m_reachedCount = 0;
};

}
