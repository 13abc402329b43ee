/*
 * Runs a sortie in the parallel past, either started afresh or resumed from the square where it
 * stopped. InitializeSceneApi picks one of the two and fills the sortie data, which the layer and
 * square lookups then depend on. Steps go through the base class, with the tiles peculiar to this
 * map handled first. The tasks started from outside join the caller's token with the one for
 * disposal, so either can stop them.
 */
#include "Scripts/Scenes/QuestMap/Setters/QuestMapParallelPast.h"

#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Base/Animation/AnimatorExtension.h"
#include "Scripts/MasterData/MasterTable/Maps/FieldFoxTextMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ParallelPastFieldSquareMasterTable.h"
#include "Scripts/MasterData/MasterTable/Maps/ParallelPastLayerMasterTable.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Records/Sorties/SallyParallelPastApi.h"
#include "Scripts/Scenes/QuestMap/Board/QuestMapHorse.h"
#include "Scripts/Scenes/QuestMap/Effects/ParallelPastFinishEffect.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/QuestMapAssets.h"
#include "Scripts/Scenes/QuestMap/QuestMapTutorial.h"
#include "Scripts/Scenes/QuestMap/ReturnSystem.h"
#include "Scripts/System/AssetBundleManager/Paths/SceneAssetData.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

namespace {

using Paths = AssetData::Scenes::QuestMap;

// The parallel past has its own selection in the player data, apart from SelectEpisodeId and
// SelectFieldId of the normal map.
int pastEpisodeId() { return PlayerData::Current().SelectParallelPastEpisodeId; }
int pastFieldId() { return PlayerData::Current().SelectParallelPastFieldId; }

}

bool QuestMapParallelPast::IsReturnSally() const { return m_mapHolder->Return->IsReturn; }

// The source has to outlive the work that uses its token, so callers keep it in a local and await
// inside the same coroutine instead of returning the inner task.
CancellationSource QuestMapParallelPast::linkedWith(CancellationToken inToken) const
{
    return CancellationSource {inToken, getCancellationTokenSourceOnDispose()};
}

Task<> QuestMapParallelPast::InitializeSceneApi(CancellationToken inToken)
{
    const CancellationSource linked = linkedWith(inToken);
    // Both branches set the sortie's parameters, but only resume also restores the party, the
    // scout and the position.
    if (PlayerData::Current().CanWeReturnToParallelPast)
        co_await resume(linked.Token());
    else
        co_await startUp(linked.Token());
}

Task<> QuestMapParallelPast::startUp(CancellationToken inToken)
{
    const auto reply = co_await SallyApiRepository::SallyParallelPastStartup(inToken);
    sortie().SetSallyParams(pastEpisodeId(), pastFieldId(), reply);
    SetInfoFoxList(reply.info);
}

Task<> QuestMapParallelPast::resume(CancellationToken inToken)
{
    const auto reply = co_await m_mapHolder->Return->ReturnToParallelPastProcess(inToken);
    sortie().SetSallyParams(pastEpisodeId(), pastFieldId(), reply);
    // The party is built before the defeated swords are added to the sortie, so the order of these
    // calls matters.
    sortie().CreatePartyForSally();
    sortie().AddDefeatedSwords(reply.party);
    // No step has been made yet, so there is no forward reply to pass to setForwardApiData; the
    // scout and the square are set one by one.
    SetScout(reply.scout);
    CurrentSquareId = reply.square_id;
    // The horse must also know the saved square, or its next move would not set out from there.
    m_mapHolder->Horse->SetPreviousTileId(reply.square_id);
}

std::string QuestMapParallelPast::GetMapPrefabPath() const
{
    // Episode 1, field 2 gives the name ParallelPastMap1_2, placed under its era within
    // ParallelPast.
    return QuestMapAssets::Prefab(
        "ParallelPast/"
        + QuestMapAssets::InEra(pastEpisodeId(), Format("ParallelPastMap{}_{}", pastEpisodeId(), pastFieldId())));
}

void QuestMapParallelPast::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    AbstractQuestMapSetter::SetAssetLoad(ioAssetList);
    m_mapHolder->Tutorial->SetAssetLoad(ioAssetList);
    if (sortie().PlayMovie) {
        const std::string name =
            Format(Paths::PARALLEL_PAST_EPISODE_OPENING_EFFECT, AssetPathUtil::toPadLeft(sortie().EpisodeId, 2));
        // The overlay is created as soon as the prefab arrives, and the member doubles as the sign
        // that there is a movie to play. The ending below is kept as a prefab and gets its overlay
        // only when played.
        ioAssetList.emplace_back(QuestMapAssets::Prefab(name),
                                 [this](GameObject& prefab) { m_openingEffectGO = &QuestMapAssets::Overlay(prefab); });
    }
    ioAssetList.emplace_back(QuestMapAssets::Prefab(Paths::PARALLEL_PAST_EPISODE_END_EFFECT), m_endingEffectPrefabGO);
}

std::string QuestMapParallelPast::GetMapTitleName() const { return std::string(layerRow().Name); }

