/*
 * Runs an event's rewards and messages inside the earlier result by driving a setter that works on
 * a hidden popup. playEventResult makes that setter, plays the rewards and stores in m_next where
 * the result leads. ContinueBattle later reads m_next to close towards the map, go home or offer
 * the menu, whose choices goOn carries out. ExitFlg is false while rewards or messages are
 * playing, which holds the graph until they are done.
 */
#include "Scripts/Earlier/QuestMap/Result/QuestResultEvent.h"

#include "Scripts/Earlier/QuestMap/QuestMapAnimator.h"
#include "Scripts/Earlier/QuestMap/QuestMapMenuEvent.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/QuestResultExperience.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultAnimator.h"
#include "Scripts/Player/Items/ItemType.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Scenes/Events/EventKind.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/Result/BookRewards.h"
#include "Scripts/Scenes/QuestMap/Result/ContinuePopupArguments.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultExperience.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/Scenes/QuestMap/Result/Setters/SetupResult.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(QuestResultEvent)

namespace {

using FoxSituation = IQuestMap::FoxSituation;
// PlayMessageFox plays these in the order given here, and playEventResult checks the same list to
// tell the graph whether there is anything to play.
constexpr FoxSituation AFTER_REWARDS[] {FoxSituation::BattleResultTelopAfter, FoxSituation::BattleResult,
                                        FoxSituation::BattleLoseResult};

}

// Defined here because the header only forward-declares the types that its shared members hold.
QuestResultEvent::QuestResultEvent() = default;
QuestResultEvent::~QuestResultEvent() = default;

void QuestResultEvent::onDestroy()
{
    // There is no setter if the result closes before its rewards were made.
    if (m_rewards)
        m_rewards->Dispose();
    QuestResultBase::onDestroy();
}

void QuestResultEvent::setResultEventData()
{
    takeSwordOf(m_resultData->Reward);
    takeSwordOf(m_resultData->DropReward);
    m_animatorClass->Param->EventResultFlag = bool(BattleApi); // which today's result goes by
}

// Each sword found replaces the one before, and DropReward is read after Reward. With sword 10 in
// Reward and sword 20 in DropReward, 20 is the one kept for the story.
void QuestResultEvent::takeSwordOf(const QuestResultData::RewardList& inRewards)
{
    for (const ControllerSally::RReward& reward : inRewards) {
        if (reward.item_type != ItemType::SWORD)
            continue;
        m_droppedEventSwordId = reward.item_id;
        m_animatorClass->Param->EventSwordId = reward.item_id;
        m_animatorClass->Param->ResultDropSword = true;
    }
}

// Also decides in whatFollows whether the menu can be offered, besides whether the panel is loaded
// and shown.
bool QuestResultEvent::hasPartyInfo() const
{
    return QuestResultBase::hasPartyInfo() && EventKind::OfSortie().HasPartyInfo();
}

// getSwordId names the base class's sword first. With 5 dropped and 7 from the event, it returns 5
// until that is cleared and then 7, so each id has to be cleared on its own.
void QuestResultEvent::resetSwordId(int inSwordId)
{
    if (inSwordId == m_droppedEventSwordId) {
        m_droppedEventSwordId = 0;
        m_animatorClass->Param->EventSwordId = 0;
    }
    QuestResultBase::resetSwordId(inSwordId);
}

// ---- What the event shows.

