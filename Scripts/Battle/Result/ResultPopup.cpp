/*
 * Shows the battle's rank on a banner and closes the popup when the banner calls back. onReady
 * starts announceRank without waiting for it; that loads the rank's sprite, then the banner
 * prefab, clones the prefab under the popup and starts the effect with the rank.
 */
#include "Scripts/Battle/Result/ResultPopup.h"

#include "Engine/Graphics/Sprite.h"
#include "Scripts/Api/Repository/Records/BattleBattleApi.h"
#include "Scripts/Battle/Views/RankEffectManager.h"
#include "Scripts/Common/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/Common/System/AssetBundleManager/Paths/AssetPathUtil.h"

namespace Morvek {

VIEW(ResultPopup)

Task<> ResultPopup::onReady(CancellationToken inToken)
{
    // Bound to the popup's own destroy token and not to inToken, since the loads go on after
    // onReady has returned.
    announceRank(DestroyToken()).Forget();
    return {};
}

Task<> ResultPopup::announceRank(CancellationToken inToken)
{
    const int rank = int(m_arguments->BattleApi->result->rank);
    AssetBundleManager& assets = *AssetBundleManager::Instance();
    const Ref<Sprite> text = co_await assets.LoadAsset<Sprite>(RankEffectManager::GetRankAssetPath(rank), inToken);
    const Ref<GameObject> prefab =
        co_await assets.LoadAsset<GameObject>(AssetPathUtil::GetAssetbundleBattleEffectsQuestResultPath(
                                                  "BattleResultEffect", AssetPathUtil::TypeEnum::prefab),
                                              inToken);
    RankEffectManager& banner = *Clone(*prefab, &GetGameObject()).GetComponent<RankEffectManager>();
    banner.SetRankAssets(text);
    banner.Initialize([this] { Close(DestroyToken()).Forget(); });
    banner.StartEffect(rank);
}

}
