/*
 * Starts the result screen of a battle and supplies the steps that it then goes through.
 * InitializeResultClass copies the reply, books it, and writes what it contains into the
 * animator's parameters. resultClassSetup then loads the assets and raises ResultStartFlg last, so
 * the graph begins with its panels ready. After that the graph and this class take turns: public
 * methods do one short step each, and CompleteRankEffectAnimation or a cleared ResultWaitingFlg
 * lets the graph go on. Practice skips the rewards, and derived results replace single steps
 * through the virtual methods.
 */
#include "Scripts/Earlier/QuestMap/Result/QuestResultBase.h"

#include "Engine/Audio/AudioClip.h"
#include "Engine/Graphics/Sprite.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Battle/Views/RankEffectManager.h"
#include "Scripts/Earlier/QuestMap/QuestMapBase.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/QuestResultBattle.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/QuestResultExperience.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/ResultPartyStatus.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/UserAndPartyInfo.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultAnimator.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Scenes/QuestMap/Effects/QuestMapMovie.h"
#include "Scripts/Scenes/QuestMap/IQuestMap.h"
#include "Scripts/Scenes/QuestMap/QuestMapScreenshot.h"
#include "Scripts/Scenes/QuestMap/Result/BookRewards.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/Items/CommonItemManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"
#include "Scripts/Widgets/Buttons/MorvekButton.h"

