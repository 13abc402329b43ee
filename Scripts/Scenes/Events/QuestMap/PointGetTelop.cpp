/*
 * Plays the banner of won points as a chain of tween sequences. Initialize sets the icon and names
 * and hides the banner, and has to come before PlayPoints, which slides it in, reveals the
 * contents behind a white flash and runs playBonus for each bonus that is at least 1. Unless it is
 * to be left standing, it then fades out and reset puts it back at its start, ready for another
 * play.
 */
#include "Scripts/Scenes/Events/QuestMap/PointGetTelop.h"

#include "Engine/Animation/Tween.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Localization/LocalizationKeys.h"
#include "Scripts/Battle/Driver/SpeedStream.h"

namespace Morvek {

VIEW(PointGetTelop, m_telopFadeinTime, m_afterTelopWaitTime, m_contentsWaitTime, m_whiteMaskFadeinTime,
     m_whiteMaskWaitTime, m_whiteMaskFadeoutTime, m_bonusFadeinTime, m_bonusPointWaitTime, m_bonusPointTime,
     m_bonusWaitTime, m_bonusFadePosY, m_telopCG, m_contentsCG, m_bonusCG, m_whiteMaskImage, m_pointIconImage,
     m_pointGetText, m_pointNameText, m_pointAmountText, m_basePointText, m_bonusPointText, m_bonusNameText)

namespace {

Shared<Tween> count(Ref<Text> inText, int inFrom, int inTo, float inSeconds)
{
    // The getter gives the fixed start and not the shown text, so the count doesn't depend on what
    // the label says. Whole numbers are written at each step.
    return Tweens::To<int>([inFrom] { return inFrom; }, [inText](int value) { inText->SetText(std::to_string(value)); },
                           inTo, inSeconds);
}

}

void PointGetTelop::Initialize(Arguments inArguments)
{
    m_arguments = std::move(inArguments);
    m_pointIconImage->SetSprite(m_arguments.PointIconSprite);
    m_pointNameText->SetText(Format(LocalizationKeys::EVENT::RENTAISEN::POINTGET_POINTNAME, m_arguments.PointName));
    m_pointAmountText->SetText(m_arguments.PointUnit);
    reset();
}

void PointGetTelop::reset()
{
    // Anchors from 1 to 2 across place the banner one parent's width to the right, outside its
    // frame. PlayPoints brings them to 0 and 1, which fills the parent.
    m_telopCG->GetRectTransform().SetAnchors({1, 0}, {2, 1});
    for (const Ref<CanvasGroup>& group : {m_telopCG, m_contentsCG, m_bonusCG})
        group->SetAlpha(0);
    GetGameObject().SetActive(false);
}

Task<> PointGetTelop::PlayPoints(std::string inMessage, int inBasePoint, int inBonus1, int inBonus2,
                                 CancellationToken inToken)
{
    // Either the caller or the destruction of this component ends the play, so no tween is awaited
    // on a banner that is gone.
    const CancellationSource linked {inToken, DestroyToken()};
    const SpeedStream speed = SpeedStream::OfPlayerSetting();
    m_pointGetText->SetText(inMessage);
    m_basePointText->SetText(std::to_string(inBasePoint));
    // Has to precede the sequences, since reset left the object inactive.
    GetGameObject().SetActive(true);

    RectTransform& telop = m_telopCG->GetRectTransform();
    // The two anchor moves and the fade run together. The contents become visible in the callback,
    // while the white mask is at full strength, so they don't pop in but emerge as it fades.
    co_await speed.MakeSequence(*this)
        ->Append(Tweens::MoveAnchorMin(telop, {0, 0}, m_telopFadeinTime)->SetEase(Ease::OutCubic))
        ->Join(Tweens::MoveAnchorMax(telop, {1, 1}, m_telopFadeinTime)->SetEase(Ease::OutCubic))
        ->Join(Tweens::Fade(*m_telopCG, 1, m_telopFadeinTime)->SetEase(Ease::OutCubic))
        ->AppendInterval(m_afterTelopWaitTime)
        ->Append(Tweens::Fade(*m_whiteMaskImage, 1, m_whiteMaskFadeinTime)->SetEase(Ease::OutCubic))
        ->AppendInterval(m_whiteMaskWaitTime)
        ->AppendCallback([contents = m_contentsCG] { contents->SetAlpha(1); })
        ->Append(Tweens::Fade(*m_whiteMaskImage, 0, m_whiteMaskFadeoutTime)->SetEase(Ease::InCubic))
        ->Wait(linked.Token());
    if (inBonus1 >= 1)
        co_await playBonus(inBonus1, inBasePoint, m_arguments.BonusName1, linked.Token());
    // Starts from the sum the first bonus reached. With 100 points and bonuses of 20 and 30, the
    // label counts from 100 to 120, then from 120 to 150.
    if (inBonus2 >= 1)
        co_await playBonus(inBonus2, inBasePoint + inBonus1, m_arguments.BonusName2, linked.Token());
    co_await speed.MakeSequence(*this)->AppendInterval(m_contentsWaitTime)->Wait(linked.Token());
    if (m_arguments.IsLeftStanding)
        co_return;
    co_await speed.MakeSequence(*this)->Append(Tweens::Fade(*m_telopCG, 0, m_telopFadeinTime))->Wait(linked.Token());
    reset();
}

Task<> PointGetTelop::playBonus(int inPoints, int inBasePoint, std::string inName, CancellationToken inToken)
{
    RectTransform& line = m_bonusCG->GetRectTransform();
    // Below its resting place, and set anew each time, because the previous bonus left the line
    // above it.
    line.SetAnchoredPosition({0, -m_bonusFadePosY});
    m_bonusPointText->SetText(std::to_string(inPoints));
    m_bonusNameText->SetText(inName);
    // Insert takes a time from the start of the sequence, not from the last step. With the default
    // values the line is in at 0.2, the count runs from 0.6 to 1.0, and the line leaves from 1.1
    // to 1.3. Longer waits or counts need a later m_bonusWaitTime, or the line fades while still
    // counting.
    return SpeedStream::OfPlayerSetting()
        .MakeSequence(*this)
        ->Append(Tweens::MoveAnchoredY(line, 0, m_bonusFadeinTime)->SetEase(Ease::OutCubic))
        ->Join(Tweens::Fade(*m_bonusCG, 1, m_bonusFadeinTime)->SetEase(Ease::OutCubic))
        ->AppendInterval(m_bonusPointWaitTime)
        ->Append(count(m_basePointText, inBasePoint, inBasePoint + inPoints, m_bonusPointTime))
        ->Join(count(m_bonusPointText, inPoints, 0, m_bonusPointTime))
        ->Insert(m_bonusWaitTime,
                 Tweens::MoveAnchoredY(line, m_bonusFadePosY, m_bonusFadeinTime)->SetEase(Ease::InCubic))
        ->Insert(m_bonusWaitTime, Tweens::Fade(*m_bonusCG, 0, m_bonusFadeinTime)->SetEase(Ease::InCubic))
        ->Wait(inToken);
}

}
