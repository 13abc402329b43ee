/*
 * Joins the states of the result's animation graph to the steps of the result. Behaviours
 * registered by name call the Enter and Exit methods here, which start panels, popups and stories
 * through QuestResultBase; in return the flags in Param tell the graph where to go. The experience
 * step runs from the counter through a popup for raised parameters, if there are any, to
 * onCompleteExperienceCountup. InitializeAnimator must come before these steps, as it sets the
 * result and Param they use.
 */
#include "Scripts/Earlier/QuestMap/Result/QuestResultAnimator.h"

#include "Engine/Core/Finally.h"
#include "Engine/Core/Time.h"
#include "Scripts/Api/Repository/Account/TutorialApiRepository.h"
#include "Scripts/Battle/Driver/SpeedStream.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/QuestResultBattle.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/QuestResultExperience.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/ResultPartyStatus.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultBase.h"
#include "Scripts/Player/Sortie/RunningBattle.h"
#include "Scripts/Popups/StatusUp/CommonStatusUpPopup.h"
#include "Scripts/Scenes/QuestMap/PartyUpdateManager.h"
#include "Scripts/System/AssetBundleManager/AssetBundleManager.h"
#include "Scripts/System/AssetBundleManager/Paths/AssetPathUtil.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(QuestResultAnimator)

namespace {

constexpr const char* STATUS_UP = "CommonStatusUpPopup";

using AfterStories = QuestResultBase::AfterStories;
using Step = void (QuestResultAnimator::*)();

// Registers a behaviour of the graph that tells the result's animator of its state.
template<Step OnEnter, Step OnExit = nullptr>
class ResultState {
public:
    // The constants below exist for this call: each registers its behaviour during static
    // initialisation, under the name the graph has to use for it.
    explicit ResultState(const char* inName) { StateBehaviour::Register<Behaviour>(inName); }

private:
    struct Behaviour final : StateBehaviour {
        void OnStateEnter(Animator& inAnimator, const AnimatorStateInfo&, int) override { call(inAnimator, OnEnter); }
        void OnStateExit(Animator& inAnimator, const AnimatorStateInfo&, int) override { call(inAnimator, OnExit); }
        static void call(const Animator& inAnimator, Step inStep)
        {
            // A state that needs only one of the two steps has nullptr for the other. The
            // component is looked up on the Animator's own object, so both must sit together.
            if (inStep)
                ((*inAnimator.GetComponent<QuestResultAnimator>()).*inStep)();
        }
    };
};

using A = QuestResultAnimator;
const ResultState<&A::QuestResultStateAnimatorEnter> BEGIN {"QuestResultStateAnimatorSmb"};
const ResultState<&A::StatusTextInSmbEnter> STATUS {"StatusTextInSmb"};
// Only the exit counts here: the battle panel stays active until its way out has been played.
const ResultState<nullptr, &A::QuestResultContens1OutExit> BATTLE_OUT {"QuestResultContens1OutSmb"};
const ResultState<&A::QuestResultContens2InSmbEnter, &A::QuestResultContens2InSmbExit> EXPERIENCE {
    "QuestResultContens2InSmb"};
const ResultState<&A::RankUpADVStartSmbEnter, &A::RankUpADVStartSmbExit> RANK_UP {"RankUpADVStartSmb"};
const ResultState<&A::NewSwordADVSmbEnter> NEW_SWORD {"NewSwordADVSmb"};
const ResultState<&A::MagatsuAdvanceNoticeSmbEnter> POWERFUL_ENEMY {"MagatsuAdvanceNoticeSmb"};
const ResultState<&A::WaitSmbEnter> STORIES_TOLD {"WaitSmb"};
const ResultState<&A::GoBackToHomeSmbEnter> HOME {"GoBackToHomeSmb"};
const ResultState<&A::FinishResultSmbEnter> FINISH {"FinishResultSmb"};
const ResultState<&A::NextQuestSelectInSmbEnter> NEXT {"NextQuestSelectInSmb"};
const ResultState<&A::EventResultSmbEnter> EVENT {"EventResultSmb"};
const ResultState<&A::InfoFoxSallyAfterSmbEnter> FOX {"InfoFoxSallyAfterSmb"};

}

void QuestResultAnimator::InitializeAnimator()
{
    m_questResultClass = GetComponent<QuestResultBase>();
    const Ref<Animator> animator = GetComponent<Animator>();
    animator->SetEnabled(true);
    Param = Make<QuestResultStateAnimatorParameter>(animator);
    Param->ResultStartFlg = false;
    // The speed of a running battle goes before the player's setting, so the result keeps the pace
    // of the fight.
    const Ref<RunningBattle> battle = RunningBattle::Instance();
    (battle ? SpeedStream(battle->GetBattleSpeed()) : SpeedStream::OfPlayerSetting()).Drive(animator);
}

