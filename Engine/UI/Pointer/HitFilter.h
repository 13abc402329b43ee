#pragma once

#include "Engine/UI/InterfacePart.h"

namespace Engine {

// Lets its object, and all below it, be hit only where a mask says so; elsewhere touches go on to what lies behind.
class HitFilter final : public InterfacePart {
    COMPONENT(HitFilter, InterfacePart)
public:
    // It is asked for points of the rectangle, from 0 to 1 from the lower left. Without a mask all of them are hit.
    void SetMask(std::function<bool(Vec2 inPart)> inIsSolid) { m_isSolid = std::move(inIsSolid); }

private:
    bool letsTouchThrough(Vec2 inPoint) const override;

    std::function<bool(Vec2)> m_isSolid;
};

}
