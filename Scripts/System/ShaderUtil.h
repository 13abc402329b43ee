#pragma once

#include "Engine/Core/Math.h"
#include "Scripts/Base/Engine.h"

namespace Engine {
class Camera;
class Canvas;
class RectTransform;
}

namespace Morvek {

// Where things stand on the screen, as the parameters of shaders want it: in parts of the whole.
class ShaderUtil {
public:
    // The canvas's reference size, made wider or higher until it has the form of the screen. Without a canvas, that
    // of the scene manager.
    static Vec2 CalcScreenReferenceResolution(const Canvas* inCanvas = nullptr);
    // Left, right, top and bottom edge of a rectangle that stands around the middle of such an area.
    static Vec4 CalcRectRatio(const RectTransform& inRect, Vec2 inSize);
    static Vec4 CalcScreenForRectRatio(const RectTransform& inRect, const Canvas* inCanvas = nullptr);
    static Vec2 CalcScreenPositionRatioToTransformPivot(const Camera& inCamera, Vec3 inPosition);
    static Vec2 CalcScreenPositionRatioToTransformPivot(const Camera& inCamera, const RectTransform& inRect);
};

}
