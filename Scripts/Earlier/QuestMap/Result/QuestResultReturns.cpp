// The ways out of the result: the menu's questions, home, and back to the map.

#include "Scripts/Api/Repository/Sorties/SallyApiRepository.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvQuestMapData.h"
#include "Scripts/Earlier/QuestMap/QuestMapBase.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/QuestResultExperience.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/ResultPartyStatus.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultAnimator.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultBase.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/Sortie/SallyData.h"
#include "Scripts/Player/SwordRecords/RecordLists.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/CommonPopupData.h"
#include "Scripts/Popups/CommonPopupManager.h"
#include "Scripts/Scenes/QuestMap/Effects/QuestMapMovie.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/Result/Setters/ResultNormal.h"
#include "Scripts/Scenes/QuestMap/Result/SortieQuestions.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardManager.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapRewardNormalMap.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"

namespace Morvek {

namespace {

namespace EventTerms = LocalizationKeys::EVENT::COMMON;
using FoxSituation = IQuestMap::FoxSituation;
using FatigueType = SwordData::FatigueType;

// Its last battle has a presentation of its own, with or without rewards.
constexpr int FINAL_EPISODE = 8, FINAL_FIELD = 4;

Task<bool> ask(std::string inQuestion, CancellationToken inToken)
{
    return CommonPopupManager::Instance()->Ask({"", std::move(inQuestion), CommonPopupType::YesNo}, std::move(inToken));
}

}

// ---- The menu.

Task<> QuestResultBase::onPressContinueButton(CancellationToken inToken)
{
    // Without agreement nothing is closed, and the menu can be used again.
    if (co_await confirmToGoOn(inToken))
        co_await goOn(inToken);
}

// Not a coroutine: the closing is started at once and runs on by itself, so the returned task does
// not tell when the result is gone.
Task<> QuestResultBase::goOn(CancellationToken)
{
    DestroySelf();
    return {};
}

// Only the answer to the last question counts.
Task<bool> QuestResultBase::confirmToGoOn(CancellationToken inToken)
{
    const SwordBaseList swords = CurrentSortie::Store().GetSwordsInPartyByPartyId(m_resultData->PartyIndex(), true);
    // Starts as true, so a party that is neither tired nor injured goes on without a question.
    bool isAgreed = true;
    if (SortieQuestions::IsAnyone(FatigueType::BurnoutBefore, swords))
        isAgreed = co_await ask(EventTerms::FORWARD_BURNOUT_BEFORE, inToken);
    if (SortieQuestions::IsAnyone(FatigueType::Burnout, swords))
        isAgreed = co_await ask(EventTerms::FORWARD_BURNOUT, inToken);
    if (m_experienceClass->IsSwordInjured) {
        // The flag is dropped before the story starts, so the warning plays once per result
        // however often the button is pressed, while the question after it comes each time. The
        // first sword of the party speaks, so the list must not be empty here.
        if (std::exchange(m_isFirstInjuryAdv, false))
            co_await AdvManager::PlayAdv(Make<AdvInjuryWarningData>(*swords.at(0)), inToken);
        isAgreed = co_await ask(EventTerms::FORWARD_INJURY, inToken);
    }
    co_return isAgreed;
}

Task<> QuestResultBase::onPressPartyRecoverButton(CancellationToken inToken)
{
    // The popup is awaited first because the swords may have changed in it. The injury check comes
    // next, since confirmToGoOn goes by IsSwordInjured, and then the panels are brought up to
    // date.
    co_await QuestMapBase::Instance()->SetSwordRecoverPopup(inToken);
    m_experienceClass->CheckSwordInjuredAfterRankUp();
    m_resultPartyStatusClass->UpdateExpPartyStatusFromSwordRecoverPopup();
    UpdatePartyInfo();
}

Task<> QuestResultBase::onPressWarningOpen(CancellationToken inToken)
{
    if (co_await ask(EventTerms::GO_HOME_QUESTION, inToken))
        co_await returnHomeProcess(inToken);
}

// ---- Home.

Task<> QuestResultBase::returnHomeProcess(CancellationToken inToken)
{
    // The return is reported before the fox speaks and the scene changes; if that call throws, the
    // player stays on the result. Without a quest map there is nothing to report.
    if (m_questMap) {
        co_await SallyApiRepository::SallyHomeReturn(inToken);
        co_await m_questMap->PlayFrontFadeFox(FoxSituation::BattleResultReturnHome, inToken);
    }
    goBackToHomeAction();
}

void QuestResultBase::AddGoHomeButtonClick()
{
    // The handlers go first, so a second tap during the fox's words can't start another way home.
    RemoveClickEvent();
    goHomeAfterDefeat(DestroyToken()).Forget();
}

Task<> QuestResultBase::goHomeAfterDefeat(CancellationToken inToken)
{
    // Unlike returnHomeProcess, a defeat sends no request here, and the fox speaks only if the map
    // has words for it.
    if (m_questMap && m_questMap->HasFoxInfoBySituation(FoxSituation::BattleLoseResult))
        co_await m_questMap->PlayFrontFadeFox(FoxSituation::BattleLoseResult, inToken);
    goBackToHomeAction();
}

void QuestResultBase::goBackToHomeAction()
{
    // Called before the sortie's data is cleared below, so the callback can still read it.
    if (EndDelegateCallback)
        EndDelegateCallback();
    DisabledMVPMark();
    MorvekSceneManager& scenes = *MorvekSceneManager::Instance();
    if (scenes.CheckIsCurrentScene(MorvekScene::BattleResultDebug)) // the developers stay there
        return DestroySelf();
    CurrentSortie::Store().ClearData(); // guests don't come along
    scenes.LoadSceneAssetbundle(MorvekScene::Home, {}, true);
}

void QuestResultBase::LeaderDefeated()
{
    SetupClickEventOrReset([this] { AddGoHomeButtonClick(); });
}

void QuestResultBase::DecideAfterDefeat()
{
    // If the sortie ends with this battle anyway, the graph already knows from IsFinish and needs
    // no further order.
    if (!m_animatorClass->Param->IsFinish)
        SetGoBackToHomeFromLeaderDefeatedOrLoss();
}

void QuestResultBase::SetGoBackToHomeFromLeaderDefeatedOrLoss()
{
    // A found sword still has its story to tell, so going home is put off: playSwordAdv looks at
    // m_isForceFinish once the story is over. Without such a sword the graph is told at once.
    if (getSwordId() > 0)
        m_isForceFinish = true;
    else
        m_animatorClass->Param->GoBackToHomeFlag = true;
}

void QuestResultBase::EndPractice()
{
    if (isPractice && EndDelegateCallback)
        EndDelegateCallback();
}

// ---- The end of a map, and the next square.

void QuestResultBase::FinishResult()
{
    // All is decided at the tap, not when the handler is set. Rewards lead to their presentation,
    // and so does the final map's movie without any: episode 8, field 4 with a movie and an empty
    // Reward goes there, while episode 8, field 3 closes directly.
    SetupClickEventOrReset([this] {
        const bool hasMovie = m_questMap && m_questMap->Movie().IsMovie;
        const bool isFinalMap = m_questMap && m_questMap->SallyData().EpisodeId == FINAL_EPISODE
            && m_questMap->SallyData().FieldId == FINAL_FIELD;
        if (!m_resultData->Reward.empty() || (hasMovie && isFinalMap))
            return playQuestMapReward(DestroyToken()).Forget();
        if (hasMovie) {
            m_experienceClass->SetLevelUpParticlesActive(false);
            // Keeps closeResult from fading to the loading screen when a movie follows.
            m_canFadeOut = false;
        }
        DestroySelf();
    });
}

Task<> QuestResultBase::playQuestMapReward(CancellationToken inToken)
{
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken);
    if (m_questMap) {
        const AbstractSallyData& sortie = m_questMap->SallyData();
        // Built from the map's list of items, which DestroySelf empties, so the presentation has
        // to come before the closing.
        const auto data = Make<QuestMapRewardNormalMapData>(
            ResultNormal::IsLastArea(sortie.EpisodeId, sortie.FieldId, sortie.LayerNum),
            m_questMap->MapCommon().Reward->QuestMapRewardItemDataList);
        co_await QuestMapRewardManager::Instance()->PlayRewardEffect<QuestMapRewardNormalMap>(data, true, inToken);
        // With a movie to come, closeResult must not fade out again; without one it does.
        m_canFadeOut = !m_questMap->Movie().IsMovie;
    }
    DestroySelf();
}

