#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Core/Type.h"
#include "Scripts/Common/Engine.h"

namespace Engine {
class RectTransform;
}

namespace Morvek {

// How the place of an element differs in one language. What is left out stays as it is.
struct LanguageTransformSettings {
    std::string language;         // a code: "ja", "en" or "zhtw"
    std::optional<Vec3> position; // from the parent's pivot; an anchored position goes before it
    std::optional<Vec3> scale;
    std::optional<Vec2> anchor_min;
    std::optional<Vec2> anchor_max;
    std::optional<Vec2> anchored_position;
    std::optional<Vec2> size_delta;
    std::optional<Vec2> pivot;
    std::optional<Vec3> angles; // degrees

    // As the element stands now.
    static LanguageTransformSettings FromRectComponent(std::string inLanguageCode, const RectTransform& inRect);

    RECORD(LanguageTransformSettings, language, position, scale, anchor_min, anchor_max, anchored_position, size_delta,
           pivot, angles)
};

}
