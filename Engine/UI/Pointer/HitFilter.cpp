/*
 * With a mask set, refuses points outside the rectangle and asks the mask about the others.
 */
#include "Engine/UI/Pointer/HitFilter.h"

#include "Engine/Scenes/Transform.h"

namespace Engine {

VIEW(HitFilter)

bool HitFilter::letsTouchThrough(Vec2 inPoint) const
{
    const Rect& rect = GetRectTransform().GetRect();
    return !m_isSolid || (rect.Contains(inPoint) && m_isSolid((inPoint - rect.Min()) / rect.Size()));
}

}