Task<> QuestResultEvent::makeRewards(CancellationToken inToken)
{
    // Blocks input until the setter is ready, since a touch during the loading would meet a
    // half-made result.
    const InputLock lock;
    const Ref<GameObject> view = co_await AssetBundleManager::Instance()->LoadAsset<GameObject>(
        AssetPathUtil::GetAssetbundleBattleEffectsQuestResultPath("QuestResultPopup", AssetPathUtil::TypeEnum::prefab),
        inToken);
    // The popup is cloned under an object that is already inactive, so it doesn't appear even for
    // a moment.
    GameObject& hidden = GameObject::Create("TodaysResult", &GetGameObject());
    hidden.SetActive(false);
    ResultHolder& popup = *Clone(*view, &hidden).GetComponent<ResultHolder>();
    // The experience panel has one flag for either being hurt and one for the secretary alone,
    // while the popup wants them apart. Either true and alone true gives only the secretary;
    // either true and alone false gives only the leader.
    popup.Experience->IsSecretarySeriouslyInjured = m_experienceClass->IsSerialOnlySeriouslyInjured;
    popup.Experience->IsLeaderSeriouslyInjured =
        m_experienceClass->IsLeaderOrSerialSeriouslyInjured && !m_experienceClass->IsSerialOnlySeriouslyInjured;
    m_rewards =
        setupResult(Make<ResultPopupArguments>(BattleApi, false, m_questMap->GetEventData(), AreDropsCounted), popup);

    // The base class has counted the drops already: this only gives them the event's own texts.
    BookRewards(*BattleApi->result, true, [this](const ControllerSally::RReward& drop) {
        return m_rewards->GetDropItemText(m_rewards->GetDropRewardText(), drop);
    });

    // The setter first names its assets, then they are loaded, and only then is it initialized, as
    // it may need them.
    std::vector<Asset> assets;
    m_rewards->SetAssetLoad(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    co_await m_rewards->Initialize(inToken);
}

// Between two steps the rewards come first, so that the stories lead to the map's menu. Where the sortie ends they lead
// home, and the stories come before them.
void QuestResultEvent::CheckForState()
{
    const bool isBetweenSteps = QuestMapBase::GetInstance<QuestMapMenuEvent>() && !IsDefeated() && !IsFinalTile();
    // Both branches end by clearing ResultWaitingFlg, but the first does so only after the rewards
    // have played.
    if (isBetweenSteps)
        playEventResult(DestroyToken()).Forget();
    else
        QuestResultBase::CheckForState();
}

void QuestResultEvent::EnterEventResult()
{
    // If CheckForState has already played the rewards, this state has nothing left to do. Playing
    // them again would book them a second time.
    if (!m_rewards)
        playEventResult(DestroyToken()).Forget();
}

Task<> QuestResultEvent::playEventResult(CancellationToken inToken)
{
    const Shared<QuestResultStateAnimatorParameter> state = m_animatorClass->Param;
    // Holds the graph in this state until everything below has finished.
    state->ExitFlg = false;
    DisabledMVPMark();
    m_experienceClass->SetLevelUpParticlesActive(false);
    co_await makeRewards(inToken);
    if (m_rewards->IsRewardAvailable())
        co_await m_rewards->PlayReward(inToken);
    m_next = co_await whatFollows(inToken);
    // For any other way out the fade is left as the rewards left it.
    if (m_next == ReturnFinishType::None && MorvekSceneManager::Instance()->IsFadeOutDone()) // rewards end behind it
        co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
    // Must be set before ExitFlg, so that the graph already knows whether to visit the fox when it
    // leaves this state.
    state->InfoFoxResult = std::ranges::any_of(
        AFTER_REWARDS, [this](FoxSituation moment) { return m_questMap->HasFoxInfoBySituation(moment); });
    state->ExitFlg = true;
    addWaitStateButtonClick();
}

Task<ReturnFinishType> QuestResultEvent::whatFollows(CancellationToken inToken)
{
    // The setter's own ending takes precedence. If it answers None, the checks below decide.
    if (BattleApi->finish) {
        const ReturnFinishType finish = co_await m_rewards->FinishProcess(inToken);
        if (finish != ReturnFinishType::None)
            co_return finish;
    }
    // Comes before the menu is considered, so a lost battle leads home even where the event would
    // offer to go on.
    if (!isWin() || m_rewards->IsNeedToForceReturnToHome() || m_rewards->IsFinish())
        co_return ReturnFinishType::ReturnToHome;
    // After a won battle with party info and no return to the map, the answer is None, which
    // ContinueBattle takes as the menu. Without party info it is ReturnToMap.
    const bool hasMenu = hasPartyInfo() && !m_rewards->IsEventReturnToMap();
    co_return hasMenu ? ReturnFinishType::None : ReturnFinishType::ReturnToMap;
}

Task<> QuestResultEvent::PlayMessageFox(CancellationToken inToken)
{
    // Holds the graph while the messages play one after another, each awaited before the next.
    m_animatorClass->Param->ExitFlg = false;
    for (const FoxSituation moment : AFTER_REWARDS)
        co_await m_questMap->PlayFrontFadeFox(moment, inToken);
    m_animatorClass->Param->ExitFlg = true;
}

// ---- How it goes on.

void QuestResultEvent::ContinueBattle()
{
    // Relies on m_next, so playEventResult must have finished before the graph gets here.
    if (m_next == ReturnFinishType::ReturnToMap)
        return DestroySelf();
    if (m_next != ReturnFinishType::None)
        return returnHome();
    // Stored before the buttons appear, because goOn reads m_choices as soon as the player
    // confirms.
    m_choices = m_rewards->GetContinuePopupArguments();
    m_questRestartGo->SetActive(true);
    m_rewards->OnContinuePopupProcess(DestroyToken()).Forget();
}

Task<> QuestResultEvent::goOn(CancellationToken inToken)
{
    // The choices are tried in order: the event's special way on, then the ordinary one if the map
    // can't be restarted, then the restart.
    if (m_choices->IsSpecialContinueAvailable)
        co_return co_await m_rewards->SpecialContinueProcess(inToken);
    if (!m_choices->IsRestartMapAvailable)
        co_return co_await QuestResultBase::goOn(inToken);
    // Confirmation is asked only where the restart uses a tegata. If the player declines, nothing
    // is restarted and the method simply ends.
    if (!m_choices->IsTegataRestartButton || co_await m_rewards->TegataUseConfirm(inToken))
        co_await m_rewards->RestartMapProcess(inToken);
}

Task<> QuestResultEvent::returnHomeProcess(CancellationToken inToken)
{
    // Needs the setter, so the rewards must have been made by now. The setter's step and the fox's
    // farewell are both awaited before the scene is left.
    co_await m_rewards->HomeSallyProcess(inToken);
    co_await m_questMap->PlayFrontFadeFox(FoxSituation::BattleResultReturnHome, inToken);
    goBackToHomeAction();
}

Task<> QuestResultEvent::endResult(CancellationToken inToken)
{
    // Without rewards there is nothing to end, and an empty task is returned.
    return m_rewards ? m_rewards->OnResultEnd(std::move(inToken)) : Task<>();
}

void QuestResultEvent::returnHome()
{
    // Without an event map nothing could lead home after closing, so the result goes there itself.
    const Ref<QuestMapEvent> map = QuestMapBase::GetInstance<QuestMapEvent>();
    if (!map)
        return goBackToHomeAction();
    // The map must know that it is to return before DestroySelf lets it go on, otherwise it would
    // continue the sortie.
    map->IsRewardReturn = true;
    map->AnimatorClass->Param->SetReturn(true);
    DestroySelf();
}

}
