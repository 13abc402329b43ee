/*
 * Animates the spent instruments: they appear in turn along an arc, spiral into the middle under a
 * growing light, and give way to a score. Initialize has to run before PlayAnimation, because it
 * fills the list of used instruments that the later steps walk through. PlayAnimation awaits the
 * steps in order, but the light runs unawaited beside the spiral. The swap from instruments to
 * score happens between a fade out and a fade in of the screen.
 */
#include "Scripts/Story/Effects/BgmExchangeScript.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Audio/AudioClip.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Base/Utility/TransformExtensions.h"
#include "Scripts/System/MorvekSceneManager.h"
#include "Scripts/System/Sound/MorvekSoundManager.h"

#include <numbers>

namespace Morvek {

VIEW(BgmExchangeScript, m_smallLightBallImage, m_bigLightBallImage, m_linesLightCanvasGroup, m_stopTinclesGO,
     m_splashTincleGO, m_beltContentCanvasGroup, m_musicalScoreGO, m_showInstrumentSE, m_moveInstrumentSE, m_getScoreSE,
     m_instruments)

namespace {

constexpr float LIFT = 7;

}

void BgmExchangeScript::Initialize(const std::map<int, int>& inUseItemsData)
{
    for (const auto& [itemId, count] : inUseItemsData) {
        if (count < 1)
            continue;
        // An id below the first instrument becomes a huge index in the cast, so at() throws for it
        // just as for one past the end.
        const Ref<Image> image = m_instruments.at(size_t(itemId - FIRST_INSTRUMENT_ID));
        image->GetGameObject().SetActive(true);
        // Entries are appended in the order of the map, so lower ids stand further left, and a
        // second call would add to the first.
        m_usedInstruments.push_back({image, Ref(image->GetGameObject().Find("WhiteImage"))->GetComponent<Image>()});
    }
    updateInstrumentSpiralPosition(1);
}

void BgmExchangeScript::updateInstrumentSpiralPosition(float inDecrease)
{
    constexpr float PI = std::numbers::pi_v<float>;
    const auto count = float(m_usedInstruments.size());
    // The arc widens by 10 for each instrument: three of them give a radius of 390 by 220.
    const Vec2 radius = Vec2 {(count - 2) * 10 + 380, 220} * inDecrease;
    float number = 0;
    for (const InstrumentObject& instrument : m_usedInstruments) {
        // With three instruments at 1, the first has the angle -135 degrees and lands near (-276,
        // -156), the second at (0, -220), the third near (276, -156). Towards 0 all angles run to
        // 90 degrees while the radius shrinks, which makes the spiral; the second turns through
        // 270 degrees.
        const float angle = PI / 2 - (++number / (count + 1) + 1) * PI * inDecrease;
        TransformExtensions::SetLocalPosXY(instrument.MainImage->GetTransform(), radius.x * std::sin(angle),
                                           radius.y * std::cos(angle));
    }
}

Task<> BgmExchangeScript::PlayAnimation(CancellationToken inToken)
{
    co_await Delay(0.4, inToken);
    co_await showInstrument(inToken);
    co_await Delay(1, inToken);
    // Not awaited: the light's 0.2 + 0.3 + 0.9 seconds match the 1.4 seconds of the spiral that
    // starts right after it.
    showLight();
    co_await moveInstrument(inToken);
    co_await MorvekSceneManager::Instance()->Fade(SceneFadeType::Out, inToken, 0.2f);
    co_await Delay(0.4, inToken);
    showMusicalScore();
    co_await showContentText(inToken);
}

Task<> BgmExchangeScript::showInstrument(CancellationToken inToken)
{
    for (const auto& [image, flash] : m_usedInstruments) {
        // Each instrument takes two loops of this length, so the whole row takes 3 seconds
        // whatever its count: three instruments get 0.5 per loop and 1 second each.
        const float seconds = 1.5f / float(m_usedInstruments.size());
        MorvekSoundManager::PlaySe(m_showInstrumentSE);
        // The delay lets the picture come in just as its white flash reaches the peak and turns
        // back.
        Tweens::Fade(*image, 1, seconds * 0.5f)->SetDelay(seconds);
        Tweens::Fade(*flash, 1, seconds)->SetLoops(2, LoopType::Yoyo);
        co_await Tweens::MoveAnchoredY(image->GetRectTransform(), LIFT, seconds)
            ->SetRelative()
            ->SetLoops(2, LoopType::Yoyo)
            ->Wait(inToken);
    }
}

void BgmExchangeScript::showLight()
{
    m_smallLightBallImage->GetGameObject().SetActive(true);
    m_bigLightBallImage->GetGameObject().SetActive(true);
    m_linesLightCanvasGroup->GetGameObject().SetActive(true);
    Tweens::MakeSequence()
        ->AppendInterval(0.2f)
        ->Append(Tweens::Fade(*m_smallLightBallImage, 1, 0.3f)->SetEase(Ease::InSine))
        ->Join(Tweens::Scale(m_smallLightBallImage->GetTransform(), Vec3::ONE * 0.95f, 0.3f))
        ->Join(Tweens::Fade(*m_bigLightBallImage, 1, 0.3f)->SetEase(Ease::InSine))
        ->Append(Tweens::Scale(m_bigLightBallImage->GetTransform(), Vec3::ONE * 1.2f, 0.9f))
        ->Join(Tweens::Fade(*m_linesLightCanvasGroup, 1, 0.9f)->SetEase(Ease::InSine))
        ->SetTarget(this);
}

Task<> BgmExchangeScript::moveInstrument(CancellationToken inToken)
{
    MorvekSoundManager::PlaySe(m_moveInstrumentSE);
    // White is full after 1 second, before the instruments meet in the middle at 1.4.
    for (const InstrumentObject& instrument : m_usedInstruments)
        Tweens::Fade(*instrument.WhiteImage, 1, 1);
    // The getter gives the fixed start of 1, and each step of the tween lays out the whole arc
    // anew.
    return Tweens::To<float>([] { return 1.f; }, [this](float value) { updateInstrumentSpiralPosition(value); }, 0,
                             1.4f)
        ->SetEase(Ease::InCubic)
        ->SetTarget(this)
        ->Wait(std::move(inToken));
}

void BgmExchangeScript::showMusicalScore()
{
    for (const InstrumentObject& instrument : m_usedInstruments)
        instrument.MainImage->GetGameObject().SetActive(false);
    m_smallLightBallImage->GetGameObject().SetActive(false);
    m_bigLightBallImage->GetGameObject().SetActive(false);
    m_linesLightCanvasGroup->GetGameObject().SetActive(false);
    m_musicalScoreGO->SetActive(true);
    m_stopTinclesGO->SetActive(true);
    MorvekSoundManager::PlaySe(m_getScoreSE);
}

Task<> BgmExchangeScript::showContentText(CancellationToken inToken)
{
    m_beltContentCanvasGroup->GetGameObject().SetActive(true);
    m_splashTincleGO->SetActive(true);
    MorvekSceneManager::Instance()->StartFade(SceneFadeType::In, 0.6f);
    // The score's rise of 0.7 seconds outlasts the belt's 0.3 and sets the length of the first
    // step. With the pause and the fade of the belt the sequence takes 1.4 seconds; the score
    // stays on screen afterwards.
    return Tweens::MakeSequence()
        ->Append(Tweens::MoveAnchoredX(m_beltContentCanvasGroup->GetRectTransform(), 0, 0.3f))
        ->Join(Tweens::Fade(*m_beltContentCanvasGroup, 1, 0.3f))
        ->Join(Tweens::Move(m_musicalScoreGO->GetTransform(), {0, LIFT}, 0.7f)->SetRelative())
        ->AppendInterval(0.4f)
        ->Append(Tweens::Fade(*m_beltContentCanvasGroup, 0, 0.3f))
        ->Wait(std::move(inToken));
}

}
