/*
 * Takes a battle from its preparation through its effects to the result. InitializeBattleClass has
 * to finish first, as it picks the battle type and creates the settings button that other methods
 * use. startBattleAfterLoad then plays the effects one after another, EndBattle shows the result
 * and releases the assets, and BattleEffectDestroy removes the views. A view handed to
 * SetBattleEffects is kept in two lists: one hides it in lateUpdate, the other destroys it later.
 */
#include "Scripts/Battle/Driver/BattleBase.h"

#include "Engine/Animation/Animator.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Logger/MorvekException.h"
#include "Scripts/Base/Utility/GarbageManager.h"
#include "Scripts/Battle/Driver/ResultPopupArguments.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectMemberContent.h"
#include "Scripts/Battle/Effects/Stage/BattleEffectStartBattle.h"
#include "Scripts/Battle/Views/BattleSettingButtonContent.h"
#include "Scripts/Common/SwordSprites/SwordIconDownloadManager.h"
#include "Scripts/Player/PlayerData.h"
#include "Scripts/Player/Tutorial.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/Errors/ExceptionSender.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/Widgets/Icons/SwordPoolingManager.h"

namespace Morvek {

VIEW(BattleBase)

Task<> BattleBase::InitializeBattleClass(CancellationToken inToken)
{
    const MorvekScene scene = MorvekSceneManager::Instance()->CurrentMorvekScene();
    BattleType = scene == MorvekScene::Practice ? BattleTypeEnum::Practice
        : scene == MorvekScene::QuestMap        ? BattleTypeEnum::QuestMap
                                                : BattleTypeEnum::Other;
    if (BattleType == BattleTypeEnum::QuestMap && !Tutorial::IsCompletedTo(Tutorial::Step::Battle))
        IsMainTutorialAvailable = true;

    // The class name is qualified because the member of the same name hides it here.
    BattleSettingButtonContent =
        Clone(*m_battleSettingButtonPrefab, &*m_buttonContentGO).GetComponent<Morvek::BattleSettingButtonContent>();
    std::vector<Asset> assets;
    // The button puts what it needs into the list, which is loaded before Initialize runs.
    BattleSettingButtonContent->SetAssetLoad(assets);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);
    co_await BattleSettingButtonContent->Initialize(isFormationAutoSelectButtonView(), IsMainTutorialAvailable,
                                                    inToken);
}

const ObservableValue<float>& BattleBase::GetBattleSpeed() const
{
    // The tutorial and battles of type Other follow a speed of their own instead of the one in
    // RunningBattle.
    if (IsMainTutorialAvailable || BattleType == BattleTypeEnum::Other)
        return OtherBattleSpeed;
    return RunningBattle::GetBattleSpeed();
}

const Observable<bool>& BattleBase::ChangeFormationAutoAsObservable() const
{
    return BattleSettingButtonContent->ChangeFormationAutoAsObservable();
}

void BattleBase::startBattleAfterLoad()
{
    // The signal that loading is complete goes out before the first effect starts.
    m_onLoadCompleteBattleSubject.Send();
    playBattle(DestroyToken()).Forget();
}

Task<> BattleBase::playBattle(CancellationToken inToken)
{
    BattleEffectMemberContentClass->Setup();
    co_await NextFrame(inToken);
    co_await playEffects(m_battleEffectList, inToken);
}

// With a list of its own: the driver's is emptied while the last effect may still be playing.
Task<> BattleBase::playEffects(BattleEffectList inEffects, CancellationToken inToken)
{
    for (const Shared<BattleEffectBase>& effect : inEffects) {
        try {
            co_await effect->StartEffect(GetBattleSpeed(), inToken);
        } catch (const std::exception& failure) {
            // A cancellation arrives here as an exception too. It must end the loop, while another
            // failure only skips this effect.
            inToken.ThrowIfCancelled();
            // The server has booked the battle, so the player must reach its result.
            const std::string message = Format("A battle effect failed: {}", failure.what());
            Log::Error(message);
            ExceptionSender::Throw(ClientException(message), false);
        }
    }
}

