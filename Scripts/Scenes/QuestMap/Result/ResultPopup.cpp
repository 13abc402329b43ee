/*
 * Runs the result from its creation to the choice of where to go next. Show creates the popup and
 * returns only when it has closed; in between, onInitialize builds everything unseen and onReady
 * starts playResultProcess, which nobody awaits. That process plays the steps strictly in turn:
 * battle, experience, found swords, rewards, finish. The setter in m_result is asked at each point
 * where sorties differ, so it has to exist before anything else is prepared. Most steps end by
 * themselves, while some wait for a tap on the shared screen button.
 */
#include "Scripts/Scenes/QuestMap/Result/ResultPopup.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Scripts/Base/Animation/VisibleAnimator.h"
#include "Scripts/Battle/Driver/BattleBase.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Popups/PopupInfoConstants.h"
#include "Scripts/Popups/PopupManager.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/MapHolder.h"
#include "Scripts/Scenes/QuestMap/QuestMapTutorial.h"
#include "Scripts/Scenes/QuestMap/Result/BookRewards.h"
#include "Scripts/Scenes/QuestMap/Result/FoundSwords.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultBattle.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultExperience.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/Scenes/QuestMap/Result/Setters/SetupResult.h"
#include "Scripts/Scenes/QuestMap/Setters/AbstractQuestMapSetter.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/InputLock.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Icons/EquipEnemyIconManager.h"
#include "Scripts/Widgets/Icons/EquipIconManager.h"

