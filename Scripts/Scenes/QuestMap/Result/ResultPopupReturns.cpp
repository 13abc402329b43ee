// Where the result leads: to the continue popup and its choices, back to the map, home, or to the quest top.

#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/SwordPartyData.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/QuestMapScene.h"
#include "Scripts/Scenes/QuestMap/QuestMapTutorial.h"
#include "Scripts/Scenes/QuestMap/Result/ContinuePopup.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultExperience.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/Scenes/QuestMap/Result/ResultPopup.h"
#include "Scripts/Scenes/QuestMap/Result/Setters/ResultEvent.h"
#include "Scripts/Scenes/QuestMap/Rewards/QuestMapReward.h"
#include "Scripts/Scenes/QuestMap/Setters/QuestMapParallelPast.h"
#include "Scripts/Scenes/QuestTop/QuestTopArguments.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/History/MorvekHistoryManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

using FoxSituation = IQuestMap::FoxSituation;

// The order of the branches decides. Sparring comes first, so even a lost bout just closes the
// popup. On a map, a defeat or a forced return outweighs IsEventReturnToMap: with rank Lose and an
// event that would go back to the map, the second branch is taken and the party retreats.
Task<> ResultPopup::decideWhatFollows(CancellationToken inToken)
{
    const bool mustRetreat =
        m_result->IsNeedToForceReturnToHome() || m_arguments->Result().rank == BattleData::Rank::Lose;
    if (m_isPracticeScene || (!mustRetreat && m_result->IsEventReturnToMap())) {
        co_await returnToMap(nullptr, false, inToken);
    } else if (mustRetreat) {
        co_await retreat(inToken);
    } else if (m_result->IsFinish()) {
        co_await returnToHome(inToken);
    } else {
        // Returns with the continue popup still open, since its buttons are only subscribed to.
        // The tutorial below therefore talks over a popup that is already on screen.
        co_await showContinueProcess(inToken);
        if (m_arguments->IsMainTutorialAvailable && m_questMap)
            co_await m_questMap->MapCommon().Tutorial->ShowResultSecondTutorial(inToken);
    }
}

// The fox speaks first, if the map has words for a defeat, and the ending effect follows where
// there is one. Both are over before the scene is left.
Task<> ResultPopup::retreat(CancellationToken inToken)
{
    if (m_questMap && m_questMap->HasFoxInfoBySituation(FoxSituation::BattleLoseResult))
        co_await m_questMap->PlayFrontFadeFox(FoxSituation::BattleLoseResult, inToken);

    const Shared<QuestMapParallelPast> parallelPast = QuestMapScene::Setter<QuestMapParallelPast>();
    if (parallelPast)
        co_await parallelPast->PlayEndingEffect(inToken);
    // Only a parallel past whose IsReturnSally is false leads to the quest top. With true, or on
    // any other map, the way is home.
    co_await (parallelPast && !parallelPast->IsReturnSally() ? returnToQuestTop(true, inToken) : returnToHome(inToken));
}

Task<> ResultPopup::showContinueProcess(CancellationToken inToken)
{
    // Lasts until OnContinuePopupProcess is done, so the buttons can't be pressed while the panels
    // are still changing.
    const InputLock lock;
    const Ref<ResultExperience> experience = m_resultHolder->Experience;
    const bool hasTopUI = m_result->HasContinueTopUI();
    // Rewards end behind the fade, and nobody could choose there.
    if (MorvekSceneManager::Instance()->IsFadeOutDone()) {
        // Done while the screen is dark, so the fade reveals the finished state. It also makes
        // both animations below return at once, and the same calls serve either way.
        experience->SetStatusUI(hasTopUI);
        co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::In, inToken);
    }
    co_await experience->PlayEndExperienceAnimation(hasTopUI, inToken);
    // The popup, the sword rows and the setter's top part appear together. Without a top part, an
    // empty task takes its place.
    co_await WhenAll({continuePopupProcess(inToken), experience->PlayStartStatusAnimation(inToken),
                      hasTopUI ? m_result->ShowContinueTopUI(inToken) : Task<>()});
    co_await m_result->OnContinuePopupProcess(inToken);
}

// Ends as soon as the popup exists and its buttons are connected; it doesn't wait for a choice.
// Each answer later runs with the token handed to it and not with inToken.
Task<> ResultPopup::continuePopupProcess(CancellationToken inToken)
{
    const Ref<ContinuePopup> popup = co_await PopupManager::Instance()->Create(
        PopupInfoConstants::Result::CONTINUE, m_result->GetContinuePopupArguments(), inToken);

    // Kept so that closeInDebugScene can close this popup before the result itself.
    m_continuePopup = popup;
    answer(popup->OnPressContinueButtonObservable(),
           [this, popup](CancellationToken token) { return popup->HoldButtons(returnToMap(popup, false, token)); });
    answer(popup->OnPressSpecialContinueObservable(), [this, popup](CancellationToken token) {
        return popup->HoldButtons(m_result->SpecialContinueProcess(token));
    });
    answer(popup->OnPressHomeButtonObservable(),
           [this, popup](CancellationToken token) { return popup->HoldButtons(onPressHomeButtonProcess(token)); });
    answer(popup->OnPressRestartButtonObservable(),
           [this, popup](CancellationToken token) { return popup->HoldButtons(m_result->RestartMapProcess(token)); });
    answer(popup->OnAnyButtonClickedObservable(), [this] { m_result->OnContinuePopupButtonClicked(); });
    answer(popup->OnTegataUseObservable(), &ResultPopup::useTegata);
}

