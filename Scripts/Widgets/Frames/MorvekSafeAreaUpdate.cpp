/*
 * Compares the safe area, the canvas scale and the rectangle's rotation with those last fitted,
 * and sets new offsets when one of them differs. The fitting works in canvas units, which are
 * pixels divided by the scale.
 */
#include "Scripts/Widgets/Frames/MorvekSafeAreaUpdate.h"

#include "Engine/Graphics/Screen.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Canvas.h"
#include "Scripts/Base/Device/DeviceData.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

VIEW(MorvekSafeAreaUpdate, m_isAdjustFixedSize, m_isUseManualFixedSize, m_manualFixedSize)

void MorvekSafeAreaUpdate::check()
{
    const Ref<MorvekSceneManager> sceneManager = MorvekSceneManager::Instance();
    // Nothing is remembered here, so a later update tries again.
    if (!sceneManager)
        return;
    const State state {Screen::SafeArea(), sceneManager->Canvas().ScaleFactor(), quarterTurns()};
    if (std::exchange(m_fitted, state) != state)
        fit(state);
}

// What stands upright on the lying screen has its own left and right.
int MorvekSafeAreaUpdate::quarterTurns() const
{
    const Transform& transform = GetTransform();
    const Vec2 right = (transform.PointToWorld({1, 0, 0}) - transform.PointToWorld({0, 0, 0})).XY();
    // A mostly horizontal right side counts as unturned, even upside down.
    return std::abs(right.y) <= std::abs(right.x) ? 0 : right.y > 0 ? 1 : -1;
}

void MorvekSafeAreaUpdate::fit(const State& inState)
{
    const auto& [pixels, scale, quarterTurns] = inState;
    Vec2 size = Screen::Size() / scale;
    Rect safe {pixels.x / scale, pixels.y / scale, pixels.width / scale, pixels.height / scale};
    Rect fixed {0, 0, size.x, size.y};
    if (m_isAdjustFixedSize) {
        const Vec2 wanted = m_isUseManualFixedSize ? m_manualFixedSize : DeviceData::GetBackgroundImageSize();
        fixed = {(size.x - wanted.x) / 2, (size.y - wanted.y) / 2, wanted.x, wanted.y};
    }
    if (quarterTurns != 0) {
        // On a 800 by 400 screen with safe x from 40 to 780, one turn counter-clockwise gives a
        // lower edge of 800 - 780 = 20.
        safe = quarterTurns > 0 ? Rect {safe.y, size.x - safe.Max().x, safe.height, safe.width}
                                : Rect {size.y - safe.Max().y, safe.x, safe.height, safe.width};
        // The area is centred, so swapping its axes serves both directions.
        fixed = {fixed.y, fixed.x, fixed.height, fixed.width};
        std::swap(size.x, size.y);
    }
    const Vec2 lower {std::max(safe.x, fixed.x), std::max(safe.y, fixed.y)};
    const Vec2 upper {std::min(safe.Max().x, fixed.Max().x), std::min(safe.Max().y, fixed.Max().y)};
    // The second offset counts from the parent's upper corner, hence the subtraction.
    GetRectTransform().SetOffsets(lower, upper - size);
}

}
