/*
 * Shows one sword's gains and later, in the same row, its state. SetResultData puts the level and
 * meter back to where they stood before the battle, and UpdateExpCounter then moves them forward
 * step by step. SetExperienceEnd turns the row over: it sets m_isExperienceOver, which
 * showStatusParts reads at each update, and leaves both sets of canvas groups at alpha 0. The
 * status groups then come in through PlayStartStatusAnimation, or at once through SetStartStatus.
 */
#include "Scripts/Scenes/QuestMap/Result/Panels/ResultExperienceItem.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Base/Utility/StringExtensions.h"
#include "Scripts/Battle/Driver/SpeedStream.h"
#include "Scripts/Common/SwordCells/ScrollviewBattleEquipView.h"
#include "Scripts/Common/SwordCells/ScrollviewIconView.h"
#include "Scripts/Common/SwordCells/SwordGauges.h"
#include "Scripts/Common/SwordCells/SwordHelper.h"
#include "Scripts/Player/SwordRecords/SwordBaseData.h"
#include "Scripts/Player/Swords/LevelProgress.h"
#include "Scripts/Widgets/Animation/OneShotAnimator.h"
#include "Scripts/Widgets/CellParts.h"
#include "Scripts/Widgets/Meters/MorvekMeter.h"
#include "Scripts/Widgets/MorvekText.h"

