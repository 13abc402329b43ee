/*
 * Takes a snapshot of an element's placement as a row for one language, in the same values that
 * LocalizeTransform::ApplyOverrideSettings later sets.
 */
#include "Scripts/Widgets/Localized/LanguageTransformSettings.h"

#include "Engine/Scenes/Transform.h"

namespace Morvek {

LanguageTransformSettings LanguageTransformSettings::FromRectComponent(std::string inLanguageCode,
                                                                       const RectTransform& inRect)
{
    LanguageTransformSettings row(std::move(inLanguageCode));
    row.m_localPosition = inRect.LocalPosition();
    row.m_localScale = inRect.LocalScale();
    row.m_anchorMin = inRect.AnchorMin();
    row.m_anchorMax = inRect.AnchorMax();
    row.m_anchoredPosition = inRect.AnchoredPosition();
    row.m_sizeDelta = inRect.SizeDelta();
    row.m_pivot = inRect.Pivot();
    // Kept as angles; LocalRotation() makes the quaternion from them on each call.
    row.m_localRotation = inRect.LocalAngles();
    return row;
}

}
