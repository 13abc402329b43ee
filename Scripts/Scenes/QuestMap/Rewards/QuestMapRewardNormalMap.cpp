#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardNormalMap.h"

#include "Scripts/Common/System/AssetBundleManager/Paths/BattleAssetData.h"
#include "Scripts/Common/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(QuestMapRewardNormalMap)

void QuestMapRewardNormalMap::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    using Titles = AssetData::Battle::QuestReward;
    QuestMapRewardBase::SetAssetLoad(ioAssetList);
    const bool isEraWon = dynamic_cast<QuestMapRewardNormalMapData&>(*m_rewardData).IsLastAreaTelop;
    setTitleAssetLoad(ioAssetList, isEraWon ? Titles::STAGE_CLEAR_PATH : Titles::BATTLE_CLEAR_PATH);
}

Task<> QuestMapRewardNormalMap::PlayRewardEffect(Shared<QuestMapRewardBaseData>, CancellationToken inToken)
{
    co_await startBgIn(true, inToken);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
    co_await startCutInClearText(inToken);
    co_await waitForOnClick(inToken);
    co_await playEveryReward(WAITTIME_COMMON, inToken);
    co_await waitForOnClick(inToken);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken);
    m_rewardView->GetGameObject().SetActive(false);
    callEndCallback();
}

}
