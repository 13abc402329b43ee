/*
 * Shows an event's rewards in a scrolling list, with the player's total above it. Opening copies
 * and sorts the rewards, loads their icons, and only then fills the header and starts the list.
 * Rows are filled on demand: the scroll view announces a row, and showRow looks up its reward by
 * index. The loaded icons belong to the popup's own controller, which is disposed of with it.
 */
#include "Scripts/Scenes/Events/QuestTop/EventRewardListPopup.h"

#include "Engine/Core/Format.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetContainerExtension.h"
#include "Scripts/System/AssetBundleManager/Containers/AssetLoadControllerExtension.h"

namespace Morvek {

VIEW(EventRewardScrollViewItem, m_iconImage, m_nameText, m_pointText, m_unitText, m_receivedStampGO, m_maskGO)
VIEW(EventRewardScrollView)
VIEW(EventRewardListPopup, m_titleText, m_pointNameText, m_totalText, m_totalUnitText, m_requirePointNameText,
     m_maxPointText, m_pointIconImage, m_scrollView)

void EventRewardScrollViewItem::Set(const EventReward& inReward, Ref<Sprite> inIcon, bool inIsReceived,
                                    const std::string& inUnit)
{
    m_iconImage->SetSprite(inIcon);
    m_nameText->SetText(inReward.NameText());
    m_pointText->SetText(std::to_string(inReward.Point));
    // Rows are used again for other rewards, so stamp and mask are set both ways each time.
    m_receivedStampGO->SetActive(inIsReceived);
    m_maskGO->SetActive(inIsReceived);
    if (!inUnit.empty())
        m_unitText->SetText(inUnit);
}

Task<> EventRewardListPopup::onInitialize(Shared<EventRewardListArguments> inArguments, CancellationToken inToken)
{
    // A copy, so that filtering and sorting leave the arguments as they were.
    m_itemList = inArguments->Rewards;
    // Floors whose reward is owned and has no replacement have nothing to show.
    std::erase_if(m_itemList, [](const EventReward& reward) { return reward.ItemNum == 0; });
    // False sorts before true, so what is still to come stands first, each part rising by points.
    // With 250 points, rewards at 100, 200, 300 and 400 become 300, 400, 100, 200. Equal ones keep
    // the table's order.
    std::ranges::stable_sort(m_itemList, {},
                             [this](const EventReward& reward) { return std::pair(isReceived(reward), reward.Point); });
    m_assetController->Initialize();
    for (const EventReward& reward : m_itemList)
        AssetLoadControllerExtension::RegisterItemIconSprite(*m_assetController, reward.ItemId, reward.ItemType,
                                                             SizeCategory::M);
    if (!inArguments->IconPath.empty())
        m_assetController->Register(inArguments->IconPath);
    // Everything must be registered before this, and the header and rows must wait until after it,
    // as they take their sprites from the controller.
    co_await m_assetController->Load(inToken);

    showHeader();
    // Connected before the list starts, so that its first rows are filled as well.
    answer(m_scrollView->OnItemObjRefreshObservable(),
           [this](const Ref<EventRewardScrollViewItem>& row) { showRow(*row); });
    m_scrollView->InitializeScrollview();
    m_scrollView->SetItemCount(int(m_itemList.size()));
}

void EventRewardListPopup::showHeader()
{
    const EventSettings::RewardViewParam& words = m_arguments->Words;
    m_titleText->SetText(words.title);
    m_pointNameText->SetText(words.counter);
    m_requirePointNameText->SetText(words.unit);
    // Without a modifier the bare number is shown.
    m_totalText->SetText(Format(words.modifier.empty() ? std::string("{0}") : words.modifier, m_arguments->Point));
    if (!words.special_item_unit.empty())
        m_totalUnitText->SetText(words.special_item_unit);
    // Only the view with room for a maximum needs m_maxPointText, and it is chosen by this same
    // value.
    if (m_arguments->MaxTotalPoints)
        m_maxPointText->SetText(std::to_string(*m_arguments->MaxTotalPoints));
    if (!m_arguments->IconPath.empty())
        m_pointIconImage->SetSprite(m_assetController->GetAsset<Sprite>(m_arguments->IconPath));
}

void EventRewardListPopup::showRow(EventRewardScrollViewItem& ioRow) const
{
    // The cast turns a negative index into a huge one, so this one test turns away rows before the
    // start and past the end.
    if (size_t(ioRow.ItemIndex()) >= m_itemList.size())
        return;
    const EventReward& reward = m_itemList[size_t(ioRow.ItemIndex())];
    ioRow.Set(
        reward,
        AssetContainerExtension::GetItemIconSprite(*m_assetController, reward.ItemId, reward.ItemType, SizeCategory::M),
        isReceived(reward), m_arguments->Words.special_item_unit);
}

}
