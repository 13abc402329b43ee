// The stories after the experience: those of new forms, that of a found sword, and the powerful enemy's notice.

#include "Scripts/Common/Adv/AdvManager.h"
#include "Scripts/Common/Adv/Records/AdvSwordData.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/QuestResultExperience.h"
#include "Scripts/Earlier/QuestMap/Result/Panels/ResultPartyStatus.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultAnimator.h"
#include "Scripts/Earlier/QuestMap/Result/QuestResultBase.h"
#include "Scripts/Player/Sortie/CurrentSortie.h"
#include "Scripts/Scenes/QuestMap/PartyUpdateManager.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/BgmVolumeChangeScope.h"

namespace Morvek {

Task<> QuestResultBase::rankUpProcess(AfterStories inNext, CancellationToken inToken)
{
    // A copy, since the list is used across several waits and must not depend on the result data
    // staying unchanged.
    const std::vector<REvolution> evolutions = m_resultData->Player.evolution;
    // The party's new data is fetched before the first story, and the injury check follows it
    // because confirmToGoOn relies on its outcome.
    co_await PartyUpdateManager::UpdateRankUpPartyInfo(evolutions, inToken);
    m_experienceClass->CheckSwordInjuredAfterRankUp();
    DisabledMVPMark();
    {
        // One scope around all the stories, so the music doesn't swell up between two of them.
        const BgmVolumeChangeScope quiet(inToken);
        for (const REvolution& evolution : evolutions)
            co_await playRankUp(evolution, inToken);
    }
    if (isPractice)
        co_await Delay(PAUSE_AFTER_SPARRING, inToken);
    else
        UpdatePartyInfo();
    followRankUps(inNext);
}

Task<> QuestResultBase::playRankUp(REvolution inEvolution, CancellationToken inToken)
{
    // Loaded before the story begins, so that show can bring up the new form without a wait in the
    // middle of it.
    co_await m_experienceClass->LoadNewForm(inEvolution, inToken);
    MorvekSoundManager::StopAllVoices();
    // The story calls this at its own moment, when the result may already be gone. It therefore
    // holds a reference it can test; if that is empty, the rank-up isn't booked here either.
    const auto show = [self = Ref(this), inEvolution] {
        if (!self)
            return;
        CurrentSortie::BookRankUp(inEvolution);
        self->m_resultPartyStatusClass->UpdateExpPartyStatusByRankUp(inEvolution);
        self->m_experienceClass->ShowNewForm(inEvolution);
    };
    co_await AdvManager::PlayAdv(Make<AdvEvolutionSwordData>(inEvolution.after_id, show), inToken);
}

// The graph goes on when the flag is down. On the way out no further state may begin.
void QuestResultBase::followRankUps(AfterStories inNext)
{
    // Sparring overrides the caller's wish: with Close it is still treated as GoOn, so the flag
    // goes down and the graph moves on.
    switch (isPractice ? AfterStories::GoOn : inNext) {
    case AfterStories::GoOn:
        m_animatorClass->Param->ResultEventLvUp = false;
        m_experienceClass->SetMvpParticlesActive(true);
        return;
    case AfterStories::Close:
        return DestroySelf();
    case AfterStories::GoHome:
        return AddGoHomeButtonClick();
    case AfterStories::MeetPowerfulEnemy:
        m_animatorClass->Param->ResultEventLvUp = false;
        return onPressActivateMagatsu();
    }
}

Task<> QuestResultBase::playSwordAdv(AfterStories inNext, CancellationToken inToken)
{
    const Shared<QuestResultStateAnimatorParameter> state = m_animatorClass->Param;
    const int swordId = getSwordId();
    // No sword, no story: the flags stay as they are and the graph isn't advanced from here.
    if (swordId == 0)
        co_return;
    state->ADVEnd = false;
    {
        const BgmVolumeChangeScope quiet(inToken);
        MorvekSoundManager::StopAllVoices();
        co_await AdvManager::PlayAdv(
            Make<AdvGetSwordData>(swordId, m_resultData->IsNewSword, m_resultData->IsFirstGetSword), inToken);
    }
    m_experienceClass->SetMvpParticlesActive(true);
    // Cleared as soon as the story is over, so the graph doesn't find the same sword waiting
    // again.
    resetSwordId(swordId);
    // The postponed way home from SetGoBackToHomeFromLeaderDefeatedOrLoss. It comes before inNext
    // and leaves the graph's flags untouched.
    if (!state->IsFinish && m_isForceFinish)
        co_return goBackToHomeAction();
    state->ADVEnd = true;
    // With a powerful enemy waiting, the step may not be left by the ordinary exit.
    state->ExitFlg = !state->PowerfulFlg;
    // Close applies only while the sortie goes on. If IsFinish is set, Close ends in the last
    // branch and the graph leads on to the sortie's end.
    if (inNext == AfterStories::Close && !state->IsFinish)
        DestroySelf();
    else if (inNext == AfterStories::MeetPowerfulEnemy)
        onPressActivateMagatsu();
    else
        m_animatorClass->Advance();
}

void QuestResultBase::resetSwordId(int inSwordId)
{
    // A sword from an event's rewards has another id and is not cleared here.
    if (inSwordId != m_droppedSwordId)
        return;
    m_droppedSwordId = 0;
    m_animatorClass->Param->NomalDropSwordId = 0;
}

void QuestResultBase::onPressActivateMagatsu()
{
    RemoveClickEvent();
    AdvMask->SetActive(true);
    DisabledMVPMark();
    m_experienceClass->SetLevelUpParticlesActive(false);
    // Set before Advance, so the graph already sees it when it looks for its next state.
    m_animatorClass->Param->NextFlg = true;
    m_animatorClass->Advance();
}

void QuestResultBase::ShowMagatsuNotice()
{
    AdvMask->SetActive(false);
    DisabledMVPMark();
    m_magatsuNotice = &MorvekSceneManager::Instance()->GetPreFadeContents(*m_magatsuNoticePrefab);
    // Only the children are switched off; the object itself stays active behind the notice.
    for (GameObject* const part : GetGameObject().Children())
        part->SetActive(false);
}

}
