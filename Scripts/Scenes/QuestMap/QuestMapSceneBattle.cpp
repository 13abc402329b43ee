/*
 * An encounter runs through battleProcess: the cut-in, the choice of a formation, then the battle
 * with the chosen id. Beside it, awaitEndOfBattle waits for the end and leads back to the map. The
 * two flows share the PreBattle view, which the first creates and the second destroys.
 * initializeBattle must have run before, as it prepares the battle and makes this map known to it.
 */
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/PreBattle/PreBattle.h"
#include "Scripts/Common/Sound/MorvekSoundManager.h"
#include "Scripts/Common/SwordRecords/SwordBaseData.h"
#include "Scripts/Common/System/MorvekSceneManager.h"
#include "Scripts/Common/Utility/ObjectUtil.h"
#include "Scripts/Scenes/QuestMap/Effects/QuestMapEncountEffect.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/Scenes/QuestMap/QuestMapTutorial.h"

// Where the map hands an encounter to the battle, and what the battle asks of it meanwhile.
namespace Morvek {

Task<> QuestMapScene::initializeBattle(CancellationToken inToken)
{
    co_await BattleBase::Instance()->InitializeBattleClass(inToken);
    BattleBase::Instance()->QuestMapClass = this;
}

Task<> QuestMapScene::battleProcess(CancellationToken inToken)
{
    co_await m_mapcommon->Encount->StartEncountEffect(QuestMapCommon->IsPowerfulAppear(), inToken);
    const int formationId = co_await startPreBattle(inToken);
    co_await BattleBase::Instance()->BeginBattle(formationId);
}

Task<int> QuestMapScene::startPreBattle(CancellationToken inToken)
{
    MorvekSoundManager::PlayBgm(QuestMapCommon->BattleBgmClip);
    BattleBase& battle = *BattleBase::Instance();
    const Ref<PreBattle> choice =
        ObjectUtil::InstantiatePrefabToObject<PreBattle>(*QuestMapCommon->PreBattlePrefabGO, battle.PreBattleParent());
    battle.PreBattleClass = choice;

    // The handler captures a copy, yet what it sets there is what the wait below sees: copies of
    // the source share one result.
    const TaskSource<int> formation;
    choice->OnStartBattleObservable().Subscribe(*this, [formation](int formationId) { formation.Set(formationId); });
    // Not awaited, since the battle ends long after this method has returned. Started this early,
    // it is listening before the battle can begin. The subscription above also precedes
    // InitializePreBattle, so a formation chosen while that still runs isn't lost.
    awaitEndOfBattle(choice, inToken).Forget();
    co_await choice->InitializePreBattle(QuestMapCommon->GetLeaderSword()->SerialId, getScoutFormationId(),
                                         m_mapcommon->Tutorial->IsMainTutorialAvailable, inToken);
    co_await WaitUntil([formation] { return formation.IsDone(); }, inToken);
    co_return co_await formation.Get();
}

Task<> QuestMapScene::awaitEndOfBattle(Ref<PreBattle> inPreBattle, CancellationToken inToken)
{
    co_await BattleBase::Instance()->OnEndBattleObservable().Next(inToken);
    // Another scene is already on its way, so the map must not start its flow again.
    if (MorvekSceneManager::Instance()->IsLoadingSceneActive)
        co_return;
    // The whole battle lies between creating the view and this line, so it may be gone.
    if (inPreBattle)
        Destroy(&inPreBattle->GetGameObject());
    co_await returnToQuestMapFromBattle(inToken);
}

// Like SetBattleData below, hands the battle's data on to the setter.
void QuestMapScene::SetInfoFoxList(const std::vector<RInfoForSituation>& inInfos)
{
    QuestMapCommon->SetInfoFoxList(inInfos);
}

void QuestMapScene::SetBattleData(const BattleBattleApi& inBattle) { QuestMapCommon->SetBattleData(inBattle); }

}
