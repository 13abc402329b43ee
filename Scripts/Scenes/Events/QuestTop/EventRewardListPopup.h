#pragma once

#include "Scripts/MasterData/EventSettings.h"
#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Scenes/Events/QuestTop/EventReward.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadController.h"
#include "Scripts/Widgets/Lists/AbstractScrollViewGenerics.h"

namespace Engine {
class Image;
class Sprite;
class Text;
}

namespace Morvek {

class EventRewardScrollViewItem final : public AbstractScrollViewGenericsItem {
    COMPONENT(EventRewardScrollViewItem, AbstractScrollViewGenericsItem)
public:
    // An empty unit leaves that of the view.
    void Set(const EventReward& inReward, Ref<Sprite> inIcon, bool inIsReceived, const std::string& inUnit);

private:
    Ref<Image> m_iconImage;
    Ref<Text> m_nameText, m_pointText, m_unitText;
    Ref<GameObject> m_receivedStampGO, m_maskGO;
};

class EventRewardScrollView final : public AbstractScrollViewGenerics<EventRewardScrollViewItem> {
    COMPONENT(EventRewardScrollView, AbstractScrollview)
};

struct EventRewardListArguments final : AbstractPopupArguments {
    // For EventKind::ListRewards: what the event gives for its points, or for those of the field that is open.
    void TakePoints(const SallyApi::REvent& inEvent, const std::vector<int>& inPossessionItemList);
    void TakePointsOfField(const SallyApi::REvent& inEvent);

    EventSettings::RewardViewParam Words;
    std::vector<EventReward> Rewards;
    int Point = 0;                     // the player's
    std::optional<int> MaxTotalPoints; // takes the view that has room for it
    std::string IconPath;              // of the points; empty: none

private:
    int takeCounter(const SallyApi::REvent& inEvent); // the id of the event's points
};

// All that an event gives. What is still to come stands first. EventRewardListModel opens it.
class EventRewardListPopup final : public AbstractPopupWith<EventRewardListArguments> {
    COMPONENT(EventRewardListPopup, AbstractPopup)
private:
    Task<> onInitialize(Shared<EventRewardListArguments> inArguments, CancellationToken inToken) override;
    void onDestroy() override { m_assetController->Dispose(); }
    void showHeader();
    void showRow(EventRewardScrollViewItem& ioRow) const;
    bool isReceived(const EventReward& inReward) const { return m_arguments->Point >= inReward.Point; }

    Ref<Text> m_titleText, m_pointNameText, m_totalText, m_totalUnitText, m_requirePointNameText;
    OptionalRef<Text> m_maxPointText;
    OptionalRef<Image> m_pointIconImage;
    Ref<EventRewardScrollView> m_scrollView;

    std::vector<EventReward> m_itemList;
    const Shared<AssetLoadController> m_assetController = Make<AssetLoadController>();
};

}
