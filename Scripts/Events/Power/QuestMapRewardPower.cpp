/*
 * Adds the title picture, taken from the practice clear path, to the assets that the base loads.
 */
#include "Scripts/Events/Power/QuestMapRewardPower.h"

#include "Scripts/System/AssetBundleManager/Paths/BattleAssetData.h"

namespace Morvek {

VIEW(QuestMapRewardPower)

void QuestMapRewardPower::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    QuestMapRewardBase::SetAssetLoad(ioAssetList);
    setTitleAssetLoad(ioAssetList, AssetData::Battle::QuestReward::PRACTICE_CLEAR_PATH);
}

}