void BattleBase::SetBattleEffects(Animator& inAnimator, GameObject& inView)
{
    inAnimator.SetEnabled(false);
    m_playedViews.push_back(&inView);
    m_battleEffectsDict.emplace_back(&inAnimator, &inView);
}

// Only after all animators: in a long frame, one within such a view may come to the moment at which it heals or strikes
// as the view ends.
void BattleBase::lateUpdate()
{
    // The list is emptied before the views are hidden, so a view added meanwhile waits for the
    // next call. Some views may be gone already.
    for (const Ref<GameObject>& view : std::exchange(m_playedViews, {})) {
        if (view)
            view->SetActive(false);
    }
}

void BattleBase::EndBattle()
{
    if (BattleType != BattleTypeEnum::Other)
        endBattleProcess(DestroyToken()).Forget(); // a failure leads out through the error popup
}

Task<> BattleBase::endBattleProcess(CancellationToken inToken)
{
    const bool isEvent = QuestMapClass && PlayerData::Current().IsSelectEventSally();
    const auto arguments =
        Make<ResultPopupArguments>(m_battleBattleApi, IsMainTutorialAvailable,
                                   isEvent ? QuestMapClass->GetEventData() : nullptr, m_areDropsCounted);
    // The result still needs the battle's data, so clearing and unloading wait until ShowResult
    // has completed.
    co_await ShowResult(arguments, m_allJsonData, inToken);
    m_allJsonData = {};
    SwordPoolingManager::Instance()->UnloadAssetBeforeNewScene();
    ResetBattleAssetBundles();
    // Cleared before the signal, so that its listeners already find the battle over.
    IsBattle = false;
    m_onEndBattleSubject.Send();
}

Task<> BattleBase::BattleEffectDestroy(float inSeconds, CancellationToken inToken)
{
    if (inSeconds > 0)
        co_await Delay(inSeconds, inToken);
    // The whole list is taken at once, so views registered during the waits below go into a fresh
    // one for the next call.
    for (const auto& [animator, view] : std::exchange(m_battleEffectsDict, {})) {
        if (animator)
            animator->SetEnabled(false);
        // A view that is still active costs a frame's wait before it is destroyed, so several of
        // them go one per frame.
        if (view && view->IsActive())
            co_await NextFrame(inToken);
        Destroy(view);
    }
    resetBattleEffectList();
}

void BattleBase::ResetBattleAssetBundles()
{
    // The exchange leaves an empty list, so a second call doesn't release the same bundles again.
    AssetBundleManager::Instance()->BundleListUnload(std::exchange(m_saveBundleAssetList, {}));
    SwordIconDownloadManager::Instance()->ResetLoadedSwordThumbBackgroundSprite();
    GarbageManager::Instance()->UnloadTextureGarbage();
}

void BattleBase::ReturnToQuestMap()
{
    // Unlike endBattleProcess, this doesn't test QuestMapClass, so it may only be called while
    // there is one.
    QuestMapClass->UnloadAssetsAfterBattle();
    SwordPoolingManager::Instance()->UnloadAssetBeforeNewScene();
    ResetBattleAssetBundles();
}

void BattleBase::AdvSetupBattle(Shared<BattleTurnData> inBattleTurnData, Shared<BattleEffectStartBattle> inStartEffect)
{
    BattleTurnDataClass = std::move(inBattleTurnData);
    BattleEffectStartBattleClass = std::move(inStartEffect);
    m_battleBackgroundImg->GetGameObject().SetActive(false);
}

void BattleBase::AdvSetMemberContent(Shared<BattleEffectMemberContent> inMember)
{
    // playBattle calls Setup on this object, so it must be set before the battle starts.
    BattleEffectMemberContentClass = std::move(inMember);
}

}
