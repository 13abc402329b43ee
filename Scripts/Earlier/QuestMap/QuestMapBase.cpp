/*
 * Runs a sortie as a loop of steps: mapFlowProcess plays the start of a step, the move and the
 * square, then goes into a battle, goes home, or calls startFirstStep for the next round. A battle
 * breaks the loop, and returnToQuestMapFromBattle either takes it up again or ends the sortie.
 * Both of these are virtual, so a derived map can put its own course in place of the loop and
 * still use stepProcess.
 */
#include "Scripts/Earlier/QuestMap/QuestMapBase.h"

#include "Scripts/Earlier/QuestMap/QuestMapAnimator.h"
#include "Scripts/Earlier/QuestMap/Recovery/SwordRecoverPopupArguments.h"
#include "Scripts/Earlier/QuestMap/Recovery/SwordRecoverPopupManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/BattleData.h"
#include "Scripts/Scenes/QuestMap/QuestMapArguments.h"
#include "Scripts/Scenes/QuestMap/QuestMapChoice.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(QuestMapBase)

void QuestMapBase::awake()
{
    AbstractQuestMap::awake(); // the holder's would replace it
    // SetSwordRecoverPopup and IsSwordRecoverPopupOpen use this component without a check, so it
    // has to be there from the start.
    m_swordRecoverPopupClass = &GetGameObject().AddComponent<SwordRecoverPopupManager>();
    AnimatorClass = GetComponent<QuestMapAnimator>();
    AnimatorClass->InitializeAnimator();
}

Task<> QuestMapBase::MorvekSceneStart(Shared<SceneArguments> inArguments)
{
    return AbstractQuestMap::MorvekSceneStart(std::move(inArguments));
}

// Started and not awaited, so a finished step ends its own task instead of staying open around all
// the later ones.
void QuestMapBase::startFirstStep() { mapFlowProcess(DestroyToken()).Forget(); }

Task<> QuestMapBase::mapFlowProcess(CancellationToken inToken)
{
    MorvekSceneManager::Instance()->ForceUnlockWallMask();
    co_await QuestMapCommon->MapStartFlowProcess(inToken);
    co_await stepProcess(inToken);
    // The enemy comes first: on a last square with a battle the sortie is not over yet, and
    // IsFinishAfterBattle decides afterwards.
    if (QuestMapCommon->IsAnyEnemyTile())
        co_await meetEnemy(inToken);
    else if (isReturn())
        returnToHome(DestroyToken()).Forget();
    else
        startFirstStep();
}

Task<> QuestMapBase::stepProcess(CancellationToken inToken)
{
    co_await moveProcess(inToken);
    co_await PlayFrontFadeFox(FoxSituation::AfterForward, inToken);
    co_await mapSquareProcess(inToken);
}

Task<> QuestMapBase::mapSquareProcess(CancellationToken inToken) { return QuestMapCommon->MapSquareProcess(inToken); }

bool QuestMapBase::isReturn() const { return QuestMapCommon->IsFinishAtSquare() && !QuestMapCommon->IsAnyEnemyTile(); }

bool QuestMapBase::CanUseScreenshot() const
{
    if (!canTakeScreenshot() || QuestMapCommon->IsFinishAtSquare()) // there may be no board at all
        return false;
    return canUseScreenShotOnItemTile() || QuestMapCommon->getCategory(CurrentTileId()) != BattleData::TILE_ITEM;
}

Task<> QuestMapBase::returnToQuestMapFromBattle(CancellationToken inToken)
{
    // Going home skips both the rebuilding of the map and the fade in.
    if (QuestMapCommon->IsFinishAfterBattle()) {
        returnToHome(DestroyToken()).Forget();
        co_return;
    }
    co_await ReturnToQuestMap(inToken);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
    startFirstStep();
}

Task<> QuestMapBase::SetSwordRecoverPopup(CancellationToken inToken)
{
    const auto arguments = Make<SwordRecoverPopupArguments>();
    arguments->PartyId = PlayerData::Current().QuestTopParty().Number();
    arguments->SpecialItemIdList = getSwordRecoverSpecialItemIdList();
    // The Ref is tested when the call comes, so a callback that arrives after the map has gone
    // does nothing.
    arguments->RecoverCallback = [map = Ref(this)] {
        if (map)
            map->setSwordRecoverCallback();
    };
    co_await m_swordRecoverPopupClass->Open(arguments, inToken);
    setSwordRecoverCloseCallback();
}

bool QuestMapBase::IsSwordRecoverPopupOpen() const { return m_swordRecoverPopupClass->IsOpen(); }

// Only the earlier map can say whether it is open.
Shared<QuestMapArguments> QuestMapChoice::FromMap(Shared<QuestMapArguments> inArguments)
{
    // Changes the caller's own arguments and hands the same object back.
    inArguments->IsOnEarlierMap = bool(QuestMapBase::Instance());
    return inArguments;
}

}
