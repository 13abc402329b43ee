/*
 * Shows a cut-in and the rewards over the current screen, then a title if the data asks for one.
 * SetAssetLoad fetches the cut-in's prefab into a field, and the title's picture only on demand.
 * PlayRewardEffect decides which of the two parts run; both may be left out, and the end callback
 * still follows.
 */
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardParallelPast.h"

#include "Engine/UI/Image.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Scenes/QuestMap/QuestMapAssets.h"
#include "Scripts/System/AssetBundleManager/Paths/BattleAssetData.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(QuestMapRewardParallelPast)

bool QuestMapRewardParallelPast::hasTitle() const
{
    return dynamic_cast<QuestMapRewardParallelPastData&>(*m_rewardData).IsBattleClearEffect;
}

void QuestMapRewardParallelPast::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    QuestMapRewardBase::SetAssetLoad(ioAssetList);
    ioAssetList.emplace_back(QuestMapAssets::Prefab("ParallelPast/NewArtifactPieceEffect/NewArtifactPieceCutIn"),
                             m_artifactPieceCutInPrefabGO);
    if (hasTitle())
        setTitleAssetLoad(ioAssetList, AssetData::Battle::QuestReward::BATTLE_CLEAR_PATH);
}

Task<> QuestMapRewardParallelPast::PlayRewardEffect(Shared<QuestMapRewardBaseData> inData, CancellationToken inToken)
{
    // Stops the waits below when the caller cancels or this component is destroyed.
    const CancellationSource linked {inToken, DestroyToken()};
    const auto isSword = [](const QuestMapRewardItemData& reward) {
        return reward.ItemInfo.ItemType() == ItemType::SWORD;
    };
    // all_of is true for an empty list as well, so no rewards means no cut-in. Two swords skip
    // this part; a sword and one other item play it, and playEveryReward then tells of the sword
    // too.
    if (!std::ranges::all_of(inData->RewardItemDataList, isSword))
        co_await playItems(linked.Token());
    if (hasTitle()) {
        co_await startBgIn(true, linked.Token());
        co_await showTitle(linked.Token());
    }
    callEndCallback();
}

Task<> QuestMapRewardParallelPast::playItems(CancellationToken inToken)
{
    co_await playArtifactPieceFoundEffect(inToken);
    co_await startBgIn(true, false, inToken);
    // No extra wait after the last line, because the tap that follows holds it on the screen.
    co_await playEveryReward(0, inToken);
    co_await waitForOnClick(inToken);
    co_await fadeOutRewardItemInfo(inToken);
    m_rewardView->TextBgImage->GetGameObject().SetActive(false);
}

Task<> QuestMapRewardParallelPast::playArtifactPieceFoundEffect(CancellationToken inToken)
{
    const Ref<GameObject> cutIn = &QuestMapAssets::Overlay(*m_artifactPieceCutInPrefabGO);
    co_await AnimatorExtension::WaitForPlayAndFinish(cutIn->GetComponent<Animator>(), "NewArtifactPieceCutIn", inToken);
    MorvekSceneManager::Instance()->DestroyPreFadeContents(cutIn->Name());
}

}
