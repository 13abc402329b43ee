/*
 * Plays the screen that presents the grade, as one chain of awaited steps. Initialize stores the
 * arguments, fills in the content, hides it and only then runs startEffects, which goes through
 * story, lines, stamp, sound and story again. The steps read m_gradeArguments and expect the
 * hidden state, so neither can be left out or moved behind them. Cancelling the caller's token or
 * destroying the component stops the chain.
 */
#include "Scripts/Events/Jurakudai/JurakudaiResultGrade.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Events/Research/ResearchFinalResult.h"
#include "Scripts/System/Sound/Core/SimpleAudioComponent.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(JurakudaiResultGrade, m_teropFadeinTime, m_afterTeropWaitTime, m_teropFadeinStartPos, m_titleFadeinTime,
     m_afterTitleWaitTime, m_borderFadeinTime, m_enemyBreakPointFadeinTime, m_afterEnemyBreakPointWaitTime,
     m_enemyBreakCountFadeinTime, m_afterEnemyBreakPointCountWaitTime, m_enemyNameFadeinTime, m_afterEnemyNameWaitTime,
     m_judgeIconFadeinTime, m_afterJudgeIconWaitTime, m_gradeIconFadeinTime, m_gradeMaskIconFadeinTime,
     m_gradeIconLargeScale, m_blackMaskFadeinTime, m_afterBlackMaskWaitTime, m_teropRect, m_title, m_borderTitleImage,
     m_borderMiddleImage, m_enemyBreakPointCanvasGroup, m_enemyBreakCount, m_enemyName, m_judgeText,
     m_gradeIconImageArray, m_blackMaskImage)

Task<> JurakudaiResultGrade::Initialize(Shared<JurakudaiResultGradeArguments> inArguments, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    m_gradeArguments = std::move(inArguments);
    setupTeropContents();
    // Has to come before SetActive, or the finished screen could be seen before the first story.
    hideTeropContents();
    GetGameObject().SetActive(true);
    co_await startEffects(linked.Token());
}

void JurakudaiResultGrade::setupTeropContents()
{
    m_enemyBreakCount->SetText(std::to_string(m_gradeArguments->EnemyBreakPoint));
    // Without a sprite the images keep whatever the view gave them.
    if (m_gradeArguments->GradeIconSprite) {
        for (const Ref<Image>& icon : m_gradeIconImageArray)
            icon->SetSprite(m_gradeArguments->GradeIconSprite);
    }
    m_judgeText->SetText(m_gradeArguments->JudgeText);
}

void JurakudaiResultGrade::hideTeropContents()
{
    // Only x is moved to the start position; y stays as laid out. showLines later brings x back to
    // 0.
    m_teropRect->SetAnchoredPosition({m_teropFadeinStartPos, m_teropRect->AnchoredPosition().y});
    for (const Ref<Text>& text : {m_title, m_enemyBreakCount, m_enemyName, m_judgeText})
        text->SetAlpha(0);
    for (const Ref<Image>& border : {m_borderTitleImage, m_borderMiddleImage, m_blackMaskImage})
        border->SetAlpha(0);
    m_enemyBreakPointCanvasGroup->SetAlpha(0);
    for (const Ref<Image>& icon : m_gradeIconImageArray)
        icon->SetAlpha(0);
}

Task<> JurakudaiResultGrade::startEffects(CancellationToken inToken)
{
    co_await playAdv(BeforeGrade, inToken);
    co_await showLines(inToken);
    co_await pressGrade(inToken);
    if (m_gradeArguments->GradeSE) {
        // The closing story waits for the sound to end. If no sound comes back, the chain goes
        // straight on.
        if (const auto sound = MorvekSoundManager::PlaySe(m_gradeArguments->GradeSE))
            co_await sound->WaitUntilStopped(inToken);
    }
    co_await playAdv(AfterGrade, inToken);
    // The best grade is the number 1, so a grade of 2 or more stops here, and so does the default
    // 0.
    if (m_gradeArguments->GradeId != MAX_GRADE)
        co_return;
    // Nothing fades the mask out again, so the last story starts on black and the screen stays
    // dark after it.
    co_await Tweens::Fade(*m_blackMaskImage, 1, m_blackMaskFadeinTime)->Wait(inToken);
    co_await Delay(m_afterBlackMaskWaitTime, inToken);
    co_await playAdv(BestGrade, inToken);
}

