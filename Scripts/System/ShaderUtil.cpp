/*
 * Converts positions and rectangles into fractions of the screen or of a given area. Rectangles
 * are measured against the canvas's reference size after it is fitted to the screen's proportions,
 * world positions against the screen's pixels.
 */
#include "Scripts/System/ShaderUtil.h"

#include "Engine/Graphics/Screen.h"
#include "Engine/Scenes/Transform.h"
#include "Engine/UI/Camera.h"
#include "Engine/UI/Canvas.h"
#include "Scripts/System/MorvekSceneManager.h"

namespace Morvek {

Vec2 ShaderUtil::CalcScreenReferenceResolution(const Canvas* inCanvas)
{
    const Vec2 reference = (inCanvas ? *inCanvas : MorvekSceneManager::Instance()->Canvas()).ReferenceSize();
    const Vec2 screen = Screen::Size();
    // For a reference of 1920 x 1080, a screen of 2400 x 1080 gives 2400 x 1080, and one of 2048 x
    // 1536 gives 1920 x 1440. Neither side falls below the reference.
    if (screen.x / reference.x > screen.y / reference.y)
        return {reference.y * screen.x / screen.y, reference.y};
    return {reference.x, reference.x * screen.y / screen.x};
}

Vec4 ShaderUtil::CalcRectRatio(const RectTransform& inRect, Vec2 inSize)
{
    // Takes the anchored position as the rectangle's centre, measured from the middle of the area.
    // In an area of 1000 x 500, a centred 200 x 100 rectangle gives 0.4, 0.6, 0.6, 0.4.
    const Vec2 centre = inSize / 2 + inRect.AnchoredPosition();
    const Vec2 half = inRect.Size() / 2;
    const Vec2 lower = (centre - half) / inSize;
    const Vec2 upper = (centre + half) / inSize;
    return {lower.x, upper.x, upper.y, lower.y};
}

Vec4 ShaderUtil::CalcScreenForRectRatio(const RectTransform& inRect, const Canvas* inCanvas)
{
    return CalcRectRatio(inRect, CalcScreenReferenceResolution(inCanvas));
}

Vec2 ShaderUtil::CalcScreenPositionRatioToTransformPivot(const Camera& inCamera, Vec3 inPosition)
{
    return inCamera.WorldToScreen(inPosition).XY() / Screen::Size();
}

Vec2 ShaderUtil::CalcScreenPositionRatioToTransformPivot(const Camera& inCamera, const RectTransform& inRect)
{
    return CalcScreenPositionRatioToTransformPivot(inCamera, inRect.Position());
}

}
