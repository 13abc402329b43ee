/*
 * Runs the result of an ordinary battle: requests the effects that the finish data calls for,
 * plays the reward, and then tells the caller where the player goes next. A movie or a new field
 * first resets the map under a dark screen, and a powerful enemy gets an announcement of its own.
 * SetAssetLoad and FinishProcess both go by the finish data and isNewFieldAvailable, so a change
 * to the conditions in one has to be made in the other too.
 */
#include "Scripts/Scenes/QuestMap/Result/Setters/ResultNormal.h"

#include "Engine/UI/CanvasGroup.h"
#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Player/Sortie/SallyData.h"
#include "Scripts/Scenes/QuestMap/Effects/QuestMapMovie.h"
#include "Scripts/Scenes/QuestMap/Effects/QuestMapNewStage.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

namespace {

constexpr int LAST_FIELD = 4;
constexpr double POWERFUL_ENEMY_SECONDS = 5;

}

ResultNormal::ResultNormal(Shared<ResultPopupArguments> inArguments, ResultHolder& inResultHolder)
    : AbstractResultSetter(std::move(inArguments), inResultHolder)
{
    if (m_questmap)
        m_questmap->Movie().IsMovie = m_arguments->Finish().play_movie;
}

bool ResultNormal::IsLastArea(int inEpisodeId, int inFieldId, int inLayerNum)
{
    // Episodes 7 and 8 have no last area here. Elsewhere the field must be 4, and the layer then
    // decides: episode 2 needs layer 1, episode 6 needs layer 3, so episode 6 with field 4 and
    // layer 1 gives false.
    if (inFieldId != LAST_FIELD || inEpisodeId == 7 || inEpisodeId == 8)
        return false;
    return inLayerNum == (inEpisodeId == 6 ? 3 : 1);
}

void ResultNormal::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    const BattleBattleApi::RFinish finish = m_arguments->Finish();
    if (finish.is_powerful) {
        ioAssetList.emplace_back(AssetPathUtil::GetAssetbundleBattleEffectsQuestResultPath(
                                     "Powerful/MagatsuAppFirst", AssetPathUtil::TypeEnum::prefab),
                                 m_powerfulPrefabGO);
    }
    if (m_questmap && finish.play_movie)
        m_questmap->Movie().SetAssetLoad(ioAssetList);
    if (isNewFieldAvailable())
        m_questmap->NewStage().SetAssetLoad(finish.episode_id, finish.field_id, false, ioAssetList);
}

Task<> ResultNormal::PlayReward(CancellationToken inToken)
{
    const AbstractSallyData* const sortie = m_questmap ? &m_questmap->SallyData() : nullptr;
    // Without a quest map there is no sortie to look at, and the reward is played as that of a
    // common area.
    return playNormalReward(sortie && IsLastArea(sortie->EpisodeId, sortie->FieldId, sortie->LayerNum), inToken);
}

Task<ReturnFinishType> ResultNormal::FinishProcess(CancellationToken inToken)
{
    const BattleBattleApi::RFinish finish = m_arguments->Finish();
    const bool hasNewField = isNewFieldAvailable();
    if (finish.play_movie || hasNewField) {
        // One reset serves both effects, so a movie that is followed by a new field doesn't darken
        // and rebuild the map twice.
        co_await resetMap(inToken);
        if (finish.play_movie)
            co_await m_questmap->Movie().PlayBossMoveEffect(inToken);
        // A movie alone leaves the player on the map. With a new field as well, the movie plays
        // first, then the announcement, and the way leads home.
        if (!hasNewField)
            co_return ReturnFinishType::ReturnToMap;
        // The dark that an era's closing words leave becomes the screen's: from there the next map is announced.
        co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::Out, inToken, 0);
        co_await playNewStage(inToken);
        co_return ReturnFinishType::ReturnToHome;
    }
    // Reached only without a movie and a new field, so either of them takes precedence over the
    // powerful enemy.
    if (!finish.is_powerful)
        co_return ReturnFinishType::None;
    co_await announcePowerfulEnemy(inToken);
    co_return ReturnFinishType::ReturnToHome;
}

Task<> ResultNormal::HomeSallyProcess(CancellationToken inToken)
{
    return SallyApiRepository::SallyHomeReturn(inToken);
}

Task<> ResultNormal::resetMap(CancellationToken inToken)
{
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken);
    // The result is hidden and the map reset only after the fade has ended, so neither change is
    // seen.
    m_resultHolder->MainCanvasGroup->SetAlpha(0);
    m_questmap->ResetBackGroundMap();
}

Task<> ResultNormal::announcePowerfulEnemy(CancellationToken inToken)
{
    MorvekSceneManager& scenes = *MorvekSceneManager::Instance();
    co_await scenes.Fade(SceneFadeType::OutToLoading, inToken, MorvekSceneManager::FADE_SPEED_NORMAL);
    scenes.GetPreFadeContents(*m_powerfulPrefabGO, m_powerfulPrefabGO->Name());
    co_await scenes.Fade(SceneFadeType::In, inToken);
    co_await Delay(POWERFUL_ENEMY_SECONDS, inToken);
    // Clicks are awaited only after the five seconds, so an early one can't cut the announcement
    // short.
    co_await waitForClick(inToken);
}

}
