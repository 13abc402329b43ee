/*
 * Records the present placement of a RectTransform as the settings of one language. Each optional
 * field is filled, so the result holds the whole placement and not just what differs from another
 * language.
 */
#include "Scripts/Common/Localization/LanguageTransformSettings.h"

#include "Engine/Scenes/Transform.h"

namespace Morvek {

LanguageTransformSettings LanguageTransformSettings::FromRectComponent(std::string inLanguageCode,
                                                                       const RectTransform& inRect)
{
    return {
        .language = std::move(inLanguageCode),
        .position = inRect.LocalPosition(),
        .scale = inRect.LocalScale(),
        .anchor_min = inRect.AnchorMin(),
        .anchor_max = inRect.AnchorMax(),
        .anchored_position = inRect.AnchoredPosition(),
        .size_delta = inRect.SizeDelta(),
        .pivot = inRect.Pivot(),
        .angles = inRect.LocalAngles(),
    };
}

}