void QuestResultBase::ContinueBattle()
{
    m_questRestartGo->SetActive(true);
    // Sparring has no way onward: the menu is hidden and a tap anywhere ends it through
    // EndPractice. Otherwise the menu stays, and the fox speaks without holding it up.
    if (isPractice) {
        m_questRestartGo->Children().front()->SetActive(false);
        return SetupClickEventOrReset([this] {
            DisabledMVPMark();
            EndPractice();
        });
    }
    if (m_questMap)
        m_questMap->PlayFrontFadeFox(FoxSituation::BattleResult, DestroyToken()).Forget();
}

// ---- Back to the map.

void QuestResultBase::DestroySelf()
{
    // The buttons are locked first because the closing goes on after this returns, and a press in
    // the meantime would start another question or popup.
    for (const Ref<MorvekButton>& button : {m_continueButton, m_returnButton, m_partyRecoverButton})
        button->SetInteractable(false);
    destroySelfAction(false);
    if (m_questMap)
        m_questMap->MapCommon().Reward->ClearRewardItemData();
    MorvekSoundManager::StopAllVoices();
}

void QuestResultBase::destroySelfAction(bool inIsSceneChange)
{
    // The first call decides how the result closes. Later ones, whether from a tap, a story or a
    // change of scene, end here, so closeResult runs once.
    if (std::exchange(m_isLeaving, true))
        return;
    RemoveClickEvent();
    DisabledMVPMark();
    closeResult(inIsSceneChange, DestroyToken()).Forget();
}

void QuestResultBase::forceSceneChangeProcess()
{
    // Whoever forces the change of scene gets no fade from here, and closeResult stops early,
    // leaving the canvas alone.
    m_canFadeOut = false;
    destroySelfAction(true);
}

// Closes in a fixed order: the callback, the fade if allowed, the end of the graph and of the
// battle's data, and then, unless the scene changes, the return to the map.
Task<> QuestResultBase::closeResult(bool inIsSceneChange, CancellationToken inToken)
{
    if (ContinueDelegateCallback)
        ContinueDelegateCallback();
    if (m_canFadeOut)
        co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::OutToLoading, inToken);
    // A graph that kept running could enter another state while the result is being taken down.
    m_animatorClass->Param->Animator->SetEnabled(false);
    CurrentSortie::ForgetBattle(m_resultData->PartyIndex());
    // When the scene changes, the battle isn't handed back and m_onCloseSubject stays silent;
    // whoever waits for it hears nothing from here.
    if (inIsSceneChange)
        co_return;
    co_await endResult(inToken);
    if (m_questMap)
        QuestMapRewardManager::Instance()->DestroyReward(); // some stay until here
    if (const Ref<BattleBase> battle = BattleBase::Instance())
        battle->ReturnToQuestMap();
    Destroy(m_canvasGO);
    // Sent last, so listeners can count on the battle having been handed back and the canvas given
    // up.
    m_onCloseSubject.Send();
}

}