// Updates the graph by hand with the frame's time, so that flags just set are weighed without
// waiting for its regular update.
void QuestResultAnimator::Advance() const { Param->Animator->Update(Time::Delta()); }

// The later steps choose their way by PowerfulFlg, so it is set on entering this state.
void QuestResultAnimator::QuestResultStateAnimatorEnter() { Param->PowerfulFlg = m_questResultClass->GetHasMagatsu(); }
void QuestResultAnimator::StatusTextInSmbEnter() { m_questResultClass->ShowPartyStatus(); }
void QuestResultAnimator::QuestResultContens1OutExit()
{
    m_questResultClass->BattlePanel()->GetGameObject().SetActive(false);
}
void QuestResultAnimator::QuestResultContens2InSmbEnter() { m_questResultClass->PlayMvpVoice(); }

void QuestResultAnimator::QuestResultContens2InSmbExit()
{
    const Ref<QuestResultExperience> panel = m_questResultClass->ExperiencePanel();
    // The counter may call back when this component is gone, so the callback keeps a Ref and tests
    // it first.
    const auto goOn = [self = Ref(this)] {
        if (self)
            self->swordParameterUp();
    };
    // A click and the natural end of the count both lead to goOn. The click is set before the
    // count starts, so that swordParameterUp finds it to remove even if the count is over at once.
    m_questResultClass->SetupClickEventOrReset([=] { panel->SkipExperienceCounter(goOn); });
    panel->StartExperienceCounter(goOn);
    if (m_questResultClass->ResultData().Player.is_level_up) {
        panel->SetLevelUpText();
        panel->ShowLevelUp();
    }
}

void QuestResultAnimator::swordParameterUp()
{
    const std::vector<RParameterUp>& gains = m_questResultClass->ResultData().Player.parameter_up;
    // The skip is withdrawn first, or a click during the popup would still reach the counter.
    m_questResultClass->RemoveClickEvent();
    if (gains.empty())
        onCompleteExperienceCountup();
    else
        openParameterUpPopup(gains, DestroyToken()).Forget();
}

// The gains are taken by value, because the coroutine goes on after its caller has returned.
Task<> QuestResultAnimator::openParameterUpPopup(std::vector<RParameterUp> inGains, CancellationToken inToken)
{
    constexpr auto TEMPLATE = AssetPathUtil::TypeEnum::prefab;
    Ref<GameObject> list, window;
    co_await AssetBundleManager::Instance()->LoadAssetsAsync(
        {Asset(AssetPathUtil::GetAssetbundleCommonPath("UI/ScrollBar/ScrollView", TEMPLATE), list),
         Asset(AssetPathUtil::GetAssetbundleCommonPath("UI/ItemPanels/CommonStatusUpPopup", TEMPLATE), window)},
        inToken);
    {
        const Ref<CommonStatusUpPopup> popup =
            &MorvekSceneManager::Instance()->GetPreFadeContents<CommonStatusUpPopup>(*window, STATUS_UP);
        // The popup is removed when this scope ends, also when the wait is broken off by an
        // exception. The scene manager may be gone by then, hence the test.
        const Finally remove([] { // the next result makes its own
            if (const Ref<MorvekSceneManager> scenes = MorvekSceneManager::Instance())
                scenes->DestroyPreFadeContents(STATUS_UP);
        });
        popup->Initialize(*list, MorvekScene::None);
        popup->Show(inGains, true);
        co_await popup->WaitForClose(inToken);
    }
    // Practice leaves the party as it is. Otherwise the fetch has to finish first, since the faces
    // are redrawn from the store.
    if (!m_questResultClass->isPractice) {
        co_await PartyUpdateManager::GetCurrentPartyInfo(inToken);
        m_questResultClass->UpdatePartyInfo();
        m_questResultClass->PartyStatus()->UpdateResultThumbnail(inGains);
    }
    onCompleteExperienceCountup();
}

