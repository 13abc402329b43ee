/*
 * Keeps a list of the enabled areas and searches it for the uppermost one that holds a point.
 * Areas enter and leave with onEnable and onDisable, so their order in the list, which settles
 * ties in depth, is the order of enabling.
 */
#include "Engine/UI/Pointer/HitArea.h"

#include "Engine/Core/Static.h"
#include "Engine/Scenes/GameObject.h"
#include "Engine/Scenes/Transform.h"

namespace Engine {

VIEW(HitArea, m_centre, m_radius, m_size)

namespace {
Static<std::vector<HitArea*>> s_active;
}

void HitArea::onEnable() { s_active->push_back(this); }
void HitArea::onDisable() { std::erase(*s_active, this); }

HitArea* HitArea::At(Vec2 inWorldPoint, uint32_t inLayers)
{
    HitArea* found = nullptr;
    for (HitArea* area : *s_active) {
        // The shift comes before the mask: layers 0b100 and layer 2 give 1.
        const bool isMeant = inLayers >> area->GetGameObject().Layer() & 1;
        // Nearer to the viewer is above; of two at one depth the later one.
        const bool isAbove = !found || area->GetTransform().Position().z <= found->GetTransform().Position().z;
        if (isMeant && isAbove && area->Contains(inWorldPoint))
            found = area;
    }
    return found;
}

bool HitArea::Contains(Vec2 inWorldPoint) const
{
    const float depth = GetTransform().Position().z;
    // Takes on the object's own depth, so that a turned or distant object is measured in its own
    // plane.
    const Vec2 point = GetTransform().PointFromWorld({inWorldPoint.x, inWorldPoint.y, depth}).XY() - m_centre;
    // A radius wins over a box, and a box over the object's rectangle.
    if (m_radius > 0)
        return point.Length() <= m_radius;
    if (m_size != Vec2::ZERO)
        return std::abs(point.x) <= m_size.x / 2 && std::abs(point.y) <= m_size.y / 2;
    const RectTransform* const rect = GetTransform().AsRect();
    return rect && rect->GetRect().Contains(point);
}

}
