// What the experience panel plays, one step after another.

#include "Engine/UI/CanvasGroup.h"
#include "Scripts/Battle/Driver/SpeedStream.h"
#include "Scripts/Common/Tutorial/Fox/MessageFoxManager.h"
#include "Scripts/Common/Tutorial/GuideUtil.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Popups/StatusUp/StatusUpPopup.h"
#include "Scripts/Records/Rows/GuideNo.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultExperience.h"
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultExperienceItem.h"
#include "Scripts/Scenes/QuestMap/Result/ResultHolder.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

// Only the rename effects and the fox's message can hold this step up: the voice clip and the
// level-up display are started and not waited for. When the guide is about artifact names, the
// effects are awaited before the fox speaks, so that the player has seen what she explains.
Task<> ResultExperience::StartExperienceProcess(CancellationToken inToken)
{
    // Cancels when either the caller gives up or the panel is destroyed, so no awaited step goes
    // on with a panel that is gone.
    const CancellationSource linked {inToken, DestroyToken()};
    if (m_mvpVoiceClip)
        MorvekSoundManager::PlayVoice(m_mvpVoiceClip, {}, true);
    if (m_arguments->Player().is_level_up)
        showLevelUp(m_arguments->Player().level_up_money);

    const Maybe<RGuide>& guide = m_arguments->Guide();
    const bool explainsRenaming = guide && guide->guide_no == GuideNo::ARTIFACT_NAME;
    // Nobody awaits this task and it may outlast the method, so it hangs on the panel's own life
    // and not on the caller's token.
    if (!explainsRenaming)
        playRenameEffects(DestroyToken()).Forget();
    if (!guide || guide->category != GuideCategory::BattleResult)
        co_return;
    if (explainsRenaming)
        co_await playRenameEffects(linked.Token());
    co_await MessageFoxManager::Instance()->PlayMessageFox(MessageFoxData::Create(GuideUtil::GetGuideMessages(guide)),
                                                           linked.Token());
}

Task<> ResultExperience::playRenameEffects(CancellationToken inToken)
{
    std::vector<Task<>> effects;
    for (const Ref<ResultExperienceItem>& row : m_swordItemList) {
        if (row->ShouldPlayUsageScoreRenameEffect())
            effects.push_back(row->PlayUsageScoreRenameEffect(inToken));
    }
    return WhenAll(std::move(effects));
}

Task<> ResultExperience::StartCalculateExperienceProcess(CancellationToken inToken)
{
    // One entry for each row, in the same order. A slot without a sword keeps its default entry,
    // so the later slots don't move up.
    std::vector<ExperienceData> list(m_swordItemList.size());
    for (size_t slot = 0; slot < list.size(); ++slot) {
        // The third value is what Exp holds beyond getSwordExpInt: with an Exp of 150 and 120 from
        // getSwordExpInt, it is 30.
        if (const Shared<SwordBaseData> sword = swordAt(slot))
            list[slot] = {sword->SwordId, getSwordExpInt(*sword), sword->Exp - getSwordExpInt(*sword)};
    }
    return countExperience(std::move(list), std::move(inToken));
}

Task<> ResultExperience::ParameterUpProcess(CancellationToken inToken)
{
    // The rows are shown anew only after this has ended. The closing wait for a tap then keeps the
    // rank-ups from starting until the player has seen the rows.
    co_await StatusUpPopup::ShowGains(m_arguments->Player().parameter_up, inToken);

    for (const Ref<ResultExperienceItem>& row : m_swordItemList)
        row->Show(Shared(row->SwordDataRef()), false);
    setMvpSword(m_parameterUpMvpPicture);
    co_await m_screenButton->WaitForClick(inToken);
}

Task<> ResultExperience::RankUpProcess(CancellationToken inToken)
{
    return playRankUps(m_arguments->Player().evolution, std::move(inToken));
}

// Does the common work for every rank-up first. The large picture changes only if the sword that
// ranked up is the MVP.
void ResultExperience::onRankedUp(const REvolution& inEvolution)
{
    AbstractResultExperience::onRankedUp(inEvolution);
    if (isMvp(inEvolution.serial_id))
        setMvpSword(m_rankUpMvpPicture);
}

// All fades run side by side, and the task ends with the slowest. After SetStatusUI it has nothing
// to do and returns at once.
Task<> ResultExperience::PlayEndExperienceAnimation(bool inHideDorvanInfo, CancellationToken inToken)
{
    if (!m_canPlayChangeStatusEffect)
        return {};
    const auto fadeOut = [](const Ref<CanvasGroup>& group) {
        return Tweens::Fade(*group, 0, ResultExperienceItem::FADE_SECONDS);
    };
    std::vector<Task<>> fades;
    for (const Ref<ResultExperienceItem>& row : m_swordItemList)
        fades.push_back(row->PlayEndAnimation(inToken));
    for (const Ref<CanvasGroup>& group : {m_partyNameCanvasGroup, m_expCanvasGroup, m_titleCanvasGroup})
        fades.push_back(fadeOut(group)->Wait(inToken));
    if (inHideDorvanInfo)
        fades.push_back(fadeOut(m_dorvanCanvasGroup)->Wait(inToken));
    // Of the fades made here, only the MVP's is driven by the player's speed setting, so it can
    // end at another time than the rest.
    fades.push_back(SpeedStream::OfPlayerSetting().Drive(fadeOut(m_mvpCanvasGroup))->Wait(inToken));
    return WhenAll(std::move(fades));
}

Task<> ResultExperience::PlayStartStatusAnimation(CancellationToken inToken)
{
    if (!m_canPlayChangeStatusEffect)
        return {};
    std::vector<Task<>> fades;
    for (const Ref<ResultExperienceItem>& row : m_swordItemList)
        fades.push_back(row->PlayStartStatusAnimation(inToken));
    return WhenAll(std::move(fades));
}

// Sets at once the state that the two animations above would reach over time, for when the screen
// is still covered.
void ResultExperience::SetStatusUI(bool inHideDorvanInfo)
{
    for (const Ref<ResultExperienceItem>& row : m_swordItemList) {
        row->SetExperienceEnd();
        row->SetStartStatus();
    }
    for (const Ref<CanvasGroup>& group :
         {m_partyNameCanvasGroup, m_expCanvasGroup, m_titleCanvasGroup, m_mvpCanvasGroup})
        group->SetAlpha(0);
    // Written in both cases, so the group is also brought back to full alpha when it is to stay.
    m_dorvanCanvasGroup->SetAlpha(inHideDorvanInfo ? 0 : 1);
    // Turns both animations into no-ops from here on; otherwise they would play again over the
    // state just set.
    m_canPlayChangeStatusEffect = false;
}

}