std::string QuestMapParallelPast::GetMapBgmPath() const { return AssetPathUtil::GetBGMPath(layerRow().BgmId); }

Task<> QuestMapParallelPast::InitializeTutorial(CancellationToken inToken)
{
    // Without PlayMovie nothing was loaded, and the map goes on at once.
    if (!m_openingEffectGO)
        co_return;
    const CancellationSource linked = linkedWith(inToken);
    const Ref<Animator> movie = m_openingEffectGO->GetComponent<Animator>();
    movie->Play("Movie");
    co_await AnimatorExtension::WaitForPlayAndFinish(movie, "Movie", linked.Token());
    // The overlay is removed only after the movie has finished, since the animator being awaited
    // lives on it.
    MorvekSceneManager::Instance()->DestroyPreFadeContents(m_openingEffectGO->Name());
}

Task<> QuestMapParallelPast::ForwardProcess(CancellationToken inToken)
{
    const CancellationSource linked = linkedWith(inToken);
    setForwardApiData(co_await SallyApiRepository::SallyParallelPastForward(linked.Token()));
}

Task<> QuestMapParallelPast::MapSquareProcess(CancellationToken inToken)
{
    const CancellationSource linked = linkedWith(inToken);
    const int category = getCategory(CurrentSquareId);
    // These two categories are unknown to the base class, which would throw on them. The rest,
    // such as item squares, go to it unchanged.
    if (category == BattleData::TILE_PARALLEL_PAST_BOSS)
        co_await playIconEnemyEffect(linked.Token());
    else if (category == BattleData::TILE_PARALLEL_PAST_NOTHING)
        co_await showSquareEventIconAfter(linked.Token());
    else
        co_await AbstractQuestMapSetter::MapSquareProcess(linked.Token());
}

// The leader of the first map passes for a common enemy.
void QuestMapParallelPast::setEnemyIconAssetLoad(std::vector<Asset>& ioAssetList, int inCategory)
{
    // Only the icon is swapped. On episode 1, field 1 the boss square loads the icon of
    // TILE_ENEMY, while MapSquareProcess and the rest of the battle load still see the real
    // category.
    const bool isDisguised = isFirstMap() && inCategory == BattleData::TILE_PARALLEL_PAST_BOSS;
    AbstractQuestMapSetter::setEnemyIconAssetLoad(ioAssetList, isDisguised ? BattleData::TILE_ENEMY : inCategory);
}

Task<> QuestMapParallelPast::PlayEndingEffect(CancellationToken inToken)
{
    const CancellationSource linked = linkedWith(inToken);
    const Ref<ParallelPastFinishEffect> lantern =
        QuestMapAssets::Overlay(*m_endingEffectPrefabGO).GetComponent<ParallelPastFinishEffect>();
    // The button is off only on layer 1 of the first map; layer 2 of that map and any other map
    // allow skipping.
    lantern->SetSkipButtonInteractable(!isFirstMap() || m_sallyData->LayerNum != 1);
    // The subscription lasts as long as this local, so it must stay in scope until Play has ended
    // for the button to work.
    const ScopedSubscription skipping =
        lantern->OnSkipButtonObservable().Subscribe(*lantern, [lantern](Unit) { lantern->SkipToEnd(); });
    co_await lantern->Play(linked.Token());
}

// The server is told first. If that request throws, neither the ending nor the way home follows,
// and the sortie is not shown as over.
Task<> QuestMapParallelPast::ReturnHomeFromContinue(CancellationToken inToken)
{
    const CancellationSource linked = linkedWith(inToken);
    co_await SallyApiRepository::SallyParallelPastReturn(linked.Token());
    co_await PlayEndingEffect(linked.Token());
    ReturnToHome(true);
}

std::vector<int> QuestMapParallelPast::getSquareIdList() const
{
    return ParallelPastFieldSquareMasterTable::GetSquareIdList(pastEpisodeId(), pastFieldId(), m_sallyData->LayerNum);
}

int QuestMapParallelPast::getSquareCategory(int inSquareId) const { return squareRow(inSquareId).Category; }

// CurrentSquareId is set by a resumed sortie as well as by a step, so this also works before the
// first step after a resume.
int QuestMapParallelPast::getSquareBgmId() const { return squareRow(CurrentSquareId).BgmId; }

std::string QuestMapParallelPast::getFoxTextMasterData(const std::string& inFileName) const
{
    return FieldFoxTextMasterTable::GetFoxText(inFileName);
}

// The title and the map's music come from this row, so both change with the layer number.
const ParallelPastLayerMaster& QuestMapParallelPast::layerRow() const
{
    return existing(ParallelPastLayerMasterTable::GetData(pastEpisodeId(), pastFieldId(), m_sallyData->LayerNum));
}

const ParallelPastFieldSquareMaster& QuestMapParallelPast::squareRow(int inSquareId) const
{
    // The key is the same as for layerRow plus the square, and the row has to exist.
    return existing(
        ParallelPastFieldSquareMasterTable::GetData(pastEpisodeId(), pastFieldId(), m_sallyData->LayerNum, inSquareId));
}

}