namespace Morvek {

VIEW(ResultPopup, m_topVisibleAnimator, m_battleVisibleAnimator, m_experienceVisibleAnimator, m_resultHolder)

namespace {

constexpr float FADE_IN_SECONDS = 0.5f;
constexpr double PAUSE_AFTER_RANK = 1;

}

Task<> ResultPopup::Show(Shared<ResultPopupArguments> inArguments, JsonValue, CancellationToken inToken)
{
    const Ref<ResultPopup> result =
        co_await PopupManager::Instance()->Create(PopupInfoConstants::Result::CONQUEST_RESULT, inArguments, inToken);
    // Awaited only after the popup has closed, so Show returns when both the popup and the
    // battle's effects are gone.
    const Task<> destroying = BattleBase::Instance()->BattleEffectDestroy(BattleBase::EFFECT_DESTROY_SECONDS, inToken);
    co_await result->OnCloseAsync(inToken);
    co_await destroying;
}

Task<> ResultPopup::onInitialize(Shared<ResultPopupArguments> inArguments, CancellationToken inToken)
{
    // Held to the end of this coroutine, across every wait in it, so no tap gets through to a
    // half-built popup.
    const InputLock lock;
    m_isDebugScene = MorvekSceneManager::Instance()->CheckIsCurrentScene(MorvekScene::BattleResultDebug);
    m_isPracticeScene = MorvekSceneManager::Instance()->CheckIsCurrentScene(MorvekScene::Practice);
    m_questMap = IQuestMap::Instance();
    // Has to come before setupApi and initializeAssets, since both call the setter.
    m_result = setupResult(inArguments, *m_resultHolder);

    // The object must be active for its panels to work, but not be seen yet. playBattleProcess
    // later fades this group from 0 to 1.
    m_resultHolder->MainCanvasGroup->SetAlpha(0);
    GetGameObject().SetActive(true);
    co_await WaitUntil([this] { return GetGameObject().IsActive(); }, inToken);
    std::vector<Task<>> hiding;
    for (const Ref<VisibleAnimator>& panel :
         {m_topVisibleAnimator, m_battleVisibleAnimator, m_experienceVisibleAnimator}) {
        SpeedStream::OfPlayerSetting().Subscribe(*panel, [panel](float speed) { panel->SetSpeed(speed); });
        // Collected here and awaited at the very end: loading doesn't have to wait for the panels,
        // yet none of the three can still be on its way out when the result begins.
        hiding.push_back(panel->HideWithSkip(inToken));
    }

    setupApi();
    m_resultHolder->BattlePlayer->Initialize(inArguments);
    m_resultHolder->BattleEnemy->Initialize(inArguments);
    m_resultHolder->Experience->Initialize(inArguments);
    co_await initializeAssets(inToken);
    co_await m_result->Initialize(inToken);
    // The swords come last because the assets named by each panel's SetAssetLoad, and whatever the
    // setter's Initialize prepares, have to be there first.
    m_resultHolder->BattlePlayer->InitializeSwords();
    m_resultHolder->BattleEnemy->InitializeSwords();
    m_resultHolder->Experience->InitializeSwords();
    co_await WhenAll(std::move(hiding));
}

Task<> ResultPopup::onReady(CancellationToken)
{
    // Not awaited, as the process runs until the popup is left and onReady would otherwise never
    // finish in time. It therefore takes the token of the popup's own life.
    playResultProcess(DestroyToken()).Forget();
    return {};
}

Task<> ResultPopup::onClose(bool, CancellationToken inToken) { return m_result->OnResultEnd(inToken); }

void ResultPopup::onDestroy()
{
    // The setter is missing if the popup is destroyed before onInitialize has made it. Dispose
    // cancels the token source that its own waits can depend on.
    if (m_result)
        m_result->Dispose();
    m_result = nullptr;
}

void ResultPopup::setupApi()
{
    CurrentSortie::BookPlayer(m_arguments->Player());
    CurrentSortie::BookParty(m_arguments->PartyIndex(), m_arguments->Player().party->slot);
    // The setter supplies both the format and the filled text for a drop, so each kind of sortie
    // can word its finds differently.
    BookRewards(m_arguments->Result(), m_arguments->AreDropsCounted,
                [this](const auto& drop) { return m_result->GetDropItemText(m_result->GetDropRewardText(), drop); });
}

// Everyone adds to one list, which is then loaded in a single call. An asset that a panel needs
// but doesn't add here isn't waited for.
Task<> ResultPopup::initializeAssets(CancellationToken inToken)
{
    std::vector<Asset> assets;
    m_resultHolder->BattlePlayer->SetAssetLoad(assets);
    m_resultHolder->BattleEnemy->SetAssetLoad(assets);
    m_resultHolder->Experience->SetAssetLoad(assets);
    EquipIconManager::Instance()->SetAssetLoad(assets, EquipIconSize::Level1);
    EquipEnemyIconManager::Instance()->SetAssetLoad(assets, EquipEnemyIconSize::Level0);
    m_rankBanner.SetAssetLoad(assets, int(m_arguments->Result().rank));
    m_result->SetAssetLoad(assets);

    // Has to be asked before the load, while it can still be told what the result adds, and before
    // the list is moved away. returnToMap unloads by this list.
    m_storeUnloadAssetsList = AssetBundleManager::Instance()->GetAssetsToUnloadFromAssetList(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
}

Task<> ResultPopup::playResultProcess(CancellationToken inToken)
{
    co_await playBattleProcess(inToken);
    co_await playExperienceProcess(inToken);
    if (m_arguments->IsMainTutorialAvailable && m_questMap) {
        co_await m_questMap->MapCommon().Tutorial->ShowResultFirstTutorial(inToken);
        co_await m_resultHolder->ScreenButton->WaitForClick(inToken);
    }
    if (m_result->IsRewardAvailable())
        co_await m_result->PlayReward(inToken);

    // Both are needed: a reply with a finish but no map, as in sparring, never reaches
    // FinishProcess. The type stays None, and decideWhatFollows chooses the way out.
    const bool hasFinishStep = m_arguments->BattleApi->finish && m_questMap;
    const ReturnFinishType finish = hasFinishStep ? co_await m_result->FinishProcess(inToken) : ReturnFinishType::None;
    co_await (finish == ReturnFinishType::None ? decideWhatFollows(inToken) : returnProcess(finish, inToken));
}

Task<> ResultPopup::playBattleProcess(CancellationToken inToken)
{
    co_await SpeedStream::OfPlayerSetting()
        .Drive(Tweens::Fade(*m_resultHolder->MainCanvasGroup, 1, FADE_IN_SECONDS))
        ->Wait(inToken);
    // The top panel stays for the rest of the result. Only the battle panel is hidden again below,
    // to make room for the experience.
    co_await WhenAll({m_topVisibleAnimator->Show(inToken), m_battleVisibleAnimator->Show(inToken)});

    co_await m_rankBanner.Announce(inToken);
    // The map's music is back while the player reads, and goes on as he walks on.
    if (const auto map = IQuestMap::Setter<AbstractQuestMapSetter>())
        map->ResumeMapBgm();
    co_await Delay(PAUSE_AFTER_RANK, inToken);
    co_await m_battleVisibleAnimator->Hide(inToken);
}

Task<> ResultPopup::playExperienceProcess(CancellationToken inToken)
{
    const Ref<ResultExperience> experience = m_resultHolder->Experience;
    experience->HideBattleMeter();
    co_await m_experienceVisibleAnimator->Show(inToken);
    co_await experience->StartExperienceProcess(inToken);
    co_await experience->StartCalculateExperienceProcess(inToken);
    // Skipped when empty, because ParameterUpProcess ends with a wait for a tap, and the player
    // would have to tap for nothing.
    if (!m_arguments->Player().parameter_up.empty())
        co_await experience->ParameterUpProcess(inToken);
    if (!m_arguments->Player().evolution.empty())
        co_await experience->RankUpProcess(inToken);
    co_await getSwordProcess(inToken);
}

Task<> ResultPopup::getSwordProcess(CancellationToken inToken)
{
    // A tap is asked for only if PlayFoundSwords answers true; otherwise the result goes straight
    // on.
    if (co_await PlayFoundSwords(m_arguments->Result(), inToken))
        co_await m_resultHolder->ScreenButton->WaitForClick(inToken);
}

}
