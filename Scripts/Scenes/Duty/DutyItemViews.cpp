/*
 * Shows item icons on the duty screen: a crop or fertiliser with its count, and the season's
 * rewards for each duty. The count can be changed alone, without fetching name and sprite again.
 */
#include "Scripts/Scenes/Duty/DutyItemViews.h"

#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Items/UserItemData.h"
#include "Scripts/Player/Items/UserItemDataManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

VIEW(ItemPossessionIcon, m_iconImage, m_numText, m_nameText)
VIEW(DutyRewardItem, m_horseDutyIconArray, m_fieldDutyIconArray, m_boutDutyIconArray)

void ItemPossessionIcon::Initialize(int inItemId)
{
    const UserItemData item = UserItemDataManager::GetItem(inItemId);
    m_iconImage->SetSprite(
        CommonItemManager::Instance()->GetItemSprite(inItemId, ItemType::CONSUMABLES, SizeCategory::M));
    m_nameText->SetText(item.ItemName());
    SetNumText(item.Num);
}

void ItemPossessionIcon::SetNumText(int inCount) { m_numText->SetText(std::to_string(inCount)); }

void DutyRewardItem::Initialize(const OrderedMap<int, std::vector<DutyApi::RSeasonRewardList>>& inRewardsByDuty)
{
    int dutyType = 0;
    for (const auto* const icons : {&m_horseDutyIconArray, &m_fieldDutyIconArray, &m_boutDutyIconArray}) {
        // Duties are numbered from 1 in the order of the arrays above: horses 1, fields 2, bouts
        // 3. Reordering the arrays would show rewards under the wrong duty.
        const auto* const rewards = inRewardsByDuty.Find(++dutyType);
        // A duty without rewards gives null and is skipped. Five rewards for three icons show the
        // first three; icons beyond the last reward are left as they are.
        for (size_t i = 0; rewards && i < std::min(rewards->size(), icons->size()); ++i) {
            const DutyApi::RSeasonRewardList& reward = (*rewards)[i];
            Image& icon = *(*icons)[i];
            icon.SetSprite(
                CommonItemManager::Instance()->GetItemSprite(reward.item_id, reward.item_type, SizeCategory::M));
            icon.GetGameObject().SetActive(true);
        }
    }
}

}
