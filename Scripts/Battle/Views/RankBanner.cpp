/*
 * Queues the lettering and the effect prefab of a rank, then plays them as one banner. Announce
 * dereferences the prefab, so the assets queued by SetAssetLoad must have arrived before it is
 * called.
 */
#include "Scripts/Battle/Views/RankBanner.h"

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Battle/Views/RankEffectManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

constexpr const char* EFFECT = "BattleResultEffect";

void RankBanner::SetAssetLoad(std::vector<Asset>& ioAssetList, int inRank)
{
    m_rank = inRank;
    ioAssetList.emplace_back(RankEffectManager::GetRankAssetPath(inRank), m_lettering);
    ioAssetList.emplace_back(
        AssetPathUtil::GetAssetbundleBattleEffectsQuestResultPath(EFFECT, AssetPathUtil::TypeEnum::prefab),
        m_effectPrefab);
}

Task<> RankBanner::Announce(CancellationToken inToken) const
{
    RankEffectManager& effect =
        MorvekSceneManager::Instance()->GetPreFadeContents<RankEffectManager>(*m_effectPrefab, EFFECT);
    // Has to come before StartEffect, which measures the lettering to lay out the banner.
    effect.SetRankAssets(m_lettering);
    const TaskSource<> announced;
    // Removes the finished banner before it completes the task, so that whoever awaits the
    // announcement finds it gone.
    effect.Initialize([announced] {
        MorvekSceneManager::Instance()->DestroyPreFadeContents(EFFECT);
        announced.Set();
    });
    effect.GetGameObject().SetAsLastSibling();
    effect.StartEffect(m_rank);
    return OrCancelled(announced.Get(), std::move(inToken));
}

}
