/*
 * Plays a battle's result in the parallel past: the reward, a new stage if one has opened, and an
 * ending effect before the sortie is left. The ending belongs to the map's setter and is played on
 * both ways out, by FinishProcess once the sortie is finished and by HomeSallyProcess before the
 * server is told. These tasks run on a token that joins the caller's with the one for this
 * setter's disposal, so either can stop them.
 */
#include "Scripts/Scenes/QuestMap/Result/Setters/ResultParallelPast.h"

#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Records/Sorties/SallyParallelPastApi.h"
#include "Scripts/Scenes/QuestMap/Effects/QuestMapNewStage.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardManager.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardParallelPast.h"
#include "Scripts/Scenes/QuestMap/Setters/QuestMapParallelPast.h"

namespace Morvek {

std::string ResultParallelPast::GetDropRewardText() const
{
    return LocalizationKeys::BATTLE::TEXT::BATTLE_ARTIFACT_PIECE_GET;
}

void ResultParallelPast::SetAssetLoad(std::vector<Asset>& ioAssetList)
{
    const BattleBattleApi::RFinish finish = m_arguments->Finish();
    if (isNewFieldAvailable())
        m_questmap->NewStage().SetAssetLoad(finish.episode_id, finish.field_id, true, ioAssetList);
}

Task<> ResultParallelPast::PlayReward(CancellationToken inToken)
{
    if (!m_questmap)
        co_return;
    // The link lives in the coroutine's frame, so it holds until the awaited effect is over.
    const CancellationSource linked {inToken, getCancellationTokenSourceOnDispose()};
    co_await QuestMapRewardManager::Instance()->PlayRewardEffect<QuestMapRewardParallelPast>(
        Make<QuestMapRewardParallelPastData>(false, m_reward->QuestMapRewardItemDataList), true, linked.Token());
}

Task<ReturnFinishType> ResultParallelPast::FinishProcess(CancellationToken inToken)
{
    const CancellationSource linked {inToken, getCancellationTokenSourceOnDispose()};
    // A new stage is announced whether or not the sortie is finished, and ahead of the ending if
    // it is.
    if (isNewFieldAvailable())
        co_await playNewStage(linked.Token());
    if (!IsFinish())
        co_return ReturnFinishType::None;
    co_await playEndingEffect(linked.Token());
    co_return ContinuePopupReturnType();
}

Task<> ResultParallelPast::HomeSallyProcess(CancellationToken inToken)
{
    const CancellationSource linked {inToken, getCancellationTokenSourceOnDispose()};
    // The ending comes first, so the request to the server goes out only when the effect is over.
    co_await playEndingEffect(linked.Token());
    co_await SallyApiRepository::SallyParallelPastReturn(linked.Token());
}

ReturnFinishType ResultParallelPast::ContinuePopupReturnType() const
{
    const auto map = QuestMapScene::Setter<QuestMapParallelPast>();
    return map && map->IsReturnSally() ? ReturnFinishType::ReturnToHome
                                       : ReturnFinishType::ReturnToParallelPastQuestTopOnClear;
}

Task<> ResultParallelPast::playEndingEffect(CancellationToken inToken)
{
    const auto map = QuestMapScene::Setter<QuestMapParallelPast>();
    // Without that setter an empty task is returned, so callers needn't test for the map
    // themselves.
    return map ? map->PlayEndingEffect(inToken) : Task<>();
}

}
