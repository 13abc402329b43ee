/*
 * Declares the popup of a room's rewards together with its arguments, its list and the rows of
 * that list. The opener passes the rewards in the arguments, the popup orders and totals them, and
 * the list's refreshes lead to Set on the row concerned.
 */
#pragma once

#include "Scripts/Popups/AbstractPopup.h"
#include "Scripts/Scenes/Trade/TreasureBoxes/TreasureRoomData.h"
#include "Scripts/Widgets/Lists/AbstractScrollViewGenerics.h"

namespace Engine {
class Image;
class Text;
}

namespace Morvek {

// One reward in the list. Set writes every part of the row, so nothing of a reward shown earlier
// stays behind.
class EdoTreasureBoxRewardScrollViewItem final : public AbstractScrollViewGenericsItem {
    COMPONENT(EdoTreasureBoxRewardScrollViewItem, AbstractScrollViewGenericsItem)
public:
    void Set(const TreasureRewardItemData& inReward) const;

private:
    Ref<Image> m_iconImage;
    Ref<Text> m_nameText, m_remainNumText, m_totalNumText;
    // Shown once none of this reward remains.
    Ref<GameObject> m_receivedGO;
};

class EdoTreasureBoxRewardScrollView final : public AbstractScrollViewGenerics<EdoTreasureBoxRewardScrollViewItem> {
    COMPONENT(EdoTreasureBoxRewardScrollView, AbstractScrollview)
};

struct EdoTreasureBoxRewardPopupArguments final : AbstractPopupArguments {
    explicit EdoTreasureBoxRewardPopupArguments(std::vector<TreasureRewardItemData> inRewards)
        : RewardItemList(std::move(inRewards))
    {
    }

    // May come in any order, since the popup sorts a copy.
    std::vector<TreasureRewardItemData> RewardItemList;
};

// What the boxes of a room still hold, and after that what they held. Its opener has loaded the icons, in size M.
class EdoTreasureBoxRewardPopup final : public AbstractPopupWith<EdoTreasureBoxRewardPopupArguments> {
    COMPONENT(EdoTreasureBoxRewardPopup, AbstractPopup)
public:
    using Arguments = EdoTreasureBoxRewardPopupArguments;

private:
    Task<> onInitialize(Shared<Arguments> inArguments, CancellationToken inToken) override;

    // Sums over all rewards, not counts of list rows.
    Ref<Text> m_remainNumText, m_totalNumText;
    Ref<EdoTreasureBoxRewardScrollView> m_scrollView;
};

}
