/*
 * Runs one presentation of rewards from loading to clean-up. The kind comes in as a component just
 * added to the manager's own object; play gives it its data, loads the shared view and the kind's
 * assets in one batch, and awaits the effect. The overlay's name, kept in m_rewardGOName, is what
 * DestroyReward later removes it by.
 */
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardManager.h"

#include "Engine/Core/Finally.h"
#include "Scripts/Scenes/QuestMap/QuestMapAssets.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/BattleAssetData.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(QuestMapRewardManager)

Task<> QuestMapRewardManager::play(Ref<QuestMapRewardBase> inKind, Shared<QuestMapRewardBaseData> inData,
                                   bool inIsDestroy, CancellationToken inToken)
{
    // Runs on every way out, also when loading or the effect throws, so the kind doesn't stay
    // behind on the manager's object.
    const Finally removeKind([inKind] { Destroy(inKind); });
    // The view comes first, so that the kind's own assets find it.
    std::vector<Asset> assets;
    assets.emplace_back(AssetPathUtil::GetAssetbundleBattleEffectsPath(
                            AssetData::Battle::QuestReward::REWARDEFFECT_PREFAB_PATH, AssetPathUtil::TypeEnum::prefab),
                        [this, inKind](GameObject& prefab) {
                            m_rewardGOName = inKind->GetType().name;
                            inKind->SetView(MorvekSceneManager::Instance()->GetPreFadeContents<QuestMapRewardView>(
                                prefab, m_rewardGOName));
                        });
    // Must come before SetAssetLoad, where kinds read m_rewardData to choose their titles.
    inKind->Initialize(inData);
    inKind->SetAssetLoad(assets);
    inKind->AddGetItemBundles(assets);
    {
        // Ends with this block, before the effect, which may wait for taps.
        const InputLock lock; // the board is still there
        co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    }
    co_await inKind->PlayRewardEffect(inData, inToken);
    if (inIsDestroy)
        DestroyReward();
}

void QuestMapRewardManager::DestroyReward()
{
    MorvekSceneManager::Instance()->DestroyPreFadeContents(std::exchange(m_rewardGOName, {}));
}

}
