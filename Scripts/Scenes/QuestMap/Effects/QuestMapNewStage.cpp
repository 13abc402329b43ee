/*
 * Announces a newly opened map: it checks that the map exists, queues the panel and its two
 * pictures, then lifts the screen's fade and lets the panel play. The panel is made and filled by
 * callbacks during loading, so PlayNewStage has to wait until loading is done.
 */
#include "Scripts/Scenes/QuestMap/Effects/QuestMapNewStage.h"

#include "Engine/Graphics/Sprite.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldMasterTable.h"
#include "Scripts/Scenes/QuestMap/Effects/OpenNextStageEffect.h"
#include "Scripts/Scenes/QuestMap/QuestMapAssets.h"
#include "Scripts/System/AssetBundleManager/Paths/SceneAssetData.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(QuestMapNewStage)

bool QuestMapNewStage::CheckIsFieldAvailable(int inEpisodeId, int inFieldId)
{
    if (inEpisodeId == 0 && inFieldId == 0)
        return false;
    const FieldMaster* const last = FieldMasterTable::GetLastData();
    // Pairs compare the era first and the map second. If the last map is 8-4, then 7-9 and 8-4
    // pass and 8-5 doesn't. Without a last row nothing passes.
    return last && std::pair(inEpisodeId, inFieldId) <= std::pair(last->EpisodeId, last->FieldId);
}

void QuestMapNewStage::SetAssetLoad(int inEpisodeId, int inFieldId, bool inIsParallelPast,
                                    std::vector<Asset>& ioAssetList)
{
    using Paths = AssetData::Scenes::QuestMap;
    const auto thumbnail = [inIsParallelPast](const std::string& name) {
        return AssetPathUtil::GetAssetbundleIconPath(
            Format("Field/{}/{}", inIsParallelPast ? "ParallelPast" : "Past", name), AssetPathUtil::TypeEnum::png);
    };
    // The order of the three entries matters: the last one's callback needs the panel made by the
    // first and the era's picture set by the second.
    ioAssetList.emplace_back(QuestMapAssets::Prefab(inIsParallelPast
                                                        ? Paths::PARALLEL_PAST_NEXT_STAGE_EFFECT_PREFAB_PATH
                                                        : Paths::NEXT_STAGE_EFFECT_PREFAB_PATH),
                             [this](GameObject& prefab) {
                                 GameObject& effect = QuestMapAssets::Overlay(prefab);
                                 // Stays hidden until StartEffect switches it on, behind the fade.
                                 effect.SetActive(false);
                                 m_openNextStageEffectClass = effect.GetComponent<OpenNextStageEffect>();
                             });
    ioAssetList.emplace_back(thumbnail(Format("EpisodeThum{}", inEpisodeId)), m_eraSprite);
    // The numbers are captured by value, since the callback can run after this method has
    // returned.
    ioAssetList.emplace_back(thumbnail(Format("Field{}_{}", inEpisodeId, inFieldId)), [=, this](Sprite* sprite) {
        m_openNextStageEffectClass->SetIcon(inEpisodeId, inFieldId, m_eraSprite, sprite);
    });
}

Task<> QuestMapNewStage::PlayNewStage(CancellationToken inToken)
{
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
    co_await m_openNextStageEffectClass->StartEffect(inToken);
}

// The panel is removed by its object's name; without a panel nothing happens.
void QuestMapNewStage::DestroyNewStageEffect()
{
    if (m_openNextStageEffectClass)
        MorvekSceneManager::Instance()->DestroyPreFadeContents(m_openNextStageEffectClass->GetGameObject().Name());
}

}
