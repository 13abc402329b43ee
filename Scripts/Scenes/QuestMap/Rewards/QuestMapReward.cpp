#include "Scripts/Scenes/QuestMap/Rewards/QuestMapReward.h"

#include "Scripts/Common/Items/CommonItemManager.h"

namespace Morvek {

VIEW(QuestMapReward)

void QuestMapReward::AddRewardItemData(int inItemId, int inItemType, std::string inMessage)
{
    QuestMapRewardItemDataList.push_back(
        {CommonItemManager::GetItemStruct(inItemId, inItemType), std::move(inMessage)});
}

}
