/*
 * Chooses between two titles by the data's flag while the assets are gathered, and leaves the
 * showing itself to playBetweenFades of the base.
 */
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardNormalMap.h"

#include "Scripts/System/AssetBundleManager/Paths/BattleAssetData.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(QuestMapRewardNormalMap)

void QuestMapRewardNormalMap::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    using Titles = AssetData::Battle::QuestReward;
    QuestMapRewardBase::SetAssetLoad(ioAssetList);
    // A cast to a reference throws std::bad_cast for data of another type, so this kind needs its
    // own.
    const bool isEraWon = dynamic_cast<QuestMapRewardNormalMapData&>(*m_rewardData).IsLastAreaTelop;
    setTitleAssetLoad(ioAssetList, isEraWon ? Titles::STAGE_CLEAR_PATH : Titles::BATTLE_CLEAR_PATH);
}

Task<> QuestMapRewardNormalMap::PlayRewardEffect(Shared<QuestMapRewardBaseData>, CancellationToken inToken)
{
    return playBetweenFades(MorvekSceneManager::FADE_SPEED_FAST, inToken);
}

}
