#pragma once

#include "Engine/Core/Math.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Camera;
}

namespace Morvek {

// What a camera that looks down sees of the ground.
namespace ViewTileUtils {
// Corners of its view: upper right, lower right, lower left, upper left.
using Corners = std::array<Vec3, 4>;

// On the plane through the world's origin.
Corners CalcCameraViewToPlaneSize(const Camera& inCamera);
Vec2 RectangleSurroundsTrapezoid(const Corners& inCorners); // width and depth
}

}
