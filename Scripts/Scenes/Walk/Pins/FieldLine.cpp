/*
 * Draws a line of light from one pin to another and fades it out again. Both public line calls go
 * through play, which places a short bar at the start, sounds the effect and then stretches the
 * bar towards the end. The pivot is worked out anew at each width so that the start stays where it
 * is. The line type chooses the sprites, and together with the screen flag the timing.
 */
#include "Scripts/Scenes/Walk/Pins/FieldLine.h"

#include "Engine/Animation/Tween.h"
#include "Engine/Core/Ranges.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/CanvasGroup.h"
#include "Engine/UI/Image.h"
#include "Scripts/Scenes/Walk/Sound/IWalkSoundPlayer.h"

namespace Morvek {

VIEW(FieldLine, m_lineTweenSettingsOnScreen, m_lineTweenSettingsBetweenPins, m_lineTweenSettingsSparrowPin, m_minWidth,
     m_minHeight, m_lineWeightExt, m_offset, m_canvasGroup, m_lineGlareImage, m_lineBodyImage, m_lineSpriteArray)

namespace {
constexpr float CAP = 16; // of the bar lies behind its start
constexpr float FADE_OUT_TIME = 1.2f;
}

void FieldLine::awake() { m_baseSize = {m_minWidth, thickness()}; }

void FieldLine::SetLineWeightExt(float inWeight)
{
    m_lineWeightExt = inWeight;
    // Taken up by the next line only, since place and play read the base size. A negative weight
    // changes nothing: a height of 32 with -8 stays 32, with 8 it becomes 40.
    m_baseSize.y = thickness();
}

void FieldLine::setPivot()
{
    RectTransform& rect = GetRectTransform();
    // Keeps the pivot CAP units from the right edge, so that growth goes to the left: 0.5 at a
    // width of 32, about 0.88 at 132. The width must not be 0.
    rect.SetPivot({1 - CAP / rect.Size().x, rect.Pivot().y});
}

Task<> FieldLine::PlayLineAnim(Vec2 inStart, Vec2 inEnd, bool inIsOutsideScreen, IWalkSoundPlayer& inSoundPlayer,
                               CancellationToken inToken)
{
    return play(LineType::Normal, inStart, inEnd, inIsOutsideScreen, inSoundPlayer, std::move(inToken));
}

Task<> FieldLine::PlaySparrowLineAnim(Vec2 inStart, Vec2 inEnd, bool inIsOutsideScreen, IWalkSoundPlayer& inSoundPlayer,
                                      CancellationToken inToken)
{
    return play(LineType::Sparrow, inStart, inEnd, inIsOutsideScreen, inSoundPlayer, std::move(inToken));
}

void FieldLine::place(LineType inType, Vec2 inStart, Vec2 inEnd)
{
    // A type without an entry gets empty sprites.
    const auto sprites = Find(m_lineSpriteArray, inType, &LineSprite::m_type);
    const LineSprite look = sprites ? *sprites : LineSprite();
    m_lineGlareImage->SetSprite(look.m_glareImage);
    m_lineBodyImage->SetSprite(look.m_bodyImage);

    // Undoes an earlier FadeOut, so the same line can be played again.
    m_canvasGroup->SetAlpha(1);

    const Vec2 way = inEnd - inStart;
    RectTransform& rect = GetRectTransform();
    rect.SetSize(m_baseSize);
    GetGameObject().SetSiblingIndex(0);
    rect.SetAnchoredPosition(inStart + m_offset);
    // Needs the size set above, because the pivot is a share of the width.
    setPivot();
    // An end straight to the right needs half a turn, as the bar grows to its own left. Equal ends
    // have no direction and get 0.
    rect.SetLocalAngles({0, 0, way == Vec2() ? 0 : (-way).Degrees()});
}

const FieldLine::LineTweenSettings& FieldLine::settingsOf(LineType inType, bool inIsOutsideScreen) const
{
    if (inType == LineType::Sparrow)
        return m_lineTweenSettingsSparrowPin;
    return inIsOutsideScreen ? m_lineTweenSettingsOnScreen : m_lineTweenSettingsBetweenPins;
}

Task<> FieldLine::play(LineType inType, Vec2 inStart, Vec2 inEnd, bool inIsOutsideScreen,
                       IWalkSoundPlayer& inSoundPlayer, CancellationToken inToken)
{
    place(inType, inStart, inEnd);
    inSoundPlayer.PlaySE(WalkSeType::PinLightLine);
    // For pins 100 apart and a base width of 32 the bar becomes 132 wide: 16 behind the start and
    // 116 ahead, so it reaches 16 past the end.
    return stretch({(inEnd - inStart).Length() + m_baseSize.x, m_baseSize.y}, settingsOf(inType, inIsOutsideScreen),
                   std::move(inToken));
}

Task<> FieldLine::stretch(Vec2 inSize, LineTweenSettings inSettings, CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    const Shared<Tween> stretch = Tweens::Resize(GetRectTransform(), inSize, inSettings.m_lineStretchTime);
    stretch->SetEase(inSettings.m_lineStretchEase)->OnUpdate([this] { setPivot(); });
    // Runs beside the resize and moves its time scale from 1 to the target; the task waits for
    // this tween, not for the resize.
    const Shared<Tween> pace =
        Tweens::To<float>([] { return 1.f; }, [stretch](float scale) { stretch->SetTimeScale(scale); },
                          inSettings.m_targetTimeScale, inSettings.m_lineStretchTime);
    pace->SetEase(inSettings.m_timeScaleEase)->SetTarget(Ref<Object>(this));
    co_await pace->Wait(linked.Token(), TweenCancel::Complete);
}

Task<> FieldLine::FadeOut(CancellationToken inToken)
{
    const CancellationSource linked {inToken, DestroyToken()};
    co_await Tweens::Fade(*m_canvasGroup, 0, FADE_OUT_TIME)->Wait(linked.Token());
}

}
