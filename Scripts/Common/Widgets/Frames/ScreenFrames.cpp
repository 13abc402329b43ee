/*
 * Fits rectangles to the screen, switches an object by language and fades a black image. The
 * safe-area component checks on each update, but refits only when the safe area or the canvas
 * scale has changed. The stretch and the language switch act in awake. The fades are routines that
 * advance by the time of each frame.
 */
#include "Scripts/Common/Widgets/Frames/ScreenFrames.h"

#include "Engine/Core/Time.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Image.h"
#include "Scripts/Common/Device/DeviceData.h"
#include "Scripts/Common/Localization/Localization.h"
#include "Scripts/Common/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(MorvekSafeAreaUpdate, m_isUiRotatable, m_isAdjustFixedSize, m_isUseManualFixedSize, m_manualFixedSize)
VIEW(MorvekBackgroundStretch)
VIEW(MorvekAwakeObject, m_languageToActivate)
VIEW(FadeScript)

void MorvekSafeAreaUpdate::check()
{
    const Ref<MorvekSceneManager> sceneManager = MorvekSceneManager::Instance();
    // Nothing is remembered on this path, so the next update tries again.
    if (!sceneManager)
        return;
    const Rect safeArea = Screen::SafeArea();
    const float scaleFactor = sceneManager->Canvas().ScaleFactor();
    // The remembered scale starts at 0, so the first check with a positive scale always fits.
    if (safeArea != m_previousSafeArea
        || std::abs(scaleFactor - m_previousCanvasScaleFactor) > std::numeric_limits<float>::denorm_min())
        fit(scaleFactor);
    m_previousSafeArea = safeArea;
    m_previousCanvasScaleFactor = scaleFactor;
}

void MorvekSafeAreaUpdate::fit(float inScaleFactor)
{
    Vec2 size = Screen::Size() / inScaleFactor;
    const Rect pixels = Screen::SafeArea();
    Rect safe {pixels.x / inScaleFactor, pixels.y / inScaleFactor, pixels.width / inScaleFactor,
               pixels.height / inScaleFactor};
    Rect fixed {0, 0, size.x, size.y};
    if (m_isAdjustFixedSize) {
        const Vec2 wanted = m_isUseManualFixedSize ? m_manualFixedSize : DeviceData::GetBackgroundImageSize();
        // Centred: 800 x 450 in 1000 x 500 starts at (100, 25). An area larger than the screen
        // starts below 0, and the max and min further down cut it to the safe area.
        fixed = {(size.x - wanted.x) / 2, (size.y - wanted.y) / 2, wanted.x, wanted.y};
    }
    // An interface that turns with the device has its own left and right.
    const float direction = m_isUiRotatable ? MorvekSceneManager::Instance()->GetCurrentRotationDirection().z : 0;
    if (direction != 0) {
        // With size 1000 x 500 and safe {50, 0, 950, 500}, a positive direction gives {0, 0, 500,
        // 950} and a negative one {0, 50, 500, 950}. The fixed area is centred, so swapping its
        // axes serves both.
        safe = direction > 0 ? Rect {safe.y, size.x - safe.Max().x, safe.height, safe.width}
                             : Rect {size.y - safe.Max().y, safe.x, safe.height, safe.width};
        fixed = {fixed.y, fixed.x, fixed.height, fixed.width};
        std::swap(size.x, size.y);
    }
    const Vec2 lower {std::max(safe.x, fixed.x), std::max(safe.y, fixed.y)};
    const Vec2 upper {std::min(safe.Max().x, fixed.Max().x), std::min(safe.Max().y, fixed.Max().y)};
    // The upper offset counts from the parent's far corner: 950 of 1000 gives -50.
    GetTransform().AsRect()->SetOffsets(lower, upper - size);
}

void MorvekBackgroundStretch::awake()
{
    RectTransform& rect = *GetTransform().AsRect();
    // With both anchors in the centre the size doesn't depend on the parent's.
    rect.SetAnchors(Vec2::HALF, Vec2::HALF);
    rect.SetPivot(Vec2::HALF);
    if (const Ref<MorvekSceneManager> sceneManager = MorvekSceneManager::Instance())
        rect.SetSize(sceneManager->CanvasSize());
}

void MorvekAwakeObject::awake()
{
    // LANG_ENUM_NAMES must keep the order of LangEnum, as the enumerator is its index.
    GetGameObject().SetActive(Localization::CurrentLanguageCode() == LANG_ENUM_NAMES[size_t(m_languageToActivate)]);
}

Routine FadeScript::FadeIn()
{
    // Needed because FadeOut ends by switching the object off.
    GetGameObject().SetActive(true);
    co_yield Routine::Inner(fadeIn());
}

Routine FadeScript::FadeOut() { co_yield Routine::Inner(fadeOut()); }

Routine FadeScript::fadeIn()
{
    for (float alpha = 0; alpha < MAX_ALPHA;) {
        alpha += Time::Delta();
        SetValue(alpha);
        co_yield Routine::Frame();
    }
    // The last step can overshoot, as in 0.98 + 0.03 = 1.01; this settles it at 1.
    SetValue(MAX_ALPHA);
}

Routine FadeScript::fadeOut()
{
    float alpha = MAX_ALPHA;
    do {
        alpha -= Time::Delta();
        SetValue(alpha);
        co_yield Routine::Frame();
    } while (alpha > 0);
    SetValue(0);
    GetGameObject().SetActive(false);
}

void FadeScript::SetValue(float inAlpha) { GetComponent<Image>()->SetColor({0, 0, 0, inAlpha}); }

}