Task<> JurakudaiResultGrade::showLines(CancellationToken inToken)
{
    // Append starts after what came before, Join runs along with the last appended tween. The
    // borders thus appear with the title. With the default times the whole sequence takes 3.3
    // seconds, and the title starts after 0.7.
    return Tweens::MakeSequence()
        ->Append(Tweens::MoveAnchoredX(*m_teropRect, 0, m_teropFadeinTime)->SetEase(Ease::OutQuart))
        ->AppendInterval(m_afterTeropWaitTime)
        ->Append(Tweens::Fade(*m_title, 1, m_titleFadeinTime))
        ->Join(Tweens::Fade(*m_borderTitleImage, 1, m_borderFadeinTime))
        ->Join(Tweens::Fade(*m_borderMiddleImage, 1, m_borderFadeinTime))
        ->AppendInterval(m_afterTitleWaitTime)
        ->Append(Tweens::Fade(*m_enemyBreakPointCanvasGroup, 1, m_enemyBreakPointFadeinTime))
        ->AppendInterval(m_afterEnemyBreakPointWaitTime)
        ->Append(Tweens::Fade(*m_enemyBreakCount, 1, m_enemyBreakCountFadeinTime))
        ->AppendInterval(m_afterEnemyBreakPointCountWaitTime)
        ->Append(Tweens::Fade(*m_enemyName, 1, m_enemyNameFadeinTime))
        ->AppendInterval(m_afterEnemyNameWaitTime)
        ->Append(Tweens::Fade(*m_judgeText, 1, m_judgeIconFadeinTime)->SetEase(Ease::InCirc))
        ->AppendInterval(m_afterJudgeIconWaitTime)
        ->Wait(inToken);
}

Task<> JurakudaiResultGrade::pressGrade(CancellationToken inToken)
{
    // The view must supply at least two images, the grade first and the burst second; at() throws
    // std::out_of_range otherwise.
    Image& grade = *m_gradeIconImageArray.at(0);
    Image& burst = *m_gradeIconImageArray.at(1);
    const Vec3 large {m_gradeIconLargeScale, m_gradeIconLargeScale, 1};
    // The grade starts enlarged, by default 2.4 times, and shrinks to its normal size while it
    // fades in, which makes it look pressed on.
    grade.GetRectTransform().SetLocalScale(large);
    co_await Tweens::MakeSequence()
        ->Append(Tweens::Fade(grade, 1, m_gradeIconFadeinTime)->SetEase(Ease::InQuart))
        ->Join(Tweens::Scale(grade.GetRectTransform(), Vec3::ONE, m_gradeIconFadeinTime)->SetEase(Ease::InQuart))
        ->Wait(inToken);
    // The burst appears at full strength the moment the grade has landed. By default it fades
    // within 0.25 seconds but grows for 0.4, so it is invisible before the growth ends, and the
    // sequence lasts the full 0.4.
    burst.SetAlpha(1);
    co_await Tweens::MakeSequence()
        ->Append(Tweens::Fade(burst, 0, m_gradeIconFadeinTime)->SetEase(Ease::OutQuart))
        ->Join(Tweens::Scale(burst.GetRectTransform(), large, m_gradeMaskIconFadeinTime)->SetEase(Ease::OutQuart))
        ->Wait(inToken);
}

// A step that the server doesn't name ends the music, one without stories lets it go on.
Task<> JurakudaiResultGrade::playAdv(Step inStep, CancellationToken inToken)
{
    const std::vector<int>* const scenes = m_gradeArguments->SceneIdDic.Find(inStep);
    // Find gives null for a missing step, which is not the same as an empty list. Where step 1 is
    // empty, step 2 holds 501 and step 3 is missing, step 1 returns here with the music running,
    // step 2 plays 501 and then stops the music, and step 3 only stops it.
    if (scenes && scenes->empty())
        co_return;
    if (scenes)
        co_await ResearchFinalResult::PlayRecollection(*scenes, inStep != BestGrade, inToken);
    MorvekSoundManager::StopBgm();
}

}
