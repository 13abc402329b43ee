/*
 * Fills a row of points one by one as they fly in, and counts those beyond the full row on a
 * separate icon. GetCurrentPointRT hands out a target for each flight, and SetGaugePointSetEffect
 * fills a point when one lands; each keeps its own counter, so several may be in the air at once.
 * SetGaugeMaxEffect then celebrates the full row. Initialize must come first, as it sets the
 * counters and the limit they share.
 */
#include "Scripts/Events/Rentaisen/Map/RentaisenBonusStageGauge.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Engine/UI/Text.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/Battle/Driver/SpeedStream.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

namespace Morvek {

VIEW(RentaisenBonusStageGauge, m_contentsRT, m_pointStructList, m_pointMaxTelopCG, m_mainCG, m_pointMaxMaskImage,
     m_gaugeContentsRT, m_overIconRT, m_overIconText, m_pointGetSetSE, m_overPosOnGauge, m_gaugeFadeTime,
     m_gaugeFadeStartPos, m_pointMaskFadeinTime, m_pointMaskScale, m_getOverPointWaitTimeIfNoSe,
     m_changePointSpriteTime, m_pointMaxMaskScale, m_pointMaxMaskFadeinTime, m_pointMaxTelopFadeinTime,
     m_afterPointMaxTelopWaitTime)

namespace {

// A light over a picture that grows as it fades.
void appendBurst(Sequence& ioSequence, Image& inLight, float inScale, float inSeconds)
{
    Transform& transform = inLight.GetTransform();
    // Reset when the sequence is built, not when it plays, because an earlier burst leaves the
    // light clear and enlarged. With scale 1.8 it then grows from 1 to 1.8 while its alpha falls
    // from 1 to 0.
    inLight.SetAlpha(1);
    transform.SetLocalScale(Vec3::ONE);
    ioSequence.Append(Tweens::Fade(inLight, 0, inSeconds)->SetEase(Ease::OutCubic))
        ->Join(Tweens::Scale(transform, Vec3::ONE * inScale, inSeconds)->SetEase(Ease::OutCubic));
}

}

void RentaisenBonusStageGauge::Initialize(const RentaisenBonusStageGaugeArgument& inArgument)
{
    // The counters index the list up to MaxGauge, so a limit of 10 with 8 points in the view is
    // refused here.
    if (inArgument.MaxGauge > int(m_pointStructList.size()))
        throw std::invalid_argument("The gauge has fewer points than fill it");
    m_maxGauge = inArgument.MaxGauge;
    // What exceeds the limit is split off first. With a limit of 10, 13 gives 3 over and 10
    // filled, and 4 gives 0 over and 4 filled. A negative value gives 0 for both, and the contents
    // are switched off below.
    m_currentOverPoint = std::max(0, inArgument.InitGauge - m_maxGauge);
    m_currentPoint = m_currentGaugePoint = std::max(0, inArgument.InitGauge - m_currentOverPoint);
    // A gauge that begins full counts as celebrated, so SetGaugeMaxEffect does nothing later.
    const bool isFull = m_isFinishMaxEffect = m_currentPoint >= m_maxGauge;

    for (int index = 0; const PointStruct& point : m_pointStructList) {
        point.PointParentGo->SetActive(index++ < m_currentPoint);
        point.PointMaskImage->SetAlpha(0);
        if (isFull)
            point.PointImage->SetSprite(point.ColorPointSprite);
    }
    m_pointMaxTelopCG->SetAlpha(inArgument.IsShowMaxTelop && isFull ? 1 : 0);
    m_pointMaxMaskImage->SetAlpha(0);
    RectTransformExtensions::SetAnchorPosX(*m_contentsRT, inArgument.IsShowInit ? 0 : m_gaugeFadeStartPos);
    m_contentsRT->GetGameObject().SetActive(inArgument.InitGauge >= 0);
    if (inArgument.IsPositionCenter && m_currentOverPoint < 1)
        RectTransformExtensions::SetAnchorPosX(*m_gaugeContentsRT, 0);
    if (inArgument.IsOverIconOnGauge)
        m_overIconRT->SetAnchoredPosition(m_overPosOnGauge);
    showOver();
}

void RentaisenBonusStageGauge::showOver()
{
    m_overIconRT->GetGameObject().SetActive(m_currentOverPoint > 0);
    m_overIconText->SetText(std::to_string(m_currentOverPoint));
}

RectTransform& RentaisenBonusStageGauge::GetCurrentPointRT()
{
    // The counter moves with each call, so one call belongs to one flight. With a limit of 10 and
    // 8 given, the next calls return the points at index 8 and 9, then the icon for those beyond.
    if (m_currentPoint >= m_maxGauge)
        return *m_overIconRT;
    return m_pointStructList.at(size_t(m_currentPoint++)).PointParentGo->GetRectTransform();
}

Task<> RentaisenBonusStageGauge::SetGaugePointSetEffect(std::function<void()> inCallback, CancellationToken inToken)
{
    if (m_currentGaugePoint < m_maxGauge) {
        co_await fillNextPoint(inToken);
    } else {
        ++m_currentOverPoint;
        showOver();
        if (m_pointGetSetSE)
            MorvekSoundManager::PlaySe(m_pointGetSetSE);
        co_await Delay(m_pointGetSetSE ? m_pointGetSetSE->Length() : m_getOverPointWaitTimeIfNoSe, inToken);
    }
    if (inCallback)
        inCallback();
}

Task<> RentaisenBonusStageGauge::fillNextPoint(CancellationToken inToken)
{
    // The counter moves before the flash is awaited, so a second landing during the flash takes
    // the next point.
    const PointStruct& point = m_pointStructList.at(size_t(m_currentGaugePoint++));
    point.PointParentGo->SetActive(true);
    if (m_pointGetSetSE)
        MorvekSoundManager::PlaySe(m_pointGetSetSE);
    const Shared<Sequence> flash = Tweens::MakeSequence();
    appendBurst(*flash, *point.PointMaskImage, m_pointMaskScale, m_pointMaskFadeinTime);
    return flash->SetTarget(this)->Wait(std::move(inToken));
}

Task<> RentaisenBonusStageGauge::SetGaugeMaxEffect(CancellationToken inToken)
{
    if (m_isFinishMaxEffect || m_currentPoint < m_maxGauge)
        co_return;
    // The points take their colour one after another: 10 of them at 0.04 seconds take 0.4 before
    // the flash.
    for (const PointStruct& point : m_pointStructList) {
        point.PointImage->SetSprite(point.ColorPointSprite);
        co_await Delay(m_changePointSpriteTime, inToken);
    }
    const Shared<Sequence> flash = SpeedStream::OfPlayerSetting().MakeSequence(*this);
    appendBurst(*flash, *m_pointMaxMaskImage, m_pointMaxMaskScale, m_pointMaxMaskFadeinTime);
    flash->Append(Tweens::Fade(*m_pointMaxTelopCG, 1, m_pointMaxTelopFadeinTime))
        ->AppendInterval(m_afterPointMaxTelopWaitTime);
    co_await flash->Wait(inToken);
    // Set at the end, so a cancelled run can be repeated.
    m_isFinishMaxEffect = true;
}

Task<> RentaisenBonusStageGauge::SetFadeEffect(bool inIsShowGauge, bool inIsBattle, bool inIsSkip,
                                               CancellationToken inToken)
{
    // Initialize may have switched the contents off for a negative gauge; a battle brings them
    // back.
    if (inIsShowGauge && inIsBattle)
        m_contentsRT->GetGameObject().SetActive(true);
    const float x = inIsShowGauge ? 0 : m_gaugeFadeStartPos, alpha = inIsShowGauge ? 1 : 0;
    if (inIsSkip) {
        RectTransformExtensions::SetAnchorPosX(*m_contentsRT, x);
        m_mainCG->SetAlpha(alpha);
        return {};
    }
    // In a battle the player's speed shortens the slide: 0.3 seconds at speed 2 become 0.15.
    const float seconds = m_gaugeFadeTime / (inIsBattle ? SpeedStream::OfPlayerSetting().Value() : 1);
    return Tweens::MakeSequence()
        ->Append(Tweens::MoveAnchoredX(*m_contentsRT, x, seconds))
        ->Join(Tweens::Fade(*m_mainCG, alpha, seconds))
        ->SetTarget(this)
        ->Wait(std::move(inToken));
}

}
