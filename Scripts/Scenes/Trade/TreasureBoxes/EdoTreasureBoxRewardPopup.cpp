/*
 * Lists a room's rewards with the number left of each, and totals them for the whole room. The
 * popup sorts a copy of the rewards it is given, and each row that the list refreshes is filled
 * from the entry at its ItemIndex. The totals are taken once, when the popup is initialized.
 */
#include "Scripts/Scenes/Trade/TreasureBoxes/EdoTreasureBoxRewardPopup.h"

#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

VIEW(EdoTreasureBoxRewardScrollViewItem, m_iconImage, m_nameText, m_remainNumText, m_totalNumText, m_receivedGO)
VIEW(EdoTreasureBoxRewardScrollView)
VIEW(EdoTreasureBoxRewardPopup, m_remainNumText, m_totalNumText, m_scrollView)

static std::string nameOf(const TreasureRewardItemData& inReward)
{
    const std::string name = inReward.Type == ItemType::MONEY
        ? LocalizationKeys::COMMON::RESOURCE::KOBAN.Text()
        : CommonItemManager::GetItemName(inReward.Id, inReward.Type);
    // A single piece goes by its name alone; for three, the times symbol and a 3 follow.
    if (inReward.Num == 1)
        return name;
    return name + LocalizationKeys::EVENT::EDO::REWARD_TIMES_SYMBOL.Text() + std::to_string(inReward.Num);
}

void EdoTreasureBoxRewardScrollViewItem::Set(const TreasureRewardItemData& inReward) const
{
    Sprite* const icon = CommonItemManager::Instance()->GetItemSprite(inReward.Id, inReward.Type, SizeCategory::M);
    m_iconImage->SetSprite(icon);
    // Switches the image back on as well, for a row that had no icon before.
    m_iconImage->SetEnabled(icon != nullptr);
    m_nameText->SetText(nameOf(inReward));
    m_remainNumText->SetText(std::to_string(inReward.Remaining));
    m_totalNumText->SetText(std::to_string(inReward.Total));
    m_receivedGO->SetActive(inReward.Remaining == 0);
}

Task<> EdoTreasureBoxRewardPopup::onInitialize(Shared<Arguments> inArguments, CancellationToken)
{
    std::vector<TreasureRewardItemData> rewards = inArguments->RewardItemList;
    // False sorts before true, so rewards that are still to be had come first, each group by
    // OrderNum. Orders 1, 2 and 3 with 0, 4 and 1 remaining are listed as 2, 3, 1.
    std::ranges::stable_sort(rewards, {}, [](const TreasureRewardItemData& reward) {
        return std::pair(reward.Remaining == 0, reward.OrderNum);
    });
    int remaining = 0, total = 0;
    for (const TreasureRewardItemData& reward : rewards) {
        remaining += reward.Remaining;
        total += reward.Total;
    }
    m_remainNumText->SetText(std::to_string(remaining));
    m_totalNumText->SetText(std::to_string(total));

    // The handler keeps its own copy of the sorted list, because the local one is gone when this
    // method returns. It is attached before the list is set up, so that no refresh is missed.
    answer(m_scrollView->OnItemObjRefreshObservable(), [rewards](const Ref<EdoTreasureBoxRewardScrollViewItem>& row) {
        row->Set(rewards.at(size_t(row->ItemIndex())));
    });
    m_scrollView->InitializeScrollview();
    m_scrollView->SetItemCount(int(rewards.size()));
    return {};
}

}
