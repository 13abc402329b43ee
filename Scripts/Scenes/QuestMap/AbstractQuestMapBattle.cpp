/*
 * Carries an encounter from the map into a battle and back again. meetEnemy first offers the
 * encounter to QuestMapCommon, and runs battleProcess only if that declines: the effect, then the
 * choice of a formation, then the battle with it. The way back isn't part of that chain, since
 * startPreBattle sets awaitEndOfBattle going beside it, which waits for the battle to end and then
 * returns to the map. All steps meet in the one BattleBase instance, where initializeBattle leaves
 * this map and the result popup.
 */
#include "Scripts/Base/Utility/ObjectUtil.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Battle/PreBattle/PreBattle.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Scenes/QuestMap/AbstractQuestMap.h"
#include "Scripts/Scenes/QuestMap/Effects/QuestMapEncountEffect.h"
#include "Scripts/Scenes/QuestMap/QuestMapTutorial.h"
#include "Scripts/Scenes/QuestMap/Result/ResultPopup.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

// Where a map hands an encounter to the battle, and what the battle asks of it meanwhile.
namespace Morvek {

Task<> AbstractQuestMap::initializeBattle(CancellationToken inToken)
{
    // Awaited to its end before the fields below are written, so these values win over whatever
    // the initialisation leaves there.
    co_await BattleBase::Instance()->InitializeBattleClass(inToken);
    BattleBase::Instance()->QuestMapClass = this;
    BattleBase::Instance()->ShowResult = ResultPopup::Show;
}

Task<> AbstractQuestMap::meetEnemy(CancellationToken inToken)
{
    // False means that the encounter is still to be fought in the ordinary way. After true,
    // battleProcess isn't run at all.
    if (!co_await QuestMapCommon->BattleProcess(inToken))
        co_await battleProcess(inToken);
}

Task<> AbstractQuestMap::battleProcess(CancellationToken inToken)
{
    co_await m_mapcommon->Encount->StartEncountEffect(QuestMapCommon->IsPowerfulAppear(), inToken);
    const int formationId = co_await startPreBattle(inToken);
    co_await startBattle(formationId, inToken);
}

Task<int> AbstractQuestMap::startPreBattle(CancellationToken inToken)
{
    QuestMapCommon->PlayBattleBgm();
    BattleBase& battle = *BattleBase::Instance();
    const Ref<PreBattle> choice =
        ObjectUtil::InstantiatePrefabToObject<PreBattle>(*QuestMapCommon->PreBattlePrefabGO, battle.PreBattleParent());
    battle.PreBattleClass = choice;

    // The handler and the wait below each capture a copy, and this works because copies share one
    // result: what the handler sets, the wait sees.
    const TaskSource<int> formation;
    // Subscribed before the choice is initialised, so that a start which comes during
    // InitializePreBattle isn't missed.
    answer(choice->OnStartBattleObservable(), [formation](int formationId) { formation.Set(formationId); });
    // Not awaited, because it has to outlast this method: the battle whose end it waits for begins
    // only after the formation is returned.
    awaitEndOfBattle(choice, inToken).Forget();
    co_await choice->InitializePreBattle(QuestMapCommon->GetLeaderSword()->SerialId,
                                         QuestMapCommon->GetScout()->formation_id,
                                         m_mapcommon->Tutorial->IsMainTutorialAvailable, inToken);
    co_await WaitUntil([formation] { return formation.IsDone(); }, inToken);
    co_return co_await formation.Get();
}

Task<> AbstractQuestMap::startBattle(int inFormationId, CancellationToken)
{
    return BattleBase::Instance()->BeginBattle(inFormationId);
}

Task<> AbstractQuestMap::awaitEndOfBattle(Ref<PreBattle> inPreBattle, CancellationToken inToken)
{
    co_await BattleBase::Instance()->OnEndBattleObservable().Next(inToken);
    // While a loading scene is active, the map neither removes the choice here nor takes control
    // back.
    if (MorvekSceneManager::Instance()->IsLoadingSceneActive)
        co_return;
    // A whole battle lies between the creation of the choice and this line, so the reference is
    // tested before it is used.
    if (inPreBattle)
        Destroy(&inPreBattle->GetGameObject());
    co_await returnToQuestMapFromBattle(inToken);
}

void AbstractQuestMap::SetInfoFoxList(const std::vector<RInfoForSituation>& inInfos)
{
    QuestMapCommon->SetInfoFoxList(inInfos);
}

void AbstractQuestMap::SetBattleData(const BattleBattleApi& inBattle) { QuestMapCommon->SetBattleData(inBattle); }

}
