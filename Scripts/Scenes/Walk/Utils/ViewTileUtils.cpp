#include "Scripts/Scenes/Walk/Utils/ViewTileUtils.h"

#include "Engine/UI/Camera.h"

namespace Morvek {

ViewTileUtils::Corners ViewTileUtils::CalcCameraViewToPlaneSize(const Camera& inCamera)
{
    constexpr Vec2 VIEWPORT_CORNERS[] {{1, 1}, {1, 0}, {0, 0}, {0, 1}};
    Corners corners;
    std::ranges::transform(VIEWPORT_CORNERS, corners.begin(), [&](Vec2 corner) {
        const Vec3 start = inCamera.ViewportToWorld(corner, 1);
        const Vec3 step = inCamera.ViewportToWorld(corner, 2) - start;
        return start + step * (-start.y / step.y);
    });
    return corners;
}

Vec2 ViewTileUtils::RectangleSurroundsTrapezoid(const Corners& inCorners)
{
    const auto& [upperRight, lowerRight, lowerLeft, upperLeft] = inCorners;
    return {std::max(std::abs(upperLeft.x - upperRight.x), std::abs(lowerLeft.x - lowerRight.x)),
            std::max(std::abs(upperLeft.z - lowerLeft.z), std::abs(upperRight.z - lowerRight.z))};
}

}
