/*
 * Collects the lines of a reward presentation, each with an item and a message that is given ready
 * or built from the item's name and count.
 */
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapReward.h"

#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/System/Items/CommonItemManager.h"

namespace Morvek {

VIEW(QuestMapReward)

void QuestMapReward::AddRewardItemData(int inItemId, int inItemType, std::string inMessage)
{
    QuestMapRewardItemDataList.push_back(
        {CommonItemManager::GetItemStruct(inItemId, inItemType), std::move(inMessage)});
}

// The type of the last argument picks the overload: a number is put into the standard sentence, a
// string is used as it is.
void QuestMapReward::AddRewardItemData(int inItemId, int inItemType, int inCount)
{
    AddRewardItemData(inItemId, inItemType,
                      Format(LocalizationKeys::SCENE::QUESTMAP::REWARD_TEXT,
                             CommonItemManager::GetItemName(inItemId, inItemType), inCount));
}

}
