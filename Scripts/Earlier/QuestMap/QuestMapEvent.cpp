/*
 * Plays an event's sortie as states of a graph: the code raises signals on AnimatorClass->Param,
 * and the Enter methods start the work of each state. Idle ends in leadOn, which raises StartMove;
 * move raises a battle or finishes, with the return flag set where the sortie is over;
 * returnToQuestMapFromBattle finishes the battle. Two flags carry over between states: m_hasChosen
 * spares the player a tap, and CanLoadForwardMenu makes the next ReturnToIdle open the menu.
 */
#include "Scripts/Earlier/QuestMap/QuestMapEvent.h"

#include "Scripts/Earlier/QuestMap/QuestMapAnimator.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Scenes/QuestMap/Board/TapTileSystem.h"
#include "Scripts/Scenes/QuestMap/Board/TapToNext.h"
#include "Scripts/Scenes/QuestMap/ReturnSystem.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(QuestMapEvent)

// ---- The start.

void QuestMapEvent::startFirstStep()
{
    if (const TapTileSystem* const squares = m_mapcommon->TapToNext->TapSystem())
        answer(squares->OnPresTapTileObservable(), [this] { m_hasChosen = true; });
    // A resumed sortie holds FinishBeforeIdle back until resume has set its flags.
    if (PlayerData::Current().CanWeReturnToEvent)
        resume(DestroyToken()).Forget();
    else
        AnimatorClass->Param->FinishBeforeIdle();
}

Task<> QuestMapEvent::resume(CancellationToken inToken)
{
    co_await Screenshot.ScreenshotProcess(inToken);
    MorvekSceneManager::Instance()->ForceUnlockWallMask();
    // A battle that the reply announces without its enemy could never begin.
    if (!QuestMapCommon->IsAnyEnemyTile())
        m_mapcommon->Return->ClearBattleReturn();
    // Must follow the clearing above, because it reads IsReturnEncountAvailable, and precede
    // FinishBeforeIdle, because Idle reads the menu flag that it may set.
    ReturnState();
    PlayerData::Current().CanWeReturnToEvent = false;
    AnimatorClass->Param->FinishBeforeIdle();
}

void QuestMapEvent::ReturnState()
{
    if (m_mapcommon->Return->IsReturnEncountAvailable)
        returnBattleSetup();
    else if (isReturnSystem())
        returnForwardMenuSetup();
}

void QuestMapEvent::returnBattleSetup() { AnimatorClass->Param->StartBattle(); }

void QuestMapEvent::returnForwardMenuSetup() { m_mapcommon->Return->CanLoadForwardMenu = true; }

// ---- Idle.

Task<> QuestMapEvent::idle(CancellationToken inToken)
{
    MorvekSceneManager::Instance()->ForceUnlockWallMask();
    co_await ShowRecollection(inToken);
    co_await ReturnToIdle(inToken);
}

Task<> QuestMapEvent::ReturnToIdle(CancellationToken inToken)
{
    // The exchange reads and clears the flag in one go, so one request opens the menu once and the
    // next Idle goes straight on.
    if (!std::exchange(m_mapcommon->Return->CanLoadForwardMenu, false))
        return executeReturnToIdle(std::move(inToken));
    StartForwardMenu();
    return {};
}

Task<> QuestMapEvent::executeReturnToIdle(CancellationToken inToken)
{
    co_await PlayFrontFadeFox(FoxSituation::Sally, inToken);
    co_await QuestMapCommon->ShowOpenedScenes(inToken);
    setTapToNextActivity(true);
}

void QuestMapEvent::setTapToNextActivity(bool inWaitsForTap)
{
    // Ends a leadOn that is still waiting; otherwise two of them could each raise StartMove. The
    // new source hangs on DestroyToken, so it also ends with the map.
    m_leadingOn.Cancel();
    m_leadingOn = CancellationSource {DestroyToken()};
    leadOn(inWaitsForTap, m_leadingOn.Token()).Forget();
}

Task<> QuestMapEvent::leadOn(bool inWaitsForTap, CancellationToken inToken)
{
    co_await QuestMapCommon->ChooseNextSquare(inToken);
    // Read only after the choice of a square, so a press during that choice already saves the tap.
    if (inWaitsForTap && !m_hasChosen)
        co_await m_mapcommon->TapToNext->TapToDice(inToken);
    AnimatorClass->Param->StartMove();
}

void QuestMapEvent::forwardFromForwardMenu()
{
    m_hasChosen = true;
    executeReturnToIdle(DestroyToken()).Forget();
}

// ---- Move.

Task<> QuestMapEvent::move(CancellationToken inToken)
{
    const Shared<QuestMapParameter> state = AnimatorClass->Param;
    // Cleared before the step, so an earlier choice does not skip the tap after this one.
    m_hasChosen = false;
    co_await stepProcess(inToken);
    // A derived map may have raised its own signal during the step, and then nothing more is
    // raised here.
    if (state->HasRaised())
        co_return;
    if (QuestMapCommon->IsAnyEnemyTile())
        co_return state->StartBattle();

    // With IsRewardReturn the wait lasts until the event itself has called SetReturn. Either way
    // the return flag stands before FinishMove is raised.
    if (isReturn() && IsRewardReturn)
        co_await WaitUntil([state] { return state->Return(); }, inToken);
    else if (isReturn())
        state->SetReturn(true);
    else
        QuestMapCommon->BeforeMapStartFlow();
    state->FinishMove();
}

// ---- A battle.

Task<> QuestMapEvent::preBattle(CancellationToken inToken)
{
    // A resumed battle has had no move before it in this scene, so the assets are loaded here.
    if (m_mapcommon->Return->IsReturnEncountAvailable)
        co_await loadForwardAssets(inToken);
    co_await meetEnemy(inToken);
}

bool QuestMapEvent::isReturnAfterBattle() const
{
    return IsRewardReturn ? AnimatorClass->Param->Return() : QuestMapCommon->IsFinishAfterBattle();
}

Task<> QuestMapEvent::returnToQuestMapFromBattle(CancellationToken inToken)
{
    m_mapcommon->Return->ClearBattleReturn();
    m_hasChosen = true; // to go on, after the result
    if (isReturnAfterBattle()) {
        AnimatorClass->Param->SetReturn(true);
    } else {
        co_await ReturnToQuestMap(inToken);
        QuestMapCommon->BeforeMapStartFlow();
        co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
    }
    // Raised last in both branches, when the return flag is set or the board is back and faded in.
    AnimatorClass->Param->FinishBattle();
}

}
