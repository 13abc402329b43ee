/*
 * Picks one of three movies by the sortie's layer and era, queues its assets and plays it. The
 * choice is worked out anew by kind() when loading and when playing, so the sortie's layer and era
 * must not change in between, or the assets won't match. The object on show is kept in m_movieGo
 * until SetMovieInsOff.
 */
#include "Scripts/Scenes/QuestMap/Effects/QuestMapMovie.h"

#include "Engine/Animation/AnimationClip.h"
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/SallyData.h"
#include "Scripts/Scenes/QuestMap/Effects/BossMoveEffect.h"
#include "Scripts/Scenes/QuestMap/Effects/EndTextEffect.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/QuestMapAssets.h"

namespace Morvek {

VIEW(QuestMapMovie)

namespace {

enum class Kind { FlightByClip, FlightByGraph, EndText };

const AbstractSallyData& sortie() { return IQuestMap::Instance()->SallyData(); }

// Layer 1 of era 6 gives the flight by clip and layer 2 of era 8 the one by the animator. Layer 3
// of either, or any layer of another era, gives the closing text.
Kind kind()
{
    if (sortie().LayerNum != 1 && sortie().LayerNum != 2)
        return Kind::EndText;
    return sortie().EpisodeId == 6 ? Kind::FlightByClip : sortie().EpisodeId == 8 ? Kind::FlightByGraph : Kind::EndText;
}

std::string pathOf(const std::string& inName, AssetPathUtil::TypeEnum inType)
{
    return AssetPathUtil::GetAssetbundleScenePath(
        QuestMapAssets::InEra(PlayerData::Current().SelectEpisodeId, "BossIconAnim/" + inName), inType);
}

}

void QuestMapMovie::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    using enum AssetPathUtil::TypeEnum;
    const int layer = sortie().LayerNum;
    switch (kind()) {
    case Kind::FlightByClip:
        // Both layers share this prefab and differ in the clip: layer 2 takes FleeBossIconAnim2.
        ioAssetList.emplace_back(pathOf("BossMoveEffect", prefab), m_afteRewardEffectPrefab);
        ioAssetList.emplace_back(pathOf(Format("FleeBossIconAnim{}", layer), anim), m_bossMoveAnimationClip);
        return;
    case Kind::FlightByGraph:
        // Here each layer has a prefab of its own, such as 1/BossMoveEffect, and no clip is
        // queued.
        ioAssetList.emplace_back(pathOf(Format("{}/BossMoveEffect", layer), prefab), m_afteRewardEffectPrefab);
        return;
    case Kind::EndText:
        ioAssetList.emplace_back(pathOf("EndTextEffect", prefab), m_afteRewardEffectPrefab);
        return;
    }
}

Task<> QuestMapMovie::PlayBossMoveEffect(CancellationToken inToken)
{
    const Ref<IQuestMap> map = IQuestMap::Instance();
    if (kind() == Kind::EndText) {
        m_movieGo = &QuestMapAssets::Overlay(*m_afteRewardEffectPrefab);
        m_movieGo->SetActive(true); // after an earlier one
        co_await m_movieGo->GetComponent<EndTextEffect>()->PlayBossMoveEndTextEffect(inToken);
    } else {
        // The flight becomes a child of HorseGO, whereas the closing text goes through Overlay.
        m_movieGo = &ObjectUtil::InstantiatePrefabToObject(*m_afteRewardEffectPrefab, *map->MapCommon().HorseGO);
        const Ref<BossMoveEffect> flight = m_movieGo->GetComponent<BossMoveEffect>();
        if (kind() == Kind::FlightByClip)
            co_await flight->PlayBossMoveEffect(m_bossMoveAnimationClip->clip, inToken);
        else
            co_await flight->PlayBossMoveEffect(inToken);
    }
    co_await map->PlayFrontFadeFox(IQuestMap::FoxSituation::BattleResultTelopAfter, inToken);
}

// Hides the object without destroying it, and does nothing when no movie is held.
void QuestMapMovie::SetMovieInsOff()
{
    if (m_movieGo)
        m_movieGo->SetActive(false);
    m_movieGo = nullptr;
}

}