void QuestResultAnimator::onCompleteExperienceCountup()
{
    QuestResultBase& result = *m_questResultClass;
    // The update isn't awaited, so the result goes on without its answer.
    if (result.CanPlayTutorial())
        TutorialApiRepository::Update(Tutorial::Step::Battle, {}).Forget();
    // In practice the completion flag is raised by the click, so the graph waits for the player.
    // On the other path it is raised at the end of this method, without a click.
    if (result.isPractice) {
        Param->GoBackToHomeFlag = true;
        return result.SetupClickEventOrReset([this] { Param->IsCompleteExperienceCountup = true; });
    }
    // With a powerful enemy and no dropped sword a click goes straight to that enemy; in all other
    // cases CheckForState decides.
    if (Param->PowerfulFlg && !Param->ResultDropSword)
        result.SetupClickEventOrReset([&result] { result.onPressActivateMagatsu(); });
    else
        result.SetupClickEventOrReset([&result] { result.CheckForState(); });
    // This is called before the completion flag is raised, so the graph isn't let on ahead of the
    // decision.
    if (result.IsDefeated())
        result.DecideAfterDefeat();
    Param->IsCompleteExperienceCountup = true;
}

void QuestResultAnimator::RankUpADVStartSmbEnter()
{
    // A dropped sword puts the meeting off: with the event, the powerful enemy and the sword all
    // set this stays GoOn, and NewSwordADVSmbEnter chooses MeetPowerfulEnemy. Going home is
    // likewise held back when both the event and the sword are set.
    AfterStories next = AfterStories::GoOn;
    if (Param->ResultEventFlg && Param->PowerfulFlg)
        next = Param->ResultDropSword ? AfterStories::GoOn : AfterStories::MeetPowerfulEnemy;
    else if (Param->GoBackToHomeFlag && !(Param->ResultEventFlg && Param->ResultDropSword))
        next = AfterStories::GoHome;
    // The stories run on the result's token, not this component's, so their life is tied to the
    // result.
    m_questResultClass->rankUpProcess(next, m_questResultClass->DestroyToken()).Forget();
}

void QuestResultAnimator::RankUpADVStartSmbExit()
{
    // The same condition as for the click in onCompleteExperienceCountup; with a dropped sword
    // NextFlg is left as it was.
    if (Param->PowerfulFlg && !Param->ResultDropSword)
        Param->NextFlg = true;
}

void QuestResultAnimator::NewSwordADVSmbEnter()
{
    m_questResultClass->DisabledMVPMark();
    // PowerfulFlg counts here only together with ResultEventFlg; alone it still gives GoOn.
    const AfterStories next = !Param->ResultEventFlg ? AfterStories::GoOn
        : Param->PowerfulFlg                         ? AfterStories::MeetPowerfulEnemy
                                                     : AfterStories::Close;
    m_questResultClass->playSwordAdv(next, m_questResultClass->DestroyToken()).Forget();
    // The flag is only ever raised here: one already set stays, even with a powerful enemy.
    if (!Param->ExitFlg)
        Param->ExitFlg = !Param->PowerfulFlg;
}

void QuestResultAnimator::MagatsuAdvanceNoticeSmbEnter()
{
    m_questResultClass->ShowMagatsuNotice();
    offerToLeavePowerfulEnemy(DestroyToken()).Forget();
}

Task<> QuestResultAnimator::offerToLeavePowerfulEnemy(CancellationToken inToken)
{
    // The notice stands for a while before a click can lead home, so an early click doesn't take
    // this way.
    co_await Delay(WAIT_TIME_FOR_MAGATSU_CLICK_ACTIVATION, inToken);
    // The callback holds the result itself, so it doesn't need this component when the click
    // comes.
    m_questResultClass->SetupClickEventOrReset([result = m_questResultClass] { result->AddGoHomeButtonClick(); });
}

void QuestResultAnimator::WaitSmbEnter() { m_questResultClass->ResetBackGroundMap(); }

void QuestResultAnimator::GoBackToHomeSmbEnter()
{
    // Practice is asked first, so a lost practice ends as practice and not as a defeat. If neither
    // applies, nothing happens here.
    if (m_questResultClass->isPractice) {
        m_questResultClass->DisabledMVPMark();
        m_questResultClass->EndPractice();
    } else if (m_questResultClass->IsDefeated()) {
        m_questResultClass->LeaderDefeated();
    }
}

void QuestResultAnimator::FinishResultSmbEnter()
{
    // Practice doesn't finish here even on the final tile; its end is in GoBackToHomeSmbEnter.
    // Where the result isn't finished, only the voices are stopped.
    if (m_questResultClass->IsFinalTile() && !m_questResultClass->isPractice)
        m_questResultClass->FinishResult();
    else
        MorvekSoundManager::StopAllVoices();
}

void QuestResultAnimator::NextQuestSelectInSmbEnter() { m_questResultClass->ContinueBattle(); }

void QuestResultAnimator::EventResultSmbEnter() { m_questResultClass->EnterEventResult(); }

void QuestResultAnimator::InfoFoxSallyAfterSmbEnter()
{
    m_questResultClass->PlayMessageFox(m_questResultClass->DestroyToken()).Forget();
}

}