namespace Morvek {

VIEW(ResultExperienceItem, m_swordNameText, m_swordLevelText, m_needExpText, m_skillNameText, m_getExpText,
     m_getExpPlusMarkText, m_levelMeter, m_levelUpGO, m_mvpGO, m_bonusImage, m_currentUsageScoreText,
     m_getUsageScoreText, m_usageScoreEffectAnimator, m_levelCanvasGroup, m_recieveCanvasGroup, m_equipCanvasGroup,
     m_usageScoreCanvasGroup)

namespace ResultTerms = LocalizationKeys::BATTLE::RESULT;

void ResultExperienceItem::Initialize(PartyPlace inParty, int inSlot, const ScrollviewSwordSettings& inSettings,
                                      SwordPartyData& inStore)
{
    AbstractResultBattleItem::Initialize(inParty, inSlot, inSettings, inStore);
    for (const Ref<CanvasGroup>& group : experienceGroups())
        group->SetAlpha(1);
    m_equipCanvasGroup->SetAlpha(0);
    // Stays hidden until SetUsageScore, which is called just for a sword with an artifact.
    CellParts::Show(m_usageScoreCanvasGroup, false);
}

void ResultExperienceItem::UpdateData(Shared<SwordBaseData> inSword, EquipBaseList inEquipList,
                                      ArtifactList inArtifactList)
{
    AbstractResultBattleItem::UpdateData(std::move(inSword), std::move(inEquipList), std::move(inArtifactList));
    showHorseAndArtifact();
    // Also runs when the store is updated, and keeps to the face that the row is showing at that
    // time.
    showStatusParts();
    CellParts::Show(m_levelCanvasGroup, bool(m_swordData));
    CellParts::Show(m_recieveCanvasGroup, bool(m_swordData));
    // A row with a sword ends here, so an update during the count leaves the usage score and the
    // level-up mark alone. Only an empty row clears them.
    if (m_swordData)
        return m_swordNameText->SetText(m_swordData->Name);
    CellParts::Show(m_usageScoreCanvasGroup, false);
    m_levelUpGO->SetActive(false);
}

void ResultExperienceItem::SetResultData(const SwordBaseData& inSword, int inGetExp)
{
    m_levelUpGO->SetActive(false);
    SetBonusData(nullptr);
    // NO_GAIN is -1 and must not shift the experience, so it becomes 0 here. The texts below still
    // test inGetExp itself: -1 hides them, 0 shows a 0 in the plain colour and 200 shows in the
    // positive one.
    const int gain = std::max(inGetExp, 0);
    // The sword's experience already includes the gain, so taking it off gives the start of the
    // count: 1,500 with a gain of 200 starts from 1,300.
    const LevelProgress before = LevelProgress::Of(inSword.SwordId, inSword.Exp - gain);
    m_swordLevelText->SetText(std::to_string(before.level));
    // With false, UpdateExpCounter leaves the level text alone, which is why it is set separately
    // above.
    UpdateExpCounter(before, false);

    m_getExpText->SetText(StringExtensions::ToComma(gain));
    for (const Ref<MorvekText>& text : {m_getExpText, m_getExpPlusMarkText}) {
        CellParts::Show(text, inGetExp >= 0);
        text->SetTextColorByEnum(gain > 0 ? MorvekColorTextEnum::Positive : MorvekColorTextEnum::AutoBlack);
    }
    m_skillNameText->SetText(inSword.BattleIsSkillBonusExp ? ResultTerms::SKILL_BONUS_EXP_NAME.Text() : "");
}

void ResultExperienceItem::SetBonusData(Ref<Sprite> inBadge) { CellParts::Paint(m_bonusImage, inBadge); }

void ResultExperienceItem::SetUsageScore(int inCurrentScore, int inGetScore, bool inShouldPlayRename)
{
    m_currentUsageScoreText->SetText(Format(ResultTerms::CURRENT_USAGE_SCORE_FORMAT, inCurrentScore));
    m_getUsageScoreText->SetText(std::to_string(inGetScore));
    CellParts::Show(m_usageScoreCanvasGroup, true);
    m_shouldPlayUsageScoreRenameEffect = inShouldPlayRename;
}

void ResultExperienceItem::SetMvp(bool inIsMvp) { m_mvpGO->SetActive(inIsMvp); }

void ResultExperienceItem::UpdateExpCounter(const LevelProgress& inProgress, bool inIsLevelUp)
{
    m_levelMeter->MeterMainImage().SetFill(inProgress.fill);
    m_needExpText->SetText(StringExtensions::ToComma(inProgress.needed));
    if (!inIsLevelUp)
        return;
    // The mark stays on through later calls without a level-up, until SetResultData or an empty
    // row turns it off.
    m_levelUpGO->SetActive(true);
    m_swordLevelText->SetText(std::to_string(inProgress.level));
}

Task<> ResultExperienceItem::PlayUsageScoreRenameEffect(CancellationToken inToken)
{
    // Stops the effect when the caller cancels or when the row is destroyed. The source is a local
    // of the coroutine, so it lives until the wait is over.
    const CancellationSource linked {inToken, DestroyToken()};
    co_await SwordGauges::PlayEffect(m_usageScoreEffectAnimator, linked.Token());
}

Task<> ResultExperienceItem::PlayEndAnimation(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await fade(experienceGroups(), 0, linked.Token());
    // Sets the final state after the fade, so the animated way ends just as the immediate one
    // does.
    SetExperienceEnd();
}

// Call it after SetExperienceEnd, which switches the status parts on at alpha 0; before that they
// are hidden and a fade would show nothing.
Task<> ResultExperienceItem::PlayStartStatusAnimation(CancellationToken inToken)
{
    return fade(statusGroups(), 1, inToken);
}

void ResultExperienceItem::SetExperienceEnd()
{
    // Must be set before showStatusParts, which would otherwise still hide the parts.
    m_isExperienceOver = true;
    showStatusParts();
    // The status groups go to 0 as well, so that they don't appear before their own fade or
    // SetStartStatus.
    for (const Groups& groups : {experienceGroups(), statusGroups()}) {
        for (const Ref<CanvasGroup>& group : groups)
            group->SetAlpha(0);
    }
}

void ResultExperienceItem::SetStartStatus()
{
    for (const Ref<CanvasGroup>& group : statusGroups())
        group->SetAlpha(1);
}

ResultExperienceItem::Groups ResultExperienceItem::experienceGroups() const
{
    return {m_levelCanvasGroup, m_recieveCanvasGroup, m_usageScoreCanvasGroup};
}

ResultExperienceItem::Groups ResultExperienceItem::statusGroups() const
{
    const ScrollviewIconView& icon = *m_swordHelper->IconView;
    return {icon.StatsCanvasGroup, icon.MeterCanvasGroup, icon.HorseArtifactCanvasGroup, m_equipCanvasGroup};
}

// This is no coroutine: it goes through inGroups before it returns the task, so callers may pass a
// temporary list.
Task<> ResultExperienceItem::fade(const Groups& inGroups, float inAlpha, CancellationToken inToken)
{
    const Shared<Sequence> sequence = SpeedStream::OfPlayerSetting().MakeSequence(*this);
    // Joined tweens run side by side, so the whole fade takes FADE_SECONDS at normal speed,
    // however many groups there are.
    for (const Ref<CanvasGroup>& group : inGroups)
        sequence->Join(Tweens::Fade(*group, inAlpha, FADE_SECONDS));
    return sequence->Wait(inToken);
}

void ResultExperienceItem::showStatusParts()
{
    // Both are needed: an empty row shows no status parts even when the experience is over.
    const bool isShown = m_isExperienceOver && m_swordData;
    ScrollviewIconView& icon = *m_swordHelper->IconView;
    icon.InitializeStats(isShown);
    icon.InitializeMeter(isShown);
    icon.InitializeHorseArtifact(isShown);
    CellParts::Show(m_swordHelper->BattleEquipView, isShown);
}

}