namespace Morvek {

VIEW(QuestResultBase)

namespace {

namespace Terms = LocalizationKeys::BATTLE::RESULT;
constexpr const char* RANK_EFFECT = "BattleResultEffect";

std::string resultAsset(const char* inName)
{
    return AssetPathUtil::GetAssetbundleBattleEffectsQuestResultPath(inName, AssetPathUtil::TypeEnum::prefab);
}

}

// The order matters. The animator must be initialized before setResultData and readFinish write
// its parameters, and both must have run before resultClassSetup can start the graph.
void QuestResultBase::InitializeResultClass()
{
    m_questMap = IQuestMap::Instance();
    m_resultPartyStatusClass = GetComponent<ResultPartyStatus>();
    m_animatorClass = GetComponent<QuestResultAnimator>();
    m_animatorClass->InitializeAnimator();
    answer(m_continueButton, &QuestResultBase::onPressContinueButton);
    answer(m_returnButton, &QuestResultBase::onPressWarningOpen);
    answer(m_partyRecoverButton, &QuestResultBase::onPressPartyRecoverButton);
    m_partyRecoverButton->GetGameObject().SetActive(bool(QuestMapBase::Instance())); // whose popup it opens
    // The result data doesn't exist yet at this point, so the callback can't read ResultData().
    if (StartDelegateCallback)
        StartDelegateCallback();

    m_continueButtonText->SetText(Terms::BUTTON_CONTINUE);
    m_experienceClass->SetMainEmpiricalTitleText(Terms::EXPERIENCE_BASE);
    // Throws if the reply is unusable, which leaves before anything has been booked.
    m_resultData = makeResultData();
    setResultData();
    readFinish();
    // This isn't awaited, so the lines below don't wait for the bundles to load. The token ends
    // the set-up if the result is destroyed meanwhile.
    resultClassSetup(DestroyToken()).Forget();
    const Ref<QuestMapBase> map = QuestMapBase::Instance();
    // Otherwise the picture is of an earlier square, or for the map's own menu.
    if (map && !isPractice && map->CanUseScreenshot() && !map->IsMenuAfterBattle()) {
        if (const Ref<Sprite> board = QuestMapScreenshot::GetTakenScreenShot())
            setScreenShotSprite(board);
    }
}

void QuestResultBase::onDestroy()
{
    // The rank effect and the notice are kept by the scene manager under their names, so they have
    // to be removed there when the result goes. The scene manager may itself be gone by then.
    const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance();
    if (scenes && m_rankEffectManagerClass)
        scenes->DestroyPreFadeContents(RANK_EFFECT);
    if (scenes && m_magatsuNotice)
        scenes->DestroyPreFadeContents(m_magatsuNotice->Name());
}

Shared<QuestResultData> QuestResultBase::makeResultData() const
{
    // A derived result that has no battle record must override this, because here both the record
    // and the result inside it are required.
    if (!BattleApi || !BattleApi->result)
        throw std::invalid_argument("A result without its battle");
    return Make<QuestResultData>(*BattleApi->result);
}

void QuestResultBase::setResultData()
{
    // The reference is const, yet its fields can still be assigned: they are parameters of the
    // animator, not plain members of a copy.
    const QuestResultStateAnimatorParameter& state = *m_animatorClass->Param;
    CurrentSortie::BookPlayer(m_resultData->Player);
    CurrentSortie::BookParty(m_resultData->PartyIndex(), m_resultData->Slots());
    if (!isPractice) {
        bookRewards();
        m_droppedSwordId = m_resultData->GetSwordId;
        state.ResultDropSword = m_droppedSwordId > 0;
        state.NomalDropSwordId = m_droppedSwordId;
    }
    state.ResultEventLvUp = !m_resultData->Player.evolution.empty();
    // Must stay last. With a GetSwordId of 0 the block above writes false to ResultDropSword, and
    // an event that finds a sword among its rewards then sets it to true. The other way round, the
    // event's sword would be lost to the graph.
    setResultEventData();
}

void QuestResultBase::bookRewards()
{
    // A derived result may have made its data without a battle record, and then there are no
    // rewards to book here.
    if (!BattleApi)
        return;
    BookRewards(*BattleApi->result, AreDropsCounted, [](const ControllerSally::RReward& drop) {
        return Format(LocalizationKeys::BATTLE::TEXT::BATTLE_ITEM_GET,
                      CommonItemManager::GetItemName(drop.item_id, drop.item_type), drop.item_num);
    });
}

void QuestResultBase::readFinish()
{
    if (!BattleApi || !BattleApi->finish)
        return;
    const QuestResultStateAnimatorParameter& state = *m_animatorClass->Param;
    // Sparring has no tiles, so the finish is not read any further. Only the tutorial takes the
    // graph's event branch.
    if (isPractice) {
        state.ResultEventFlg = isTutorial;
        return;
    }
    if (m_questMap)
        m_questMap->Movie().IsMovie = BattleApi->finish->play_movie;
    m_isAtFinalTile = BattleApi->finish->is_finish;
    if (m_isAtFinalTile) {
        state.ResultEventFlg = true;
        state.IsFinish = true;
    }
}

bool QuestResultBase::GetHasMagatsu() const { return BattleApi && BattleApi->finish && BattleApi->finish->is_powerful; }

// This isn't the opposite of isWin(): after a won battle with the leader badly hurt, both are
// true.
bool QuestResultBase::IsDefeated() const
{
    return m_resultData->IsLost() || m_experienceClass->IsLeaderOrSerialSeriouslyInjured;
}

Task<> QuestResultBase::resultClassSetup(CancellationToken inToken)
{
    // The parameters are held as a shared pointer, not a reference, because they are used again
    // after each wait.
    const Shared<QuestResultStateAnimatorParameter> state = m_animatorClass->Param;
    // Stays set until addWaitStateButtonClick clears it, which is how the graph is held at the
    // tap.
    state->ResultWaitingFlg = true;
    // Comes before loadBundles, which asks this panel for the assets it needs. The party panel is
    // initialized after the loading instead.
    m_experienceClass->InitializeExperienceResult(*this);
    co_await loadBundles(inToken);
    m_resultPartyStatusClass->Initialize(*this);
    co_await setBattleResult(inToken);
    m_experienceClass->InitializeExperiencePost();
    setDefensiveResultStartFlg();
    // Everything the graph shows first must be ready above this line. The party info may follow
    // it, since nothing is awaited in between.
    state->ResultStartFlg = true;
    if (hasPartyInfo())
        m_userAndPartyInfoClass->Initialize(*m_resultData);
}

Task<> QuestResultBase::loadBundles(CancellationToken inToken)
{
    // Each entry pairs a path with the field that receives the asset. The fields are filled once
    // LoadAssetsAsync has been awaited, so the prefab and the rank text may be used only below
    // that line.
    std::vector<Asset> assets;
    m_resultPartyStatusClass->SetAssetLoad(assets, *m_resultData);
    m_experienceClass->SetAssetLoad(assets, m_mvpVoiceClip);
    if (hasPartyInfo())
        m_userAndPartyInfoClass->SetAssetLoad(assets);
    if (GetHasMagatsu() && !isPractice)
        assets.emplace_back(resultAsset("Powerful/MagatsuAppFirst"), m_magatsuNoticePrefab);
    assets.emplace_back(resultAsset(RANK_EFFECT), m_rankEffectPrefab);
    assets.emplace_back(getRankTextImageAssetPath(), m_rankText);
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(std::move(assets), inToken);

    m_experienceClass->ShowMvpSword();
    m_rankEffectManagerClass =
        &MorvekSceneManager::Instance()->GetPreFadeContents<RankEffectManager>(*m_rankEffectPrefab, RANK_EFFECT);
    // The effect belongs to the scene manager and could end after this result has gone, so the
    // callback checks its reference before using it.
    m_rankEffectManagerClass->Initialize([self = Ref(this)] {
        if (self)
            self->completeResultRankEffect();
    });
    m_rankEffectManagerClass->SetRankAssets(m_rankText);
}

std::string QuestResultBase::getRankTextImageAssetPath() const
{
    return RankEffectManager::GetRankAssetPath(int(m_resultData->Rank));
}

// Not a coroutine here: the panel is set up during the call itself. It returns a task so that a
// derived result can wait for something.
Task<> QuestResultBase::setBattleResult(CancellationToken)
{
    m_battleResultClass->InitializeBattleResult(*this);
    return {};
}

// Called before ResultStartFlg is raised, so a derived result can choose another value in time for
// the graph's start.
void QuestResultBase::setDefensiveResultStartFlg() { m_animatorClass->Param->DefensiveResultStartFlg = false; }

void QuestResultBase::setScreenShotSprite(Ref<Sprite> inSprite)
{
    // Switches on the object two levels above the image, so that what surrounds the picture
    // appears with it.
    m_screenShot->GetGameObject().Parent()->Parent()->SetActive(true);
    m_screenShot->SetSprite(inSprite);
}

void QuestResultBase::StartResultRankEffect()
{
    // The last sibling is drawn on top, so the effect covers whatever else shares its parent.
    m_rankEffectManagerClass->GetGameObject().SetAsLastSibling();
    m_rankEffectManagerClass->StartEffect(int(m_resultData->Rank));
}

// Called by the effect itself when it has finished. The effect is removed first, and then the
// graph is told that it may go on.
void QuestResultBase::completeResultRankEffect()
{
    MorvekSceneManager::Instance()->DestroyPreFadeContents(RANK_EFFECT);
    m_animatorClass->Param->CompleteRankEffectAnimation();
}

void QuestResultBase::ShowPartyStatus() { m_resultPartyStatusClass->ShowPartyStatus(); }

void QuestResultBase::PlayMvpVoice() const
{
    // The clip is filled by the experience panel's asset list and may have stayed empty.
    if (m_mvpVoiceClip)
        MorvekSoundManager::PlayVoice(m_mvpVoiceClip, {}, true);
}

void QuestResultBase::UpdatePartyInfo()
{
    if (hasPartyInfo())
        m_userAndPartyInfoClass->UpdatePartyInfo();
}

void QuestResultBase::ResetBackGroundMap()
{
    if (m_questMap && !isPractice)
        m_questMap->ResetBackGroundMap();
}

void QuestResultBase::SetupClickEventOrReset(std::function<void()> inButtonCallback)
{
    // An earlier wait is cancelled first, otherwise one tap would run both callbacks. The new
    // source is tied to DestroyToken, so the wait also ends with the result.
    RemoveClickEvent();
    m_buttonSource = CancellationSource {DestroyToken()};
    callOnClick(std::move(inButtonCallback), m_buttonSource.Token()).Forget();
}

// The inner block ends the button's display before the callback runs. The callback may call
// SetupClickEventOrReset again, and a display still open here would close after the new one had
// begun and hide its button.
Task<> QuestResultBase::callOnClick(std::function<void()> inButtonCallback, CancellationToken inToken)
{
    {
        const auto button = ShowWhile(&m_mainButton->GetGameObject()); // meanwhile nothing below it can be touched
        co_await m_mainButton->WaitForClick(inToken);
    }
    inButtonCallback();
}

// Any tap still being waited for is dropped before the graph moves on, so a late one can't run its
// callback in a later state.
void QuestResultBase::addWaitStateButtonClick()
{
    RemoveClickEvent();
    m_animatorClass->Param->ResultWaitingFlg = false;
}

void QuestResultBase::DisabledMVPMark() { m_experienceClass->SetMvpParticlesActive(false); }

}
