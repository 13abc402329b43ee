/*
 * Shows a panel of rewards, for floors or for points, with those reached marked. SetAssetLoad
 * comes first and adds the icons; one of the Initialize overloads then picks the matching list
 * from EventReward, and show turns it into rows. Open moves the panel into the scene's front layer
 * and scrolls to the first reward still to come, and the close button puts it back under its
 * former parent. So show must have run before Open, as it notes both that parent and the place to
 * scroll to.
 */
#include "Scripts/Scenes/Events/QuestTop/EventRewardPopup.h"

#include "Engine/Core/Format.h"
#include "Engine/UI/Controls/Button.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Layout/Layout.h"
#include "Engine/UI/Text.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(EventRewardItem, m_itemIconImage, m_itemNameAndNumText, m_pointNumText, m_clearStampGO)
VIEW(EventRewardPopupScrollview)
VIEW(EventRewardPopup, m_closeButton, m_titleText, m_pointNameText, m_pointText, m_pointDistanceNameText, m_scrollview)

namespace {

std::vector<EventReward> rewardsOf(const EventRewardPopup::Source& inSource,
                                   const std::vector<int>& inPossessionItemList)
{
    // A source without a point id stands for floors.
    return inSource.PointId ? EventReward::OfPoints(*inSource.PointId, inPossessionItemList)
                            : EventReward::OfFloors(inPossessionItemList);
}

}

// ---- The list.

void EventRewardItem::UpdateItem(const std::string& inName, Ref<Sprite> inIcon, int inPoint, bool inIsClear)
{
    m_itemNameAndNumText->SetText(inName);
    m_itemIconImage->SetSprite(inIcon);
    m_pointNumText->SetText(std::to_string(inPoint));
    m_clearStampGO->SetActive(inIsClear);
}

void EventRewardPopupScrollview::Initialize(std::vector<EventRewardPopupData> inDataList)
{
    // The data must be in place before any item is added, since onItemUpdated reads it by slot.
    m_scrollviewDataList = std::move(inDataList);
    InitializeScrollview();
    createPoolingObjects<EventRewardItem>();
    addAllItems(int(m_scrollviewDataList.size()));
}

void EventRewardPopupScrollview::onItemUpdated(AbstractScrollviewItem& inItem, int inSlot)
{
    // A slot outside the data throws instead of reading past its end.
    const EventRewardPopupData& row = m_scrollviewDataList.at(size_t(inSlot));
    // The pool was made of EventRewardItem, so the cast holds; a different item type would throw.
    dynamic_cast<EventRewardItem&>(inItem).UpdateItem(row.ItemNameText, row.ItemSprite, row.Point, row.IsClear);
}

// ---- The panel.

void EventRewardPopup::awake()
{
    answer(m_closeButton, [this] {
        // Open took the panel away from this parent, so closing gives it back before hiding it.
        GetGameObject().SetParent(m_home.Get());
        GetGameObject().SetActive(false);
    });
}

void EventRewardPopup::SetAssetLoad(std::vector<Asset>& ioAssetList, const Source& inSource,
                                    const std::vector<int>& inPossessionItemList)
{
    // Gathers icons for the same rewards that the overload with owned items shows, so both should
    // be given the same list.
    for (const EventReward& reward : rewardsOf(inSource, inPossessionItemList))
        CommonItemManager::Instance()->AddCommonItemBundles(ioAssetList, reward.ItemId, reward.ItemType,
                                                            SizeCategory::M);
}

void EventRewardPopup::Initialize(const Source& inSource, int inPoint, int inNowFieldId)
{
    // With an empty list nothing counts as owned, so the floors' rewards appear without
    // replacements.
    show(inSource, inPoint,
         inSource.PointId ? EventReward::OfPointsInField(*inSource.PointId, inNowFieldId) : EventReward::OfFloors({}));
}

void EventRewardPopup::Initialize(const Source& inSource, int inPoint, const std::vector<int>& inPossessionItemList)
{
    show(inSource, inPoint, rewardsOf(inSource, inPossessionItemList));
}

void EventRewardPopup::Initialize(const Source& inSource, int inPoint, const SallyApi::REvent::RHanabi& inHanabi)
{
    show(inSource, inPoint, EventReward::OfPointsWithStatus(inSource.PointId.value_or(0), inHanabi.replace_status));
}

void EventRewardPopup::show(const Source& inSource, int inPoint, const std::vector<EventReward>& inRewards)
{
    // Noted while the panel is still in its own place, because Open changes the parent.
    m_home = GetGameObject().Parent();
    m_reachedCount = 0;
    std::vector<EventRewardPopupScrollview::EventRewardPopupData> rows;
    for (const EventReward& reward : inRewards) {
        // A reward is reached at exactly its points: with 200 points, the one at 200 is marked and
        // the one at 201 is not.
        const bool isReached = inPoint >= reward.Point;
        m_reachedCount += int(isReached);
        rows.push_back({reward.NameText(), reward.Point, isReached,
                        CommonItemManager::Instance()->GetItemSprite(reward.ItemId, reward.ItemType, SizeCategory::M)});
    }
    m_scrollview->Initialize(std::move(rows));

    const EventSettings::RewardViewParam& words = inSource.Words;
    m_titleText->SetText(words.title);
    m_pointNameText->SetText(words.counter);
    m_pointDistanceNameText->SetText(words.unit);
    // The modifier is a format for the number; an empty one would lose the number, so it is then
    // written plainly.
    m_pointText->SetText(words.modifier.empty() ? std::to_string(inPoint) : Format(words.modifier, inPoint));
}

void EventRewardPopup::Open()
{
    MorvekSceneManager::Instance()->SetParentPreFadeContents(*this);
    // Under the new parent the panel is set to its origin, whatever position it had before.
    GetTransform().SetLocalPosition({});
    // Shown before the layout is rebuilt, and scrolled only after that, as the target's position
    // depends on the list's length.
    GetGameObject().SetActive(true);
    Layout::RebuildNow(GetGameObject()); // the list has its length only now
    // Slots count from 0 and the rows rise by points, so the number reached is also the slot of
    // the next reward: with three reached in slots 0 to 2, it goes to slot 3.
    m_scrollview->GoToSlot(m_reachedCount);
}

}
