/*
 * Runs the sortie: startFirstStep begins a cycle, or takes up an interrupted sortie with
 * returnFlowProcess. One cycle ends in an encounter, the way home or the next cycle, and
 * returnToQuestMapFromBattle picks the thread up after a battle. The next cycle and the way home
 * are started with Forget() on the scene's DestroyToken, so the flow that starts them ends without
 * waiting for them.
 */
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"

#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Scenes/QuestMap/Effects/QuestMapMovie.h"
#include "Scripts/Scenes/QuestMap/ReturnSystem.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(QuestMapScene)

namespace {

using Fox = IQuestMap::FoxSituation;
using Override = AbstractQuestMapSetter::MapFlowOverrideStateEnum;

}

void QuestMapScene::startFirstStep()
{
    if (PlayerData::Current().IsAnyReturn())
        returnFlowProcess(DestroyToken()).Forget();
    else
        StartCycle();
}

Task<> QuestMapScene::mapFlowProcess(CancellationToken inToken)
{
    MorvekSceneManager::Instance()->ForceUnlockWallMask();
    // Anything but None means that the setter has taken this cycle over. Active begins the next
    // one at once; after any other state the map rests until StartCycle is called again.
    if (const Override state = co_await QuestMapCommon->MapFlowProcess(inToken); state != Override::None) {
        if (state == Override::Active)
            StartCycle();
        co_return;
    }
    co_await QuestMapCommon->MapStartFlowProcess(inToken);
    co_await moveProcess(inToken);
    co_await QuestMapCommon->PlayFrontFadeFox(Fox::AfterForward, inToken);
    co_await QuestMapCommon->MapSquareProcess(inToken);

    // The enemy comes first: on such a square the end of the sortie is decided only after the
    // battle, by IsFinishAfterBattle.
    if (QuestMapCommon->IsAnyEnemyTile()) {
        co_await meetEnemy(inToken);
    } else if (QuestMapCommon->IsFinishAtSquare()) {
        returnToHome(DestroyToken()).Forget();
    } else {
        QuestMapCommon->BeforeMapStartFlow();
        StartCycle();
    }
}

Task<> QuestMapScene::returnToQuestMapFromBattle(CancellationToken inToken)
{
    // Stands before the question of the finish, so that it happens on the way home as well.
    m_mapcommon->Return->ClearBattleReturn();
    if (QuestMapCommon->IsFinishAfterBattle()) {
        returnToHome(DestroyToken()).Forget();
        co_return;
    }
    Movie().SetMovieInsOff();
    co_await ReturnToQuestMap(inToken);
    if (BattleData::IsEvent())
        QuestMapCommon->BeforeMapStartFlow();
    if (BattleData::IsEvent() || QuestMapCommon->IsAnyEnemyTile())
        co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
    StartCycle();
}

Task<> QuestMapScene::returnFlowProcess(CancellationToken inToken)
{
    // The setter resumes in its own way within an ordinary cycle, so no battle is taken up and no
    // menu offered here.
    if (QuestMapCommon->IsReturnOverriden()) {
        StartCycle();
        co_return;
    }
    co_await Screenshot.ScreenshotProcess(inToken);
    MorvekSceneManager::Instance()->ForceUnlockWallMask();

    // A battle that the reply announces without its enemy could never begin.
    if (!QuestMapCommon->IsAnyEnemyTile())
        m_mapcommon->Return->ClearBattleReturn();
    // Must be asked after the clearing above. No cycle has run yet on this path, so the assets are
    // loaded before the encounter.
    if (m_mapcommon->Return->IsReturnEncountAvailable) {
        co_await loadForwardAssets(inToken);
        co_await meetEnemy(inToken);
    } else {
        co_await offerToContinue(inToken);
    }
    PlayerData::Current().CanWeReturnToEvent = false;
    PlayerData::Current().CanWeReturnToParallelPast = false;
}

}