// The server is told before the fox speaks and before the scene is left. The debug scene skips
// that call. Where to go is the setter's decision, which is home unless it overrides it.
Task<> ResultPopup::onPressHomeButtonProcess(CancellationToken inToken)
{
    if (!m_isDebugScene)
        co_await m_result->HomeSallyProcess(inToken);
    if (m_questMap)
        co_await m_questMap->PlayFrontFadeFox(FoxSituation::BattleResultReturnHome, inToken);
    co_await returnProcess(m_result->ContinuePopupReturnType(), inToken);
}

// The popup hands in what restarts the map, and it is called only after a confirmed payment. The
// base setter always answers false, so nothing restarts there.
Task<> ResultPopup::useTegata(std::function<void()> inRestart, CancellationToken inToken)
{
    if (co_await m_result->TegataUseConfirm(inToken))
        inRestart();
}

Task<> ResultPopup::returnProcess(ReturnFinishType inType, CancellationToken inToken)
{
    switch (inType) {
    case ReturnFinishType::None:
        return {};
    // Passing true leaves out the fade and the unloading in returnToMap, unlike the other calls to
    // it, which pass false.
    case ReturnFinishType::ReturnToMap:
        return returnToMap(nullptr, true, inToken);
    case ReturnFinishType::ReturnToHome:
        return returnToHome(inToken);
    case ReturnFinishType::ReturnToQuestTop:
        return returnToQuestTop(false, inToken);
    case ReturnFinishType::ReturnToParallelPastQuestTopOnClear:
        return returnToQuestTop(true, inToken);
    }
    // Reached only by a value outside the enum or by a new one without a case. As this method is
    // no coroutine, it throws right at the call and not when the task is awaited.
    throw std::logic_error(Format("The return {} is not implemented", int(inType)));
}

// Of the ways out, only this one and the debug one close the popup. Closing lets Show return, so
// it has to come last, when the map has been tidied.
Task<> ResultPopup::returnToMap(Ref<ContinuePopup> inContinuePopup, bool inCanSkipFade, CancellationToken inToken)
{
    if (m_isDebugScene)
        co_return co_await closeInDebugScene(inToken);
    CurrentSortie::ForgetBattle(m_arguments->PartyIndex());
    if (!inCanSkipFade) {
        MorvekSceneManager& scenes = *MorvekSceneManager::Instance();
        // The screen must be covered before the unloading, since the panels still show pictures
        // from those bundles.
        co_await scenes.Fade(SceneFadeType::OutToLoading, inToken);
        AssetBundleManager::Instance()->BundleListUnload(m_storeUnloadAssetsList);
        scenes.DestroyPreFadeContents(m_result->DestroyRewardReturningToMap());
    }
    // Closed before the result it lies upon. There is none when the return didn't come from a
    // choice in it.
    if (inContinuePopup)
        co_await inContinuePopup->Close(inToken);
    co_await NextFrame(inToken);
    // In sparring there is no map, and so no reward data or map assets to clear.
    if (m_questMap) {
        m_questMap->MapCommon().Reward->ClearRewardItemData();
        m_questMap->UnloadAssetsAfterBattle();
    }
    MorvekSoundManager::StopAllVoices();
    co_await Close(inToken);
}

Task<> ResultPopup::returnToHome(CancellationToken inToken)
{
    if (m_isDebugScene)
        co_return co_await closeInDebugScene(inToken);
    co_await leaveSortie(false, inToken);
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(MorvekScene::Home, {}, false);
    // Keeps the caller from going on while the scene changes: this wait ends only by cancellation.
    // The popup isn't closed here, so Show doesn't return to the battle either.
    co_await Forever(inToken);
}

Task<> ResultPopup::returnToQuestTop(bool inIsParallelPastFinish, CancellationToken inToken)
{
    if (m_isDebugScene)
        co_return co_await closeInDebugScene(inToken);
    co_await leaveSortie(inIsParallelPastFinish, inToken);
    MorvekHistoryManager::ClearScene();
    SallyType type = PlayerData::Current().IsParallelPastSally() ? SallyType::ParallelPast : SallyType::Normal;
    // An event outweighs the other two types: a player on a parallel past sally whose setter is a
    // ResultEvent still arrives at the event's quest top.
    if (dynamic_cast<ResultEvent*>(m_result.Get()))
        type = SallyType::Event;
    MorvekSceneManager::Instance()->LoadSceneAssetbundle(
        MorvekScene::QuestTop, Make<QuestTopArguments>(type, std::nullopt, std::nullopt, false, inIsParallelPastFinish),
        false);
    co_await Forever(inToken);
}

// Shared by the ways to home and to the quest top. The booked battle is forgotten at once, but the
// sortie's store is cleared only when the screen is covered and a frame has passed, so that
// nothing visible loses its data.
Task<> ResultPopup::leaveSortie(bool inIsIntoWhite, CancellationToken inToken)
{
    CurrentSortie::ForgetBattle(m_arguments->PartyIndex());
    MorvekSceneManager& scenes = *MorvekSceneManager::Instance();
    // The colour has to be set before the fade begins. This way also uses the plain Out and not
    // the loading screen, which would hide the white.
    if (inIsIntoWhite)
        scenes.SetCurrentFadeColor(Color::WHITE);
    co_await scenes.Fade(inIsIntoWhite ? SceneFadeType::Out : SceneFadeType::OutToLoading, inToken);
    co_await NextFrame(inToken);
    CurrentSortie::Store().ClearData();
}

Task<> ResultPopup::closeInDebugScene(CancellationToken inToken)
{
    CurrentSortie::ForgetBattle(m_arguments->PartyIndex());
    // Missing if the result ended without asking, for example after a defeat.
    if (m_continuePopup)
        co_await m_continuePopup->Close(inToken);
    co_await Close(inToken);
}

}
