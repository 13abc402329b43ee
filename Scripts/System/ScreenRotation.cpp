/*
 * Turns the game between lying and upright in two ways. The portrait mode rotates and resizes two
 * rectangles of the interface, in the direction given by the side on which the phone was last
 * held. The walk mode changes the orientation of the screen and swaps the canvas's reference size,
 * after first leaving the portrait mode. Both rebuild the layout at once, and the walk mode can be
 * wrapped in camera fades.
 */
#include "Scripts/System/ScreenRotation.h"

#include "Engine/Device/ScreenOrientation.h"
#include "Engine/Graphics/Screen.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Engine/UI/Layout/Layout.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/System/FadeImageEffect.h"
#include "Scripts/System/OuterWallController.h"
#include "Scripts/System/ScreenFade.h"

namespace Morvek {

VIEW(ScreenRotation, m_sceneManagerCanvas, m_mainSystemCanvasRT, m_preFadeContents, m_outerWallController,
     m_fadeImageEffect, m_fade)

void ScreenRotation::update()
{
    const DeviceOrientation held = Phone::Current().orientation;
    // Other positions, such as upright or flat, leave the last landscape side in place.
    if (held == DeviceOrientation::LandscapeLeft || held == DeviceOrientation::LandscapeRight)
        CurrentOrientation = held;
    else if (held == DeviceOrientation::Unknown && DeviceData::IsEditor())
        CurrentOrientation = DeviceOrientation::LandscapeLeft;
}

// A game that starts over lies on its side again.
void ScreenRotation::onDestroy()
{
    if (IsPortraitMode)
        Screen::TurnInterface(0);
}

Vec3 ScreenRotation::GetCurrentRotationDirection() const
{
    return {0, 0, CurrentOrientation == DeviceOrientation::LandscapeLeft ? 1.f : -1.f};
}

void ScreenRotation::ActivatePortraitMode(bool inActivatePortrait)
{
    IsPortraitMode = inActivatePortrait;
    RotatePortraitAndLandscape(inActivatePortrait, inActivatePortrait ? 90 : 0);
}

void ScreenRotation::RotatePortraitAndLandscape(bool inIsUpright, float inDegrees)
{
    const Vec2 size = m_sceneManagerCanvas->Size();
    // The direction is read at this moment: 90 degrees become -90 while the phone is held on its
    // right side.
    const float angle = inDegrees * GetCurrentRotationDirection().z;
    for (RectTransform* rect : {m_preFadeContents.Get(), m_mainSystemCanvasRT.Get()}) {
        // Turned by a quarter, the rectangle needs its sides swapped to fill the same canvas: 1920
        // x 1080 becomes 1080 x 1920.
        rect->SetSize(inIsUpright ? Vec2 {size.y, size.x} : size);
        rect->SetLocalAngles({0, 0, angle});
    }
    // The wall stands on the turned canvas, and stays as it was on the screen.
    m_outerWallController->GetTransform().SetLocalAngles({0, 0, -angle});
    // Counted in quarter turns: -90 degrees give -1.
    Screen::TurnInterface(int(std::round(angle / 90)));
    forceUpdate();
}

void ScreenRotation::forceUpdate() { Layout::RebuildNow(m_sceneManagerCanvas->GetGameObject()); }

Task<> ScreenRotation::ActivateWalkPortraitMode(bool inActivate)
{
    // The reference size below is swapped, not set, so a second pass for the same mode would turn
    // it back. As the flag changes before the wait, a repeated call during that second returns
    // here too.
    if (inActivate == IsWalkMode)
        co_return;
    IsWalkMode = inActivate;
    if (IsPortraitMode)
        ActivatePortraitMode(false);
    ScreenOrientation::Set(inActivate ? Side::Portrait : Side::LandscapeLeft);
    const Vec2 reference = m_sceneManagerCanvas->ReferenceSize();
    m_sceneManagerCanvas->SetReferenceSize({reference.y, reference.x});
    forceUpdate();
    co_await Delay(1, DestroyToken());
    if (!inActivate)
        DeviceData::SetDeviceOrientation();
    // Once more, as the layout above was built before the wait and, on leaving, before the device
    // orientation was set.
    forceUpdate();
    m_fade->Cover();
}

Task<> ScreenRotation::SwitchWalkMode(bool inActivate)
{
    co_await m_fadeImageEffect->FadeOutScreen(PORTRAIT_FADE_TIME, DestroyToken());
    co_await ActivateWalkPortraitMode(inActivate);
    // This lifts the camera fade only; the cover that the step before put on ScreenFade remains.
    co_await m_fadeImageEffect->FadeInScreen(PORTRAIT_FADE_TIME, DestroyToken());
}

Task<> ScreenRotation::LeaveWalkMode()
{
    // Checked before the fade, which would otherwise darken the screen with nothing to leave.
    if (!IsWalkMode)
        co_return;
    co_await m_fadeImageEffect->FadeOutScreen(PORTRAIT_FADE_TIME, DestroyToken());
    co_await ActivateWalkPortraitMode(false);
}

}
