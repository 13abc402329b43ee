#pragma once

#include "Engine/Core/Math.h"
#include "Engine/Scenes/Component.h"

namespace Engine {

// A shape around its object that point queries find, seen or not: a circle, a box, or the object's own rectangle.
class HitArea final : public Component {
    COMPONENT(HitArea, Component)
public:
    // The uppermost one on these layers that holds this point of the world; z doesn't count.
    static HitArea* At(Vec2 inWorldPoint, uint32_t inLayers);
    bool Contains(Vec2 inWorldPoint) const;

private:
    void onEnable() override;
    void onDisable() override;

    Vec2 m_centre;
    float m_radius = 0; // above 0: a circle
    Vec2 m_size;        // above 0: a box
};

}
