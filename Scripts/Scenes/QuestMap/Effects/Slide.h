#pragma once

#include "Engine/Animation/Tween.h"
#include "Engine/Scenes/Transform.h"
#include "Scripts/Base/Engine.h"

// For what is as wide as its parent and moves sideways by its anchors: at 0 it is in its place, at 1 and at -1 it has
// just left to the right and to the left.
namespace Morvek::Slide {

inline void Place(RectTransform& ioRect, float inLeft)
{
    ioRect.SetAnchors({inLeft, ioRect.AnchorMin().y}, {inLeft + 1, ioRect.AnchorMax().y});
}

inline Shared<Tween> To(RectTransform& inRect, float inLeft, float inSeconds)
{
    const Ref<RectTransform> rect = &inRect;
    return Tweens::To<float>([rect] { return rect->AnchorMin().x; }, [rect](float left) { Place(*rect, left); }, inLeft,
                             inSeconds)
        ->SetTarget(rect);
}

}
